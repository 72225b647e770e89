/** Which picture shows somebody who fights in the open. They wear the bodies of the duels, fewer stances of each. */
import type { BattleUnit } from '../records/combat';
import { BEAST_POSES } from './duel-sprites';

/** The ground and what stands on it. */
export const FIELD_PRELOAD_IMAGES = [
  'tiles/grass-0.png',
  'tiles/dirt-v2.png',
  'props/tree-summer-0.png',
  'props/tree-summer-2.png',
  'props/rock.png',
  'props/fence.png',
  'props/nobori-neutral.png',
] as const;

export const FIELD_POSES = ['idle', 'walk-a', 'walk-b', 'windup-mid', 'swing-mid', 'guard-mid', 'hit', 'dead'] as const;
type FieldPose = (typeof FIELD_POSES)[number];

const BEAST_STANCES: Readonly<Record<FieldPose, (typeof BEAST_POSES)[number]>> = {
  idle: 'idle',
  'walk-a': 'run-a',
  'walk-b': 'run-b',
  'windup-mid': 'windup',
  'swing-mid': 'attack',
  'guard-mid': 'idle',
  hit: 'hit',
  dead: 'felled',
};

const STEPS_PER_SECOND = 7;

/** Whoever may yet be sent in: lords, retainers, and the rank and file of either side. */
const LIKELY_MODELS = ['samurai3', 'noble-f', 'talvo', 'talvo-f', 'samurai', 'samurai2'] as const;

/** `heroKey` is the player's body as the streets know it. */
export function fieldUnitModel(
  { kind, beast, model, gender, side }: Pick<BattleUnit, 'kind' | 'beast' | 'model' | 'gender' | 'side'>,
  heroKey: string,
): string {
  const isWoman = gender === 'female';
  if (kind === 'player') return heroKey.replace(/-f(\d+)$/, '$1-f');
  if (beast) return `beast-${beast}`;
  if (model) return model;
  if (kind === 'lord') return isWoman ? 'noble-f' : 'samurai3';
  if (kind === 'retainer') return isWoman ? 'talvo-f' : 'talvo';
  return side === 'ally' ? 'samurai' : 'samurai2';
}

export const troopPictures = (): string[] =>
  LIKELY_MODELS.flatMap((model) => FIELD_POSES.map((pose) => duelPicture(`${model}-${pose}`)));

function humanPose(unit: Pick<BattleUnit, 'hp' | 'hit' | 'windup' | 'swing' | 'guard'>, moving: boolean, time: number) {
  if (unit.hp <= 0) return 'dead';
  if (unit.hit > 0) return 'hit';
  if (unit.windup > 0) return 'windup-mid';
  if (unit.swing > 0) return 'swing-mid';
  if (unit.guard) return 'guard-mid';
  if (!moving) return 'idle';
  return Math.floor(time * STEPS_PER_SECOND) % 2 ? 'walk-a' : 'walk-b';
}

/** `time` in seconds. */
export function fieldUnitPose(
  unit: Pick<BattleUnit, 'hp' | 'hit' | 'windup' | 'swing' | 'guard' | 'beast'>,
  moving: boolean,
  time: number,
): string {
  const pose = humanPose(unit, moving, time);
  return unit.beast ? BEAST_STANCES[pose] : pose;
}

export const duelPicture = (key: string): string => `duel/${key}.png`;

/** Every picture in which these people can be seen, each once. */
export function fieldUnitSpritePaths(units: readonly BattleUnit[], heroKey: string): string[] {
  const paths = units.flatMap((unit) => {
    const model = fieldUnitModel(unit, heroKey);
    const poses = unit.beast ? BEAST_POSES : FIELD_POSES;
    return poses.map((pose) => duelPicture(`${model}-${pose}`));
  });
  return [...new Set(paths)];
}
