/** The river round a landing: its depths, the waves on it, and the shallows along the sand. */
import type { SiteMap } from '../../rules/records/sites';
import { hashCell } from '../kit/hashes';
import { type Fading, softSpot } from '../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;

const DEPTH: Fading = [
  [0, 'rgba(20, 40, 54, 0.5)'],
  [1, 'rgba(20, 40, 54, 0)'],
];
const SKY: Fading = [
  [0, 'rgba(120, 172, 178, 0.3)'],
  [1, 'rgba(120, 172, 178, 0)'],
];
const WAVES = ['rgba(150, 196, 196, 0.3)', 'rgba(14, 34, 44, 0.34)'] as const;

/** The river also flows `north` of the site, so many pixels wide. The land is painted over it afterwards. */
export function paintWater(ctx: Ctx, { w, h, tile }: SiteMap, land: Path2D, north: number): void {
  const [width, height] = [w * tile, north + h * tile];
  for (let i = 0; i < 90; i++) {
    const [a, b] = [hashCell(i, 17), hashCell(i, 41)];
    const across = 90 + ((a >>> 9) % 130);
    const top = (b % height) - north - across / 3;
    ctx.drawImage(softSpot(i % 2 ? DEPTH : SKY), (a % width) - across, top, 2 * across, across);
  }
  for (let i = 0; i < 1000; i++) {
    const [a, b] = [hashCell(i, 83), hashCell(i, 97)];
    const [x, y, long] = [a % width, (b % height) - north, 7 + ((a >>> 9) % 15)];
    ctx.lineWidth = 1.5;
    ctx.strokeStyle = WAVES[i % WAVES.length]!;
    ctx.beginPath();
    ctx.moveTo(x, y);
    ctx.quadraticCurveTo(x + long / 2, y - 4, x + long, y);
    ctx.quadraticCurveTo(x + 1.5 * long, y - 3, x + 1.9 * long, y + 1);
    ctx.stroke();
  }
  ctx.lineJoin = 'round';
  for (const [line, colour] of [
    [74, 'rgba(70, 116, 116, 0.35)'],
    [46, 'rgba(96, 146, 140, 0.4)'],
    [20, 'rgba(158, 190, 172, 0.5)'],
    [7, '#d9dcc0'],
  ] as const) {
    ctx.lineWidth = line;
    ctx.strokeStyle = colour;
    ctx.stroke(land);
  }
}
