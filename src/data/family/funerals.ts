/** How the head of a house is buried, and what is left to whoever follows. {late} is the dead, {one} somebody else, as of a man. */
import type { SeasonName } from '../../rules/base/calendar';

export const FUNERAL_DAYS: Readonly<Record<SeasonName, readonly string[]>> = {
  Spring: [
    'Petals come down on the bier, and the bearers are asked not to brush them off.',
    'The road has been swept twice for {late}, and the wind has undone it three times.',
  ],
  Summer: [
    'The cicadas do not stop for the priest, and after a while the priest stops for them.',
    'It is too hot for grey. Everybody wears it, and fans the person in front.',
  ],
  Autumn: [
    'The smoke goes straight up, as it does on the still days of the harvest, and the reapers in the fields take off their hats.',
    'Somebody has tied up the persimmon branch that {late} always walked into. The bier passes underneath.',
  ],
  Winter: [
    'The ground is hard, so there is a fire first, and people stand nearer to it than is proper.',
    'Snow falls into the footprints of the bearers, and by the time the last have passed there is no road.',
  ],
};

export const MOURNERS = {
  friend: [
    '{one} walks beside the bier with a lit lantern, in broad daylight, and nobody says a word about it.',
    '{one} tells the one about {late} and the ferryman. It is the wrong day for it, and everybody is grateful.',
    '{one} has brought the cup that {late} always left half full, and fills it.',
  ],
  lord: [
    '{one} has sent an officer with a folded paper. He was told to stay for a quarter of an hour, and stays until the end.',
    '{one} has sent incense. It is better incense than the house has ever owned.',
  ],
  /** Of a ruler's own seat. */
  subjects: [
    'The shops of {one} are shut, and the gates stand open. Along the whole road people who have paid taxes to {late} for years hold their hats in their hands.',
    'The guards of {one} walk behind with their spears turned down. It takes them a long time to pass, and nobody on the road is in a hurry.',
  ],
  beaten: [
    'Two men with old scars have come from other towns. Each of them says that he lost to {late}, and that it was close.',
    'At the very back somebody with a crooked nose bows lower than the family does. It was a duel, he says, and a fair one.',
  ],
  enemy: ['{one} watches from across the road, to be sure.'],
  nobody: [
    'Five people follow the bier, and two of them belong to the priest.',
    'It is a short procession. The dog from the corner makes it longer.',
  ],
} as const;

export const BEQUESTS = {
  domain: [
    '{one} is yours to rule. On the desk in the hall lie three petitions, and the brush beside them is still wet.',
    '{one} is yours to rule. The clerks have stood up, and wait for somebody to tell them that they may sit.',
  ],
  estate: [
    '{one} is yours now, with every board that creaks.',
    '{one} is yours now: the roof, the well, and the neighbours.',
  ],
  purse: ['In the strongbox lie {one}, on strings of a hundred. The last knot is only half tied.'],
  lightPurse: ['In the strongbox lie {one}, and an acorn.'],
  oath: ['The oath to {one} was {late}’s own, and has ended. Nobody has asked for yours yet.'],
  licence: ['The licence of the {one} has gone into the fire with the name that stood on it.'],
  widowed: [
    '{one} goes to live among his own people, with one bundle, which nobody else may carry.',
    '{one} has had the rooms aired for you, and goes to live with a cousin. The good teapot stays.',
  ],
  sibling: [
    '{one} leaves to keep a house of his own. You have agreed to write, and not who will be first.',
    '{one} leaves to keep a house of his own, and has taken the umbrella that was always fought over.',
  ],
  child: ['{one} is to grow up with kin beyond the river, and waves until the bend.'],
  children: ['{one} are to grow up with kin beyond the river, and wave until the bend.'],
} as const;
