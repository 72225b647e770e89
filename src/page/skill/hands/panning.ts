/** River sand in a tray: it is tilted after the water, and the heavy grains stay. */
import { clampBetween } from '../../../rules/base/rng';
import { PANNING_S, panScore, panTargetOffset } from '../../../rules/hands/movements';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { type ActivityEnd, openBench } from './bench';
import { drawPanScene, MARK_WAY } from './pan';
import { drawHeading, HANDS_WIDTH } from './picture-frame';
import { tiltControls } from './sheets';

/**
 * Runs the panning activity: the player tilts a tray and is scored on how well the tilt follows a
 * target that changes with time. Buttons, arrow keys and a finger on the canvas all set one shared
 * direction, `way`. Each draw turns that direction into tilt, scores the tilt, adds the score to
 * `kept` and paints the result. Once the set seconds have been played, the average score goes to
 * the bench.
 */
const PLACE = 'scene-bg/parley-riverbank.png';
const TRAY = 'activity/panning-tray.png';
const TILT_PER_SECOND = 0.8;
const WAYS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 };

export function openPanning(end: ActivityEnd, skill: number, hint: string): SceneHandle {
  const look = { sign: '砂', label: end.title, hint, loading: 'Preparing the scene', pictures: [PLACE, TRAY] };
  return openBench(end, look, (bench) => {
    const sand = playedOn(() => ({ elapsed: 0, tilt: 0, kept: 0 }));
    let way = 0;
    let clock = 0;
    /** The finger that leans the tray itself, and how far it wants it. */
    let hand: { finger: number; wanted: number } | null = null;
    // Refuses a direction while the bench is not playing, so a press during a pause leaves no
    // motion behind.
    const turn = (wanted: number): void => {
      way = bench.isPlaying() ? wanted : 0;
      if (way) bench.sound('water');
    };
    const { canvas } = bench;
    // Serves both press and move. The first finger down owns the tray until its capture is lost; a
    // second one fails both tests.
    const lean = (event: PointerEvent): void => {
      if (event.type === 'pointerdown' && !hand && bench.isPlaying()) {
        hand = { finger: event.pointerId, wanted: 0 };
        canvas.setPointerCapture(event.pointerId);
        bench.sound('water');
      }
      if (event.pointerId === hand?.finger) hand.wanted = (bench.pointAt(event).x - HANDS_WIDTH / 2) / MARK_WAY;
    };
    const letGo = (): void => {
      if (hand) way = 0;
      hand = null;
    };
    canvas.addEventListener('pointerdown', lean);
    canvas.addEventListener('pointermove', lean);
    canvas.addEventListener('lostpointercapture', letGo);
    bench.offer(tiltControls(turn));

    return {
      draw(ctx, dt, played, shownWidth) {
        clock += dt;
        sand.elapsed += played;
        // Nobody turns a full tray faster than its buttons do.
        if (hand) way = clampBetween((hand.wanted - sand.tilt) * 10, -1, 1);
        // A full swing from -1 to 1 takes 2.5 played seconds. With `played` at 0 the tray stands
        // still.
        sand.tilt = clampBetween(sand.tilt + way * TILT_PER_SECOND * played, -1, 1);
        const near = panScore(sand.tilt, sand.elapsed, skill);
        sand.kept += near * played;
        const { elapsed, tilt, kept } = sand;
        // The floor of 0.1 avoids dividing by zero at the start. With 6 kept after 8 seconds it
        // says 75%.
        if (played > 0) bench.say(`Heavy sand retained: ${Math.round((100 * kept) / Math.max(0.1, elapsed))}%`);
        drawPanScene(ctx, loadImage(PLACE), loadImage(TRAY), {
          tilt,
          mark: panTargetOffset(elapsed),
          near,
          clock,
        });
        drawHeading(ctx, `${Math.min(PANNING_S, Math.floor(elapsed))} / ${PANNING_S} seconds`, shownWidth);
        if (elapsed >= PANNING_S) bench.finish(kept / PANNING_S);
      },
      onKey({ key }) {
        const wanted = WAYS[key];
        // A held key repeats with the same direction, so the water sounds only on a change.
        if (wanted && wanted !== way) turn(wanted);
        return wanted !== undefined;
      },
      onKeyUp({ key }) {
        // Letting go of left after pressing right must not stop the tray, so only the key of the
        // current direction counts.
        if (WAYS[key] === way) way = 0;
      },
      rest() {
        way = 0;
        hand = null;
      },
    };
  });
}
