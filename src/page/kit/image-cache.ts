/** Every picture drawn on a canvas comes from here: asked for each frame, drawn once it has arrived. */

/** Added to every address, so that a new release never shows last year's pictures. */
const RELEASE_QUERY = '?v=8';

/** Null for a picture that could not be loaded. Nothing is ever asked for twice or dropped. */
const images = new Map<string, HTMLImageElement | null>();
/** Only these are handed out: while a picture is being decoded, some browsers draw nothing in its place. */
const decoded = new Map<string, HTMLImageElement>();

function watchDecode(path: string, image: HTMLImageElement): void {
  const canDecode = typeof image.decode === 'function';
  let decodeFailed = false;
  const arrive = () => {
    if (image.complete && image.naturalWidth > 0) decoded.set(path, image);
  };
  image.onload = () => {
    if (!canDecode || decodeFailed) arrive();
  };
  image.onerror = () => {
    images.set(path, null);
  };
  if (!canDecode) return;
  queueMicrotask(() => {
    image.decode().then(arrive, () => {
      decodeFailed = true;
      arrive();
    });
  });
}

/** The picture when it is there; nothing while it loads, and nothing ever after a failure. */
export function loadImage(path: string): HTMLImageElement | undefined {
  if (images.has(path)) return decoded.get(path);
  const image = new Image();
  images.set(path, image);
  watchDecode(path, image);
  image.src = `./${path}${RELEASE_QUERY}`;
  return undefined;
}

/** The picture when it has arrived already; it is not asked for. */
export function arrivedImage(path: string): HTMLImageElement | undefined {
  return decoded.get(path);
}

export function preloadImages(paths: readonly string[]): void {
  for (const path of paths) loadImage(path);
}

/** True when the picture can be shown without a hitch, or will never come. */
export function isImageSettled(path: string): boolean {
  return decoded.has(path) || images.get(path) === null;
}

export function allImagesSettled(paths: readonly string[]): boolean {
  return paths.every(isImageSettled);
}

export function settledFraction(paths: readonly string[]): number {
  if (paths.length === 0) return 1;
  let settled = 0;
  for (const path of paths) if (isImageSettled(path)) settled++;
  return settled / paths.length;
}
