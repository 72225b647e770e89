/*
 * Settles duels with made-up results and checks what they do to a life: honour, renown, health,
 * coin, bonds, bounty and the record. No blow is played here. A typical test copies the one sample
 * realm with freshLife, opens a duel that is then held in state.duel, and hands a result to fight,
 * which settles it. Some duels leave a next stage in the state, a verdict to give or another
 * round.
 */
import { expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { bountyIn, currentLordId } from '../crime/crime-record';
import { sampleRealm } from '../days/sample-realm';
import type { BoutResult } from '../records/duel';
import type { GameState } from '../state';
import { duelBoard } from '../venues/duel-board';
import { tournamentOfYear } from '../venues/tournament';
import { giveVerdict } from './duel-ends';
import {
  acceptChallenge,
  beginFormalDuel,
  drawSteelOn,
  duelTerms,
  enterTournament,
  settleDuel,
  stepIntoTheSquare,
  takeUpBokken,
} from './duels';

const realm = sampleRealm(1);
const AUTUMN = 65;
const NOON = 0.5;

function freshLife(): GameState {
  const state = structuredClone(realm);
  // In the copy, the people at hand must be the very list of the current village, so that what
  // happens to a neighbour shows in both.
  state.npcs = state.villages[state.currentVillageId]!.npcs;
  Object.assign(state.person, { honor: 50, health: 60, renown: 10 });
  Object.assign(state, { coin: 300, energy: 20, day: AUTUMN });
  return state;
}

const WON: BoutResult = {
  winner: 'player',
  reason: 'yielded',
  overkill: 1,
  winnerHurtFrac: 0,
  loserHurtFrac: 0.6,
  riposte: false,
};
const KILLED: BoutResult = { ...WON, reason: 'struck-down', overkill: 4 };
const LOST: BoutResult = { ...WON, winner: 'foe', loserHurtFrac: 0.9 };

/** Fights the duel that the game holds; a second word on it changes nothing. */
function fight(state: GameState, result: BoutResult, seed = 1) {
  const duel = state.duel!;
  // Duel and terms are taken before settling, because that may clear state.duel or put the next
  // stage there, and the second call needs the old ones again.
  const terms = duelTerms(state, duel, NOON)!;
  const told = settleDuel(state, duel, terms, result, createRng(seed))!;
  const after = JSON.stringify([state.coin, state.duelRecord, state.person]);
  expect(settleDuel(state, duel, terms, result, createRng(seed))).toBeNull();
  expect(JSON.stringify([state.coin, state.duelRecord, state.person])).toBe(after);
  return told;
}

const neighbour = (state: GameState) => state.npcs.find(({ age, role }) => age >= 25 && role === 'samurai')!;

it.each([
  [WON, 8],
  [LOST, 3],
])('a spar leaves the head as whole as before', (result, bond) => {
  const state = freshLife();
  const npc = neighbour(state);
  const before = npc.bond;
  takeUpBokken(state, npc);
  // Even the defeat with 0.9 of the life gone costs no health, and it still adds 3 to the bond.
  fight(state, result);
  expect(state.person.health).toBe(60);
  expect(npc.bond).toBe(before + bond);
});

// Honour starts at 50, so mercy costs 4 and a kill 8. The bounty also tells whether the neighbour
// lives: 0 goes with mercy, 500 with a kill.
it.each([
  ['mercy', { ...WON, spared: true as const }, 46, 0],
  ['a kill', KILLED, 42, 500],
])('steel in the street that ends in %s has its price', (_, result, honor, bounty) => {
  const state = freshLife();
  const npc = neighbour(state);
  drawSteelOn(state, npc);
  fight(state, result);
  expect(state.person).toMatchObject({ honor, renown: 13 });
  expect(npc.alive).toBe(bounty === 0);
  expect(bountyIn(state, currentLordId(state))).toBe(bounty);
});

test('nobody draws steel on a child, or without the strength for it', () => {
  const state = freshLife();
  const child = state.npcs.find(({ age }) => age < 12)!;
  expect([drawSteelOn(state, child), takeUpBokken(state, child)]).toEqual([null, null]);
  state.energy = 1;
  expect(drawSteelOn(state, neighbour(state))).toBeNull();
  // A refusal must come before anything is paid: honour is untouched and no duel is left behind.
  expect(state.person.honor).toBe(50);
  expect(state.duel).toBeUndefined();
});

test('the last chamber is no place to fight somebody below 18', () => {
  const state = freshLife();
  const foe = neighbour(state);
  const termsAt = (age: number) => {
    foe.age = age;
    return duelTerms(state, { kind: 'emperor', foeId: foe.id }, NOON);
  };
  expect([termsAt(17), termsAt(18)?.foe]).toEqual([null, foe]);
});

test.each([
  { spares: true, kills: 0, honor: 53, infamy: 0 },
  { spares: false, kills: 1, honor: 38, infamy: 10 },
])('a beaten challenger waits for the verdict, pays once, and is not fought again: %o', ({ spares, ...after }) => {
  const state = freshLife();
  const duelist = duelBoard(state).find(({ toTheDeath }) => !toTheDeath)!;
  beginFormalDuel(state, duelist);
  fight(state, WON);
  expect(state.coin).toBe(300 + duelist.purse);
  expect(state.duel).toEqual({ kind: 'verdict', duelistId: duelist.id });
  // Set back to 50, so that 53 and 38 show the verdict alone, 3 gained by mercy and 12 lost by the
  // kill, without what the victory did.
  state.person.honor = 50;
  giveVerdict(state, duelist, spares);
  expect(state.duel).toBeUndefined();
  expect(state.duelRecord).toMatchObject({ wins: 1, kills: after.kills, defeated: [duelist.id] });
  expect([state.person.honor, state.crime.infamy]).toEqual([after.honor, after.infamy]);
  expect(beginFormalDuel(state, duelist)).toBeNull();
});

test('three rounds lead to the title, whole before each; one defeat ends it', () => {
  const state = freshLife();
  const tournament = tournamentOfYear(state)!;
  expect(enterTournament(state, tournament)).not.toBeNull();
  expect(enterTournament(state, tournament)).toBeNull();
  for (const round of [0, 1, 2]) {
    expect(state.duel).toEqual({ kind: 'round', round });
    stepIntoTheSquare(state, round);
    fight(state, { ...WON, winnerHurtFrac: 0.5 });
    // Each win costs half the life, yet the next round begins at 100. After the last one there is
    // no next, so health is not checked.
    if (round < 2) expect(state.person.health).toBe(100);
  }
  expect(state.duel).toBeUndefined();
  expect(state.tournaments.titles).toBe(1);
  expect(state.coin).toBe(300 - 100 + tournament.prizeMon);

  // Goes straight into the last round again, without a second entry, to see a defeat there.
  stepIntoTheSquare(state, 2);
  expect(fight(state, LOST).lines.join()).toContain('Second sword of the tournament');
  expect(state.duel).toBeUndefined();
});

test('a challenge of the road is a duel with its own stakes', () => {
  const state = freshLife();
  expect(acceptChallenge(state, 'wandering-swordsman/decline')).toBe(false);
  expect(acceptChallenge(state, 'wandering-swordsman/accept')).toBe(true);
  const { lines } = fight(state, { ...WON, riposte: true, winnerHurtFrac: 0.4 });
  expect(state.person).toMatchObject({ renown: 20, honor: 53 });
  // The loss is reckoned from the state, so the line must name what was really taken from the 60,
  // whatever the amount.
  expect(lines, 'a victory is not for nothing').toContain(`Health −${60 - state.person.health}.`);
});
