/** The ways into the wilds, as they stand in the land. */
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import type { SeasonName } from '../../rules/base/calendar';
import type { SiteKind, WildSite } from '../../rules/records/sites';
import { loadImage } from '../kit/image-cache';

/** Pictures are painted at twice the size. */
const SIZE = 0.5;
/** Whoever comes out stands before the entrance. */
const BEHIND = 6;

const pathOf = (kind: SiteKind, season: SeasonName): string =>
  `worldmap/site-${kind}${season === 'Winter' ? '-snow' : ''}.png`;

export const entrancePaths = (season: SeasonName): string[] =>
  (Object.keys(SITE_KIND_NAMES) as SiteKind[]).map((kind) => pathOf(kind, season));

export const entranceRow = ({ pos }: WildSite): number => pos.y - BEHIND;

export function drawEntrance(ctx: CanvasRenderingContext2D, { kind, pos }: WildSite, season: SeasonName): void {
  const picture = loadImage(pathOf(kind, season));
  if (!picture) return;
  const [w, h] = [picture.naturalWidth * SIZE, picture.naturalHeight * SIZE];
  const foot = pos.y - BEHIND;
  ctx.fillStyle = 'rgba(12,16,10,.3)';
  ctx.beginPath();
  ctx.ellipse(pos.x + 4, foot - 1, 0.52 * w, 7, 0, 0, Math.PI * 2);
  ctx.fill();
  ctx.drawImage(picture, pos.x - w / 2, foot - h, w, h);
}
