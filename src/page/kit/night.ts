/** How dark the hour is, the same for every place. */

/** 0 by day, 1 in the dark of the night, for a fraction of the day that starts at midnight. */
export function nightFactor(day: number): number {
  if (day <= 0.2 || day >= 0.86) return 1;
  if (day < 0.3) return (0.3 - day) / 0.1;
  return day <= 0.72 ? 0 : (day - 0.72) / 0.14;
}
