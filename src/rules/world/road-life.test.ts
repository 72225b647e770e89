/*
 * Plays the roads frame by frame in a world generated from seed 7, and checks who roams, who
 * travels, what the player is offered and what is written back to the state. The overworld is
 * shared, while state and road life are made anew before each test. The day given to the scene
 * places the travellers; the seconds given to a tick move the chasing foes and run down the wait
 * for the next road search.
 */
import { beforeEach, expect, test } from 'vitest';
import { spriteKeysForNpc } from '../looks/sprite-keys';
import { createPerson, zeroSkillBlock } from '../people/person';
import type { Overworld, RoadActor } from '../records/world';
import type { GameState } from '../state';
import { generateWorld } from './generate';
import { indexRects } from './rect-index';
import { makeRoadActorNpc } from './road-foes';
import { consumeActor, openRoadLife, type RoadLife, type RoadScene, removeFoe, returnFoe, roadTick } from './road-life';

const { overworld } = generateWorld(7) as { overworld: Overworld };
let state: GameState;
let life: RoadLife;

beforeEach(() => {
  state = {
    seed: 7,
    day: 10,
    overworld,
    worldPos: { x: 7000, y: 5000 },
    consumedJourneys: [],
    person: createPerson({ id: 'p', name: 'P', gender: 'male', ageYears: 30, baseStats: zeroSkillBlock() }),
  } as unknown as GameState;
  life = openRoadLife(state, { talk: true, fight: true, pan: true });
});

/**
 * Sight is centred on the player's position at the moment of the call, so a test that moves the
 * player needs a new scene.
 */
const sceneAt = (now: number): RoadScene => ({
  state,
  paths: indexRects([]),
  now,
  time: 0,
  sight: { x: state.worldPos.x - 600, y: state.worldPos.y - 400, w: 1200, h: 800 },
  isWalkable: () => true,
  isMountain: () => false,
  isNearWater: () => false,
  isOnPath: () => false,
  questFoe: () => null,
});

/**
 * The chase changes `pos` in place, so `a` is an object of its own: its cell is the key under
 * which cleared ground is noted.
 */
const wolfAt = (x: number, y: number): RoadActor => ({
  id: `wolf-${x}`,
  kind: 'wolf',
  a: { x, y },
  b: { x, y },
  period: 10,
  phase: 0,
  pos: { x, y },
  face: 1,
  guards: 0,
  packs: 0,
  menace: 0.3,
});

/**
 * The first tick uses up the spawning for this place and day. Emptied after it, the land holds
 * just the given beasts, as later ticks here spawn nothing.
 */
function release(...beasts: RoadActor[]): void {
  roadTick(life, sceneAt(10.5), 0.02);
  life.roaming.clear();
  for (const beast of beasts) life.roaming.set(beast.id, beast);
}

test('a beast that comes near runs at the player and is met once', () => {
  release(wolfAt(7100, 5000));
  let met: RoadActor | null = null;
  // At 58 pixels a second a frame brings the wolf 1.16 nearer, so from 100 pixels away it comes
  // within 30 on the 61st frame.
  for (let i = 0; i < 200 && !met; i++) met = roadTick(life, sceneAt(10.5), 0.02);
  expect(met?.id).toBe('wolf-7100');
  expect(life.roaming.size).toBe(0);
  expect(Object.keys(state.clearedSpots!)).toHaveLength(1);
  expect(roadTick(life, sceneAt(10.5), 0.02)).toBeNull();
});

test('a beast within reach can be hunted before it attacks, and stays when the hunt is called off', () => {
  // 60 pixels lies inside the hunting range of 66 and outside the contact range of 30; ticks of
  // 0.001 seconds hardly move the wolf.
  const wolf = wolfAt(7060, 5000);
  const hunt = { kind: 'beast', label: '[E] Hunt a gaunt wolf' };
  release(wolf);
  roadTick(life, sceneAt(10.5), 0.001);
  expect(life.prompt).toMatchObject(hunt);

  removeFoe(life, sceneAt(10.5), wolf);
  roadTick(life, sceneAt(10.5), 0.001);
  expect(life.prompt.kind).toBe('none');
  returnFoe(life, state, wolf);
  roadTick(life, sceneAt(10.5), 0.001);
  expect(life.prompt).toMatchObject(hunt);
  expect(state.clearedSpots).toEqual({});
});

test('travellers are where their plans say, and whoever was dealt with does not come back', () => {
  roadTick(life, sceneAt(10.5), 0.02);
  expect(life.traffic.length).toBeGreaterThan(5);
  state.worldPos = { ...life.traffic[0]! };
  // Without this the next search would wait out its half second, and the traveller now underfoot
  // might not be listed.
  life.nextSearch = 0;
  roadTick(life, sceneAt(10.5), 0.02);
  expect(life.prompt.kind).toBe('actor');
  const met = life.travellers.find(({ actor }) => actor.pos.x === state.worldPos.x)!.actor;
  consumeActor(life, state, met.id);
  expect(state.consumedJourneys).toEqual([met.id]);
  life.nextSearch = 0;
  roadTick(life, sceneAt(10.5), 0.02);
  expect(life.travellers.some(({ actor }) => actor.id === met.id)).toBe(false);
});

test('after a night under the sky the travellers of the evening are gone from the road', () => {
  roadTick(life, sceneAt(10.5), 0.02);
  state.worldPos = { ...life.traffic[0]! };
  life.nextSearch = 0;
  roadTick(life, sceneAt(10.5), 0.02);
  const evening = life.travellers.map(({ actor }) => actor.id);
  expect(evening.length).toBeGreaterThan(0);
  // The first frame finds journeys that have ended and sets the search due; the second searches
  // and rebuilds the list.
  for (let frame = 0; frame < 2; frame++) roadTick(life, sceneAt(11.25), 0.02);
  expect(life.travellers.some(({ actor }) => evening.includes(actor.id))).toBe(false);
});

test('where nobody can fight yet, no foe roams', () => {
  life = openRoadLife(state, { talk: false, fight: false, pan: false });
  for (let x = 2000; x < 13000; x += 700) {
    state.worldPos = { x, y: 5000 };
    roadTick(life, sceneAt(10.5), 0.02);
    expect(life.roaming.size).toBe(0);
  }
});

test('whoever is met on the road has the body that walks there', () => {
  const actor = (kind: 'samurai' | 'monk' | 'peasant', n: number) =>
    ({ id: `jny:0:10:${n}`, kind: 'traveler', journey: { kind, origin: 0, dest: 1 } }) as RoadActor;
  for (let n = 0; n < 30; n++) {
    for (const kind of ['samurai', 'monk', 'peasant'] as const) {
      const walker = actor(kind, n);
      const npc = makeRoadActorNpc(walker);
      // Gender mostly hangs on a hash of the id, hence the many ids.
      expect(spriteKeysForNpc(npc)[0]).toMatch(new RegExp(`^${kind}-${npc.gender === 'male' ? 'm' : 'f'}`));
    }
  }
});
