/** How the hour and the season are written. */
import type { SeasonName } from '../../rules/base/calendar';
import { clampBetween } from '../../rules/base/rng';
import { live } from './live';

/**
 * Turns a fraction of the day into clock text and touches the page only when the minute changes.
 */
export const MINUTES_PER_DAY = 1440;

export const SEASON_KANJI: Readonly<Record<SeasonName, string>> = {
  Spring: '春',
  Summer: '夏',
  Autumn: '秋',
  Winter: '冬',
};

export function clockText(fraction: number): string {
  // The clamp keeps a full day at 23:59 instead of 24:00. A fraction of 0.75 gives 1080 minutes,
  // so 18:00, already under the moon.
  const minutes = Math.floor(clampBetween(fraction, 0, 0.99999) * MINUTES_PER_DAY);
  const hour = Math.floor(minutes / 60);
  const twoDigits = (n: number): string => String(n).padStart(2, '0');
  return `${hour >= 6 && hour < 18 ? '☀' : '☾'} ${twoDigits(hour)}:${twoDigits(minutes % 60)}`;
}

let shownMinute = -1;

export function updateClockText(): void {
  const minute = Math.floor(live.dayFraction * MINUTES_PER_DAY);
  if (minute === shownMinute) return;
  shownMinute = minute;
  const clock = document.getElementById('game-clock');
  if (clock) clock.textContent = clockText(live.dayFraction);
}
