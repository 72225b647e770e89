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
