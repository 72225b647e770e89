/*
 * Checks the autumn tournament from its announcement through entry to the prize, and the duel
 * board beside it. A small hand-made state from `autumn` feeds the tournament cases. Much of what
 * is checked is repeatability: the same seed and year, or season, must give the same result
 * however often it is asked for.
 */
import { describe, expect, it } from 'vitest';
import { createPerson, zeroSkillBlock } from '../people/person';
import type { GameState } from '../state';
import { duelBoard } from './duel-board';
import { payTournamentEntry, tournamentHere, tournamentOfYear, winTournament } from './tournament';

/**
 * Builds only the fields the tournament code reads, hence the cast at the end. `changes` is spread
 * last so that a case can override any default.
 */
function autumn(changes: Partial<GameState> = {}): GameState {
  const person = createPerson({
    id: 'h',
    name: 'Ota Sen',
    gender: 'female',
    ageYears: 20,
    baseStats: zeroSkillBlock(),
  });
  // Two castle towns that are seats and one hamlet that is not, so only 'a' and 'b' may be host.
  const nodes = ['a', 'b', 'c'].map((id) => ({
    villageId: id,
    name: id,
    lordId: `lord-${id}`,
    archetype: id === 'c' ? 'farming-hamlet' : 'castle-town',
    isCastleSeat: id !== 'c',
  }));
  const purse = { coin: 150, inventory: [], tournaments: { entered: [], titles: 0 }, house: { prestige: 0 } };
  const sworn = { service: { factionId: null, rank: 0, favor: 0 }, crime: { standing: {} } };
  return { day: 60, seed: 7, scene: 'village', overworld: { nodes }, person, ...purse, ...sworn, ...changes } as never;
}

// Autumn covers days 60 to 89 of a 120-day year, both ends included. Day 180 is day 60 of year 1,
// an odd year, which brings the other blade.
it.each([
  { day: 59, blade: undefined },
  { day: 60, blade: 'blade-shirasagi' },
  { day: 89, blade: 'blade-shirasagi' },
  { day: 90, blade: undefined },
  { day: 180, blade: 'blade-yamakaze' },
])('on day $day the prize is $blade', ({ day, blade }) => {
  expect(tournamentOfYear(autumn({ day }))?.bladeId).toBe(blade);
});

it('is offered in its host’s town only, and entered once', () => {
  const state = autumn();
  const tournament = tournamentOfYear(state)!;
  // Which of the two it is depends on the seed, so the case follows the host instead of naming it.
  expect(['a', 'b']).toContain(tournament.hostVillageId);
  state.currentVillageId = tournament.hostVillageId;
  expect(tournamentHere(state)).toEqual(tournament);
  expect(tournamentHere({ ...state, scene: 'worldmap' })).toBeNull();
  expect(payTournamentEntry(state, tournament).ok).toBe(true);
  expect(payTournamentEntry(state, tournament).reason).toBe('You have already taken your place this year.');
  // Another id passes the check for a second entry and fails on the purse: 150 − 100 leaves 50,
  // below the fee.
  expect(payTournamentEntry(state, { id: 'next' }).reason).toBe('The entry fee is 100 文.');
  expect(state.coin).toBe(50);
});

// The seat flags are turned round, so the host loses its own and the others, even the hamlet, hold
// one. The result must not move, because hosts are chosen by archetype while castle towns exist.
it('stays where it was called when a lord is driven out of his castle that autumn', () => {
  for (let year = 0; year < 12; year++) {
    const state = autumn({ day: 60 + 120 * year });
    const called = tournamentOfYear(state)!;
    for (const node of state.overworld.nodes) node.isCastleSeat = node.villageId !== called.hostVillageId;
    expect(tournamentOfYear(state)).toEqual(called);
  }
});

// The first win brings 150 + 1000 = 1150. The second adds 1000 and another 500 in place of the
// blade, making 2650, and the inventory still holds it once.
it('pays a champion who has the blade already in coin', () => {
  const state = autumn();
  const tournament = tournamentOfYear(state)!;
  expect(winTournament(state, tournament)[1]).toMatch(/^Shirasagi passes into the house — /);
  expect(state.coin).toBe(1150);
  winTournament(state, tournament);
  expect(state.coin).toBe(2650);
  expect(state.inventory).toEqual(['blade-shirasagi']);
});

describe('the duel board', () => {
  it('changes with the season and the world, and with nothing else', () => {
    // Name and skill are joined, so a change in either one counts as a different board.
    const names = (day: number, seed = 7) => duelBoard({ day, seed }).map((duelist) => duelist.name + duelist.kenjutsu);
    expect(names(30)).toEqual(names(59));
    expect(names(30)).not.toEqual(names(60));
    expect(names(30)).not.toEqual(names(30, 8));
  });

  it('never calls two swordsmen by one name', () => {
    // Steps through 100 seasons of 30 days, or 25 years; a set of three names means that none was
    // repeated on a board.
    for (let day = 0; day < 3000; day += 30) {
      expect(new Set(duelBoard({ day, seed: 7 }).map(({ name }) => name)).size).toBe(3);
    }
  });
});
