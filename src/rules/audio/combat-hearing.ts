/** What of a fight reaches the player's ear: near things, and never so many at once that they blur. */
import { BATTLE_VOICES, LINES_PER_CATEGORY } from '../../data/looks/voices';
import type { BattleUnit, FieldEvent } from '../records/combat';
import type { SpokenClip } from './voices';

/** Pixels. */
const EARSHOT = 500;
/** The loudness of a blow beside the player's ear, and of the farthest that is heard. */
export const NEAREST_BLOW = 0.18;
const FARTHEST_BLOW = 0.025;
const EFFECT_REST_MS = 65;
const CRY_REST_MS = 1100;
const MOST_CRIES = 2;

interface CombatHearing {
  lastEffectAt: number;
  lastCryAt: number;
}

export function openEars(): CombatHearing {
  return { lastEffectAt: Number.NEGATIVE_INFINITY, lastCryAt: Number.NEGATIVE_INFINITY };
}

/** The loudness of a blow that is heard now; 0 when it is too far away or follows too closely. */
export function effectLoudness(hearing: CombatHearing, distance: number, now: number): number {
  if (distance > EARSHOT || now - hearing.lastEffectAt <= EFFECT_REST_MS) return 0;
  hearing.lastEffectAt = now;
  return Math.max(FARTHEST_BLOW, NEAREST_BLOW * (1 - distance / 600));
}

export interface BattleCry extends SpokenClip {
  loudness: number;
}

/** Whoever falls cries out; whoever leads shouts as he strikes. `crying` counts those who are heard already. */
export function battleCry(
  hearing: CombatHearing,
  { kind, unitId }: Pick<FieldEvent, 'kind' | 'unitId'>,
  unit: Pick<BattleUnit, 'beast' | 'kind' | 'gender'> | undefined,
  distance: number,
  now: number,
  crying: number,
): BattleCry | null {
  const cries = kind === 'down' || (kind === 'swing' && unit !== undefined && unit.kind !== 'soldier');
  if (!cries || unit?.beast || distance > EARSHOT) return null;
  if (now - hearing.lastCryAt <= CRY_REST_MS || crying >= MOST_CRIES) return null;
  hearing.lastCryAt = now;
  let hash = 0;
  for (let i = 0; i < unitId.length; i++) hash = (Math.imul(31, hash) + unitId.charCodeAt(i)) >>> 0;
  const voices = BATTLE_VOICES[unit?.gender ?? 'male'];
  return {
    voice: voices[hash % voices.length]!,
    category: kind === 'down' ? 'battle-pain' : 'battle-shout',
    line: hash % LINES_PER_CATEGORY,
    loudness: Math.max(0.15, 1 - distance / 550),
  };
}
