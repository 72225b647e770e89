/**
 * Verses of each season: something that names it, something that moves, and a last line that turns the first two.
 * Those of spring end in blossom, and are also said at the blossom viewing.
 */
import type { SeasonName } from '../../rules/base/calendar';
import type { Quiz } from './quiz-question';

/**
 * Maps each season to five verses, and each verse to three questions that build it line by line.
 * The first right option names the season in a place, the second brings in somebody or something
 * that acts, and the third turns the two. The second and third prompts quote the line just chosen,
 * so the finished verse is the three right options read in order. Data flows only forward through
 * a set, which makes the order of its questions part of its meaning. The seasons share no sets,
 * and a lookup by season yields the whole list for that season.
 */
export const VERSE_QUESTIONS: Readonly<Record<SeasonName, readonly Quiz[]>> = {
  Spring: [
    [
      {
        prompt: 'The empty paper wants a verse for early spring.',
        options: ['how lovely is the season', 'first plum by the ford', 'I have often been happy'],
        answer: 1,
        explanation: 'The plum names the season, and the ford gives it a place to stand.',
      },
      {
        prompt: '"First plum by the ford": now something there should move.',
        options: ['and all things must pass away', 'so very, very lovely', 'the ferryman lifts his pole'],
        answer: 2,
        explanation: 'Once the pole is up, the reader can feel the boat go.',
      },
      {
        prompt: '"The ferryman lifts his pole": the last line should turn what came before.',
        options: ['petals cross for free', 'which is how spring is', 'my heart is quite full'],
        answer: 0,
        explanation: 'The petals come from the plum and take the ferry, so all three lines meet.',
      },
    ],
    [
      {
        prompt: 'The paper wants a verse for spring, and has already put on white for it.',
        options: ['spring is the best season', 'warm wind on the drill yard', 'I am told there are flowers'],
        answer: 1,
        explanation: 'The wind is spring, and the yard is somewhere for it to blow.',
      },
      {
        prompt: '"Warm wind on the drill yard": now let somebody do something in it.',
        options: ['and time goes ever onward', 'one feels a certain something', 'the captain calls for silence'],
        answer: 2,
        explanation: 'You can hear him, and then you can hear what has stopped.',
      },
      {
        prompt: '"The captain calls for silence": who does not obey?',
        options: ['blossom goes on falling', 'everyone is silent', 'silence is a fine thing'],
        answer: 0,
        explanation: 'The petals are the only ones in that yard who do not take orders.',
      },
    ],
    [
      {
        prompt: 'The brush is wet, and nobody has mentioned spring yet.',
        options: ['hail, O thou gentle spring', 'snowmelt down the lane', 'it is that time of year'],
        answer: 1,
        explanation: 'Snowmelt is the whole of spring in one word, and it runs somewhere.',
      },
      {
        prompt: '"Snowmelt down the lane": who comes out of doors?',
        options: ['the human heart, in a way', 'nobody in particular', 'grandmother beats the quilt'],
        answer: 2,
        explanation: 'With a stick in her hand, she brings the lane to life.',
      },
      {
        prompt: '"Grandmother beats the quilt": what has it been keeping?',
        options: ["out fly last year's petals", 'mostly it is dust', 'quilts are like memories'],
        answer: 0,
        explanation: 'Last spring has been in the quilt all winter, and comes out to meet this one.',
      },
    ],
    [
      {
        prompt: 'A verse for spring should have both feet in the mud.',
        options: ['nature awakes, and yawns', 'plowing the upper field', 'all is new, and so on'],
        answer: 1,
        explanation: 'Nobody plows in any other season, and one can smell the earth.',
      },
      {
        prompt: '"Plowing the upper field": something should happen up there.',
        options: ['labor ennobles the soul', 'the field is quite large', 'the ox stops under a tree'],
        answer: 2,
        explanation: 'Where an ox stops everything stops, and the reader looks round.',
      },
      {
        prompt: '"The ox stops under a tree": what does it bring back?',
        options: ['it comes home in blossom', 'it is a thoughtful ox', 'trees give shade, as a rule'],
        answer: 0,
        explanation: 'It went out an ox, and now the whole yard gets up to look at it.',
      },
    ],
    [
      {
        prompt: 'Everybody has a verse about spring, and yours will have to sit next to theirs.',
        options: ['spring, that well-known guest', 'first warm day on the bench', 'my knees are much improved'],
        answer: 1,
        explanation: 'Since autumn it has been too cold for that bench, and now somebody will sit on it.',
      },
      {
        prompt: '"First warm day on the bench": who is sitting there?',
        options: ['old age, with its wisdom', 'it seats four, if thin', 'two old men refight a war'],
        answer: 2,
        explanation: 'They do it with their sticks, and one can see the cavalry.',
      },
      {
        prompt: '"Two old men refight a war": who wins this time?',
        options: ['petals land on both sides', 'war is bad for everyone', 'the one with the longer stick'],
        answer: 0,
        explanation: 'Nothing else has ever treated those two armies alike.',
      },
    ],
  ],
  Summer: [
    [
      {
        prompt: 'Summer begins with rain, and the verse may as well do the same.',
        options: ['summer is upon us', 'rain on the young rice', 'wet, and yet also dry'],
        answer: 1,
        explanation: 'Rain could be any month, but on young rice it can only be this one.',
      },
      {
        prompt: '"Rain on the young rice": who is out in it?',
        options: ['all beings under heaven', 'I stayed indoors myself', 'the whole row bends to plant'],
        answer: 2,
        explanation: "One can see the backs, and one's own begins to ache.",
      },
      {
        prompt: '"The whole row bends to plant": now find the one who does not.',
        options: ['only the frogs sit up', 'work is its own reward', 'and they are all quite wet'],
        answer: 0,
        explanation: 'Everybody has been bent double since dawn, and somebody had to notice the frogs.',
      },
    ],
    [
      {
        prompt: 'It is too hot to write, which is at least something to write about.',
        options: ['the heat, the heat, the heat', 'noon, and one cicada', 'how I long for the autumn'],
        answer: 1,
        explanation: 'With one cicada the noon can be heard as well as felt.',
      },
      {
        prompt: '"Noon, and one cicada": let someone make another sound.',
        options: ['sound is a kind of silence', 'and it was very loud', 'the monk swings at the bell'],
        answer: 2,
        explanation: 'The reader sees the beam go back, and waits.',
      },
      {
        prompt: '"The monk swings at the bell": who has the last word?',
        options: ['the cicada wins', 'the bell is made of bronze', 'so peaceful is the temple'],
        answer: 0,
        explanation: 'A bell as heavy as two oxen has lost to something the size of a thumb.',
      },
    ],
    [
      {
        prompt: 'You are to write of a summer night, and are already slapping at gnats.',
        options: ['darkness is not light', 'fireflies down the ditch', 'a summer night, as such'],
        answer: 1,
        explanation: 'Fireflies bring the summer and the dark with them, and the ditch keeps them in a row.',
      },
      {
        prompt: '"Fireflies down the ditch": somebody cannot leave them alone.',
        options: ['beauty cannot be possessed', 'there were about forty', 'a boy shuts one in his hand'],
        answer: 2,
        explanation: 'It is a small hand, and everybody knows how it is held.',
      },
      {
        prompt: '"A boy shuts one in his hand": what comes of it?',
        options: ['and cannot see the path', 'and he was very happy', 'children are the future'],
        answer: 0,
        explanation: 'He has put his hand round the very light that he was walking by.',
      },
    ],
    [
      {
        prompt: 'A summer verse should be over quickly, like summer rain.',
        options: ['water, water, and more water', 'cloudburst on the post road', 'summer has its moods'],
        answer: 1,
        explanation: 'A cloudburst is summer weather, and the road is full of people with nowhere to go.',
      },
      {
        prompt: '"Cloudburst on the post road": who runs for shelter?',
        options: ['life itself is but a road', 'I had brought an umbrella', 'lord and beggar share an eave'],
        answer: 2,
        explanation: 'It is a narrow eave, and one can see them not looking at each other.',
      },
      {
        prompt: '"Lord and beggar share an eave": how do you tell them apart?',
        options: ['both sleeves drip the same', 'the lord is much the richer', 'eaves are a wise invention'],
        answer: 0,
        explanation: 'For as long as it rains, neither of them has a rank.',
      },
    ],
    [
      {
        prompt: 'You have been scratching your neck for an hour, and may as well make use of it.',
        options: ['insects are creatures too', 'mosquitoes at the sutras', 'it itches, and I suffer'],
        answer: 1,
        explanation: 'Mosquitoes are summer all by themselves, and the sutras forbid anyone to move.',
      },
      {
        prompt: '"Mosquitoes at the sutras": who moves first?',
        options: ['patience is a virtue', 'everybody, more or less', 'the abbot lifts one hand'],
        answer: 2,
        explanation: 'Nobody in that hall is listening to the sutras any more.',
      },
      {
        prompt: '"The abbot lifts one hand": and then?',
        options: ['then he recalls his vows', 'then it has been lifted', 'hands have five fingers'],
        answer: 0,
        explanation: 'He has sworn to kill nothing, and forty novices are watching that hand.',
      },
    ],
  ],
  Autumn: [
    [
      {
        prompt: 'The autumn moon gets a verse from everybody, and now it is your turn.',
        options: ['the moon is like a moon', 'full moon on the stubble', 'I too am sometimes round'],
        answer: 1,
        explanation: 'The stubble says that the harvest is in, and gives the moon something to shine on.',
      },
      {
        prompt: '"Full moon on the stubble": put people under it.',
        options: ['mankind is but a shadow', 'the moon remains up there', 'two farmers claim one ditch'],
        answer: 2,
        explanation: 'Now there is shouting in the moonlight, and that is a scene.',
      },
      {
        prompt: '"Two farmers claim one ditch": whose is it tonight?',
        options: ['the moon lies down in it', 'farmers are often cross', 'the law is clear on ditches'],
        answer: 0,
        explanation: 'While they dispute who owns the ditch, somebody has moved in.',
      },
    ],
    [
      {
        prompt: 'A red leaf has blown in on the paper, and seems to expect something.',
        options: ['everything is rather red', 'leaves on the temple steps', 'autumn makes one think'],
        answer: 1,
        explanation: 'The leaves name the season, and the steps are there to be swept.',
      },
      {
        prompt: '"Leaves on the temple steps": who has to deal with them?',
        options: ['decay awaits us all', 'they are of several kinds', 'the novice sweeps them off'],
        answer: 2,
        explanation: 'A broom moves the verse along, and one can hear it.',
      },
      {
        prompt: '"The novice sweeps them off": then what does he do?',
        options: ['then he looks up the tree', 'then he is a good boy', 'then it is over, like life'],
        answer: 0,
        explanation: 'The tree is not nearly finished, and he finds that out in a single look.',
      },
    ],
    [
      {
        prompt: 'The rice is in, the wind has turned, and you have been asked for three lines.',
        options: ['farewell, farewell, farewell', 'scarecrow in the cut field', 'the year is getting on'],
        answer: 1,
        explanation: 'With the rice gone he has nothing left to guard, and that is late autumn.',
      },
      {
        prompt: '"Scarecrow in the cut field": somebody comes out to him.',
        options: ['straw is also a teacher', 'he is made of two sticks', 'the old man takes back his hat'],
        answer: 2,
        explanation: "It was the old man's hat all along, and now we know who dressed the straw one.",
      },
      {
        prompt: '"The old man takes back his hat": what does he owe for it?',
        options: ['and thanks him by name', 'and hats cost nine mon', 'and so we all grow old'],
        answer: 0,
        explanation: 'All summer there were two of them in that field, and only the name tells you so.',
      },
    ],
    [
      {
        prompt: 'Autumn has been praised enough, so look for something that can be eaten.',
        options: ['fruit is always welcome', 'persimmons out of reach', 'autumn, season of autumn'],
        answer: 1,
        explanation: 'Persimmons mean autumn, and out of reach means that somebody will try.',
      },
      {
        prompt: '"Persimmons out of reach": how does one get at them?',
        options: ['desire is a ladder of sorts', 'with some difficulty', 'the smallest climbs the others'],
        answer: 2,
        explanation: 'One can see the whole tower of them sway.',
      },
      {
        prompt: '"The smallest climbs the others": do they all get some?',
        options: ['and eats up there, alone', 'friendship is also a fruit', 'it was a well-grown tree'],
        answer: 0,
        explanation: 'Those below have a fine view of his feet.',
      },
    ],
    [
      {
        prompt: 'The nights are drawing in, and a verse should have something to listen to.',
        options: ['night falls, as it must', 'cricket in the guardroom', 'autumn is rather sad'],
        answer: 1,
        explanation: 'Crickets come indoors when the nights turn cold, and this one has chosen its room.',
      },
      {
        prompt: '"Cricket in the guardroom": who hears it?',
        options: ['all who have ears to hear', 'it is a brown one', 'the sentry holds his breath'],
        answer: 2,
        explanation: 'He leans forward, and the verse leans with him.',
      },
      {
        prompt: '"The sentry holds his breath": is he the only one?',
        options: ['so does the thief outside', 'man is always alone', 'breathing is important'],
        answer: 0,
        explanation: 'Both want the cricket to go on, and neither knows that he has company.',
      },
    ],
  ],
  Winter: [
    [
      {
        prompt: 'The ink has a skin of ice on it, and you take that as a hint.',
        options: ['winter, thou art cold', 'first snow on the bridge', 'I have a cough again'],
        answer: 1,
        explanation: 'First snow comes once a year, and a bridge shows whatever crosses it.',
      },
      {
        prompt: '"First snow on the bridge": and has anything crossed it?',
        options: ['all is pure and empty', 'perhaps, and perhaps not', 'footprints set out across'],
        answer: 2,
        explanation: 'Nobody is in sight, and yet somebody has just gone by.',
      },
      {
        prompt: '"Footprints set out across": do they get there?',
        options: ['halfway, they turn round', 'feet are a great gift', 'they go on for some time'],
        answer: 0,
        explanation: 'Out there somebody thought better of it, and the snow will not say why.',
      },
    ],
    [
      {
        prompt: 'Cold mornings make short verses, and you have three lines.',
        options: ['dawn is when the day begins', 'frost on the well rope', 'how cold is my own heart'],
        answer: 1,
        explanation: "The frost is winter, and the rope is already in the reader's palms.",
      },
      {
        prompt: '"Frost on the well rope": somebody needs water all the same.',
        options: ['water is the source of life', 'the well is nine feet deep', 'hand over hand, the maid pulls'],
        answer: 2,
        explanation: 'The bucket is on its way up, and nobody will stop reading now.',
      },
      {
        prompt: '"Hand over hand, the maid pulls": what comes up?',
        options: ['a star in the bucket', 'some water, as expected', 'hard work makes strong arms'],
        answer: 0,
        explanation: 'She went down for water, and came up with a piece of the night.',
      },
    ],
    [
      {
        prompt: 'Write of winter as of a rich uncle: warmly, and from indoors.',
        options: ['soup is warm and snow is not', 'snow, and a guest at the door', 'welcome, in a general way'],
        answer: 1,
        explanation: 'There is weather, a door and a knock, and all in one line.',
      },
      {
        prompt: '"Snow, and a guest at the door": show the house he has come to.',
        options: ['a house is where one lives', 'we are honest, if poor', 'the cat has the one cushion'],
        answer: 2,
        explanation: 'Anyone can furnish the rest of that room from the one cushion.',
      },
      {
        prompt: '"The cat has the one cushion": and what is there for the guest?',
        options: ['we hand the guest the cat', 'the guest prefers to stand', 'kindness warms us all'],
        answer: 0,
        explanation: 'A poor house gives him the warmest thing it has, and it purrs.',
      },
    ],
    [
      {
        prompt: 'Write of winter, and leave out how cold it is.',
        options: ['time flies, and so do we', 'last night of the year', 'I regret several things'],
        answer: 1,
        explanation: 'On that night every debt in the province falls due, so something is bound to happen.',
      },
      {
        prompt: '"Last night of the year": who is still about?',
        options: ['memory, with her lantern', 'most people, I suppose', 'the rice merchant knocks'],
        answer: 2,
        explanation: 'He has his book under his arm, and indoors the lamp has just gone out.',
      },
      {
        prompt: '"The rice merchant knocks": nobody is at home, of course.',
        options: ['and the baby answers', 'and debts are a burden', 'and rice has gone up again'],
        answer: 0,
        explanation: 'Everybody else in that house had stopped breathing until the new year.',
      },
    ],
    [
      {
        prompt: 'The brush is stiff, your fingers are stiffer, and the verse should not be.',
        options: ['winter is a stern teacher', 'icicles on the castle gate', 'brr, and again brr'],
        answer: 1,
        explanation: 'Icicles give the month, and a gate has to be guarded whatever the month.',
      },
      {
        prompt: '"Icicles on the castle gate": who is under them?',
        options: ['duty, that loyal companion', 'some men, probably bearded', 'two guards stamp their feet'],
        answer: 2,
        explanation: 'One hears the frozen ground, and then the other foot.',
      },
      {
        prompt: '"Two guards stamp their feet": and by morning?',
        options: ['by dawn it is a dance', 'by dawn it is morning', 'by dawn they are colder'],
        answer: 0,
        explanation: 'Nobody gave the order, and neither of them will ever admit to the steps.',
      },
    ],
  ],
};
