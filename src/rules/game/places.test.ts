/*
 * Plays through the places of a newly begun game: arriving at a settlement, the rooms and who
 * stands in them, and the ways out to the road. The games are built from one seed, so the tests
 * meet the same world each time. Tests that only read share one state and its starting village;
 * those that move the head or change the household take a fresh game of their own. Keep to that
 * split, since a change to the shared state would reach the tests after it.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { adoptableChildren, adoptChild, swearIn } from '../family/retainers';
import { childModelKeys, spriteKeysForNpc } from '../looks/sprite-keys';
import type { Person } from '../records/people';
import type { Point, Village } from '../records/world';
import { normalizePerson } from '../saves/saved-person';
import type { GameState } from '../state';
import { withGuests } from '../stories/rooms';
import { isWalkable } from '../world/collision';
import { buildEstateMap, findEstateSite } from '../world/estate';
import { buildVillage } from '../world/village';
import { arrivalSide, arrivalSpawn, arriveInVillage } from './arrival';
import { createFounder, emptyCreationDraft, rollFateDraft } from './fate-draft';
import { doorPosition, extraOccupants, houseWalker, interiorLayoutFor, memberBehind, retainerWalkers } from './indoors';
import { newGameState } from './new-game';
import { enterEstate, leavePlace, standBeforeHouse, stepInto, takeToTheRoad } from './whereabouts';

/**
 * The generator's state is read after the fate draft has drawn from it, so the game goes on from
 * where the founder's hand left off.
 */
function freshGame(): GameState {
  const fate = createRng(7);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  return newGameState(7, fate.getState(), createFounder(draft), draft);
}

const state = freshGame();
const village = state.villages[state.currentVillageId]!;
/**
 * The village is the settlement as one walks in it, the node its point on the world map; positions
 * in the one say nothing about the other.
 */
const node = state.overworld.nodes.find(({ villageId }) => villageId === village.id)!;

// The larger offset decides the side: 40 across beats 39 down and gives "e". Equal offsets, as
// with 3 and 3, go to the vertical side, here "s".
test.each<[from: Point, side: string]>([
  [{ x: 0, y: -7 }, 'n'],
  [{ x: 40, y: 39 }, 'e'],
  [{ x: -40, y: 39 }, 'w'],
  [{ x: 3, y: 3 }, 's'],
])('whoever comes from %j stands at that side', ({ x, y }, side) => {
  expect(arrivalSide({ x: node.pos.x + x, y: node.pos.y + y }, node.pos)).toBe(side);
});

test('an arrival stands on free ground near the edge, or at the spawn when there is none', () => {
  const north = arrivalSpawn(village, 'n');
  expect(isWalkable(north, village)).toBe(true);
  // Within 512 pixels of the top of the map.
  expect(north.y).toBeLessThan(64 + 14 * 32);
  // One wall over the whole map leaves no free ground, which forces the fallback to the spawn. The
  // copy keeps the shared village as it was.
  const full = { ...village, walls: [{ x: 0, y: 0, w: 1e5, h: 1e5 }] } as Village;
  expect(arrivalSpawn(full, 'n')).toEqual(village.spawn);
});

test('a pilgrim who arrives has kept the vow, and the visit is remembered', () => {
  const pilgrim = freshGame();
  pilgrim.pilgrimage = { siteId: village.id, startedDay: 0 };
  // Left set on purpose: an arrival has to clear the room that the head was in before.
  pilgrim.inside = 'inn';
  expect(arriveInVillage(pilgrim, pilgrim.villages[village.id]!).join()).toContain('pilgrimage');
  expect(pilgrim).toMatchObject({ inside: null, scene: 'village', pilgrimage: null });
  expect(pilgrim.visitedIds).toContain(village.id);
});

test('whoever comes from north or south is seen: not behind a gatehouse of a lord’s town', () => {
  const at = freshGame();
  // The capital is a castle seat too in this filter, so it is ruled out by name to get the town of
  // a lord.
  const seat = at.overworld.nodes.find(({ isCastleSeat, isCapital }) => isCastleSeat && !isCapital)!;
  const town = buildVillage(at.seed, seat, at.factions);
  at.worldPos = { x: seat.pos.x, y: seat.pos.y + 60 };
  arriveInVillage(at, town);
  expect(town.tilesY * 32 - at.pos.y).toBeGreaterThan(140);
  expect(isWalkable(at.pos, town)).toBe(true);
  // The side of arrival comes from the position on the world map, so it is set anew before the
  // second arrival, this time 60 above the seat instead of 60 below.
  at.worldPos = { x: seat.pos.x, y: seat.pos.y - 60 };
  arriveInVillage(at, town);
  expect(at.pos.y).toBeGreaterThan(100);
  expect(isWalkable(at.pos, town)).toBe(true);
});

test('every building opens where the settlement has it, and nowhere else', () => {
  const houses = village.props.filter(({ kind }) => kind === 'house').length;
  expect(interiorLayoutFor(state, `house-${houses - 1}`)?.kind).toBe('house');
  // Houses count from 0, so the key that ends in their number is one past the last. The homestead
  // has no room here because this game has no estate.
  for (const key of [`house-${houses}`, 'house-x', 'homestead', 'castle']) {
    expect(interiorLayoutFor(state, key)).toBeNull();
  }
  for (const { id, name } of village.structures) expect(interiorLayoutFor(state, id)).toMatchObject({ kind: id, name });
  expect(isWalkable(doorPosition(village, village.structures[0]!.id)!, village)).toBe(true);
});

test('an empty house is called so, a home by the name of its family', () => {
  const empty = { ...state, npcs: [] };
  expect(interiorLayoutFor(empty, 'house-0')?.name).toBe('An empty house');
  // A homeId doubles as the key of the building, so it can be passed on as it is.
  const resident = state.npcs.find(({ alive, homeId }) => alive && homeId)!;
  expect(interiorLayoutFor(state, resident.homeId!)?.name).toMatch(/^The \S+ home$/);
});

test('the family is at home with a bed and a ledger, and strangers sit in the tavern', () => {
  const at = freshGame();
  at.homestead = { name: 'Iwasugi estate', tier: 2, villageId: village.id, factionId: village.lordId };
  // The members are copies of the founder that differ in id, age and life, so what the room makes
  // of them can come only from these.
  const child = (id: string, ageYears: number, alive = true): Person => ({ ...at.person, id, ageYears, alive });
  at.children = [child('a', 8), child('b', 19), child('c', 3, false)];
  at.retainers = [child('d', 40)];
  const home = interiorLayoutFor(at, 'homestead')!;
  expect(home.stations.map(({ id }) => id)).toEqual(expect.arrayContaining(['home-rest', 'home-ledger']));
  // The child of 8 appears as a peasant and the one of 19 as a samurai, while the dead child is
  // left out. The prefix of the id tells family from retainers.
  expect(extraOccupants(at, home).map(({ id, role }) => `${id} ${role}`)).toEqual([
    'family-a peasant',
    'family-b samurai',
    'retainer-d samurai',
  ]);
  // The way back from a figure in the room to the person in the records; an ordinary resident has
  // nobody behind them.
  expect(extraOccupants(at, home).map((npc) => memberBehind(at, npc)?.id)).toEqual(['a', 'b', 'd']);
  expect(memberBehind(at, at.npcs[0]!)).toBeNull();
  expect(extraOccupants(at, { key: 'tavern', kind: 'tavern' })).toHaveLength(6);
  expect(extraOccupants(at, { key: 'store', kind: 'store' })).toEqual([]);

  // The wife is a resident of the settlement, too, but stands in a room only once.
  const wife = at.npcs.find(({ gender, age }) => gender === 'female' && age >= 20)!;
  at.spouse = { ...at.person, id: `spouse-${wife.id}`, gender: 'female' };
  // Two living children and a retainer add three. The wife's id is built from that of a resident
  // who is already counted, so she must not add a fourth.
  expect(withGuests(at, at.npcs, extraOccupants(at, home))).toHaveLength(at.npcs.length + 3);
});

test('whoever is adopted or swears an oath keeps the body that the street knew, also after a reload', () => {
  const at = freshGame();
  const children = adoptableChildren(at).slice(0, 4);
  at.coin = 10_000;
  // Taken before the adoption, so that the body seen in the street is what the walker at home is
  // held against.
  const before = children.map((npc) => childModelKeys(npc)[0]);
  expect(children.map((npc) => childModelKeys(houseWalker(at, adoptChild(at, npc)!))[0])).toEqual(before);
  const sworn = at.npcs.filter(({ alive, age, spouseId }) => alive && age >= 18 && !spouseId).slice(0, 5);
  const bodies = sworn.map((npc) => spriteKeysForNpc(npc)[0]);
  // The reload is played by normalizePerson. The list keeps the order of the sworn residents,
  // because the bodies are compared by position.
  at.retainers = sworn.map((npc) => normalizePerson(swearIn(at, npc)));
  expect(retainerWalkers(at).map((npc) => spriteKeysForNpc(npc)[0])).toEqual(bodies);
});

test('each way out leads one step further: from the room to its door, to the road, and from the estate to its own place', () => {
  const at = freshGame();
  const here = (): unknown[] => [at.scene, at.inside];
  expect(stepInto(at, 'castle')).toBe(false);
  expect(stepInto(at, 'inn')).toBe(true);
  expect(here()).toEqual(['village', 'inn']);
  leavePlace(at);
  expect([...here(), at.pos]).toEqual(['village', null, doorPosition(village, 'inn')]);
  leavePlace(at);
  // Leaving the settlement puts the head on its node, whatever door they came out of.
  expect([...here(), at.worldPos]).toEqual(['worldmap', null, node.pos]);
  expect(enterEstate(at)).toBe(false);

  at.homestead = { name: 'Iwasugi estate', tier: 2, villageId: village.id, factionId: village.lordId };
  enterEstate(at);
  stepInto(at, 'homestead');
  expect(here()).toEqual(['estate', 'homestead']);
  // Unlike leavePlace, this goes from the room to the world map in one call, and comes out at the
  // estate's own site instead of the village's node.
  takeToTheRoad(at);
  expect([...here(), at.worldPos]).toEqual(['worldmap', null, findEstateSite(at)]);
});

test('whoever had the house rebuilt around them stands in the yard before it', () => {
  const home = { ...freshGame(), scene: 'estate', inside: 'homestead' } as GameState;
  home.homestead = { name: 'Iwasugi estate', tier: 3, villageId: home.currentVillageId, factionId: '' };
  // The position still comes from the village where the game began, so it has to be replaced by
  // one that is free on the estate's map.
  standBeforeHouse(home);
  expect(home.inside).toBeNull();
  expect(isWalkable(home.pos, buildEstateMap(home)!)).toBe(true);
});
