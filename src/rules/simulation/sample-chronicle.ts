/** A house that lives by itself for as long as one likes, for tests and measurements: the days, and a head's choices. */

import {
  advanceBetrothals,
  betrothalCandidates,
  birthGrandchildren,
  canBetrothTo,
  createBetrothal,
  rollInLawPregnancies,
} from '../core/betrothals';
import { acknowledgeBastard, refuseBastard } from '../core/birth-notices';
import { canHaveAffair, copyTraitsToSpouseNpc } from '../core/bonds';
import { isSeasonStart, isYearStart } from '../core/calendar';
import { paySeasonStipends } from '../core/court';
import { rollIllness, rollOldAgeDeaths } from '../core/deaths';
import { adultChildrenByAge, livingChildren, livingSpouse } from '../core/household';
import { marriageBlocker, welcomeSpouse } from '../core/marriage';
import { healNpcsSeasonal } from '../core/mortality';
import { allNpcLists } from '../core/npc-lookup';
import { driftNpcStatsMonthly } from '../core/npc-stats';
import { yearlyNpcTraitOnset } from '../core/npc-traits';
import { addSettlers } from '../core/population';
import { pruneCarriers, spawnRareBloodCarriers } from '../core/rare-blood';
import { adoptableChildren, adoptChild, retainerCandidates, takeRetainer } from '../core/retainers';
import { type Rng, rngFromState } from '../core/rng';
import { samplePerson } from '../core/sample-house';
import { startNewHead, succeedByHeir } from '../core/succession';
import { yearlyHouseholdTraits } from '../core/trait-growth';
import { getTrait } from '../core/traits';
import type { GameState } from '../state';
import { deliverDueBirths, rollHouseConception, rollNpcConceptions } from './births';
import { ageHousehold, ageVillagers, collectTutorFees, healHousehold, trainHousehold } from './household';

/** What the people of the province go through in one day, in the order of the game's own days. */
export function passDayOfPeople(state: GameState, rng: Rng): string[] {
  // All rolls of the day draw from the one `rng`, so moving a step, or visiting the villages in
  // another order, changes the later draws of the run.
  const notes: string[] = [];
  // Counted up first, so the tests for year and season and all steps below work with the new day.
  state.day += 1;
  healHousehold(state);
  trainHousehold(state, getTrait, notes);
  if (isYearStart(state.day)) {
    // Ageing comes before the yearly traits and the deaths of old age, so both go by what it
    // leaves behind.
    ageHousehold(state, notes);
    ageVillagers(state, notes);
    yearlyHouseholdTraits(state, notes);
    notes.push(...yearlyNpcTraitOnset(allNpcLists(state), state.npcs));
    copyTraitsToSpouseNpc(state.npcs, state.spouse);
    notes.push(...rollOldAgeDeaths(state, rng, getTrait).notes);
  }
  deliverDueBirths(state, rng, notes);
  notes.push(...advanceBetrothals(state), ...birthGrandchildren(state, rng));
  if (isSeasonStart(state.day)) {
    healNpcsSeasonal(state);
    notes.push(...rollIllness(state, rng, getTrait).notes);
    collectTutorFees(state, notes);
    notes.push(...paySeasonStipends(state));
    // The head may have died earlier on this same day, and a successor is found only after this
    // function has returned.
    if (state.person.alive) rollHouseConception(state, rng, notes);
    rollNpcConceptions(state, rng);
    rollInLawPregnancies(state, rng);
    for (const village of Object.values(state.villages)) addSettlers(rng, village, state.day);
    pruneCarriers(state);
    notes.push(...spawnRareBloodCarriers(state, rng));
    driftNpcStatsMonthly(allNpcLists(state), state.day);
  }
  return notes;
}

/** Lives on for so many days; the head's choices come after each day, as a player's would. */
export function chronicle(state: GameState, days: number, eachDay?: (notes: string[]) => void): void {
  // Picks up the stored generator state, so two calls of 10 days draw the same as one of 20.
  const rng = rngFromState(state.rngState);
  for (let day = 0; day < days; day++) {
    const notes = passDayOfPeople(state, rng);
    if (!state.person.alive) notes.push(...passOnHeadship(state));
    else if (isSeasonStart(state.day)) keepHouse(state);
    // Written back every day and before `eachDay`, so a save made there or between two calls goes
    // on with the right draws.
    state.rngState = rng.getState();
    eachDay?.(notes);
  }
}

function passOnHeadship(state: GameState): string[] {
  // Without an adult child `notes` stays undefined, and the house goes on under a newly made head;
  // the same happens if `succeedByHeir` gives nothing.
  const heir = adultChildrenByAge(state)[0];
  const notes = heir && succeedByHeir(state, heir.id);
  return notes ?? startNewHead(state, samplePerson({ id: 'player', name: `Mikura Year${state.day}` }));
}

const SEASON_INCOME = 400;

/** The head travels, marries, matches the children, takes people in, and is not always faithful. */
function keepHouse(state: GameState): void {
  state.coin += SEASON_INCOME;
  const villageIds = Object.keys(state.villages);
  // The index is whole only on days divisible by 30. With seven villages, day 90 gives 3 and day
  // 240 gives 8 % 7 = 1. The order of the keys decides the journey, so a save has to keep it.
  state.currentVillageId = villageIds[(state.day / 30) % villageIds.length]!;
  // The list itself is taken, not a copy, so the changes below reach the village.
  state.npcs = state.villages[state.currentVillageId]!.npcs;

  const bride = livingSpouse(state) ? undefined : state.npcs.find((npc) => marriageBlocker(state, npc) === null);
  if (bride) welcomeSpouse(state, bride);
  for (const child of livingChildren(state)) {
    const match = betrothalCandidates(state, child).find((npc) => canBetrothTo(state, child, npc).ok);
    if (match) createBetrothal(state, child, match);
  }
  // Asked anew each season, which brings at most one adopted child per visit.
  if (livingChildren(state).length < 2) {
    const orphan = adoptableChildren(state)[0];
    if (orphan) adoptChild(state, orphan);
  }
  const follower = retainerCandidates(state)[0];
  // A bond of 0 grows to 20, 40 and 60 over three visits, and the fourth takes the follower in, if
  // the same one comes first each time.
  if (follower && follower.bond >= 60) takeRetainer(state, follower);
  else if (follower) follower.bond += 20;

  // Days divisible by 60 bring acknowledgement. `refuseBastard` is also called when nothing is
  // pending and has to bear that.
  if (state.pendingBastard && state.day % 60 === 0) acknowledgeBastard(state);
  else refuseBastard(state);
  const { gender, ageYears } = state.person;
  // The bond of 100 is set on a copy, so the question ignores the real bond and leaves it
  // unchanged.
  const lover = state.npcs.find((npc) => canHaveAffair({ ...npc, bond: 100 }, gender, ageYears).ok);
  if (lover && !state.affair && state.day % 1200 === 0) state.affair = { npcId: lover.id, conceivedDay: state.day };
}
