/*
 * Plays small battles through `stepFieldBattle` and checks blows, orders, reserves and how a
 * battle ends. A test builds units, sets timers or health on them directly, wraps them with
 * `battleOf`, and takes one step or lets `fight` run many. The step changes the battle in place,
 * so results are read from the units the test still holds, while the returned events tell what
 * happened on the way.
 */
import { expect, test } from 'vitest';
import type { BattleUnit, FieldBattle } from '../records/combat';
import { BATTLEFIELD, makeBattleUnit, reinforceBattle } from './field-battle';
import { type FieldInput, stepFieldBattle } from './field-step';

const STILL: FieldInput = { x: 0, y: 0, attack: false, block: false, dodge: false };
const FRAME = 0.02;

const head = (x = 500, y = 500) => makeBattleUnit('player', 'Head', 'ally', 'player', 30, 100, x, y);
const foe = (id: string, x: number, y = 500, hp = 100) => makeBattleUnit(id, id, 'enemy', 'retainer', 20, hp, x, y);

function battleOf(units: BattleUnit[], rest: Partial<FieldBattle> = {}): FieldBattle {
  return {
    id: 'field',
    ownerId: 'player',
    settlementId: 'town',
    factionId: 'house',
    capital: false,
    units,
    reserves: { ally: 0, enemy: 0 },
    initial: { ally: 1, enemy: 1 },
    casualties: { ally: 0, enemy: 0 },
    elapsed: 0,
    order: 'advance',
    status: 'fighting',
    serial: 0,
    ...BATTLEFIELD,
    ...rest,
  };
}

function fight(
  battle: FieldBattle,
  seconds: number,
  input: Partial<FieldInput> = {},
  terrain?: Parameters<typeof stepFieldBattle>[3],
) {
  const events = [];
  // The small allowance keeps rounding in the summed `t` from adding a frame: 0.06 seconds are
  // three frames.
  for (let t = 0; t < seconds - 1e-9; t += FRAME)
    events.push(...stepFieldBattle(battle, { ...STILL, ...input }, FRAME, terrain));
  return events;
}

/** A foe whose blow lands in the next frame. */
const aboutToHit = (x: number) => Object.assign(foe('foe', x), { windup: 0.01, cooldown: 1, target: 'player' });

test('a cut lands after its windup, on the nearest three before the blade', () => {
  const near = [foe('a', 570), foe('b', 560, 470), foe('c', 555, 530), foe('d', 576, 505)];
  const behind = foe('behind', 440);
  // The long cooldown keeps the foes from striking back, though they may still walk. All four in
  // front start within the reach of 78, the farthest about 76 away, so it is the limit of three
  // that spares one.
  for (const unit of [...near, behind]) unit.cooldown = 9;
  const battle = battleOf([head(), ...near, behind]);
  expect(stepFieldBattle(battle, { ...STILL, attack: true, aim: 0 }, FRAME).map(({ kind }) => kind)).toEqual(['swing']);
  // The frame that began the swing already took 0.02 of the windup of 0.18, so seven more leave
  // 0.02 and nothing lands yet. The fixed aim keeps the head from turning to the nearest foe.
  expect(fight(battle, 0.14, { aim: 0 })).toEqual([]);
  const struck = fight(battle, 0.06, { aim: 0 }).filter(({ kind }) => kind === 'hit');
  expect(struck).toHaveLength(3);
  expect(behind.hp).toBe(100);
  expect(near.filter(({ hp }) => hp === 70)).toHaveLength(3);
});

// Columns: name, the foe's `x`, input, what to prepare, and health left of 100. The foe's power is
// 20 and his blow lands within 70, so 560 is in range of a head at 500 and 572 is not. A guard
// lets 0.08 * 20 = 1.6 through.
test.each<[string, number, Partial<FieldInput>, (player: BattleUnit) => void, number]>([
  ['lands on whoever stands there', 560, {}, () => {}, 80],
  ['misses whoever has got away', 572, {}, () => {}, 100],
  ['is caught by a guard', 560, { block: true, aim: 0 }, () => {}, 98.4],
  ['is not caught from behind', 560, { block: true, aim: Math.PI }, () => {}, 80],
  [
    'is not caught without breath',
    560,
    { block: true, aim: 0 },
    (player) => {
      // Regaining 0.36 in the frame makes 4.36: enough to raise the guard, which needs more than
      // 3, but not to stop a blow, which needs 8.
      player.stamina = 4;
    },
    80,
  ],
  [
    'passes by whoever dodges',
    560,
    {},
    (player) => {
      player.dodge = 0.1;
    },
    100,
  ],
  [
    'is felt less by the tough',
    560,
    {},
    (player) => {
      player.resilience = 0.25;
    },
    85,
  ],
])('a blow %s', (_, x, input, prepare, left) => {
  const player = head();
  prepare(player);
  stepFieldBattle(battleOf([player, aboutToHit(x)]), { ...STILL, ...input }, FRAME);
  expect(player.hp).toBeCloseTo(left);
});

test('a hunter’s blood tells against beasts, and against nobody else', () => {
  const strikes = (beast?: 'wolf') => {
    const player = Object.assign(head(), { hunt: { reachBonus: 2, damageMult: 1.2 }, windup: 0.01, cooldown: 1 });
    // At 79 the foe is beyond the reach of 78 but within 78 + 2 against a beast, where 30 * 1.2 =
    // 36 is taken off. The head comes first in the list, so the blow lands before the foe has
    // moved.
    const struck = Object.assign(foe('foe', 579), { cooldown: 9 }, beast && { beast });
    stepFieldBattle(battleOf([player, struck]), { ...STILL, aim: 0 }, FRAME);
    return struck.hp;
  };
  expect([strikes('wolf'), strikes()]).toEqual([64, 100]);
});

test('whoever comes first in the list strikes first, and the dead strike no more', () => {
  // Both blows are due in this frame and either one kills. Whoever falls first is skipped when his
  // turn comes, so there is one casualty and not two.
  const outcome = (order: (a: BattleUnit, b: BattleUnit) => BattleUnit[]) => {
    const ally = Object.assign(makeBattleUnit('ally', 'ally', 'ally', 'soldier', 50, 40, 800, 500), {
      windup: 0.01,
      target: 'foe',
    });
    const enemy = Object.assign(foe('foe', 850, 500, 40), { windup: 0.01, power: 50, target: 'ally' });
    const battle = battleOf([head(100, 100), ...order(ally, enemy)]);
    stepFieldBattle(battle, STILL, FRAME);
    return [battle.casualties, battle.status];
  };
  expect(outcome((ally, enemy) => [ally, enemy])).toEqual([{ ally: 0, enemy: 1 }, 'won']);
  expect(outcome((ally, enemy) => [enemy, ally])).toEqual([{ ally: 1, enemy: 0 }, 'fighting']);
});

test('orders move the line: forward, back to its place, to the head', () => {
  const walked = (order: FieldBattle['order']) => {
    const soldier = makeBattleUnit('s', 's', 'ally', 'soldier', 13, 42, 500, 300);
    // Away from where he stands, so that holding means walking back. The 50 pixels take less than
    // a second at a speed of 76, and he must then stay there.
    soldier.homeX = 450;
    fight(battleOf([head(500, 900), soldier, foe('far', 1400, 300)], { order }), 1);
    return [Math.round(soldier.x), Math.round(soldier.y)];
  };
  expect(walked('advance')).toEqual([576, 300]);
  expect(walked('hold')).toEqual([450, 300]);
  expect(walked('follow')).toEqual([500, 376]);
});

test('reserves come as others fall, and the field is won when none is left', () => {
  const battle = battleOf([head()], { reserves: { ally: 0, enemy: 30 } });
  stepFieldBattle(battle, STILL, FRAME);
  expect([battle.units.length, battle.reserves.enemy, battle.status]).toEqual([27, 4, 'fighting']);
  const fell = () => {
    for (const unit of battle.units) if (unit.side === 'enemy') unit.hp = 0;
  };
  fell();
  stepFieldBattle(battle, STILL, FRAME);
  // The last four have come in before the end is judged, so an empty reserve alone does not win
  // the field.
  expect([battle.reserves.enemy, battle.status]).toEqual([0, 'fighting']);
  fell();
  stepFieldBattle(battle, STILL, FRAME);
  expect(battle.status).toBe('won');
  expect([stepFieldBattle(battle, { ...STILL, x: 1 }, FRAME), battle.units[0]!.x]).toEqual([[], 500]);
});

test('the head’s fall loses the field, whoever else stands', () => {
  const player = Object.assign(head(), { hp: 5 });
  const ally = makeBattleUnit('ally', 'ally', 'ally', 'retainer', 20, 90, 100, 100);
  const battle = battleOf([player, ally, aboutToHit(550)]);
  stepFieldBattle(battle, STILL, FRAME);
  expect([battle.status, battle.casualties.ally, player.hp]).toEqual(['lost', 1, 0]);
});

test('in a site foes wait, walls hold everybody, and felling all ends nothing', () => {
  // The axes are tried one by one, so a diagonal walk stops short of 520 but goes on down by about
  // 120 in the second. The sleeper stays farther off than 245 and notices nobody.
  const wall = { walkable: (x: number) => x < 520, exploration: true };
  const sleeper = foe('sleeper', 800);
  const battle = battleOf([head(), sleeper]);
  fight(battle, 1, { x: 1, y: 1 }, wall);
  expect(sleeper.x).toBe(800);
  expect(battle.units[0]!.x).toBeLessThan(520);
  expect(battle.units[0]!.y).toBeGreaterThan(600);
  sleeper.hp = 0;
  fight(battle, FRAME, {}, wall);
  expect(battle.status).toBe('fighting');
});

test.each([0, -1, Number.NaN])('a frame of %d seconds changes nothing', (dt) => {
  const battle = battleOf([head(), foe('foe', 700)]);
  const before = structuredClone(battle);
  expect(stepFieldBattle(battle, { ...STILL, x: 1, attack: true }, dt)).toEqual([]);
  expect(battle).toEqual(before);
});

test('two on one spot step apart', () => {
  const [a, b] = [foe('a', 900), foe('b', 900)];
  fight(battleOf([head(100, 900), a, b]), 0.4);
  // At distance 0 the push goes along x: 48 * 0.35 = 16.8 each way, a gap of 33.6 after one frame,
  // which later frames widen towards 48.
  expect(Math.abs(a.x - b.x)).toBeGreaterThan(40);
});

const sum = (battle: FieldBattle, side: 'ally' | 'enemy') =>
  battle.reserves[side] + battle.units.filter((unit) => unit.side === side && unit.hp > 0).length;

test('the more men, the fewer foes are left, and every soldier is accounted for', () => {
  const outcomes = [20, 35, 50, 65, 80].map((ally) => {
    const battle = battleOf([head(60, 960)], { reserves: { ally, enemy: 46 } });
    reinforceBattle(battle);
    fight(battle, 120);
    // The extra one is the head, who is counted whether standing or fallen.
    expect(sum(battle, 'ally') + battle.casualties.ally).toBe(ally + 1);
    expect(sum(battle, 'enemy') + battle.casualties.enemy).toBe(46);
    return { status: battle.status, left: sum(battle, 'enemy') };
  });
  // Compared with its own descending sort, so equal neighbours pass too.
  expect(outcomes.map(({ left }) => left)).toEqual(outcomes.map(({ left }) => left).sort((a, b) => b - a));
  expect([outcomes[0]!.status, outcomes.at(-1)!.status]).toEqual(['lost', 'won']);
});
