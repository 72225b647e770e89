/** What is heard in a castle by night: boards under bare feet, the rounds of the guards, and a heart that beats faster. */
import { NEAREST_BLOW } from '../../../rules/audio/combat-hearing';
import { distanceBetween } from '../../../rules/base/geometry';
import type { CastleRun } from '../../../rules/undertakings/castle-run';
import { createCombatSound } from '../../audio/combat-sound';
import { openSounding } from '../../audio/effects';
import { type Strand, tone } from '../../audio/strands';
import { isOnRound } from './castle-people';

/**
 * Turns each step of the run into sound by comparing it with what was remembered from the step
 * before. Footfalls and heartbeat run on countdowns in played seconds, while a new pair of eyes,
 * the turn homeward and the capture sound on the change. `hear` must not be called again after the
 * end, or the capture would sound anew.
 */
const HEART: readonly Strand[] = [tone(62, 40, 0.9, 0.01, 0.14), tone(54, 36, 0.6, 0.22, 0.36)];
const OWN_STEP_S = 0.34;
const GUARD_STEP_S = 0.52;
/** Pixels, through paper walls. */
const EARSHOT = 260;
const OWN_LOUDNESS = 0.12 * NEAREST_BLOW;
const GUARD_LOUDNESS = 0.7 * NEAREST_BLOW;
/** Of the suspicion. */
const AFRAID_FROM = 0.25;

interface NightSounds {
  hear(run: CastleRun, played: number): void;
  stop(): void;
}

export function listenToNight(): NightSounds {
  const sound = createCombatSound();
  const body = openSounding();
  let [ownStep, guardStep, beat] = [0, 0, 0];
  let eyes = 0;
  let wasReturning: boolean | null = null;

  return {
    hear(run, played) {
      const { you, watch, isMoving, isReturning, end } = run;
      // Standing still clears the countdown, so the first step is heard as soon as the player
      // moves.
      ownStep = isMoving ? ownStep - played : 0;
      if (isMoving && ownStep <= 0) {
        ownStep = OWN_STEP_S;
        sound.play('step', OWN_LOUDNESS);
      }
      guardStep -= played;
      if (guardStep <= 0) {
        guardStep = GUARD_STEP_S;
        // Starting from `EARSHOT` means silence when nobody is nearer. At 130 pixels a guard is
        // heard at half loudness.
        const nearest = watch.guards.reduce(
          (least, { pos }, i) => (isOnRound(run, i) ? Math.min(least, distanceBetween(pos, you)) : least),
          EARSHOT,
        );
        if (nearest < EARSHOT) sound.play('step', GUARD_LOUDNESS * (1 - nearest / EARSHOT));
      }
      const seeing = watch.guards.filter(({ sees }) => sees).length;
      if (seeing > eyes) sound.play('clap', 0.5 * NEAREST_BLOW);
      eyes = seeing;
      beat -= played;
      if (watch.suspicion > AFRAID_FROM && beat <= 0) {
        // From 0.9 s between beats at a suspicion of 0.25 down to 0.45 s at 1.
        beat = 1.05 - 0.6 * watch.suspicion;
        body.play(HEART, 0.3 + 0.5 * watch.suspicion);
      }
      // Null at the first call, so a night resumed on the way back makes no sound of turning.
      if (wasReturning === false && isReturning) sound.play('draw', 0.4 * NEAREST_BLOW);
      wasReturning = isReturning;
      if (end === 'caught') {
        sound.play('drum', NEAREST_BLOW);
        sound.play('draw', NEAREST_BLOW);
      }
    },
    stop() {
      sound.stop();
      body.stop();
    },
  };
}
