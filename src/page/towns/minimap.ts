/** The settlement on a small sheet of paper in the corner: streets, roofs, who is about, and where the player stands. */
import type { Point } from '../../rules/records/world';
import { isOutdoors, type Townsfolk, type Villager } from '../../rules/towns/villagers';
import { hiddenSides, MINIMAP_TOP } from '../kit/scene-density';
import { roadsOf } from './paint/streets';
import type { TownPicture } from './paint/town-picture';

/**
 * In pixels of the view. The height is not fixed but follows from the proportions of the
 * settlement, as `heightOf` works it out.
 */
const MINIMAP_WIDTH = 132;
const MARGIN = 10;
const FRAME = 3;

const PAPER = '#e4d7ba';
const INK = '#1b1512';
const SEAL = '#b23c27';
const GOLD = '#c9a227';
const CARRIER = '#8f6a12';

export type TownMap = (
  town: TownPicture,
  player: Point,
  folk: Townsfolk,
  isCarrier: (villager: Villager) => boolean,
  /** Also while they are inside. */
  contacts: readonly Villager[],
) => void;

/**
 * Paints what stands still, from the bottom up: washes, roads, houses, structures. Later layers
 * cover earlier ones, so the order counts.
 */
function drawSheet(town: TownPicture, height: number, density: number): HTMLCanvasElement {
  const { village } = town;
  const canvas = document.createElement('canvas');
  canvas.width = MINIMAP_WIDTH * density;
  canvas.height = height * density;
  const ctx = canvas.getContext('2d')!;
  ctx.fillStyle = PAPER;
  ctx.fillRect(0, 0, canvas.width, canvas.height);
  // One scale serves both directions, because the height was derived from the same proportions.
  const scale = canvas.width / town.width;
  // `least` keeps small things visible. At density 1 and a town 2640 wide the scale is 0.05, so a
  // path 10 wide would come to 0.5 and is raised to 1; structures get at least 3.
  const lay = (colour: string, x: number, y: number, w: number, h: number, least = 1) => {
    ctx.fillStyle = colour;
    ctx.fillRect(x * scale, y * scale, Math.max(w * scale, least * density), Math.max(h * scale, least * density));
  };
  const washes: Partial<Record<string, string>> = { water: '#8ba6ad', pond: '#8ba6ad', rice: 'rgba(110,150,130,0.7)' };
  for (const { kind, x, y, w, h } of town.props) {
    const wash = washes[kind];
    // A tree covers the middle half of its width and the lower half of its height: one of 40 by 60
    // at (100, 200) becomes 20 by 30 at (110, 230).
    if (wash) lay(wash, x, y, w, h);
    else if (kind === 'tree') lay('rgba(120,138,92,0.5)', x + w / 4, y + h / 2, w / 2, h / 2);
  }
  for (const { x, y, w, h } of roadsOf(town)) lay('#c2a478', x, y, w, h);
  for (const { kind, x, y, w, h } of village.props) if (kind === 'house') lay('#8b7a5e', x, y, w, h);
  for (const { x, y, w, h } of village.structures) lay('#8c4a2f', x, y, w, h, 3);
  return canvas;
}

/**
 * Worked out at each call, since the view's width and the hidden sides may change. With 800 pixels
 * and nothing hidden the map begins at 658.
 */
const leftEdge = ({ view }: TownPicture): number => view.w - MINIMAP_WIDTH - MARGIN - hiddenSides.right;
/**
 * A town of 1320 by 1000 gives 100. The drawing, the scale `ky` and `widthBeside` all rely on this
 * same value.
 */
const heightOf = (town: TownPicture): number => Math.round((MINIMAP_WIDTH * town.height) / town.width);

/** The width of the picture that the map leaves free at this height. */
export const widthBeside = (town: TownPicture, y: number): number =>
  y > MINIMAP_TOP + heightOf(town) + FRAME ? town.view.w : leftEdge(town) - FRAME;

export function makeTownMap(town: TownPicture, density: number): TownMap {
  const height = heightOf(town);
  // Painted once and copied from then on, so it shows the houses and roads as they were when the
  // map was made. People, contacts and the frame are drawn anew at each call.
  const sheet = drawSheet(town, height, density);
  const kx = MINIMAP_WIDTH / town.width;
  const ky = height / town.height;

  return (shown, player, folk, isCarrier, contacts) => {
    const { ctx, view, lordColour, switches, stature } = shown;
    const left = leftEdge(shown);
    const top = MINIMAP_TOP;
    const dot = (colour: string, { x, y }: Point, size: number) => {
      ctx.fillStyle = colour;
      ctx.fillRect(left + x * kx - size / 2, top + y * ky - size / 2, size, size);
    };
    ctx.fillStyle = INK;
    // Two overlapping rectangles, each a pixel shorter at both ends in one direction, leave the
    // four corners of the frame free and make it look rounded.
    ctx.fillRect(left - FRAME + 1, top - FRAME, MINIMAP_WIDTH + 2 * FRAME - 2, height + 2 * FRAME);
    ctx.fillRect(left - FRAME, top - FRAME + 1, MINIMAP_WIDTH + 2 * FRAME, height + 2 * FRAME - 2);
    // In any other case the ink set above stays in force, and the thin edge merges with the frame.
    if (stature === 'capital') ctx.fillStyle = GOLD;
    else if (stature === 'castle-seat' && switches.life) ctx.fillStyle = lordColour;
    ctx.fillRect(left - 1, top - 1, MINIMAP_WIDTH + 2, height + 2);
    ctx.drawImage(sheet, left, top, MINIMAP_WIDTH, height);
    ctx.strokeStyle = 'rgba(27,21,18,0.5)';
    ctx.lineWidth = 1;
    const { ground } = view;
    // The ground in view can reach beyond the town, so its outline is clipped to the sheet. With
    // `kx` at 0.1, a ground that begins at -50 would start at -5 and is held at 0.
    const x = Math.max(0, ground.x * kx);
    const y = Math.max(0, ground.y * ky);
    const right = Math.min(MINIMAP_WIDTH, (ground.x + ground.w) * kx);
    const bottom = Math.min(height, (ground.y + ground.h) * ky);
    // Half a pixel inwards, so that a line of width 1 fills whole pixels and stays within the
    // clipped area.
    ctx.strokeRect(left + x + 0.5, top + y + 0.5, right - x - 1, bottom - y - 1);
    for (const villager of folk.all) {
      if (!isOutdoors(villager)) continue;
      if (isCarrier(villager)) dot(CARRIER, villager.pos, 4);
      else dot(INK, villager.pos, 2);
    }
    for (const { pos } of contacts) {
      // A dot of 7 beneath one of 5 leaves an edge of one pixel in ink. Contacts come after the
      // folk and cover their dots.
      dot(INK, pos, 7);
      dot(SEAL, pos, 5);
    }
    // The player is drawn last, so no other mark can hide this one.
    ctx.fillStyle = SEAL;
    ctx.strokeStyle = '#f8f2e2';
    ctx.beginPath();
    ctx.arc(left + player.x * kx, top + player.y * ky, 3, 0, 2 * Math.PI);
    ctx.fill();
    ctx.stroke();
  };
}
