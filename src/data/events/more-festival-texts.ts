/** Further ways to tell the four festivals, which every year of a life brings back. Any wording of an ending fits any of the prompt. */
import type { MoreEventTexts } from '../../rules/records/events';

/**
 * Supplies pools of interchangeable lines for each festival: openings under `prompt`, endings
 * under each choice and outcome. Since endings are not paired with openings, each opening has to
 * establish what the endings lean on, such as the feast table, lanterns and roped ring at harvest.
 * Even the 'young' new year opening keeps the bell's count: the eighty-first stroke and
 * twenty-seven more make a hundred and eight. Outcome keys differ by choice: 'done' alone, graded
 * results, or 'win' and 'loss' for the games, whose winning lines carry the {prize} placeholder,
 * once or more. `satisfies` checks the shape while `as const` keeps the literal keys.
 */
export const MORE_FESTIVAL_TEXTS = {
  'festival-new-year': {
    prompt: [
      "Every household gets one swing at the shrine's bell tonight, and those with grudges swing hardest. The priest's boy keeps the tally with beans in a bowl. At a hundred and eight he turns the bowl over, and it is a new year for everybody, including two people who are still in the bath.",
      "The noodle seller has been round twice, because nobody likes to carry an unfinished bowl over the edge of the year. Then the shrine's bell begins, and people stand in their doorways and chew in time with it. A hundred and eight. The left side of the street bows to the right.",
      'Somewhere in the nineties a dog joins in. The bell takes no notice and goes on to a hundred and eight, and the dog, who has no number to reach, goes on a little longer. By then the whole village is out of doors, wishing itself luck and asking whose dog it is.',
      'One stroke of the bell for each of the hundred and eight desires that trouble mankind. You know about thirty of them by sight. When the last has been rung out over the roofs, the village opens its gates, clean of all of them at once, and goes to see what there is to eat.',
      "It is so still that you can hear the next village's bell answer this one, half a stroke behind. They finish first all the same, as they do every year, and it is said here that they skip. Then your own hundred and eighth goes out over the fields, and the street breathes white, and bows.",
      'Whoever sleeps tonight will have white eyebrows in the morning. An uncle has nodded off by the brazier, and the children have seen to it with rice flour. The bell reaches a hundred and eight over his snoring, and everyone else steps out into the new year on tiptoe.',
      'On the last night the debt collectors carry lanterns, and may knock for as long as the candle lasts. At the hundred and eighth stroke of the bell they blow them out, wish the whole street a happy new year, and ask whether there is any soup.',
      "Last year's charms are burning in a heap before the shrine, and people hold out their hands to their old luck. The bell goes round to a hundred and eight. They turn, all together, and warm the other side, and the first quarrel of the new year is put off until the third day.",
      {
        when: 'child',
        text: '"How many is that?" your child asks at every stroke of the bell, and at every stroke you say a number, and most of them are right. At the hundred and eighth there is no question from under your cloak. You carry the year\'s first sleeper out among the neighbours, who bow in whispers.',
      },
      {
        when: 'old',
        text: 'You have heard this bell in more years than you care to lay end to end. A hundred and eight, and they have never once rung a stroke over for good conduct. The young people come past in new sandals and bow to you first, and you see that you have become somebody who is bowed to first.',
      },
      {
        when: 'young',
        text: 'You had come to carry the firewood. Instead somebody puts the rope of the great bell into your hands for the eighty-first stroke, and you swing with your whole back and hear the village say the number. Twenty-seven more, and the year is new, and your ears are still ringing with your own.',
      },
      {
        when: 'mourning',
        text: 'There is no pine at your gate this year, and people lower their voices when they pass it. But the bell counts for everyone. At the hundred and eighth stroke a neighbour steps across with a covered bowl, says nothing about a happy new year, and stands beside you while it begins.',
      },
      {
        when: 'war',
        text: 'Since the fighting started the bell has been kept quiet, so that it would mean something when it rang. Tonight it rings a hundred and eight times. For the first few strokes people count who is missing from the street, and after that they count the strokes.',
      },
      {
        when: 'lean',
        text: 'The rice cakes are small this year, and have been set out on large dishes. The bell, at least, is given in full: a hundred and eight strokes, and not one of them short. People thank the headman for it as if he had found some more in the storehouse.',
      },
      {
        when: 'capital',
        text: 'In the capital the bells do not agree. Forty temples begin their hundred and eight when each of them is ready, and the old year goes out of one quarter while the next is already bowing to the new. For as long as it takes to drink a cup, it is both.',
      },
      {
        when: 'fishing-village',
        text: "The boats are drawn up on the sand with pine at the prow and a tangerine on every tiller. When the shrine's bell has given its hundred and eight, the oldest skipper walks down by himself and tells the sea the date. Then the village is free to shout.",
      },
      {
        when: 'post-town',
        text: 'Half of those in the street tonight live somewhere else. The bell has caught them between two inns: drivers, pilgrims, a bride on the way to her husband. After the hundred and eighth stroke they all wish each other a happy new year, by the names on their bundles.',
      },
    ],
    choices: {
      'first-visit': {
        done: [
          'Your coins strike the rim of the box, stand on edge, and drop in. Everybody behind you agrees that this is lucky, and several people go round again to try for it.',
          "The line up the steps is in no hurry. By the time you reach the box you have been given half a rice cake, an opinion on your cloak, and somebody's baby to hold.",
          'You had three things to ask for. With your hands together and the whole village waiting behind you, you can think of only one, and it turns out to be the right one.',
          'The fortune that you draw says: Wait. You tie it to the pine beside some four hundred others and walk home warm, with nothing to do.',
          'The priest blesses the well, then the ox, and then you, all with the same wet branch. You come away with a cold neck and a sense of being in good company.',
          'You clap, and a heap of snow slides off the shrine roof and sits down beside you. The priest says that you have been answered, and lends you a broom.',
        ],
      },
      'greet-village': {
        success: [
          'Two neighbours who are not speaking each give you a message for the other. You deliver both, slightly improved.',
          'You find one thing to praise at every gate, and leave before the soup. By the sixth house people are putting things out to be praised.',
          'You ask after the ox. Nobody else has, and he is fetched to the door so that he can be wished a good year in person.',
          "The cooper's wife calls you in for a moment. It comes to a pot of tea, two songs, and the whole story of the roof.",
          'You bring the old women tangerines and let them tell you that you are too thin. Both sides come out of it refreshed.',
          'Seven houses, and seven kinds of pickle. In the last of them a great-uncle who speaks to no one tells you to mind the step.',
        ],
        mixed: [
          "You wish everyone good health. At the physician's house it falls a little flat.",
          'At three doors you are early, and at four you are late. At the eighth there is no one in, because they have gone to wish you a happy new year at yours.',
          'The greeting is right, and so is the gift. It is the wrong house, but they are pleased, and so, when you get there, is the other one.',
          'Talk turns to the cold at the first gate and stays with it to the last. Everybody is against it.',
          'You bow, and they bow, and you bow again, and a good part of the morning goes by before either side dares to be the one who stops.',
          'You do the long side of the street well and the short side quickly, since by then you cannot feel your feet.',
        ],
        failure: [
          "You admire a jar on the shelf. It is somebody's uncle. They say that he would have been pleased.",
          'You have learned a speech by heart. By the third house the children are saying it with you, and at the fifth they have been and said it already.',
          'You hand over the rice cakes that you were given next door. They know them at once, having made them.',
          'You speak to the old man slowly and very loudly, as one does. He waits until you have finished, and says that it is his brother who is deaf.',
          'You sneeze in the middle of long life and prosperity, go back to the beginning, and sneeze at the same place.',
          'You sit down on the cushion that they have been keeping warm for the priest. He comes in while you are praising it.',
        ],
        disaster: [
          'You ask after the wrong husband.',
          'The dog at the sixth gate takes hold of your hem and comes with you for the rest of the calls.',
          'You tread on the rice cake that was set out for the kami. There is a silence, and then a great many people say at once that it was in the way.',
          "You congratulate the miller's wife on the child. There is no child. She pats your arm and tells you that it is the soup.",
          'Nine houses, nine cups, and you had not eaten. The tenth house gives you a quilt, and in the morning it gives you breakfast.',
          "Your sleeve catches the branch above the headman's altar and brings down the paper cranes, the tangerines, and a shelf. They are laughing about it by evening. You can hear them from your own gate.",
        ],
      },
      'year-resolution': {
        done: [
          'The first word that you look up sends you to a second, and the second to a third, and the third says: see the first.',
          "The first writing of the year is the character for 'eternity'. It has eight strokes, and they say that every other character is hidden in them. You find three of the eight.",
          'A neighbour calls, sees the open book, and goes away again on tiptoe to tell everybody. Now you will have to finish it.',
          'You trim the lamp, sweep the room, and put out the cat, and then there is nothing for it but to read. It turns out to be good.',
          'You begin with a page that you have read before, for courage. The one after it lasts you until the oil is low.',
          'You write until the ink freezes in the stone, and then you write with the stone inside your sleeve.',
        ],
      },
    },
  },

  'festival-hanami': {
    prompt: [
      'It happened while the shrine road was being swept. The sweeper reached the end, looked behind him, and the cherry trees were white. By noon every mat in the village has been carried out beneath them, and he has the best place, and the first cup, for having been there.',
      '"Tomorrow," the priest has said every morning for a week. This morning he says nothing. The whole shrine road is in flower and the whole village is already under it, with its mats and its jugs, and he has to step over people to get to his own gate.',
      'Nobody has ever written down where each house lays its mat on the shrine road, and nobody has ever got it wrong. You are shown to a gap between two trunks. The blossom above it is out to the last twig, like all the rest, and the sake is coming along from the left.',
      'One night of wind would end it, and everybody knows that, so nobody looks at the sky. They look at the branches. The shrine road has flowered from end to end, and the village lies beneath it on its mats with its heads to the trunks and its cups in reach.',
      "The carpenter says that it is poor timber. The dyer says that the colour will not hold. Then both of them take off their sandals and lie down on the carpenter's mat, among the rest of the village, under the white length of the shrine road, and ask for the jug.",
      'You can smell warm sake, new straw and pickled radish from three streets away. The blossom has no smell to speak of, and does not need one. Every cherry tree on the shrine road has opened, and everybody who can walk has come to sit beneath them, and two who cannot, on a door.',
      'All the shops are shut, each with a twig laid across the sill, which means: look for me under the trees. You look. There is the barber, there is the man who never has any change, and there is the night watchman asleep on his mat by daylight. Above them the shrine road is one long white roof.',
      'Three days, the old people say, or five without wind. So the ploughing can wait, and so can a lawsuit over a persimmon tree. Along the shrine road people have spread their mats and opened their sake, and the two parties to the lawsuit sit side by side, admiring a tree that belongs to neither.',
      {
        when: 'child',
        text: 'Your child wants to know who told the trees. You say that they settle it among themselves. The whole shrine road has opened overnight, and the whole village is out under it with mats and sake, and for the rest of the day you are shown trees that are discussing something.',
      },
      {
        when: 'baby',
        text: 'The youngest of your house lies on a mat beneath the cherries of the shrine road, hands open, looking up. Everybody else in the village has seen blossom before. One after the other they put down their sake and come over, to watch somebody see it for the first time.',
      },
      {
        when: 'old',
        text: 'You no longer say how many of these you have seen, because people work out how many are left. The trees on the shrine road do no sums. They have all opened at once, the village is out with its mats and its sake, and the thickest mat has been put where your back can have a trunk.',
      },
      {
        when: 'mourning',
        text: 'The cherry trees along the shrine road have come out in the same week as ever. You had half expected them to ask. People move up on their mats and hold out cups to you, and at the end of yours they have left a space as wide as one person, and nobody puts a basket on it.',
      },
      {
        when: 'war',
        text: "Nobody has told the trees on the shrine road that there is a war. They have opened all at once. Half of the mats are a man short, and have been laid out at their full width, and the old men are drinking the young men's share of the sake, so that it does not have to stand.",
      },
      {
        when: 'lean',
        text: 'It is water that has met some sake this spring, and the pickles are cut so thin that you could read through them. But the cherry trees have kept nothing back. They stand open along the whole shrine road, and the village lies under them on its mats and eats with its eyes.',
      },
      {
        when: 'capital',
        text: 'In the capital one does not look at the blossom but at those who are looking at it. Silk curtains hang between the cherry trees along the shrine road, one for each party, and servants carry sake and short remarks from mat to mat.',
      },
      {
        when: 'farming-hamlet',
        text: 'There are eleven cherry trees on the way to the shrine, and people here know them by temper. All eleven have opened overnight, even the one that sulks. The mats are out, the sake is home-made, and the whole hamlet fits under nine.',
      },
      {
        when: 'castle-town',
        text: 'Down one side of the shrine road the garrison is off duty, with mats and sake. Down the other it is on duty, with spears. The cherry trees have opened on both sides alike, the town sits in between, and each half of the garrison is sorry for the other.',
      },
      {
        when: 'fishing-village',
        text: 'The boats could go out today, and nobody has noticed it. Up on the shrine road the cherry trees have opened all together, and the village sits beneath them on old sails, with its sake. The petals blow down as far as the water. The fish, an old man says, will be wondering.',
      },
    ],
    choices: {
      'walk-alone': {
        done: [
          'You meet one other person who is walking alone. Both of you study the blossom with great attention until you are past each other.',
          'A bee is at work among all this, and does not look up.',
          'You go down one side of the road and come back along the other. They are the same trees, and it takes you twice as long.',
          'You had a matter to think over, and have brought it all this way. You carry it to the last tree and home again, and it weighs less.',
          'The petals go by under the bridge at the pace of people with nothing to do, and you keep them company as far as the weir.',
          'There is a flat stone at the far end of the road. You sit on it until a petal has come down on each knee, which seems a fair share.',
        ],
      },
      'compose-verse': {
        success: [
          'You say your lines and then you stop, and people remark on how well you stopped.',
          'It takes them a moment. Then they look up into the branches, and then they look at you.',
          'Somebody asks which of the old masters wrote it. You let the question go once round the mats before you answer.',
          'The schoolmaster counts your syllables on his fingers, runs out of complaints, and claps.',
          'It is not a great poem. It is about these trees and these people, though, and they will not hear a word said against it.',
          'You say the last line as if it had only now come to you. A man you hardly know gets up and fills your cup with both hands.',
        ],
        mixed: [
          'They thank you for the verse, and for its length.',
          '"Ah," says everybody, at the same moment, and reaches for the pickles.',
          'Your first line makes a promise. The others have business elsewhere.',
          'There is a moon in it that nobody can find, it being noon.',
          'You are followed by a boy of nine, who has done one about a frog. By supper it is the frog that people remember.',
          'The clerk writes your verse on his fan. It is a warm day, and by evening he has fanned it off again.',
        ],
        failure: [
          "Your poem compares the blossom to snow. So has everybody's, since the trees were planted.",
          'You have lost the last line. People help you to look for it, and the one that the carter finds is better than yours and cannot be written down.',
          'The middle line is too long. You can see them counting, and then counting again, to be fair.',
          'A petal goes into your mouth at the turn of the verse, and the rest has to be imagined.',
          'You had meant it to be sad. The ones who are wiping their eyes have been laughing, and are too polite to ask what it was about.',
          'You recite to the mat at the end, with feeling. They are deaf, all four of them, and by a long way your best listeners.',
        ],
        disaster: [
          "There is a rhyme for 'blossom'. You have had all winter to think of it, and you say 'blossom'.",
          "You rhyme 'blossom' with 'blossom', hear it, and try to save it with a cough. They will be doing the cough until harvest.",
          "You have found the one perfect rhyme for 'blossom'. It takes people a moment to place it.",
          "Four lines, and every one of them ends on 'blossom'. The tree overhead has the kindness to drop something on the paper.",
          '"O blossom," it begins. What it rhymes with is also, when one looks closely, \'blossom\'. Someone asks his wife whether it is a riddle.',
          "You hold the pause before the rhyme for so long that the whole road is leaning forward when it comes, and it is 'blossom' again.",
        ],
      },
      'host-party': {
        success: [
          'The headman sings. You have kept him from it until the very end, and people thank you for that separately.',
          "You had worried about the sweets, the cushions and the drummer, and nobody notices any of them. They notice that there was room for everybody's mother.",
          'Toward dusk somebody proposes going home, and is argued down by people who have not agreed on anything since the flood.',
          'The jug comes to the last mat as full as it set out. People call it a wonder, and the boy whom you have posted behind the third tree, pouring, says nothing.',
        ],
        mixed: [
          '"A pleasant afternoon," says everyone, in those words.',
          'They eat well, and say so, and look across at the next party, where a man is standing on his hands.',
          'You have invited both brothers. The one comes early, so as to be gone when the other arrives.',
          'There is sake left over. One hears that of careful parties, and never of good ones.',
        ],
      },
    },
  },

  'festival-tanabata': {
    prompt: [
      'It must be clear tonight or they will have to wait another year, so people have been hard on the clouds since noon. The last one slinks off behind the hill. Above a street of bamboo and paper wishes all heads tip back together, and when the two stars stand on either side of their river, the drums begin at the shrine.',
      'Every gate has its bamboo, and the bamboo is hung with wishes. You read a few of them in passing, as everyone does. A good husband. Dry feet. That whoever reads this should mind his own business. When it is dark people point out the two stars across the river of heaven, and near the shrine there is a drum.',
      'She weaves and he minds cattle, and once they were so happy that neither of them did a stroke of work, and that is why there is a river. The old woman who tells it looks hard at a young couple by the well. Over the bamboo and its paper wishes the two stars have come out, and by the shrine the drums are being warmed.',
      'The last wishes on the bamboo are written in soot, since the ink has run out, and the one at the end house is only a thumbprint. Now it is dark enough. The village stands at its gates and looks up at two stars with a river between them, and the drums by the shrine begin without being asked.',
      'The lamps are put out one after the other, from the bottom of the street to the top, until there is nothing left to see by except the sky. There they are, the two stars, and there is their river. The paper wishes stir on the bamboo. Near the shrine somebody feels about for the drumsticks, and finds them.',
      'Tonight the magpies make a bridge for the two stars, wing to wing, and there has not been a magpie on the roofs all day. This is held to be proof. The village stands among its bamboo and its paper wishes, looks up across the river of heaven, and gives them a little time to themselves before it starts on the drums.',
      "For rain and rice one can ask all the year round. Tonight one asks for better handwriting, and the bamboo at every gate is hung with people's worst. At dark they stop reading each other's wishes and look up, at the two stars and the river that keeps them apart. A drum speaks by the shrine.",
      'Two old brothers cannot agree which of the stars is he and which is she. They could not agree last summer either. The river of heaven is where it should be, the wishes rustle on the bamboo at every gate, and down by the shrine the drums have heard enough and begin.',
      {
        when: 'child',
        text: 'Your child has hung a paper wish on the bamboo at the gate and has been standing guard beneath it ever since. Now it is dark, and there are the two stars, and there is the river. "Can they read it from up there?" You say that it depends on the writing. The drums have started by the shrine, and you are pulled toward them by the thumb.',
      },
      {
        when: 'spouse',
        text: 'One night in the year is all they have. You stand at the gate together, under the bamboo and other people\'s wishes, and look up at the two stars on their two banks. "Poor things," somebody says beside you, and a hand comes into your sleeve. Down at the shrine the drums begin.',
      },
      {
        when: 'mourning',
        text: 'People look up at the two stars and the river between, and say how hard it is, one night in a year. This summer you would take it. At your gate the bamboo moves, and one of the slips has a name on it and no wish. By the shrine they are starting on the drums.',
      },
      {
        when: 'unmarried',
        text: 'Three women of the street have hung wishes on the bamboo on your behalf. Each has put in a name, and no two of them the same one. It gets dark. The two stars come out on either side of their river, and are at least sure of each other, and you are glad to hear the drums begin at the shrine.',
      },
      {
        when: 'old',
        text: 'The two stars have been waiting for each other, a year at a time, for as long as you can remember, and neither of them looks a day older. You are given a stool at the gate, beneath the bamboo and the paper wishes, so that you need not tip your head back so far. The drums begin at the shrine, and your foot remembers something.',
      },
      {
        when: 'war',
        text: 'The men at the frontier can see the same two stars, and the women here have worked out the hour. So when it is dark the whole village stops talking and looks up at once, among the bamboo and the wishes, of which there is really only one this year. Then somebody nods to the drums.',
      },
      {
        when: 'lean',
        text: 'Paper costs money, so this summer there is one wish to a household, and each has had to agree on it. In most houses that took until yesterday. The slips hang on the bamboo at the gates, nearly all of them short. The two stars have come out over their river, and the drums by the shrine cost nothing.',
      },
      {
        when: 'capital',
        text: 'In the capital they write the wishes on mulberry leaves, with dew, and the first breath of wind carries them off. It is held to be more sincere. Behind the bamboo at every gate people are looking up at the two stars, and a palace drum is heard, and then, from the shrine, some real ones.',
      },
      {
        when: 'fishing-village',
        text: 'The fishermen here steer by both of them, and think better of her, who is the brighter. People lie on the upturned boats with their hands behind their heads, beneath bamboo that smells of seaweed and is hung with wishes, and watch the two stars over the river of heaven. Somebody at the shrine is trying the drums.',
      },
      {
        when: 'market-town',
        text: 'The man who sells paper for wishes has taken more today than in two months, and at sunset he hangs one on the bamboo himself: the same again. Then it is dark, the street leaves off trading and looks up at the two stars, and the drums near the shrine are free, as he remarks, and see how many come.',
      },
    ],
    choices: {
      'write-wish': {
        done: [
          'You wish for something sensible, and then, on the back, in smaller writing, for the other thing.',
          'You cut it down until it fits on the slip, and then you cut it down again, until there is one word left. It is a name.',
          'Your slip makes the whole bamboo dip. It is only paper, but you have asked for a good deal.',
          "The old man from the end house has no letters, so you write his for him. It is about his neighbour's knee.",
          'Somebody has asked for exactly the same thing, on the next leaf. You hang yours a little further off, and then you move it back.',
          'You ask for rain before the end of the month, though not at once, and not on washing day. You leave some room for an answer.',
        ],
      },
      'join-dance': {
        success: [
          'Somewhere near the well you stop thinking about your feet, and from there on they are excellent.',
          'It goes three steps forward, one back, and clap. People come for the clap, and yours falls in with theirs like one more plank in a floor.',
          'The ring has to open twice to let more people in. A man tells you that he only came because you made it look like something one could do.',
          'Your sleeves come down and your hair comes down, and nobody notices, because so have theirs.',
          'A row of small girls takes you in hand. By the time the moon has moved they allow you to lead.',
          'You have the arms by the first turn and the legs by the second. In the third the drummer puts in an extra beat to see whether you are awake, and you are.',
        ],
        mixed: [
          "The man in front of you is dancing last year's dance, and you dance it with him, in perfect time.",
          'You clap beautifully. It is generally felt that you should do the clapping.',
          'Going forward you are with everyone. Going back you are with a small party of your own.',
          'You have three of the four steps, and trust to the crowd for the other.',
          'A grandmother calls out the steps for you from her stool, and half the ring turns out to have been waiting for that.',
          'You get once round without harm to yourself or anyone else, and bow out while it is still true.',
        ],
        failure: [
          'The drums say one thing and your left foot says another, and your right foot will not take sides.',
          'The drummer, who is a kind man, slows down for you. Now nobody can dance.',
          'You count aloud to keep the time. The people on either side begin to count as well, and it is not the same count.',
          'There is a hop in it, and the hop comes down on the beat. Yours is on the way up.',
          'Somebody asks you to hold a baby for one round, and then there is a second baby, and after that nobody can expect you to dance.',
          'Wherever you see a gap you go, and it closes. After the fourth time you find that you are standing outside, with a fan that belongs to someone else.',
        ],
        disaster: [
          'You leap where the others crouch. For an instant you can see the whole festival.',
          'You fall over the drum. It is the best sound of the evening.',
          'The bamboo comes down with you, and forty wishes with the bamboo. People help you to pick the rice and the good husbands out of your hair.',
          "The end of somebody's sash comes away in your hand. It was holding up more than you would have thought.",
          'First one sandal, and then the other, into the noodle stall.',
          'You spin as everybody spins and stop as everybody stops, though not facing the same way, and not for long on your feet.',
        ],
      },
      'festival-games': {
        win: [
          'You had turned round to say something to somebody and threw without looking. The stallkeeper pays out {prize} mon, and begs you not to tell people that this is how it is done.',
          'The ring goes round the peg like someone making up their mind, and sits down. It is {prize} mon, all of it in small coin and all of it counted twice.',
          'Your ring knocks off the one that was there before it and lies down in its place. The stallkeeper talks for some time about whether that counts, with the {prize} mon on the counter, and then with the {prize} mon in your hand.',
          'People groan for the stallkeeper, who has eight children to feed. He gives you your {prize} mon. It is four children, says the woman at the next stall, and two of those are nephews.',
        ],
        loss: [
          "Your ring comes down over the stallkeeper's topknot. He leaves it there for the rest of the night, because it brings people in.",
          '"So close," says the stallkeeper warmly, with his hand out for the next person\'s money.',
          'The peg leans, and you say so. "It has leaned for thirty years," he tells you, "and every year people pay me to find out."',
          'A girl of six has a ring left over, is sorry for you, and gives it to you. You miss with that one too.',
          'You win the prize of the stall next door, by a long way. Its owner would like it back.',
          'The wooden cat on the top shelf has been there since before the shelf. It rocks a little as your last ring goes by, and stays.',
        ],
      },
    },
  },

  'festival-harvest': {
    prompt: [
      "The last cart came in yesterday, with a frog on top. Today there is nothing to do, and people keep getting up to do it. Then the lanterns are lit along the shrine road, the long table fills from the kitchen end, and beside a ring of straw rope men are starting to look at one another's shoulders.",
      "People are comparing hands. The rice is in, and the worst pair of hands belongs to the headman's daughter, and gets her the first bowl at the feast table. The lanterns go up along the shrine road, the ring has been roped for the contest, and nobody is carrying anything heavier than a cup.",
      'The scarecrow has been fetched in from the fields, thanked, and sat down at the feast table with a cup in front of him. He has done more than some. Now the rice is under cover, the shrine road is hung with lanterns, and they are laying out the rope for the contest.',
      "You can hear it from the road: a whole village sitting down. The rice is in the storehouse, the key is round the headman's neck, and the lanterns are lit as far as the shrine. There is a ring of rope for those who have strength left, and a long table for the others.",
      "New rice, new straw, new rope for the contest ring. Only the jokes at the feast table are last year's, and people are waiting for them. The lanterns along the shrine road shine on a great many straight backs that were bent yesterday.",
      'The tax has been weighed, loaded, and sighed after. What is left belongs to the village, and tonight a good part of it stands steaming on the long table. Lanterns run up the shrine road to give thanks for it, and in the roped ring somebody is already rolling up his sleeves.',
      "The sparrows have moved on to other people's fields, there being nothing left to steal in these. The rice is in. They have lit the shrine road with lanterns and roped a ring for the contest, and the cook walks down the feast table with a ladle, looking for anyone who can still close his belt.",
      'The first bowl of the new rice goes to the kami, the second to the oldest, and by the third nobody is standing on ceremony. The table is as long as the street, and the lanterns are longer, all the way to the shrine. At the contest ring they are drawing straws, of which there is no shortage.',
      {
        when: 'child',
        text: 'Your child has gleaned a whole field, and carries the result in one fist. It goes into the big rice pot with everybody\'s, and the cook has to promise to say which grains they were. Beyond the feast table a ring of rope lies ready for the contest. "Are you going to win?" you are asked, under the first lantern of the shrine road.',
      },
      {
        when: 'old',
        text: 'This year they would not let you carry. You held the lantern for those who did, and were thanked for it in a way that you did not care for. Now the rice is in, the shrine road is lit, and you have come early to the feast table, with a clear view of the contest ring and of how they all hold their elbows.',
      },
      {
        when: 'young',
        text: 'The rice is in, and your arms have come out of it a size larger. You try them on the end of the feast table, which lifts. Along the shrine road the lanterns are being lit, and across the way lies the ring of straw rope, which seems to have been looking at you for some time.',
      },
      {
        when: 'mourning',
        text: 'Before anybody eats, a cup is poured out on the ground for those who are not at the table. They do it at every harvest. This year you know whose it is. Then the new rice comes steaming down the table, the shrine road lights up lantern by lantern, and beside the roped ring they keep their voices low until you have sat down.',
      },
      {
        when: 'war',
        text: 'It was brought in by old men, girls, and a priest with his skirts tucked up, because the others are with the army. But it is in. The lanterns hang along the shrine road as in any year, the table is as long as ever, and the contest ring has been roped a little smaller, so that it will not look empty.',
      },
      {
        when: 'lean',
        text: 'It did not take long to bring in this year. People have come to the thanksgiving in their good clothes all the same, and give thanks for what there is, by name: the beans, the chestnuts, the well. The table is laid and the ring is roped, beneath lanterns with half a candle in each, and the bowls go out half full and come back polite.',
      },
      {
        when: 'capital',
        text: 'In the capital nobody has cut any rice, and everybody is tired. A sheaf is carried round on a tray, so that people can see what it looks like. Afterwards there are lanterns all the way to the shrine, a table for every rank, and a roped ring for the contest of arms, to which several gentlemen have sent their servants.',
      },
      {
        when: 'farming-hamlet',
        text: "The whole hamlet fits at one table, if the dogs go underneath. For a month it did not sit down at all. Now the last sheaf is in, the seven lanterns that they own are hung as far apart as they will go, all the way up to the shrine, and the contest ring has been roped round somebody's cow, who was there first.",
      },
      {
        when: 'fishing-village',
        text: 'The fishermen keep a few rice fields as other people keep a boat, badly, and with great affection. They are cut at last. The lanterns along the shrine road are the ones from the squid boats, the feast table has fish at both ends, and the contest ring is laid with anchor rope, which nobody falls over twice.',
      },
      {
        when: 'castle-town',
        text: "The lord's steward opens the thanksgiving by reading out the yield, to the last half bale. People cheer the half bale. Then the long table is uncovered, the shrine road puts on its lanterns, and the garrison and the town look each other over across the contest ring, with real interest.",
      },
    ],
    choices: {
      'contest-arms': {
        success: [
          'In the last bout you are too tired to be clever, and it goes much better.',
          'He is taller, younger and faster, and people have been telling him so all evening. You wait for him to think of it.',
          'You give ground three times, and each time it is ground that you did not need.',
          'The rope shakes and the lanterns swing, and when they have stopped you are the one who is standing up.',
          'You win it with the plainest cut there is, the one that beginners do a thousand times. By the rope three beginners are nudged by their teacher.',
          'Four bouts, each shorter than the one before. The last man bows with his breath still out, and it comes as a sort of hiccup.',
        ],
        mixed: [
          'You are put out by a ferryman, who holds his weapon like an oar. Nobody has an answer to it until he meets another ferryman.',
          "You get as far as the smith's other brother.",
          "In the late rounds your sash comes undone. One can fight, or one can hold up one's trousers, and there are aunts present.",
          'You go out just before the last four. Later on somebody at the feast table proves, with beans, that you really came second.',
          'The judge has to walk round the pair of you twice before he gives it to the other. "By a sleeve," he says.',
          'Two hard wins and a lucky one, and then the luck changes sides.',
        ],
        failure: [
          'You are put out by a man who says that he only came to bring back a ladder.',
          'You watch his eyes, as you were taught. He has a squint.',
          'He hits you in the place where you were about to hit him.',
          'You parry well. It is what you parry with that hurts, and it was your thumb.',
          'There is a dip in the ground, a little left of the middle. Any child in the village could have told you, and several do.',
          'The stick comes down across your shin, and for a while you are the best dancer of the festival.',
        ],
        disaster: [
          'Both wooden swords break. His breaks on yours, and yours breaks on you.',
          'You get up too soon, and that is how there comes to be a second blow.',
          'You have barely straightened up from the bow when you are bent again, the other way.',
          "You go over the rope, over the first row, and on to the headman's wife, who has seen you coming and moved the soup.",
          'They say afterwards that it was a fair blow, and that you asked for your mother.',
          'It is over before the drum that opened the bout has stopped humming. It goes on humming for you until the next day.',
        ],
      },
      'help-feast': {
        success: [
          "You find the lost ladle, the lost child, and the headman's speech. Several people ask you, in a whisper, to lose the speech again.",
          'The cook tastes, frowns, and asks you whether it wants salt. Heads turn all along the table. She has never asked anybody.',
          "They count the bowls afterwards, and there are as many as before. That has not happened since the old headman's day.",
          'You lift the great kettle without having to be told which end is hot, and from then on you are one of the kitchen.',
          'You go up and down that table eighty times. Before the eighty-first they pull you down by the sash, and four people quarrel over who is to fill your bowl.',
          'Your hands smell of fish and your sleeves of sake, and everybody you pass draws you down by the collar to tell you something.',
        ],
        mixed: [
          'You lose one dumpling on every trip, and are followed by a dog who has formed a deep attachment.',
          'You have been pouring for the left-hand neighbour of everyone who asks. It works out, except at the corners.',
          'Forty bowls, and thirty-nine pairs of chopsticks. You eat yours with the ladle.',
          'You take the hard crackers to the old people and the porridge to the young ones. They pass them across, over your shoulder.',
          'The rice is hot and the soup is cold, and by the time you have brought more hot soup it is the other way round.',
          'The fish goes up the one side of the table while you are serving the other. It meets you at the end, as bones.',
        ],
        failure: [
          'You salt the soup. So had two others.',
          'You have taken the pickles to the kami and the offering to the carters. The carters say that it was delicious, and go up to the shrine to apologise.',
          "You have been filling the old ladies' cups from the wrong jug all evening. They had noticed. They had not thought it worth mentioning.",
          'You drop one bowl, and, in turning to catch it, four.',
          'You come out with the rice pot just as the speeches begin, and hold it through all of them. It was a good year, so they are long.',
          'You sit down on an upturned tub for the space of one breath, and wake when they are stacking the benches. There is a cloth over you, and a bowl on the cloth.',
        ],
        disaster: [
          'The long table turns out to be two tables. You lean on the place between them.',
          'You catch your foot in the rope of the contest ring, and serve soup to both swordsmen.',
          'The pickle barrel gets away from you at the top of the shrine road. People lift their feet to let it by, all the way down to the river.',
          'You put down the lamp to take the tray, and the tray to take the lamp, and then the cloth is on fire. They put it out with the soup, and move up, and share what is dry.',
          'You pull out the one bowl that was holding up the others.',
          'You faint, from hunger, with the great fish in your arms. They feed you before anybody else, and they will be telling it when you are old.',
        ],
      },
      'stand-rounds': {
        done: [
          'An old man who has never been known to pay for a cup stands up, unties a cloth, and sets a boiled egg in front of you.',
          'They drink to you, and then to the rice, the rain and the ox, and then, since he has been so good, to the ox again.',
          'The sake is young and rough, and it grew in that field over there. People take you by the shoulders and turn you until you are facing the very corner.',
          'Somebody has started the song with the forty verses. In a manner of speaking it was you who paid for it, so you stay to the end.',
          'The jug goes off down the table from hand to hand, with great respect, and comes back with three people who want to thank it.',
          'By the last jug you have been promised a field, a puppy and a way to cook eels. In the morning only the eels still hold good.',
        ],
      },
    },
  },
} as const satisfies Record<string, MoreEventTexts>;
