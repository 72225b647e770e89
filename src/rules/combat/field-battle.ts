/** A battle on open ground: who stands on the field, and who is sent in from behind. */
import { clampBetween } from '../base/rng';
import { equipmentStatMods } from '../holdings/equipment';
import { statsWithTraits } from '../people/person';
import { beastHuntBonus } from '../people/techniques';
import { getTrait } from '../people/traits';
import type { BattleSide, BattleUnit, FieldBattle } from '../records/combat';
import type { Gender } from '../records/people';
import type { GameState } from '../state';

/** Pixels. */
export const BATTLEFIELD = { w: 1500, h: 1000 };
/** Where the head stands when a battle begins. */
export const PLAYER_START = { x: 210, y: 500 };

/** Pixels a second. */
const PLAYER_SPEED = 170;
const SOLDIER_SPEED = 76;
const FIGHTER_SPEED = 90;

/** Of one side, standing at the same time. */
const LONGEST_LINE = 26;
const SOLDIER = { power: 13, hp: 42 };
/** The columns of four in which fresh soldiers line up. */
const COLUMNS = 4;
const LINE_UP = { margin: 85, top: 130, across: 58, down: 100 };
const HIGHEST_RESILIENCE = 0.3;

/**
 * `hp` becomes the maximum too, and the starting spot becomes the home to which the order to hold
 * sends a unit back. Allies look right and enemies left.
 */
export function makeBattleUnit(
  id: string,
  name: string,
  side: BattleSide,
  kind: BattleUnit['kind'],
  power: number,
  hp: number,
  x: number,
  y: number,
  gender: Gender = 'male',
): BattleUnit {
  const speed = kind === 'player' ? PLAYER_SPEED : kind === 'soldier' ? SOLDIER_SPEED : FIGHTER_SPEED;
  return {
    id,
    name,
    side,
    kind,
    power,
    hp,
    maxHp: hp,
    x,
    y,
    homeX: x,
    homeY: y,
    gender,
    angle: side === 'ally' ? 0 : Math.PI,
    speed,
    cooldown: 0,
    windup: 0,
    swing: 0,
    hit: 0,
    stamina: 100,
    guard: false,
    dodge: 0,
  };
}

/**
 * The head enters with present health as both `hp` and `maxHp`, at least 1, because a unit without
 * health counts as fallen. Own and gear kenjutsu of 100 together give 18 + 22 = 40 power.
 */
export function makePlayerBattleUnit(state: Pick<GameState, 'person' | 'equipped'>, x: number, y: number): BattleUnit {
  const { person } = state;
  const own = statsWithTraits(person, getTrait);
  const gear = equipmentStatMods(state.equipped);
  const power = 18 + 0.22 * (own.kenjutsu + gear.kenjutsu);
  const unit = makeBattleUnit(
    'player',
    person.name,
    'ally',
    'player',
    power,
    Math.max(1, person.health),
    x,
    y,
    person.gender,
  );
  // The share of a blow that is not felt: 100 constitution takes off 0.2, and from 150 on it stays
  // at 0.3.
  unit.resilience = clampBetween(0.002 * (own.constitution + gear.constitution), 0, HIGHEST_RESILIENCE);
  const hunt = beastHuntBonus(person);
  if (hunt) unit.hunt = hunt;
  return unit;
}

/**
 * What has no default. The givens are spread last in `newFieldBattle`, so an optional field passed
 * along replaces its default.
 */
type BattleGivens = Pick<
  FieldBattle,
  'id' | 'settlementId' | 'factionId' | 'units' | 'reserves' | 'initial' | 'w' | 'h'
>;

/** Of the head, before the first blow. */
export const newFieldBattle = (
  { person }: Pick<GameState, 'person'>,
  givens: BattleGivens & Partial<FieldBattle>,
): FieldBattle => ({
  ownerId: person.id,
  capital: false,
  casualties: { ally: 0, enemy: 0 },
  elapsed: 0,
  order: 'advance',
  status: 'fighting',
  serial: 0,
  ...givens,
});

/** Fills both lines from the reserves. */
export function reinforceBattle(battle: FieldBattle): void {
  for (const side of ['ally', 'enemy'] as const) {
    const isAlly = side === 'ally';
    const standing = battle.units.filter((unit) => unit.side === side && unit.hp > 0).length;
    // With 20 standing and 30 in reserve, 6 come. Without the inner `max`, more than 26 standing
    // would give a negative count, and the reserves would grow.
    const fresh = Math.min(Math.max(0, LONGEST_LINE - standing), battle.reserves[side]);
    const bonus = (isAlly ? battle.allyPowerBonus : battle.enemyPowerBonus) ?? 0;
    const name = isAlly ? 'Your ashigaru' : 'Garrison ashigaru';
    for (let k = 0; k < fresh; k++) {
      // The sixth man, `k` = 5, stands in column 1 of row 1: 85 + 58 = 143 from his own edge and
      // 230 down, so an enemy is at 1357 on a field 1500 wide.
      const inward = LINE_UP.margin + (k % COLUMNS) * LINE_UP.across;
      const x = isAlly ? inward : battle.w - inward;
      const y = LINE_UP.top + Math.floor(k / COLUMNS) * LINE_UP.down;
      // The counter is kept in the battle and shared by both sides, so a later wave gets no id of
      // the fallen, who stay in `units`. Blows find their target by id.
      const id = `soldier-${side}-${battle.serial++}`;
      battle.units.push(makeBattleUnit(id, name, side, 'soldier', SOLDIER.power + bonus, SOLDIER.hp, x, y));
    }
    battle.reserves[side] -= fresh;
  }
}
