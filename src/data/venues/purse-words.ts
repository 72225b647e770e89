/** What keepers say to somebody who could pay for it, and has so far done without. */
export const PURSE_WORDS = {
  packhorse: [
    '“You walk a great deal for somebody whose sleeve hangs like that. The shaggy one at the back is for sale.”',
    '“The packhorse carries twice what you do, and complains half as much. You could lead him out today.”',
    '“I see you go by with a bundle, and I see him stand here with nothing on his back. It troubles me.”',
  ],
  ridingHorse: [
    '“The bay would have you there by noon. I say it softly, since the shaggy one is listening.”',
    '“Somebody with your purse still counts the days on the road. The bay would count them for you, and get fewer.”',
  ],
  warhorse: [
    '“The tall one was bred for a general who died first. He wants a rider, and you could pay for him.”',
    '“Most people ask what the warhorse costs so as to have asked. You could go on to the second question.”',
  ],
  blade: [
    '“One blade here took me a winter. I bring it out for people who can pay for it, so come round the anvil.”',
    '“You could afford the good one, and I would rather it went with you than hung on a wall.”',
  ],
  armour: [
    '“There is a great armour in that chest, laced for somebody who never came back to pay. You could.”',
    '“What you wear keeps the rain out. What hangs behind me keeps arrows out, and is within your means.”',
  ],
  shelf: [
    '“A house is known by its shelf, and yours has a gap. You could fill it and not feel it.”',
    '“Somebody in your house will want to read one day, and books are cheaper before they are asked for.”',
  ],
  largerLoad: [
    '“You have the money for more than you can lift. The stable sells a back to go with it.”',
    '“A pedlar carries six, and a merchant carries twenty. The difference has four legs, and stands in the stable.”',
  ],
  match: [
    '“A purse like that, and nobody at home to scold you for it. The go-between takes her tea here; ask her.”',
    '“The go-between has asked me twice whether you are spoken for. I said that you pay your bill.”',
  ],
  oath: [
    '“You could build a house with what you carry, but not on a road. Ground comes from a lord, to those who serve one.”',
    '“I like you as a guest. A purse like that should have its own roof, though, and for the ground one kneels in a hall.”',
  ],
  plot: [
    '“You have served long enough to ask your lord for a plot, and you could pay for the roof as well.”',
    '“Everybody who serves well ends by wanting a garden. You have the favour and the money; go and ask in the hall.”',
  ],
  roof: [
    '“The carpenters who did the temple gate are idle, and eat accordingly. Is there not room on your land for more house?”',
    '“They say that you have land, and money, and still not the house that would go with both.”',
  ],
  spears: [
    '“There are men on that bench who would carry a spear for you. Five and twenty have taken a town before now.”',
    '“They say that you could put fifty spears on the road and not feel it. Lords begin like that, and so do funerals.”',
  ],
} as const;

/**
 * The twelve things a keeper can hint at, taken from the keys above so that the list and the type
 * cannot drift apart. Nothing here checks whether a hint fits; that must be settled before a key
 * is chosen. `oath` speaks to somebody who serves no lord, `plot` to somebody who serves one and
 * has the favour, and `roof` to somebody who has land already. `packhorse` has three lines and the
 * others two, so the index depends on the list. The key is spelt `armour` here but `armor` in
 * `CounterWords`, so the two types cannot stand in for each other.
 */
export type Longing = keyof typeof PURSE_WORDS;
