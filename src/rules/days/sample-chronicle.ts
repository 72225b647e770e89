/** A house that lives by itself for as long as one likes, for tests and measurements: the days, and a head's choices. */
import { isSeasonStart } from '../base/calendar';
import { withChance } from '../base/rng';
import { betrothalCandidates, canBetrothTo, createBetrothal } from '../family/betrothals';
import { acknowledgeBastard, refuseBastard } from '../family/birth-notices';
import { adultChildrenByAge, livingChildren, livingSpouse } from '../family/household';
import { marriageBlocker, welcomeSpouse } from '../family/marriage';
import { adoptableChildren, adoptChild, retainerCandidates, takeRetainer } from '../family/retainers';
import { samplePerson } from '../family/sample-house';
import { startNewHead, succeedByHeir } from '../family/succession';
import { canHaveAffair } from '../people/bonds';
import { getTrait } from '../people/traits';
import type { GameState } from '../state';
import { simulateDays } from './day-loop';

/** Lives on for so many days; the head's choices come after each day, as a player's would. */
export function chronicle(state: GameState, days: number, eachDay?: (notes: string[]) => void): void {
  for (let day = 0; day < days; day++) {
    // Simulates one day at a time, so that the head's choices can fall between two days.
    const { notes } = withChance(state, (rng) => simulateDays(state, 1, { rng, catalogue: [], traitLookup: getTrait }));
    // On the day of a death the succession takes the place of the season's choices, and its notes
    // join those of the same day before the callback sees them.
    if (!state.person.alive) notes.push(...passOnHeadship(state));
    else if (isSeasonStart(state.day)) keepHouse(state);
    eachDay?.(notes);
  }
}

/**
 * The first adult child inherits. Without one, or when the succession gives back nothing, a new
 * head begins who carries the current day in the name.
 */
function passOnHeadship(state: GameState): string[] {
  const heir = adultChildrenByAge(state)[0];
  const notes = heir && succeedByHeir(state, heir.id);
  return notes ?? startNewHead(state, samplePerson({ id: 'player', name: `Mikura Year${state.day}` }));
}

const SEASON_INCOME = 400;

/** The head travels, marries, matches the children, takes people in, and is not always faithful. */
function keepHouse(state: GameState): void {
  state.coin += SEASON_INCOME;
  const villageIds = Object.keys(state.villages);
  // Moves one settlement on each season: with six of them, day 30 leads to index 1 and day 180
  // back to 0. This relies on seasons starting on multiples of 30, as a fraction would find no id.
  state.currentVillageId = villageIds[(state.day / 30) % villageIds.length]!;
  // The list itself is handed over, not a copy, so that changes to residents reach the village.
  state.npcs = state.villages[state.currentVillageId]!.npcs;

  const bride = livingSpouse(state) ? undefined : state.npcs.find((npc) => marriageBlocker(state, npc) === null);
  if (bride) welcomeSpouse(state, bride);
  for (const child of livingChildren(state)) {
    const match = betrothalCandidates(state, child).find((npc) => canBetrothTo(state, child, npc).ok);
    if (match) createBetrothal(state, child, match);
  }
  // At most one orphan is taken in each season.
  if (livingChildren(state).length < 2) {
    const orphan = adoptableChildren(state)[0];
    if (orphan) adoptChild(state, orphan);
  }
  const follower = retainerCandidates(state)[0];
  // A first candidate with bond 30 rises to 50, then 70, and is taken in on the third call if
  // still first.
  if (follower && follower.bond >= 60) takeRetainer(state, follower);
  else if (follower) follower.bond += 20;

  // A child waiting on day 60 or 120 is owned, one on day 30 or 90 refused.
  if (state.pendingBastard && state.day % 60 === 0) acknowledgeBastard(state);
  else refuseBastard(state);
  const { gender, ageYears } = state.person;
  // The bond is raised on a copy only, so the lover's real feelings neither matter nor change.
  const lover = state.npcs.find((npc) => canHaveAffair({ ...npc, bond: 100 }, gender, ageYears).ok);
  if (lover && !state.affair && state.day % 1200 === 0) state.affair = { npcId: lover.id, conceivedDay: state.day };
}
