/** “The Chrysanthemum Without a Shadow”: its people, what it pays, and what is told of it. {names} are filled in. */
import type { NpcRole } from '../../rules/records/people';

export const IMPERIAL_TITLE = 'The Chrysanthemum Without a Shadow';

export interface ImperialContact {
  id: string;
  role: NpcRole;
  title: string;
  /** The youngest that such a person can be. */
  from: number;
  /** Told when another one has taken the place of one who died. */
  replaced: string;
  /** Told when it was the head who killed them: then nobody takes their place. */
  betrayed: string;
}

export const IMPERIAL_CONTACTS = {
  handler: {
    id: 'imperial-shadow-handler',
    role: 'talvo',
    title: 'A senior courier of the shadow network',
    from: 28,
    replaced:
      'The courier has died. The network has sent another, who knows the mark on the gatepost and asks no names.',
    betrayed: 'The courier is dead. Nobody else will own to having sent for you.',
  },
  witness: {
    id: 'imperial-seal-witness',
    role: 'monk',
    title: 'A former keeper of the palace seals',
    from: 48,
    replaced:
      'The keeper of the seals has died. The monk who washed the body once ground ink in the same office, and has taken the room.',
    betrayed: 'The old keeper of the seals is dead, and nobody else living can read the cipher.',
  },
} as const satisfies Record<string, ImperialContact>;

/** Mon, experience, prestige of the house, and one thing that exists only once. */
export const IMPERIAL_REWARDS = {
  exposed: { mon: 3500, xp: 900, prestige: 15, item: 'imperial-seal' },
  assassination: { mon: 6000, xp: 900, prestige: 5, item: 'night-heron' },
} as const;

/** How the head comes out of the last chamber again while the sovereign lives. */
export const LAST_CHAMBER = {
  beaten:
    'You are not killed on that floor. Two guards carry you out by the kitchen gate, as they would carry out a rolled mat, and set you down in the street. Behind the wall somebody is already scrubbing. The letters are still in your robe, and nobody has looked.',
  spared:
    'You put the sword away and go back the way you came. No alarm is given. {emperor} is sitting up in the lamplight when you look round, and seems to be counting your steps.',
  fled: 'You leave through the last screen, and a good part of the screen leaves with you. The watch is looking for you on the roofs. You walk home through the kitchen garden, between the leeks.',
} as const;

/** How one is received by whoever is to be spoken to next. */
export const IMPERIAL_MEETINGS = {
  briefing:
    '{courier} is mending a sandal that needs no mending. The tea stands on the left side of the tray, which is the sign. It is moved to the right and back again, in case you have missed it.',
  witness:
    '{keeper} has turned the mat so as not to see the garden. “For twenty years every paper in the country came past my desk. It was mostly rice.” A hand is held out for yours.',
  evidence:
    '{courier} has paid for two more nights and packed already. The packet is weighed in one hand before it is opened. “They wrote a good deal. People do, when they trust the box.”',
  decision:
    '{emperor} has sent the pages out, and one of them has gone as far as the other side of the screen. “You have the look,” says {emperor}, “of somebody who was expected at another hour.”',
} as const;

/** What is seen when a step is taken, before it is told what comes of it. */
export const IMPERIAL_SCENES: { readonly [step in keyof typeof IMPERIAL_HISTORY]?: string } = {
  briefing:
    'The paper is no larger than a prayer slip, and the name is not on it. There is a gap where it should stand, as scribes leave one out of respect. Only one person in the country is owed a gap of that width.',
  witness:
    '{keeper} holds the paper to the window, and then to the nose. “Pine soot, and they have been mean with the glue. I wrote to that house for eleven years about its ink.”',
  evidence:
    '{courier} reads the letters standing, and at the third one sits down. It is a list of those who are to be found dead beside the bed, with a sum after each name for the burial. {courier} is the fourth, and thinks the sum low.',
  exposed:
    '{emperor} reads the letters in the order in which you give them, and then again in the order in which they were written. A page is sent for tea and told to be slow about it. “You have come by the front door,” says {emperor}. “Most of the people in these letters had planned on another.”',
  assassination:
    'It has taken less time than folding the quilt would have. The lamp has not even moved. Then, three screens away, an old servant asks politely whether anything is wanted, and waits for the answer.',
  escape:
    'The porter at the outer gate wishes you a quiet night. Under the third lantern, behind the rain barrel, lies a bundle that somebody has tied up like a present.',
};

/** In the chest of the camp, below all that belongs there. */
export const LETTERS_FOUND =
  'Under a false bottom lies a packet in oiled paper: the letters, sorted by month, as a careful clerk would keep his bills.';

/** What enters the history, step by step. */
export const IMPERIAL_HISTORY = {
  briefing:
    'The courier reveals a commission to kill the emperor. A former seal keeper in the capital can identify the patron’s cipher.',
  witness:
    'The seal keeper identifies {sponsor}’s cipher. A guarded chest in {site} holds the correspondence. Recover the orders, defeat its guardian and bring the evidence to the courier.',
  evidence:
    'The letters reveal {sponsor} means to blame the murder on the network and purge its witnesses. The courier gives you a palace approach; extract the original commission from the inner archive before deciding.',
  palace:
    'The original commission proves the betrayal. You can complete the assassination, or bring the evidence personally to the emperor and expose the sponsor.',
  exposed:
    'The emperor survives. {sponsor} knows who exposed its plot. The court grants 3,500 mon, 900 experience and the Imperial Witness Seal; the shadow network closes its doors until the attention subsides.',
  assassination:
    '{emperor} is dead. The succession begins, the capital hunts you, and the patron refuses to be connected to the deed. Escape the inner palace to claim the courier’s hidden payment.',
  escape:
    'You escape with the courier’s hidden payment: 6,000 mon, 900 experience and Night Heron, a unique blade. The court’s bounty and the new sovereign remain. No reward erases what happened.',
} as const;
