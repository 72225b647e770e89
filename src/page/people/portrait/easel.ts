/** Paints faces without a hitch: a little in every frame, each face once. */

import { childPortraitTint, recolourChildPortrait } from '../../../rules/people/portrait/child';
import { composePortrait } from '../../../rules/people/portrait/compose';
import { type Plate, SIZE } from '../../../rules/people/portrait/pixels';
import { buildPortraitRecipe, type Sitter } from '../../../rules/people/portrait/recipe';
import { arePlatesSettled, fetchPlate, plateFrom } from './plates';

/** A face to be painted. */
interface Commission {
  key: string;
  files: string[];
  paint(): Plate | null;
}

const CHILD_PORTRAIT = /portraits\/(baby|child-m|child-f)\/\d+\.png$/;

/** Null for whoever is shown as painted; `painted` is the finished portrait of a child. */
function commissionFor(sitter: Sitter, painted: string | null): Commission | null {
  const recipe = buildPortraitRecipe(sitter);
  if (recipe) {
    const donors = recipe.layers.flatMap(({ fitDonorFile }) => fitDonorFile ?? []);
    const files = [recipe.baseFile, ...recipe.layers.map(({ file }) => file), ...donors];
    return { key: recipe.key, files, paint: () => composePortrait(recipe, plateFrom) };
  }
  const tint = painted !== null && CHILD_PORTRAIT.test(painted) && childPortraitTint(sitter);
  if (!tint) return null;
  const files = [painted, painted.replace(/png$/, 'mask.png')];
  const paint = () => {
    const [portrait, mask] = files.map(plateFrom);
    return portrait && mask ? recolourChildPortrait(portrait, mask, tint) : null;
  };
  return { key: `${painted}|${tint.key}`, files, paint };
}

/** Finished faces as picture addresses; the ones longest unseen are given up first. */
const finished = new Map<string, string>();
const MOST_FINISHED = 96;

function finishedFace(key: string): string | undefined {
  const face = finished.get(key);
  if (face) {
    finished.delete(key);
    finished.set(key, face);
  }
  return face;
}

function keep(key: string, face: string): void {
  finished.set(key, face);
  if (finished.size > MOST_FINISHED) finished.delete(finished.keys().next().value!);
}

let canvas: HTMLCanvasElement | undefined;

function addressOfPlate({ data }: Plate): string | null {
  canvas ??= Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE });
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  if (!pen) return null;
  pen.putImageData(new ImageData(data, SIZE, SIZE), 0, 0);
  return canvas.toDataURL();
}

/** Null when a picture that it needs is missing: a face without a mouth is worse than a stranger's. */
function paintNow({ key, files, paint }: Commission): string | null {
  const plate = files.every((file) => plateFrom(file)) ? paint() : null;
  const face = plate && addressOfPlate(plate);
  if (face) keep(key, face);
  return face;
}

/** What painting may take of one frame, in milliseconds; one face more can always be begun within it. */
const FRAME_SHARE = 4;
let spent = 0;
let isFrameAwaited = false;

function awaitFrame(): void {
  if (isFrameAwaited) return;
  isFrameAwaited = true;
  requestAnimationFrame(() => {
    isFrameAwaited = false;
    spent = 0;
    paintWaiting();
  });
}

function timed<T>(work: () => T): T {
  const start = performance.now();
  const result = work();
  spent += performance.now() - start;
  awaitFrame();
  return result;
}

interface Waiting extends Commission {
  /** Marks the picture elements that wait for this face. */
  ticket: string;
  /** Shown when the face cannot be painted. */
  instead: string | null;
}

const waiting = new Map<string, Waiting>();
let tickets = 0;

/** One clear pixel. */
const BLANK = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

function hang({ ticket }: Waiting, face: string | null): void {
  for (const picture of document.querySelectorAll<HTMLImageElement>(`img[src$="${ticket}"]`)) {
    picture.src = face ?? BLANK;
  }
}

function paintWaiting(): void {
  for (const commission of waiting.values()) {
    if (!arePlatesSettled(commission.files)) continue;
    if (spent >= FRAME_SHARE) break;
    waiting.delete(commission.key);
    hang(commission, timed(() => paintNow(commission)) ?? commission.instead);
  }
}

function waitFor(commission: Commission, instead: string | null): string {
  const known = waiting.get(commission.key);
  if (known) return BLANK + known.ticket;
  const ticket = `#face-${++tickets}`;
  waiting.set(commission.key, { ...commission, ticket, instead });
  Promise.all(commission.files.map(fetchPlate)).then(awaitFrame);
  return BLANK + ticket;
}

/**
 * The address of a person's own face. While it cannot be painted yet it is that of an empty picture, and every
 * picture element that shows it is given the face as soon as it is dry. `painted` is shown where no face can
 * be composed; of a child it is the portrait that is coloured.
 */
export function portraitWithFallback(sitter: Sitter, painted: string | null): string | null {
  const commission = commissionFor(sitter, painted);
  if (!commission) return painted;
  const known = finishedFace(commission.key);
  if (known) return known;
  if (!arePlatesSettled(commission.files)) return waitFor(commission, painted);
  if (spent >= FRAME_SHARE) return waitFor(commission, painted);
  return timed(() => paintNow(commission)) ?? painted;
}
