/** Gates built by hand, for as long as their pictures are missing. */
import { VILLAGE_PALETTE as INK, PROP_DRAW_HEIGHTS } from '../../../data/towns/village-palette';
import type { Rect } from '../../../rules/records/world';
import type { GateVariant } from '../../../rules/towns/forts-layout';
import { box } from '../../kit/brush';
import { drawTiledRoof } from './building-kit';
import type { TownPicture } from './town-picture';

interface GateColours {
  post: string;
  postLit: string;
  beam: string;
  beamLit: string;
}

const SACRED: GateColours = { post: INK.torii, postLit: INK.toriiLit, beam: INK.torii, beamLit: INK.toriiLit };
const GATE_COLOURS: Readonly<Record<GateVariant, GateColours>> = {
  0: { post: INK.trunk, postLit: INK.woodWall, beam: INK.woodDark, beamLit: INK.woodWall },
  1: SACRED,
  2: { post: INK.woodWall, postLit: INK.woodWallLit, beam: INK.woodDark, beamLit: INK.woodWall },
  3: { post: INK.woodDark, postLit: INK.woodWall, beam: INK.trunk, beamLit: INK.woodWall },
  4: SACRED,
};

export function drawPlainGate(town: TownPicture, { x, y, w, h }: Rect, variant: GateVariant): void {
  const { ctx } = town;
  const { post, postLit, beam, beamLit } = GATE_COLOURS[variant];
  const foot = y + h;
  const top = foot - PROP_DRAW_HEIGHTS.gate!;
  for (const left of [x + 6, x + w - 15]) {
    box(ctx, 'rgba(0, 0, 0, 0.28)', left - 1, foot - 1, 11, 3);
    box(ctx, post, left, top + 16, 9, foot - top - 16);
    box(ctx, postLit, left, top + 16, 2, foot - top - 16);
    if (variant === 4) box(ctx, INK.roadStone, left - 2, foot - 10, 13, 10);
  }
  box(ctx, beam, x - 5, top + 6, w + 10, 11);
  box(ctx, beamLit, x - 5, top + 6, w + 10, 3);
  if (GATE_COLOURS[variant] === SACRED) {
    box(ctx, beam, x + 6, top + 26, w - 12, 7);
    box(ctx, beamLit, x - 8, top, w + 16, 5);
    return;
  }
  drawTiledRoof(town, x - 8, top - 6, w + 16, 11, INK.tileDark, INK.tileDarkLit);
  if (variant === 2) for (const cloth of [14, 52, 90]) box(ctx, INK.noren, x + cloth - 3, top + 18, 26, 15);
  if (variant !== 3) return;
  box(ctx, beam, x + 15, foot - 42, w - 30, 6);
  box(ctx, INK.tileDark, x + w - 36, foot - 30, 20, 30);
  box(ctx, INK.tileDarkLit, x + w - 38, foot - 34, 24, 5);
}

/** One end of a gate over the main street. */
export function drawPlainGateEnd(town: TownPicture, { x, y, w, h }: Rect, variant: GateVariant): void {
  const { ctx } = town;
  const { post, postLit, beam } = GATE_COLOURS[variant];
  const middle = x + w / 2;
  const foot = y + h;
  box(ctx, 'rgba(0, 0, 0, 0.24)', middle - 12, foot - 1, 24, 3);
  for (const left of [middle - 11, middle + 3]) {
    box(ctx, post, left, foot - 72, 8, 64);
    box(ctx, postLit, left, foot - 72, 2, 64);
  }
  box(ctx, INK.roadStone, middle - 11, foot - 8, 22, 8);
  box(ctx, beam, middle - 12, foot - 60, 24, 5);
  if (GATE_COLOURS[variant] === SACRED) box(ctx, postLit, middle - 13, foot - 76, 26, 5);
  else drawTiledRoof(town, middle - 13, foot - 82, 26, 10, INK.tileDark, INK.tileDarkLit);
}
