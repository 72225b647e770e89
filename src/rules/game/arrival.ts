/** Coming into a settlement: where the player stands, and what the visit brings about. */
import { TILE } from '../base/geometry';
import { nameHalls } from '../lords/ruler-words';
import { completePilgrimage } from '../people/pursuits';
import { recordVillageVisit } from '../people/trait-growth';
import type { Point, Village } from '../records/world';
import type { GameState } from '../state';
import { tickTravelerVisits } from '../stories/travelers';
import { deliverDispatches } from '../undertakings/commission-work';
import { advanceArrivalQuests } from '../undertakings/quests';
import { isWalkable, sceneHeight, sceneWidth } from '../world/collision';
import { hasCastle } from '../world/node-sizes';
import { nodeOf } from '../world/places';

type MapSide = 'n' | 's' | 'e' | 'w';

/** Pixels from the edge at which somebody arrives. */
const INSET = 64;
/** Tiles inwards and to each side that are tried for a free spot. */
const DEPTH = 14;
const WIDTH = 10;
/** Whoever comes from this near to a settlement's middle comes from no side. */
const AT_THE_NODE = 6;

/** Whoever has come through the gate of a walled town has walked on this far, so that it hides nobody: it is high as seen from the south. */
const STEPS_INSIDE: Readonly<Record<MapSide, readonly [dx: number, dy: number]>> = {
  n: [0, 88],
  s: [0, -132],
  e: [-112, 0],
  w: [112, 0],
};

/** The first free ground inwards and sideways from the middle of one side. */
export function arrivalSpawn(village: Village, side: MapSide): Point {
  const w = sceneWidth(village);
  const h = sceneHeight(village);
  const [start, dx, dy] = {
    n: [{ x: w / 2, y: INSET }, 0, 1],
    s: [{ x: w / 2, y: h - INSET }, 0, -1],
    e: [{ x: w - INSET, y: h / 2 }, -1, 0],
    w: [{ x: INSET, y: h / 2 }, 1, 0],
  }[side] as [Point, number, number];
  for (let depth = 0; depth < DEPTH; depth++) {
    for (let aside = 0; aside < WIDTH; aside++) {
      for (const sign of aside === 0 ? [0] : [1, -1]) {
        const across = sign * aside * TILE;
        const x = start.x + dx * depth * TILE + (dx === 0 ? across : 0);
        const y = start.y + dy * depth * TILE + (dy === 0 ? across : 0);
        const inside = x > TILE && x < w - TILE && y > TILE && y < h - TILE;
        if (inside && isWalkable({ x, y }, village)) return { x: Math.round(x), y: Math.round(y) };
      }
    }
  }
  return { ...village.spawn };
}

/** The side that faces where the player comes from. */
export function arrivalSide(from: Point, node: Point | undefined): MapSide {
  const dx = node ? from.x - node.x : 0;
  const dy = node ? from.y - node.y : 0;
  if (Math.hypot(dx, dy) <= AT_THE_NODE) return 's';
  if (Math.abs(dx) > Math.abs(dy)) return dx > 0 ? 'e' : 'w';
  return dy > 0 ? 's' : 'n';
}

function withinGate(village: Village, side: MapSide, gate: Point): Point {
  const [dx, dy] = STEPS_INSIDE[side];
  const inside = [1, 0.75, 0.5].map((share) => ({ x: gate.x + share * dx, y: gate.y + share * dy }));
  return inside.find((spot) => isWalkable(spot, village)) ?? gate;
}

/** Puts the player into the streets; returns what the journal has to say about it. */
export function arriveInVillage(state: GameState, village: Village): string[] {
  const node = nodeOf(state, village.id);
  state.currentVillageId = village.id;
  state.npcs = village.npcs;
  nameHalls(state);
  const visitors = tickTravelerVisits(state);
  state.scene = 'village';
  state.inside = null;
  const side = arrivalSide(state.worldPos, node?.pos);
  const edge = arrivalSpawn(village, side);
  state.pos = node && hasCastle(node) ? withinGate(village, side, edge) : edge;
  const visit = recordVillageVisit(state, village.id);
  const errands = [...advanceArrivalQuests(state, village.id), ...deliverDispatches(state, village.id)];
  const pilgrimage = completePilgrimage(state, village.id);
  return [...visitors, ...visit, ...errands, ...(pilgrimage ? [pilgrimage] : [])];
}
