/** The land on which battles are fought: open ground, a road across it, and the walls of the town that is fought for. Painted once, and always alike. */
import { VILLAGE_SEASONS } from '../../data/towns/village-seasons';
import { SEASON_LOOKS, type Season } from '../../data/world/world-palette';
import { FIELD_PRELOAD_IMAGES } from '../../rules/looks/field-sprites';
import { drawGroundDetail } from '../kit/ground-detail';
import { loadImage } from '../kit/image-cache';
import { tintedImage } from '../kit/surface-tint';
import { paintAir, paintPaddies, paintReeds, paintRoad, paintTufts, paintWornGround } from './open-ground';

type Ctx = CanvasRenderingContext2D;

/** The streets behind the wall reach this far beyond the field, in its pixels. */
export const BEYOND = 130;

const WALL_FOOT = 60;
/** Where the defenders come out, as a share of the width. */
const GATE_AT = 0.74;

export interface Battleground {
  season: Season;
  /** Nobody's town lies there; the road goes through the wood. */
  isWild: boolean;
  /** Of a seat, of the capital, or of a place that has to do with stakes. */
  wall: 'castle' | 'court' | 'stakes';
  /** The family of its houses' pictures. */
  houses: string;
  /** 0 by day, 1 in the dark. */
  night: number;
}

/** Things outside lie under snow in winter. */
const outside = ({ season }: Battleground, name: string): string =>
  season === 'Winter' ? `${name}-snow.png` : `${name}.png`;
const treeOf = ({ season }: Battleground, kind: number): string => `props/tree-${season.toLowerCase()}-${kind}.png`;

const HOUSES = ['lg-0', 'md-1', 'sm-0', 'md-0', 'lg-1', 'sm-2'];
const housesOf = (place: Battleground): string[] =>
  HOUSES.map((size) => outside(place, `buildings/house-${place.houses}-${size}`));

/** All that `battlefieldTexture` draws. */
export function groundPictures(place: Battleground): string[] {
  const trees = [0, 2, 4].map((kind) => treeOf(place, kind));
  const wild = [...FIELD_PRELOAD_IMAGES, 'tiles/snow-0.png', outside(place, 'props/rock'), ...trees];
  if (place.isWild) return wild;
  const walls =
    place.wall === 'stakes'
      ? ['fence', 'gate-0']
      : [`wall-${place.wall}`, `gatehouse-${place.wall}`, `tower-${place.wall}`];
  return [...wild, ...housesOf(place), ...walls.map((name) => outside(place, `props/${name}`))];
}

function dice() {
  let state = 6317;
  return () => {
    state = (state * 1664525 + 1013904223) % 2 ** 32;
    return state / 2 ** 32;
  };
}

/** Pictures of things hold two pixels for one of the land. Stands on its lower edge, `x` being its middle. */
function stand(ctx: Ctx, path: string, x: number, foot: number, scale = 0.5): number {
  const picture = loadImage(path);
  if (!picture) return 0;
  const [w, h] = [picture.naturalWidth * scale, picture.naturalHeight * scale];
  ctx.drawImage(picture, Math.round(x - w / 2), Math.round(foot - h), w, h);
  return w;
}

function tiled(ctx: Ctx, path: string, tint?: readonly [string, number]): CanvasPattern | null {
  const tile = loadImage(path);
  const shown = tile && tint ? tintedImage(tile, ...tint) : tile;
  const pattern = shown ? ctx.createPattern(shown, 'repeat') : null;
  pattern?.setTransform(new DOMMatrix().scale(0.5));
  return pattern;
}

function paintGrass(ctx: Ctx, w: number, h: number, { season }: Battleground, roll: () => number): void {
  const { grass, ground, warm, cool } = VILLAGE_SEASONS[season];
  const tile = season === 'Winter' ? tiled(ctx, 'tiles/snow-0.png') : tiled(ctx, 'tiles/grass-0.png', grass);
  ctx.fillStyle = tile ?? ground[0]!;
  ctx.fillRect(0, -BEYOND, w, h + BEYOND);
  for (let i = 0; i < 95; i++) {
    const [x, y, radius, depth] = [roll() * w, roll() * h, 45 + 130 * roll(), 22 + 75 * roll()];
    ctx.fillStyle = `rgba(${(i % 2 ? warm : cool).join()},0.1)`;
    ctx.beginPath();
    ctx.ellipse(x, y, radius, depth, 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  drawGroundDetail(ctx, 0, 0, w, h, season);
}

/** From the gate down to the road. */
function paintGatePath(ctx: Ctx, w: number, h: number): void {
  ctx.lineCap = 'butt';
  for (const [width, colour] of [
    [92, 'rgba(96,78,48,0.5)'],
    [74, tiled(ctx, 'tiles/dirt-v2.png') ?? '#977f54'],
  ] as const) {
    ctx.lineWidth = width;
    ctx.strokeStyle = colour;
    ctx.beginPath();
    ctx.moveTo(GATE_AT * w, WALL_FOOT - 40);
    ctx.bezierCurveTo(GATE_AT * w, 0.2 * h, (GATE_AT - 0.08) * w, 0.3 * h, (GATE_AT - 0.1) * w, 0.46 * h);
    ctx.stroke();
  }
}

function paintTown(ctx: Ctx, w: number, place: Battleground): void {
  const { forest } = SEASON_LOOKS[place.season];
  const haze = ctx.createLinearGradient(0, -BEYOND, 0, WALL_FOOT);
  haze.addColorStop(0, forest.dark);
  haze.addColorStop(1, forest.mid);
  ctx.fillStyle = haze;
  ctx.fillRect(0, -BEYOND, w, BEYOND + WALL_FOOT);
  ctx.fillStyle = tiled(ctx, 'tiles/dirt-v2.png') ?? '#977f54';
  ctx.fillRect(0, 26, w, WALL_FOOT - 26);
  for (let x = 20, i = 0; x < w + 60; x += 62, i++) stand(ctx, treeOf(place, (2 * i) % 6), x, -34 + (i % 3) * 12, 0.7);
  const houses = housesOf(place);
  for (let x = 50, i = 0; x < w + 80; x += 128 + 17 * (i % 3), i++)
    stand(ctx, houses[i % houses.length]!, x, 30 + (i % 2) * 9);
  // The eye is to rest on the field, not on what is fought for.
  ctx.fillStyle = place.season === 'Winter' ? 'rgba(120,132,146,0.3)' : 'rgba(38,46,52,0.3)';
  ctx.fillRect(0, -BEYOND, w, BEYOND + 36);
}

function paintWall(ctx: Ctx, w: number, place: Battleground): void {
  ctx.fillStyle = 'rgba(16,20,12,0.38)';
  ctx.fillRect(0, WALL_FOOT - 3, w, 12);
  const gate = GATE_AT * w;
  if (place.wall === 'stakes') {
    for (let x = 30; x < w + 48; x += 66)
      if (Math.abs(x - gate) > 70) stand(ctx, outside(place, 'props/fence'), x, WALL_FOOT, 0.72);
    stand(ctx, outside(place, 'props/gate-0'), gate, WALL_FOOT + 4, 0.55);
    return;
  }
  const wall = outside(place, `props/wall-${place.wall}`);
  for (let x = 56; x < w + 112; x += 112) stand(ctx, wall, x, WALL_FOOT);
  for (let x = 150; x < w; x += 420)
    if (Math.abs(x - gate) > 130) stand(ctx, outside(place, `props/tower-${place.wall}`), x, WALL_FOOT + 2, 0.7);
  stand(ctx, outside(place, `props/gatehouse-${place.wall}`), gate, WALL_FOOT + 4);
}

interface Tree {
  kind: number;
  x: number;
  y: number;
  scale: number;
  hasRock: boolean;
}

function paintTrees(ctx: Ctx, w: number, h: number, place: Battleground, roll: () => number): void {
  const trees = Array.from({ length: 34 }, (_, i) => {
    const odd = i % 2 === 1;
    const edge = i < 18;
    const drawn = roll();
    return {
      kind: (2 * i) % 6,
      x: edge ? drawn * w : odd ? 24 : w - 20,
      y: edge ? (odd ? 78 : h + 25) : 150 + drawn * (h - 210),
      scale: 0.8 + 0.45 * roll(),
      hasRock: i % 5 === 0,
      // A town has its wall above, and armies wait to the sides.
      isInTheWay: !edge || odd,
    };
  });
  plant(ctx, place, place.isWild ? [...trees, ...glade(w, roll)] : trees.filter(({ isInTheWay }) => !isInTheWay));
}

/** The wood comes down towards the road, on both sides of whoever fights there. */
const glade = (w: number, roll: () => number): Tree[] =>
  Array.from({ length: 16 }, (_, i) => {
    const aside = (i % 2 ? 0.45 : -0.45) * Math.sqrt(roll());
    return {
      kind: (2 * i) % 6,
      x: (0.5 + aside) * w,
      y: 130 + 250 * Math.abs(aside) + 40 * roll(),
      scale: 0.8 + 0.4 * roll(),
      hasRock: i % 4 === 0,
    };
  });

function plant(ctx: Ctx, place: Battleground, trees: Tree[]): void {
  trees.sort((a, b) => a.y - b.y);
  for (const { kind, x, y, scale, hasRock } of trees) {
    const wide = 70 * scale;
    ctx.fillStyle = 'rgba(20,26,14,0.3)';
    ctx.beginPath();
    ctx.ellipse(x + 0.2 * wide, y - 3, 0.5 * wide, 0.15 * wide, -0.12, 0, 2 * Math.PI);
    ctx.fill();
    stand(ctx, treeOf(place, kind), x, y, scale);
    if (hasRock) stand(ctx, outside(place, 'props/rock'), x + 42, y + 4);
  }
}

/** The edge of a wood, where no town stands. */
function paintWood(ctx: Ctx, w: number, place: Battleground): void {
  ctx.fillStyle = SEASON_LOOKS[place.season].forest.dark;
  ctx.fillRect(0, -BEYOND, w, BEYOND + 20);
  for (let row = 0; row < 4; row++) {
    for (let x = 12 + 23 * (row % 2), i = row; x < w + 40; x += 46, i++) {
      stand(ctx, treeOf(place, (2 * i) % 6), x, -46 + 34 * row + (i % 3) * 5, 0.85);
    }
  }
}

/** `density` is the number of its own pixels for one of the field, whose upper left corner lies `BEYOND` below its own. */
export function battlefieldTexture(w: number, h: number, place: Battleground, density: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(w * density);
  canvas.height = Math.round((h + BEYOND) * density);
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  ctx.setTransform(density, 0, 0, density, 0, BEYOND * density);
  ctx.imageSmoothingQuality = 'high';
  const roll = dice();
  const { season } = place;
  paintGrass(ctx, w, h, place, roll);
  if (!place.isWild) paintGatePath(ctx, w, h);
  paintRoad(ctx, w, h, season, tiled(ctx, 'tiles/dirt-v2.png') ?? '#977f54', roll);
  if (!place.isWild) {
    paintWornGround(ctx, w, h, season, roll);
    paintPaddies(ctx, w, h, season);
  }
  paintTufts(ctx, w, h, season, roll);
  paintAir(ctx, w, h, season);
  paintReeds(ctx, w, h, season, roll);
  if (place.isWild) paintWood(ctx, w, place);
  else {
    paintTown(ctx, w, place);
    paintWall(ctx, w, place);
  }
  paintTrees(ctx, w, h, place, roll);
  return canvas;
}
