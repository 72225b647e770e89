/** Ways to tell what comes back again and again, so that it reads afresh, and now and then of this very house. */
import { DAYS_PER_YEAR, seasonName } from '../base/calendar';
import { hashWithSeed } from '../base/rng';
import { livingChildren, livingSpouse } from '../family/household';
import { hasOwnHall } from '../province/domain-record';
import type { Fact, Wording } from '../records/events';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';

const CALLED_YOUNG = 22;
const CALLED_OLD = 60;
/** A wording is written down as one digit. */
const DIGITS = 36;

/** Where the head is living: with the spouse, under the own roof, or in the hall of the own domain. */
export function isHome(state: GameState): boolean {
  const { scene, npcs, homestead, currentVillageId } = state;
  // On the road the settlement last left is still the current one.
  if (scene === 'worldmap' || scene === 'exploration') return false;
  if (hasOwnHall(state)) return true;
  const hasRoof = homestead !== null && homestead.tier > 0 && homestead.villageId === currentVillageId;
  return hasRoof || npcs.some(({ alive, spouse }) => alive && spouse);
}

const hasChildAtHome = (state: GameState, youngest: number, oldest: number): boolean =>
  isHome(state) && livingChildren(state).some(({ ageYears }) => ageYears >= youngest && ageYears <= oldest);

const isAtWar = ({ politics }: GameState, lordId: string | undefined): boolean =>
  Object.values(politics?.relations ?? {}).some(
    ({ a, b, status }) => status === 'war' && (a === lordId || b === lordId),
  );

export function factHolds(state: GameState, fact: Fact): boolean {
  const here = nodeOf(state, state.currentVillageId);
  const { ageYears } = state.person;
  switch (fact) {
    case 'spring':
    case 'summer':
    case 'autumn':
    case 'winter':
      return seasonName(state.day).toLowerCase() === fact;
    case 'capital':
      return here?.isCapital === true;
    case 'young':
      return ageYears < CALLED_YOUNG;
    case 'old':
      return ageYears >= CALLED_OLD;
    case 'child':
      return hasChildAtHome(state, 4, 11);
    case 'baby':
      return hasChildAtHome(state, 0, 1);
    case 'spouse':
      return state.npcs.some(({ alive, spouse }) => alive && spouse);
    case 'unmarried':
      return livingSpouse(state) === null && ageYears >= 18 && ageYears < 40;
    case 'mourning':
      return state.ancestors.some(({ diedDay }) => state.day - diedDay < DAYS_PER_YEAR);
    case 'war':
      return isAtWar(state, here?.lordId);
    case 'lean': {
      const town = state.economy?.towns[state.currentVillageId];
      return town !== undefined && (town.hunger > 0 || town.disasterUntil > state.day);
    }
    case 'sworn':
      return state.service.factionId !== null;
    case 'masterless':
      return state.service.factionId === null;
    case 'mounted':
      return state.mount !== null;
    default:
      return here?.archetype === fact && !here.isCapital;
  }
}

/**
 * Of the wordings that are true now the one told longest ago. One with a fact goes first as often as not, but only when
 * half of the others have been told since. Names in braces are filled in. Draws nothing.
 */
export function tellAfresh(
  state: GameState,
  what: string,
  wordings: readonly Wording[],
  values: Readonly<Record<string, string | number>> = {},
): string {
  const told = state.tellings?.[what] ?? '';
  const isOpen = (wording: Wording): boolean => typeof wording === 'string' || factHolds(state, wording.when);
  const open = [...wordings.keys()].filter((index) => isOpen(wordings[index]!));
  const fresh = told.slice(-Math.ceil(open.length / 2));
  const ofThisHouse = open.filter(
    (index) => typeof wordings[index] !== 'string' && !fresh.includes(index.toString(DIGITS)),
  );
  const isTheirTurn = ofThisHouse.length > 0 && hashWithSeed(`${what}#${state.day}`, state.seed) % 2 === 0;
  // Every world begins with another one.
  const first = hashWithSeed(what, state.seed) % wordings.length;
  const lately = (index: number): number =>
    DIGITS * told.indexOf(index.toString(DIGITS)) + ((index + first) % wordings.length);
  const chosen = (isTheirTurn ? ofThisHouse : open).reduce((best, index) =>
    lately(index) < lately(best) ? index : best,
  );
  const digit = chosen.toString(DIGITS);
  state.tellings = { ...state.tellings, [what]: told.replace(digit, '') + digit };
  const wording = wordings[chosen]!;
  const text = typeof wording === 'string' ? wording : wording.text;
  return text.replace(/\{(\w+)\}/g, (brace, name: string) => String(values[name] ?? brace));
}
