/** What skill, body and weapon make of a fighter. */
import { clampBetween, round } from '../base/rng';
import { findUniqueBlade } from '../holdings/equipment';
import type { FighterSpec, FighterStats, FighterTech } from '../records/duel';
import { applySchoolStyle } from './sword-schools';

/** Pixels of the stage. */
const SPEAR_REACH = 30;

/** `healthFrac` is the present health as a share of the whole; nobody fights with less than 0.3 of it. */
export function deriveFighterStats(
  kenjutsu: number,
  constitution: number,
  healthFrac = 1,
  tech: FighterTech = {},
): FighterStats {
  const k = clampBetween(kenjutsu, 0, 255);
  const c = clampBetween(constitution, 0, 255);
  const h = clampBetween(healthFrac, 0.3, 1);
  const recover = 0.34 - 0.0016 * k;
  return {
    maxHealth: round((55 + 0.55 * c) * (0.4 + 0.6 * h)),
    maxStamina: round((50 + 0.5 * c) * (tech.staminaMult ?? 1)),
    damage: round((16 + 0.24 * k) * (tech.damageMult ?? 1)),
    windup: clampBetween(0.42 - 0.002 * k, 0.24, 0.42),
    swing: 0.09,
    recover: clampBetween(recover, 0.17, 0.34),
    whiffRecover: clampBetween(recover * 1.6, 0.28, 0.55),
    parriedStagger: clampBetween(0.75 - 0.0026 * k, 0.42, 0.75),
    hitstun: 0.24,
    reach: round(84 + 0.4 * k) + (tech.reachBonus ?? 0),
    moveSpeed: round(190 + 1.2 * k),
    parry: clampBetween(0.2 + 0.007 * k, 0, 0.9),
  };
}

/** As the fighter enters the bout, or as it would unhurt. */
export const statsInBout = (spec: FighterSpec, healthFrac = spec.healthFrac): FighterStats =>
  applySchoolStyle(deriveFighterStats(spec.kenjutsu, spec.constitution, healthFrac, spec.tech), spec.style);

export function weaponReachBonus(itemId: string | undefined): number {
  if (itemId === 'naginata') return SPEAR_REACH;
  return findUniqueBlade(itemId ?? '')?.reachBonus ?? 0;
}
