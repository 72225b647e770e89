/*
 * Plays duels step by step through openBout and advanceBout, at sixty steps a second and without a
 * page, and checks what happens in them and how they end. The small tests start from facing, which
 * brings a bout into its fight phase with a foe that has no mind; they script the player's deeds
 * with act, let time pass with run and prepare the foe's blow with threaten. run gathers the
 * events as it goes, since each step empties the list. Later tests open bouts directly, to take
 * them up again or to fight a foe who thinks.
 */
import { expect, test } from 'vitest';
import type { DuelTemperament } from '../../data/combat/duel-tuning';
import type { FighterSpec } from '../records/duel';
import { advanceBout, type DuelDeed, type DuelHands, openBout, standingOf } from './duel';
import { setAct } from './duel-blows';
import type { DuelBout, DuelFighter } from './duel-bout';
import { duelTemperament, makeMind } from './duel-mind';

const STEP = 1 / 60;
const REST: DuelHands = { move: 0, guard: null, deeds: [] };

const spec = (given: Partial<FighterSpec> = {}): FighterSpec => ({
  name: 'Somebody',
  gender: 'male',
  role: 'talvo',
  kenjutsu: 50,
  constitution: 50,
  healthFrac: 1,
  style: null,
  firstStrike: null,
  tenguLeap: false,
  ...given,
});

/** A fight that has just begun, the two in reach of each other, and a foe who does nothing by himself. */
function facing({ mode = 'yield' as DuelBout['mode'], player = spec(), foe = spec() } = {}): DuelBout {
  const bout = openBout({ mode, arena: 'road', player, foe }, 5);
  while (bout.phase === 'entry') advanceBout(bout, REST, STEP);
  bout.foe.x = bout.player.x + 90;
  // Without a mind, fight skips think and hands the foe move 0 and no guard, so he does only what
  // a test sets on him.
  Object.assign(bout.foe, { mind: null });
  return bout;
}

const act = (bout: DuelBout, ...deeds: DuelDeed[]) => advanceBout(bout, { ...REST, deeds }, STEP);
const cut = (line: 'high' | 'mid' | 'low', heavy = false): DuelDeed => ({ kind: 'cut', line, heavy });

function run(bout: DuelBout, seconds: number, hands: DuelHands = REST): string[] {
  const seen: string[] = [];
  for (let t = 0; t < seconds; t += STEP) {
    advanceBout(bout, hands, STEP);
    seen.push(...bout.events.map(({ kind }) => kind));
  }
  return seen;
}

/** The foe's cut comes down in `windup` seconds. */
function threaten(foe: DuelFighter, line: 'high' | 'mid' | 'low', windup: number, heavy = false): void {
  // The cut is set up by hand and not through startAttack. windupUsed must match the time given to
  // setAct, because effectiveParryWindow reckons from it how long the cut could be read.
  Object.assign(foe, { line, heavy, windupUsed: windup });
  setAct(foe, 'windup', windup);
}

// By effectiveParryWindow a windup of 0.42 seconds leaves at most 0.42 * 0.7 = 0.294 to parry, so
// a guard 0.3 before the blow is too early at any skill and only blocks. 0.1 is in time for a
// fighter who is not exhausted, since parryWindow starts from 0.1. The last two rows keep that
// good moment and change one thing each, the line or the weight of the cut.
test.each([
  ['late', 0.1, 'high', false, 'parry'],
  ['early', 0.3, 'high', false, 'block'],
  ['on another line', 0.1, 'low', false, 'hit'],
  ['against a heavy cut', 0.1, 'high', true, 'hit'],
] as const)('a guard raised %s: the cut ends in a %s', (_, before, guard, heavy, end) => {
  const bout = facing();
  run(bout, 0.5);
  threaten(bout.foe, 'high', 0.42, heavy);
  run(bout, 0.42 - before);
  expect(run(bout, before + 0.1, { ...REST, guard })).toContain(end);
});

test('a guard that jumps from line to line no longer parries', () => {
  const bout = facing();
  threaten(bout.foe, 'high', 0.42);
  run(bout, 0.25);
  // Each turn takes three steps, 0.05 seconds, so the guard reaches the right line less than 0.1
  // seconds before the blow. By its timing that would be a parry; the changes of line turn it into
  // a block.
  for (const guard of ['low', 'mid'] as const) run(bout, 0.04, { ...REST, guard });
  expect(run(bout, 0.2, { ...REST, guard: 'high' })).toContain('block');
});

test('a block leaves the last of life', () => {
  const bout = facing();
  bout.player.hp = 2;
  threaten(bout.foe, 'mid', 0.42);
  run(bout, 0.6, { ...REST, guard: 'mid' });
  expect(bout.player.hp).toBe(1);
  expect(bout.result).toBeNull();
});

test('cuts that land follow each other four times, each lighter and harder on the breath', () => {
  const bout = facing({ foe: spec({ constitution: 255, kenjutsu: 0 }), player: spec({ constitution: 255 }) });
  const { player, foe } = bout;
  const depths: number[] = [];
  const breath: number[] = [];
  for (let n = 0; n < 900 && depths.length < 5; n++) {
    // Restored before each step, so that neither a beaten foe nor a growing distance ends the
    // chain: isFree lets a fighter cut again out of a recovery only if the last blow connected.
    foe.hp = foe.p.maxHealth;
    foe.x = player.x + 90;
    const before = player.st;
    act(bout, cut('mid'));
    if (bout.events.some(({ kind }) => kind === 'windup')) {
      depths.push(player.chain);
      breath.push(Math.round(before - player.st));
    }
  }
  // mayAttack ends a chain at maxDepth, so after depth 3 the next cut begins from idle at 0. The
  // breath it takes is not checked.
  expect(depths).toEqual([0, 1, 2, 3, 0]);
  expect(breath.slice(0, 4)).toEqual([14, 18, 24, 31]);
});

test('a cut asked for a moment too early still comes, an earlier one does not', () => {
  // A press during hitstun waits in the buffer for a short while. It outlasts a stun of 0.12
  // seconds and becomes a windup, but has lapsed when one of 0.3 ends. The look comes 0.05 seconds
  // after the stun.
  const early = (seconds: number) => {
    const bout = facing();
    setAct(bout.player, 'hitstun', seconds);
    act(bout, cut('low'));
    run(bout, seconds + 0.05);
    return bout.player.act;
  };
  expect([early(0.12), early(0.3)]).toEqual(['windup', 'idle']);
});

test('a step back goes through a blow, and one around the foe opens its guard', () => {
  const bout = facing();
  threaten(bout.foe, 'mid', 0.15);
  act(bout, { kind: 'step', around: 0 });
  expect(run(bout, 0.3)).toContain('whiff');

  // The two begin at opposite depths, so the first step around merely brings them into line; it
  // takes a second one to open the foe's side.
  const flank = facing();
  act(flank, { kind: 'step', around: 1 });
  expect(flank.foe.exposedT, 'it only falls into line').toBe(0);
  run(flank, 0.5);
  act(flank, { kind: 'step', around: -1 });
  expect(flank.foe.exposedT).toBeGreaterThan(0.7);
});

test('the first strike of an old blood is met by no guard, once', () => {
  const bout = facing({ player: spec({ firstStrike: { unparryable: true, damage: 1.5 } }) });
  const { player, foe } = bout;
  const mind = makeMind(foe.spec);
  const profile = { ...mind.profile, readWindup: 0 };
  // Both strikes meet the same foe, set back to 80 life, a guard on the cut's own line and a
  // distance of 90. A different outcome can only come from what the bout remembers of the first.
  const strikeAtGuard = () => {
    Object.assign(foe, {
      hp: 80,
      guard: 'mid',
      guardIntent: 'mid',
      x: player.x + 90,
      mind: { ...mind, profile, thinkT: 99 },
    });
    act(bout, cut('mid'));
    return run(bout, 0.8);
  };
  expect(strikeAtGuard()).toContain('hit');
  expect(strikeAtGuard()).toContain('block');
});

test.each([
  ['yield', 'yielded', 'beat'],
  ['spar', 'yielded', 'beat'],
  ['steel', 'struck-down', 'choice'],
] as const)('a fatal cut on %s terms: %s', (mode, reason, phase) => {
  const bout = facing({ mode });
  bout.foe.hp = 1;
  act(bout, cut('high'));
  run(bout, 0.4);
  expect(bout.phase).toBe(phase);
  // On steel terms the end is kept in pending until the player has chosen; on the others it stands
  // in result at once.
  expect(bout.result ?? bout.pending).toMatchObject({ winner: 'player', reason, loserHurtFrac: 1, overkill: 4 });
});

test.each([
  ['kill', { reason: 'struck-down', overkill: 4 }, 'dead'],
  ['spare', { reason: 'yielded', spared: true }, 'yield'],
] as const)('the player may %s a beaten foe, but not in the heat of the moment', (kind, result, foeAct) => {
  const bout = facing({ mode: 'steel' });
  bout.foe.hp = 1;
  act(bout, cut('high'));
  run(bout, 0.8);
  act(bout, { kind });
  expect(bout.phase).toBe('choice');
  run(bout, 1);
  act(bout, { kind });
  // Long enough for the beat and the wipe either way: sparing takes 1.4 + 0.75 seconds, killing
  // takes the slowed swing and then 1.9 + 0.75.
  run(bout, 4);
  expect(bout.result).toMatchObject(result);
  expect(bout.foe.act).toBe(foeAct);
  expect(bout.phase).toBe('result');
});

test('one may give up or run, but not from what takes no surrender', () => {
  const ends = (mode: DuelBout['mode'], kind: 'flee' | 'concede', foe = spec()) => {
    const bout = facing({ mode, foe });
    act(bout, { kind });
    return bout.result?.reason;
  };
  const wolf = spec({ beast: 'wolf' });
  expect([ends('steel', 'flee'), ends('yield', 'flee'), ends('yield', 'flee', wolf)]).toEqual([
    'fled',
    undefined,
    'fled',
  ]);
  expect([ends('steel', 'concede'), ends('yield', 'concede'), ends('yield', 'concede', wolf)]).toEqual([
    'conceded',
    'yielded',
    undefined,
  ]);
});

test.each([
  ['peasant', 20, 'clumsy'],
  ['samurai', 20, 'wary'],
  ['talvo', 50, 'fierce'],
  ['lord', 10, 'fierce'],
  ['lord', 80, 'master'],
  ['emperor', 0, 'master'],
] as const)('a %s of skill %i fights as one who is %s', (role, kenjutsu, temper: DuelTemperament) => {
  expect(duelTemperament(role, kenjutsu)).toBe(temper);
});

/** The player closes in and cuts on one line after the other, until the end. */
function fightOut(skill: number, foeSkill: number, seed: number): { bout: DuelBout; seconds: number } {
  const player = spec({ kenjutsu: skill });
  const bout = openBout({ mode: 'yield', arena: 'road', player, foe: spec({ kenjutsu: foeSkill }) }, seed);
  let steps = 0;
  while (!bout.result && steps < 200 / STEP) {
    const isNear = bout.foe.x - bout.player.x < bout.player.p.reach;
    const line = (['high', 'low', 'mid'] as const)[steps++ % 3]!;
    advanceBout(bout, { move: isNear ? 0 : 1, guard: null, deeds: isNear ? [cut(line)] : [] }, STEP);
  }
  return { bout, seconds: steps * STEP };
}

test('a bout that was broken off goes on with the same wounds, and one that was decided stays decided', () => {
  const terms = { mode: 'steel', arena: 'road', player: spec({ kenjutsu: 20 }), foe: spec({ kenjutsu: 90 }) } as const;
  const bout = openBout(terms, 3);
  const fight = (until: () => boolean) => {
    for (let n = 0; n < 6000 && !until(); n++) advanceBout(bout, REST, STEP);
  };
  fight(() => bout.player.hp < bout.player.p.maxHealth);
  const again = openBout({ ...terms, standing: standingOf(bout) }, 8);
  expect([again.phase, again.player.hp, again.foe.hp]).toEqual(['entry', bout.player.hp, bout.foe.hp]);

  fight(() => bout.result !== null);
  // The clone shows that a standing can be copied as plain data. The second of steps that follows
  // outlasts the wipe of 0.75.
  const end = openBout({ ...terms, standing: structuredClone(standingOf(bout)) }, 8);
  for (let n = 0; n < 60; n++) advanceBout(end, REST, STEP);
  expect([end.phase, end.result]).toEqual(['result', bout.result]);
});

test('a beaten foe waits for the word also of whoever returns to him', () => {
  const terms = { mode: 'steel', arena: 'road', player: spec(), foe: spec() } as const;
  const bout = facing({ mode: 'steel' });
  bout.foe.hp = 1;
  act(bout, cut('high'));
  run(bout, 0.4);
  const again = openBout({ ...terms, standing: structuredClone(standingOf(bout)) }, 8);
  run(again, 1.1);
  expect([again.phase, again.foe.act]).toEqual(['choice', 'grievous']);
  act(again, { kind: 'spare' });
  const told = openBout({ ...terms, standing: structuredClone(standingOf(again)) }, 8);
  expect([told.phase, told.result]).toEqual(['wipe', { ...bout.pending, reason: 'yielded', spared: true }]);
});

test('the same seed gives the same fight', () => {
  const [one, again, other] = [3, 3, 4].map((seed) => fightOut(75, 75, seed));
  expect(again!.bout.result).toEqual(one!.bout.result);
  expect(again!.seconds).toBe(one!.seconds);
  expect(other!.seconds).not.toBe(one!.seconds);
});

test('every fight ends, and the better the blade, the oftener it wins', () => {
  const wins = (skill: number, foeSkill: number) => {
    let won = 0;
    for (let seed = 0; seed < 100; seed++) {
      const { bout, seconds } = fightOut(skill, foeSkill, 7919 * seed + 1);
      // Checked before the winner is read, because a bout that ran into the cap of 200 seconds has
      // no result.
      expect(seconds).toBeLessThan(150);
      if (bout.result!.winner === 'player') won++;
    }
    return won / 100;
  };
  const ladder = [80, 60, 40, 20].map((foeSkill) => wins(50, foeSkill));
  // The foe's skill falls from 80 to 20, so the shares must already be in rising order; equal
  // neighbours pass.
  expect(ladder).toEqual([...ladder].sort((a, b) => a - b));
  expect([ladder[0]! < 0.2, ladder.at(-1)! > 0.8]).toEqual([true, true]);
});
