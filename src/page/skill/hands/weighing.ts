/** Weighing: first the balance is made honest, then it tells what three parcels weigh. It cannot be failed, only finished. */
import { clampBetween } from '../../../rules/base/rng';
import {
  balanceOffset,
  isLevel,
  newWeighState,
  REFERENCE_WEIGHTS,
  recordBalance,
  referencePanTotal,
  toggleReferenceWeight,
  turnZeroScrew,
  WEIGH_PARCELS,
} from '../../../rules/hands/balance';
import { loadImage } from '../../kit/image-cache';
import { numberOf } from '../../kit/page-keys';
import type { SceneHandle } from '../../shell/contract';
import { drawBalanceScene } from './balance';
import { type ActivityEnd, openBench } from './bench';
import { screwControls, weightControls } from './sheets';
import { TEAHOUSE } from './teahouse-tree';

const LOOK = {
  sign: '秤',
  label: 'A merchant’s balance with hanging pans and a central level mark',
  hint: 'First balance two certified ten-unit weights by adjusting the screw. Then measure each parcel with the reference weights. Keyboard: Left/Right adjusts the screw; 1–6 selects weights; Enter records a level balance.',
  loading: 'Setting out the certified weights',
  pictures: [TEAHOUSE],
};
/** Radians. */
const STEEPEST = 0.18;

/**
 * The state lives in `weigh`, which the rules change; the controls and keys both go through turn,
 * place and record, and these call show to renew the words and buttons.
 */
export function openWeighActivity(end: ActivityEnd): SceneHandle {
  return openBench(end, LOOK, (bench) => {
    const weigh = newWeighState();
    // What the beam shows now, in radians. It trails behind the true balance and is not used to
    // judge whether the pans are level.
    let angle = 0;

    // A message takes the place of the usual report, but the controls are offered again in either
    // case, because the stage or the chosen weights may have changed.
    const show = (message?: string): void => {
      const { stage, weights } = weigh;
      // Above zero the parcel side is the heavier one, below zero the reference side.
      const offset = balanceOffset(weigh);
      const level = isLevel(weigh)
        ? 'The pans are level.'
        : `The ${offset > 0 ? 'parcel' : 'reference'} side is heavier.`;
      // Stage 0 belongs to the screw, so the parcels count from stage 1 and the list is read at
      // stage - 1.
      const about =
        stage === 0
          ? 'Two certified ten-unit weights should balance.'
          : `${WEIGH_PARCELS[stage - 1]?.name}: ${referencePanTotal(weigh)} units on the reference pan.`;
      bench.say(message ?? `${about} ${level}`);
      bench.offer(
        stage === 0 ? screwControls(turn, record) : weightControls(REFERENCE_WEIGHTS, weights, place, record),
      );
    };
    const turn = (step: number): void => {
      if (!bench.isPlaying()) return;
      turnZeroScrew(weigh, step);
      bench.sound(isLevel(weigh) ? 'level' : 'screw');
      show();
    };
    const place = (weight: number): void => {
      if (!bench.isPlaying()) return;
      toggleReferenceWeight(weigh, weight);
      bench.sound('bronze');
      if (isLevel(weigh)) bench.sound('level');
      show();
    };
    const record = (): void => {
      if (!bench.isPlaying()) return;
      // A refused record ends nothing: the player is told why and can go on correcting.
      if (!recordBalance(weigh)) {
        show('The beam is not level. Correct the balance before recording a weight.');
      } else if (weigh.done) {
        const measures = weigh.measures.join(', ');
        bench.finish(1, [`Recorded weights: ${measures} units. The false bias has been removed.`]);
      } else {
        show(
          weigh.stage === 1
            ? 'The certified weights balance. Now measure the rice parcel.'
            : 'Weight recorded. Set out the next parcel.',
        );
      }
    };
    // Has to stand below turn, place and record: show hands them to the controls, and reading a
    // const before its line has run throws an error.
    show();

    return {
      draw(ctx, dt, _, shownWidth) {
        // A tilt of 0.025 per unit reaches the limit at 7.2 units; beyond that the beam cannot
        // show how much is missing. Once done it comes to rest level.
        const target = weigh.done ? 0 : clampBetween(balanceOffset(weigh) * 0.025, -STEEPEST, STEEPEST);
        // Closes a share of the gap that depends on the time passed, so the beam swings alike at
        // any frame rate. With dt = 0.1 the share is 1 - e^-0.7, about half.
        angle += (target - angle) * (1 - Math.exp(-7 * dt));
        drawBalanceScene(ctx, loadImage(TEAHOUSE), weigh, angle, isLevel(weigh) || weigh.done, shownWidth);
      },
      onKey(event) {
        const { key, repeat } = event;
        // Key 1 stands for the first weight in the list, hence the minus one.
        const weight = REFERENCE_WEIGHTS[numberOf(event) - 1];
        const step = { ArrowLeft: -1, ArrowRight: 1 }[key];
        if (!weight && !step && key !== 'Enter') return false;
        // A held key is still claimed but does nothing more, so one press turns the screw by one
        // step or moves a weight once.
        if (repeat) return true;
        if (weight) place(weight);
        else if (step) turn(step);
        else record();
        return true;
      },
    };
  });
}
