/** What a house has before it has done anything: for new games, for a new head, and for saves that lack a record. */
import type { DuelRecord, NakodoState, TournamentRecord } from '../records/house';
import type { CrimeState, Farm } from '../records/province';

export function emptyCrimeRecord(): CrimeState {
  return { infamy: 0, bounties: {}, standing: {}, lastCrimeDay: -1 };
}

export function emptyDuelRecord(): DuelRecord {
  return { wins: 0, losses: 0, kills: 0, defeated: [] };
}

export function emptyTournamentRecord(): TournamentRecord {
  return { entered: [], titles: 0 };
}

export function emptyNakodoState(): NakodoState {
  return { pending: null, seasonStamp: -1, seasonCount: 0 };
}

export function emptyFarm(): Farm {
  return { fields: 0, plots: [] };
}

/** As many plots as there are fields. */
export function normalizeFarm(farm: Farm): Farm {
  return { fields: farm.fields, plots: Array.from({ length: farm.fields }, (_, i) => farm.plots[i] ?? null) };
}
