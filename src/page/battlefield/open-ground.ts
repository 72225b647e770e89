/** The open ground of a battlefield: the road across it, what has been trodden down, and what still grows. */
import { VILLAGE_SEASONS } from '../../data/towns/village-seasons';
import type { Season } from '../../data/world/world-palette';
import { type Fading, softSpot } from '../kit/soft-spot';

type Ctx = CanvasRenderingContext2D;
/**
 * Gives a number from 0 up to, but never reaching, 1: `paintReeds` turns it into an index of BEDS,
 * and a full 1 would read past the end.
 */
type Roll = () => number;

/** Where two armies meet, little grows: bare earth shows through, the more the nearer to the middle of the field. */
export function paintWornGround(ctx: Ctx, w: number, h: number, season: Season, roll: Roll): void {
  const bare = softSpot(season === 'Winter' ? SLUSH : EARTH);
  for (let i = 0; i < 90; i++) {
    // Two rolls less 1 lie between -1 and 1 and mostly near 0, so patches crowd towards the middle
    // of the width; the outermost land 0.12 of it beyond either edge.
    const [x, y] = [w * (0.5 + 0.62 * (roll() + roll() - 1)), h * (0.12 + 0.74 * roll())];
    const [radius, strength] = [50 + 110 * roll(), 0.3 + 0.5 * roll()];
    // Full strength in the middle, 0.45 of it at a quarter of the width, and never under 0.15, so
    // that the flanks are not left untouched.
    ctx.globalAlpha = strength * Math.max(0.15, 1 - Math.abs(x / w - 0.5) * 2.2);
    ctx.drawImage(bare, x - radius, y - 0.4 * radius, 2 * radius, 0.8 * radius);
  }
  // No save and restore here, so the last patch's alpha would otherwise thin whatever is painted
  // next.
  ctx.globalAlpha = 1;
}

const EARTH: Fading = [
  [0, 'rgba(150,122,78,0.8)'],
  [0.55, 'rgba(134,114,72,0.46)'],
  [1, 'rgba(120,110,66,0)'],
];
const SLUSH: Fading = [
  [0, 'rgba(122,106,88,0.5)'],
  [0.55, 'rgba(140,130,118,0.3)'],
  [1, 'rgba(170,172,174,0)'],
];

/** Haze before the town, weight under one's own feet: the field lies down. */
export function paintAir(ctx: Ctx, w: number, h: number, season: Season): void {
  // Between 0.42 and 0.62 both stops have no alpha: haze turns into shade unseen, and the middle
  // of the field keeps its own colours.
  const air = ctx.createLinearGradient(0, 0, 0, h);
  const far = season === 'Winter' ? '196,208,222' : season === 'Autumn' ? '232,206,150' : '226,220,172';
  air.addColorStop(0, `rgba(${far},0.3)`);
  air.addColorStop(0.42, `rgba(${far},0)`);
  air.addColorStop(0.62, 'rgba(24,34,30,0)');
  air.addColorStop(1, 'rgba(24,34,30,0.34)');
  ctx.fillStyle = air;
  ctx.fillRect(0, 0, w, h);
}

interface Paddy {
  soil: string;
  sheen: string;
  row: string;
  lit: string;
  /** Height of what grows there, in pixels. */
  tall: number;
}

const PADDIES: Readonly<Record<Season, Paddy>> = {
  Spring: { soil: '#6f8a88', sheen: 'rgba(222,232,226,0.5)', row: '#5f8a3e', lit: '#8db45a', tall: 5 },
  Summer: { soil: '#54703a', sheen: 'rgba(196,214,150,0.16)', row: '#48682f', lit: '#86a64a', tall: 9 },
  Autumn: { soil: '#a48442', sheen: 'rgba(244,220,150,0.2)', row: '#8c6a2c', lit: '#d8b458', tall: 10 },
  Winter: { soil: '#c9d2d9', sheen: 'rgba(255,255,255,0.4)', row: '#8f8678', lit: '#b6ab98', tall: 3 },
};
/** As shares of the width; dykes lie between them. */
const FIELDS = [0.015, 0.19, 0.38, 0.55, 0.76, 0.985];
/**
 * Share of the height. `paintTufts` stops 12 pixels above it, so no wild grass is rooted in the
 * rice.
 */
const FIELDS_FROM = 0.86;

/** The town's rice grows at the near edge of the field. */
export function paintPaddies(ctx: Ctx, w: number, h: number, season: Season): void {
  const { soil, sheen, row, lit, tall } = PADDIES[season];
  // Six dykes bound five fields. Each field keeps 9 pixels from its dykes, and the tops step down
  // by 0, 10, 20, 0 and 10 pixels.
  for (let i = 0; i + 1 < FIELDS.length; i++) {
    const [left, right] = [FIELDS[i]! * w + 9, FIELDS[i + 1]! * w - 9];
    const top = h * FIELDS_FROM + 10 * (i % 3);
    // Boundaries lean, as those who dug them did.
    const edge = new Path2D(
      `M${left + 14} ${top} L${right + 10} ${top + 4} L${right - 4} ${h + 20} L${left - 6} ${h + 20}Z`,
    );
    ctx.lineJoin = 'round';
    // Both strokes run along the same edge before the soil is laid. The soil then hides their
    // inner halves, leaving 7.5 pixels of bank with a 2.5 pixel dark line against the field.
    ctx.lineWidth = 15;
    ctx.strokeStyle = season === 'Winter' ? '#dfe6ea' : 'rgba(104,96,52,0.95)';
    ctx.stroke(edge);
    ctx.lineWidth = 5;
    ctx.strokeStyle = 'rgba(34,32,20,0.6)';
    ctx.stroke(edge);
    // Clips only ever narrow: without the restore below, the next field would be cut by this one's
    // edge as well.
    ctx.save();
    ctx.clip(edge);
    ctx.fillStyle = soil;
    ctx.fillRect(left - 10, top, right - left + 30, h);
    ctx.fillStyle = sheen;
    // Streaks are scattered by arithmetic on `n`, not by rolls, so a repaint at the same size puts
    // them back in place. The `Math.max` keeps the remainder from dividing by zero or less in a
    // very narrow field.
    for (let y = top + 6, n = i; y < h; y += 19, n += 5) {
      ctx.fillRect(left + ((n * 53) % Math.max(1, right - left - 60)), y, 50 + ((n * 31) % 70), 3);
    }
    // `y` is the foot of a row. Going on to `h + tall` lets rows rooted below the edge still show
    // their tips.
    for (let y = top + 13; y < h + tall; y += 13) {
      for (let x = left - 4 + ((y * 7) % 5); x < right + 12; x += 9) {
        ctx.fillStyle = row;
        ctx.fillRect(Math.round(x), Math.round(y - tall), 3, tall);
        ctx.fillStyle = lit;
        ctx.fillRect(Math.round(x), Math.round(y - tall), 1, tall - 2);
      }
    }
    ctx.restore();
  }
}

const BEDS = [
  [0.06, 0.44],
  [0.13, 0.79],
  [0.31, 0.8],
  [0.44, 0.13],
  [0.63, 0.12],
  [0.72, 0.74],
  [0.92, 0.7],
  [0.95, 0.2],
] as const;

/** Plumed grass, higher than a knee, where nobody treads. */
export function paintReeds(ctx: Ctx, w: number, h: number, season: Season, roll: Roll): void {
  // Each clump takes its five rolls before the road is tested, so 370 are used whatever the size
  // of the field or the number of clumps left out.
  const clumps = Array.from({ length: 74 }, () => {
    const bed = BEDS[Math.floor(BEDS.length * roll())]!;
    const [x, y] = [bed[0] + 0.1 * (roll() - 0.5), bed[1] + 0.06 * (roll() - 0.5)];
    return { x: x * w, y: y * h, size: 0.6 + 0.5 * roll(), turn: roll() };
  });
  // From far to near, so that nearer clumps cover those behind them.
  clumps.sort((a, b) => a.y - b.y);
  for (const clump of clumps) if (!isOnRoad(clump.x, clump.y, w, h, 76)) paintPlumes(ctx, clump, season);
}

const PLUMES: Readonly<Record<Season, string>> = {
  Spring: '#a9b574',
  Summer: '#a9b574',
  Autumn: '#e6d3a4',
  Winter: '#eef2f4',
};

interface Clump {
  x: number;
  y: number;
  /** 1 is knee-high. */
  size: number;
  /** From 0 to 1: which way it leans. */
  turn: number;
}

export function paintPlumes(ctx: Ctx, { x, y, size, turn }: Clump, season: Season): void {
  const { tuft, tuftLit } = VILLAGE_SEASONS[season];
  ctx.lineCap = 'round';
  ctx.fillStyle = 'rgba(20,26,14,0.26)';
  ctx.beginPath();
  ctx.ellipse(x + 5, y, 17 * size, 5 * size, 0, 0, 2 * Math.PI);
  ctx.fill();
  for (let blade = 0; blade < 11; blade++) {
    // Blades fan out from -13.5 to 13.5 pixels, and `turn` pushes the whole fan up to 6 pixels to
    // the right.
    const lean = (blade - 5) * 2.7 + 6 * turn;
    const tall = size * (17 + ((blade * 7) % 9));
    ctx.lineWidth = 1.6;
    ctx.strokeStyle = blade % 3 ? tuft : tuftLit;
    ctx.beginPath();
    ctx.moveTo(x + (blade - 5) * 1.3, y);
    ctx.quadraticCurveTo(x + lean * 0.4, y - 0.7 * tall, x + lean, y - tall);
    ctx.stroke();
    // Blades 1, 4, 7 and 10 carry a plume, which carries on outward from the tip.
    if (blade % 3 !== 1) continue;
    ctx.lineWidth = 3;
    ctx.strokeStyle = PLUMES[season];
    ctx.beginPath();
    ctx.moveTo(x + lean, y - tall);
    ctx.lineTo(x + lean * 1.25, y - tall - 6 * size);
    ctx.stroke();
  }
}

/** The middle of the road at some place of the width. */
const roadAt = (x: number, w: number, h: number): number =>
  h * (0.605 - 0.15 * (x / w) + 0.035 * Math.sin((5.6 * x) / w));
/**
 * Measured straight up and down, not square to the road. The road's own edge lies 44 to 59 pixels
 * from its middle, so the 50 of `paintTufts` lets grass into it, while the 76 of `paintReeds`
 * keeps clear.
 */
const isOnRoad = (x: number, y: number, w: number, h: number, within: number): boolean =>
  Math.abs(y - roadAt(x, w, h)) < within;

/** Trodden, not built: its edges come and go. */
export function paintRoad(
  ctx: Ctx,
  w: number,
  h: number,
  season: Season,
  dirt: string | CanvasPattern,
  roll: Roll,
): void {
  // Starts 60 pixels left of the field and ends 22 to 60 beyond its right, so the ragged ends stay
  // out of sight: a width of 1000 gives 30 steps, from -60 to 1042.
  const steps = Array.from({ length: Math.ceil((w + 120) / 38) }, (_, i) => -60 + 38 * i);
  // Rolled once and shared by all three surfaces below, so the darker rims follow the same ragged
  // line as the dirt.
  const edges = [-1, 1].map((side) => steps.map((x) => [x, side * (44 + 15 * roll())] as const));
  const surface = (more: number): Path2D => {
    const [far, near] = edges as [(typeof edges)[0], (typeof edges)[0]];
    // Out along the far edge and back along the near one, which makes a single closed outline;
    // `more` pushes both away from the middle.
    const rim = [...far, ...near.toReversed()].map(
      ([x, away]) => [x, roadAt(x, w, h) + away + Math.sign(away) * more] as const,
    );
    const path = new Path2D();
    // Each point only bends the curve, which ends halfway to the next point, so the pieces join
    // without corners. The remainder leads the last point back to the first.
    rim.forEach(([x, y], i) => {
      const [nextX, nextY] = rim[(i + 1) % rim.length]!;
      path.quadraticCurveTo(x, y, (x + nextX) / 2, (y + nextY) / 2);
    });
    return path;
  };
  // Widest first: the two rims overlap and darken towards the dirt, which then covers their
  // inside.
  ctx.fillStyle = 'rgba(78,66,38,0.3)';
  ctx.fill(surface(12));
  ctx.fillStyle = 'rgba(78,66,38,0.45)';
  ctx.fill(surface(6));
  ctx.fillStyle = dirt;
  ctx.fill(surface(0));
  const along = (shift: number) => {
    ctx.beginPath();
    for (const x of steps) ctx.lineTo(x, roadAt(x, w, h) + shift);
    ctx.stroke();
  };
  ctx.lineJoin = 'round';
  // With its shift this pale band covers 27 pixels above the middle to 19 below; the two dark
  // lines run just inside its borders.
  ctx.lineWidth = 46;
  ctx.strokeStyle = season === 'Winter' ? 'rgba(232,238,242,0.3)' : 'rgba(226,204,152,0.17)';
  along(-4);
  ctx.lineWidth = 4;
  ctx.strokeStyle = 'rgba(70,52,32,0.34)';
  along(-20);
  along(18);
}

/** Grass grows into the road, and thicker away from it. */
export function paintTufts(ctx: Ctx, w: number, h: number, season: Season, roll: Roll): void {
  const { tuft, tuftLit } = VILLAGE_SEASONS[season];
  ctx.lineWidth = 1;
  for (let i = 0; i < 2100; i++) {
    const [x, y] = [roll() * w, roll() * h];
    // Skipped tufts are not replaced, so 2100 is an upper limit.
    if (isOnRoad(x, y, w, h, 50) || y > h * FIELDS_FROM - 12) continue;
    const tall = 3 + 5 * roll();
    ctx.globalAlpha = 0.3 + 0.3 * roll();
    ctx.strokeStyle = i % 3 ? tuftLit : tuft;
    ctx.beginPath();
    // Roots stand 1 pixel apart and tips 3, so three strokes open like a fan.
    for (const lean of [-2, 0, 2]) {
      ctx.moveTo(x + lean / 2, y);
      ctx.lineTo(x + 1.5 * lean, y - tall);
    }
    ctx.stroke();
  }
  ctx.globalAlpha = 1;
}
