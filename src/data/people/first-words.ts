/** What a stranger is told: on the first morning of a house, and on first coming to a place. `{place}` is its name. */
import type { Archetype } from '../../rules/records/world';

/** How the journal of a new house begins, by the founder's origin. */
export const FIRST_LINES: Readonly<Record<string, string>> = {
  nameless:
    'You came in with the carts at first light. The guard asked who you were, and you had until the end of his yawn to think of something.',
  'fallen-retainer': 'Nobody here has heard of the house you served. One walks faster without it.',
  'wandering-duelist':
    'You have looked at every hand in this street, and at where each one rests. Nobody has looked at yours yet.',
  'peasant-born': 'You left before the hoeing. Your brothers have the field; you have the road, and both sandals.',
  'merchants-son':
    'You have counted your money twice since the gate. It is more than most people here carry, and it shows in how you walk.',
  'temple-novice': 'You woke before the bell, out of habit. Then there was no bell.',
  'disgraced-samurai':
    'You gave your own name at the gate, and waited. The clerk only wanted to know how it is written.',
};

/** Called out to a founder who has just arrived. */
export const FIRST_MORNING = [
  '“New here? This is {place}. The inn takes ten mon for a bed, and the rest of us open if you come to the door.”',
  '“You are up early, or you never went to bed. There is an inn in {place}, and every street ends at a gate.”',
  '“First time in {place}? Stop people and talk to them. We look busy, but most of us are only standing here.”',
] as const;

export const WELCOMES: Readonly<Record<Archetype | 'capital', readonly string[]>> = {
  capital: [
    '“This is {place}, where the palace is. Walk slowly; everybody else does it on purpose.”',
    '“You have reached {place}. People will ask whose you are before they ask who.”',
    '“{place} has a gate for every rank. You came in by the one for radishes.”',
    '“Forty temples, one palace, and nowhere to sit down. You are in {place}.”',
  ],
  'castle-town': [
    '“{place}. The biggest roof is the lord’s, and so is the street you are standing in.”',
    '“Keep it in its sheath in {place}. The lord has swords enough of his own.”',
    '“They saw you from the tower when you were still a dot. Welcome to {place}. You have grown.”',
    '“Every house in {place} faces the castle, and so does everybody in it.”',
    '“{place} has been besieged twice. Ask anybody, and have nothing else to do today.”',
    '“You may stare at the castle. In {place} it is thought rude not to.”',
    '“The road into {place} turns three times, so that armies lose their way. So did my brother-in-law.”',
  ],
  'market-town': [
    '“Everything in {place} has a price, and a second one if you frown.”',
    '“Mind the porters. In {place} they do not stop, they only get heavier.”',
    '“Never look at anything in {place} for longer than a breath. After that it is yours.”',
    '“You want the cheap end of {place}. So do they, at the dear end, so walk as if you did not.”',
    '“Hold on to your purse in {place}. Not like that. Now everybody knows which side it is on.”',
    '“They will tell you that {place} closes at dusk. It only lowers its voice.”',
    '“A new face in {place} pays a little more for everything, until it has learned to sigh.”',
  ],
  'post-town': [
    '“There are more beds than people in {place}. Everyone you see is on the way to somewhere else.”',
    '“You have walked far enough for today. That is what {place} is for.”',
    '“{place} is a day from everywhere. We charge for that.”',
    '“If you snore, say so at the first inn in {place}. They will send you to the second.”',
    '“There was a ford here, and people waited, and somebody made soup. That is the whole story of {place}.”',
    '“Ask for the back room in {place}. Everybody does, so there are a good many of them.”',
    '“Horses to the left, pilgrims to the right. {place} has learned that the hard way.”',
  ],
  'shrine-town': [
    '“Everybody comes to {place} to ask for something. Rinse your hands first.”',
    '“In {place} we are up with the bell. You would have heard it, had you been here.”',
    '“It is quiet in {place}, because everybody is asking for something under their breath.”',
    '“The steps of {place} begin where your legs stop. There is a bench. It is always full.”',
    '“In {place} they will sell you a charm against anything, except against leaving without one.”',
    '“The pigeons of {place} are sacred, and somebody has told them.”',
    '“You came into {place} by the easy road. I would not mention it up there.”',
  ],
  'farming-hamlet': [
    '“There is not much to {place}. What there is, is rice.”',
    '“A stranger in {place}! That will last us until the harvest.”',
    '“This is the middle of {place}. That was the edge.”',
    '“You will want to know who people are in {place}. That is my uncle. So is he.”',
    '“{place} has one street, and you are using all of it.”',
    '“The dog barks at everybody who comes to {place}. When he stops, you live here.”',
    '“Whom are you looking for? In {place} it is not a long list.”',
  ],
  'fishing-village': [
    '“Go on down the slope in {place} and you will be standing in the water.”',
    '“If {place} seems quiet, the boats are out. If it is loud, they are in.”',
    '“Sit on any boat in {place} that is upside down. The others are busy.”',
    '“You will have smelled {place} from the hill. In a week you will miss it everywhere else.”',
    '“Mind the nets. In {place} the street is wherever they are not.”',
    '“People in {place} shout. It is not anger, it is the wind.”',
    '“Everything in {place} has been a boat once, or will be.”',
  ],
};

/** Said to a stranger where the last of another house has just died. */
export const LOST_HOUSES = [
  '“There was a house of {house} here. We still say ‘left at {house}’. You may find that confusing.”',
  '“Another one with a sword and no master. The last one began like that, too. {house}, it was. Mind the step.”',
  '“If somebody offers you a good sword cheaply, it was {house}’s. Nobody likes to buy it.”',
  '“They are giving away the pots of {house}. Take one. It is sad, but it is a good pot.”',
] as const;
