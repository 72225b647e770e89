/*
 * Plays fights on open ground from beginning to end without fighting them: a life is cloned from
 * one sample realm, a request is made for the kind of fight, the battle's outcome is written in by
 * hand, and the settling is run with known seeds. The first group checks rules that hold for all
 * six kinds and three outcomes; the later tests take one kind each and look at what is special to
 * it. Since verdicts are rolled, a test runs through many seeds and asks what is true of the lives
 * that result.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng, withChance } from '../base/rng';
import { bountyIn, currentLordId } from '../crime/crime-record';
import { sampleRealm } from '../days/sample-realm';
import { makeStandInNpc } from '../people/npc-factory';
import type { EncounterContext, FieldBattle } from '../records/combat';
import type { GameState } from '../state';
import { questFoeEncounter } from '../undertakings/quest-foes';
import { newQuest } from '../undertakings/quests';
import { beginEncounter, type EncounterRequest, settleEncounter } from './encounters';

/**
 * Built once and never played in; each life is a clone, so no fight can leak into the next.
 */
const realm = sampleRealm(1);
const PURSE = 200;
const ENDS = ['won', 'lost', 'retreated'] as const;

function freshLife(): GameState {
  const state = structuredClone(realm);
  // Makes the residents and the village's list one and the same array, so a person changed through
  // one is changed in the other.
  state.npcs = state.villages[state.currentVillageId]!.npcs;
  // Honor in the middle leaves room for the loss that a flight brings, so the expected difference
  // is not cut off at a limit.
  Object.assign(state.person, { honor: 50, health: 100 });
  state.coin = 100;
  return state;
}

/**
 * A function, because a fight changes its foe and each life needs a new one.
 */
const bandit = () => makeStandInNpc('bandit-1', 'a road bandit', 'talvo', 45, 30);

function request(state: GameState, kind: EncounterContext['kind']): EncounterRequest {
  // The first grown samurai in the list. The test about the kin picks its father by the same
  // condition and so gets the same man.
  const guard = state.npcs.find(({ role, age }) => role === 'samurai' && age >= 18)!;
  const foe = kind === 'guard' || kind === 'grudge' ? guard : bandit();
  const context: EncounterContext = { kind, reopen: true };
  if (kind === 'road') context.enc = { kind: 'bandits', foe, factionId: null, purse: PURSE, toll: 80 };
  // Here the purse lies in the context itself, where `settleByKind` looks for it when there is no
  // `enc`.
  if (kind === 'caravan') Object.assign(context, { purse: PURSE, factionId: currentLordId(state) });
  if (kind === 'quest') {
    const quest = newQuest({
      id: 'hunt',
      kind: 'bounty-outlaw',
      title: 'The Bounty on Heita',
      giver: 'the magistrate',
      originVillageId: 'home',
      takenDay: 0,
      steps: ['Find him.', 'Bring him down.', 'Return for the bounty.'],
      stage: state.day === 1 ? 0 : 1,
      foeName: 'Heita',
      foeKenjutsu: 45,
      foeHealth: 80,
      rewardMon: 5 * PURSE,
    });
    state.quests = [quest];
    const enc = questFoeEncounter(quest);
    return { title: '', foe: enc.foe, deathHow: 'cut down', context: { ...context, questId: 'hunt', enc } };
  }
  return { title: '', foe, deathHow: 'cut down', context, ...(kind === 'beast' && { beast: 'bear' as const }) };
}

function end(battle: FieldBattle, status: (typeof ENDS)[number]): void {
  battle.status = status;
  // Unit 0 is the head and unit 1 the foe. The loser is set to 0 hp; a head who retreats keeps 70.
  battle.units[status === 'won' ? 1 : 0]!.hp = status === 'retreated' ? 70 : 0;
}

const KINDS = ['guard', 'grudge', 'caravan', 'beast', 'quest', 'road'] as const;

describe.each(KINDS)('a fight of the kind "%s"', (kind) => {
  it.each(ENDS)('that is %s is settled once, and money, deaths and honor are as told', (status) => {
    // Six kinds, three outcomes and 30 seeds make 540 fights.
    for (let seed = 0; seed < 30; seed++) {
      const state = freshLife();
      const asked = request(state, kind);
      const { battle } = beginEncounter(state, asked);
      // A battle still being fought must not settle, and must stay in the state for the real
      // settling below.
      expect(withChance(state, (rng) => settleEncounter(state, rng))).toBeNull();
      end(battle, status);
      // Cloned, so that the old record stays apart from whatever the settling writes into it.
      const before = structuredClone({ coin: state.coin, record: state.duelRecord, honor: state.person.honor });
      const told = settleEncounter(state, createRng(seed))!;
      expect(settleEncounter(state, createRng(seed))).toBeNull();

      const { wins, losses } = state.duelRecord;
      expect(wins + losses).toBe(before.record.wins + before.record.losses + 1);
      expect(told.won).toBe(status === 'won');
      const words = told.lines.join(' ');
      const taken = state.coin - before.coin;
      // Coin and words have to agree: either the lines name the purse and it was taken, or
      // neither.
      expect(taken).toBe(words.includes(`${PURSE} 文`) ? PURSE : 0);
      if (status !== 'won') expect(taken).toBe(0);
      // Running from a person costs 6 honor, from a beast nothing.
      const shame = status === 'retreated' && kind !== 'beast' ? 6 : 0;
      expect(state.person.honor).toBe(before.honor - shame);
      expect(told.journal.some((line) => line.includes('dies of wounds, cut down.'))).toBe(!state.person.alive);
      expect(state.ancestors.length).toBe(state.person.alive ? 0 : 1);
      // No line may open with a small letter, which a name such as "a road bandit" would cause if
      // it were put first as it stands. An empty line fails as well.
      for (const line of [told.heading, ...told.lines, ...told.journal]) expect(line).toMatch(/^[^a-z]/);
    }
  });
});

/** Settles the same fight from many seeds, and returns the lives that pass the test. */
function livesAfter(
  kind: EncounterContext['kind'],
  status: (typeof ENDS)[number],
  prepare?: (state: GameState) => void,
) {
  return Array.from({ length: 60 }, (_, seed) => {
    const state = freshLife();
    // Has to run before `request`, which picks the foe and the quest's stage from the state.
    prepare?.(state);
    const asked = request(state, kind);
    end(beginEncounter(state, asked).battle, status);
    return { state, foe: asked.foe, told: settleEncounter(state, createRng(seed))! };
  });
}

test('a guard fights in the open as the samurai he is in a duel', () => {
  const state = freshLife();
  const { battle } = beginEncounter(state, request(state, 'guard'));
  expect(battle.units[1]!.model).toMatch(/^samurai/);
});

test('a guard who falls is murder; one who clings to life is not', () => {
  const ends = livesAfter('guard', 'won');
  const bounties = ends.map(({ state, foe }) => [foe.alive, bountyIn(state, currentLordId(state))]);
  // The pairs become strings so that the set can merge equal ones. Equality then asks for two
  // things: both outcomes turn up among the 60 seeds, and no third does.
  expect(new Set(bounties.map(String))).toEqual(new Set(['false,500', 'true,0']));
});

test('whoever carries a price is taken alive by a guard, and by nobody else', () => {
  const wanted = (state: GameState) => {
    // A price with the current lord, under whose law the guard judges.
    state.crime.bounties[currentLordId(state)!] = 300;
  };
  for (const { state, told } of livesAfter('guard', 'lost', wanted)) {
    expect(state.person.alive).toBe(true);
    expect(told.heading).toBe('Taken');
    expect(state.jailerId).toBe(currentLordId(state));
  }
  for (const { state } of livesAfter('guard', 'lost')) expect(state.jailerId).toBeUndefined();
});

test('the kin of a slain guard swear vengeance, and an avenger who is only beaten has had enough', () => {
  const slain = livesAfter('guard', 'won', (state) => {
    const [father, son] = state.npcs.filter(({ role, age }) => role === 'samurai' && age >= 18);
    // The tie is written on both sides, father to son and son to father.
    son!.parentIds = [father!.id];
    father!.childIds = [son!.id];
  }).filter(({ foe }) => !foe.alive);
  // Without this, an empty list would pass the loop below unseen.
  expect(slain.length).toBeGreaterThan(0);
  for (const { state } of slain) expect(state.npcs.some(({ grudge }) => grudge)).toBe(true);

  const beaten = livesAfter('grudge', 'won', (state) => {
    // Given to everybody, so whoever `request` picks as avenger carries one that can be seen to
    // vanish.
    for (const npc of state.npcs) npc.grudge = true;
  }).filter(({ foe }) => foe.alive);
  expect(beaten.length).toBeGreaterThan(0);
  for (const { foe, state } of beaten) {
    expect(foe.grudge).toBeUndefined();
    expect(state.crime.bounties).toEqual({});
  }
});

test('the outlaw of a quest keeps his wounds, and the quest goes on once he is beaten', () => {
  for (const { state } of livesAfter('quest', 'retreated')) {
    // The foe was not hurt in this battle, so the 80 he came with are written back to the quest.
    expect(state.quests[0]).toMatchObject({ stage: 1, foeHealth: 80 });
  }
  const onTheWay = (state: GameState) => {
    state.day = 1;
  };
  for (const { state, told } of livesAfter('quest', 'won', onTheWay)) {
    // From stage 0 straight to 2: the step in between is skipped.
    expect(state.quests[0]).toMatchObject({ stage: 2, foeHealth: 0 });
    expect(told.lines.join()).toContain('Return for the bounty.');
  }
});

test('a beast that is felled stays down, and as much of it is taken as can be carried', () => {
  for (const { state, foe, told } of livesAfter('beast', 'won')) {
    expect(foe.alive).toBe(false);
    const carried = Object.values(state.cargo).reduce((sum, count) => sum + count, 0);
    // Adds up the counts told before each "×", as in 2 and 3 making 5, to compare them with what
    // lies in the hold.
    const taken = [...told.lines.join().matchAll(/(\d+)×/g)].reduce((sum, [, count]) => sum + Number(count), 0);
    expect(carried).toBe(taken);
  }
});

test('whoever has the long hunt in the blood takes it into every fight', () => {
  const state = freshLife();
  state.person.blood = { lines: { emishi: 80 }, genes: null };
  const [head] = beginEncounter(state, request(state, 'beast')).battle.units;
  // The bonus is already on the head's unit when the battle is made; the factor is compared
  // loosely because it is a computed fraction.
  expect(head!.hunt).toEqual({ reachBonus: 2, damageMult: expect.closeTo(1.2) });
});
