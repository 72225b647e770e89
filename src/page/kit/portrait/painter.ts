/** Works in a thread of its own: composes faces from the pictures of the set, while the game goes on undisturbed. */
import { FACE_REGISTRY } from '../../../data/looks/face-registry';
import { recolourChildPortrait } from '../../../rules/looks/portrait/child-colours';
import { composePortrait } from '../../../rules/looks/portrait/compose';
import { type Plate, plateOf, SIZE } from '../../../rules/looks/portrait/pixels';
import type { ChildPortraitTint, PortraitRecipe } from '../../../rules/looks/portrait/record';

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

/** Read once each; null for a picture that is missing. */
const plates = new Map<string, Promise<Plate | null>>();

const canvas = new OffscreenCanvas(SIZE, SIZE);
const pen = canvas.getContext('2d', { willReadFrequently: true })!;

async function readPlate(address: URL, priority?: RequestPriority): Promise<Plate | null> {
  try {
    const answer = await fetch(address, { priority });
    if (!answer.ok) return null;
    const bitmap = await createImageBitmap(await answer.blob());
    pen.clearRect(0, 0, SIZE, SIZE);
    pen.drawImage(bitmap, 0, 0);
    bitmap.close();
    return plateOf(new Uint8ClampedArray(pen.getImageData(0, 0, SIZE, SIZE).data));
  } catch {
    return null;
  }
}

function plateFrom(root: string, file: string, priority?: RequestPriority): Promise<Plate | null> {
  const plate = plates.get(file) ?? readPlate(new URL(file.replace(/^[./]+/, ''), root), priority);
  plates.set(file, plate);
  return plate;
}

function picturesFor(sitting: Sitting): string[] {
  if ('portrait' in sitting) return [sitting.portrait, sitting.portrait.replace(/png$/, 'mask.png')];
  const { baseFile, layers } = sitting.recipe;
  return [baseFile, ...layers.flatMap(({ file, fitDonorFile }) => (fitDonorFile ? [file, fitDonorFile] : [file]))];
}

async function paint(sitting: Sitting, root: string): Promise<Plate | null> {
  const files = picturesFor(sitting);
  const ready = await Promise.all(files.map((file) => plateFrom(root, file)));
  // A face without a mouth is worse than a stranger's.
  if (ready.includes(null)) return null;
  if ('recipe' in sitting) return composePortrait(sitting.recipe, (file) => ready[files.indexOf(file)] ?? null);
  return recolourChildPortrait(ready[0]!, ready[1]!, sitting.tint);
}

async function pictureAddress({ data }: Plate): Promise<string> {
  pen.putImageData(new ImageData(data, SIZE, SIZE), 0, 0);
  const picture = await canvas.convertToBlob();
  const bytes = new Uint8Array(await picture.arrayBuffer());
  return `data:image/png;base64,${btoa(String.fromCharCode(...bytes))}`;
}

let waiting = 0;
let isStocking = false;

/** Reads the rest of the set while nobody waits, so that later faces are there at once. */
async function stockUp(root: string): Promise<void> {
  if (isStocking) return;
  isStocking = true;
  const files = [
    ...FACE_REGISTRY.bases.map((base) => base.noMouthFile),
    ...FACE_REGISTRY.parts.map((part) => part.file),
  ];
  for (const file of files) {
    if (waiting > 0) break;
    if (file) await plateFrom(root, file, 'low');
  }
  isStocking = false;
}

addEventListener('message', async ({ data: { id, root, sitting } }: MessageEvent<Commission>) => {
  waiting++;
  const delivery: Delivery = { id, face: null };
  try {
    const plate = await paint(sitting, root);
    delivery.face = plate && (await pictureAddress(plate));
  } catch (fault) {
    console.error('[portrait]', fault);
  }
  postMessage(delivery);
  waiting--;
  if (waiting === 0) stockUp(root);
});
