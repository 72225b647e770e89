/** Meetings on the road, as the head of the house reads them. */
import type { EventTexts } from '../../rules/records/events';

/**
 * Holds the wording of the road events, from event id through choice id and outcome key to lists
 * of alternative lines. Choices that can go well or badly carry the five tiers from
 * `critical-success` to `disaster`; the others have only `done`, and `pan-sand` adds `steel` for
 * the lost lump. `{sum}` and `{amount}` are literal text that must be filled in before display,
 * and every alternative in a list that uses one repeats it, so no telling drops the figure. In
 * `help-cart` only the two success tiers name `{amount}`; under `mixed` the carter has nothing to
 * give, so the wording must keep matching the reward.
 */
export const ROAD_EVENT_TEXTS = {
  'wandering-swordsman': {
    prompt: [
      'A man stands in the middle of the path with a wooden bokken across his shoulders like a carrying pole. The ground around him is trodden flat, so he has been here for some time. "They say you can use that," he remarks, looking at your hip. "Show me. Or stand aside, and I will know that too."',
      'The bokken is oak, dark with handling, and it comes down across your path like the bar of a toll gate. "I have worn out two pairs of sandals to find out whether it is true about you," says the swordsman at the other end of it. "Prove it, or step off the road."',
    ],
    choices: {
      accept: {
        'critical-success': ['The bokken leaves his hands, turns over twice, and stands up in a ditch.'],
        success: ['He is quick, but the road is narrow, and he is the first to run out of it.'],
        mixed: [
          'Neither of you can find the opening, and at dusk it gets too dark to look for it. He shares his rice ball with you before he goes.',
        ],
        failure: ['He puts you in the road dust, and leans on the bokken to see whether you have finished.'],
        disaster: ['Oak on the collarbone, oak on the knee, and then the road dust, with the road under it.'],
      },
      decline: {
        done: [
          'You step down into the ditch, and he gives you a small, correct bow as you go by. You are still thinking about it at the next inn.',
          'You leave him the road. "Mind the mud," he says, and moves his feet so that you can get past.',
        ],
      },
    },
  },

  'road-caravan': {
    prompt: [
      'You hear bells, then you smell horse, and then a line of pack animals comes round the bend nose to tail. The caravan master walks in front with his ledger already open. "Buying or selling?" he says, as other people say good day.',
      'A string of packhorses, each with a bell of a different note, has stopped to let you by and is eating the hedge. The caravan master wets his brush, finds a clean line in the ledger, and wants to know whether you are buying today or selling.',
    ],
    choices: {
      'sell-cargo': {
        done: [
          'The caravan master prods, sniffs, holds a corner up to the light, and counts out {sum} mon for the lot. It is all on his horses before you have tied your purse.',
          'He walks once round your load without touching it, counts out {sum} mon for the lot, and enters you in the ledger between a ferry toll and a sack of barley.',
        ],
      },
      'buy-supplies': {
        done: [
          'Dried fish, a brick of cold rice, and a flask that warms you down to the sandals. You eat sitting on a bale of cloth, with a horse breathing on your neck.',
          "The caravan's cook sells you fish and rice and a flask of something strong, and then stands over you until you have finished. He has buried people, he says, who thought they would eat at the next inn.",
        ],
      },
      'trade-news': {
        done: [
          'You tell him about the state of the bridge, and he tells you what indigo is fetching. You can hear his bells for a long time after the last horse has gone round the bend.',
          "Somebody's wedding is off, somebody's cousin has been made a magistrate, and the inn at the pass has changed its cook. You give what you have in return, and both of you move on.",
        ],
      },
    },
  },

  'road-stranded': {
    prompt: [
      'In the middle of the ford a farm cart has sunk to its axle. The ox is bawling, and the old carter stands waist-deep beside the wheel with one hand on it, as you would calm a horse. He sees your sword, and you can watch him decide to hope anyway.',
      '"It was shallower yesterday," the old carter calls across. His cart sits axle-deep in mid-river, with an ox bawling at the front of it. He looks at the sword in your sash, takes that for an answer, and then asks you all the same.',
    ],
    choices: {
      'help-cart': {
        'critical-success': [
          'You find the stone behind the wheel, kick it loose, and lift, and the cart goes up the far bank so fast that the ox has to trot. The carter comes back, panting, with {amount} mon in his fist, and there is no arguing with him.',
          'One heave, and the river lets go all at once. The old man unties {amount} mon from the corner of his towel, and is offended until you take it.',
        ],
        success: [
          'On the fifth try the wheel climbs out, and you sit down in the river. The carter pulls you up by one hand and puts {amount} mon into the other.',
          "You push, he curses the ox, and the ox takes offence and pulls. It earns you {amount} mon and a full account of how deep the ford was in his father's day.",
        ],
        mixed: [
          'The cart comes loose just when you have stopped expecting it, and you go in up to the chin. The carter waves his hat to you all the way up the bank.',
          'By the time the wheel is out you are soaked to the chin, and the rice in your pack is soup. The old man has nothing to give, and says so, and holds your elbow as far as dry ground.',
        ],
        failure: [
          'The wheel climbs, slips, and rolls back over you. You see a good deal of brown water before a hand finds your collar.',
          'Your foot goes, and then the wheel goes, and you are under the cart with the river. It is the ox that drags it off you.',
        ],
        disaster: [
          'The wheel slips and takes you to the bottom and stays there. You have time to notice that the carter cannot swim, and that he has come in after you.',
          'The whole cart slides and goes over, with you beneath it, and the current takes you down among the stones. They find you by your scabbard, which is sticking up out of the reeds.',
        ],
      },
      'pass-ford': {
        done: [
          'You wade past with your sandals round your neck. "Mind the hole," the old man calls after you, and points to where it is.',
          'The water is cold, and you have somewhere to be. You can hear the ox for a long way up the other side.',
        ],
      },
    },
  },

  'road-shrine': {
    prompt: [
      'Where the road crests the hill there is a shrine no bigger than a rice chest. The stone fox in front of it has lost an ear to the weather. There is a bell on a rope, and an offering box whose slot has been worn smooth by thumbs.',
      'The climb ends at a little shrine, grey as driftwood. Somebody has tied a red bib on the fox, and somebody has paid for a new bell rope. Nobody has ever thought to put a lock on the offering box.',
    ],
    choices: {
      'make-offering': {
        done: [
          'The coins seem to fall a long way for so small a box. You ring the bell, and going down the other side your pack sits better than it did.',
          'You pay, clap twice, and ask for dry roads. There is a flat stone beside the fox, with the whole valley in front of it, and you stay there until your breath comes back.',
        ],
      },
      'rob-shrine': {
        done: [
          'The box tips up easily and gives you {amount} mon, most of it in single coins with bits of straw still through the holes. You do this with your back to the fox.',
          "There are {amount} mon in it, and a dried bean, and a slip of paper asking for a child's fever to break. You put the paper back.",
        ],
      },
      'bow-pass': {
        done: [
          'You bow, and the wind moves the bell a little without ringing it. Then the road goes down again.',
          "You bow, brush a leaf off the fox's head, and walk on.",
        ],
      },
    },
  },

  'road-wounded-talvo': {
    prompt: [
      'A swordsman sits against a milestone with his legs straight out in front of him, like a child. The wound beneath his ribs is three days old, and you can smell it from the road. "Bandits," he says. "You should see them." He thinks about it. "No. Better not."',
      '"Four of them," says the talvo against the milestone, before you have asked. "They are under the cedars, if you want to count." That was three days ago. He has a hand pressed beneath his ribs, and the sleeve above it has dried stiff and black.',
    ],
    choices: {
      'tend-wound': {
        'critical-success': [
          'You cut away what is dead, wash what is not, and sew it up with silk from your own hem. By evening he is on his feet, against advice, showing you a stance that his school would have his ears for.',
          'Boiled water, clean moss, and a hand that does not shake. When the fever turns he pays you in what he has, a low guard that no school teaches openly, and he will not lie down until you have it right.',
        ],
        success: [
          'It is ugly work, but it holds. Before you part he takes you through a stance that no school will own to, slowly, with one arm strapped to his chest.',
          'He bites through your chopsticks and does not make a sound. Afterwards he draws a row of footprints in the dust with his scabbard, tells you to stand in them, and asks you to forget who showed you.',
        ],
        mixed: [
          'You can stop the blood, though not the rot. He reaches the next physician on your shoulder, and tells you the plot of a play the whole way.',
          'Your bandage lasts as far as the next town, and so does he. The physician takes one look and sends you out for hot water.',
        ],
        failure: [
          'He dies at dawn, in the middle of telling you which inn to avoid. You build the cairn from flat stones out of the stream.',
          'You do what the books say, in the order in which they say it. He is dead by first light, and the cairn takes you until noon.',
        ],
        disaster: [
          'You cut too deep, and both of you know it. He asks to be moved to where he can see the road, and at dawn you begin to gather stones.',
          'The wound opens under your hands like wet paper. Toward morning he tells you his name, and you scratch it into the top stone of the cairn.',
        ],
      },
      'rob-talvo': {
        done: [
          '"There is a letter in there, and it is not for you," he says. You leave him the letter.',
          'He watches you work at the knot of his purse, and does not waste breath on it. In the end you have to use his knife.',
        ],
      },
      'leave-talvo': {
        done: [
          'You put your water gourd where his good hand can find it. He lifts two fingers from his hilt, and you go on.',
          'He shakes his head before you can kneel. You leave a full gourd within his reach, and he asks you which way the wind is.',
        ],
      },
    },
  },

  'road-weather': {
    prompt: [
      'Over the mountains the sky has gone the colour of wet slate. A crow goes by sideways. Then the first gust bows the bamboo along the whole hillside, and the storm comes down the road to meet you.',
      'The hills were there a moment ago. Now they are going out one behind the other, slate-dark, and the dust ahead of you is jumping in spots the size of coins. It is a bad one, by the sound of it, and the road runs straight in.',
    ],
    choices: {
      'push-on': {
        'critical-success': [
          'You lean into it and find, somewhere in the second hour, that you are singing. There is no one on the road to mind.',
          'You tie down your hat and walk, and the thunder goes off to trouble some other valley. Your sleeves are nearly dry by the time you meet anyone.',
        ],
        success: [
          'Everyone with any sense is indoors, and you have the road to yourself for hours. You meet one dog, going the other way.',
          'You put your head down and count steps, lose count, and begin again. When the cloud tears open you are further along than a fine day would have brought you.',
        ],
        mixed: [
          'You get through it, and the water gets through you, at the neck, at the sleeves, and finally from below.',
          'The last stretch is mostly ditch. You come out on the far side of the storm with one sandal.',
        ],
        failure: [
          'A branch comes out of the rain at the height of your head. For a while after that the storm seems to be happening to someone else.',
          'The road has been a stream bed once, and now it is one again. It carries you some way, along with the gravel.',
        ],
        disaster: [
          'The bank gives way with you on it, and a good piece of the hillside comes down after you.',
          'Hail, the size of rice and then the size of quail eggs, and no tree in any direction. You cover your head with your hands until you cannot feel them.',
        ],
      },
      shelter: {
        done: [
          "A farmer's byre, warm with ox, and the rain loud on the thatch. You close your eyes for a moment, and when you open them the storm is over and there is hay in your hair.",
          "You share a byre with six hens and the farmer's grandfather, who has been sent out there for his snoring. In spite of both you get an hour's doze.",
        ],
      },
    },
  },

  'road-streambed': {
    prompt: [
      'The road fords a mountain stream here, quick and clear, and cold enough to make your ankles ache. Behind every boulder the current has combed the gravel into dark ribbons. It is iron-sand. Smiths want it won or panned, never bought.',
      'You stop to fill your gourd, and see that the bed of the stream is striped. Iron-sand, black and fine, lies drawn out in ribbons behind the stones. No smith will touch what a merchant brings him; he likes to know whose hands got cold.',
    ],
    choices: {
      'pan-sand': {
        'critical-success': [
          'By the third pan you have the trick of it, and let the water do the lifting. What stays behind is black to the rim.',
          'The gravel goes, the grit goes, and the black stays where it is told. You can no longer feel your fingers, but they seem to know what they are doing.',
        ],
        steel: [
          'Under the sand your hand closes on something with corners. It is a fist of lost steel, from some load that never reached its smith, and the stream has polished one side of it blue.',
          'The pan rings. Beneath the sand lies a lump of steel as big as a fist, lost upstream by somebody who must have looked for it until dark.',
        ],
        success: [
          "It takes a cold, wet afternoon, and you spend it bent double. The black line at the bottom of the pan grows by a finger's width, and then by another.",
          'For every handful of black there are nine of gravel. You stop when you can no longer tell your hands from the stones.',
        ],
        mixed: [
          'There is more gravel than iron in it. You wash the same panful over and over, until what is left no longer gets any smaller.',
          'Most of what shines is only wet. You pick over the rest on a flat rock while there is light.',
        ],
        failure: [
          'You are reaching for the best of it when the stone under you rolls. The stream takes the pan, and then it takes you after the pan, over several ledges.',
          'You step back to admire a full pan, and there is no bottom there. It is a long, cold way up to the air.',
        ],
        disaster: [
          'It has been raining somewhere upstream. The water comes round the bend standing up, with a tree in it.',
          'You slip, and the current folds you round a boulder and holds you there. The pan goes on without you, turning, a long way down the valley.',
        ],
      },
      'pass-stream': {
        done: [
          'You cross on the stones and keep your feet dry. The dark ribbons waver in the water behind you and settle again.',
          'Some other afternoon, perhaps. You wring out your hems on the far side, and that is enough of the stream for one day.',
        ],
      },
    },
  },

  'road-beggar': {
    prompt: [
      'Beneath the signpost at the crossroads sits a beggar so thin that his bowl looks heavy. He blesses everyone who goes by, those who give and those who do not, in the same words and the same voice.',
      '"A dry road and a full pot to you," says the beggar under the signpost, and he has just said it to the ox cart in front of you, which gave him nothing. He is all wrists. There are two coins in his bowl, and a leaf.',
    ],
    choices: {
      'give-alms': {
        done: [
          'He blesses you exactly as he blessed the carter before you. You had expected a longer one.',
          'He thanks you, and shifts along on his mat so that you can read the signpost.',
        ],
      },
      'pass-beggar': {
        done: [
          '"A safe road," he says to your back, and it sounds as if he means it.',
          'You find that you need to look at the other side of the signpost. He blesses you through it.',
        ],
      },
    },
  },
} as const satisfies Record<string, EventTexts>;
