/**
 * Draws the plan of settlements as a picture, to judge a layout at a glance.
 *   npx tsx tools/town-map.ts <kind> <seed> <file.png>     one settlement
 *   npx tsx tools/town-map.ts all <seed> <file.png>        one of every kind
 * Kinds: capital, castle-seat, market-town, post-town, shrine-town, fishing-village, farming-hamlet.
 */
import { existsSync, writeFileSync } from 'node:fs';
import { createCanvas, type Image, loadImage, type SKRSContext2D } from '@napi-rs/canvas';
import type { Stature } from '../src/data/towns/settlements';
import { PROP_DRAW_HEIGHTS, VILLAGE_PALETTE } from '../src/data/towns/village-palette';
import { makeSeededRng } from '../src/rules/base/rng';
import type { Archetype, MapProp, Rect, Structure, Village } from '../src/rules/records/world';
import { sceneHeight, sceneWidth } from '../src/rules/world/collision';
import { generateSettlementLayout } from '../src/rules/world/layout';

const PICTURES = new URL('../.cache/public/', import.meta.url);
const GROUND = '#4c6238';
const WATER = '#35566b';

const KINDS: Record<string, [Archetype, Stature]> = {
  capital: ['castle-town', 'capital'],
  'castle-seat': ['castle-town', 'castle-seat'],
  'market-town': ['market-town', 'town'],
  'post-town': ['post-town', 'town'],
  'shrine-town': ['shrine-town', 'town'],
  'fishing-village': ['fishing-village', 'town'],
  'farming-hamlet': ['farming-hamlet', 'town'],
};

/**
 * A picture that does not exist is kept as undefined, so the test must be has() and not get():
 * otherwise the disk would be asked again for each prop that lacks one.
 */
const pictures = new Map<string, Image | undefined>();

/** The first of the pictures that has been drawn. */
async function picture(...names: string[]): Promise<Image | undefined> {
  for (const name of names) {
    if (!pictures.has(name)) {
      const file = new URL(`${name}.png`, PICTURES);
      pictures.set(name, existsSync(file) ? await loadImage(file) : undefined);
    }
    const image = pictures.get(name);
    if (image) return image;
  }
  return undefined;
}

/**
 * Builds the file name from kind, size and variant. A house 112 wide with variant 2 gives
 * buildings/house-md-2, since 96 still counts as sm and 128 as md. Other props fall back to a
 * picture without a number.
 */
function propPicture({ kind, variant = 0, w }: MapProp): Promise<Image | undefined> {
  if (kind === 'house') {
    const size = w <= 96 ? 'sm' : w <= 128 ? 'md' : 'lg';
    return picture(`buildings/house-${size}-${variant}`);
  }
  if (kind === 'tree') return picture(`props/tree-summer-${variant}`);
  return picture(`props/${kind}-${variant}`, `props/${kind}`);
}

/** Upright things stand on the bottom edge of the ground they cover. */
function stand(ctx: SKRSContext2D, ground: Rect, image: Image, height: number, width?: number): void {
  // A given width wins and the height follows from the image's proportions, so the height passed
  // along is ignored. An image of 200 by 300 at width 100 becomes 150 high; on ground with y 40
  // and h 60 its top lies at -50.
  const w = width ?? (image.width * height) / image.height;
  const h = width ? (image.height * width) / image.width : height;
  ctx.drawImage(image, ground.x + ground.w / 2 - w / 2, ground.y + ground.h - h, w, h);
}

/**
 * Paints in layers, each over the last: ground, roads, flat props, upright things, name plates,
 * spawn point. Coordinates are those of the scene; the caller has already set scale and place.
 */
async function drawSettlement(ctx: SKRSContext2D, village: Village, stature: Stature): Promise<void> {
  const fill = (rect: Rect, colour: string) => {
    ctx.fillStyle = colour;
    ctx.fillRect(rect.x, rect.y, rect.w, rect.h);
  };
  fill({ x: 0, y: 0, w: sceneWidth(village), h: sceneHeight(village) }, GROUND);
  for (const road of village.roads) fill(road, stature === 'town' ? '#8f7550' : '#857f73');
  // This table also decides what lies flat: a kind with a colour here is filled as a rectangle and
  // left out of the standing things below.
  const flat: Record<string, string> = { water: WATER, rice: VILLAGE_PALETTE.rice, pier: '#7a5c38', banner: '#a3382f' };
  for (const prop of village.props) if (flat[prop.kind]) fill(prop, flat[prop.kind]!);

  // Sorted by bottom edge, so that what stands further down the plan is drawn later and covers
  // what is behind it. Pictures are awaited one by one in the loop, which keeps this order.
  const standing: (MapProp | Structure)[] = [
    ...village.structures,
    ...village.props.filter((prop) => !flat[prop.kind]),
  ].sort((a, b) => a.y + a.h - (b.y + b.h));
  for (const thing of standing) {
    const isBuilding = 'verb' in thing;
    const name = isBuilding && thing.id === 'manor' && stature === 'capital' ? 'manor-grand' : '';
    const image = isBuilding ? await picture(`buildings/${name || thing.id}-0`) : await propPicture(thing);
    // Without a picture the covered ground shows as a magenta patch. Buildings and houses are
    // fitted to their ground's width, other props to a drawing height.
    if (!image) fill(thing, '#c05bc0');
    else if (isBuilding || thing.kind === 'house') stand(ctx, thing, image, 0, thing.w);
    else stand(ctx, thing, image, PROP_DRAW_HEIGHTS[thing.kind] ?? thing.h);
  }

  ctx.font = '600 20px sans-serif';
  ctx.textAlign = 'center';
  for (const { x, y, w, h, name } of village.structures) {
    fill({ x: x + w / 2 - 80, y: y + h + 2, w: 160, h: 24 }, 'rgba(20, 16, 12, 0.7)');
    ctx.fillStyle = '#f2e6c8';
    ctx.fillText(name, x + w / 2, y + h + 20);
  }
  ctx.fillStyle = '#ffe14a';
  ctx.beginPath();
  ctx.arc(village.spawn.x, village.spawn.y, 9, 0, 2 * Math.PI);
  ctx.fill();
}

async function drawSheet(kinds: string[], seed: number, scale: number): Promise<Buffer> {
  // Each kind gets a fresh generator from the same seed, so its layout is the same alone or among
  // all the others.
  const plans = kinds.map((kind) => {
    const [archetype, stature] = KINDS[kind]!;
    const identity = { id: kind, name: kind, lordId: 'lord', stature };
    return { village: generateSettlementLayout(archetype, makeSeededRng(seed), identity), stature };
  });
  const columns = plans.length === 1 ? 1 : 2;
  const cellWidth = Math.max(...plans.map(({ village }) => sceneWidth(village))) * scale;
  const rows: number[] = [];
  plans.forEach(({ village }, i) => {
    const row = Math.floor(i / columns);
    // A row is as high as its tallest plan. With two columns, plan 5 falls in row 2, column 1.
    rows[row] = Math.max(rows[row] ?? 0, sceneHeight(village) * scale);
  });
  const gap = 8;
  const canvas = createCanvas(
    columns * (cellWidth + gap),
    rows.reduce((sum, height) => sum + height + gap, 0),
  );
  const ctx = canvas.getContext('2d');
  for (const [i, { village, stature }] of plans.entries()) {
    const above = rows.slice(0, Math.floor(i / columns)).reduce((sum, height) => sum + height + gap, 0);
    // setTransform replaces the previous transform instead of adding to it, so each offset counts
    // from the sheet's corner. The gap is in pixels of the sheet and is not scaled.
    ctx.setTransform(scale, 0, 0, scale, (i % columns) * (cellWidth + gap), above);
    await drawSettlement(ctx, village, stature);
  }
  return canvas.toBuffer('image/png');
}

const [kind = 'all', seed = '1', file = 'town-map.png'] = process.argv.slice(2);
const kinds = kind === 'all' ? Object.keys(KINDS) : [kind];
// Checked before drawing, because drawSheet looks the kinds up without a test of its own.
if (!kinds.every((name) => KINDS[name])) throw new Error(`No such kind of settlement: ${kind}`);
writeFileSync(file, await drawSheet(kinds, Number(seed), kinds.length === 1 ? 0.6 : 0.35));
