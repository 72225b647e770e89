/** What a day on a long road leaves behind in the memory. `{place}` is the settlement nearest to it. */
import type { SeasonName } from '../../rules/base/calendar';

/** The land, the sky or the company that a day is remembered for. */
export type RoadSight = 'rain' | 'snow' | 'mountains' | 'sea' | 'river' | 'woods' | 'fields' | 'lodging' | 'company';

/**
 * Exclude takes 'fields' out of RoadSight, because what is seen in the fields depends on the
 * season and has its own table, ROAD_FIELDS. The other eight sights read the same all year. The
 * type is derived and not written out, so a sight added to RoadSight lands here too, and ROAD_DAYS
 * stops compiling until it has a list for it. Code that holds a plain RoadSight must rule out
 * 'fields' before it can use it as a key of ROAD_DAYS.
 */
type SeasonlessSight = Exclude<RoadSight, 'fields'>;

/**
 * Each line names `{place}` exactly once, so replacing the first match is enough; a line that
 * named it twice would need a replacement of all matches. The braces are plain text in a quoted
 * string, not a template, and stay visible until somebody fills them in: 'Near {place} the road
 * was a stream.' becomes 'Near Mishima the road was a stream.' The lists hold four or five lines,
 * so a pick must be bounded by the length of its own list: index 4 exists for rain but is
 * undefined for snow. Apostrophes are the curly kind, since a straight one would end the string.
 */
export const ROAD_DAYS: Readonly<Record<SeasonlessSight, readonly string[]>> = {
  rain: [
    'Rain caught you near {place}. You sat it out under a temple gate with two pilgrims and a goose that belonged to neither.',
    'It rained from {place} on. A farmer held half his umbrella over you until your ways parted, and then apologised for the umbrella.',
    'Near {place} the road was a stream. People kept to the ditch, which was drier.',
    'Six strangers under one eave near {place} agreed about the weather, and about nothing else.',
    'A cloudburst emptied the road near {place}. A tea stall meant for three took in eleven, and a drum.',
  ],
  snow: [
    'Snow near {place}. Somebody had gone ahead with a dog, and for half a day you followed two kinds of footprints.',
    'By {place} the snow had closed the road to carts. For everybody else it was only slow, and very quiet.',
    'Near {place} the children of an inn had built a lord out of snow at the roadside. You bowed to him. They had been waiting for that all morning.',
    'Your breath froze on your collar before {place}. An old woman at a tea stall put a hot stone into your sleeve and told you to leave it at the next one.',
  ],
  mountains: [
    'The road climbed near {place}. At the top stood a small stone Jizō with somebody’s spare sandals around his neck.',
    'In the hills by {place} you met a porter carrying a cupboard. He could not stop, he said, because he could not start again.',
    'Mist lay in the hills near {place}. You heard the bells of the packhorses for an hour before you saw a horse.',
    'A landslip near {place} had taken half of the road. The other half held.',
    'From the ridge by {place} you could see tomorrow’s road, and most of the day after.',
  ],
  sea: [
    'The road ran beside the sea near {place}. Women were raking salt, and none of them looked up.',
    'You ate your rice on the sea wall near {place}. A gull had the rest, and came along for a while in case there was more.',
    'Off {place} the boats all came in at once, and the whole beach went down to pull. You pulled, too.',
    'Near {place} nets were hung across the road to dry. Everybody ducks, an old man told you; last year it was a lord.',
  ],
  river: [
    'Two processions met in the middle of the bridge near {place}. You had time to count the planks.',
    'The river by {place} was high and brown. People crossed one at a time and waited for each other on the far side.',
    'An old man was fishing near the bridge at {place}. He had been there yesterday, he said, and yesterday had been better.',
    'At the river near {place} somebody had washed forty yards of blue cloth and laid it out on the stones. From the bridge it was a second river.',
  ],
  woods: [
    'In the woods near {place} a monkey kept level with you from tree to tree, until it was sure that you had nothing to eat.',
    'The cedars near {place} stood so close that it was evening at noon. A woodcutter came along as far as the light.',
    'Charcoal burners had their fire going near {place}. They asked for news, and gave you theirs, which was the fire.',
    'There is a tree near {place} with a rope around it. You asked what lives in it. “Nobody has asked,” said the boy who sweeps there.',
  ],
  lodging: [
    'You slept at {place}. The wall was thin, and a silk merchant next door did business in his sleep.',
    'It was market day at {place}. Crossing the square took as long as the last ri before it.',
    'You spent a night at {place}, four to a room. One snored, one prayed, and one did both.',
    'In {place} a street teller had a story about your house. It was another house’s story, but you let him finish.',
    'They had kept the bath hot at {place} for somebody important. He never came, and you did.',
  ],
  /** The settlement lies ahead. */
  company: [
    'A letter-runner overtook you on the way to {place}, and came past again an hour later in the other direction.',
    'A blind musician on the road to {place} asked you what the hills looked like today. You did your best.',
    'For half a day you had the company of a monk who was on his way to {place} to apologise to somebody.',
    'A samurai on a tired horse asked whether this was the road to {place}. You had been hoping that he would know.',
    'A troupe of players shared the road with you as far as {place}. The one who dies every evening carried the luggage.',
  ],
};

/**
 * The lines for the sight 'fields', which ROAD_DAYS cannot hold, so finding one takes the season
 * as a second key. The keys are capitalised as in SeasonName, and the Record demands a list for
 * each member of it. Summer has six lines and the others five: index 5 is good in Summer and
 * undefined elsewhere, so take the bound from the list that is read. `{place}` stands once in each
 * line, but not always in the same relation: the summer storm has the settlement ahead, the winter
 * radishes hang inside it. A new line should make sense with nothing but a name put in.
 */
export const ROAD_FIELDS: Readonly<Record<SeasonName, readonly string[]>> = {
  Spring: [
    'Near {place} they were mending the banks of the paddies. Two neighbours agreed on every clod, loudly.',
    'The road by {place} was white with petals. A man was sweeping it, and had given up on the far side.',
    'Frogs all night near {place}. In the morning nobody at the inn spoke of it, or of anything.',
    'At {place} a boy was leading water from one field to the next with his heel. He did not look up for horses.',
    'Two villages near {place} were pulling at one rope across the road. You were asked to wait, and then to pull.',
  ],
  Summer: [
    'Near {place} they were planting rice to a drum. The whole road kept time with it.',
    'It was too hot to go on at noon. Near {place} you lay under a pine with a carter, a nun and a very large melon.',
    'After dark the ditches near {place} were so full of fireflies that nobody had lit a lantern.',
    'The fields by {place} stood high and green, and hats moved about in them without anybody underneath.',
    'At {place} they had hung bells on the well rope. A whole lane knew how thirsty you were.',
    'A storm walked along the hills beside the road to {place}, kept pace until evening, and then turned off.',
  ],
  Autumn: [
    'Near {place} the sheaves hung on their racks, and every scarecrow wore a better hat than yours.',
    'All the way past {place} people were threshing, and singing the same song half a line apart.',
    'Persimmons hung over the road at {place}. One had been left on every tree, for the birds or for the tree.',
    'Near {place} children were walking the stubble in a row, looking for what the sickles had missed.',
    'The smoke of burning husks lay over {place} as flat as a table. You rode under it with your head down.',
  ],
  Winter: [
    'The fields by {place} lay empty and hard. A fox crossed the road in front of you and did not hurry.',
    'Radishes hung drying from every eave in {place}, in order of size, as in a procession.',
    'Near {place} a farmer was mending his tools in the one patch of sun. He moved along with it, and so did his cat.',
    'Somebody had put a straw coat on the stone saint outside {place}, and somebody else a second one.',
    'The ditches by {place} were frozen. A girl slid past you for half a ri, upright, carrying eggs.',
  ],
};

/** What people on the road say when they are asked where they are going. */
export const ROAD_ERRANDS: Readonly<Record<'samurai' | 'monk' | 'peasant' | 'caravan', readonly string[]>> = {
  samurai: [
    '“From {from} to {to}, with a letter. I have been told not to read it, so I know what is in it.”',
    '“I am sent from {from} to {to} to say that everybody is well. They were not, when I left.”',
    '“I am expected in {to}. In {from} I was not, and that took three days.”',
    '“{from} was paying me in rice. {to} is said to pay in promises, which are lighter to carry.”',
    '“There is a sword in {to} that somebody wants looked at. I look at it, I say ‘Ah’, and I go home to {from}.”',
  ],
  monk: [
    '“I left {from} to find quiet. They tell me it is in {to}. In {to} they will tell me it is in {from}.”',
    '“The bell in {to} has a crack. I am going to hear it before they mend it.”',
    '“From {from} to {to} there are nine shrines and one good noodle stall. I stop at ten places.”',
    '“A man in {to} owes our temple in {from} an apology. We thought that we would make it easy for him.”',
  ],
  peasant: [
    '“My sister married into {to}. I bring her radishes from {from}, because theirs, she says, are wet.”',
    '“To {to}, for a hoe. There are hoes in {from}, but the smith there is my cousin.”',
    '“They have a dog in {to} that can find water. In {from} we have only the one that drinks it.”',
    '“We drew straws in {from} for who should speak to the steward in {to}. I have the straw here, if you want to see it.”',
    '“I am carrying seed from {from} to {to}. It weighs nothing now. Ask me again in autumn.”',
  ],
  caravan: [
    '“Salt for {to}. If it rains we shall arrive with horses.”',
    '“Paper from {from}. In {to} they write on it that they cannot pay, and we carry it back.”',
    '“From {from} to {to} is two tolls and a bridge. I have seen the bridge. I am more afraid of the tolls.”',
    '“The grey one in front knows the way to {to}. The rest of us follow him and look as if we did, too.”',
  ],
};
