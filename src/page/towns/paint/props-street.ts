/** Wells, gates of shrines, boards and posts of the streets, for as long as their pictures are missing. */
import { VILLAGE_PALETTE as INK } from '../../../data/towns/village-palette';
import { box } from '../../kit/brush';
import type { Form } from './town-picture';

const WATER = 'rgba(120, 160, 190, 0.6)';

/**
 * Most forms measure upward from the foot, y + h, with fixed heights, so they rise well above
 * their footprint and a deeper rectangle does not make them taller.
 */
export const STREET_FORMS: Readonly<Record<string, Form>> = {
  well({ ctx, time, season }, { x, y, w, h }) {
    const foot = y + h;
    box(ctx, '#4a3d33', x + 2, foot - 16, w - 4, 16);
    box(ctx, '#5d4d40', x + 2, foot - 16, w - 4, 3);
    box(ctx, '#14222e', x + 6, foot - 13, w - 12, 6);
    // The glint jumps every half second between three places 3 pixels apart: at time 1.2 the floor
    // of 2.4 is 2, so it lies at x + 14, and at 1.5 it is back at x + 8.
    box(ctx, 'rgba(120, 160, 190, 0.5)', x + 8 + 3 * (Math.floor(2 * time) % 3), foot - 11, 4, 1);
    box(ctx, INK.trunk, x + 3, y - 4, 2, h - 8);
    ctx.fillRect(x + w - 5, y - 4, 2, h - 8);
    box(ctx, INK.rope, x + w / 2, y - 2, 1, 12);
    box(ctx, INK.barrel, x + w / 2 - 2, y + 9, 5, 5);
    box(ctx, INK.houseRoof, x - 1, y - 9, w + 2, 6);
    // Snow replaces only the lit upper strip, so the roof keeps its outline through the seasons.
    box(ctx, season === 'Winter' ? INK.snow : INK.houseRoofLit, x - 1, y - 9, w + 2, 2);
  },
  torii({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    const top = foot - 48;
    box(ctx, INK.torii, x + 3, top, 4, 48);
    ctx.fillRect(x + w - 7, top, 4, 48);
    ctx.fillRect(x + 1, top + 9, w - 2, 3);
    ctx.fillRect(x - 3, top - 3, w + 6, 5);
    box(ctx, INK.toriiLit, x - 3, top - 3, w + 6, 2);
    box(ctx, 'rgba(0, 0, 0, 0.2)', x + 6, top + 2, 1, 46);
    ctx.fillRect(x + w - 4, top + 2, 1, 46);
    // The foot stones come last to cover the ends of the pillars and their shading, and stick out
    // 2 pixels on both sides of each pillar.
    box(ctx, '#6f6a5c', x + 1, foot - 4, 8, 4);
    ctx.fillRect(x + w - 9, foot - 4, 8, 4);
  },
  noticeboard({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    box(ctx, INK.trunk, x + 4, foot - 30, 2, 30);
    ctx.fillRect(x + w - 6, foot - 30, 2, 30);
    box(ctx, INK.woodWall, x + 1, foot - 28, w - 2, 16);
    box(ctx, '#e6ddc8', x + 5, foot - 25, 8, 10);
    // The second sheet takes its colour from the `box` before it and is 2 pixels shorter, so the
    // two do not look alike.
    ctx.fillRect(x + w - 13, foot - 25, 8, 8);
    box(ctx, INK.houseRoof, x - 2, foot - 34, w + 4, 5);
    box(ctx, INK.houseRoofLit, x - 2, foot - 34, w + 4, 2);
  },
  milestone({ ctx }, { x, y, w, h }) {
    const cx = x + w / 2;
    const foot = y + h;
    box(ctx, '#7b7568', cx - 6, foot - 32, 12, 32);
    box(ctx, '#928c7e', cx - 6, foot - 32, 3, 32);
    box(ctx, INK.crenel, cx - 1, foot - 26, 3, 6);
    ctx.fillRect(cx - 1, foot - 17, 3, 6);
    box(ctx, '#4a5a3a', cx - 7, foot - 3, 14, 3);
  },
  hitching({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    box(ctx, INK.trunk, x + 3, foot - 22, 3, 22);
    ctx.fillRect(x + w - 6, foot - 22, 3, 22);
    box(ctx, INK.woodWall, x, foot - 18, w, 3);
    box(ctx, INK.rope, x + w / 2 - 2, foot - 19, 4, 8);
  },
  ema({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    box(ctx, INK.trunk, x + 2, foot - 30, 2, 30);
    ctx.fillRect(x + w - 4, foot - 30, 2, 30);
    ctx.fillRect(x + 2, foot - 24, w - 4, 2);
    // Three plaques hang one pixel below the rail, at both ends and in the middle. For w = 40 they
    // start at 4, 17 and 30.
    box(ctx, INK.torii, x + 4, foot - 21, 6, 7);
    ctx.fillRect(x + w / 2 - 3, foot - 21, 6, 7);
    ctx.fillRect(x + w - 10, foot - 21, 6, 7);
    box(ctx, INK.houseRoof, x - 2, foot - 34, w + 4, 5);
  },
  temizuya({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    box(ctx, '#6f6a5c', x + 10, foot - 14, w - 20, 14);
    box(ctx, '#847e6e', x + 10, foot - 14, w - 20, 3);
    // The water starts one pixel below the top of the basin, which leaves a light rim above it.
    box(ctx, WATER, x + 13, foot - 13, w - 26, 3);
    box(ctx, INK.trunk, x + 4, foot - 44, 3, 44);
    ctx.fillRect(x + w - 7, foot - 44, 3, 44);
    box(ctx, INK.houseRoof, x - 2, foot - 50, w + 4, 8);
    box(ctx, INK.houseRoofLit, x - 2, foot - 50, w + 4, 2);
    box(ctx, INK.thatchLit, x + w / 2 - 6, foot - 16, 12, 1);
  },
  guardpost({ ctx }, { x, y, w, h }) {
    const foot = y + h;
    const top = foot - 52;
    box(ctx, INK.woodWall, x + 2, top, w - 4, 52);
    box(ctx, INK.door, x + 7, foot - 28, w - 14, 28);
    box(ctx, INK.lanternLit, x + w / 2 - 2, top + 12, 4, 6);
    box(ctx, INK.tileDark, x - 3, top - 5, w + 6, 9);
    box(ctx, INK.tileDarkLit, x - 3, top - 5, w + 6, 2);
    // This pole stands outside the footprint, right of x + w, and reaches the ground. The tip is 3
    // wide around it and ends exactly where the pole begins.
    box(ctx, INK.trunk, x + w + 1, top - 4, 1, 56);
    box(ctx, INK.slateLit, x + w, top - 12, 3, 8);
  },
};
