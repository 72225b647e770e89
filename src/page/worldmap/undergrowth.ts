/** What grows and lies on the land between roads and woods: leaf litter, wild flowers, the banks of streams. */
import type { Season, SeasonLook } from '../../data/world/world-palette';
import { cellHash, shoreNoise } from '../../rules/base/hash';
import type { MapProp, Rect } from '../../rules/records/world';
import { overlapsAny, type RectIndex } from '../../rules/world/rect-index';
import type { ClearGround } from '../../rules/world/trees';
import { stretchSoftly } from '../kit/soft-spot';

type Ink = CanvasRenderingContext2D;

/**
 * One canvas for each colour, shared by forest floor and swells. The size is chosen when it is
 * drawn, so it is no part of the key.
 */
const blobs = new Map<string, HTMLCanvasElement>();

/** A soft round patch of a colour, "#rrggbb", 64 pixels wide. */
function softBlobSprite(colour: string): HTMLCanvasElement {
  const known = blobs.get(colour);
  if (known) return known;
  const canvas = document.createElement('canvas');
  canvas.width = 64;
  canvas.height = 64;
  const ctx = canvas.getContext('2d')!;
  const soft = ctx.createRadialGradient(32, 32, 0, 32, 32, 32);
  // The two digits added to the colour are its alpha: 40 is 64 of 255, about a quarter. This works
  // with the six-digit form alone; a name or "rgba()" would make addColorStop throw.
  soft.addColorStop(0, `${colour}40`);
  soft.addColorStop(0.65, `${colour}21`);
  soft.addColorStop(1, `${colour}00`);
  ctx.fillStyle = soft;
  ctx.fillRect(0, 0, 64, 64);
  blobs.set(colour, canvas);
  return canvas;
}

/** Dark pools of shade under the trees, and what the trees have dropped. */
export function drawForestFloor(ctx: Ink, forest: Rect, area: Rect, clear: ClearGround, look: SeasonLook): void {
  const shade = softBlobSprite(look.forest.dark);
  // The part of the forest to paint, 6 pixels inside its edge. The area is widened by 40, so that
  // pools centred beyond it can still reach in.
  const left = Math.max(forest.x + 6, area.x - 40);
  const right = Math.min(forest.x + forest.w - 6, area.x + area.w + 40);
  const top = Math.max(forest.y + 6, area.y - 40);
  const bottom = Math.min(forest.y + forest.h - 6, area.y + area.h + 40);
  stretchSoftly(ctx);
  // The grid starts on world multiples of 28, not at the area's corner. Neighbouring areas thus
  // meet the same cells and hashes, and a pool cut by their border goes on across it.
  for (let gy = Math.floor(top / 28) * 28; gy < bottom; gy += 28) {
    for (let gx = Math.floor(left / 28) * 28; gx < right; gx += 28) {
      const hash = cellHash(gx, gy);
      if (hash % 5 === 0) continue;
      const x = gx + (hash % 20);
      const y = gy + ((hash >>> 5) % 20);
      // The shift of up to 19 pixels can carry a pool out of the forest, so the edge is tested
      // again after it.
      if (x < forest.x + 6 || x > forest.x + forest.w - 6 || y < forest.y + 6 || y > forest.y + forest.h - 6) continue;
      // No trees, no shade.
      if (overlapsAny(clear.paths, x, y, 0, 0, 30) || overlapsAny(clear.entrances, x, y, 0, 0, 16)) continue;
      const radius = 30 + ((hash >>> 10) % 14);
      ctx.drawImage(shade, x - radius, y - radius, 2 * radius, 2 * radius);
    }
  }
  ctx.imageSmoothingEnabled = false;
  ctx.fillStyle = look.snowAll ? 'rgba(214,222,228,0.30)' : (look.forest.bloom ?? look.forest.mid);
  // Bloom is painted at full strength, anything else at half: without a bloom colour, the snow's
  // 0.30 ends as 0.15.
  ctx.globalAlpha = look.forest.bloom ? 1 : 0.5;
  for (let gy = Math.floor(top / 16) * 16; gy < bottom; gy += 16) {
    for (let gx = Math.floor(left / 16) * 16; gx < right; gx += 16) {
      // Other factors than for the shade, so that the litter doesn't follow the pattern of the
      // pools.
      const hash = cellHash(3 * gx + 1, 3 * gy + 7);
      if (hash % 7 !== 0) continue;
      const x = gx + (hash % 12);
      const y = gy + ((hash >>> 6) % 12);
      ctx.fillRect(x, y, 2, 2);
      if (hash & 4096) ctx.fillRect(x + 2, y + 1, 2, 2);
    }
  }
  // The context is not saved and restored here, so the alpha must be put back by hand or later
  // drawing would be pale.
  ctx.globalAlpha = 1;
}

/**
 * World pixels of one grid cell; a cell holds one swell at most.
 */
const SWELL = { w: 230, h: 130 };
/** In the sun, and in the hollows. */
const SWELL_INKS: Readonly<Record<Season, readonly [string, string]>> = {
  Spring: ['#c2d27a', '#274a2a'],
  Summer: ['#b9b765', '#22402a'],
  Autumn: ['#d0a552', '#4a3218'],
  Winter: ['#ffffff', '#4d6480'],
};

/** The plain rises and sinks a little: sunlit backs and damp hollows, wider than high, as one sees them at a slant. */
export function drawSwells(ctx: Ink, area: Rect, season: Season): void {
  const inks = SWELL_INKS[season];
  stretchSoftly(ctx);
  // Two cells of margin are needed: a swell can be shifted 229 pixels into its cell and reach 239
  // further, so one that starts two columns to the left may still touch the area.
  for (let row = Math.floor(area.y / SWELL.h) - 2; row * SWELL.h < area.y + area.h + 2 * SWELL.h; row++) {
    for (let column = Math.floor(area.x / SWELL.w) - 2; column * SWELL.w < area.x + area.w + 2 * SWELL.w; column++) {
      const hash = cellHash(11 * column + 4, 13 * row + 9);
      if (hash % 5 === 0) continue;
      const rx = 130 + ((hash >>> 4) % 110);
      // The height is 34 to 53 percent of the width: an rx of 200 with a remainder of 10 gives 200
      // × 0.44 = 88.
      const ry = rx * (0.34 + ((hash >>> 12) % 20) / 100);
      const x = column * SWELL.w + ((hash >>> 8) % SWELL.w);
      const y = row * SWELL.h + ((hash >>> 17) % SWELL.h);
      // Swells of the margin that miss the area after all are dropped before the costly stretched
      // drawing.
      if (x + rx < area.x || x - rx > area.x + area.w || y + ry < area.y || y - ry > area.y + area.h) continue;
      ctx.globalAlpha = 0.85;
      ctx.drawImage(softBlobSprite(inks[(hash >>> 2) % 2]!), x - rx, y - ry, 2 * rx, 2 * ry);
    }
  }
  ctx.globalAlpha = 1;
  ctx.imageSmoothingEnabled = false;
}

const CLUMP = 38;

/** Tall grass in drifts, and a stone here and there: the plain is never bare. */
export function drawTallGrass(ctx: Ink, area: Rect, waters: RectIndex<MapProp>, look: SeasonLook): void {
  const shade = look.snowAll ? '#6f7b80' : look.forest.mid;
  const lit = look.snowAll ? '#a9b4ba' : look.tuft;
  for (let gy = (Math.floor(area.y / CLUMP) - 1) * CLUMP; gy < area.y + area.h + CLUMP; gy += CLUMP) {
    for (let gx = (Math.floor(area.x / CLUMP) - 1) * CLUMP; gx < area.x + area.w + CLUMP; gx += CLUMP) {
      const hash = cellHash(7 * gx + 5, 7 * gy + 1);
      const drift = shoreNoise(gx * 0.6 + 400, gy * 0.9);
      // The noise thickens and thins the grass over long stretches: a drift of 0 lets about 34
      // percent of the cells grow something, a drift of 0.5 about 69 percent.
      if ((hash & 255) / 255 > 0.34 + 0.7 * drift) continue;
      const x = gx + ((hash >>> 8) % CLUMP);
      const y = gy + ((hash >>> 14) % CLUMP);
      if (overlapsAny(waters, x, y, 0, 0, 16)) continue;
      // About one grown cell in forty gets a stone in place of grass.
      if ((hash >>> 20) % 40 === 0) drawStone(ctx, x, y, look);
      else drawClump(ctx, x, y, hash, shade, lit);
    }
  }
}

function drawClump(ctx: Ink, x: number, y: number, hash: number, shade: string, lit: string): void {
  const blades = 4 + ((hash >>> 3) % 4);
  for (let i = 0; i < blades; i++) {
    // Height and bend come from the blade's place, not from a random number, so a clump looks the
    // same whenever its area is painted again.
    const bend = cellHash(x + i, y);
    const height = 4 + (bend % 4);
    ctx.fillStyle = i % 3 === 0 ? lit : shade;
    // Blades stand 2 pixels apart around the foot: four of them at x - 4, x - 2, x and x + 2. The
    // tip drawn next is moved by -1, 0 or 1 and overlaps the blade by one pixel.
    ctx.fillRect(x + i * 2 - blades, y - height, 1, height);
    ctx.fillRect(x + i * 2 - blades + ((bend >>> 4) % 3) - 1, y - height - 1, 1, 2);
  }
}

/**
 * Painted from shadow to body to lit top; the order matters, because the top covers part of the
 * body.
 */
function drawStone(ctx: Ink, x: number, y: number, look: SeasonLook): void {
  ctx.fillStyle = 'rgba(16,20,18,0.28)';
  ctx.fillRect(x - 4, y, 11, 2);
  ctx.fillStyle = '#77736a';
  ctx.fillRect(x - 4, y - 4, 9, 5);
  ctx.fillRect(x - 3, y - 5, 6, 1);
  ctx.fillStyle = look.snowAll ? '#e8eef2' : '#a39e90';
  ctx.fillRect(x - 3, y - 5, 5, 2);
}

const PATCH = 84;

/** Flowers in loose round patches, never on water. */
export function drawWildFlowers(ctx: Ink, area: Rect, waters: RectIndex<MapProp>, look: SeasonLook): void {
  if (look.snowAll || !look.flower) return;
  // Three entries are needed, as the hash picks by remainder of 3; a missing bloom falls back to
  // the season's flower, which then simply comes up more often.
  const colours = [look.flower, look.meadow.bloomA ?? look.flower, look.forest.bloom ?? look.flower];
  const heart = look.meadow.bloomB ?? '#efe6cf';
  for (let gy = (Math.floor(area.y / PATCH) - 2) * PATCH; gy < area.y + area.h + PATCH; gy += PATCH) {
    for (let gx = (Math.floor(area.x / PATCH) - 2) * PATCH; gx < area.x + area.w + PATCH; gx += PATCH) {
      const hash = cellHash(5 * gx + 3, 5 * gy + 11);
      if (hash % 3 !== 0) continue;
      const cx = gx + (hash % PATCH);
      const cy = gy + ((hash >>> 7) % PATCH);
      const rx = 16 + ((hash >>> 4) % 18);
      const ry = 10 + ((hash >>> 9) % 12);
      if (cx + rx < area.x || cx - rx > area.x + area.w || cy + ry < area.y || cy - ry > area.y + area.h) continue;
      const count = 10 + ((hash >>> 13) % 10);
      for (let k = 0; k < count; k++) {
        // Seeded by the middle of the patch, so two areas that share a patch each draw the same
        // flowers and their halves fit together.
        const seed = cellHash(cx + 13 * k, cy + 7 * k);
        const u = ((seed & 255) / 255) * 2 - 1;
        const v = (((seed >>> 8) & 255) / 255) * 2 - 1;
        const out = u * u + v * v;
        // Points are thrown into a square and those outside the unit circle dropped, which makes
        // the patch round and leaves it with fewer flowers than the count: 0.6, 0.6 gives 0.72 and
        // stays, 0.8, 0.8 gives 1.28 and goes.
        if (out > 1) continue;
        const x = Math.round(cx + u * rx);
        const y = Math.round(cy + v * ry);
        if (overlapsAny(waters, x, y, 0, 0, 2)) continue;
        ctx.fillStyle = look.tuft;
        ctx.fillRect(x, y + 1, 1, 3);
        // Below 0.25 means within half the radius; there, a set bit 16 gives the colour of the
        // heart.
        ctx.fillStyle = out < 0.25 && seed & 65536 ? heart : colours[(seed >>> 17) % 3]!;
        const side = 1 + ((seed >>> 18) % 2);
        ctx.fillRect(x, y, side, side);
      }
    }
  }
}
