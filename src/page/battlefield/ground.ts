/** The open ground on which battles are fought, painted once and always alike. */
import { loadImage } from '../kit/image-cache';

type Ctx = CanvasRenderingContext2D;

const GRASS = '#55693a';
const PATCHES = ['#4a5f34', '#62763f', '#5b6f45', '#6d7d48'] as const;
const ROAD = [
  [182, '#5e5a38'],
  [168, '#7d6a45'],
  [134, '#977f54'],
  [85, '#ab9263'],
] as const;

function dice() {
  let state = 6317;
  return () => {
    state = (state * 1664525 + 1013904223) % 2 ** 32;
    return state / 2 ** 32;
  };
}

function paintGrass(ctx: Ctx, w: number, h: number, roll: () => number): void {
  ctx.fillStyle = GRASS;
  ctx.fillRect(0, 0, w, h);
  ctx.globalAlpha = 0.22;
  for (let i = 0; i < 95; i++) {
    ctx.fillStyle = PATCHES[i % PATCHES.length]!;
    ctx.beginPath();
    ctx.ellipse(roll() * w, roll() * h, 45 + 130 * roll(), 22 + 75 * roll(), 0, 0, 2 * Math.PI);
    ctx.fill();
  }
  const tile = loadImage('tiles/grass-0.png');
  if (tile) {
    ctx.globalAlpha = 0.09;
    for (let x = 0; x < w; x += 256) for (let y = 0; y < h; y += 256) ctx.drawImage(tile, x, y, 256, 256);
  }
  ctx.globalAlpha = 1;
}

function paintRoad(ctx: Ctx, w: number, h: number): void {
  const along = (shift: number) => {
    ctx.beginPath();
    ctx.moveTo(-40, 0.6 * h + shift);
    ctx.bezierCurveTo(0.25 * w, 0.66 * h + shift, 0.65 * w, 0.39 * h + shift, w + 40, 0.47 * h + shift);
    ctx.stroke();
  };
  ctx.lineCap = 'round';
  for (const [width, colour] of ROAD) {
    ctx.lineWidth = width;
    ctx.strokeStyle = colour;
    along(0);
  }
  ctx.lineWidth = 3;
  ctx.strokeStyle = 'rgba(70,52,32,0.28)';
  along(-36);
  along(34);
}

function paintTufts(ctx: Ctx, w: number, h: number, roll: () => number): void {
  ctx.lineWidth = 1;
  for (let i = 0; i < 2100; i++) {
    const [x, y] = [roll() * w, roll() * h];
    if (Math.abs(y - h * (0.59 - (0.14 * x) / w)) < 100) continue;
    const tall = 3 + 5 * roll();
    ctx.globalAlpha = 0.22 + 0.22 * roll();
    ctx.strokeStyle = i % 3 ? '#9aa863' : '#2c3c24';
    ctx.beginPath();
    for (const lean of [-2, 0, 2]) {
      ctx.moveTo(x + lean / 2, y);
      ctx.lineTo(x + 1.5 * lean, y - tall);
    }
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}

/** Battlements before a seat, pointed stakes before any other place. */
function paintWall(ctx: Ctx, w: number, capital: boolean): void {
  const [wall, edge, post] = capital ? ['#b8ad96', '#ded4bd', '#6f675a'] : ['#7b5e3d', '#96744c', '#523d28'];
  ctx.fillStyle = '#2a2f22';
  ctx.fillRect(0, 0, w, 45);
  ctx.fillStyle = 'rgba(20,24,14,0.4)';
  ctx.fillRect(35, 64, w - 70, 9);
  ctx.fillStyle = wall;
  ctx.fillRect(35, 40, w - 70, 24);
  ctx.fillStyle = edge;
  ctx.fillRect(35, 40, w - 70, 3);
  ctx.fillStyle = post;
  for (let x = 35; x < w - 35; x += 32) ctx.fillRect(x, 40, 4, 24);
  for (let x = 45; x < w - 45; x += capital ? 46 : 24) {
    ctx.fillStyle = wall;
    if (capital) {
      ctx.fillRect(x, 31, 30, 12);
      ctx.fillStyle = edge;
      ctx.fillRect(x, 31, 30, 3);
      continue;
    }
    ctx.beginPath();
    ctx.moveTo(x, 42);
    ctx.lineTo(x + 6, 24);
    ctx.lineTo(x + 12, 42);
    ctx.fill();
  }
}

function paintTrees(ctx: Ctx, w: number, h: number, roll: () => number): void {
  const rock = loadImage('props/rock.png');
  for (let i = 0; i < 34; i++) {
    const odd = i % 2 === 1;
    const edge = i < 18;
    const drawn = roll();
    const x = edge ? drawn * w : odd ? 30 : w - 25;
    const y = edge ? (odd ? 80 : h + 25) : 110 + drawn * (h - 170);
    const size = 100 + 60 * roll();
    ctx.fillStyle = 'rgba(20,26,14,0.28)';
    ctx.beginPath();
    ctx.ellipse(x + 0.16 * size, y - 2, 0.36 * size, 0.1 * size, -0.12, 0, 2 * Math.PI);
    ctx.fill();
    const tree = loadImage(odd ? 'props/tree-summer-0.png' : 'props/tree-summer-2.png');
    if (tree) {
      const across = (size * tree.naturalWidth) / tree.naturalHeight;
      ctx.drawImage(tree, x - across / 2, y - size, across, size);
    }
    if (rock && i % 5 === 0) ctx.drawImage(rock, x + 0.3 * size, y - 22, 45, 30);
  }
}

/** `density` is the number of its own pixels for one of the field. */
export function battlefieldTexture(w: number, h: number, capital: boolean, density = 1): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(w * density);
  canvas.height = Math.round(h * density);
  const ctx = canvas.getContext('2d');
  if (!ctx) return canvas;
  ctx.scale(density, density);
  const roll = dice();
  paintGrass(ctx, w, h, roll);
  paintRoad(ctx, w, h);
  paintTufts(ctx, w, h, roll);
  paintWall(ctx, w, capital);
  paintTrees(ctx, w, h, roll);
  return canvas;
}
