/** Taking residents into the house: children by adoption, grown men and women by an oath. */
import { type GateResult, refuse } from '../base/answers';
import { ADULT_AGE } from '../people/bonds';
import { callApart } from '../people/namesakes';
import { familyNameOf, givenNameOf } from '../people/npc-stats';
import { carrierBlood } from '../people/rare-blood';
import type { Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { isPromisedToHouse, PROMISED_TEXT } from './betrothals';
import { personFromNpc } from './house-person';
import { livingChildren, livingRetainers, MAX_LIVING_CHILDREN } from './household';
import { recordAdoption, recordOath } from './lineage';

const YOUNGEST_ADOPTED = 4;
const OLDEST_ADOPTED = 15;
export const ADOPTION_PRICE = 300;
const OATH_BOND = 60;
const MAX_RETAINERS = 4;
export const OATH_GIFT = 200;

function isOfAdoptionAge({ age }: Npc): boolean {
  return age >= YOUNGEST_ADOPTED && age <= OLDEST_ADOPTED;
}

function isRuler({ role }: Npc): boolean {
  return role === 'lord' || role === 'emperor';
}

/** Whoever has asked the head to see a vow to its end offers the oath when that is done. */
function isBoundByVow({ wandererQuest: vow, person }: GameState, { id }: Npc): boolean {
  return vow?.status === 'active' && vow.ownerId === person.id && vow.giverId === id;
}

/** The youngest first. */
export function adoptableChildren(state: GameState): Npc[] {
  return state.npcs
    .filter((npc) => npc.alive && isOfAdoptionAge(npc) && !npc.spouseId && !isPromisedToHouse(state, npc.id))
    .sort((a, b) => a.age - b.age || compareNames(a, b));
}

export function canAdopt(state: GameState, npc: Npc): GateResult {
  if (!npc.alive) return refuse('They are gone.');
  if (!isOfAdoptionAge(npc)) return refuse('Only a child of 4–15 years can be taken in.');
  if (npc.spouseId) return refuse('They are married.');
  if (isPromisedToHouse(state, npc.id)) return refuse(PROMISED_TEXT);
  if (livingChildren(state).length >= MAX_LIVING_CHILDREN) return refuse('The house is full.');
  if (state.coin < ADOPTION_PRICE) return refuse('The settlement asks 300 mon.');
  return { ok: true };
}

/** The child keeps its given name, unless a child of the house bears it already, and takes that of the house. */
export const adoptedName = (state: GameState, npc: Npc): string =>
  callApart({ ...npc, name: `${familyNameOf(state.person)} ${givenNameOf(npc)}` }, state.children).name;

export function adoptChild(state: GameState, npc: Npc): Person | null {
  if (!canAdopt(state, npc).ok) return null;
  state.coin -= ADOPTION_PRICE;
  const child = personFromNpc(npc, `adopt-${npc.id}`);
  child.name = adoptedName(state, npc);
  child.adopted = true;
  // What they would have become there.
  delete child.trade;
  leaveSettlement(state, npc);
  state.children.push(child);
  recordAdoption(state, child, state.spouse?.alive ? [state.person, state.spouse] : [state.person]);
  return child;
}

/** The most devoted first. */
export function retainerCandidates(state: GameState): Npc[] {
  return state.npcs
    .filter((npc) => npc.alive && npc.age >= ADULT_AGE && !npc.spouse && !npc.spouseId && !isRuler(npc))
    .filter((npc) => !isPromisedToHouse(state, npc.id))
    .sort((a, b) => b.bond - a.bond || compareNames(a, b));
}

export function canSwearRetainer(state: GameState, npc: Npc): GateResult {
  if (!npc.alive) return refuse('They are gone.');
  if (npc.age < ADULT_AGE) return refuse('Too young to swear an oath.');
  if (npc.spouse) return refuse('They are your spouse, not a servant.');
  if (isRuler(npc)) return refuse('They serve no house but their own.');
  if (npc.spouseId) return refuse('They have a family of their own here.');
  if (isPromisedToHouse(state, npc.id)) return refuse(PROMISED_TEXT);
  if (isBoundByVow(state, npc)) return refuse('Their vow has to be seen to its end first.');
  if (npc.bond < OATH_BOND) return refuse('They must trust you first (bond 60+).');
  if (livingRetainers(state).length >= MAX_RETAINERS) return refuse('The house keeps at most 4 retainers.');
  if (state.coin < OATH_GIFT) return refuse('The oath gift costs 200 mon.');
  return { ok: true };
}

export function takeRetainer(state: GameState, npc: Npc): Person | null {
  if (!canSwearRetainer(state, npc).ok) return null;
  state.coin -= OATH_GIFT;
  return swearIn(state, npc);
}

/** Without conditions and gifts. A carrier's place in the register falls free at the next season. */
export function swearIn(state: GameState, npc: Npc): Person {
  const retainer = personFromNpc(npc, `retainer-${npc.id}`, carrierBlood(state, npc.id));
  leaveSettlement(state, npc);
  state.retainers.push(retainer);
  recordOath(state, retainer);
  return retainer;
}

/** The list is the settlement's own, so it is changed in place. */
function leaveSettlement(state: GameState, npc: Npc): void {
  const place = state.npcs.indexOf(npc);
  if (place >= 0) state.npcs.splice(place, 1);
}

function compareNames(a: Npc, b: Npc): number {
  return a.name < b.name ? -1 : a.name > b.name ? 1 : 0;
}
