/** Walking into settlements and buildings, and out again. */
import type { Point, Village } from '../../rules/records/world';
import { isWalkable, sceneHeight, sceneWidth } from '../../rules/world/collision';
import { live } from './live';
import { currentVillage, ensureVillage, enterVillageScene, stopActiveScenes } from './scenes';
import { saveGame } from './storage';
import { enterEstateScene, enterInteriorScene, interiorLayoutFor } from './yet-to-come';

export type MapSide = 'n' | 's' | 'e' | 'w';

const TILE = 32;
/** Pixels from the edge at which somebody arrives. */
const ARRIVAL_INSET = 64;
const ARRIVAL_DEPTH = 14;
const ARRIVAL_WIDTH = 10;
/** Closer to a settlement's middle than this, nobody comes from a side. */
const AT_THE_NODE = 6;
/** The yard before the house of the estate. */
const ESTATE_DOOR: Point = { x: 512, y: 375 };
const DOORSTEP = 22;

/** The first free ground inwards and sideways from the middle of one side. */
export function arrivalSpawn(village: Village, side: MapSide): Point {
  const w = sceneWidth(village);
  const h = sceneHeight(village);
  const [start, dx, dy] = {
    n: [{ x: w / 2, y: ARRIVAL_INSET }, 0, 1],
    s: [{ x: w / 2, y: h - ARRIVAL_INSET }, 0, -1],
    e: [{ x: w - ARRIVAL_INSET, y: h / 2 }, -1, 0],
    w: [{ x: ARRIVAL_INSET, y: h / 2 }, 1, 0],
  }[side] as [Point, number, number];
  for (let depth = 0; depth < ARRIVAL_DEPTH; depth++) {
    for (let aside = 0; aside < ARRIVAL_WIDTH; aside++) {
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

/** The side that faces where the player came from. */
function arrivalSide(from: Point, node: Point | undefined): MapSide {
  const dx = node ? from.x - node.x : 0;
  const dy = node ? from.y - node.y : 0;
  if (Math.hypot(dx, dy) <= AT_THE_NODE) return 's';
  if (Math.abs(dx) > Math.abs(dy)) return dx > 0 ? 'e' : 'w';
  return dy > 0 ? 's' : 'n';
}

export function enterVillage(villageId: string): void {
  const state = live.gameState;
  const village = ensureVillage(villageId);
  if (!state || !village) return;
  stopActiveScenes();
  const node = state.overworld.nodes.find((each) => each.villageId === villageId);
  state.currentVillageId = villageId;
  state.npcs = village.npcs;
  state.scene = 'village';
  state.inside = null;
  state.pos = arrivalSpawn(village, arrivalSide(state.worldPos, node?.pos));
  if (!state.visitedIds.includes(villageId)) state.visitedIds.push(villageId);
  saveGame();
  enterVillageScene();
}

export function enterBuilding(key: string): void {
  const state = live.gameState;
  const layout = state && interiorLayoutFor(key);
  if (!state || !layout) return;
  stopActiveScenes();
  state.inside = key;
  state.pos = { ...layout.spawn };
  saveGame();
  enterInteriorScene(layout);
}

/** The ground before a building's door; null for one that the settlement does not have. */
export function doorPosition(key: string): Point | null {
  const village = currentVillage();
  const house = key.startsWith('house-') ? Number(key.slice('house-'.length)) : null;
  const building =
    house === null
      ? village?.structures.find(({ id }) => id === key)
      : village?.props.filter(({ kind }) => kind === 'house')[house];
  return building ? { x: building.x + building.w / 2, y: building.y + building.h + DOORSTEP } : null;
}

export function leaveBuilding(): void {
  const state = live.gameState;
  if (!state?.inside) return;
  const home = state.inside === 'homestead' && state.homestead !== null;
  const door = doorPosition(state.inside);
  stopActiveScenes();
  state.inside = null;
  state.scene = home ? 'estate' : 'village';
  state.pos = { ...(home ? ESTATE_DOOR : (door ?? currentVillage()?.spawn ?? state.pos)) };
  saveGame();
  if (home) enterEstateScene();
  else enterVillageScene();
}
