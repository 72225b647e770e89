/** Works in a thread of its own: composes faces from the pictures of the set, while the game goes on undisturbed. */
import { FACE_REGISTRY } from '../../../data/face-registry';
import { recolourChildPortrait } from '../../../rules/people/portrait/child-colours';
import { composePortrait } from '../../../rules/people/portrait/compose';
import { type Plate, plateOf, SIZE } from '../../../rules/people/portrait/pixels';
import type { ChildPortraitTint, PortraitRecipe } from '../../../rules/people/portrait/record';

/** A face to be painted: composed, or a child's finished portrait to be coloured. */
export type Sitting = { recipe: PortraitRecipe } | { portrait: string; tint: ChildPortraitTint };

export interface Commission {
  id: number;
  /** Where the game's pictures lie. */
  root: string;
  sitting: Sitting;
}

export interface Delivery {
  id: number;
  /** The face as a picture address, or null when a picture for it is missing. */
  face: string | null;
}

const fetched = new Map<string, Promise<Blob | null>>();
const plates = new Map<string, Plate>();

const canvas = new OffscreenCanvas(SIZE, SIZE);
const pen = canvas.getContext('2d', { willReadFrequently: true })!;

function fetchPicture(root: string, file: string, priority: RequestPriority = 'auto'): Promise<Blob | null> {
  const known = fetched.get(file);
  if (known) return known;
  const picture = fetch(new URL(file.replace(/^[./]+/, ''), root), { priority }).then(
    (answer) => (answer.ok ? answer.blob() : null),
    () => null,
  );
  fetched.set(file, picture);
  return picture;
}

async function readPlate(root: string, file: string): Promise<void> {
  if (plates.has(file)) return;
  const picture = await fetchPicture(root, file);
  if (!picture) return;
  const bitmap = await createImageBitmap(picture);
  pen.clearRect(0, 0, SIZE, SIZE);
  pen.drawImage(bitmap, 0, 0);
  bitmap.close();
  plates.set(file, plateOf(new Uint8ClampedArray(pen.getImageData(0, 0, SIZE, SIZE).data)));
}

function picturesFor(sitting: Sitting): string[] {
  if ('portrait' in sitting) return [sitting.portrait, sitting.portrait.replace(/png$/, 'mask.png')];
  const { baseFile, layers } = sitting.recipe;
  return [baseFile, ...layers.flatMap(({ file, fitDonorFile }) => (fitDonorFile ? [file, fitDonorFile] : [file]))];
}

function paint(sitting: Sitting, files: readonly string[]): Plate | null {
  // A face without a mouth is worse than a stranger's.
  if (!files.every((file) => plates.has(file))) return null;
  if ('recipe' in sitting) return composePortrait(sitting.recipe, (file) => plates.get(file) ?? null);
  const [portrait, mask] = files.map((file) => plates.get(file)!);
  return recolourChildPortrait(portrait!, mask!, sitting.tint);
}

async function pictureAddress({ data }: Plate): Promise<string> {
  pen.putImageData(new ImageData(data, SIZE, SIZE), 0, 0);
  const picture = await canvas.convertToBlob();
  const bytes = new Uint8Array(await picture.arrayBuffer());
  return `data:image/png;base64,${btoa(String.fromCharCode(...bytes))}`;
}

let waiting = 0;
let isStocking = false;

/** Fetches the rest of the set while nobody waits, so that later faces are there at once. */
async function stockUp(root: string): Promise<void> {
  if (isStocking) return;
  isStocking = true;
  const files = [
    ...FACE_REGISTRY.bases.map((base) => base.noMouthFile),
    ...FACE_REGISTRY.parts.map((part) => part.file),
  ];
  for (const file of files) {
    if (waiting > 0) break;
    if (file) await fetchPicture(root, file, 'low');
  }
  isStocking = false;
}

addEventListener('message', async ({ data: { id, root, sitting } }: MessageEvent<Commission>) => {
  waiting++;
  const files = picturesFor(sitting);
  await Promise.all(files.map((file) => readPlate(root, file)));
  const plate = paint(sitting, files);
  const delivery: Delivery = { id, face: plate && (await pictureAddress(plate)) };
  postMessage(delivery);
  waiting--;
  if (waiting === 0) stockUp(root);
});
