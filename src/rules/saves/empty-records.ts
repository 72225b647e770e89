/** What a house has before it has done anything: for new games, for a new head, and for saves that lack a record. */
import { emptyService } from '../lords/service';
import type { DuelRecord, NakodoState, TournamentRecord } from '../records/house';
import type { CrimeState, Farm } from '../records/province';
import type { GameState } from '../state';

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

/** What a head brings who has served nobody and is known for nothing. */
export const emptyCareer = () =>
  ({
    origin: null,
    headPortrait: null,
    heroModel: null,
    affair: null,
    pendingBastard: null,
    crime: emptyCrimeRecord(),
    service: emptyService(),
    court: { favor: 0, rank: 0 },
    school: null,
    shinobi: null,
    arts: {},
    culturalFame: 0,
    piety: 0,
    pilgrimage: null,
    boon: null,
  }) satisfies Partial<GameState>;

/** What a stranger's house holds on its first day: nobody else, and nothing. */
export const emptyHouse = () =>
  ({
    spouse: null,
    children: [],
    betrothals: [],
    retainers: [],
    ancestors: [],
    lineage: {},
    pregnancy: null,
    assignments: [],
    nakodo: emptyNakodoState(),
    inventory: [],
    equipped: {},
    books: [],
    horses: [],
    mount: null,
    gifts: [],
    cargo: {},
    materials: {},
    pantry: {},
    buffs: [],
    farm: emptyFarm(),
    homestead: null,
    duelRecord: emptyDuelRecord(),
    scars: {},
    tournaments: emptyTournamentRecord(),
  }) satisfies Partial<GameState>;

/** As many plots as there are fields. */
export function normalizeFarm(farm: Farm): Farm {
  return { fields: farm.fields, plots: Array.from({ length: farm.fields }, (_, i) => farm.plots[i] ?? null) };
}
