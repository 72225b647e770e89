/** The pictures from which faces are composed: fetched when a face first needs them, and read back once. */
import { FACE_REGISTRY, type FaceRegistry } from '../../../data/face-registry';
import { type Plate, plateOf, SIZE } from '../../../rules/people/portrait/pixels';

/** Null for a picture that could not be loaded. */
const images = new Map<string, HTMLImageElement | null>();
const plates = new Map<string, Plate>();
const fetches = new Map<string, Promise<void>>();

/** Paths of the face set begin at the root of the game, wherever that lies. */
const addressOf = (file: string) => `./${file.replace(/^[./]+/, '')}`;

export function fetchPlate(file: string): Promise<void> {
  const known = fetches.get(file);
  if (known) return known;
  const image = new Image();
  image.src = addressOf(file);
  const settled = image.decode().then(
    () => void images.set(file, image),
    () => void images.set(file, null),
  );
  fetches.set(file, settled);
  return settled;
}

/** True when the pictures are here or will never come. */
export function arePlatesSettled(files: readonly string[]): boolean {
  return files.every((file) => images.has(file));
}

let reader: CanvasRenderingContext2D | null | undefined;

function readPixels(image: HTMLImageElement): Plate | null {
  reader ??= Object.assign(document.createElement('canvas'), { width: SIZE, height: SIZE }).getContext('2d', {
    willReadFrequently: true,
  });
  if (!reader) return null;
  reader.clearRect(0, 0, SIZE, SIZE);
  reader.drawImage(image, 0, 0);
  return plateOf(new Uint8ClampedArray(reader.getImageData(0, 0, SIZE, SIZE).data));
}

export function plateFrom(file: string): Plate | null {
  const known = plates.get(file);
  if (known) return known;
  const image = images.get(file);
  const plate = image ? readPixels(image) : null;
  if (plate) {
    plates.set(file, plate);
    // The bytes are all that is needed from now on.
    images.set(file, null);
  }
  return plate;
}

/** As many as a browser fetches from one host without holding up what the player waits for. */
const FETCHED_TOGETHER = 6;

let whole: Promise<void> | undefined;

/** Fetches the whole set a few pictures at a time; asking again changes nothing. */
export function preloadHeritageImages({ bases, parts }: FaceRegistry = FACE_REGISTRY): Promise<void> {
  whole ??= (async () => {
    const files = [...bases.map((base) => base.noMouthFile ?? base.file), ...parts.map((part) => part.file)];
    for (let i = 0; i < files.length; i += FETCHED_TOGETHER) {
      await Promise.all(files.slice(i, i + FETCHED_TOGETHER).map(fetchPlate));
    }
  })();
  return whole;
}
