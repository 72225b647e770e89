/** What a new season can bring to the door, as the head of the house reads it. */
import type { EventTexts } from '../../rules/records/events';

/**
 * Each event id leads to its `prompt` variants and its `choices`, and each choice id to lists of
 * lines keyed by result: either a lone `done`, or the five grades from `critical-success` down to
 * `disaster`. List lengths differ, from one line under `accept-duel` to five under `give-rice`, so
 * an index must come from the list's own length. `{amount}` stands only in `keep-it` and the top
 * two grades of `seek-owner`; other sums are plain prose, such as "fifty mon" under
 * `consult-monk`, and won't follow a changed number. `as const satisfies` checks every entry
 * against `EventTexts` yet keeps the literal keys, though `Record<string, …>` lets a misspelt
 * event id through.
 */
export const VILLAGE_EVENT_TEXTS = {
  'province-fever': {
    prompt: [
      'It began three villages over and came down the road with the salt carts. Now your teeth knock together under two quilts, and the ceiling will not hold still. Most who catch it are up again inside a week. The carpenters have been asked for boards all the same.',
      'The straw rope across the road was meant to keep the sickness out. You wake with a tongue like felt, and the water that someone hands you slops over your wrist. The old women give it three days to show which way it means to go.',
    ],
    choices: {
      healer: {
        done: [
          'The healer comes with a bag that smells of ginger and old smoke, sits up with you all night, and finds fault with the roof. By morning the bedding is soaked and the fever has broken.',
          'Something black to drink, twice, and the shutters opened that everyone else had closed. Toward dawn you ask for rice gruel, and the healer packs away her needles.',
        ],
      },
      'ride-out': {
        'critical-success': [
          'You sleep from one dusk to the next and wake hungry enough to eat cold millet out of the pot.',
          'On the second morning you are splitting kindling. The neighbour who came to ask after you goes home with an armful.',
        ],
        success: [
          'Two bad nights, and a third that is only long. Then you fold the bedding yourself and hang it in the sun.',
          'The shaking stops while you are counting the rafters. You drink the water jar empty and stand up, slowly, and stay up.',
        ],
        mixed: [
          'It lets go in its own time. A week later you still sit down halfway to the well.',
          "The heat goes out of you on the sixth day, along with most of your appetite. Your sash wraps a hand's width further round than it did.",
        ],
        failure: [
          'For days you hold long talks with people who are not in the room. When the room is empty again it takes both your hands to lift the kettle.',
          'On the fifth day nobody brings water, because nobody is on their feet to carry it. The cough that comes after the fever rattles the screens.',
        ],
        disaster: [
          'They send for the monk before they send for more firewood. He is well into the second sutra when you ask for water, in a voice that nobody in the room knows.',
          'Your white clothes have been taken out of the chest, aired, and folded where you are not meant to see them. The ceiling hangs a little lower every night.',
        ],
      },
    },
  },

  'rivals-insult': {
    prompt: [
      'The teahouse is full to the door, and he has chosen the middle of it. He wears a rival house\'s crest the size of a plate. "Mind the mat," he tells the maid as you come in. "Dogs of that house have fleas." Half the room laughs. The other half looks into its cups.',
      '"Who let the dog in?" asks the retainer by the window, a big man in a rival house\'s colours with his feet on the good cushion. "Wet, too, look. Somebody throw it a bone." The laughter starts at his own table and travels.',
    ],
    choices: {
      'answer-with-steel': {
        'critical-success': [
          'Outside, he gets as far as his second boast. He yields with a hand clamped round his forearm, and it is his friends who settle the bill.',
          'It takes less time than the tea takes to cool. He kneels, bleeding through an expensive sleeve, and says that he yields, and then says it again for the people at the back.',
        ],
        success: [
          'He is better than he looks, and he makes you work for it. When the blood runs off his elbow he lowers his sword and yields, and the whole teahouse lets out its breath.',
          'You come away with a torn collar and he with a cut along the ribs. He yields before there can be a second one, holding his side together with that handsome sash.',
        ],
        mixed: [
          "Two carters and the owner's mother get between you before either edge has found anything. You are made to sit down, at opposite ends, and are served from the same pot.",
          'Blades are out when an old clerk stands up and begins, loudly, to write down names. His friends take hold of his arms, and yours, it turns out, are being held by the cook.',
        ],
        failure: [
          'He was telling the truth about his sword arm, if about nothing else. You bleed on the teahouse steps while someone inside repeats the joke.',
          'Your foot finds a wet plank and his edge finds your shoulder. He wipes his sword on the door curtain, and that is the part people will tell.',
        ],
        disaster: [
          'He opens your side on the first pass, and then he steps back to let everyone see. The owner sends a boy out with sand for the ground.',
          'You are on your knees in the road without having seen the stroke. He drops a coin beside you for the physician, and the laughter goes off down the street with him.',
        ],
      },
      'swallow-it': {
        done: [
          'You put down the price of your tea and leave without a word. Behind you somebody barks, and does it well.',
          'You finish the cup, because it is paid for, and walk out past him in silence. The maid at the door finds something to do with the sandals.',
        ],
      },
    },
  },

  'duel-of-honour': {
    prompt: [
      'The letter comes on very fine paper. A samurai of some name regrets that he has never had the pleasure, and requests a formal duel: the shrine field, at dawn, before witnesses. You hold the page to the light, looking for a tremor in the brushwork, and there is none.',
      "A servant in borrowed finery holds out a letter with both hands and will not leave without an answer. His master, a samurai people have heard of, asks to meet you at the shrine field at dawn. The paper alone must have cost a week's rice, and the witnesses have been invited already.",
    ],
    choices: {
      'accept-duel': {
        'critical-success': ['One stroke, and he is left looking at the cut cord of his own sleeve.'],
        success: [
          'The mist is still on the grass when he begins to give ground, and he gives it as far as the shrine fence.',
        ],
        mixed: [
          'You touch him as he touches you, and the judges put their heads together for as long as it takes to boil rice. They call it even.',
        ],
        failure: ['He is the better blade, and everyone of note has risen early to see it.'],
        disaster: [
          'He bows, and cuts you once, and bows again, and everyone of note is there to see how little it took.',
        ],
      },
      'decline-duel': {
        done: [
          'Your refusal is three courteous lines. The story that reaches the market is shorter, and it has a chicken in it.',
          'You plead an old injury, in good ink. By evening two people have asked you which leg it is.',
        ],
      },
    },
  },

  'wandering-teacher': {
    prompt: [
      'An old swordsman has taken the small room at the inn, the one over the stable. His cloak is more patch than cloak. The innkeeper swears that he once kept a school in the capital. He will teach for a price, the old man says, or for promise, and lately he has not been shown much of either.',
      'The old man at the inn never sits with his back to a door, and he eats his soup with the wrong hand so as to keep the other one free. They say that half the sword teachers in the capital used to sweep his yard. Now his cloak is patched to the hem. His lessons can be bought, or they can be earned.',
    ],
    choices: {
      'pay-sword': {
        done: [
          'A week in the yard behind the inn. He corrects your left heel on the first day and on the seventh, and in between he will not let you hit anything.',
          'Seven mornings behind the inn, among the hens. He gives you one cut, takes it away again every evening, and makes you find it.',
        ],
      },
      'pay-letters': {
        done: [
          'Evenings over borrowed books, with the lamp on his side of the table because his eyes are worse. He reads out a line, waits, and lets you be wrong for as long as you like.',
          'The books belong to the temple and must be back before the abbot misses them. You copy until your cuff is black, and he puts his finger on the one character you guessed at.',
        ],
      },
      'impress-him': {
        'critical-success': [
          'You tell him about the worst fight you ever won. He laughs until he has to put his bowl down, and in the morning two wooden swords are leaning by your door, and there is no bill.',
          'Halfway through your second sentence he gets up, pushes your feet further apart with his stick, and tells you to go on talking. The fee is not mentioned again.',
        ],
        success: [
          'He asks what you want it for. Your answer takes some time and seems to hold up, because he waives the fee and tells you to bring your own water.',
          '"I have taught worse for more," he says, and pushes your purse back across the table. You begin behind the inn before the cook is up.',
        ],
        mixed: [
          'He hears you out, and he is kind about it. Then he finishes his tea, asks the way to the next post town, and takes it.',
          'For the length of a cup he seems to be weighing it. Then the cup is empty, and he remembers that he has promised to be somewhere.',
        ],
        failure: [
          'You speak well, and at some length. He finishes his tea during the first half and is out of the gate before the end of the second.',
          '"Ask me again when you are hungry," he says, with a look at your sleeves. He drains his cup and goes to see about his sandals.',
        ],
        disaster: [
          'You praise a certain school. It is the one that drove him out of the capital, and he drinks the rest of his tea standing up.',
          'You offer to show him a cut, and it takes the lamp off its hook. He pays for his tea, and for the lamp, and moves on.',
        ],
      },
    },
  },

  'family-matter': {
    prompt: [
      "Your kin come in by the back and kneel before anyone has asked them to. There was a loan, they say to the floor, and then another loan to feed the first. It has come due. The moneylender's men have begun to call at mealtimes, and the name on the paper is your house's.",
      "Nobody touches the tea. At last one of your kin slides a folded paper across the mat with a single finger, as though it were hot. It is a family debt, it has come due, and it carries your house's name. The moneylender's men are sitting on the step outside. They have taken off their sandals.",
    ],
    choices: {
      'pay-debt': {
        done: [
          'You count it out, and the paper changes hands. It burns in the brazier with a green edge, from the cheap ink, and nobody speaks until it is ash.',
          'The moneylender gives you the paper, and a receipt for the paper. You burn them both under the supper rice, and your kin stay to eat it.',
        ],
      },
      negotiate: {
        'critical-success': [
          'You ask, as one house to another, to see his ledger, and you turn back two pages. The terms soften over the first pot of tea, and by the second there are none left.',
          'It comes out that the moneylender has a son, that the son needs a place, and that you know someone who is short of a clerk. He tears the paper up himself.',
        ],
        success: [
          'You find the month in which he charged the interest twice. He finds that the matter may, after all, be allowed to rest.',
          'You let the moneylender talk about his knees for most of an hour. Near the end he remembers who carried his mother out of the flood, and he puts the paper on the fire.',
        ],
        mixed: [
          'The moneylender wants all of it, you want none of it, and both of you want your supper. You settle somewhere nearer to your end than to his.',
          'One figure is crossed out on the paper and a smaller one written beneath it. You and the moneylender both go home feeling robbed.',
        ],
        failure: [
          '"I would never speak of it," says the moneylender. By evening the bath-house is speaking of it.',
          'He reads the paper aloud at his own gate, at the hour when people come back from the fields. The names of your kin are on it, and their thumbprints.',
        ],
        disaster: [
          'You raise your voice, and he opens his shutters. The whole street learns the sum, the month, and what the money was for.',
          "The moneylender's men see your kin home in broad daylight, one on either side, walking slowly. People come out to sweep steps that have been swept.",
        ],
      },
      'turn-them-away': {
        done: [
          'You have the door closed. They stay kneeling on the other side of it for a while, and then you hear old sandals going down the road.',
          'You tell them that it is a common enough name to find on a paper. The eldest thanks you for the tea, which she has not drunk.',
        ],
      },
    },
  },

  windfall: {
    prompt: [
      'It lies by the roadside shrine as if somebody had put it down to pray: a purse of good brocade, and heavy enough to pull at your wrist. The road is empty in both directions. Purses like this are missed.',
      'Your sandal finds it before you do. It has slid under the step of the little shrine, a fat purse, still dry, so it has not lain there long. There is no one in sight, and somewhere someone is patting their sleeves.',
    ],
    choices: {
      'keep-it': {
        done: [
          'You tie it in with your own and walk on, {amount} mon heavier. At the next bend you catch yourself looking back.',
          'You leave the shrine {amount} mon heavier, and rather faster than you came to it.',
        ],
      },
      'seek-owner': {
        'critical-success': [
          "Nine people have lost a purse that day, and one of them can say what is sewn into the lining. It is her daughter's wedding money, and she closes your fingers over {amount} mon of it and will not hear a word.",
          'You overtake him two hills further on, a salt peddler, singing, who has not missed it yet. He has to sit down in the road before he can count {amount} mon into your hat.',
        ],
        success: [
          'It belongs to a horse dealer who has turned out three inns looking for it. He parts with {amount} mon in thanks, and his stable boy thanks you separately.',
          'You find him at dusk on the edge of a well, working out how to tell his master. He presses {amount} mon on you and runs off to say nothing at all.',
        ],
        mixed: [
          'Two villages, four inns, and a great many people who would have liked it to be theirs. You leave the purse with the shrine, and the priest writes down the day and the weight.',
          "A boy thinks he saw a man who looked worried. That is as near as you get, and the purse goes into the shrine's keeping.",
        ],
        failure: [
          "They send you from the ferry to the forge, and at the forge they send you to the ferry. In the end the shrine's keeper locks the purse in with the candles.",
          'Nobody can say what is in it, though several are ready to guess. You hand it in at the shrine when the light goes.',
        ],
        disaster: [
          'Your first question starts a quarrel between two brothers-in-law, and your second fetches the rest of the family. You leave the purse at the shrine and the family to it.',
          'The man who weeps on your sleeve turns out to weep for a living. You get the purse back from him at the second bridge, and give it to the shrine before anyone else can have lost it.',
        ],
      },
    },
  },

  'night-robbery': {
    prompt: [
      'The third board past the kitchen creaks, as it always does when somebody stands on it, and you are lying down. A voice whispers a number of steps. They know which room, they know which chest, and they know how full it is.',
      'You wake because the dripping has stopped: someone is standing under the leak. A shutter has been lifted out and laid on the floor with its pegs beside it in a row. These people take care, and they have been told where the strongbox sleeps.',
    ],
    choices: {
      'fight-thieves': {
        'critical-success': [
          'The one who stays to fight is on his knees before the lamp is lit. The rest go over the wall empty-handed, and leave five sandals.',
          'You leave the lamp unlit, because you know where the furniture is and they do not. After some falling over they are gone, and the strongbox has not moved.',
        ],
        success: [
          "Steel rings once in the passage, and the shapes remember that they came for money. They scatter with none of it, through the neighbour's washing.",
          'You stand in the one doorway they need. After a short, breathless argument in the dark they leave by the roof, with their hands empty.',
        ],
        mixed: [
          'Two of them go out of the window with nothing. The third has had time for one good handful, and his sleeve leaves full.',
          'You save the box and most of what was in it. A trail of dropped coins leads as far as the gate, where someone has stopped to pick them up.',
        ],
        failure: [
          'There is one more of them than you had counted. He has a club, and he has been standing behind the door.',
          'The club comes from the side where the wall ought to be. You hear them step over you, carefully, heavy end first.',
        ],
        disaster: [
          'Your sword goes into the doorpost and stays there. The man with the club has all the time he needs, and so have the others.',
          'Somebody hits you with your own rice pestle. From the floor you can hear coins being poured, for a long time, into what sounds like your cooking pot.',
        ],
      },
      'let-them': {
        done: [
          'You keep your eyes shut and listen to strangers being careful with your things. They take what can be carried quietly, and they slide the door closed behind them.',
          'You breathe as a sleeper breathes. One of them stops beside your bedding, smelling of lamp oil and pickled radish, and then the coins go on clinking.',
        ],
      },
    },
  },

  'village-fire': {
    prompt: [
      'The temple bell is being struck too fast for prayer. In the lower street a kitchen fire has jumped its hearth, and the wind is leaning toward a whole row of thatch. People in their night clothes are already passing buckets up from the ditch.',
      "You smell it before the bell begins to hammer: somebody's supper, and then somebody's kitchen. Sparks are coming down on the row of roofs next to it and going out, most of them. A bucket line is forming from the well, and there are gaps in it.",
    ],
    choices: {
      'join-line': {
        'critical-success': [
          'You go from the bucket to the ladder and from the ladder to the ridge, and kick the burning thatch down into the road, where forty wet people are waiting for it. One kitchen is lost.',
          'Wherever the line sags you are in it, and by the second hour it has stopped sagging. The fire gets one kitchen and a hen-house.',
        ],
        success: [
          "Four hundred buckets, by the temple boy's count. The last roof in the row only steams, and the widow who lives under it wrings out your sleeves for you.",
          'The rope handles take the skin off your palms, and you do not miss a turn. Toward dawn the bell stops, and in the quiet you can hear the ditch filling up again.',
        ],
        mixed: [
          'The first house goes, and the second, and then the line has the measure of it. Afterwards everyone sits down in the wet road, and you sit down with them.',
          'You lose the corner house and keep the others. Its people stand in the road, holding a shutter and a cat.',
        ],
        failure: [
          'You are under the eaves with a full bucket when the beam comes down across your back. They pull you out by the sash, and the line closes up.',
          'The beam gives no warning, only a sort of sigh. It takes you on the shoulder, and your bucket goes on to the next pair of hands without you.',
        ],
        disaster: [
          'You go in for a loom that somebody was crying over, and the ridge beam comes down between you and the door. They dig you out with rakes.',
          'A beam comes down, and the burning thatch comes after it. Wet mats are thrown over you, and water over the mats, and someone keeps asking you the name of the village.',
        ],
      },
      'watch-fire': {
        done: [
          'You stand at your own gate with a wet broom, and not one spark comes your way. The people from the lower street go past with their bedding on their heads.',
          'You soak your own thatch, and then you soak it again, while the roofs burn across the way. In the morning the neighbours lend one another pots, and nobody troubles you for yours.',
        ],
      },
    },
  },

  'winter-famine': {
    prompt: [
      'The autumn rice came in thin, and there are kitchens now where they boil bark. The headman goes from gate to gate with a handcart, gathering what can be spared. He has spread a cloth over the cart so that nobody can see how little is in it.',
      'Children are put to bed early so that they will sleep through supper. The harvest was short, the winter is not, and the poorest have begun on the pine bark. The headman is at your gate with his hat in his hands and a list of who has given what.',
    ],
    choices: {
      'give-rice': {
        done: [
          "The bale goes to the headman's storehouse on two men's shoulders. That night there is steam at windows that had none, and in the morning there is a bundle of kindling on your step.",
          'The headman weighs the bale, writes it down, and goes round behind the storehouse for a moment by himself. Even the straw it was wrapped in finds a taker.',
          'It is measured out at the storehouse door with a cup that everybody has checked. Toward evening the village smells as it does in autumn, and people stand outside for a while to have it twice.',
          'You say that it is only one bale. The headman says that it is two hundred and eleven suppers; he has not been able to help counting.',
          'An old man comes to your gate to return three grains that were stuck to the sack. You talk for a while about other winters.',
        ],
      },
      'give-mon': {
        done: [
          'Your coin goes up the post road with two boys and a borrowed ox, and comes back as millet with some barley swept in. Nobody complains about the barley.',
          'The dealer on the post road has doubled his price, and the headman tells him what he thinks of that until he takes a little off. The millet is shared out by the bowl, the smallest households first.',
          'The headman ties your coin into three cloths, one inside the other, and sleeps on it. Four days later there are beans, and nobody asks what they were meant to be planted for.',
          'It buys buckwheat, and the buckwheat makes noodles, and the noodles make so much noise in the lower street that you can hear it from your gate.',
          'A cart comes up through the snow with barley on it. The children walk beside it the whole way from the bridge, not touching it.',
        ],
      },
      'shut-gate': {
        done: [
          '"Lean times for every house," you tell the headman, and behind you something is frying. He bows and pulls his cart on to the next gate.',
          'You explain the hard winter to the headman, who has walked through it to reach you. He thanks you for your time, and you put the bar back across the gate.',
        ],
      },
    },
  },

  omen: {
    prompt: [
      'For three nights a red star with a tail has hung over the western hills. People come out to look at it and stand closer together than they need to. The monk has told them that it is nothing, and has then gone in and lit every lamp in the temple.',
      'It is back for a third night, red, with its hair blown sideways, over the western hills where no star has any business. The dogs do not mind it. The monk has been up on the temple roof since sunset, and people do mind that.',
    ],
    choices: {
      'consult-monk': {
        done: [
          'The monk unrolls star charts older than the temple and weighs down the corners with your offering. There have been seven such stars, and he takes you through all of them.',
          "The monk's eyes are no longer up to the old charts, so you read them out to him, and he tells you what the words meant when they were written. It is past midnight when you roll up the last one.",
          'He says that he does not know, and for fifty mon he shows you how many others did not know either. It is a long shelf, and you come away with a better opinion of not knowing.',
          'The monk has you hold the lamp and hold your tongue. By the end you can find the star in his chart, and in the sky, and he has found the rice cakes in your sleeve.',
        ],
      },
      'read-yourself': {
        'critical-success': [
          "You have met this one before, in a chronicle with half its pages eaten. You tell people the star's name and how many nights it has left, and it keeps to them.",
          '"The Broom," you say, and you give the year when it last swept through, and what rice cost. The monk goes in to look it up, and comes out nodding.',
        ],
        success: [
          'An old chronicle calls it the Guest, and says that it comes, is stared at, and goes. People are easier for having something to call it.',
          "You remember the chronicle around midnight and the page a little after. By morning the whole market is using the star's proper name.",
        ],
        mixed: [
          'It means a death, or a birth, or a dry year, depending on which end of it one begins at. You keep this to yourself.',
          'You arrive at two readings, and they cannot both be right. You mention neither.',
        ],
        failure: [
          'You look at it until your neck aches. It is red, and it has a tail, and that is as far as you get.',
          'Your chart turns out to have been drawn for some other province. You roll it up before anyone can ask.',
        ],
        disaster: [
          'You announce a flood. It stays dry for a month, and people ask you, with great politeness, whether they ought to see to their boats.',
          'War by the new moon, you tell them, and two families bury their rice. At the new moon they dig it up again, under your window.',
        ],
      },
      'ignore-omen': {
        done: [
          'You go to bed. Within the week the star has faded, and the price of lamp oil comes down again.',
          'There is a roof to mend and a bill to pay, and the star is no help with either. It fades within the week, and after that people argue about where it was.',
          'You look up, say that it is very nice, and go on with the fence. It is the only fence that gets mended that week.',
          'People ask you what it means. You say that it means it is late. They laugh a little more than that deserves, and go home.',
        ],
      },
    },
  },
} as const satisfies Record<string, EventTexts>;
