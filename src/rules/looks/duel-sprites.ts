/** Which picture shows a fighter: the body, the stance, and the picture that stays while a blow is taken. */
import type { CutLine } from '../../data/combat/cut-lines';
import { BEHEAD_CUTS, type BeheadCut } from '../../data/combat/duel-sprites';
import type { DuelFighter } from '../combat/duel-bout';
import type { NpcRole } from '../records/people';
import { modelVariantIndex, variantKey } from './sprite-keys';

export type DuelPose =
  | 'idle'
  | `guard-${CutLine}`
  | `windup-${CutLine}`
  | `swing-${CutLine}`
  | 'hit'
  | 'walk-a'
  | 'walk-b'
  | 'kneel'
  | 'dead';

export const DUEL_POSES = [
  'idle',
  'guard-high',
  'guard-mid',
  'guard-low',
  'windup-high',
  'windup-mid',
  'windup-low',
  'swing-high',
  'swing-mid',
  'swing-low',
  'hit',
  'walk-a',
  'walk-b',
  'kneel',
  'dead',
] as const satisfies readonly DuelPose[];

export const BEAST_POSES = ['idle', 'run-a', 'run-b', 'windup', 'attack', 'hit', 'felled'] as const;

/** Heights of those who no longer stand, as shares of the standing one. */
export const DUEL_POSE_HEIGHTS: Readonly<Partial<Record<DuelPose, number>>> = { kneel: 0.74, dead: 0.42 };

export const GUARDS = { high: 'guard-high', mid: 'guard-mid', low: 'guard-low' } as const;
const WINDUPS = { high: 'windup-high', mid: 'windup-mid', low: 'windup-low' } as const;
const SWINGS = { high: 'swing-high', mid: 'swing-mid', low: 'swing-low' } as const;

const FAMILIES: Readonly<Partial<Record<NpcRole, string>>> = {
  samurai: 'samurai',
  officer: 'samurai',
  lord: 'samurai',
  emperor: 'emperor',
  talvo: 'talvo',
  monk: 'monk',
  lady: 'noble',
  courtesan: 'noble',
  merchant: 'merchant',
  physician: 'merchant',
  peasant: 'peasant',
  blacksmith: 'peasant',
};

/** The one among the samurai who wears a commander's crest. */
const COMMANDER = 2;

type Known = Pick<DuelFighter, 'isPlayer' | 'spec'>;

function duelModelFamily({ isPlayer, spec }: Known): string {
  if (isPlayer) return 'hero';
  return spec.archetype ?? FAMILIES[spec.role] ?? 'bandit';
}

const suffixOf = ({ spec }: Known): string => (spec.gender === 'female' ? '-f' : '');

const duelFamilyKey = (fighter: Known): string => duelModelFamily(fighter) + suffixOf(fighter);

/** The body in which somebody is known from the street, as far as it was drawn with a weapon. */
export function duelSpriteModelKey(fighter: Known): string {
  const { archetype, modelIndex, role, charId, gender } = fighter.spec;
  const family = duelModelFamily(fighter);
  if (archetype && !fighter.isPlayer) return family + suffixOf(fighter);
  const commands = gender === 'male' && role === 'lord' && !fighter.isPlayer;
  if (commands) return variantKey(family, COMMANDER);
  if (modelIndex !== undefined) return variantKey(family, modelIndex) + suffixOf(fighter);
  if (!charId) return family + suffixOf(fighter);
  const index = modelVariantIndex(`${role}-${gender === 'female' ? 'f' : 'm'}`, charId);
  return variantKey(family, index) + suffixOf(fighter);
}

/** Bodies in the order in which they stand in for one another. */
export const duelModelCandidates = (fighter: Known): string[] => [
  ...new Set([duelSpriteModelKey(fighter), duelFamilyKey(fighter), duelModelFamily(fighter)]),
];

/** Those of them that were drawn. */
export const drawnDuelModels = (fighter: Known): string[] =>
  duelModelCandidates(fighter).filter((model) => model in BEHEAD_CUTS);

/** Half of a side-step; then the other foot follows. */
const STEP_TURNS_AT = 0.17;

export function duelPoseKey({
  act,
  actT,
  actDuration,
  line,
  guard,
  moving,
  walk,
}: Pick<DuelFighter, 'act' | 'actT' | 'actDuration' | 'line' | 'guard' | 'moving' | 'walk'>): DuelPose {
  switch (act) {
    case 'dead':
      return 'dead';
    case 'grievous':
    case 'yield':
      return 'kneel';
    case 'windup':
      return WINDUPS[line ?? 'mid'];
    case 'swing':
      return SWINGS[line ?? 'mid'];
    case 'parried':
      // The cut had come as far as the other blade.
      return line ? SWINGS[line] : 'hit';
    case 'hitstun':
      return 'hit';
    case 'recover':
      if (actT > 0.45 * actDuration) return SWINGS[line ?? 'mid'];
      return guard ? GUARDS[guard] : 'idle';
    case 'step':
      return actT > STEP_TURNS_AT ? 'walk-b' : 'walk-a';
    default:
      if (moving) return Math.sin(walk) > 0 ? 'walk-a' : 'walk-b';
      return guard ? GUARDS[guard] : 'idle';
  }
}

interface ShownSprite {
  model: string;
  key: string;
}

const lastDuelSpriteKeys = new WeakMap<object, ShownSprite>();

/** Whoever is hit keeps the picture that was seen last and only rocks back; beasts have one for it. */
export function chooseDuelSpriteKey(owner: object, model: string, pose: string): string {
  const last = lastDuelSpriteKeys.get(owner);
  if (pose === 'hit' && !model.startsWith('beast-')) return last?.model === model ? last.key : `${model}-idle`;
  const key = `${model}-${pose}`;
  if (last) {
    last.model = model;
    last.key = key;
  } else {
    lastDuelSpriteKeys.set(owner, { model, key });
  }
  return key;
}

const DEFAULT_BEHEAD_CUT: BeheadCut = BEHEAD_CUTS.hero!;

export function beheadCutFor(fighter: Known): BeheadCut {
  for (const model of duelModelCandidates(fighter)) {
    const cut = BEHEAD_CUTS[model];
    if (cut) return cut;
  }
  return DEFAULT_BEHEAD_CUT;
}
