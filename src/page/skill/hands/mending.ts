/** A broken bowl: four pieces find their places, then the joints are sealed with gold. It cannot be failed, only finished. */
import { clampBetween } from '../../../rules/base/rng';
import { advanceSeal, fitFragment, isWhole, newMendState } from '../../../rules/hands/bowl';
import type { Point } from '../../../rules/records/world';
import { loadImage } from '../../kit/image-cache';
import { ARROWS, numberOf } from '../../kit/page-keys';
import type { SceneHandle } from '../../shell/contract';
import { type ActivityEnd, openBench } from './bench';
import { drawBowlScene, FRAGMENT_OUTLINES } from './bowl';
import { sealControl } from './sheets';
import { TEAHOUSE } from './teahouse-tree';

const LOOK = {
  sign: '継',
  label: 'Fit the four bowl fragments into the central outline',
  hint: 'Drag each numbered fragment into its matching place. Keyboard: select 1–4, hold arrow keys to move, then Space to fit. After fitting all four, hold Seal joints.',
  loading: 'Laying out the fragments',
  pictures: [TEAHOUSE],
};
/**
 * Counted for each axis, so two arrows held together move a piece 170 both across and down in a
 * second.
 */
const PIXELS_PER_SECOND = 170;
/** Where pieces can lie. */
const MAT = { left: 100, right: 800, top: 65, bottom: 365 };

/**
 * Counts the edges that lie to the right of the point on its own row; an odd count means inside.
 * The outline is relative to the piece, hence `at`. For an edge from (0, 0) to (10, 20) and y = 10
 * the crossing is at x = 5: a point at 3 flips the answer, one at 7 does not.
 */
const isInside = (index: number, { x, y }: Point, at: Point): boolean => {
  const outline = FRAGMENT_OUTLINES[index]!;
  let inside = false;
  for (const [i, [x1, y1]] of outline.entries()) {
    const [x2, y2] = outline[(i + 1) % outline.length]!;
    const [top, bottom] = [at.y + y1, at.y + y2];
    // The first test drops level edges, so the division by `bottom - top` is never by zero.
    if (top > y !== bottom > y && x < at.x + x1 + ((y - top) / (bottom - top)) * (x2 - x1)) inside = !inside;
  }
  return inside;
};

/**
 * Finger and keys both work on the one `selected` piece, so whatever changes the selection by key
 * must also end the drag.
 */
export function openMendActivity(end: ActivityEnd): SceneHandle {
  return openBench(end, LOOK, (bench) => {
    const mend = newMendState();
    const { pieces } = mend;
    let selected = 0;
    let drag: { finger: number; dx: number; dy: number } | null = null;
    let isSealing = false;
    const arrows = new Set<string>();

    const show = (): void => {
      const joined = pieces.filter((piece) => piece.joined).length;
      bench.say(
        isWhole(mend)
          ? 'All four fragments fit. Hold to seal the joints; there is no need to hurry.'
          : `${joined} of 4 fragments fitted. Piece ${selected + 1} selected.`,
      );
      offerSeal();
    };
    // Reads `press` and `letGo` when it runs, so its first call has to come after both are set.
    const offerSeal = (): void => bench.offer(sealControl(isWhole(mend), press, letGo));
    const press = (): void => {
      isSealing = bench.isPlaying();
    };
    const letGo = (): void => {
      isSealing = false;
    };
    const moveTo = (x: number, y: number): void => {
      const piece = pieces[selected]!;
      if (piece.joined) return;
      piece.x = clampBetween(x, MAT.left, MAT.right);
      piece.y = clampBetween(y, MAT.top, MAT.bottom);
    };
    // On success the selection goes to the first loose piece. With the last one fitted `findIndex`
    // gives -1 and the selection stays.
    const tryToFit = (): void => {
      if (fitFragment(mend, selected)) {
        bench.sound('bowl');
        // A piece that was fitted by key while a finger held it: the next one must not leap under that finger.
        drag = null;
        const loose = pieces.findIndex((piece) => !piece.joined);
        if (loose >= 0) selected = loose;
      }
      show();
    };
    const { canvas } = bench;
    canvas.addEventListener('pointerdown', (event) => {
      if (!bench.isPlaying() || drag) return;
      const point = bench.pointAt(event);
      // Where pieces overlap, the one later in the list is taken. No hit gives -1, and so no
      // piece.
      const index = pieces.findLastIndex((piece, i) => !piece.joined && isInside(i, point, piece));
      const piece = pieces[index];
      if (!piece) return;
      selected = index;
      canvas.setPointerCapture(event.pointerId);
      // Keeps the grip: touched at x 310, a piece at 300 has dx 10, and a finger moved to 350 puts
      // it at 340 instead of jumping under the finger.
      drag = { finger: event.pointerId, dx: point.x - piece.x, dy: point.y - piece.y };
      show();
    });
    canvas.addEventListener('pointermove', (event) => {
      if (event.pointerId !== drag?.finger) return;
      const { x, y } = bench.pointAt(event);
      moveTo(x - drag.dx, y - drag.dy);
    });
    canvas.addEventListener('pointerup', (event) => {
      // Without a drag this compares with undefined and matches no finger, so lifting it after a
      // fit by key does not try the next piece.
      if (event.pointerId !== drag?.finger) return;
      drag = null;
      tryToFit();
    });
    // A cancelled touch leaves the piece where it lies, without trying to fit it.
    canvas.addEventListener('pointercancel', ({ pointerId }) => {
      if (pointerId === drag?.finger) drag = null;
    });
    bench.say('Practice on the potter’s bowl. The heirloom remains untouched.');
    offerSeal();

    return {
      draw(ctx, _, played, shownWidth) {
        if (played > 0) {
          const { x, y } = pieces[selected]!;
          const step = PIXELS_PER_SECOND * played;
          let [dx, dy] = [0, 0];
          // Opposite arrows add up to 0 and cancel each other.
          for (const arrow of arrows) {
            dx += ARROWS[arrow]![0];
            dy += ARROWS[arrow]![1];
          }
          if (dx !== 0 || dy !== 0) moveTo(x + dx * step, y + dy * step);
          if (isSealing) advanceSeal(mend, played);
        }
        drawBowlScene(ctx, loadImage(TEAHOUSE), mend, selected, shownWidth);
        if (mend.sealed === 1 && bench.isPlaying()) bench.finish(1);
      },
      onKey(event) {
        const { key, repeat } = event;
        const piece = numberOf(event);
        if (ARROWS[key]) {
          arrows.add(key);
        } else if (piece >= 1 && piece <= 4) {
          selected = piece - 1;
          // Else a finger still down would pull the newly chosen piece with the grip of the old
          // one.
          drag = null;
          show();
        } else if (key === ' ') {
          // Key repeats count only once the bowl is whole: Space held on after the last fit goes
          // over into sealing.
          if (isWhole(mend)) isSealing = true;
          else if (!repeat) tryToFit();
        } else return false;
        return true;
      },
      onKeyUp({ key }) {
        arrows.delete(key);
        if (key === ' ') isSealing = false;
      },
      // A key let go while the window is out of focus sends no keyup here, so a pause forgets all
      // that is held.
      rest() {
        arrows.clear();
        isSealing = false;
        drag = null;
      },
    };
  });
}
