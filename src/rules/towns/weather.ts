/** Whether it rains. It depends on the world and the day alone, so everybody who looks out sees the same. */
import { type SeasonName, seasonName } from '../base/calendar';
import { hashString32 } from '../base/rng';

/** Of a hundred days, those that bring a shower; in winter it snows instead. */
const WET_DAYS: Readonly<Record<SeasonName, number>> = { Spring: 22, Summer: 30, Autumn: 24, Winter: 0 };
/** Parts of a day. */
const SHORTEST_SHOWER = 0.12;
const LONGEST_SHOWER = 0.4;
const SETTING_IN = 0.03;

/** How hard it rains, 0 to 1, at a time of day from 0 to 1. */
export function rainAt(worldSeed: number, day: number, hour: number): number {
  // Houses are founded under a clear sky.
  if (day === 0) return 0;
  const whim = hashString32(`${worldSeed}#rain${day}`);
  if (whim % 100 >= WET_DAYS[seasonName(day)]) return 0;
  const length = SHORTEST_SHOWER + (((whim >>> 8) % 100) / 100) * (LONGEST_SHOWER - SHORTEST_SHOWER);
  const begins = ((whim >>> 16) % 100) / 100;
  const since = hour - begins * (1 - length);
  const strength = 0.45 + 0.55 * (((whim >>> 24) % 16) / 15);
  return strength * Math.min(1, Math.max(0, since / SETTING_IN), Math.max(0, (length - since) / SETTING_IN));
}
