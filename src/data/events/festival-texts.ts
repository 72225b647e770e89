/** The four festivals of the year, as the head of the house lives them. */
import type { EventTexts } from '../../rules/records/events';

/**
 * Texts are found by event, then choice, then outcome. The event matters, since 'court-festival'
 * has different lines under the blossoms and under the stars. A choice that can go well or badly
 * has all five tiers, one without a test has only `done`, and the games have `win` and `loss`.
 * Each list holds two tellings of the same result, so either must fit whatever follows: both
 * harvest prompts mention the roped ring and the table. {name} stands only in 'court-festival' and
 * {prize} only in `win`. `satisfies` checks the shape while `as const` keeps the exact keys.
 */
export const FESTIVAL_EVENT_TEXTS = {
  'festival-new-year': {
    prompt: [
      "A hundred and eight times the shrine's bell rolls out over the dark fields, and the last stroke is left to fade by itself. Nobody in the street says a word until it has. Then doors open, somebody laughs, and the whole village steps into the new year together, in clean socks.",
      "You lose count of the bell somewhere past sixty, and so does the child on the steps who was counting aloud. The hundred and eighth stroke settles it for everyone. There is pine at the gates and rice cake on the shelves, and the old year's debts have been paid, or at least explained.",
    ],
    choices: {
      'first-visit': {
        done: [
          'The tofu maker is there before you, as she is every year. You give, and bow, and stand with the others in the steam of the sweet sake until your ears thaw.',
          "The steps have been swept, and the box is already half full. Your coins go in on top of everybody else's, and the priest hands you a paper charm to put up in the rafters.",
        ],
      },
      'greet-village': {
        'critical-success': [
          "You remember the new baby's name, the old man's knee, and who is not speaking to whom. At every house they see you to the gate, and then a little further.",
          'At the last door they are waiting for you with the soup already poured. The street has sent word ahead that you are on your way.',
        ],
        success: [
          'By noon you have eaten nine bowls of the same soup and praised each of them for a different reason.',
          'You bow at every door in the village, and at most of them you are given a tangerine. You come home with your sleeves full.',
        ],
        mixed: [
          "You call the miller by his brother's name. He takes it well, and he takes the rice cakes, and the next house goes better.",
          'You say the usual words and get the usual answers. Still, you went as far as the last houses by the river, where nobody had expected a caller.',
        ],
        failure: [
          'You get the greeting in the wrong order, three times, in front of the same grandmother. She tells you that it has not been said to her like that before.',
          'You arrive everywhere just as people are sitting down. They move along, and say that it is no trouble, and you eat as fast as you decently can.',
        ],
        disaster: [
          'You wish long life to a house that is in mourning, and nobody corrects you. They bring you tea, and after a while you ask about him, and they tell you.',
          "You slip on the headman's step and go in through his paper screen, holding the gift clear of the damage. They are telling it next door before you get there, and they have kept you a warm place to sit.",
        ],
      },
      'year-resolution': {
        done: [
          'Fresh ink, good paper, and one line to write, the first of the year. It takes you until dark, and there are thirty others under the table.',
          'While the street is still shouting its greetings you open the book that you gave up on last spring. Your place is marked with a dried leaf, not very far in.',
        ],
      },
    },
  },

  'festival-hanami': {
    prompt: [
      'The cherry trees along the shrine road have opened all at once, as if somebody had given the word. The whole village is out beneath them with its mats, its sake and its grandmothers. Even the smith has let his fire go out.',
      'Yesterday they were sticks. This morning the shrine road is white from end to end, and there is hardly a patch left to spread a mat on. People call you over from three sides, holding up cups.',
    ],
    choices: {
      'host-party': {
        'critical-success': [
          'The sweets run out, the sake does not, and nobody goes home. Toward evening the old ferryman sings, which he has not done since his wife died, and they ask him for another.',
          "You had mats put out for twenty. By the time the lanterns are lit people are sitting on the road, on the wall and on the shrine's own steps, and the priest is holding out his cup with the rest.",
        ],
        success: [
          'No cup stays empty, and nobody has to ask for the pickles. Two families who share a ditch, and have not shared a word since the drought, are seen sharing a mat.',
          'Petals come down into the sake. You declare them lucky, so that everyone has to drink them, and after that the party looks after itself.',
        ],
        mixed: [
          'It is a good party on one half of the mats and a polite one on the other. You spend the afternoon going back and forth between them with the jug.',
          'The sweets come late and the drummer comes early. People stay for as long as manners ask, and the ones near the jug a little longer.',
        ],
        failure: [
          'It rains on the mats and on the sweets and into the sake. Four of you hold an awning over the grandmothers until it is plain that it will not stop.',
          'The first drops fall on the mats during your welcome. You finish the rice cakes, which are damp, with the man who hired you the cushions.',
        ],
        disaster: [
          "The awning fills with rain and then, during the headman's toast, it empties.",
          'You have laid the mats in the one hollow on the shrine road. When the rain comes the guests are sitting in it before they can get up, and the sweets set off toward the temple.',
        ],
      },
      'compose-verse': {
        'critical-success': [
          'You read it once, and nobody claps. An old woman asks you for the last line again, and then she says it over to herself, looking up.',
          'Your verse goes off from mat to mat, and an hour later it comes back to you in the mouth of a child who has no idea whose it is.',
        ],
        success: [
          "The headman's clerk copies your lines out and ties them to a low branch, so that people have to bow to read them.",
          'You bring the blossom in at the third line and then leave it alone. There is a silence, of the good kind, and someone fills your cup.',
        ],
        mixed: [
          '"Very seasonal," says the priest. Your lines are politely forgotten, and the talk goes back to seedlings.',
          'They listen from the first word to the last, and by supper nobody could tell you one of them. It is all done with great courtesy.',
        ],
        failure: [
          'You stop for breath in the middle, and they take it for the end. The applause is kind, and you let the second half go.',
          'There is a badger in your second line that nobody can account for, including you. It is politely forgotten, along with the rest.',
        ],
        disaster: [
          "You rhyme 'blossom' with 'blossom', and then, feeling that something is still wanting, with 'blossom'.",
          "The first line ends on 'blossom', and so does the second, to rhyme with it. By the fourth they are joining in on the far mats.",
        ],
      },
      'court-festival': {
        'critical-success': [
          '{name} has kept you the dry end of the mat, and has told three people already that it was taken.',
          'You bring {name} a fallen sprig and admit that you did not climb for it. {name} wears it all afternoon.',
        ],
        success: [
          'You mean to speak of the blossoms and find yourself speaking of soup. {name}, it appears, has waited years for somebody to raise the subject.',
          "A petal lands in {name}'s cup, and the two of you spend some time deciding what ought to be done about it.",
        ],
        mixed: [
          "You and {name} walk the length of the shrine road and back, with somebody's aunt four steps behind. It is a pleasant walk, and not a long road.",
          '{name} laughs at your second story, though not at your first, and is called away to help with the mats before the third.',
        ],
        failure: [
          "You spill sake on {name}'s sleeve, and then, in helping, on the other one.",
          '{name} has been waiting under the third tree, and you under the fourth. By the time this comes out the light has gone, and most of the dumplings.',
        ],
        disaster: [
          'You praise the blossoms very beautifully. {name} has heard those words before, last year, from somebody else, under the same tree.',
          "You fall asleep in the sun in the middle of one of {name}'s stories. When you wake the mat has been rolled up, except for the part you are lying on.",
        ],
      },
      'walk-alone': {
        done: [
          'You walk the whole road with your hands in your sleeves. At the far end the singing does not reach, and you stand there for a time and let the petals come down on you.',
          'One slow turn beneath the white branches, and nobody wants anything of you. At bedtime you shake petals out of your collar.',
        ],
      },
    },
  },

  'festival-tanabata': {
    prompt: [
      'Bamboo stands at every gate, bowed over with paper wishes. When it is dark the whole village comes out and looks up at the two stars on either side of the river of heaven, who are allowed to meet tonight. Down by the shrine the drums begin.',
      '"That is her, and that is him," a father says, pointing, "and that is the river in between." The bamboo at the gates rustles with everybody\'s wishes, a good many of them about rice. The sky has stayed clear for the two stars, and near the shrine somebody has started to drum.',
    ],
    choices: {
      'join-dance': {
        'critical-success': [
          'By the third round the drummer is following you. Old men who only came to watch are tying up their sleeves.',
          'The ring opens to let you in and closes behind you, and it goes round until the drum has to be warmed at the fire to bring its voice back.',
        ],
        success: [
          "You have the step by the second turn. Somebody's grandmother takes your elbow, and it is midnight before you get it back.",
          'You dance in the wide ring between the cooper and his wife, and neither of them has to count for you.',
        ],
        mixed: [
          'You keep the beat more often than not, and where you drop it the ring carries you over.',
          'You are half a step behind for most of the night, like an echo. The people on that side leave room for it.',
        ],
        failure: [
          'Your feet and the drums cannot agree, and neither will give way. You end the evening holding a lantern for those who can dance.',
          'You turn left. It has always been right, here, for as long as there has been a drum.',
        ],
        disaster: [
          'You turn in when the ring turns out, and the second row goes down like barley. The drummer does not stop for it.',
          'Your sandal comes off on the high kick and is brought back to you by the priest. You watch the rest from the steps.',
        ],
      },
      'write-wish': {
        done: [
          "You write it small, fold it once, and tie it as high as you can reach. A boy on his father's shoulders ties his higher.",
          "You stand for a long time with the brush in the air. In the end you ask for something on somebody else's behalf, and it fits on the slip with room to spare.",
        ],
      },
      'festival-games': {
        win: [
          'The ring drops over the peg, spins, and stays. The stallkeeper counts {prize} mon into your hand as if he were pulling his own teeth.',
          '"Nobody ever gets that one," says the stallkeeper. He has to borrow from the noodle stall to make up your {prize} mon.',
        ],
        loss: [
          'Your last ring rolls off the stall, round the lantern pole, and away toward the shrine with three children after it.',
          "You miss by a hand, by a finger, and by a hair. The stallkeeper's mother shows you how it is done, from her chair, without looking up from her sewing.",
        ],
      },
      'court-festival': {
        'critical-success': [
          "You have hung up a wish where {name} was sure to come past it. By the time the drums start it has gone from the bamboo, and {name}'s sleeve rustles.",
          '{name} tells you the names of the stars, gets two of them wrong, and waits to see whether you will say so.',
        ],
        success: [
          'The drums are too loud for talk, so {name} writes on your palm with a fingertip. You make out every third word and nod at the others.',
          'There is one dumpling left at the stall. You give it to {name}, who gives half of it back, the half with more filling.',
        ],
        mixed: [
          "{name} is glad of your company, and so, it turns out, is most of {name}'s street. You see the stars over a great many heads.",
          "You show {name} the weaver's star. It is a lantern on the far hill, but it is a pretty one, and you both watch it being carried home.",
        ],
        failure: [
          'The slip that you tied to the bamboo asks for a better horse. {name} has read it.',
          'You come when the dancing is nearly over. {name} has been telling people all evening that you would be there soon.',
        ],
        disaster: [
          'You tell {name} the tale of the two stars, and lose your way in it, and leave them on opposite banks for good. The walk home is quiet.',
          "Softly, under the stars, you call {name} by somebody else's name.",
        ],
      },
    },
  },

  'festival-harvest': {
    prompt: [
      'The rice is in. Lanterns line the shrine road for the thanksgiving, the long table has been carried out, and a ring of straw rope lies on the ground where the contest will be. Everyone walks like people who have just put down something heavy.',
      'For a month nobody here has stood up straight, and tonight they all do. New rice steams on the feast table, the ring is roped for the contest, and the lanterns run the whole way up to the shrine. Someone has hung a sheaf on the ox.',
    ],
    choices: {
      'contest-arms': {
        'critical-success': [
          'In the last bout the other man puts up his hand before you have quite finished drawing. They have to fetch him a stool.',
          'The stroke that wins it is so plain that people turn to their neighbours to ask whether that was all.',
        ],
        success: [
          "The last of them is the smith's brother, who is mostly shoulders. You let the shoulders go past, and then there is not much in your way.",
          'You are out of breath and bleeding from one knuckle, and you are still inside the rope when the other man is not.',
        ],
        mixed: [
          'Three good wins, and then a left-handed carpenter. You are out in the late rounds, and he comes over to say that it takes everyone that way the first time.',
          'You last until the lanterns need new candles. The one who puts you out goes on to win it.',
        ],
        failure: [
          'You go backward over the rope and into the radishes, which had been stacked with some care.',
          'A hard edge finds your knuckles, and then, while you are looking at those, your ear.',
        ],
        disaster: [
          'First bout, first pass, and you are looking at the lanterns from underneath. Somebody lays a wet cloth over one of your eyes.',
          'You have drawn the cooper. He goes round you as he would go round a barrel, tapping, until he is sure of every stave.',
        ],
      },
      'help-feast': {
        'critical-success': [
          'Two men have set down the great rice pot to discuss it. You pick it up and carry it in, and from then on your name is called from both ends of the table.',
          'No cup runs dry and no child is missed out. The headman stands up to thank the kami, and when he has finished he thanks you.',
        ],
        success: [
          'You carry and pour until your arms shake. When you sit down at last, somebody has kept you a bowl, with the crust from the bottom of the pot.',
          "You learn who takes no fish, who takes everyone's, and which end of the table is to have the small jug. By the last tray they have stopped thanking you and started telling you things.",
        ],
        mixed: [
          'You serve the soup, and most of it arrives. People shift their knees and say that there is plenty.',
          'Four aunts give you orders at once, and you obey the nearest. Everyone is fed in the end.',
        ],
        failure: [
          'You run out of arms before the table runs out of people. They get up and fetch their own, and somebody makes room for you on a mat.',
          'You have served one side of the table twice and the other not at all. The bowls are passed across without comment, over your head.',
        ],
        disaster: [
          "You go down with the whole tray, slowly, trying to save it. Someone's uncle laughs so hard that he has to be thumped on the back, and then he helps you look for the bowls.",
          'The rice pot goes over in the road. Nobody speaks, and then thirty people get down on their knees with their chopsticks and start on the top layer.',
        ],
      },
      'stand-rounds': {
        done: [
          'You call for sake for the table, and find out how long the table is. By the second jug you have been told three family secrets and a cure for warts.',
          'The jug goes round in your name. People you have only ever nodded to lean across to fill your cup, and begin their stories at the beginning.',
        ],
      },
    },
  },
} as const satisfies Record<string, EventTexts>;
