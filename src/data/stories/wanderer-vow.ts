/** What is told of the vow that a travelling swordsman asks to see fulfilled. */

export const WANDERER_VOW_TITLE = 'The Bell That Never Rang';

/** Page by page. The last one is the decision. */
export const WANDERER_VOW_PASSAGES = {
  start:
    'Years ago {giver} had charge of a temple convoy: ox-carts, carters, and a new bell packed in straw. An order came ' +
    'to fall back, and {giver} obeyed it and left the carts on the road. No captain has ever owned to writing that ' +
    'order. One person from the convoy is still alive, held at {camp}. “Free my witness first,” {giver} says. “Judge ' +
    'my oath when you have heard them.”',
  camp:
    'The survivor has heard the captors boast of it: they forged the order themselves, the night before they robbed ' +
    'the carts. {giver} hears this without relief. From the ridge the carts were still in sight, and {giver} went on ' +
    'walking. Nobody has named the dead. The convoy’s register lies under guard at {temple}: retrieve it, and copy ' +
    'the names on the shrine there.',
  temple:
    'The register gives the dead their names. Below them, on a line of its own, stands the bell. {giver} reads the ' +
    'page aloud, once, to the end, and then offers to serve your house, with leave to keep one day a year for the ' +
    'people on it. You may accept the oath, or release {giver} to tend the memorial. It cannot be decided twice.',
} as const;
