/** One picture of the map: the ground first, then everything that stands on it from far to near, then light and air. */
import type { SeasonLook } from '../../data/world/world-palette';
import { SEASON_LOOKS } from '../../data/world/world-palette';
import type { WildSite } from '../../rules/records/sites';
import type { MapProp, Point, RoadActor, WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { distanceToNode, NODE_BASE, nodePictureWidth } from '../../rules/world/node-sizes';
import { rectsIn } from '../../rules/world/rect-index';
import type { RoadLife, RoadTraveller } from '../../rules/world/road-life';
import type { WorldTravel } from '../../rules/world/travel';
import type { WalkPhaseTracker } from '../kit/character-motion';
import { drawCloudShadows, drawClouds } from '../kit/cloud-shadows';
import { getGfxSettings } from '../kit/gfx-settings';
import { drawLightShafts } from '../kit/ground-detail';
import { drawHandLantern, LANTERN_REACH, LANTERN_RISE, needsLantern } from '../kit/hand-lantern';
import { loadImage } from '../kit/image-cache';
import { layGround } from '../kit/lay-ground';
import { drawLowSun } from '../kit/low-sun';
import { nightFactor } from '../kit/night';
import { drawPlayer, type PlayerLooks } from '../kit/player-figure';
import { sceneDensity } from '../kit/scene-density';
import { drawAtAnchor, type MapView, screenY } from '../kit/view';
import type { Vignette } from '../kit/vignette';
import type { CardPainter } from './card-painter';
import { drawBridge, drawIslet } from './crossings';
import { drawDawnFog, drawDayTint, drawHaze, drawLampGlows, type MapLamp, type NightLayer } from './daylight';
import { drawEntrance, entranceRow } from './entrances';
import { noteFramePart, timed } from './frame-profile';
import type { GraphicsCard } from './graphics-card';
import type { GroundLayer, GroundMood } from './ground';
import type { Land } from './land';
import { layRow, middleOf, rowsInSight, WIDEST } from './lay-rows';
import { markMountains } from './mountain-marks';
import { drawPondGlints, drawRiverFlecks, drawSurf, drawSwell, drawWaves } from './moving-water';
import { drawRoadActor } from './road-figures';
import { mapSwitches } from './settings';
import { bannerColour, drawSettlement, lightWindows } from './settlements';
import { openSea } from './shore';
import { ROW_HEIGHT, ROW_WIDTH, type StandingLayer } from './standing-land';

export const ESTATE_PATH = 'buildings/inn-0.png';
const ESTATE_WIDTH = 60;
/** Against the shadows that clouds cast on a town. */
const CLOUD_SHADE = 0.5;
/** The player can be made out behind trees and mountains. */
const HIDDEN_PLAYER = 0.3;

/**
 * Shares mood, ground and standing with turnSeasonAndHour, which writes a new season or shadow
 * strength into mood and has the layers repainted. Drawing only reads mood, so the season on the
 * screen follows mood.season and not the calendar.
 */
export interface MapPicture {
  ctx: CanvasRenderingContext2D;
  view: MapView;
  land: Land;
  state: GameState;
  travel: WorldTravel;
  roads: RoadLife;
  mood: GroundMood;
  /** The time of day, 0 to 0.999, and the seconds since the map was opened. */
  day: number;
  time: number;
  colours: ReadonlyMap<string, string>;
  looks: PlayerLooks;
  steps: WalkPhaseTracker;
  estate: Point | undefined;
  places: readonly Thing[];
  /** Those that burn in one place. */
  lamps: readonly MapLamp[];
  ground: GroundLayer;
  standing: StandingLayer;
  card: GraphicsCard;
  night: NightLayer;
  /** The upper and the lower edge go out of focus. */
  soften: Vignette;
}

/** Answers how high the canvas is on which the graphics card has drawn the land; 0 when it has not. */
export function drawMap(picture: MapPicture): number {
  const look = SEASON_LOOKS[picture.mood.season];
  // Comes first, since both the card and the standing things need the list. It is a shared array
  // that the next frame empties, so it must not be kept.
  const things = thingsInSight(picture);
  const card = timed('str', () => paintOnCard(picture, things));
  timed('cmp', () => drawGround(picture, look, card));
  timed('std', () => drawStandingThings(picture, things, card));
  const { ctx, view, state, time } = picture;
  if (!view.tilt.enabled) drawClouds(ctx, view, time);
  timed('lgt', () => drawLight(picture));
  // The fourth argument is a share of the canvas height. Tilted, it follows the player: at 540 of
  // 900 pixels it is 0.6. Flat, it stays at the middle.
  picture.soften(ctx, view.w, view.h, view.tilt.enabled ? screenY(view, state.worldPos.y) / view.h : 0.5, 0.3);
  if (window.__mtnDebug) markMountains(ctx, view, picture.land);
  return card?.height() ?? 0;
}

/** The graphics card, if it has drawn the land of this frame. */
function paintOnCard({ view, ground, standing, card }: MapPicture, things: readonly Thing[]): CardPainter | null {
  const painter = card.painter();
  // Divides things into rows by the same bounds as drawStandingThings, so both agree on where a
  // thing stands.
  const hasThing = (row: number) => things.some((thing) => Math.floor(thing.row / ROW_HEIGHT) === row);
  // A missing painter and a paint that fails both come out as null, which sends the ground and the
  // rows down their canvas paths.
  return painter?.paint(view, sceneDensity(), ground, standing, hasThing) ? painter : null;
}

const crossings: MapProp[] = [];
const waters: MapProp[] = [];
/** Surf breaks up to this far beside the water's rectangles. */
const BEACH = 64;

function drawGround(picture: MapPicture, look: SeasonLook, card: CardPainter | null): void {
  const { ctx, view, land, ground, time, day } = picture;
  // Beyond the edges of the map lies the open sea.
  const { x, y, w, h } = view.ground;
  const seesEdge = x < 0 || y < 0 || x + w > land.width || y + h > land.height;
  ctx.fillStyle = seesEdge ? openSea(look) : look.plains[0]!;
  ctx.fillRect(0, 0, view.w, view.h);
  if (card) card.layGround(ctx);
  else layGround(ctx, view, ground, sceneDensity());
  // The view grows by BEACH on each side, so its width grows by twice that: 1000 to 1800 becomes
  // 936 to 1864. Without it, surf from water just outside the view would be missed.
  rectsIn(land.waters, x - BEACH, y - BEACH, w + 2 * BEACH, h + 2 * BEACH, waters);
  // Rivers carry a flow and do not set off the movement of the sea; water without one does, and so
  // does the edge of the map.
  if (seesEdge || waters.some(({ kind, flow }) => kind === 'water' && flow === undefined)) {
    drawSwell(ctx, view, land, look, time);
    drawWaves(ctx, view, land, look, time);
    drawSurf(ctx, view, ground, look, time);
  }
  drawRiverFlecks(ctx, view, land, look, time);
  drawPondGlints(ctx, view, land, look, time);
  // Bridges belong to the ground: painted before everything that stands, they lie under whoever
  // crosses them.
  for (const prop of rectsIn(land.props, x, y, w, h, crossings)) {
    if (prop.kind === 'bridge') {
      drawAtAnchor(ctx, view, prop.y + prop.h / 2, () => drawBridge(ctx, prop, land));
    }
  }
  // Fades with the dark: 0.5 by full day, 0.25 at a night factor of 0.5, nothing at 1.
  if (mapSwitches().lights) drawCloudShadows(ctx, view, time, CLOUD_SHADE * (1 - nightFactor(day)));
}

/**
 * The row is the world y at which a thing meets the ground. It decides the order, the row of the
 * land after which the thing is drawn, and the anchor for the tilt. A new kind needs a case in
 * extentOf and in drawThing; the latter returns nothing, so a kind forgotten there would simply
 * not appear.
 */
type Thing =
  | { row: number; what: 'settlement'; node: WorldNode }
  | { row: number; what: 'actor'; actor: RoadActor; traveller?: RoadTraveller }
  | { row: number; what: 'islet'; prop: MapProp }
  | { row: number; what: 'estate'; at: Point }
  | { row: number; what: 'entrance'; site: WildSite }
  | { row: number; what: 'player'; x: number };

/**
 * The foe of a quest is drawn through this one actor; only pos is replaced, in each frame that has
 * a foe.
 */
const questActor: RoadActor = {
  id: '__questbandit',
  kind: 'bandit',
  a: { x: 0, y: 0 },
  b: { x: 0, y: 0 },
  pos: { x: 0, y: 0 },
  period: 1,
  phase: 0,
  face: 1,
  guards: 0,
  packs: 0,
  menace: 0.9,
};

/** The capital, from its gate to its highest roof, in world pixels. */
const TALLEST_THING = 230;

/** What never moves: settlements, islets, the player's estate and the ways into the wilds. */
export function placesOf(
  { overworld, props }: Land,
  estate: Point | undefined,
  sites: readonly WildSite[],
): readonly Thing[] {
  const places: Thing[] = overworld.nodes.map((node) => ({
    row: node.pos.y + NODE_BASE - 6,
    what: 'settlement',
    node,
  }));
  for (const prop of props.items) if (prop.kind === 'rock') places.push({ row: prop.y + prop.h, what: 'islet', prop });
  if (estate) places.push({ row: estate.y, what: 'estate', at: estate });
  for (const site of sites) places.push({ row: entranceRow(site), what: 'entrance', site });
  return places;
}

const inSight: Thing[] = [];
const player: Extract<Thing, { what: 'player' }> = { row: 0, what: 'player', x: 0 };

/** Everything that shows on the screen, far things first. */
function thingsInSight({ view, roads, state, places }: MapPicture): readonly Thing[] {
  const { x, y, w, h } = view.ground;
  // Sideways a thing counts as soon as its extent reaches into the view. Downward the limit lies
  // 230 farther, since a roof can rise into the view from a foot below it: with y 1000 and h 600,
  // rows between 980 and 1830 pass.
  const isSeen = (thing: Thing) => {
    const extent = extentOf(thing);
    return (
      extent.x > x - extent.aside &&
      extent.x < x + w + extent.aside &&
      thing.row > y - 20 &&
      thing.row < y + h + TALLEST_THING
    );
  };
  inSight.length = 0;
  const add = (thing: Thing) => {
    if (isSeen(thing)) inSight.push(thing);
  };
  for (const place of places) add(place);
  for (const traveller of roads.travellers) {
    const { actor } = traveller;
    // Figures stand 12 below their position. The player's row, the faint second figure and the
    // lanterns use the same 12, so they must change together.
    add({ row: actor.pos.y + 12, what: 'actor', actor, traveller });
  }
  for (const actor of roads.roaming.values()) add({ row: actor.pos.y + 12, what: 'actor', actor });
  if (roads.questFoe) {
    questActor.pos = roads.questFoe.pos;
    add({ row: questActor.pos.y + 12, what: 'actor', actor: questActor });
  }
  player.row = state.worldPos.y + 12;
  player.x = state.worldPos.x;
  // Added without a test of sight, and last: the sort is stable, so the player comes out in front
  // of others with the same row.
  inSight.push(player);
  return inSight.sort((a, b) => a.row - b.row);
}

/**
 * The middle of a thing and its reach to each side, in world pixels: a caravan at 500 covers 390
 * to 610. Both the test of sight and coverThing rely on it, so too small a reach makes things
 * vanish early at the edges and leaves out trees that should cover them.
 */
function extentOf(thing: Thing): { x: number; aside: number } {
  switch (thing.what) {
    case 'settlement':
      return { x: thing.node.pos.x, aside: nodePictureWidth(thing.node) / 2 };
    case 'actor':
      return { x: thing.actor.pos.x, aside: thing.actor.kind === 'caravan' ? 110 : 20 };
    case 'islet':
      return { x: thing.prop.x + thing.prop.w / 2, aside: 40 };
    case 'estate':
      return { x: thing.at.x, aside: 36 };
    case 'entrance':
      return { x: thing.site.pos.x, aside: 44 };
    case 'player':
      return { x: thing.x, aside: 24 };
  }
}

function drawThing(picture: MapPicture, thing: Thing): void {
  const { ctx, time, day, mood, state, travel, looks, steps, colours } = picture;
  switch (thing.what) {
    case 'settlement':
      drawSettlement(ctx, thing.node, bannerColour(thing.node, colours), mood.season, time, nightFactor(day));
      break;
    case 'actor':
      drawRoadActor(ctx, thing.actor, thing.traveller, steps, time, nightFactor(day));
      break;
    case 'islet':
      drawIslet(ctx, thing.prop);
      break;
    case 'estate':
      drawEstate(ctx, thing.at);
      break;
    case 'entrance':
      drawEntrance(ctx, thing.site, mood.season);
      break;
    case 'player': {
      drawPlayer(ctx, state, travel, looks, steps, time);
      const night = nightFactor(day);
      const { x, y } = state.worldPos;
      if (needsLantern(night)) drawHandLantern(ctx, x, y + 12, travel.facing.x > 0, night, time);
    }
  }
}

function drawEstate(ctx: CanvasRenderingContext2D, { x, y }: Point): void {
  ctx.fillStyle = 'rgba(12,16,10,.3)';
  ctx.beginPath();
  ctx.ellipse(x + 4, y - 2, 36, 10, 0, 0, Math.PI * 2);
  ctx.fill();
  const house = loadImage(ESTATE_PATH);
  if (!house) return;
  const h = (house.naturalHeight * ESTATE_WIDTH) / house.naturalWidth;
  ctx.drawImage(house, x - ESTATE_WIDTH / 2, y - h, ESTATE_WIDTH, h);
}

/** Draws once more what stands before a thing in its own row of the land. */
function coverThing({ ctx, standing }: MapPicture, thing: Thing, row: number): void {
  const { x, aside } = extentOf(thing);
  // The search goes WIDEST beyond the thing on both sides, since a tree filed in a neighbouring
  // column can still overlap it.
  for (
    let column = Math.floor((x - aside - WIDEST) / ROW_WIDTH);
    column <= (x + aside + WIDEST) / ROW_WIDTH;
    column++
  ) {
    for (const tree of standing.at(column, row)?.note.things ?? []) {
      // With the thing at 500, a tree from 460 to 520 is drawn again over it; one with its foot at
      // 495 stands behind and stays covered. Trees in nearer rows need no help, as their row is
      // laid later.
      const isBefore = tree.foot > thing.row && tree.top < thing.row;
      if (isBefore && tree.left < x + aside && tree.right > x - aside) tree.draw(ctx);
    }
  }
}

function drawStandingThings(picture: MapPicture, things: readonly Thing[], card: CardPainter | null): void {
  const { ctx, view, standing } = picture;
  // Walks two ordered lists at once, the rows of the land and the things. This index never goes
  // back, so the things must arrive sorted by row.
  let next = 0;
  let copied = 0;
  for (const land of rowsInSight(view, standing)) {
    const { row } = land;
    const middle = middleOf(row);
    if (!card?.layRow(ctx, row)) {
      layRow(ctx, view, sceneDensity(), land);
      copied++;
    }
    // Takes the things of this row once its trees are down. Things farther away than the first row
    // in sight also go here, since only the near bound is tested.
    for (; next < things.length && things[next]!.row < (row + 1) * ROW_HEIGHT; next++) {
      const thing = things[next]!;
      drawAtAnchor(ctx, view, thing.row, () => drawThing(picture, thing));
      // Right after each thing and before the next, so that a nearer thing in the same row comes
      // out over these trees.
      drawAtAnchor(ctx, view, middle, () => coverThing(picture, thing, row));
    }
  }
  noteFramePart('bandBlits', copied);
  const { worldPos, overworld } = picture.state;
  // Whoever comes out of a settlement stands before its gate, not behind its roofs.
  const isAtGate = overworld.nodes.some((node) => distanceToNode(node, worldPos) === 0);
  // This second figure goes over the whole land, so a player behind a mountain shows through at
  // 0.3, while one in the open is merely drawn over in place.
  ctx.globalAlpha = isAtGate ? 1 : HIDDEN_PLAYER;
  drawAtAnchor(ctx, view, worldPos.y + 12, () =>
    drawPlayer(ctx, picture.state, picture.travel, picture.looks, picture.steps, picture.time),
  );
  // Left at 0.3, the alpha would weaken the light that is drawn next.
  ctx.globalAlpha = 1;
}

/**
 * Keeps one lamp for each bearer, 0 for the player and i + 1 for traveller i, and moves it in
 * every frame instead of making a new one.
 */
const carried: MapLamp[] = [];
const lit: MapLamp[] = [];

/** Lanterns are lit by whoever is on the road after dark. */
function lampsNow({ lamps, roads, state, day }: MapPicture): readonly MapLamp[] {
  if (!needsLantern(nightFactor(day))) return lamps;
  lit.length = 0;
  lit.push(...lamps);
  const carry = ({ x, y }: Point, n: number): void => {
    carried[n] ??= { x, row: y, rise: LANTERN_RISE, reach: LANTERN_REACH, flame: 'lantern' };
    const lamp = carried[n];
    lamp.x = x;
    lamp.row = y + 12;
    lit.push(lamp);
  };
  carry(state.worldPos, 0);
  // Roaming actors and the foe of a quest carry none. Travellers far outside the view get one too;
  // eachGlow passes over it.
  for (const [i, { actor }] of roads.travellers.entries()) carry(actor.pos, i + 1);
  return lit;
}

function drawLight(picture: MapPicture): void {
  const { ctx, view, land, day, time, night } = picture;
  const lamps = lampsNow(picture);
  const { lights, nodeDressing } = mapSwitches();
  if (view.tilt.enabled) drawHaze(ctx, view, day);
  if (lights) night(ctx, view, lamps, day);
  else drawDayTint(ctx, view, day);
  // After the dark: the glow is added as light, and the night layer would otherwise dim it.
  drawLampGlows(ctx, view, lamps, day, time);
  if (nodeDressing) lightWindows(ctx, view, land.overworld.nodes, day);
  // The low sun, the fog and the shafts of light go with the lights switch; the glows and windows
  // above do not.
  if (!lights) return;
  drawLowSun(ctx, view.w, view.h, day, picture.mood.season === 'Winter');
  drawDawnFog(ctx, view, day, time);
  if (getGfxSettings().godrays) drawLightShafts(ctx, view.w, view.h, day, time);
}
