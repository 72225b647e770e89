/** Residents who wed one another, so that settlements keep families and children when the first couples are gone. */
import { WEDDING_NEWS } from '../../data/province/rumours';
import { tellAfresh } from '../days/telling';
import { isPromisedToHouse } from '../family/betrothals';
import { areCloseKin } from '../family/kinship';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { ADULT_AGE } from './bonds';
import { marryNpcs } from './npc-families';
import { allNpcLists } from './npc-lookup';
import { canSpareCouple, UNWED_ROLES } from './unmarried';

/** With fewer of its grown people married than this, a settlement holds a wedding in the new year. */
const MARRIED_SHARE = 0.5;
const OLDEST_BRIDE = 35;
const OLDEST_GROOM = 45;
const WIDEST_AGE_GAP = 12;
/** From here on a resident is fond enough of the player to wait and see. */
const FOND_BOND = 50;

/** At each year start: at most one couple to a settlement, the youngest first. Draws nothing. */
export function wedVillagers(state: GameState, notes: string[]): void {
  for (const npcs of allNpcLists(state)) {
    const adults = npcs.filter((npc) => npc.alive && npc.age >= ADULT_AGE);
    if (adults.filter(({ spouseId }) => spouseId).length >= adults.length * MARRIED_SHARE) continue;
    if (!canSpareCouple(npcs)) continue;
    const free = adults.filter((npc) => isFree(state, npc)).sort((a, b) => a.age - b.age);
    const brides = free.filter(({ gender, age }) => gender === 'female' && age <= OLDEST_BRIDE);
    const grooms = free.filter(({ gender, age }) => gender === 'male' && age <= OLDEST_GROOM);
    const couple = findCouple(state, brides, grooms);
    if (!couple) continue;
    const [groom, bride] = couple;
    if (npcs === state.npcs) {
      notes.push(tellAfresh(state, 'wedding', WEDDING_NEWS, { bride: bride.name, groom: groom.name }));
    }
    marryNpcs(groom, bride);
    bride.homeId = groom.homeId;
  }
}

function isFree(state: GameState, npc: Npc): boolean {
  if (npc.spouse || npc.spouseId || npc.courting || npc.bond >= FOND_BOND) return false;
  return !UNWED_ROLES.includes(npc.role) && !state.rareBlood.carriers[npc.id] && !isPromisedToHouse(state, npc.id);
}

function findCouple(state: GameState, brides: readonly Npc[], grooms: readonly Npc[]): [Npc, Npc] | null {
  for (const bride of brides) {
    const groom = grooms.find(
      ({ id, age }) => Math.abs(age - bride.age) <= WIDEST_AGE_GAP && !areCloseKin(state, id, bride.id),
    );
    if (groom) return [groom, bride];
  }
  return null;
}
