/** Who is on the roads and in the wilds around the player right now, whom the player meets and what can be done. */
import type { Point, RoadActor, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { actorCellKey, actorPositionAt, isBeastKind, isHostileActorKind, roadActorLabel } from './actor-motion';
import { sceneHeight, sceneWidth } from './collision';
import {
  buildRouteGraph,
  consumeJourney,
  isJourneyActive,
  JOURNEY_LOOKBACK_DAYS,
  type Journey,
  journeyPositionAt,
  type NodeTravelInfo,
  planJourneys,
  pointAlongRoute,
  type RouteGraph,
  TRAVELLER_SPEEDS,
} from './journeys';
import { nodeOf } from './places';
import type { RectIndex } from './rect-index';
import { spawnRoadActors } from './road-actors';
import { nodeInReach } from './travel';

const CHASE_RANGE = 220;
const CHASE_SPEED = 58;
const CONTACT_RANGE = 30;
const HUNT_RANGE = 66;
const TALK_RANGE = 40;
const WATER_RANGE = 46;
/** Foes this far out of sight are forgotten when new ones are looked for. */
const FORGET_RANGE = 200;
const SIGHT_MARGIN = 160;
const QUEST_FOE_DISTANCE = 300;
const HALF_SECOND = 0.5;
/** World pixels from one member of a caravan to the next. */
const TRAIN_SPACING = 36;

/** What can be done on the road; what the game cannot carry out yet is neither offered nor met. */
interface RoadDeeds {
  talk: boolean;
  fight: boolean;
  pan: boolean;
}

/** A traveller of the day's plans who is near enough to be seen. */
export interface RoadTraveller {
  actor: RoadActor;
  journey: Journey;
  /** Where the pack horses and then the guards of a caravan follow on the road. */
  train: Point[];
}

interface QuestFoe {
  pos: Point;
  questId: string;
  name: string;
}

type MapPrompt =
  | { kind: 'none' }
  | { kind: 'node'; label: string }
  | { kind: 'actor' | 'beast'; label: string; actor: RoadActor }
  | { kind: 'questbandit'; label: string; questId: string }
  | { kind: 'pan'; label: string };

const NO_PROMPT: MapPrompt = { kind: 'none' };

export interface RoadLife {
  deeds: RoadDeeds;
  roaming: Map<string, RoadActor>;
  /** Met or used up since the map was opened. */
  consumed: Set<string>;
  travellers: RoadTraveller[];
  /** Where everybody on the roads of the province is, for the small map. */
  traffic: Point[];
  questFoe: QuestFoe | null;
  prompt: MapPrompt;
  graph: RouteGraph;
  travelInfo: NodeTravelInfo[];
  /** The plans of a settlement and day, made when they are first needed. */
  plans: Map<string, Journey[]>;
  spawnWindow: string;
  /** Seconds until the roads are searched for new travellers. */
  nextSearch: number;
}

/** The land and the player, as the roads see them. */
export interface RoadScene {
  state: GameState;
  paths: RectIndex;
  /** Day and time of day in days. */
  now: number;
  /** Seconds since the map was opened. */
  time: number;
  /** What is in sight. */
  sight: { x: number; y: number; w: number; h: number };
  isWalkable(point: Point): boolean;
  isMountain(x: number, y: number): boolean;
  isNearWater(point: Point, range: number): boolean;
  isOnPath(point: Point): boolean;
  /** The foe of a running quest and the settlement it haunts. */
  questFoe(): { questId: string; villageId: string | null; name: string } | null;
}

export function openRoadLife(state: GameState, deeds: RoadDeeds): RoadLife {
  const { nodes, routes } = state.overworld;
  return {
    deeds,
    roaming: new Map(),
    consumed: new Set(),
    travellers: [],
    traffic: [],
    questFoe: null,
    prompt: NO_PROMPT,
    graph: buildRouteGraph(routes),
    travelInfo: nodes.map((node) => ({
      seat: node.isCapital || node.isCastleSeat,
      shrine: node.archetype === 'shrine-town',
    })),
    plans: new Map(),
    spawnWindow: '',
    nextSearch: 0,
  };
}

/** Moves everybody for one frame. Returns the foe who has reached the player, if any: that foe is then gone. */
export function roadTick(life: RoadLife, scene: RoadScene, dt: number): RoadActor | null {
  if (life.deeds.fight) spawnFoes(life, scene);
  life.nextSearch -= dt;
  if (life.nextSearch <= 0) {
    life.nextSearch = HALF_SECOND;
    searchRoads(life, scene);
  }
  placeQuestFoe(life, scene);
  moveTravellers(life, scene);
  const { contact, quarry } = moveFoes(life, scene, dt);
  if (contact) {
    removeFoe(life, scene, contact);
    life.prompt = NO_PROMPT;
    return contact;
  }
  life.prompt = choosePrompt(life, scene, quarry);
  return null;
}

function spawnFoes(life: RoadLife, { state, paths, isWalkable, time, sight }: RoadScene): void {
  const { worldPos, day, overworld } = state;
  const window = `${actorCellKey(worldPos)}:${Math.floor(day)}`;
  if (window === life.spawnWindow) return;
  life.spawnWindow = window;
  const spawned = spawnRoadActors({
    seed: state.seed,
    day,
    center: worldPos,
    roads: paths,
    nodes: overworld.nodes.map((node) => node.pos),
    world: { w: sceneWidth(overworld), h: sceneHeight(overworld) },
    isWalkable,
    clearedSpots: state.clearedSpots,
    traveler: state.person,
  }).filter((actor) => isHostileActorKind(actor.kind));
  const today = new Set(spawned.map((actor) => actor.id));
  for (const [id, actor] of life.roaming) {
    if (!today.has(id) && !isWithin(actor.pos, sight, FORGET_RANGE)) life.roaming.delete(id);
  }
  for (const actor of spawned) {
    if (life.consumed.has(actor.id) || life.roaming.has(actor.id)) continue;
    life.roaming.set(actor.id, { ...actor, ...actorPositionAt(actor, time) });
  }
}

function isWithin(point: Point, { x, y, w, h }: RoadScene['sight'], margin: number): boolean {
  return point.x > x - margin && point.x < x + w + margin && point.y > y - margin && point.y < y + h + margin;
}

function plansOf(life: RoadLife, seed: number, origin: number, day: number): Journey[] {
  const key = `${origin}:${day}`;
  let plans = life.plans.get(key);
  if (!plans) {
    plans = planJourneys(seed, origin, day, life.graph, life.travelInfo);
    life.plans.set(key, plans);
  }
  return plans;
}

/** Looks through the plans of today and the days before for everybody who is under way. */
function searchRoads(life: RoadLife, { state, now, sight }: RoadScene): void {
  const today = Math.floor(now);
  const firstDay = Math.max(0, today - JOURNEY_LOOKBACK_DAYS);
  for (const key of life.plans.keys()) if (Number(key.split(':')[1]) < firstDay) life.plans.delete(key);
  life.travellers.length = 0;
  life.traffic.length = 0;
  for (let day = firstDay; day <= today; day++) {
    for (const origin of life.graph.keys()) {
      for (const journey of plansOf(life, state.seed, origin, day)) {
        if (!isJourneyActive(journey, now) || state.consumedJourneys.includes(journey.id)) continue;
        const place = journeyPositionAt(journey, now);
        if (!place) continue;
        life.traffic.push(place.pos);
        if (isWithin(place.pos, sight, SIGHT_MARGIN)) life.travellers.push(onTheRoad(journey, place));
      }
    }
  }
}

function onTheRoad(journey: Journey, { pos, heading }: { pos: Point; heading: Point }): RoadTraveller {
  const actor: RoadActor = {
    id: journey.id,
    kind: journey.kind === 'caravan' ? 'caravan' : 'traveler',
    a: pos,
    b: pos,
    pos,
    period: 1,
    phase: 0,
    face: heading.x >= 0 ? 1 : -1,
    guards: journey.guards,
    packs: journey.packs,
    menace: 0,
    journey: { kind: journey.kind, origin: journey.origin, dest: journey.dest },
  };
  return { actor, journey, train: [] };
}

function moveTravellers(life: RoadLife, { now }: RoadScene): void {
  for (const { actor, journey, train } of life.travellers) {
    const place = journeyPositionAt(journey, now);
    if (!place) {
      // Arrived, perhaps while the player slept.
      life.nextSearch = 0;
      continue;
    }
    actor.pos = actor.a = actor.b = place.pos;
    // On a road straight up or down people keep looking where they looked.
    if (Math.abs(place.heading.x) > 0.1) actor.face = place.heading.x > 0 ? 1 : -1;
    const walked = (now - journey.depart) * TRAVELLER_SPEEDS[journey.kind];
    for (let n = 0; n < journey.packs + journey.guards; n++) {
      train[n] = pointAlongRoute(journey.route, walked - TRAIN_SPACING * (n + 1));
    }
  }
}

function placeQuestFoe(life: RoadLife, scene: RoadScene): void {
  const quest = life.deeds.fight ? scene.questFoe() : null;
  const node = quest?.villageId && nodeOf(scene.state, quest.villageId);
  if (!quest || !node) {
    life.questFoe = null;
    return;
  }
  if (life.questFoe?.questId !== quest.questId) {
    life.questFoe = { pos: lairNear(node, scene), questId: quest.questId, name: quest.name };
  }
}

/** On the side of the settlement that looks toward the middle of the province, if anybody can stand there. */
function lairNear(node: WorldNode, { state, isWalkable, isMountain }: RoadScene): Point {
  const dx = sceneWidth(state.overworld) / 2 - node.pos.x;
  const dy = sceneHeight(state.overworld) / 2 - node.pos.y;
  const length = Math.hypot(dx, dy) || 1;
  const ux = dx / length;
  const uy = dy / length;
  const places = [
    [ux, uy],
    [-uy, ux],
    [uy, -ux],
    [-ux, -uy],
  ].map(([x, y]) => ({ x: node.pos.x + x! * QUEST_FOE_DISTANCE, y: node.pos.y + y! * QUEST_FOE_DISTANCE }));
  return places.find((place) => isWalkable(place) && !isMountain(place.x, place.y)) ?? places[0]!;
}

function moveFoes(life: RoadLife, scene: RoadScene, dt: number): { contact?: RoadActor; quarry?: RoadActor } {
  const player = scene.state.worldPos;
  let contact: RoadActor | undefined;
  let quarry: RoadActor | undefined;
  let nearest = HUNT_RANGE;
  for (const actor of life.roaming.values()) {
    const dx = player.x - actor.pos.x;
    const dy = player.y - actor.pos.y;
    const distance = Math.hypot(dx, dy);
    if (distance < CHASE_RANGE && distance > 0) {
      const step = (CHASE_SPEED * dt) / distance;
      const canStand = (x: number, y: number) => !scene.isMountain(x, y) && scene.isWalkable({ x, y });
      if (canStand(actor.pos.x + dx * step, actor.pos.y)) actor.pos.x += dx * step;
      if (canStand(actor.pos.x, actor.pos.y + dy * step)) actor.pos.y += dy * step;
      actor.face = dx >= 0 ? 1 : -1;
    } else {
      const place = actorPositionAt(actor, scene.time);
      actor.pos = place.pos;
      actor.face = place.face;
    }
    const gap = Math.hypot(player.x - actor.pos.x, player.y - actor.pos.y);
    if (gap < CONTACT_RANGE) contact ??= actor;
    else if (isBeastKind(actor.kind) && gap < nearest) {
      quarry = actor;
      nearest = gap;
    }
  }
  return { contact, quarry };
}

function choosePrompt(life: RoadLife, scene: RoadScene, quarry: RoadActor | undefined): MapPrompt {
  const player = scene.state.worldPos;
  const distanceTo = (pos: Point) => Math.hypot(pos.x - player.x, pos.y - player.y);
  const { questFoe, deeds } = life;
  if (questFoe && distanceTo(questFoe.pos) < TALK_RANGE) {
    return { kind: 'questbandit', label: `[E] Confront ${questFoe.name}`, questId: questFoe.questId };
  }
  let met: RoadActor | undefined;
  let nearest = TALK_RANGE;
  for (const { actor } of deeds.talk ? life.travellers : []) {
    const distance = distanceTo(actor.pos);
    if (distance >= nearest) continue;
    met = actor;
    nearest = distance;
  }
  if (met)
    return { kind: 'actor', label: `[E] Approach the ${met.kind === 'caravan' ? 'caravan' : 'traveller'}`, actor: met };
  if (deeds.pan && scene.isNearWater(player, WATER_RANGE) && !scene.isOnPath(player)) {
    return { kind: 'pan', label: '[E] Pan for iron-sand' };
  }
  if (quarry) return { kind: 'beast', label: `[E] Hunt ${roadActorLabel(quarry)}`, actor: quarry };
  const node = nodeInReach(scene.state.overworld.nodes, player);
  return node ? { kind: 'node', label: `[E] Enter ${node.name}` } : NO_PROMPT;
}

/** A beast or bandit that has been met is gone, and its ground stays quiet for a day. */
export function removeFoe(life: RoadLife, { state, now }: Pick<RoadScene, 'state' | 'now'>, actor: RoadActor): void {
  life.consumed.add(actor.id);
  life.roaming.delete(actor.id);
  if (!isHostileActorKind(actor.kind)) return;
  const cleared = { ...state.clearedSpots, [actorCellKey(actor.a)]: now };
  state.clearedSpots = Object.fromEntries(Object.entries(cleared).filter(([, at]) => now < at + 1));
}

/** For a hunt that is called off before it begins. */
export function returnFoe(life: RoadLife, { clearedSpots }: GameState, actor: RoadActor): void {
  life.consumed.delete(actor.id);
  life.roaming.set(actor.id, actor);
  delete clearedSpots?.[actorCellKey(actor.a)];
}

/** Anybody who has been robbed, fought or dealt with in another way. */
export function consumeActor(life: RoadLife, state: GameState, id: string): void {
  life.consumed.add(id);
  life.roaming.delete(id);
  const place = life.travellers.findIndex(({ actor }) => actor.id === id);
  if (place >= 0) {
    life.travellers.splice(place, 1);
    consumeJourney(state, id);
  }
  if ('actor' in life.prompt && life.prompt.actor.id === id) life.prompt = NO_PROMPT;
}
