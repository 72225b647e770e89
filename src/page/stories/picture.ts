/** The picture beside the words of a story: a painted place in its weather, and two people who talk in it. */
import { seasonName } from '../../rules/base/calendar';
import { clampBetween } from '../../rules/base/rng';
import { cleanCanvas } from '../kit/clean-canvas';
import { runFrames } from '../kit/frames';
import { loadImage } from '../kit/image-cache';
import { drawTeahouseTree } from '../skill/hands/teahouse-tree';
import { createDrift, drawDrift, moveDrift } from '../stage/effects';
import { drawStageFigure, type StagePerson } from '../stage/people';
import { STAGE } from '../stage/size';
import type { StoryPlace } from './places';

export interface StoryScene {
  /** Of the chapter that is played here. Without it the picture is called like the book. */
  title?: string | undefined;
  place: StoryPlace;
  /** Null while somebody is awaiting him. */
  head: StagePerson | null;
  /** Null while there is nobody to be seen yet. */
  other: StagePerson | null;
  day: number;
}

const HEIGHT = 192;
/** From the middle between the two to each of them. */
const APART = 84;
/** Ground below the feet; less of it where a low picture needs the room for heads. */
const FOREGROUND = 34;
const HEADROOM = 28;
const DUST = 14;
const FADE_S = 0.45;

interface StoryPicture {
  canvas: HTMLCanvasElement;
  show(scene: StoryScene): void;
  stop(): void;
}

export function openStoryPicture(label: string): StoryPicture {
  const canvas = document.createElement('canvas');
  canvas.role = 'img';
  const ctx = canvas.getContext('2d')!;
  let scene: StoryScene | null = null;
  let drift = createDrift('Summer', true, 0);
  let [clock, sinceShown] = [0, 0];
  let isMeasured = false;
  let view = { w: 1, h: 1, zoom: 1, density: 1 };
  const sizes = new ResizeObserver(() => {
    isMeasured = false;
  });
  sizes.observe(canvas);

  /** The picture is shown pixel for pixel, or larger where it would not fill its frame. */
  const measure = (): void => {
    const [w, h] = [canvas.clientWidth || 1, canvas.clientHeight || 1];
    const density = clampBetween(Math.ceil(devicePixelRatio - 0.1), 1, 3);
    view = { w, h, density, zoom: Math.max(1, w / STAGE.width, h / STAGE.height) };
    canvas.width = Math.round(w * density);
    canvas.height = Math.round(h * density);
    isMeasured = true;
  };

  const draw = (dt: number): void => {
    // A deed that is played out lies over it.
    if (!scene || canvas.closest<HTMLElement>('.modal')?.inert) return;
    if (!isMeasured) measure();
    clock += dt;
    moveDrift(drift, dt);
    const { w, h, zoom, density } = view;
    const { place, head, other } = scene;
    const [x, ground] = place.at;
    const painted = loadImage(`${place.picture}.png`);
    ctx.setTransform(density, 0, 0, density, 0, 0);
    ctx.clearRect(0, 0, w, h);
    if (!painted) return;
    sinceShown += dt;
    const [seenW, seenH] = [w / zoom, h / zoom];
    const left = clampBetween(x - seenW / 2, 0, painted.naturalWidth - seenW);
    const below = clampBetween(seenH - HEIGHT - HEADROOM, 6, FOREGROUND);
    const top = clampBetween(ground + below - seenH, 0, STAGE.height - seenH);
    ctx.scale(zoom, zoom);
    ctx.translate(-Math.round(left), -Math.round(top));
    ctx.imageSmoothingEnabled = zoom > 1;
    ctx.drawImage(painted, 0, 0);
    drawTeahouseTree(ctx, painted, 0, 0);
    const stand = (person: StagePerson, to: -1 | 0 | 1): void =>
      drawStageFigure(ctx, {
        ...person,
        x: x + to * APART,
        y: ground,
        height: Math.round(HEIGHT * (person.tall ?? 1)),
        turned: to < 0,
        light: place.light,
        breath: clock + to,
      });
    if (other) stand(other, head ? 1 : 0);
    if (head) stand(head, -1);
    drawDrift(ctx, drift);
    // A new page opens out of the dark.
    const dark = 1 - sinceShown / FADE_S;
    if (dark <= 0) return;
    ctx.fillStyle = `rgba(27,21,18,${dark})`;
    ctx.fillRect(left, top, seenW + 1, seenH + 1);
  };
  const stopFrames = runFrames(label, draw, () => cleanCanvas(ctx));

  return {
    canvas,
    show(next) {
      canvas.ariaLabel = next.title ?? label;
      const isSame =
        scene?.place === next.place && scene.other?.keys[0] === next.other?.keys[0] && !scene.head === !next.head;
      if (scene?.place !== next.place) {
        drift = createDrift(seasonName(next.day), next.place.isIndoors === true, DUST);
      }
      if (!isSame) sinceShown = 0;
      scene = next;
    },
    stop() {
      stopFrames();
      sizes.disconnect();
    },
  };
}
