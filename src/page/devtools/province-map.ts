/** A province at a glance, drawn like a paper map: to judge a seed by eye. */
import type { Faction, MapProp, Overworld, Point, Rect } from '../../rules/records/world';

/** The part of a 2D drawing context used here, so that the map can also be drawn without a page. */
export type MapInk = Pick<
  CanvasRenderingContext2D,
  | 'arc'
  | 'beginPath'
  | 'fill'
  | 'fillRect'
  | 'fillStyle'
  | 'fillText'
  | 'font'
  | 'lineCap'
  | 'lineJoin'
  | 'lineTo'
  | 'lineWidth'
  | 'moveTo'
  | 'restore'
  | 'save'
  | 'scale'
  | 'stroke'
  | 'strokeStyle'
  | 'strokeText'
  | 'textAlign'
>;

/** Names and signs shrink on pictures narrower than this. */
const FULL_SIZE_WIDTH = 1200;

const LAND = '#d9cba6';
const SEA = '#7f9fa6';
const SHALLOWS = '#a9bdb4';
const RIVER = '#5f8a96';
const ROAD = '#8c4a2f';
const BRIDGE = '#a3271c';
const INK = '#2b2620';
const MOUNTAIN_SHADE = '#8b7a60';
const MOUNTAIN_LIGHT = '#b7a37d';
const GROWTH: readonly (readonly [kind: string, colour: string])[] = [
  ['forest', '#9cab78'],
  ['meadow', '#c3c77f'],
  ['paddy', '#8fb3a0'],
  ['reeds', '#b09b58'],
  ['pond', RIVER],
];

/** Draws the whole province onto a picture of the given width; its height is 340/480 of that. */
export function drawProvinceMap(ink: MapInk, overworld: Overworld, factions: readonly Faction[], width: number): void {
  const worldWidth = overworld.tilesX * 32;
  const worldHeight = overworld.tilesY * 32;
  /** One pixel of the picture in world pixels. */
  const pixel = worldWidth / width;
  const ofKind = (kind: string) => overworld.props.filter((prop) => prop.kind === kind);
  const paint = (rects: readonly Rect[], colour: string, pad = 0) => {
    ink.fillStyle = colour;
    for (const r of rects) ink.fillRect(r.x - pad, r.y - pad, r.w + 2 * pad, r.h + 2 * pad);
  };

  ink.save();
  ink.scale(1 / pixel, 1 / pixel);
  paint([{ x: 0, y: 0, w: worldWidth, h: worldHeight }], LAND);
  const sea = ofKind('water').filter((prop) => prop.flow === undefined);
  for (const [kind, colour] of GROWTH) paint(ofKind(kind), colour);
  paint(sea, SHALLOWS, 40);
  // A little wider than they are, so that no seam shows where two pieces meet.
  paint(sea, SEA, pixel / 2);
  paint(ofKind('rock'), MOUNTAIN_SHADE);
  paint(
    ofKind('water').filter((prop) => prop.flow !== undefined),
    RIVER,
  );
  drawMountains(ink, ofKind('mountain'));

  ink.lineJoin = 'round';
  ink.lineCap = 'round';
  ink.strokeStyle = ROAD;
  ink.lineWidth = 2 * pixel;
  for (const route of overworld.routes) drawLine(ink, route.points);
  paint(ofKind('bridge').map(deckOf), BRIDGE);
  drawSettlements(ink, overworld, factions, pixel * Math.min(1, Math.max(0.6, width / FULL_SIZE_WIDTH)));
  ink.restore();
}

function deckOf({ x, y, w, h, variant }: MapProp): Rect {
  return variant ? { x: x + w / 2 - 24, y, w: 48, h } : { x, y: y + h / 2 - 24, w, h: 48 };
}

/** Each rectangle as a peak with a lit and a shaded side, those further south in front. */
function drawMountains(ink: MapInk, mountains: readonly MapProp[]): void {
  const byFoot = [...mountains].sort((a, b) => a.y + a.h - (b.y + b.h));
  for (const { x, y, w, h, variant } of byFoot) {
    const top = { x: x + w * 0.45, y: y - (variant === 1 ? 70 : 20) };
    const foot = y + h;
    const side = (colour: string, edge: number) => {
      ink.fillStyle = colour;
      ink.beginPath();
      ink.moveTo(top.x, top.y);
      ink.lineTo(edge, foot);
      ink.lineTo(x + w * 0.55, foot);
      ink.fill();
    };
    side(MOUNTAIN_LIGHT, x);
    side(MOUNTAIN_SHADE, x + w);
  }
}

function drawLine(ink: MapInk, points: readonly Point[]): void {
  ink.beginPath();
  for (const p of points) ink.lineTo(p.x, p.y);
  ink.stroke();
}

function drawSettlements(ink: MapInk, overworld: Overworld, factions: readonly Faction[], pixel: number): void {
  const colours = new Map(factions.map((faction) => [faction.id, faction.color]));
  ink.textAlign = 'center';
  for (const node of overworld.nodes) {
    const { x, y } = node.pos;
    const radius = (node.isCapital ? 8 : node.isCastleSeat ? 6 : 3.5) * pixel;
    ink.beginPath();
    ink.arc(x, y, radius, 0, 2 * Math.PI);
    ink.fillStyle = colours.get(node.lordId) ?? INK;
    ink.fill();
    ink.strokeStyle = INK;
    ink.lineWidth = 1.2 * pixel;
    ink.stroke();
    ink.font = `${node.isCastleSeat ? 'bold ' : ''}${(node.isCastleSeat ? 14 : 11) * pixel}px serif`;
    ink.strokeStyle = LAND;
    ink.lineWidth = 3 * pixel;
    ink.strokeText(node.name, x, y - radius - 3 * pixel);
    ink.fillStyle = INK;
    ink.fillText(node.name, x, y - radius - 3 * pixel);
  }
}
