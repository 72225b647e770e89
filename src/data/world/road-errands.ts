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
