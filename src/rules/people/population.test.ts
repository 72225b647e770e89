/*
 * Peoples settlements from fixed seeds and checks what must hold whatever the dice say: trades
 * filled, one keeper to a venue, family links that agree, and a bed for everybody. A helper builds
 * a bare village and runs the peopling steps in order on one shared list of people, and a second
 * helper checks the families in it. Later tests cover the home settlement, lords' households,
 * newcomers by season and children who grow into a trade.
 */
import { describe, expect, it } from 'vitest';
import { ARCHETYPE_ROLES, KEEPER_VENUES, REQUIRED_ROLES } from '../../data/people/npc-roles';
import { createRng } from '../base/rng';
import type { Npc } from '../records/people';
import type { Archetype, MapProp, StructureId, Village } from '../records/world';
import { assignHomes, ensureNightShelter, houseIdsOfVillage } from './homes';
import { createLordHousehold, createNewbornNpc, takeUpTrade } from './npc-families';
import {
  addSettlers,
  createStartingNpcs,
  ensureVenueKeepers,
  generateVillageNpcs,
  settleHouseFounders,
} from './population';
import { isFixedVenueNpc } from './schedules';

const ARCHETYPES = Object.keys(ARCHETYPE_ROLES) as Archetype[];

function villageOf(id: string, archetype: Archetype, houses: number, npcs: Npc[]): Village {
  // The houses all lie on one spot, since these tests only need their number. The cast hides that
  // the village has no structures, so peopleSettlement, which reads them, cannot be run on it.
  const props: MapProp[] = Array.from({ length: houses }, () => ({ kind: 'house', x: 0, y: 0, w: 96, h: 96 }));
  return { id, archetype, props, npcs } as unknown as Village;
}

/** As a settlement is peopled when the world is built. */
function settle(seed: number, archetype: Archetype, houses: number, lord?: 'house' | 'court'): Village {
  const rng = createRng(seed);
  const npcs = generateVillageNpcs(rng, archetype, 'v');
  if (lord) npcs.push(...createLordHousehold(rng, { npcId: 'l', name: 'Asano Naga', emperor: lord === 'court' }, 'v'));
  // The village holds this very array, so the keepers and founders pushed below appear in it as
  // well.
  const village = villageOf('v', archetype, houses, npcs);
  // Keepers come before homes because a resident made keeper gives up his home, and founders come
  // after homes because they fill only the houses still empty.
  ensureVenueKeepers(npcs, 'v', ['manor', ...KEEPER_VENUES]);
  assignHomes(npcs, houseIdsOfVillage(village));
  settleHouseFounders(npcs, village);
  ensureNightShelter(npcs);
  return village;
}

/** No two of one name, links both ways, spouses of age, and nobody a parent as a child. A consort of 18 may have a child of one. */
function expectSoundFamilies(npcs: readonly Npc[]): void {
  const byId = new Map(npcs.map((npc) => [npc.id, npc]));
  // A repeated id would overwrite its entry in the map and leave it smaller than the list.
  expect(byId.size).toBe(npcs.length);
  expect(new Set(npcs.map(({ name }) => name)).size).toBe(npcs.length);
  for (const npc of npcs) {
    const spouse = npc.spouseId === null ? undefined : byId.get(npc.spouseId)!;
    if (spouse) {
      expect(spouse.spouseId).toBe(npc.id);
      // Sorting lets the same line serve whichever of the two is being looked at.
      expect([npc.gender, spouse.gender].sort()).toEqual(['female', 'male']);
      expect(npc.age).toBeGreaterThanOrEqual(18);
      expect(spouse.houseId).toBe(npc.houseId);
    }
    for (const childId of npc.childIds) {
      expect(byId.get(childId)!.parentIds).toContain(npc.id);
      // Children of villagers are kept at least 18 years younger than both parents; the looser 17
      // is there for a lord's household.
      expect(npc.age - byId.get(childId)!.age).toBeGreaterThanOrEqual(17);
    }
  }
}

describe('a new settlement', () => {
  // Every archetype is run with four seeds, because roles, marriages and children all hang on the
  // dice.
  const cases = ARCHETYPES.flatMap((archetype) => [1, 2, 3, 4].map((seed) => ({ archetype, seed })));

  it.each(cases)('$archetype of seed $seed has its trades, keepers, sound families and a bed for everybody', (one) => {
    const { npcs } = settle(one.seed, one.archetype, 9, one.archetype === 'castle-town' ? 'house' : undefined);
    for (const role of REQUIRED_ROLES[one.archetype]) expect(npcs.some((npc) => npc.role === role)).toBe(true);
    for (const venue of KEEPER_VENUES) {
      // Exactly one: a second keeper fails the test just as a missing one does.
      expect(npcs.filter((npc) => isFixedVenueNpc(npc) && npc.schedule.morning === venue)).toHaveLength(1);
    }
    expectSoundFamilies(npcs);
    const homes = new Set(npcs.map((npc) => npc.homeId));
    // Nine houses were asked for, and each must have somebody, whether a resident or a founder.
    for (let house = 0; house < 9; house++) expect(homes).toContain(`house-${house}`);
    expect(npcs.filter((npc) => npc.schedule.night === 'roam')).toEqual([]);
    // A night at home is only a bed if there is a home to go to.
    expect(npcs.filter((npc) => npc.schedule.night === 'home' && !npc.homeId)).toEqual([]);
  });

  it('is the same for the same seed, and needs no second set of keepers or founders', () => {
    const village = settle(7, 'market-town', 6);
    // The comparison is by content, so any randomness that did not come from the seed would show
    // here.
    expect(settle(7, 'market-town', 6)).toEqual(village);
    expect(settle(8, 'market-town', 6)).not.toEqual(village);
    const venues: StructureId[] = [...KEEPER_VENUES];
    // Both steps may be run again on a peopled settlement: a venue with a keeper and a house with
    // a living resident are passed over.
    expect(ensureVenueKeepers(village.npcs, 'v', venues)).toEqual([]);
    expect(settleHouseFounders(village.npcs, village)).toEqual([]);
  });
});

it('peoples the home settlement with its own seventeen, one family among them', () => {
  const npcs = createStartingNpcs();
  expect(npcs).toHaveLength(17);
  expectSoundFamilies(npcs);
  for (const npc of npcs) {
    expect(npc.blood).toBeDefined();
    expect(npc.con).toBeGreaterThanOrEqual(10);
    expect(npc.traitIds).toBeDefined();
  }
  // Spoiling one copy and making another shows that the lists are not shared with the starting
  // data.
  npcs[0]!.likes.push('noise');
  expect(createStartingNpcs()[0]!.likes).not.toContain('noise');
});

it.each(['house', 'court'] as const)('gives a seat of a %s its ruler, a consort and heirs of rank', (kind) => {
  // Twenty seeds, so that the promise of at least one heir is not met by luck alone.
  for (let seed = 0; seed < 20; seed++) {
    const lord = { npcId: 'l', name: 'Asano Naga', emperor: kind === 'court' };
    // The order matters to callers: ruler first, then the consort, then the children.
    const [ruler, wife, ...children] = createLordHousehold(createRng(seed), lord, 'v');
    expect(ruler!.role).toBe(kind === 'court' ? 'emperor' : 'lord');
    expectSoundFamilies([ruler!, wife!, ...children]);
    expect(children.length).toBeGreaterThan(0);
    for (const child of children) expect(child.role).toBe(child.gender === 'female' ? 'lady' : 'samurai');
  }
});

it.each([
  { houses: 12, living: 11, arrivals: [1, 0] },
  { houses: 4, living: 6, arrivals: [2, 2, 0] },
  { houses: 4, living: 30, arrivals: [0] },
])('a settlement of $houses houses and $living people draws newcomers until it is lived in', (one) => {
  const rng = createRng(1);
  const npcs = generateVillageNpcs(rng, 'post-town', 'v');
  // The generated number varies, so the list is filled up with copies under new ids, or cut, to
  // the exact count.
  while (npcs.length < one.living) npcs.push({ ...npcs[0]!, id: `extra${npcs.length}` });
  npcs.length = one.living;
  const village = villageOf('v', 'post-town', one.houses, npcs);
  // Every season works on the same village and sees who came before. The day serves as serial,
  // which keeps the ids of different seasons apart.
  const seasons = one.arrivals.map((_, season) => addSettlers(rng, village, season * 30));
  expect(seasons.map((added) => added.length)).toEqual(one.arrivals);
  for (const npc of seasons.flat()) expect(npc.homeId).not.toBeNull();
});

it('has children born into a bed and, at sixteen, into the trade of their father', () => {
  const rng = createRng(4);
  const npcs = settle(2, 'castle-town', 9, 'house').npcs;
  // The lord is among these husbands, so both branches of the checks below are reached.
  const couples = npcs.filter((npc) => npc.gender === 'male' && npc.spouseId);
  expect(couples.length).toBeGreaterThan(2);
  for (const father of couples) {
    const mother = npcs.find((npc) => npc.id === father.spouseId)!;
    const child = createNewbornNpc(rng, father, mother, `${mother.id}-b1`);
    expect(child.schedule.night).toBe(father.role === 'lord' ? 'manor' : 'home');
    expect(child.role).not.toBe('lord');
    // Called straight on the newborn, so this tests the change itself and not the age at which it
    // falls due.
    takeUpTrade(child);
    // Only the lord's child keeps the child's title; the others take one from their trade.
    expect(child.title.startsWith('A child of')).toBe(father.role === 'lord');
    expect(child.schedule.night).not.toBe('roam');
  }
});
