/**
 * One moment of a fight on open ground: everybody moves, strikes and falls. The scene that shows the battle calls
 * `stepFieldBattle` in every frame with what the player's hands do. Nothing here is left to chance: the same battle, the
 * same hands and the same times lead to the same end. A battle that is over, or a frame without time, changes nothing.
 */
import { distanceBetween } from '../base/geometry';
import { clampBetween } from '../base/rng';
import type { BattleSide, BattleUnit, FieldBattle, FieldEvent } from '../records/combat';
import type { Point } from '../records/world';
import { reinforceBattle } from './field-battle';

export interface FieldInput {
  /** Where to: right and down are positive. Only the direction counts. */
  x: number;
  y: number;
  /** A strike is held, or was asked for since the last frame. */
  attack: boolean;
  block: boolean;
  /** Asked for since the last frame. */
  dodge: boolean;
  /** Where a pointer makes the player look, in radians. */
  aim?: number;
}

/** Only ground with walls needs it. */
export interface FieldTerrain {
  walkable(x: number, y: number): boolean;
  /** Is there a clear line between the two? */
  visible?(from: BattleUnit, to: BattleUnit): boolean;
  /** Foes stand until somebody comes near, and having felled them all ends nothing. */
  exploration: boolean;
}

/** Seconds. A page that stalls slows the battle down and never makes it jump. */
const LONGEST_STEP = 0.05;
/** Nobody stands nearer to the edges of the field, in pixels. */
const MARGIN = { side: 35, top: 70 };

const MOST_STAMINA = 100;
/** A second. */
const BREATH = { guarding: 6, free: 18 };

/** Times are seconds, reaches pixels, arcs radians to each side. */
const PLAYER_STRIKE = { windup: 0.18, cooldown: 0.62, stamina: 12, reach: 78, arc: 1.15, targets: 3 };
const PLAYER_GUARD = { stamina: 3 };
const PLAYER_DODGE = { lasts: 0.28, cooldown: 0.42, stamina: 24 };
/** Shares of the player's speed. */
const PLAYER_PACE = { dodging: 2.7, guarding: 0.5, striking: 0.45 };
/** Without a pointer the player turns to a foe who is nearer than this. */
const TURNS_TO_FOE = 100;

const SOLDIER_STRIKE = { windup: 0.38, cooldown: 1.05 };
const FIGHTER_STRIKE = { windup: 0.27, cooldown: 0.8 };
/** They swing from here, and hit whoever has not got farther away meanwhile. */
const STRIKES_WITHIN = 55;
const LANDS_WITHIN = 70;
const CLOSES_IN_TO = 44;
/** Those who hold or follow still go for a foe who is nearer than this. */
const PROVOKED_WITHIN = 100;
const LEAVES_PLACE_FOR = 90;
const FOLLOWS = { foe: 80, player: 90 };
/** Foes in a site notice nobody farther away. */
const NOTICES_WITHIN = 245;

const SWING_SHOWS = 0.22;
const FLINCH_SHOWS = 0.16;
const BLOCK = { arc: 1.4, stamina: 8, costs: 12, lets: 0.08 };
/** Nearer than this they push each other apart, each by this share of what is missing. */
const ELBOW_ROOM = 48;
const PUSH = 0.35;

/** The signed smaller way from `b` to `a`, from -π to π. */
const angleDelta = (a: number, b: number): number => Math.atan2(Math.sin(a - b), Math.cos(a - b));

const angleTo = (from: Point, to: Point): number => Math.atan2(to.y - from.y, to.x - from.x);
const isStanding = ({ hp }: BattleUnit): boolean => hp > 0;
const otherSide = { ally: 'enemy', enemy: 'ally' } as const satisfies Record<BattleSide, BattleSide>;

interface Step {
  battle: FieldBattle;
  input: FieldInput;
  dt: number;
  terrain: FieldTerrain | undefined;
  player: BattleUnit | undefined;
  /** Those who stood when the step began, in the order in which they act. */
  units: readonly BattleUnit[];
  events: FieldEvent[];
}

/** Returns what there was to see and hear, in its order. */
export function stepFieldBattle(
  battle: FieldBattle,
  input: FieldInput,
  frameTime: number,
  terrain?: FieldTerrain,
): FieldEvent[] {
  const dt = clampBetween(frameTime, 0, LONGEST_STEP);
  if (battle.status !== 'fighting' || !(dt > 0)) return [];
  battle.elapsed += dt;
  const player = battle.units.find(({ kind }) => kind === 'player');
  const units = battle.units.filter(isStanding);
  const step: Step = { battle, input, dt, terrain, player, units, events: [] };

  for (const unit of units) {
    if (!isStanding(unit)) continue;
    passTime(unit, dt);
    const foe = nearestFoe(unit, units);
    if (unit.kind === 'player') steerPlayer(step, unit, foe);
    else if (foe) steerFighter(step, unit, foe);
    if (unit.windup <= 0) continue;
    unit.windup = Math.max(0, unit.windup - dt);
    if (unit.windup === 0) landBlow(step, unit);
  }

  pushApart(step);
  if (!terrain) for (const unit of units) stayOnField(battle, unit);
  reinforceBattle(battle);
  if (player && !isStanding(player)) battle.status = 'lost';
  else if (!terrain?.exploration && battle.reserves.enemy === 0 && !battle.units.some(isStandingFoe)) {
    battle.status = 'won';
  }
  return step.events;
}

const isStandingFoe = (unit: BattleUnit): boolean => unit.side === 'enemy' && isStanding(unit);

function passTime(unit: BattleUnit, dt: number): void {
  unit.cooldown = Math.max(0, unit.cooldown - dt);
  unit.swing = Math.max(0, unit.swing - dt);
  unit.hit = Math.max(0, unit.hit - dt);
  unit.dodge = Math.max(0, unit.dodge - dt);
  unit.stamina = Math.min(MOST_STAMINA, unit.stamina + dt * (unit.guard ? BREATH.guarding : BREATH.free));
}

function nearestFoe(unit: BattleUnit, units: readonly BattleUnit[]): BattleUnit | undefined {
  let nearest: BattleUnit | undefined;
  let least = Number.POSITIVE_INFINITY;
  for (const other of units) {
    if (other.side === unit.side || other.hp <= 0) continue;
    const distance = distanceBetween(unit, other);
    if (distance >= least) continue;
    nearest = other;
    least = distance;
  }
  return nearest;
}

/** On ground with walls one slides along them. */
function move({ battle, dt, terrain }: Step, unit: BattleUnit, dx: number, dy: number, speed: number): void {
  const length = Math.hypot(dx, dy);
  if (length === 0) return;
  const far = speed * dt;
  const x = clampBetween(unit.x + (dx / length) * far, MARGIN.side, battle.w - MARGIN.side);
  const y = clampBetween(unit.y + (dy / length) * far, MARGIN.top, battle.h - MARGIN.side);
  if (!terrain || terrain.walkable(x, unit.y)) unit.x = x;
  if (!terrain || terrain.walkable(unit.x, y)) unit.y = y;
}

const walkTo = (step: Step, unit: BattleUnit, x: number, y: number): void =>
  move(step, unit, x - unit.x, y - unit.y, unit.speed);

function startSwing(step: Step, unit: BattleUnit, foe: BattleUnit | undefined, windup: number, cooldown: number): void {
  unit.windup = windup;
  unit.cooldown = cooldown;
  if (foe) unit.target = foe.id;
  else delete unit.target;
  tell(step, 'swing', unit);
}

function tell({ events }: Step, kind: FieldEvent['kind'], { id, x, y, side }: BattleUnit): void {
  events.push({ kind, unitId: id, x, y, side });
}

function steerPlayer(step: Step, unit: BattleUnit, foe: BattleUnit | undefined): void {
  const { x, y, attack, block, dodge, aim } = step.input;
  unit.guard = block && unit.stamina > PLAYER_GUARD.stamina && unit.windup === 0;
  if (aim !== undefined) unit.angle = aim;
  else if (foe && distanceBetween(unit, foe) < TURNS_TO_FOE) unit.angle = angleTo(unit, foe);
  else if (x !== 0 || y !== 0) unit.angle = Math.atan2(y, x);

  if (dodge && unit.dodge === 0 && unit.cooldown === 0 && unit.stamina >= PLAYER_DODGE.stamina) {
    unit.dodge = PLAYER_DODGE.lasts;
    unit.cooldown = PLAYER_DODGE.cooldown;
    unit.stamina -= PLAYER_DODGE.stamina;
  }
  move(step, unit, x, y, unit.speed * playerPace(unit));

  const { windup, cooldown, stamina } = PLAYER_STRIKE;
  if (!attack || unit.cooldown > 0 || unit.windup > 0 || unit.stamina < stamina) return;
  unit.stamina -= stamina;
  unit.guard = false;
  startSwing(step, unit, foe, windup, cooldown);
}

function playerPace({ dodge, guard, windup }: BattleUnit): number {
  if (dodge > 0) return PLAYER_PACE.dodging;
  if (guard) return PLAYER_PACE.guarding;
  return windup > 0 ? PLAYER_PACE.striking : 1;
}

/** They never guard and never dodge. */
function steerFighter(step: Step, unit: BattleUnit, foe: BattleUnit): void {
  const { battle, terrain, player } = step;
  const distance = distanceBetween(unit, foe);
  if (terrain?.exploration && distance >= NOTICES_WITHIN) return;
  unit.angle = angleTo(unit, foe);
  unit.guard = false;
  if (unit.windup > 0) return;

  const order = unit.side === 'ally' ? battle.order : 'advance';
  if (distance < STRIKES_WITHIN && unit.cooldown === 0 && (terrain?.visible?.(unit, foe) ?? true)) {
    const { windup, cooldown } = unit.kind === 'soldier' ? SOLDIER_STRIKE : FIGHTER_STRIKE;
    startSwing(step, unit, foe, windup, cooldown);
  } else if (order === 'hold' && distance > LEAVES_PLACE_FOR) {
    returnToPlace(step, unit);
  } else if (order === 'follow' && player && distance > FOLLOWS.foe && distanceBetween(unit, player) > FOLLOWS.player) {
    walkTo(step, unit, player.x, player.y);
  } else if (distance > CLOSES_IN_TO && (order === 'advance' || distance < PROVOKED_WITHIN)) {
    walkTo(step, unit, foe.x, foe.y);
  }
}

/** Nobody walks past his place only to turn round. */
function returnToPlace(step: Step, unit: BattleUnit): void {
  const { homeX, homeY } = unit;
  const left = distanceBetween(unit, { x: homeX, y: homeY });
  move(step, unit, homeX - unit.x, homeY - unit.y, Math.min(unit.speed, left / step.dt));
}

function landBlow(step: Step, unit: BattleUnit): void {
  unit.swing = SWING_SHOWS;
  for (const target of whomItReaches(step, unit)) {
    const isSeen = step.terrain?.visible?.(unit, target) ?? true;
    if (isStanding(target) && target.dodge === 0 && isSeen) takeBlow(step, unit, target);
  }
}

/** The player cuts in an arc; everybody else strikes the one they have aimed at. */
function whomItReaches({ units }: Step, unit: BattleUnit): BattleUnit[] {
  const foes = units.filter(({ side, hp }) => side === otherSide[unit.side] && hp > 0);
  if (unit.kind !== 'player') {
    return foes.filter((foe) => foe.id === unit.target && distanceBetween(unit, foe) < LANDS_WITHIN);
  }
  const { reach, arc, targets } = PLAYER_STRIKE;
  return foes
    .filter((foe) => distanceBetween(unit, foe) < reach + (huntOf(unit, foe)?.reachBonus ?? 0))
    .filter((foe) => Math.abs(angleDelta(angleTo(unit, foe), unit.angle)) <= arc)
    .sort((a, b) => distanceBetween(unit, a) - distanceBetween(unit, b))
    .slice(0, targets);
}

const huntOf = ({ hunt }: BattleUnit, { beast }: BattleUnit): BattleUnit['hunt'] => (beast ? hunt : undefined);

function takeBlow(step: Step, by: BattleUnit, target: BattleUnit): void {
  const isBlocked =
    target.guard &&
    target.stamina >= BLOCK.stamina &&
    Math.abs(angleDelta(angleTo(target, by), target.angle)) <= BLOCK.arc;
  const power = by.power * (huntOf(by, target)?.damageMult ?? 1);
  const damage = isBlocked ? Math.max(1, BLOCK.lets * power) : power;
  if (isBlocked) target.stamina = Math.max(0, target.stamina - BLOCK.costs);
  target.hp = Math.max(0, target.hp - damage * (1 - (target.resilience ?? 0)));
  target.hit = FLINCH_SHOWS;
  tell(step, isBlocked ? 'block' : 'hit', target);
  if (isStanding(target)) return;
  step.battle.casualties[target.side]++;
  tell(step, 'down', target);
}

function pushApart({ units, terrain }: Step): void {
  for (let i = 0; i < units.length; i++) {
    const a = units[i]!;
    if (a.hp <= 0) continue;
    for (let j = i + 1; j < units.length; j++) {
      const b = units[j]!;
      if (b.hp <= 0 || Math.abs(b.x - a.x) >= ELBOW_ROOM || Math.abs(b.y - a.y) >= ELBOW_ROOM) continue;
      const distance = distanceBetween(a, b);
      if (distance >= ELBOW_ROOM) continue;
      const push = (ELBOW_ROOM - distance) * PUSH;
      const dx = distance === 0 ? push : ((b.x - a.x) / distance) * push;
      const dy = distance === 0 ? 0 : ((b.y - a.y) / distance) * push;
      shove(a, -dx, -dy, terrain);
      shove(b, dx, dy, terrain);
    }
  }
}

function shove(unit: BattleUnit, dx: number, dy: number, terrain: FieldTerrain | undefined): void {
  if (terrain && !terrain.walkable(unit.x + dx, unit.y + dy)) return;
  unit.x += dx;
  unit.y += dy;
}

function stayOnField({ w, h }: FieldBattle, unit: BattleUnit): void {
  unit.x = clampBetween(unit.x, MARGIN.side, w - MARGIN.side);
  unit.y = clampBetween(unit.y, MARGIN.top, h - MARGIN.side);
}
