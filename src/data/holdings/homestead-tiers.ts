/** What a head builds on the plot a lord has sold him. */

export interface HomesteadTier {
  readonly tier: number;
  readonly name: string;
  readonly costMon: number;
  /** Of building. */
  readonly days: number;
  readonly blurb: string;
}

/** Mon for the bare plot. */
export const HOMESTEAD_PLOT_VALUE = 2400;

export const HOMESTEAD_TIERS: readonly HomesteadTier[] = [
  {
    tier: 1,
    name: 'a timber cottage',
    costMon: 3000,
    days: 18,
    blurb: 'A one-room cottage with a hearth and a door that latches — a roof to call your own.',
  },
  {
    tier: 2,
    name: 'a proper house',
    costMon: 6500,
    days: 26,
    blurb: 'Raised floors, real rooms, a kitchen and a store — a home a family can grow in.',
  },
  {
    tier: 3,
    name: 'a walled estate',
    costMon: 15000,
    days: 40,
    blurb: 'A gated compound with a garden, a gatehouse, and quarters for retainers — the seat of a house.',
  },
];
