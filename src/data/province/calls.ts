/** How the head hears that the banner is in the field. `{town}` is where the battle will be, `{foe}` the house on the other side. */

export const CALLS_TO_ATTACK: readonly string[] = [
  'The drums in the yard began before anybody was awake. The banner of your house is on the road to {town}, and your place in the line is being kept with a spear stuck into the ground.',
  'A runner counts the names off on his fingers, and yours is the ring finger. The army goes against {town}. {foe} has seen the dust by now.',
  'They are handing out rice for five days, and straw sandals for ten. The banner marches on {town}, and somebody has already packed yours.',
];

export const CALLS_TO_DEFEND: readonly string[] = [
  '{foe} is marching on {town}. The gate there is being mended by the people who will stand behind it, and they have asked who else is coming.',
  'A rider comes in on a horse that will not go out again. {foe} has crossed the border toward {town}, and the banner over that gate is yours.',
  'In {town} they have buried the rice and sent the children to the temple. {foe} is five days off. Whoever belongs to the banner is called to it.',
];

/** What the head sees of a battle that the banner has fought without him. */
export const AFTER_A_BATTLE_MISSED: readonly string[] = [
  'Those who were there tell it at the well, and stop when you come to draw water.',
  'Somebody has drawn the battle in the dust with a stick. In the first line there is a gap, and nobody has drawn anything in it.',
  'They kept your place in the line until noon, and then they closed it.',
];

/** What is seen of a town of his own that another house has taken. */
export const AFTER_A_TOWN_LOST: readonly string[] = [
  'They took the banner down carefully and folded it, because it is good cloth. The new one hangs by the same knots.',
  'In {town} the clerk has turned to a clean page. He has left room at the top for a name, and written it small.',
  'The gate of {town} stayed shut for a day, for mending. Now the guards there ask everybody what their business is, and they would ask you.',
];

/** When it was the last. */
export const NO_TOWN_LEFT: readonly string[] = [
  'It was the last town that you ruled. A man who bowed to you this morning bows again, a hand’s breadth higher, and asks whether you have somewhere to sleep.',
  'It was the last town that you ruled. Somebody has brought you the cushion from the hall, and does not know what else to bring.',
  'It was the last town that you ruled. On the road people make way for you as before, and then remember that they need not.',
];
