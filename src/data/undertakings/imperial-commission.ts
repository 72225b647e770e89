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
