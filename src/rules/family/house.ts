/** The house as the province sees it: crest, prestige and standing. */
import { CREST_KANJI, PRESTIGE_TIERS } from '../../data/family/house';
import type { House } from '../records/people';
import type { GameState } from '../state';
import { livingRetainers } from './household';

function isCrest(crest: string): boolean {
  return (CREST_KANJI as readonly string[]).includes(crest);
}

export function createHouse(name: string, day: number, crest?: string): House {
  const mon = crest !== undefined && isCrest(crest) ? crest : crestForName(name);
  return { name, mon, prestige: 0, foundedDay: day };
}

/** The crest that a family bears when none was chosen. */
export function crestForName(name: string): string {
  let hash = 0;
  for (let i = 0; i < name.length; i++) hash = (Math.imul(hash, 31) + name.charCodeAt(i)) >>> 0;
  return CREST_KANJI[hash % CREST_KANJI.length]!;
}

/** Round and round; after an unknown crest comes the first. */
export function takeNextCrest({ house }: Pick<GameState, 'house'>): void {
  const crests: readonly string[] = CREST_KANJI;
  house.mon = crests[(crests.indexOf(house.mon) + 1) % crests.length]!;
}

export function prestigeTier(prestige: number): string {
  return PRESTIGE_TIERS.findLast(([, from]) => prestige >= from)?.[0] ?? PRESTIGE_TIERS[0][0];
}

export function addHousePrestige(state: GameState, delta: number): number {
  state.house.prestige = Math.max(0, state.house.prestige + delta);
  return state.house.prestige;
}

/** What the name opens: prestige with the head's fame, honour, offices and followers, less the crimes. */
export function houseStanding(state: GameState): number {
  const { person, court, service, crime, house } = state;
  const standing =
    house.prestige +
    Math.floor(person.renown / 2) +
    Math.max(0, Math.floor((person.honor - 50) / 5)) +
    court.rank * 15 +
    (service.factionId === null ? 0 : service.rank * 5) +
    livingRetainers(state).length * 4 -
    crime.infamy;
  return Math.max(0, standing);
}
