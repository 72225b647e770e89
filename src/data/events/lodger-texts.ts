/**
 * What is told in place of all other wordings while the head has no house here, and sleeps in a room that belongs to
 * somebody else.
 */
import type { MoreEventTexts } from '../../rules/records/events';

/**
 * Holds wordings looked up by event id, then by choice id, then by outcome, so the fight in
 * 'night-robbery' is found under choices, 'fight-thieves', 'success'. Choices that are settled
 * without a check have the single outcome 'done'; the others are split by how well they went. An
 * entry may be partial: 'village-fire' and 'festival-new-year' have an empty prompt list and bring
 * only endings, the latter for one outcome of one choice. A prompt line with a `when` is tied to
 * that condition, here a season. Keys are plain strings to the compiler, so a misspelled event id
 * still compiles.
 */
export const LODGER_TEXTS: Readonly<Record<string, MoreEventTexts>> = {
  'night-robbery': {
    prompt: [
      'The screen of your room slides open by the width of a hand, waits, and slides a little further. You have paid for this room until morning, and you have not asked for anybody. They go past your sandals and your hat to the bundle under your head, which is where everybody keeps their money.',
      'Nine people are snoring in the common room, and then it is seven. Two shapes are going along the wall on their hands and knees, feeling one pillow after the other. At yours they stop. Somebody has told them which of the guests paid with a full purse.',
      'A traveller who came in late and ate nothing has got up again. So has his friend. They have left their quilts humped as if they were still in them, which is a good deal of trouble to take over going to the privy, and now they are kneeling on either side of your belongings.',
      'You wake because your pillow is moving. It is moving very slowly, with great consideration, towards the window, and your purse is inside it.',
      {
        when: 'summer',
        text: 'The shutters have been left open for the heat, and a bamboo pole with a hook comes in over the sill. It passes by the fan and the water jar, feels its way along the mat, and taps your bundle twice. The coins answer. Outside somebody breathes in.',
      },
      {
        when: 'winter',
        text: 'All the guests have moved up to the brazier for the night, and it is hard to say whose feet are whose. The hand, however, is not yours. It has come out of the next quilt, it is very cold, and it is working its way down to your purse.',
      },
    ],
    choices: {
      'fight-thieves': {
        'critical-success': [
          'They leave by the wall, which is paper. The landlord puts the hole on their bill, since they had paid in advance, and you have not lost a coin.',
          'One of them is still explaining that he has mistaken the room when the other has already reached the river. Your purse has not left your hand.',
        ],
        success: [
          'Steel in a small room makes everybody honest. They drop the bundle, and one of them drops his own.',
          'The whole inn is awake, and holding lamps, and every guest is counting. You are the first to finish. It is all there.',
          'You say good evening. They had been ready for anything else, and go down the stairs without using most of them.',
        ],
        mixed: [
          'The bundle tears. They get the corner with the small coins in it, and you get the rest, and a good deal of somebody’s sleeve.',
          'You hold on to the purse, and he holds on to the string. What rolls away between the floorboards, the landlord’s children will find by and by.',
        ],
        failure: [
          'Nobody had counted the third one, who was the one that snored. He hits you with a wooden pillow.',
          'You trip over a sleeping pilgrim, and the pilgrim sits up and strikes you with his bell. By the time it is all cleared up they are over the roof of the bath house.',
        ],
        disaster: [
          'Your sword goes into the ceiling beam and stays there. They have time to choose, and to kick you, and to close the screen behind them.',
          'The stairs are steeper than you remembered, and you take them with both thieves on top of you. When you have found your feet they have found your purse.',
        ],
      },
      'let-them': {
        done: [
          'You breathe like somebody asleep. They take what is on top and leave the rest under your head, so as not to wake you.',
          'It is done very gently. In the morning the landlord is sorry, and points to the notice that says that he is not to blame.',
          'You lie still and listen to somebody counting under their breath. They are worse at it than you are, and that saves you a little.',
          'They draw the quilt up over your shoulder before they go. At breakfast you look at everybody’s hands.',
        ],
      },
    },
  },

  'village-fire': {
    prompt: [],
    choices: {
      'watch-fire': {
        done: [
          'You carry your bundle out into the yard of the inn and sit down on it. All night people with buckets run past, and each of them sees what you are sitting on.',
          'You help the landlord to wet his own roof, which is on the far side of the village and upwind. He thanks you for it, but not loudly.',
          'It is not your street, you tell somebody, and he says that it is not his either, and takes his bucket back.',
        ],
      },
    },
  },

  'winter-famine': {
    prompt: [
      'There is bark in the pots of the lower street. The rice was thin this autumn, and the headman is going round with a handcart for whatever can be spared. He comes to the inn as well. People who can pay for a bed, he says, sometimes have something left over.',
      'At the inn they have begun to serve the soup in smaller bowls, so that it comes up to the rim. Outside it is worse. The harvest did not reach, the poorest are boiling bark, and the headman stands in the entrance with his sack, looking at the guests’ sandals to see who is worth asking.',
      'You have put down your chopsticks, and a child whom you do not know is looking at what is left. The autumn was thin, and down by the ditch they are eating bark. Behind the child stands the headman with a list. There are no strangers on it yet.',
    ],
    choices: {
      'give-rice': {
        done: [
          'The headman weighs the bale and asks under which house he is to write it. You say that it is the second room on the left.',
          'Your bale goes off on two men’s shoulders. In the morning the soup at the inn comes up to the rim of a large bowl, and nobody will say who saw to it.',
        ],
      },
      'give-mon': {
        done: [
          'The headman ties your coin into three cloths, one inside the other. Four days later there are beans in the lower street, and the innkeeper no longer asks how long you mean to stay.',
          'A cart comes up through the snow with barley on it. Children whom you have never seen know which window is yours, and wave at it.',
        ],
      },
      'shut-gate': {
        done: [
          '"I am only passing through," you say. "So is the winter," says the headman, and goes on to the next guest.',
          'He thanks you for your time, and you go back to your room. The walls are thin, and you can hear what the others give.',
        ],
      },
    },
  },
  'festival-new-year': {
    prompt: [],
    choices: {
      'greet-village': {
        disaster: [
          'You bow to the left, and your sword takes the tangerines off the altar on the right. By noon the whole village has heard of it. At the inn they have moved the flower vase.',
          'You wish the headman a long life, and his wife, and a lady by the wall who turns out to be a coat. They are still laughing when you are back at the inn, and so is the innkeeper, who was not there.',
        ],
      },
    },
  },
  'family-matter': {
    prompt: [
      'There are people for you, says the innkeeper, and they have your nose. They will not come further in than the sandals. The family owes money, it has come due, and the name on the paper is your house’s. The moneylender’s men have taken the room across the passage.',
      'An uncle has been three days on the road to find you, with the paper in his hat. The family signed for a loan. It is due, your house’s name is on it, and the moneylender’s men, who have walked beside him the whole way, would like to sit down, too.',
      'You have the noodles halfway to your mouth when four of your kin kneel down beside the bench, in order of age. It is a debt of the family’s. It was due yesterday, your house’s name stands under it, and two men at the next bench raise their cups to you.',
    ],
    choices: {
      'pay-debt': {
        done: [
          'You count it out on the counter, and the paper goes into the innkeeper’s stove. He asks whether you have more of that sort, because it draws well.',
          'The moneylender’s men count it twice, in two ways, and hand you the paper. Your kin eat what was left on your tray, and begin to speak of other things.',
        ],
      },
      'turn-them-away': {
        done: [
          'You say that you are only here for the night. They bow, and for a long time you hear them looking for their sandals.',
          'You tell them that it is a common enough name to find on a paper. The whole room has stopped eating, and now goes on.',
        ],
      },
    },
  },
  'omen-crow-at-gate': {
    prompt: [
      'A crow has come to sit on the sill of your window at the inn. It does not look out, as a crow would. It looks in, and has since first light, and the other guests have asked for rooms at the back.',
      'It was on the signpost yesterday, and at the ford before that. Since first light it has been sitting on the rail outside the inn, one crow, and out of the whole row of sandals it is looking at yours.',
      'The carters have picked up their bundles and gone over to the other inn. On the gatepost of this one there is a crow. It came at first light, and it has its face to your window.',
    ],
    choices: {
      'crow-offering': {
        done: [
          'You put some of your rice on the sill, and bow. It eats, wipes its beak on the innkeeper’s shutter, left and right, and goes.',
          'It takes the rice and, after some thought, the pickle. Then it seems to be expected somewhere.',
        ],
      },
      'crow-ignore': {
        done: [
          'You lie down with your back to it, and hear it change feet all night',
          'In the morning it has gone, and nobody at the inn will sit beside you at breakfast',
        ],
      },
    },
  },
};
