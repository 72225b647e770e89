/** Where the wild places lie: up to four beside every settlement, found anew from the seed of the world. */
import { PROP_BLOCKS } from '../../data/towns/prop-blocks';
import {
  BASE_SITE_KINDS,
  FOURTH_SITE_KINDS,
  SITE_NAME_PREFIXES,
  SITE_NAME_SUFFIXES,
} from '../../data/undertakings/wild-sites';
import { distanceBetween } from '../base/geometry';
import { hashWithSeed, makeSeededRng, type Rng } from '../base/rng';
import type { SiteKind, WildSite } from '../records/sites';
import type { MapProp, Overworld, Point, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { type CollisionMap, isWalkable, sceneHeight, sceneWidth } from '../world/collision';
import { indexRects, type RectIndex, rectsIn } from '../world/rect-index';

const TRIES = 100;
const NEAREST = 300;
const SPREAD = 550;
/** From the edge of the world. */
const MARGIN = 60;
const NODE_CLEARANCE = 240;
const SITE_CLEARANCE = 170;
/** The way from the settlement is looked at this often. */
const STRIDE = 28;
/** The water of a landing may lie this far off, along both axes. */
const WATER_RANGE = 1700;
const SHORE = 35;
const NEIGHBOURS = 8;
/** Holds all that can touch a walker, and the bridge he stands on. */
const STEP_WINDOW = 40;

let known: { overworld: Overworld; seed: number; sites: readonly WildSite[] } | undefined;

type World = Pick<GameState, 'seed' | 'overworld'>;

/** Settlement by settlement, and always the same list for the same world. */
export function listWildSites({ seed, overworld }: World): readonly WildSite[] {
  if (known?.overworld === overworld && known.seed === seed) return known.sites;
  // A map that is not laid out yet has no wilds, and is asked again.
  if (overworld.props.length === 0 || !overworld.tilesX) return [];
  const sites = findSites(seed, overworld);
  known = { overworld, seed, sites };
  return sites;
}

export const findWildSite = (state: World, siteId: string): WildSite | undefined =>
  listWildSites(state).find(({ id }) => id === siteId);

function findSites(worldSeed: number, overworld: Overworld): WildSite[] {
  const land = surveyed(overworld);
  const sites: WildSite[] = [];
  overworld.nodes.forEach((node, index) => {
    const fourth = FOURTH_SITE_KINDS[(index + (worldSeed % 4)) % 4]!;
    for (const kind of [...BASE_SITE_KINDS, fourth]) {
      const id = `wild-${node.villageId}-${kind}`;
      const seed = hashWithSeed(`wild:${node.villageId}:${kind}`, worldSeed);
      const rng = makeSeededRng(seed);
      const pos = findEntrance(land, node, kind, rng, sites);
      if (!pos) continue;
      const name = nameOf(kind, pos, rng, sites);
      sites.push({ id, name, kind, villageId: node.villageId, pos, seed, danger: rng.int(1, 3) as WildSite['danger'] });
    }
  });
  return sites;
}

/** Neighbouring caves are never called the same: then the next name in the list is taken. */
function nameOf(kind: SiteKind, pos: Point, rng: Rng, sites: readonly WildSite[]): string {
  const neighbours = sites
    .filter((site) => site.kind === kind)
    .sort((a, b) => distanceBetween(a.pos, pos) - distanceBetween(b.pos, pos))
    .slice(0, NEIGHBOURS)
    .map(({ name }) => name);
  const first = SITE_NAME_PREFIXES.indexOf(rng.pick(SITE_NAME_PREFIXES));
  const names = SITE_NAME_PREFIXES.map(
    (_, i) => `${SITE_NAME_PREFIXES[(first + i) % SITE_NAME_PREFIXES.length]} ${SITE_NAME_SUFFIXES[kind]}`,
  );
  return names.find((name) => !neighbours.includes(name)) ?? names[0]!;
}

interface SurveyedLand {
  overworld: Overworld;
  waters: readonly MapProp[];
  isFree(point: Point): boolean;
}

function surveyed(overworld: Overworld): SurveyedLand {
  const obstacles: RectIndex<MapProp> = indexRects(
    overworld.props.filter(({ kind }) => PROP_BLOCKS.has(kind) || kind === 'bridge'),
  );
  const near: MapProp[] = [];
  const around: CollisionMap = { ...overworld, props: near };
  return {
    overworld,
    waters: overworld.props.filter(({ kind }) => kind === 'water' || kind === 'pond'),
    isFree(point) {
      rectsIn(obstacles, point.x - STEP_WINDOW, point.y - STEP_WINDOW, 2 * STEP_WINDOW, 2 * STEP_WINDOW, near);
      return isWalkable(point, around);
    },
  };
}

/** The first place that can be walked to in a straight line from the settlement. */
function findEntrance(
  land: SurveyedLand,
  { pos: home }: WorldNode,
  kind: SiteKind,
  rng: Rng,
  sites: readonly WildSite[],
): Point | undefined {
  const { overworld, isFree } = land;
  const waters = kind === 'river' ? watersNear(land, home) : [];
  for (let i = 0; i < TRIES; i++) {
    const angle = rng.next() * 2 * Math.PI;
    const distance = NEAREST + rng.next() * SPREAD;
    const place = { x: home.x + Math.cos(angle) * distance, y: home.y + Math.sin(angle) * distance };
    if (kind === 'river') {
      if (waters.length === 0) return undefined;
      const water = rng.pick(waters);
      place.x = water.x + water.w + SHORE;
      place.y = water.y + rng.next() * water.h;
    }
    const isOnMap =
      place.x >= MARGIN &&
      place.y >= MARGIN &&
      place.x <= sceneWidth(overworld) - MARGIN &&
      place.y <= sceneHeight(overworld) - MARGIN;
    const isApart =
      isOnMap &&
      !overworld.nodes.some(({ pos }) => distanceBetween(pos, place) < NODE_CLEARANCE) &&
      !sites.some(({ pos }) => distanceBetween(pos, place) < SITE_CLEARANCE);
    if (isApart && isFree(place) && isWayOpen(home, place, isFree)) return place;
  }
  return undefined;
}

const watersNear = ({ waters }: SurveyedLand, { x, y }: Point): MapProp[] =>
  waters.filter(
    (water) =>
      water.x < x + WATER_RANGE &&
      water.x + water.w > x - WATER_RANGE &&
      water.y < y + WATER_RANGE &&
      water.y + water.h > y - WATER_RANGE,
  );

function isWayOpen(from: Point, to: Point, isFree: (point: Point) => boolean): boolean {
  const steps = Math.ceil(distanceBetween(from, to) / STRIDE);
  // What bars the way is seldom at the settlement's own door.
  for (let step = steps; step >= 1; step--) {
    const share = step / steps;
    if (!isFree({ x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share })) return false;
  }
  return true;
}
