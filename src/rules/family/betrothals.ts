/** The children's matches: promised and wed when both are grown, and the grandchildren of the house after that. */
import { MATCH_PRESTIGE } from '../../data/family/house';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { type GateResult, refuse } from '../base/answers';
import type { Rng } from '../base/rng';
import { ADULT_AGE, LAST_COURTING_AGE, WIDEST_AGE_GAP } from '../people/bonds';
import { endIntroduction } from '../people/npc-factory';
import { findNpcAnywhere } from '../people/npc-lookup';
import { isOmenedHouse } from '../people/prospects';
import { carrierBlood, markLineDiscovered, releaseCarrier } from '../people/rare-blood';
import { fertilityFactor } from '../people/traits';
import type { Betrothal, Npc, Person } from '../records/people';
import type { GameState } from '../state';
import { queueBirthNotice } from './birth-notices';
import { conceptionChance, createChildOfHouse, GESTATION_DAYS } from './births';
import { addHousePrestige } from './house';
import { personFromNpc, spousePersonId } from './house-person';
import { livingChildById, livingChildren, livingRetainers, MAX_LIVING_CHILDREN } from './household';
import { areCloseKin, CLOSE_KIN_TEXT, residentIdOf } from './kinship';
import { closeLineageRecord, recordBirth, recordLineageMember } from './lineage';

/**
 * A match worth 8 prestige costs 200 mon, one worth 40 costs 1000.
 */
const MON_PER_PRESTIGE = 25;
const LORDLY_PRESTIGE = 30;
const LORDLY_FAVOR = 10;

export const PROMISED_TEXT = 'They are promised to your house already.';

export function matchPrestige(npc: Pick<Npc, 'role'>): number {
  return MATCH_PRESTIGE[npc.role];
}

/** In mon. */
export function matchPrice(prestige: number): number {
  return prestige * MON_PER_PRESTIGE;
}

export function isLordlyMatch(prestige: number): boolean {
  return prestige >= LORDLY_PRESTIGE;
}

/**
 * Without a liege the stored number counts as nothing, so it can neither open a lordly match nor
 * be spent on one.
 */
function serviceFavor({ service }: GameState): number {
  return service.factionId === null ? 0 : service.favor;
}

/**
 * The better of the two counts, not their sum: 6 with the liege and 9 at court make 9, which is
 * short of 10.
 */
function lordlyMatchFavor(state: GameState): number {
  return Math.max(serviceFavor(state), state.court.favor);
}

export function betrothalOfChild(state: GameState, childId: string): Betrothal | undefined {
  return state.betrothals.find((betrothal) => betrothal.childId === childId);
}

/** Such a resident can be neither adopted, courted, sworn in nor promised again. */
export function isPromisedToHouse(state: GameState, npcId: string): boolean {
  return state.betrothals.some((betrothal) => betrothal.npcId === npcId);
}

/**
 * The part of the gate that concerns the child alone, whoever the partner would be. canBetrothTo
 * starts with it.
 */
export function canBetrothChild(state: GameState, child: Person): GateResult {
  if (!child.alive) return refuse('They are gone.');
  if (child.ageYears < ADULT_AGE) return refuse('Too young to promise (18+).');
  return betrothalOfChild(state, child.id) ? refuse('They are already promised.') : { ok: true };
}

/**
 * Changes nothing, and the first rule that fails gives the reason shown. createBetrothal asks it
 * again before it takes payment, so a choice that has gone stale is refused there.
 */
export function canBetrothTo(state: GameState, child: Person, npc: Npc): GateResult {
  const childGate = canBetrothChild(state, child);
  if (!childGate.ok) return childGate;
  if (!npc.alive) return refuse('They are gone.');
  if (npc.gender === child.gender) return refuse('Not a match.');
  if (npc.spouse) return refuse('They are wed to you.');
  if (npc.spouseId) return refuse(`${npc.name} is already married.`);
  if (npc.courting) return refuse('You are courting them yourself.');
  if (isPromisedToHouse(state, npc.id)) return refuse('Already promised to your house.');
  if (areCloseKin(state, child.id, npc.id)) return refuse(CLOSE_KIN_TEXT);
  if (npc.age < ADULT_AGE) return refuse('Too young to promise.');
  if (npc.age > LAST_COURTING_AGE) return refuse('Past the age the village calls fitting.');
  // The gap counts both ways, whichever of the two is older.
  if (Math.abs(npc.age - child.ageYears) > WIDEST_AGE_GAP) {
    return refuse('The age gap is more than the village will bless (14).');
  }
  const prestige = matchPrestige(npc);
  if (state.coin < matchPrice(prestige)) return refuse(`The settlement asks ${matchPrice(prestige)} mon.`);
  if (isLordlyMatch(prestige) && lordlyMatchFavor(state) < LORDLY_FAVOR) {
    return refuse('A lordly match needs favor (10) with your liege or the court.');
  }
  return { ok: true };
}

/** Those of the settlement whom the child could be promised to if the house can pay, the grandest match first. */
export function betrothalCandidates(state: GameState, child: Person): Npc[] {
  // Repeats the resident's side of canBetrothTo, so a rule changed there has to change here too.
  // Neither the child's own gate nor coin and favour are looked at: someone listed may still be
  // refused. Equal matches are ordered by name.
  return state.npcs
    .filter((npc) => npc.alive && npc.gender !== child.gender && !npc.spouse && !npc.spouseId && !npc.courting)
    .filter((npc) => npc.age >= ADULT_AGE && npc.age <= LAST_COURTING_AGE)
    .filter((npc) => Math.abs(npc.age - child.ageYears) <= WIDEST_AGE_GAP)
    .filter((npc) => !isPromisedToHouse(state, npc.id) && !areCloseKin(state, child.id, npc.id))
    .sort((a, b) => matchPrestige(b) - matchPrestige(a) || (a.name < b.name ? -1 : 1));
}

/** Nothing when the match is refused. */
export function createBetrothal(state: GameState, child: Person, npc: Npc): Betrothal | null {
  // Everything below relies on this gate: the coin covers the price, and for a lordly match at
  // least one of the two favours reaches 10.
  if (!canBetrothTo(state, child, npc).ok) return null;
  const prestige = matchPrestige(npc);
  state.coin -= matchPrice(prestige);
  if (isLordlyMatch(prestige)) {
    // The liege's favour is spent when it suffices by itself, otherwise the court's; the two are
    // never split. With 12 and 30 the liege's drops to 2 and the court's stays at 30.
    if (serviceFavor(state) >= LORDLY_FAVOR) state.service.favor -= LORDLY_FAVOR;
    else state.court.favor = Math.max(0, state.court.favor - LORDLY_FAVOR);
  }
  addHousePrestige(state, prestige);
  // The name is copied because the match may have to be spoken of after the resident can no longer
  // be found.
  const betrothal: Betrothal = {
    childId: child.id,
    npcId: npc.id,
    npcName: npc.name,
    day: state.day,
    matchPrestige: prestige,
    status: 'betrothed',
    weddedDay: null,
    inLaw: null,
    pregnantSince: null,
    childrenBorn: 0,
  };
  state.betrothals.push(betrothal);
  return betrothal;
}

/** Daily: death undoes a match, and those of age are wed. */
export function advanceBetrothals(state: GameState): string[] {
  const notes: string[] = [];
  // The filter does the work as it goes: it closes records, frees the resident and holds weddings,
  // and returns false for a match that is over. A wed match stays listed while both live, because
  // births are counted on it.
  state.betrothals = state.betrothals.filter((betrothal) => {
    const child = livingChildById(state, betrothal.childId);
    const npc = findNpcAnywhere(state, betrothal.npcId);
    // The child is looked at first, so when both have died on the same day the note speaks of the
    // child.
    if (!child) {
      notes.push(endByChildsDeath(state, betrothal, npc));
      return false;
    }
    if (!npc?.alive) {
      // The resident may be missing because they now serve the house as a retainer. That spares a
      // marriage, but a mere promise still ends.
      if (betrothal.status === 'wed' && isSwornIn(state, betrothal.npcId)) return true;
      notes.push(endByResidentsDeath(state, betrothal, child));
      return false;
    }
    const areOfAge = child.ageYears >= ADULT_AGE && npc.age >= ADULT_AGE;
    // A pair still too young simply waits and is looked at again the next day. So does one whose
    // resident has a spouse by now.
    if (betrothal.status === 'betrothed' && areOfAge && !npc.spouse && !npc.spouseId) {
      notes.push(...wed(state, betrothal, child, npc));
    }
    return true;
  });
  return notes;
}

/** A lord who was beaten and has sworn himself to the house is gone from his seat, not from his marriage. */
export const isSwornIn = (state: GameState, npcId: string): boolean =>
  livingRetainers(state).some(({ id }) => residentIdOf(id) === npcId);

function endByChildsDeath(state: GameState, betrothal: Betrothal, npc: Npc | undefined): string {
  const isWed = betrothal.status === 'wed';
  // Cleared only while it still points to this child, so a tie to somebody else is left alone.
  // Before the wedding it was not set by the match.
  if (npc?.spouseId === betrothal.childId) npc.spouseId = null;
  // There is an in-law from the wedding on; a broken promise has no lineage record to close.
  if (betrothal.inLaw) {
    closeLineageRecord(state, betrothal.inLaw, { status: 'retired', cause: 'widowed, and gone home' });
  }
  return `The match with ${betrothal.npcName} is undone — death has taken the promised ${isWed ? 'spouse' : 'child'}.`;
}

function endByResidentsDeath(state: GameState, { status, npcName, inLaw }: Betrothal, child: Person): string {
  if (inLaw) closeLineageRecord(state, inLaw, { status: 'dead', cause: 'died in the years of the match' });
  if (status === 'wed') return `${child.name} is widowed — ${npcName} is gone.`;
  return `The betrothal to ${npcName} is broken by death.`;
}

/** The resident stays in the settlement; the in-law of the house lives in the record of the match. */
function wed(state: GameState, betrothal: Betrothal, child: Person, npc: Npc): string[] {
  const notes: string[] = [];
  // The in-law is a person of their own, made from the resident on the wedding day. The resident's
  // blood is asked for here, before releaseCarrier is called for the same resident; keep that
  // order.
  const inLaw = personFromNpc(npc, spousePersonId(npc), carrierBlood(state, npc.id));
  Object.assign(betrothal, { status: 'wed', weddedDay: state.day, inLaw });
  const line = releaseCarrier(state, npc.id);
  if (line) {
    markLineDiscovered(state, line);
    notes.push(`${BLOOD_LINES[line].name} blood joins the house through ${npc.name}.`);
  }
  // Marks the resident as married, which bars them from further matches until endByChildsDeath
  // takes it back.
  npc.spouseId = child.id;
  endIntroduction(npc);
  recordLineageMember(state, inLaw, 'in-law', { spouseOfId: child.id });
  notes.push(`${child.name} weds ${npc.name} — the houses are joined.`);
  return notes;
}

/** At each year start: whoever has wed into the house lives among the villagers, and the years show on them there. */
export function copyTraitsToInLaws(state: GameState): void {
  for (const { npcId, inLaw } of state.betrothals) {
    const npc = inLaw && findNpcAnywhere(state, npcId);
    if (!npc) continue;
    // Copied into new lists, so that a later change to the resident's list does not reach the
    // in-law unnoticed. A resident without traits leaves an empty list.
    inLaw.traitIds = [...(npc.traitIds ?? [])];
    inLaw.latentTraitIds = [...(npc.latentTraitIds ?? [])];
  }
}

/** At each season start. */
export function rollInLawPregnancies(state: GameState, rng: Rng): void {
  for (const betrothal of state.betrothals) {
    const { status, inLaw, pregnantSince, childrenBorn } = betrothal;
    const child = livingChildById(state, betrothal.childId);
    // Leaves out promises not yet wed, couples whose child of the house has died, and those
    // already expecting.
    if (status !== 'wed' || !inLaw || !child || pregnantSince !== null) continue;
    // Asked again although the wedding already required it, because the roll reads the ages as
    // they stand now, the in-law's from the match and not from the resident.
    if (child.ageYears < ADULT_AGE || inLaw.ageYears < ADULT_AGE) continue;
    // Grandchildren join the same list as the head's own children, so both generations share this
    // limit.
    if (livingChildren(state).length >= MAX_LIVING_CHILDREN) continue;
    const olderAge = Math.max(child.ageYears, inLaw.ageYears);
    // The chance depends on the older partner's age, the children this couple has had and the
    // fertility of both.
    if (rng.chance(conceptionChance(olderAge, childrenBorn, fertilityFactor(child, inLaw)))) {
      betrothal.pregnantSince = state.day;
    }
  }
}

/** Daily. */
export function birthGrandchildren(state: GameState, rng: Rng): string[] {
  const notes: string[] = [];
  for (const betrothal of state.betrothals) {
    const { pregnantSince, inLaw } = betrothal;
    // Due once the full term has passed. A day that was skipped only delays the birth, since any
    // later day counts as well.
    if (pregnantSince === null || state.day - pregnantSince < GESTATION_DAYS) continue;
    // Cleared before anything else, so the birth cannot repeat the next day and the couple can
    // conceive again. It is cleared even when a parent is missing and no child comes.
    betrothal.pregnantSince = null;
    const child = livingChildById(state, betrothal.childId);
    if (!child || !inLaw) continue;
    // The number of children tells births of one day apart, because the list grows before the next
    // match is reached: with five children on day 400, "gchild-400-5" is followed by
    // "gchild-400-6".
    const id = `gchild-${state.day}-${state.children.length}`;
    const baby = createChildOfHouse(child, inLaw, rng, id, {
      omen: isOmenedHouse(state),
      siblings: state.children,
    });
    // Goes into the couple's next conception chance; it counts births, so a child who dies later
    // is not taken off.
    betrothal.childrenBorn += 1;
    state.children.push(baby);
    recordBirth(state, baby, child, inLaw);
    queueBirthNotice(state, baby, 'branch', child, inLaw);
    notes.push(`A child is born to ${child.name} and ${inLaw.name} — ${baby.name}. The line grows.`);
  }
  return notes;
}
