/** The fields on the land of the house, as one walks past them: wild, turned, sown, growing or ripe. */
import { type CropId, FARM_CROPS } from '../../data/holdings/crops';
import { cropGrowth, MAX_FIELDS } from '../../rules/holdings/farm';
import type { FarmPlot } from '../../rules/records/province';
import type { Rect } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { box } from '../kit/brush';
import { hashCell } from '../kit/hashes';
import type { OwnFields } from '../shell/contract';

const COLUMNS = 4;
const PATH = 4;
/** At the end of the upper row stands the notice board, wider than its feet; it would hide what grows there. */
const BOARD = 38;
/** World pixels from one row of plants to the next. */
const ROW = 8;
/** Steps from the first leaf to the harvest. */
const STAGES = 5;

interface PlantLook {
  leaf: string;
  lit: string;
  /** Of what is harvested; it shows when the field is ripe. */
  fruit: string;
  /** Pixels that a ripe plant stands high. */
  tall: number;
  wide: number;
  /** From plant to plant. */
  apart: number;
  /** A ripe field as a whole takes on this colour. */
  ripe?: readonly [leaf: string, lit: string];
}

const PLANTS: Readonly<Record<CropId, PlantLook>> = {
  rice: { leaf: '#4c7a3c', lit: '#86b25a', fruit: '#f4dc86', tall: 7, wide: 2, apart: 3, ripe: ['#b88a2e', '#e6c15a'] },
  daikon: { leaf: '#3c6b35', lit: '#8fbf5c', fruit: '#f6f1e2', tall: 5, wide: 4, apart: 6 },
  soybean: { leaf: '#4f8038', lit: '#78a848', fruit: '#dcc97a', tall: 6, wide: 4, apart: 6 },
  herb: { leaf: '#56795a', lit: '#8fb28a', fruit: '#b59ad2', tall: 5, wide: 3, apart: 6 },
  tea: { leaf: '#2f5a35', lit: '#4b7d45', fruit: '#c4de78', tall: 6, wide: 6, apart: 6 },
  chili: { leaf: '#3f7238', lit: '#67983f', fruit: '#d43f2a', tall: 6, wide: 4, apart: 6 },
  ginseng: { leaf: '#4f8040', lit: '#86b052', fruit: '#cf3b2c', tall: 5, wide: 5, apart: 6 },
};

const stageOf = (plot: FarmPlot, day: number): number => Math.floor(STAGES * cropGrowth(plot, day));

/** Painted anew only when a field has changed or a crop has grown a step. */
export const fieldsOnLand = (state: GameState): OwnFields => ({
  look() {
    const { farm, day } = state;
    let sum = farm.fields;
    for (const plot of farm.plots) {
      const crop = plot ? FARM_CROPS.findIndex(({ id }) => id === plot.cropId) + 1 : 0;
      sum = sum * (FARM_CROPS.length + 1) * (STAGES + 1) + (plot ? crop * (STAGES + 1) + stageOf(plot, day) : 0);
    }
    return sum;
  },
  paint(ctx, { x, y, w, h }, isWinter) {
    const { farm, day } = state;
    const wide = Math.floor((w - BOARD - PATH) / COLUMNS);
    const high = Math.floor((h - PATH) / (MAX_FIELDS / COLUMNS));
    for (let field = 0; field < MAX_FIELDS; field++) {
      const place = {
        x: x + PATH + wide * (field % COLUMNS),
        y: y + PATH + high * Math.floor(field / COLUMNS),
        w: wide - PATH,
        h: high - PATH,
      };
      if (field < farm.fields) paintField(ctx, place, farm.plots[field] ?? null, day, isWinter);
      else paintPegs(ctx, place);
    }
  },
});

/** Ground that could still be cleared. */
function paintPegs(ctx: CanvasRenderingContext2D, { x, y, w, h }: Rect): void {
  for (const [px, py] of [
    [x, y],
    [x + w - 2, y],
    [x, y + h - 5],
    [x + w - 2, y + h - 5],
  ] as const) {
    box(ctx, 'rgba(20, 24, 18, 0.3)', px + 1, py + 4, 3, 1);
    box(ctx, '#8a6a42', px, py, 2, 5);
    box(ctx, '#c9a873', px, py, 2, 1);
  }
}

function paintField(
  ctx: CanvasRenderingContext2D,
  { x, y, w, h }: Rect,
  plot: FarmPlot | null,
  day: number,
  isWinter: boolean,
): void {
  const isWet = plot?.cropId === 'rice';
  box(ctx, '#6b5236', x - 2, y - 2, w + 4, h + 4);
  box(ctx, '#8d7048', x - 2, y - 2, w + 4, 1);
  box(ctx, isWet ? '#5c7c78' : '#5b4229', x, y, w, h);
  box(ctx, 'rgba(20, 18, 14, 0.35)', x, y, w, 1);
  for (let row = y + ROW - 1; row < y + h - 1; row += ROW) {
    if (isWet) box(ctx, '#a9c4c0', x + 3 + (hashCell(x, row) % (w - 14)), row + 2, 7, 1);
    else {
      box(ctx, '#49331f', x + 1, row + 1, w - 2, 2);
      box(ctx, isWinter ? '#d9dfe2' : '#755838', x + 1, row - 1, w - 2, 1);
    }
  }
  const look = plot && (PLANTS[plot.cropId as CropId] ?? PLANTS.daikon);
  if (look) paintPlants(ctx, { x, y, w, h }, look, stageOf(plot, day));
}

function paintPlants(ctx: CanvasRenderingContext2D, { x, y, w, h }: Rect, look: PlantLook, stage: number): void {
  const isRipe = stage === STAGES;
  const [leaf, lit] = (isRipe && look.ripe) || [look.leaf, look.lit];
  const tall = Math.max(2, Math.round((look.tall * (stage + 1)) / (STAGES + 1)));
  const wide = Math.max(1, Math.round((look.wide * (stage + 2)) / (STAGES + 2)));
  for (let row = y + ROW - 1; row < y + h - 1; row += ROW) {
    for (let at = x + 2; at + look.wide <= x + w - 1; at += look.apart) {
      const own = hashCell(at, row);
      const top = row - tall + (own % 2);
      box(ctx, leaf, at, top, wide, row - top + 1);
      box(ctx, lit, at + ((own >>> 2) % wide), top, 1, Math.max(1, tall - 2));
      if (isRipe) box(ctx, look.fruit, at + ((own >>> 4) % wide), top + ((own >>> 6) % 3), 1, 2);
    }
  }
}
