/** Births when their time has come, in the house and in every settlement, and the conceptions of village couples. */
import type { Rng } from '../base/rng';
import { queueBirthNotice } from '../family/birth-notices';
import { canConceive, conceptionChance, createChildOfHouse, GESTATION_DAYS } from '../family/births';
import { personFromNpc } from '../family/house-person';
import { isHeadWithChild, livingChildren, livingRetainers, livingSpouse, motherOfHouse } from '../family/household';
import { residentIdOf } from '../family/kinship';
import { recordBirth, recordLineageMember } from '../family/lineage';
import { ADULT_AGE } from '../people/bonds';
import { houseIdsOfVillage, livingCount, villageNpcCapacity } from '../people/homes';
import { callApart } from '../people/namesakes';
import { createNewbornNpc } from '../people/npc-families';
import { allNpcLists, findNpcAnywhere } from '../people/npc-lookup';
import { familyNameOf } from '../people/npc-stats';
import { isOmenedHouse } from '../people/prospects';
import { carrierBlood } from '../people/rare-blood';
import { fertilityFactor } from '../people/traits';
import type { Npc, Person } from '../records/people';
import type { GameState } from '../state';

/**
 * Inclusive: a wife of 45 may still conceive, one of 46 may not. Age is asked at conception only,
 * not again at the birth.
 */
const LAST_MOTHERHOOD_AGE = 45;

/** Daily. */
export function deliverDueBirths(state: GameState, rng: Rng, notes: string[]): void {
  // The house comes first, so a child born to it today is already in `state.children` when the
  // affair's child gets its siblings.
  deliverChildOfHouse(state, rng, notes);
  deliverChildOfAffair(state, rng, notes);
  for (const npcs of allNpcLists(state)) {
    // Those born now join the end of the list and are not asked.
    const residents = npcs.length;
    for (let i = 0; i < residents; i++) deliverVillageChild(state, npcs, npcs[i]!, rng, notes);
  }
}

/**
 * The day on which the full term is reached already counts. The affair test shows the limit: a
 * child conceived on day 31 is not due on day 300, after 269 days, but is on day 301, after 270.
 */
function isDue(state: GameState, conceivedDay: number): boolean {
  return state.day - conceivedDay >= GESTATION_DAYS;
}

function deliverChildOfHouse(state: GameState, rng: Rng, notes: string[]): void {
  if (!state.pregnancy || !isDue(state, state.pregnancy.conceivedDay)) return;
  const { person: head } = state;
  const spouse = livingSpouse(state);
  // Cleared before the spouse is checked, so a pregnancy whose other parent has died ends here
  // without a child instead of staying due every day.
  state.pregnancy = null;
  if (!spouse) return;
  // The second number is the length of the list before this birth: with two children in it, a
  // birth on day 400 gives `child-400-2`.
  const id = `child-${state.day}-${state.children.length}`;
  const child = createChildOfHouse(head, spouse, rng, id, {
    omen: isOmenedHouse(state),
    siblings: state.children,
  });
  state.children.push(child);
  recordBirth(state, child, head, spouse);
  queueBirthNotice(state, child, 'born', head, spouse);
  notes.push(`A child is born to the house — ${child.name}.`);
}

/** The other parent of a child born out of wedlock, who may have sworn an oath to the house since. */
function partnerOfAffair(state: GameState, npcId: string): Person | undefined {
  // A villager who is found but dead ends the search with nobody. The retainers are asked only
  // when no villager has this id, and their ids are turned back into resident ids for the
  // comparison.
  const npc = findNpcAnywhere(state, npcId);
  if (npc) return npc.alive ? personFromNpc(npc, `affair-${npcId}`, carrierBlood(state, npcId)) : undefined;
  return livingRetainers(state).find(({ id }) => residentIdOf(id) === npcId);
}

/** The child waits for the head to own it. */
function deliverChildOfAffair(state: GameState, rng: Rng, notes: string[]): void {
  if (!state.affair || !isDue(state, state.affair.conceivedDay)) return;
  const partner = partnerOfAffair(state, state.affair.npcId);
  // As with the house's own pregnancy, the affair is over even when no living partner is found.
  // The id was read above, before this line drops it.
  state.affair = null;
  if (!partner) return;
  const { person: head } = state;
  // The day alone is enough for the id, since the state holds one affair at a time.
  const child = createChildOfHouse(head, partner, rng, `bastard-${state.day}`, {
    omen: isOmenedHouse(state),
    siblings: state.children,
  });
  child.illegitimate = true;
  // `includes` compares by identity. A villager was turned into a new person just now, so they are
  // not among the retainers and enter the lineage as retired, while a sworn retainer is the very
  // object in the list and gets no status from here.
  recordLineageMember(state, partner, 'kin', state.retainers.includes(partner) ? {} : { status: 'retired' });
  recordBirth(state, child, head, partner);
  const isMother = partner.gender === 'female';
  // The child is not added to `state.children` here. If the partner is a man, the head is the
  // mother and gives the name.
  state.pendingBastard = { child, motherName: isMother ? partner.name : head.name };
  notes.push(
    isMother
      ? `Word reaches you — ${partner.name} has borne your child.`
      : `You have borne a child out of wedlock — ${partner.name}'s.`,
  );
}

/**
 * The father is sought in the mother's own list only, so a husband who lives in another list
 * counts as absent and no child is born.
 */
function deliverVillageChild(state: GameState, npcs: Npc[], mother: Npc, rng: Rng, notes: string[]): void {
  if (mother.pregnantSince === null || !isDue(state, mother.pregnantSince)) return;
  // Reset before the parents are checked, so a widow does not stay due and may conceive again if
  // she has a living husband later.
  mother.pregnantSince = null;
  const father = npcs.find((npc) => npc.id === mother.spouseId);
  if (!mother.alive || !father?.alive) return;
  const child = createNewbornNpc(rng, father, mother, `${mother.id}-b${state.day}`);
  // The list grows while the caller walks it, which is why the caller fixed its length beforehand.
  npcs.push(callApart(child, npcs));
  // Only births where the head is now are told. This needs `state.npcs` to be the same array as
  // the village's list, not a copy with equal content.
  if (npcs === state.npcs) notes.push(`A child is born to the ${familyNameOf(father)} house — ${child.name}.`);
}

/** At each season start while the head lives. */
export function rollHouseConception(state: GameState, rng: Rng, notes: string[]): void {
  const spouse = livingSpouse(state);
  if (!spouse || state.pregnancy || isHeadWithChild(state) || !canConceive(state)) return;
  const { person: head } = state;
  // The older of the two sets the chance: a head of 24 with a spouse of 38 rolls as 38.
  const olderAge = Math.max(head.ageYears, spouse.ageYears);
  const chance = conceptionChance(olderAge, livingChildren(state).length, fertilityFactor(head, spouse));
  if (!rng.chance(chance)) return;
  state.pregnancy = { conceivedDay: state.day };
  notes.push(`${motherOfHouse(state).name} is with child.`);
}

/** At each season start, in every settlement that has room. */
export function rollNpcConceptions(state: GameState, rng: Rng): void {
  const villages = Object.values(state.villages);
  for (const npcs of allNpcLists(state)) {
    // Villages are matched to lists by identity. A list that belongs to no village is measured as
    // a place with no houses.
    const village = villages.find((place) => place.npcs === npcs);
    // The dead take up no room. Room is checked once for each list and not after each conception,
    // so several wives can conceive in the same season even when only one place is left.
    if (livingCount(npcs) >= villageNpcCapacity(village ? houseIdsOfVillage(village).length : 0)) continue;
    const byId = new Map(npcs.map((npc) => [npc.id, npc]));
    for (const wife of npcs) {
      const husband = wife.spouseId === null ? undefined : byId.get(wife.spouseId);
      // The partner of the head's affair is left out, because her child is tracked in
      // `state.affair` and not in `pregnantSince`.
      if (!husband || wife.id === state.affair?.npcId || !mayConceive(wife, husband)) continue;
      const olderAge = Math.max(wife.age, husband.age);
      if (rng.chance(conceptionChance(olderAge, wife.childIds.length, fertilityFactor(wife, husband)))) {
        wife.pregnantSince = state.day;
      }
    }
  }
}

/**
 * The husband has a lower age limit but no upper one. A wife already with child is refused, since
 * a new conception would overwrite the day and put off the birth.
 */
function mayConceive(wife: Npc, husband: Npc): boolean {
  if (!wife.alive || !husband.alive || wife.gender !== 'female' || wife.pregnantSince !== null) return false;
  return wife.age >= ADULT_AGE && wife.age <= LAST_MOTHERHOOD_AGE && husband.age >= ADULT_AGE;
}
