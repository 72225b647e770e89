/** Calligraphy: three strokes, drawn with the finger or guided by whoever holds the brush. */
import { BRUSH_STROKES, guideBrush, isAtStart, newWriting, traceTo } from '../../../rules/hands/brush';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { type ActivityEnd, openBench } from './bench';
import { drawBrushScene } from './brush';
import { drawHeading, drawStamps } from './picture-frame';
import { guideControl } from './sheets';
import { TEAHOUSE } from './teahouse-tree';

const SIGN = '筆';
const MEANING = '土, the earth: a furrow, a stalk, and the ground under both.';
const STOPS_SHORT = 'The stroke stops short. Set the brush on the red point again, and draw it to its very end.';

/**
 * Two ways lead through the same `writing`: pointer events pass points to traceTo, while a held
 * button or Space lets draw call guideBrush. Both report the end of a stroke by returning true,
 * and both then go through lift.
 */
export function openWriting(end: ActivityEnd, hint: string): SceneHandle {
  const look = { sign: SIGN, label: end.title, hint, loading: 'Preparing the scene', pictures: [TEAHOUSE] };
  return openBench(end, look, (bench) => {
    const writing = playedOn(newWriting);
    const count = BRUSH_STROKES.length;
    let isGuided = false;
    /** The finger that draws. */
    let finger: number | null = null;

    // Makes the handlers for pressing and letting go. A press while the bench is not playing
    // leaves the guide off.
    const guide = (isHeld: boolean) => (): void => {
      isGuided = isHeld && bench.isPlaying();
    };
    // Ends a finished stroke. Forgetting the finger means that the next stroke needs a new touch
    // at its own start. After the last one the score is the mean of the marks: 1, 0.5 and 0.6 give
    // 0.7.
    const lift = (): void => {
      finger = null;
      bench.sound('brush');
      bench.say(MEANING);
      if (writing.step === count) bench.finish(writing.marks.reduce((sum, mark) => sum + mark, 0) / count);
    };
    const { canvas } = bench;
    canvas.addEventListener('pointerdown', (event) => {
      // One finger draws at a time, and it has to come down at the start of the stroke; other
      // touches are ignored.
      if (!bench.isPlaying() || finger !== null || !isAtStart(writing, bench.pointAt(event))) return;
      finger = event.pointerId;
      // Keeps the moves coming to the canvas even when the finger slides off it.
      canvas.setPointerCapture(finger);
    });
    canvas.addEventListener('pointermove', (event) => {
      if (event.pointerId !== finger || !bench.isPlaying()) return;
      // The browser gathers a quick hand's way in one event.
      const way = event.getCoalescedEvents?.() ?? [];
      // Where the browser offers no gathered points, or an empty list, the event itself is the one
      // point.
      for (const point of way.length > 0 ? way : [event]) {
        if (!traceTo(writing, bench.pointAt(point))) continue;
        lift();
        // The points left in this event belong to the finished stroke and must not run into the
        // next one.
        return;
      }
    });
    for (const end of ['pointerup', 'pointercancel'])
      canvas.addEventListener(end, (event) => {
        // After a finished stroke `finger` is already null, so letting go then does not bring the
        // message about stopping short.
        if ((event as PointerEvent).pointerId !== finger) return;
        finger = null;
        if (writing.progress > 0) bench.say(STOPS_SHORT);
      });
    bench.say(MEANING);
    bench.offer(guideControl(guide(true), guide(false)));

    return {
      draw(ctx, _, played, shownWidth) {
        if (isGuided && played > 0 && guideBrush(writing, played)) lift();
        drawBrushScene(ctx, loadImage(TEAHOUSE), writing, isGuided || finger !== null);
        // After the last stroke `step` equals `count`; the cap keeps the heading at 3 / 3 instead
        // of 4 / 3.
        drawHeading(ctx, `Stroke ${Math.min(writing.step + 1, count)} / ${count}`, shownWidth);
        drawStamps(ctx, SIGN, writing.marks, count, shownWidth);
      },
      onKey({ key }) {
        if (key === ' ') isGuided = true;
        return key === ' ';
      },
      onKeyUp({ key }) {
        if (key === ' ') isGuided = false;
      },
      // Lets go of both ways of drawing. A finger still on the canvas is then ignored until it
      // comes down anew at the start.
      rest() {
        isGuided = false;
        finger = null;
      },
    };
  });
}
