/** The four stories that every house may live through, chapter by chapter. */
import type { FixedStoryKind, StoryChoice } from '../../rules/records/stories';

interface FixedChapter {
  title: string;
  /** Days before the next chapter can be played. */
  wait?: number;
  /** Some depend on whether a choice was taken earlier in the story. */
  text: string | { after: string; text: string; otherwise: string };
  choices: readonly StoryChoice[];
}

/** In every text, {name} stands for the name of the person the story is about. */
export const FIXED_STORIES: Readonly<Record<FixedStoryKind, readonly FixedChapter[]>> = {
  granary: [
    {
      title: 'The Broken Seal',
      text: '{name} lays a broken granary seal on the mat. By the accounts the tax rice arrived in full; the storehouse is empty, and a captain says that the farmers are hiding it. The levy rides soon, and by then somebody ought to know whose account is false.',
      choices: [
        {
          id: 'accept',
          label: 'Accept the inquiry',
          consequence: 'Begin an investigation across two settlements.',
          text: 'You take one half of the seal, and the other half stays where it lies. The clerk writes you a pass for both settlements.',
        },
      ],
    },
    {
      title: 'The Farmers’ Account',
      wait: 1,
      text: 'The seed jars are empty and have been scraped. By the headman’s tally, notched into a doorpost, the rice was left in carts that bore the captain’s crest. The headman’s daughter wants to know whether soldiers are coming too.',
      choices: [
        {
          id: 'hear-farmers',
          label: 'Take their testimony under your protection',
          consequence: 'Honor +2; the final report will defend the farmers.',
          text: 'You write out the tally, and nine farmers put their marks under it once you have given your word that no soldier will see them. They watch you fold the paper.',
          honor: 2,
        },
        {
          id: 'follow-ledger',
          label: 'Follow the official accounts first',
          consequence: 'Politics training; preserve the captain’s confidence.',
          text: 'The garrison clerk brings you the official accounts, which are tidy, complete, and written in one sitting. The headman had been about to say something more, and has gone back to work.',
          skill: 'politics',
        },
      ],
    },
    {
      title: 'A Second Set of Accounts',
      text: 'Here is the missing page, and the captain denies none of it. The garrison had gone three seasons without pay, and it ate the rice; not a bale was sold. Another levy would starve the villages.',
      choices: [
        {
          id: 'copy',
          label: 'Preserve both the order and the receipts',
          consequence: 'Learning training; bring evidence back to the lord.',
          text: 'You copy the order and the receipts onto one sheet and have the captain sign it. It takes until dark, and it is the captain who goes to fetch a lamp.',
          skill: 'learning',
        },
        {
          id: 'confront',
          label: 'Hear the captain before carrying the evidence home',
          consequence: 'Strategy training; his explanation enters your report.',
          text: 'You put the brush away and listen. The captain tells it in order, with the names of the men who were sick at the time, and would be glad if you left out the names.',
          skill: 'strategy',
        },
      ],
    },
    {
      title: 'The Price of a Verdict',
      wait: 2,
      text: {
        after: 'hear-farmers',
        text: 'You promised the farmers that they would be defended. The paper with their nine marks lies in front of {name}, who has read it, and is now looking at you.',
        otherwise:
          'The receipts say that the rice arrived, and the tally says that it drove past. {name} moves the two papers until their edges meet, and asks what is to come first, order in the garrison or restitution to the villages.',
      },
      choices: [
        {
          id: 'restitution',
          label: 'Ask the captain to repay the villages over time',
          consequence: 'Honor +3, favor +3; a measured settlement.',
          text: 'The captain will repay it out of five years’ wages. The clerk enters the first cartload in the column where the rice should have been.',
          honor: 3,
          favor: 3,
        },
        {
          id: 'dismiss',
          label: 'Demand dismissal and a public accounting',
          consequence: 'Honor +5, favor −3; expose the failure openly.',
          text: 'The account is read out at the garrison gate, order, receipts and all. The captain takes off the crest and says which of the men will need their medicine tonight. {name} does not thank you.',
          honor: 5,
          favor: -3,
        },
        {
          id: 'relief',
          label: 'Fund immediate relief while the court decides',
          consequence: 'Costs 150 mon; house prestige +3, favor +6.',
          text: 'Before the court has agreed on a day to meet, your money has bought millet on the post road. The carts are unloaded by lamplight, and the headman counts every sack twice.',
          cost: 150,
          prestige: 3,
          favor: 6,
        },
      ],
    },
    {
      title: 'What the Fields Remember',
      text: 'Two days after the ruling, the first field is planted. The headman comes up from it with wet sleeves and has a message for {name}, to be delivered word for word.',
      choices: [
        {
          id: 'witness',
          label: 'Witness the settlement yourself',
          consequence: 'Charisma training; return with the villagers’ answer.',
          text: 'You walk the edge of the field together and look down the rows, which are straight. The message is: it will do. You are made to say it back.',
          skill: 'charisma',
        },
      ],
    },
    {
      title: 'The Seal Returned',
      text: '{name} hears the final account with both halves of the seal on the table, and then would like to hear the headman’s message again.',
      choices: [
        {
          id: 'finish',
          label: 'Return the seal and close the inquiry',
          consequence: '500 mon, 180 experience, a command fan, and the chosen political consequences.',
          text: 'The two halves are tied together with paper string until a new seal has been cut. The inquiry is closed, and the clerk has his shelf back.',
        },
      ],
    },
  ],
  letters: [
    {
      title: 'A Letter Unsent',
      text: '{name} lifts a hearthstone and takes out a letter. It was written years ago, to a relative who is never mentioned here, and now the relative is said to be ill. You are being asked for help; permission does not come into it.',
      choices: [
        {
          id: 'trust',
          label: 'Offer help without demanding the old story',
          consequence: 'Charisma training; your spouse keeps control of the reconciliation.',
          text: 'You ask which road is the shorter one. Your spouse looks at you for longer than the question needs, tells you, and gives you the letter to carry.',
          skill: 'charisma',
        },
        {
          id: 'listen',
          label: 'Ask to understand before you travel',
          consequence: 'Learning training; your spouse tells you why the family separated.',
          text: 'It takes the whole evening: a field, a wedding that half the family stayed away from, one sentence said in a doorway. The fire has to be made up twice before you are given the letter.',
          skill: 'learning',
        },
      ],
    },
    {
      title: 'The Closed Door',
      wait: 1,
      text: 'The neighbors leave food at the corner and go home the long way round. The physician has confirmed the illness, and the patient has refused the family’s charity, through the door. The letter that you pushed under it is gone.',
      choices: [
        {
          id: 'discreet',
          label: 'Arrange care without the family seal',
          consequence: 'Costs 80 mon; honor +2.',
          text: 'You pay the physician and leave no name. If anyone wonders, the broth comes from the temple; the monks have agreed to this, and would like to know what is in it.',
          cost: 80,
          honor: 2,
        },
        {
          id: 'work',
          label: 'Spend the day helping the household',
          consequence: 'Constitution training; no money required.',
          text: 'You chop wood, fetch water and wring out cloths. Toward evening a voice behind the door says that the wood is stacked wrong.',
          skill: 'constitution',
        },
      ],
    },
    {
      title: 'The Answer',
      text: 'A reply lies beside your sandals in the morning, folded small. There is an apology in it, and a request, says the relative, who is sitting up today and looking at the wall.',
      choices: [
        {
          id: 'sealed',
          label: 'Carry the reply unopened',
          consequence: 'Honor +2; respect a private conversation.',
          text: 'You put the reply inside your coat without turning it over. At the corner you look back, and the door is still open.',
          honor: 2,
        },
        {
          id: 'message',
          label: 'Ask what may be shared with the household',
          consequence: 'Charisma training; carry a separate spoken message.',
          text: 'The household may be told that the quince tree is still standing, and that the roof was nobody’s fault. You say it over to yourself all the way home, so as to get it right.',
          skill: 'charisma',
        },
      ],
    },
    {
      title: 'A Place at the Hearth',
      wait: 2,
      text: {
        after: 'trust',
        text: '{name} reads the reply alone by the hearth, and then comes out and thanks you for making room. It asks for a visit, some day, or for another letter, if a visit is too much.',
        otherwise:
          '{name} knows the handwriting from across the room, before the reply is open, and reads it standing up. The request is a small one: a visit, some day, or failing that another letter.',
      },
      choices: [
        {
          id: 'visit',
          label: 'Help plan a visit on your spouse’s terms',
          consequence: 'Costs 60 mon; house prestige +2.',
          text: 'You settle the day, the gate, how long it may last, and what to say if it goes badly. The cart is expensive, because the driver has agreed to wait.',
          cost: 60,
          prestige: 2,
        },
        {
          id: 'patient',
          label: 'Let the letters continue at their own pace',
          consequence: 'Honor +2; no obligation to reconcile immediately.',
          text: 'Another letter goes out, two lines longer than the first, and no day is named in it. The hearthstone is put back with nothing underneath.',
          honor: 2,
        },
      ],
    },
    {
      title: 'Another Handwriting',
      text: 'The second reply is in another handwriting. A neighbor, one of those who used to go home the long way round, now writes for the patient, and adds remarks of her own. It is mostly about the weather, and wants to be answered.',
      choices: [
        {
          id: 'finish',
          label: 'Keep the correspondence with the family records',
          consequence: '140 experience, household prestige +2, a protective charm, and training for your spouse.',
          text: 'The replies go into the chest with the family papers. Your spouse leaves some space on top.',
        },
      ],
    },
  ],
  'child-path': [
    {
      title: 'Not Only Your Name',
      text: '{name} practices when nobody is watching, with a brush in the stove ash and with a stick behind the woodshed. It takes some time before the worry comes out: to choose another road than yours might look disloyal.',
      choices: [
        {
          id: 'letters',
          label: 'Encourage their interest in learning',
          consequence: 'The story will lead toward scholarship and teaching.',
          text: 'You say that a house needs somebody who reads a thing before sealing it. By evening your oldest book is gone from the shelf.',
          skill: 'learning',
        },
        {
          id: 'sword',
          label: 'Encourage discipline through the sword',
          consequence: 'The story will lead toward martial service.',
          text: 'You say that most of what you know about the sword is waiting. The next morning the strokes behind the woodshed come more slowly.',
          skill: 'kenjutsu',
        },
      ],
    },
    {
      title: 'The First Lesson',
      wait: 2,
      text: {
        after: 'letters',
        text: 'The village teacher has thirty pupils and one good ear. {name} is put among the youngest, next to a boy who holds his brush like a spoon, and told to help.',
        otherwise:
          'The old instructor holds out a wooden sword, looks at how {name} takes it, and holds out a broom. The floor comes first. It is a large floor.',
      },
      choices: [
        {
          id: 'patient',
          label: 'Let the lesson belong to your child',
          consequence: 'Honor +2; allow two days of practice.',
          text: 'You sit down by the wall and keep your advice to yourself, which takes some doing. It is agreed that you will leave them to it for two days.',
          honor: 2,
        },
        {
          id: 'share',
          label: 'Admit one of your own early failures',
          consequence: 'Charisma training; allow two days of practice.',
          text: 'You describe your own first lesson, the broken bench, and who had to pay for it. {name} has never heard this before and would like to know the sum.',
          skill: 'charisma',
        },
      ],
    },
    {
      title: 'A Small Failure',
      text: {
        after: 'letters',
        text: '{name} lost patience with the boy and said something about spoons, in front of the class. The boy has not been back. {name} would rather go home now than wait and see.',
        otherwise:
          '{name} lost a practice bout to somebody half a head shorter, in about the time it takes to bow. The wooden sword is wrapped up and leaning by the door, to be given back.',
      },
      choices: [
        {
          id: 'return',
          label: 'Encourage one honest attempt to put it right',
          consequence: 'Their chosen skill gains training at the end.',
          text: 'One attempt is owed, you say, and one is enough. It is made without you. {name} comes back hungry and does not go into details.',
        },
        {
          id: 'change',
          label: 'Make room for a different path',
          consequence: 'Their final training shifts toward learning and judgment.',
          text: 'You say that finding out what one does not want also counts as work. {name} considers this for the length of a bowl of noodles, and then has three other questions.',
        },
      ],
    },
    {
      title: 'The Homeward Road',
      wait: 1,
      text: '{name} is home again, with a story about a dog, a bridge under repair, and a landlady who salts everything twice. The lessons are in there somewhere, between the dog and the soup.',
      choices: [
        {
          id: 'own-words',
          label: 'Let them tell the story in their own words',
          consequence: 'House prestige +1; let the lesson settle for a day.',
          text: 'The story is told at supper, and again when the neighbors look in. By then there are two dogs. You appear in it once, carrying the luggage.',
          prestige: 1,
        },
        {
          id: 'protect',
          label: 'Keep the failure private, and praise the effort',
          consequence: 'Honor +1; let the lesson settle for a day.',
          text: 'When the neighbors look in, you tell them about the early mornings and leave out the bad one. {name} notices, says nothing, and fills your bowl first.',
          honor: 1,
        },
      ],
    },
    {
      title: 'A Name of Their Own',
      text: 'The family record lies open at a clean page. {name} has tried out the entry on scrap paper: what was chosen, on which day, and by whom.',
      choices: [
        {
          id: 'finish',
          label: 'Recognize their first independent undertaking',
          consequence: '120 experience; substantial training for your child; a book or practice blade.',
          text: 'You set your seal under the line and hold it there until the ink has taken. {name} finds one character badly written, and leaves it as it is.',
        },
      ],
    },
  ],
  water: [
    {
      title: 'Two Banks',
      text: '{name} draws the river on the table with a wet finger: this bank, that bank, and upstream a weir that was not there last year. Both settlements say that the water was promised to them, and each can name the grandfather who heard it.',
      choices: [
        {
          id: 'hear',
          label: 'Agree to hear both settlements',
          consequence: 'Begin mediation; no bond is spent.',
          text: 'You agree to hear both banks, and to eat on both, since people will be counting. {name} wipes the river off the table with a sleeve.',
        },
      ],
    },
    {
      title: 'The Upstream Fields',
      wait: 1,
      text: 'The weir is built of new planks and old doors. Behind it lie fields that a flood had buried, and that have only just been planted again. The headman’s copy of the agreement names one set of boundary stones; yours names another.',
      choices: [
        {
          id: 'records',
          label: 'Compare the records and walk the old boundary',
          consequence: 'Learning training; spend a day finding evidence.',
          text: 'You walk the boundary with a copy in each hand. Most of the stones are where both papers put them, and one has been somebody’s doorstep for thirty years.',
          skill: 'learning',
        },
        {
          id: 'people',
          label: 'Hear the families whose fields were lost',
          consequence: 'Charisma training; spend a day hearing witnesses.',
          text: 'You hear five families, in the order in which the water reached them. The last shows you how high it stood: the line on the wall runs above the notches for the children’s heights.',
          skill: 'charisma',
        },
      ],
    },
    {
      title: 'The Stone in the Silt',
      text: 'The stone that came out of the silt agrees with the keeper, who has the old terms by heart. They were made for half as many fields, and cannot feed both banks. Water by turns would keep more of them green.',
      choices: [
        {
          id: 'shared',
          label: 'Propose a shared water schedule',
          consequence: 'Honor +3; seek a negotiated settlement.',
          text: 'You propose turns, days for one bank and nights for the other. The keeper thinks that there is room for it on the back of the stone.',
          honor: 3,
        },
        {
          id: 'law',
          label: 'Uphold the old downstream claim',
          consequence: 'Politics training; preserve the written right.',
          text: 'You uphold the claim as it was cut. The keeper nods, since that is what a stone is for, and then wonders who is going to tell the headman.',
          skill: 'politics',
        },
      ],
    },
    {
      title: 'The Cost of Peace',
      wait: 2,
      text: {
        after: 'shared',
        text: '{name} has learned the schedule and has one objection: the channel leaks. Until it has been repaired, the two banks will be taking turns at mud.',
        otherwise:
          '{name} reads the ruling through and calls it fair. You ask who is going to help the families upstream, and it becomes quiet enough to hear the kettle.',
      },
      choices: [
        {
          id: 'fund',
          label: 'Pay for repairs and emergency seed',
          consequence: 'Costs 120 mon; house prestige +3.',
          text: 'You pay for planks, clay, and seed that will still ripen in time. The seed merchant has heard that it is urgent, and has to be spoken to twice.',
          cost: 120,
          prestige: 3,
        },
        {
          id: 'labor',
          label: 'Organize shared labor instead',
          consequence: 'Strategy training; no money required.',
          text: 'One pair of hands from every house, you decide, and the banks mixed. By noon they have stopped working in two groups, and by evening they agree that your list was badly drawn up.',
          skill: 'strategy',
        },
      ],
    },
    {
      title: 'The First Shared Morning',
      text: {
        after: 'shared',
        text: 'The first change of watch comes at sunrise. Two men with hoes meet at the gate, and each waits to see what the other will do. Then they lift the board together, because it sticks.',
        otherwise:
          'The weir has come down by six boards. Help was here before the water fell, so the families are planting again on the higher ground, and nobody is loading a cart.',
      },
      choices: [
        {
          id: 'inspect',
          label: 'Inspect the channel and carry the answer home',
          consequence: 'Constitution training; verify the result before claiming success.',
          text: 'You walk the channel from gate to gate and put an arm in wherever it sounds wrong. It holds. The headman gives you an answer to carry home, and a pair of dry sandals.',
          skill: 'constitution',
        },
      ],
    },
    {
      title: 'An Agreement with Witnesses',
      text: '{name} has had the agreement written out twice, with the same stones in both copies this time. There is a space beside the witnesses for your name, and the brush is already wet.',
      choices: [
        {
          id: 'finish',
          label: 'Sign the settlement with both villages',
          consequence: '300 mon, 160 experience, bond +12, and travel clothing.',
          text: 'You sign both copies, and somebody from each bank blows on the ink. Each village takes home the copy that belongs to the other.',
        },
      ],
    },
  ],
};
