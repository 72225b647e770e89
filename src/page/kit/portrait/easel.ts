/** Orders faces from the painter, keeps the finished ones, and hangs each where it is waited for. */
import { buildPortraitRecipe, childPortraitTint, type Sitter } from '../../../rules/looks/portrait/recipe';
import type { Commission, Delivery, Sitting } from './painter';

const CHILD_PORTRAIT = /portraits\/(baby|child-m|child-f)\/\d+\.png$/;

/** Null for whoever is shown as painted; `painted` is the finished portrait of a child. */
function sittingOf(sitter: Sitter, painted: string | null): { key: string; sitting: Sitting } | null {
  const recipe = buildPortraitRecipe(sitter);
  if (recipe) return { key: recipe.key, sitting: { recipe } };
  const tint = painted !== null && CHILD_PORTRAIT.test(painted) && childPortraitTint(sitter);
  return tint ? { key: `${painted}|${tint.key}`, sitting: { portrait: painted, tint } } : null;
}

/** Picture addresses; null for a face that cannot be painted. The ones longest unseen are given up first, after an old house's whole line. */
const finished = new Map<string, string | null>();
const MOST_FINISHED = 420;

function finishedFace(key: string): string | null | undefined {
  const face = finished.get(key);
  if (face === undefined) return undefined;
  finished.delete(key);
  finished.set(key, face);
  return face;
}

function keep(key: string, face: string | null): void {
  finished.set(key, face);
  if (finished.size > MOST_FINISHED) finished.delete(finished.keys().next().value!);
}

interface Order {
  id: number;
  key: string;
  /** Shown when the face cannot be painted. */
  painted: string | null;
}

const orders = new Map<string, Order>();
let orderCount = 0;

/** One clear pixel. Its address ends with the order, so that the pictures that wait for a face are found. */
const BLANK = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7#face-';

function hang({ id, key, painted }: Order, face: string | null): void {
  orders.delete(key);
  keep(key, face);
  for (const picture of document.querySelectorAll<HTMLImageElement>(`img[src="${BLANK}${id}"]`)) {
    picture.src = face ?? painted ?? BLANK;
  }
}

let painter: Worker | undefined;

function wakePainter(): Worker {
  const worker = new Worker(new URL('./painter.ts', import.meta.url), { type: 'module' });
  worker.addEventListener('message', ({ data: { id, face } }: MessageEvent<Delivery>) => {
    for (const order of orders.values()) if (order.id === id) hang(order, face);
  });
  // A browser without such threads: everybody is shown as painted.
  worker.addEventListener('error', () => {
    painter = undefined;
    for (const order of orders.values()) hang(order, null);
  });
  return worker;
}

function orderFace(key: string, sitting: Sitting, painted: string | null): Order {
  const order = { id: ++orderCount, key, painted };
  orders.set(key, order);
  painter ??= wakePainter();
  const commission: Commission = { id: order.id, root: document.baseURI, sitting };
  painter.postMessage(commission);
  return order;
}

/**
 * The address of a person's own face. Until it is painted that is an empty picture, and every picture element that
 * shows it is given the face a moment later. `painted` is shown where no face can be composed; of a child it is the
 * portrait that is coloured.
 */
export function portraitWithFallback(sitter: Sitter, painted: string | null): string | null {
  const wanted = sittingOf(sitter, painted);
  if (!wanted) return painted;
  const { key, sitting } = wanted;
  const face = finishedFace(key);
  if (face !== undefined) return face ?? painted;
  return BLANK + (orders.get(key) ?? orderFace(key, sitting, painted)).id;
}
