/** Rice fields and the estate's koi pond. */
import type { Season } from '../../../data/world/world-palette';
import type { Rect } from '../../../rules/records/world';
import { box, oval } from '../../kit/brush';
import { hashCell } from '../../kit/hashes';
import { loadImage } from '../../kit/image-cache';
import { scaleAt, screenX, screenY } from '../../kit/view';
import { isInView, type TownPicture } from './town-picture';

/** Ground painter. */
export function paintFieldsAndPonds(town: TownPicture): void {
  // Props are painted in list order, so a later field or pond covers an earlier one where the two
  // overlap.
  for (const prop of town.village.props) {
    if (prop.kind === 'rice' && isInView(town, prop)) {
      // A town that brings `fields` leaves the rice to them and only says whether it is winter.
      if (town.fields) town.fields.paint(town.ctx, prop, town.season === 'Winter');
      else paintRiceField(town, prop);
    }
    if (prop.kind === 'pond' && isInView(town, prop)) paintPond(town, prop);
  }
}

interface RiceLook {
  field: string;
  sheen: string;
  row: string;
  plant: string;
  plantLit: string;
  /** Pixels a clump of rice stands high. */
  tall: number;
}

/** Flooded and just planted, green, ripe, and stubble under thin snow. */
const RICE: Readonly<Record<Season, RiceLook>> = {
  Spring: {
    field: '#5c7468',
    sheen: 'rgba(190, 214, 220, 0.34)',
    row: '#50685c',
    plant: '#7fa048',
    plantLit: '#a8c25f',
    tall: 3,
  },
  Summer: {
    field: '#4a6432',
    sheen: 'rgba(120, 160, 190, 0.18)',
    row: '#5f7a3a',
    plant: '#6f9140',
    plantLit: '#a8c25f',
    tall: 5,
  },
  Autumn: {
    field: '#8a7434',
    sheen: 'rgba(255, 226, 150, 0.16)',
    row: '#a88c3e',
    plant: '#c4a348',
    plantLit: '#e6cc74',
    tall: 5,
  },
  Winter: {
    field: '#6a6058',
    sheen: 'rgba(214, 224, 230, 0.22)',
    row: '#7a7166',
    plant: '#8a8175',
    plantLit: '#b9b0a2',
    tall: 2,
  },
};
const BUND = 4;
const ROW_SPACING = 7;
const CLUMP_SPACING = 5;

function paintRiceField({ ctx, season }: TownPicture, { x, y, w, h }: Rect): void {
  const look = RICE[season];
  box(ctx, '#5a4632', x, y, w, h);
  // The bare `fillRect` names no colour and goes on with the one `box` has just set, so these two
  // lines have to stay together.
  box(ctx, '#77603f', x, y, w, 2);
  ctx.fillRect(x, y, 2, h);
  // One counter serves all four banks, since the modulo folds it onto width and height. With w =
  // 40 and h = 30, `at` = 45 gives x + 5 and y + 15. An odd hash puts the tufts on the upper and
  // left bank, an even one on the lower and right.
  for (let at = 0; at < w + h; at += 5) {
    const tuft = hashCell(x + at, y);
    box(ctx, tuft % 3 ? '#566b34' : '#6d8440', x + (at % w), tuft % 2 ? y : y + h - 3, 3, 2);
    box(ctx, '#566b34', tuft % 2 ? x : x + w - 3, y + (at % h), 2, 3);
  }
  const left = x + BUND;
  const right = x + w - BUND;
  const bottom = y + h - BUND;
  box(ctx, look.field, left, y + BUND, right - left, bottom - y - BUND);
  box(ctx, 'rgba(20, 24, 30, 0.35)', left, y + BUND, right - left, 2);
  for (let row = y + BUND + 5; row < bottom - 1; row += ROW_SPACING) {
    box(ctx, look.row, left + 2, row, right - left - 4, 2);
    for (let at = left + 3; at < right - 3; at += CLUMP_SPACING) {
      const clump = hashCell(at, row);
      const rise = look.tall - (clump % 2);
      box(ctx, look.plant, at + ((clump >>> 3) % 2), row + 1 - rise, 3, rise);
      // In winter `rise - 2` is 0 or less; the maximum keeps one lit pixel on the shortest clumps.
      if (clump % 4) box(ctx, look.plantLit, at + 1, row + 1 - rise, 1, Math.max(1, rise - 2));
    }
  }
  // Gleams share the row spacing and so lie two pixels above a planted row. For h = 40 there are
  // floor(28 / 7) = 4 rows to choose from, and the lowest gleam is at y + 28. The divisor has to
  // be at least 1, which takes a field 19 pixels high.
  for (let at = left + 4; at < right - 14; at += 23) {
    const gleam = hashCell(at, y);
    box(
      ctx,
      look.sheen,
      at,
      y + BUND + 3 + ROW_SPACING * (gleam % Math.floor((h - 12) / ROW_SPACING)),
      8 + (gleam % 9),
      1,
    );
  }
  if (season !== 'Winter') return;
  ctx.fillStyle = 'rgba(232, 238, 242, 0.8)';
  for (let py = y + 2; py < y + h - 2; py += 6) {
    for (let px = x + 3; px < x + w - 6; px += 7) {
      const drift = hashCell(px, py);
      if (drift % 3 === 0) ctx.fillRect(px, py, 3 + (drift % 5), 2);
    }
  }
}

const RIM_STONES = ['#77796b', '#8b8b78', '#626c61', '#9b9982'] as const;

function paintPond({ ctx, season }: TownPicture, pond: Rect): void {
  const isFrozen = season === 'Winter';
  const picture = loadImage(isFrozen ? 'tiles/estate-pond-winter.png' : 'tiles/estate-pond-v1.png');
  const { x, y, w, h } = pond;
  if (picture) {
    ctx.drawImage(picture, x, y, w, h);
    return;
  }
  box(ctx, '#3d4036', x, y, w, h);
  // Stones of 16 in steps of 18 leave joints of two pixels, and the last stone is cut at the edge:
  // for w = 100 it starts at 90 and is 10 wide.
  for (let at = 0, i = 0; at < w; at += 18, i++) {
    const wide = Math.min(16, w - at);
    box(ctx, RIM_STONES[i % 4]!, x + at, y, wide, 8);
    ctx.fillRect(x + at, y + h - 8, wide, 8);
    box(ctx, '#b1af94', x + at, y, wide, 1);
    ctx.fillRect(x + at, y + h - 8, wide, 1);
  }
  // The sides start with the second colour, so their first stone differs from the corner above it.
  // For h = 60 stones begin at 9, 25 and 41, the last one cut to 10 so that it ends level with the
  // water.
  for (let at = 9, i = 1; at < h - 9; at += 16, i++) {
    box(ctx, RIM_STONES[i % 4]!, x, y + at, 8, Math.min(14, h - 9 - at));
    ctx.fillRect(x + w - 8, y + at, 8, Math.min(14, h - 9 - at));
  }
  // A gradient is placed on the canvas and not in the rectangle, hence y in both ends. The water
  // begins 9 pixels in, one more than the stones are deep, which leaves a dark line around it.
  const water = ctx.createLinearGradient(0, y + 9, 0, y + h - 9);
  water.addColorStop(0, isFrozen ? '#294a54' : '#204f50');
  water.addColorStop(0.55, isFrozen ? '#49717a' : '#386e69');
  water.addColorStop(1, '#72908a');
  ctx.fillStyle = water;
  ctx.fillRect(x + 9, y + 9, w - 18, h - 18);
  box(ctx, 'rgba(12, 31, 29, 0.45)', x + 9, y + 9, w - 18, 5);
  // This strip starts below the upper one, because overlapping translucent strips would darken the
  // corner twice.
  ctx.fillRect(x + 9, y + 14, 4, h - 23);
  for (let row = 0; row < 7; row++) {
    ctx.fillStyle = row % 2 ? 'rgba(168, 191, 164, 0.19)' : 'rgba(17, 51, 49, 0.16)';
    for (let dash = 0; dash < 4; dash++) {
      const at = 17 + 43 * dash + (row % 2) * 8;
      // A dash is at most 20 long, so one that starts at w - 29 still ends at the water's edge, w
      // - 9.
      if (at <= w - 29) ctx.fillRect(x + at, y + 19 + 11 * row, 14 + ((row + dash) % 3) * 3, 1);
    }
  }
  if (isFrozen) return;
  for (const [across, down] of [
    [0.32, 0.45],
    [0.65, 0.65],
  ] as const) {
    const fx = x + across * w;
    const fy = y + down * h;
    oval(ctx, '#dc9d57', fx, fy, 6, 3);
    box(ctx, '#e4d9b6', fx - 1, fy - 2, 4, 3);
    box(ctx, '#b97e43', fx - 9, fy - 2, 4, 4);
  }
  for (const [across, down] of [
    [0.15, 0.7],
    [0.22, 0.78],
    [0.79, 0.27],
  ] as const) {
    oval(ctx, '#416746', x + across * w, y + down * h, 6, 5);
    oval(ctx, '#7d9a58', x + across * w - 1, y + down * h - 2, 3, 1.5);
    box(ctx, '#34594d', x + across * w, y + down * h, 6, 1);
  }
}

const GLINTS = 6;
const CARP = ['tiles/carp-0.png', 'tiles/carp-1.png', 'tiles/carp-2.png'] as const;
/**
 * Each further carp swims a wider and flatter round: k = 4 reaches 0.36 of the width and 0.19 of
 * the height from the middle. A larger shoal would come closer to the side banks.
 */
const SHOAL = 5;
export const POND_PATHS = ['tiles/estate-pond-v1.png', 'tiles/estate-pond-winter.png', ...CARP] as const;

const fraction = (value: number): number => value - Math.floor(value);

/** In every frame over the ground: carp and light on the water; both sleep under the ice. */
export function drawPondLife(town: TownPicture): void {
  if (town.season === 'Winter') return;
  for (const pond of town.village.props) {
    if (pond.kind !== 'pond' || !isInView(town, pond)) continue;
    for (let k = 0; k < SHOAL; k++) drawCarp(town, pond, k);
    drawGlints(town, pond);
  }
}

/** Each carp goes its own round through the pond, hurrying and idling in turn. */
function drawCarp({ ctx, view, time }: TownPicture, { x, y, w, h }: Rect, k: number): void {
  const picture = loadImage(CARP[k % CARP.length]!);
  if (!picture) return;
  // The sine changes the pace by at most 0.5 * 0.23 = 0.115, less than the steady 0.16, so a carp
  // slows down but does not turn back. The last term spreads the shoal along the round.
  const way = 0.16 * time + 0.5 * Math.sin(0.23 * time + 2 * k) + 2.4 * k;
  const reachX = w * (0.22 + 0.035 * k);
  const reachY = h * (0.27 - 0.02 * k);
  const cx = x + w / 2 + Math.cos(way) * reachX;
  const cy = y + h / 2 + Math.sin(1.6 * way + k) * reachY;
  // The heading comes from the derivatives of cy and cx by `way`. As `way` only grows with time,
  // its own speed does not alter the angle and is left out.
  const angle = Math.atan2(1.6 * Math.cos(1.6 * way + k) * reachY, -Math.sin(way) * reachX);
  const scale = scaleAt(view, cy);
  // Moving to the carp before turning lets it rotate about its own middle. Without the restore,
  // the next carp would inherit the turn.
  ctx.save();
  ctx.translate(screenX(view, cx, cy), screenY(view, cy));
  ctx.rotate(angle + 0.12 * Math.sin(7 * time + k));
  ctx.drawImage(picture, -10 * scale, -5.3 * scale, 20 * scale, 10.6 * scale);
  ctx.restore();
}

function drawGlints({ ctx, view, time }: TownPicture, pond: Rect): void {
  // Each strength is multiplied into the alpha found here, so a fade set by the caller still
  // counts.
  const before = ctx.globalAlpha;
  ctx.fillStyle = '#c1ddd1';
  for (let k = 0; k < GLINTS; k++) {
    const phase = 0.65 * time + 1.7 * k;
    const strength = 0.3 * Math.sin(phase);
    if (strength < 0.03) continue;
    // Multiples of 0.37 scatter the glints over fixed places: k = 4 gives 1.48, hence 0.48 of the
    // range. The 54 holds 18 on the left, 3 of sway, the longest glint of 15 and 18 on the right.
    const x = pond.x + 18 + (pond.w - 54) * fraction(0.37 * k) + 3 * Math.sin(phase);
    const y = pond.y + 18 + (pond.h - 38) * fraction(0.29 * k);
    const scale = scaleAt(view, y);
    ctx.globalAlpha = before * strength;
    ctx.fillRect(screenX(view, x, y), screenY(view, y), (9 + 3 * (k % 3)) * scale, scale);
    ctx.fillRect(screenX(view, x + 4, y), screenY(view, y + 3), 4 * scale, scale);
  }
  ctx.globalAlpha = before;
}
