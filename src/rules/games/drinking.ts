/** A race to the bottom of eight cups: the player drinks by the gulp, the rival steadily. */
import { clampBetween } from '../base/rng';
import type { DrinkingContest } from '../records/games';

/** Seconds between the last word and the first cup. */
export const COUNTDOWN_S = 1.6;
/** Of all the cups. Nineteen of them are needed. */
const GULP = 0.055;
/** The rival is seen to swallow this often, in seconds. */
const RIVAL_GULP_S = 0.45;
const PULSE_FADE = 4;

/** `strength` of the rival, 0 to 1: from nearly eight seconds for the cups to a little over three. */
export const beginContest = (strength: number): DrinkingContest => ({
  phase: 'countdown',
  countdown: 0,
  you: { progress: 0, pulse: 0 },
  them: { progress: 0, pulse: 0 },
  rivalRate: 0.13 + 0.17 * clampBetween(strength, 0, 1),
  sinceRivalGulp: 0,
  won: false,
  over: 0,
});

function drain(contest: DrinkingContest, who: 'you' | 'them', share: number): void {
  const thirst = contest[who];
  thirst.progress = Math.min(1, thirst.progress + share);
  if (thirst.progress < 1) return;
  contest.phase = 'done';
  contest.won = who === 'you';
}

/** False while nobody may drink. */
export function gulp(contest: DrinkingContest): boolean {
  if (contest.phase !== 'go') return false;
  contest.you.pulse = 1;
  drain(contest, 'you', GULP);
  return true;
}

/** `dt` lets gulps fade, `played` lets the contest go on. */
export function stepContest(contest: DrinkingContest, dt: number, played: number): void {
  const { you, them } = contest;
  for (const thirst of [you, them]) thirst.pulse = Math.max(0, thirst.pulse - PULSE_FADE * dt);
  if (contest.phase === 'done') contest.over += dt;
  else if (contest.phase === 'countdown') {
    contest.countdown += played;
    if (contest.countdown >= COUNTDOWN_S) contest.phase = 'go';
  } else {
    contest.sinceRivalGulp += played;
    if (contest.sinceRivalGulp >= RIVAL_GULP_S) {
      contest.sinceRivalGulp = 0;
      them.pulse = 1;
    }
    drain(contest, 'them', contest.rivalRate * played);
  }
}
