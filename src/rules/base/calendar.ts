/** Days, seasons of 30 days and years of 120 days, and the four parts of a day. */
import type { DaySlot } from '../records/people';

export const DAYS_PER_WEEK = 7;
export const DAYS_PER_SEASON = 30;
export const DAYS_PER_YEAR = 120;
export const SEASON_NAMES = ['Spring', 'Summer', 'Autumn', 'Winter'] as const;
export type SeasonName = (typeof SEASON_NAMES)[number];
export const DAY_SLOTS: readonly DaySlot[] = ['morning', 'midday', 'evening', 'night'];

/** "1 day", "3 days" */
export const daysText = (days: number): string => `${days} ${days === 1 ? 'day' : 'days'}`;

/** "1 more day", "3 more days" */
export const moreDays = (days: number): string => `${days} more ${days === 1 ? 'day' : 'days'}`;

export function seasonIndex(day: number): 0 | 1 | 2 | 3 {
  return (Math.floor(day / DAYS_PER_SEASON) % 4) as 0 | 1 | 2 | 3;
}

/** The seasons since the game began; it does not start anew with the year. */
export function seasonSerial(day: number): number {
  return Math.floor(day / DAYS_PER_SEASON);
}

export function seasonName(day: number): SeasonName {
  return SEASON_NAMES[seasonIndex(day)];
}

/** 1..30 */
export function dayOfSeason(day: number): number {
  return (day % DAYS_PER_SEASON) + 1;
}

export function yearsElapsed(day: number): number {
  return Math.floor(day / DAYS_PER_YEAR);
}

export function yearOfDay(day: number): number {
  return 1 + yearsElapsed(day);
}

/** The first day of a new game starts neither a season nor a year. */
export function isSeasonStart(day: number): boolean {
  return day > 0 && day % DAYS_PER_SEASON === 0;
}

export function isYearStart(day: number): boolean {
  return day > 0 && day % DAYS_PER_YEAR === 0;
}

/** Begins the line that each new season writes into the journal. */
export const SEASON_TURNS = 'The season turns — ';

export function seasonYearLabel(day: number): string {
  return `${seasonName(day)} · Year ${yearOfDay(day)}`;
}

export function dateLabel(day: number): string {
  return `${seasonName(day)} ${dayOfSeason(day)} · Year ${yearOfDay(day)}`;
}

/** People rise before the sun: their morning begins at five, and their night at eleven. */
const RISING = 5 / 24;

/** What people are about at a time of day from 0 to 1, counted from midnight. */
export const daySlotAt = (hour: number): DaySlot => daySlotOfFraction((hour + 1 - RISING) % 1);

function daySlotOfFraction(fraction: number): DaySlot {
  return DAY_SLOTS[Math.min(3, Math.max(0, Math.floor(fraction * 4)))]!;
}
