/** Everything that stands in a settlement and stays there, from the farthest row to the nearest. */
import { PROP_DRAW_HEIGHTS } from '../../data/towns/village-palette';
import type { MapProp, Rect } from '../../rules/records/world';
import { drawBuilding } from './paint/buildings';
import { type FortPiece, fortPieces } from './paint/forts';
import { drawVillageProp } from './paint/props';
import type { TownPicture } from './paint/town-picture';
import { yardThings } from './paint/yards';

/** These belong to the ground. */
const FLAT: ReadonlySet<string> = new Set(['rice', 'water', 'pond', 'pier', 'bridge']);
/** Roofs, signs and names reach this far above the ground that a building covers. */
const ROOFS = 150;
const EAVES = 24;
const UNDER_TREE = { height: 104, aside: 52 } as const;

export type Thing = FortPiece;

/** Trees and banners are wider and higher than the ground that they stand on. */
function boxOfProp({ kind, x, y, w, h }: MapProp): Rect {
  if (kind === 'house') return { x: x - EAVES, y: y - ROOFS, w: w + 2 * EAVES, h: h + ROOFS };
  const height = Math.max(PROP_DRAW_HEIGHTS[kind] ?? h, h) + 16;
  return { x: x + w / 2 - height, y: y + h - height, w: 2 * height, h: height + 6 };
}

export function standingThings(town: TownPicture): Thing[] {
  const { props, village } = town;
  const things: Thing[] = [];
  for (const prop of props) {
    if (FLAT.has(prop.kind)) continue;
    things.push({
      row: prop.y + prop.h,
      box: boxOfProp(prop),
      draw: (picture) => drawVillageProp(picture, prop),
      hides: prop.kind === 'tree' ? UNDER_TREE : undefined,
    });
  }
  for (const structure of village.structures) {
    const { x, y, w, h } = structure;
    things.push({
      row: y + h,
      box: { x: x - EAVES, y: y - ROOFS, w: w + 2 * EAVES, h: h + ROOFS },
      draw: (picture) => drawBuilding(picture, structure),
    });
  }
  things.push(...fortPieces(town), ...yardThings(town));
  return things.sort((a, b) => a.row - b.row);
}
