/** Further ways to tell the meetings on the road. */
import type { MoreEventTexts } from '../../rules/records/events';

/**
 * Keyed by event id, then by choice id and outcome, down to lists of lines that each have to make
 * sense alone. A plain string carries no condition, while an entry with `when` ties its text to a
 * season or state such as 'winter', 'old' or 'mounted'. `{sum}` and `{amount}` are literal text
 * here, not template substitutions, so keep them exactly: every line under 'sell-cargo' has
 * `{sum}`, and every one under 'help-cart' and 'rob-shrine' has `{amount}`. `as const satisfies`
 * checks each entry against `MoreEventTexts` yet keeps the exact keys in the type, but
 * `Record<string, …>` accepts any event id, so a misspelt one still compiles here.
 */
export const MORE_ROAD_TEXTS = {
  'wandering-swordsman': {
    prompt: [
      'He has drawn a line across the path with the tip of his bokken, very straight, and stands behind it with the other hand in his sleeve. "People who can do what they say you can do come over it," he tells you. "The others go round by the ditch. It is a dry ditch. I have looked."',
      'A man is sitting on a milestone with a bokken over his knees, eating a radish. When you come up he folds the leaf over what is left of it, for later. "This need not take long," he says. "They talk about you in two towns. Show me why, or leave me the road, and I will tell them that instead."',
      'For half a ri you have been catching up with somebody\'s back. Now it turns round, and it has a wooden sword in its hand that was never cut for walking. "They told me that you would be along," says the swordsman. "Let us see whether the rest is true as well. Or go round me. It is a free road, and people will only ask."',
      {
        when: 'winter',
        text: 'It is so cold that the road rings underfoot, and in the middle of it stands a man with a bokken, blue about the ears. "You are late," he says, though you have never met. "They told me noon. Prove what they say of you, or stand aside, but let us do it moving."',
      },
      {
        when: 'summer',
        text: 'There is one patch of shade on the whole road, and he is standing in it with a bokken. "I hear that you are good," he says. "If it is so, come and take it. If not, the sun is over there."',
      },
      {
        when: 'old',
        text: '"You are older than in the story," says the young man with the bokken, and looks quite worried about it. He has blocked the path since breakfast and had a speech ready. "I could let you by, of course. If you were to ask me. Or we could find out whether it is still true."',
      },
    ],
    choices: {
      accept: {
        success: [
          'His third stroke is beautiful. You had been waiting for it to be over.',
          'He comes in low. You have been hit that way before, by better people.',
          'A hawk is circling over the road when you begin. It has not been round once by the end.',
          'You touch him on the wrist, the ribs and the hat. He picks up the hat and bows with it.',
          'You meet him halfway, and the wood jumps out of his hands as if it had been called.',
        ],
        failure: [
          'You are lying in the dust, and he is telling you, quite kindly, about your elbow.',
          'He puts you down once to win it, and once because you got up.',
          'You had wondered what made the dent in his bokken. It now has another beside it.',
          'You guard the left. It was a good guess, he says, and helps you up out of the road dust with his right.',
          'There is dust in your mouth, and sky where the road was. "Hm," says the swordsman, and goes on to look for somebody else.',
        ],
        disaster: [
          'You do not see the first one. You do see the second, and it is no help.',
          'For the rest of the day there is a place in the dust that has your shape.',
          'It takes two carters and a door to get you to the nearest inn.',
          'Something moves in your side that ought to keep still. He carries your bundle as far as the next milestone, puts it down beside you, and bows.',
          'He asks whether you have had enough. You mean to say yes, but you are breathing in.',
        ],
      },
      decline: {
        done: [
          "You go round him, through the hedge. He begs the hedge's pardon.",
          'You step aside, and he looks past you up the road, for the person he had heard about.',
          '"I see," he says. He does not say what.',
          '"It was a long walk," he remarks, and sits down to take off his sandals.',
          'He gets out of the way as you do, on the same side. For a moment both of you are standing in the ditch, and the road lies empty above you.',
          'You say that you are expected somewhere. "So was I," he says, and lifts the bokken like a gate.',
        ],
      },
    },
  },

  'road-caravan': {
    prompt: [
      'First comes the dust, then the bells, and then nineteen packhorses, each with its nose to the tail of the one before, like a sentence without a stop. The caravan master walks in front of it, writing. "One traveller, thin," he says aloud, and looks up from the ledger. "Buying, or selling?"',
      'You stand on the bank to let the caravan go by, and it does not go by. It stops, horse after horse and bell after bell, back round the bend and out of sight. The master has seen your bundle. He opens his ledger on the rump of the first horse and asks which it is to be, buying or selling.',
      'A packhorse with a red tassel looks you over, and so, when he comes up, does the caravan master. "She stops for people who want something," he says, over the noise of the bells behind him, "and walks on for people who have something. She has stopped." He wets his brush. "Buying, then? Or is she wrong?"',
      {
        when: 'winter',
        text: 'In snow country they stuff the horses\' bells with straw, so as not to wake the slopes, and the caravan is upon you before you hear it. Steam goes up from it as from a kitchen. The master thaws his brush in his mouth, which is black. "Buying or selling?" he says.',
      },
      {
        when: 'summer',
        text: 'The caravan is lying up for the noon heat, with its loads in a row along the verge, like a street of shops without the shops. The horses have hung their bells in the shade. The master has the ledger over his face. "Buying or selling?" he asks from underneath it.',
      },
      {
        when: 'war',
        text: 'They have four hired spears with them this year, and the caravan master has entered those in his ledger under feed. The packhorses wear their bells tied up with rag. "Quickly, if it can be done quickly," he says to you. "Buying? Selling? We are four days late, and it is all burning behind us."',
      },
    ],
    choices: {
      'sell-cargo': {
        done: [
          'He pays you {sum} mon for the lot, in strings, counted by a boy who does it faster than you can look. Your back does not know what to do with itself.',
          'He says {sum} mon for everything, and you are holding it before you have finished wondering whether that is good.',
          'He calls his partner over, and they discuss your goods in a language made of sniffs. It comes to {sum} mon.',
          'You had meant to carry it as far as the coast. {sum} mon later you are carrying only those.',
        ],
      },
      'buy-supplies': {
        done: [
          'Smoked eel, barley cakes, and a pair of dry socks, for which they ask nothing, having seen the old ones.',
          'You eat standing up, out of the wind, between two horses. It is hot, there is enough of it, and you do not ask.',
          'The cook fills your bowl, watches you empty it, and fills it again. He tells the kettle that this one walks too much.',
          'Rice, pickled plums, and a dried squid that will outlive you. You can feel it going down into your knees.',
        ],
      },
      'trade-news': {
        done: [
          'It turns out that the same man has cheated both of you, in the same town, over the same kind of knife. You part almost as brothers.',
          '"Nothing new," he says, and talks for as long as it takes forty horses to go by.',
          'He tells you what is going to be dear in the spring. He has told everybody on this road, and that is why it will be.',
          'Each of you has one half of a story about a runaway bride. Put together it is another story, and both of you are sorry.',
          'He asks whether it is true about the inn at the ford. You say that you have eaten there. He writes something down, and underlines it.',
          'He has it from a boatman, who had it from a nun. You give him something that you had from a barber, and both pieces of news are the better for the change of air.',
          'The pass is open, salt is dear, and a lord whom you have never heard of has a new wife. You pay for it with a bridge that has washed away.',
          'You tell him about the weather where you have been, and he tells you about the weather where you are going. You have had the worse of it, and he says so.',
        ],
      },
    },
  },

  'road-stranded': {
    prompt: [
      'You hear the old carter before you see the ford. He is explaining to an ox, reasonably and in some detail, why it should want to be on the other bank. The cart has sunk to its axle. He looks at you, and at your sword, and says that he would be glad of another opinion.',
      'The ox has stopped pulling and begun to drink. Behind it the cart stands in the ford up to its axle, and an old carter is wading round and round it, moving his lips. When he sees you he takes off his hat, from courtesy, and it is full of river.',
      'Only the top of the wheel is showing, and there is a kingfisher on it. The cart has gone into the ford to its axle, the ox has closed its eyes, and the old carter is holding on to a spoke with both hands as if the river had made him an offer. "You are strong," he calls out to you, before you have done anything.',
      {
        when: 'spring',
        text: 'The snow has come down from the hills, as water, and nobody had told the carter. He went into the ford where he has gone in for forty years, and sank to the axle. The ox is bawling. The old man says that he does not like to ask a sword to push a cart, and then waits, to see whether he will have to.',
      },
      {
        when: 'winter',
        text: 'There is ice along both banks of the ford. In the gap between them stand an ox, a cart sunk to its axle, and an old carter, and all three are steaming. "Do not come in," he calls to you. "It is very cold." Then he looks at the wheel, and at your shoulders, and does not say it again.',
      },
      {
        when: 'old',
        text: '"Send me somebody young," the old carter is praying aloud, up to his belt in the ford beside his sunken cart. The ox lows. He opens his eyes, and there you are. "Well," he says to the river, "I did not say how young," and he makes room for you at the wheel, in case.',
      },
    ],
    choices: {
      'help-cart': {
        success: [
          'There are three of you pushing, counting the ox, who has to be told that it was his idea. It is worth {amount} mon, all of them wet.',
          'Something gives, and for once it is not you. On dry ground the carter counts out {amount} mon and tells the ox to remember your face.',
          'You get a fence rail under the wheel and lie down on the end of it, and the cart rises like an old man out of a bath. He gives you {amount} mon, and would like to give you some advice as well.',
          'It comes out with a noise for which the carter apologises. You get {amount} mon, half a leek, and his hat to dry your feet on.',
        ],
      },
      'pass-ford': {
        done: [
          '"I would do the same," the old man calls after you. It is plain that he would not.',
          "From the far bank you look back. He has taken off his hat, and is holding it over the ox's eyes, against the sun.",
          'You are in a hurry. The river, the ox and the old man are not, and all three watch you go.',
          'He begins to tell you which of the stones are firm. You are across before he has finished.',
          'You cross on the upstream side, and your wash goes in over his axle. He nods, as if that had been likely.',
          'You can think of nothing to say on the way past, so you say that it is cold. He agrees with you. He has been in it since noon.',
        ],
      },
    },
  },

  'road-shrine': {
    prompt: [
      'Somebody built it just where people stop for breath, which was clever, or kind. It is a shrine the size of a cupboard, on the crest of the hill, with a stone fox and a bell on a rope. The offering box sits there with its mouth open, like a young bird.',
      'You are looking at your feet, as one does on this hill, and so you see the gift first: three beans on a leaf. Then comes the little shrine that they are for, and its stone fox, and its bell. The box for coins has a slot that would take two fingers, and on the whole crest there is nobody but you.',
      'The bell is old and its rope is new, and the stone fox beside them has been stroked on the nose until there is not much nose. It is a very small shrine, at the very top of the hill. The lid of the offering box is held with a wooden peg. The peg is there because of the wind.',
      {
        when: 'winter',
        text: 'Snow has made a hat for the fox, and somebody has made it a straw cape. The little shrine on the crest is drifted up to its doorstep, with one line of footprints to the bell rope and the offering box, and the same line back. They are small feet, and had a long way to come.',
      },
      {
        when: 'autumn',
        text: 'Red leaves have buried the step of the little hilltop shrine, and the stone fox to its elbows, and the offering box up to the slot. Somebody must come to sweep it, because there is a broom. The bell has a leaf on it, too, and will lose it if anybody prays.',
      },
      {
        when: 'mounted',
        text: 'Your horse stops on the crest without being asked. Horses do, where there is a level place and some grass, and so somebody once put up a shrine here, and said that they were praying. It has a fox, a bell on a rope, and an offering box that the horse has already looked into.',
      },
    ],
    choices: {
      'make-offering': {
        done: [
          'The bell is cracked, and rings twice at each pull, so you get rather more than you paid for.',
          "Your coins fall on something soft, which moves. You beg its pardon, and then the kami's.",
          "You light the stub of somebody else's candle, for both of you. The wind lets it be.",
          'Behind the fox there is a spring, so cold that it puts what you came to ask for out of your head. You go on quite content.',
        ],
      },
      'rob-shrine': {
        done: [
          'It gives you {amount} mon, and a splinter. The splinter is there a week later.',
          'You promise the fox that you will bring it back. Among the {amount} mon there is a slip of paper on which somebody else has promised the same.',
          'There are {amount} mon, and a cockle shell with a hole bored through it, from someone who had no coin and did not like to come empty-handed.',
          'It is {amount} mon, and nothing happens. You had thought that it would be harder, and look about you for whoever should have made it harder.',
          'You tip the box, and {amount} mon run out over your hands. Beside you the bell rope is swinging. There is no wind.',
          'That makes {amount} mon. On the way down you keep to the soft verge, because your sleeve jingles.',
        ],
      },
      'bow-pass': {
        done: [
          'You have nothing to ask for today, and stand there a moment longer because of it.',
          'You bow. A wagtail on the offering box bows back, several times.',
          'You bow, your hat falls off, and you let it count as a second bow.',
          'You nod to the fox as to a neighbour, and it lets you by.',
          'The wind has turned over the little dish. You set it straight, and go on.',
          'It is a short bow, for a long road. Behind you the bell gives half a note.',
        ],
      },
    },
  },

  'road-wounded-talvo': {
    prompt: [
      'You take him for a heap of clothes beside the milestone until he wishes you good day. The wound is below his ribs and three days old, and the flies have found it. "There were some bandits here," says the talvo. He considers the word. "Were," he says again, with some satisfaction.',
      'A sword is standing upright in the verge with a hat on it, and that is what makes you stop. The swordsman whose hat it is sits behind the milestone, with a wound under his ribs that has gone bad. He had bandits three days ago, and they had him. "People will not stop for a man," he explains. "They will stop for a hat."',
      'He is playing both sides of a game with black and white pebbles, in the dust by the milestone, and he is losing. When he leans over to move you see the wound beneath his ribs, three days old and badly gone. "Bandits," says the talvo. "That one was their last move." He puts down a white stone.',
      '"Do not mind the smell," says the swordsman against the milestone. "It is me." There were bandits, three days back, and one of them was lucky, just under the ribs. He would have buried them, he says, if he could have stood up. He seems to feel that it was owed.',
      {
        when: 'winter',
        text: 'The snow has melted all round him in the shape of a man sitting, and that shows you how high the fever is. The talvo has the milestone at his back and a bad wound beneath his ribs. It is three days since the bandits. They are in better order than he is, he says. They are frozen.',
      },
      {
        when: 'summer',
        text: 'He has turned with the shade, round the milestone, for three days, and can tell you the hour by where it hurts. It hurts under the ribs, where the bandits got in, and it has gone bad in the heat. "They are worse," says the talvo. "They are in the sun."',
      },
    ],
    choices: {
      'tend-wound': {
        success: [
          'It takes all your water and one of your sleeves. Afterwards he puts your feet, with the tip of his scabbard, where no honest teacher would have put them.',
          'By dusk the wound is clean. "Now hit me," he says, from the ground, and you find that you cannot. He shows you why, once, and you are not to say where you had it.',
          'You sew him up as one sews a good sack, small and even. He admires the hem, and pays for it with a way of standing that his school denies.',
          'He tells you jokes the whole time, so that your hand will not shake. When it is done he gives you a low guard that no school teaches openly, and the end of the last joke.',
        ],
      },
      'rob-talvo': {
        done: [
          '"Left sleeve," he says, to save both of you the time.',
          'He asks whether he may keep six mon for the ferry. There is no ferry on this road. You leave him the six.',
          'He tells you that the bandits had more on them. You say that you have looked.',
          'He closes his eyes, so that neither of you will have to remember it.',
          'You take the purse. He would like the string back, if it is all the same to you, because it was a present.',
          'When you have finished you put his hat straight. You could not say why, and he does not ask.',
        ],
      },
      'leave-talvo': {
        done: [
          'You ask whether there is anybody who should be told. He thinks it over honestly. "No," he says, and you leave him the gourd.',
          'You wedge a full gourd against his knee. "Go on, then," he says. "You are standing in my view."',
          'You put your water by his hand, and your rice beside the water. He looks at the rice for a long time. "You are a hopeful person," he says.',
          'He drinks half of it, and holds out the gourd so that you can have the rest. You tell him to keep it for you.',
          'You hang your spare cloak on the milestone, for the shade, and set the gourd underneath it. He says that it is quite like home.',
          'You leave the gourd where he can get at it without lifting that arm. He has seen that you saw.',
        ],
      },
    },
  },

  'road-weather': {
    prompt: [
      'An old woman gathering sticks looks at the sky, which is the colour of wet slate. She looks at you. "Oh dear," she says, and gathers faster. Then the storm comes over the top of the mountains, all of it at once, with the road in front of it and you on the road.',
      'You can watch the storm come for a whole ri: first that hill is gone, then that barn, then the man with the paper umbrella, and then the umbrella by itself. Behind them the sky is wet slate from side to side. It will be a bad one. The road, which has no sense, goes straight on.',
      'For a time there is no wind at all, and every twig on the hillside holds as still as if it were listening. Over the mountains it has gone the grey of wet slate. Then something up there says one long low word, and the whole slope answers, and the storm hits the road like a load of gravel.',
      {
        when: 'summer',
        text: 'The swallows are flying at the height of your knees. It has been too hot since morning, and now somebody has drawn a wet slate over the mountains and is writing on it, in white, with a great deal of noise. The storm has reached the turn of the road. So have you.',
      },
      {
        when: 'winter',
        text: 'What is coming over the mountains has the colour of wet slate and cannot decide between rain, snow and small stones. It is a storm, whichever it is, and a bad one. The milestone ahead of you goes white on one side, and then there is no milestone.',
      },
      {
        when: 'mounted',
        text: 'Your horse puts back its ears long before there is anything to hear. Then you see it too: the sky above the mountains gone to wet slate, and a bad storm coming down the road at a canter. The horse turns its head and looks at you, as people look at whoever chose the inn.',
      },
    ],
    choices: {
      'push-on': {
        success: [
          'After the first hour you cannot get any wetter, and from then on it is a pleasant walk.',
          'You have the road to yourself, and all the songs with the rude verses.',
          "The wind is behind you. You do two days' walking in one, with your cloak well in front.",
          'It rains on everybody who has stopped. By the look of the sky it is still raining on them when you come out into the sun.',
        ],
      },
      shelter: {
        done: [
          "The farmer's wife puts a bowl into your hands and stands with you in the door of the byre. Together you watch her washing leave.",
          'There is a calf in the byre that was born yesterday and has never seen rain. You explain it.',
          "The farmer's ox moves over for you. It has a warm side and no conversation, and you sleep until the eaves have stopped running.",
          'You share the byre with a pedlar, a nun and a wet hen. By the time it clears you know what is the matter with all three.',
          "You lie in a farmer's hay and listen to somebody else's roof leak.",
          'You doze off against a sack of barley. The thunder looks in twice, finds it dull, and goes on up the valley.',
        ],
      },
    },
  },

  'road-streambed': {
    prompt: [
      'A smith once told you that sand which has been paid for makes steel which can be bought. You think of it at the ford, because there it lies, in black ribbons, combed out of the gravel by the current: iron-sand, for nothing but an afternoon and the use of your feet.',
      'It looks as if somebody had rinsed a brush upstream. But the dark streaks in the bed of the ford do not drift off. They lie there, heavy, in the lee of the stones, and they are iron-sand. No smith will buy it over a counter, or take it from anyone with dry sleeves.',
      'Your face in the water has a black stripe across the chin. It is not you, it is the gravel: the stream has combed iron-sand into ribbons behind every boulder of the ford. A smith will want to know where you got it, and will look at your hands while you answer.',
      {
        when: 'spring',
        text: "The thaw has turned the stream's whole bed over, like a housewife, and left the dark things on top. Ribbons of iron-sand lie along the ford, fresh down from the mountain. Smiths do not buy it. They like it to have been won by somebody, and by the sound of the water that means cold.",
      },
      {
        when: 'summer',
        text: 'After the heat of the road you are in the stream up to your knees before you have noticed what you are standing on. The gravel of the ford is streaked with black. It is iron-sand, which a smith will take from somebody who has panned it and from nobody who has bought it, and today the cold would almost be a kindness.',
      },
      {
        when: 'winter',
        text: 'There are collars of ice round the boulders in the ford, and under the ice, in the black water, blacker ribbons. It is iron-sand. A smith would no more buy it than buy a friend. It has to be fetched, and he can tell in what month.',
      },
    ],
    choices: {
      'pan-sand': {
        success: [
          'At dusk there is a black spoonful that clings to the point of your knife. The stream has done the work, and you have had the cold.',
          'A boy with some horses watches you all afternoon. "My uncle did that," he says at last. "He has nine toes." But the pan is black at the rim.',
          'It goes better if you think of something else. You have thought of nearly everything by the time there is enough.',
          'You can feel neither the pan nor the hands that are holding it. All the same the black goes on gathering at the bottom, as if it knew you.',
        ],
      },
      'pass-stream': {
        done: [
          { when: 'summer', text: 'You cross from stone to stone. One of the stones is a toad, and takes it well.' },
          'The water was snow this morning, your ankles tell you, and you do not stay to hear the rest.',
          'A heron has chosen the same boulder as you. You let it have it.',
          'You have one dry pair of sandals, and would like to be able to say so tonight.',
          'You drink, and cross, and leave the iron where it has got to by itself. It will be further down next year.',
          'The dark ribbons stir a little as you step over them, like something that had hoped to be asked.',
        ],
      },
    },
  },

  'road-beggar': {
    prompt: [
      'Four roads meet here, and the thin beggar beneath the signpost has a blessing for each. It is the same blessing, he admits, but he says it in four directions. He gives it to those who put something in the bowl, and to those who look at the signpost.',
      'The signpost has lost an arm, and the beggar under it is holding out his own, which is not much thicker than the one that fell off. It takes you some time to see that he is pointing the way. When you have understood, he blesses you, and only then do you see the bowl.',
      '"Bless you," says the thin man under the signpost. You had only sneezed. But he has begun, and he goes on with it to the end, and it is a long one, with your grandchildren in it. There is nothing in his bowl. He says it to everyone, bowl or no bowl, whether they sneeze or not.',
      "A rich man's litter has just gone over the crossroads without stopping, and the beggar under the signpost is still wishing it a smooth road. You can see all the bones that he blesses with. Without drawing breath he turns to you, and you get the same smooth road, and the same smile.",
      {
        when: 'winter',
        text: 'The beggar has swept the snow away from the signpost, so that people can read it, and from a place beside it as wide as himself, which is not wide. He blesses every traveller who comes over the crossroads. Those who give nothing are blessed too, with their mouths shut, he advises, against the cold.',
      },
      {
        when: 'summer',
        text: 'He has the shade of the signpost, and it covers him, he is so thin. As it goes round he goes round with it, and blesses whichever road he is facing. People drop something into his bowl, or they do not. He says the same words after both, and waves away a fly that he has also blessed.',
      },
    ],
    choices: {
      'give-alms': {
        done: [
          '"For the next one," he says, and puts one of your coins under a stone. "He sits here in the winter."',
          'He asks you whether you can spare it. Nobody has ever asked you that before taking your money.',
          'The coins make no sound. He has lined the bowl with moss, so as not to startle people.',
          'You get the blessing that everybody gets, and after it a plum stone out of his sleeve. "Plant that somewhere," he says. "I am never long in one place."',
        ],
      },
      'pass-beggar': {
        done: [
          'He blesses you, the signpost, and a crow.',
          'You tell him that you have no small coin. "Then may you soon have some," he says, and means it.',
          '"Good health to your feet!" he calls. They carry you off rather fast.',
          'You pass on the side where the bowl is not. He turns it round, not to catch you, but so that it shall not embarrass you.',
          'It is the usual blessing. A little further on you hear him give it to your dust.',
          'You look at the signpost for as long as one can look at a signpost. "It is the left one," he says, and blesses you for the road.',
        ],
      },
    },
  },
} as const satisfies Record<string, MoreEventTexts>;
