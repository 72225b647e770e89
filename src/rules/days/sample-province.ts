/** A peopled province without a map, for tests and measurements. */
import { KEEPER_VENUES } from '../../data/people/npc-roles';
import { STRUCTURE_KINDS, TOWN_ARCHETYPES } from '../../data/towns/settlements';
import { makeSeededRng, type Rng } from '../base/rng';
import { createHouse } from '../family/house';
import { recordLineageMember } from '../family/lineage';
import { samplePerson, sampleState } from '../family/sample-house';
import { assignHomes, ensureNightShelter, houseIdsOfVillage } from '../people/homes';
import { createLordHousehold } from '../people/npc-families';
import { ensureVenueKeepers, generateVillageNpcs, settleHouseFounders } from '../people/population';
import type { Archetype, Faction, MapProp, Village, WorldNode } from '../records/world';
import type { GameState } from '../state';

/**
 * The castle town must stay first: the settlement at index 0 has to found a faction, because the
 * loop takes the latest one for granted.
 */
const ARCHETYPES: readonly Archetype[] = [
  'castle-town',
  'farming-hamlet',
  'market-town',
  'fishing-village',
  'shrine-town',
  'post-town',
];
const HOUSES_PER_SETTLEMENT = 10;
const LORD_FAMILIES = ['Kasuga', 'Ozaki', 'Tachibe', 'Numata', 'Soma', 'Hino', 'Wakui'];

/** Every castle town is the seat of a house that holds the settlements up to the next; the first seats the court. */
export function sampleProvince(seed: number, settlements: number): GameState {
  // One generator serves all settlements in turn, and its state at the end goes into the game, so
  // later days carry on the same sequence instead of repeating it.
  const rng = makeSeededRng(seed);
  const villages: Record<string, Village> = {};
  const nodes: WorldNode[] = [];
  const factions: Faction[] = [];
  for (let index = 0; index < settlements; index++) {
    const archetype = ARCHETYPES[index % ARCHETYPES.length]!;
    const id = `v${index}`;
    // With 13 settlements the seats are v0, v6 and v12: the court holds v0 to v5, the next house
    // v6 to v11, and the last only its own seat.
    if (archetype === 'castle-town') factions.push(foundFaction(id, factions.length));
    const faction = factions.at(-1)!;
    faction.settlementIds.push(id);
    villages[id] = peopleSettlement(rng, id, archetype, faction);
    const pos = { x: index * 400, y: 0 };
    const isSeat = faction.seatId === id;
    nodes.push({
      villageId: id,
      name: villages[id].name,
      archetype,
      lordId: faction.id,
      isCapital: index === 0,
      isCastleSeat: isSeat,
      pos,
    });
  }
  // The head starts in v1, outside the capital, or in v0 if there is no other.
  const currentVillageId = `v${Math.min(1, settlements - 1)}`;
  const overworld = { tilesX: settlements * 13, tilesY: 1, nodes, props: [] } as unknown as GameState['overworld'];
  const state = sampleState({
    seed,
    rngState: rng.getState(),
    day: 0,
    person: samplePerson({ id: 'player' }),
    house: createHouse('Sato', 0),
    villages,
    currentVillageId,
    overworld,
    factions,
  });
  recordLineageMember(state, state.person, 'head');
  return state;
}

/**
 * The court takes index 0, so the first house, at index 1, is Ozaki, and Kasuga comes up at index
 * 7. Family names repeat after seven factions, but the ids, built from the index itself, stay
 * distinct.
 */
function foundFaction(seatId: string, index: number): Faction {
  const isCourt = index === 0;
  const family = LORD_FAMILIES[index % LORD_FAMILIES.length]!;
  return {
    id: isCourt ? 'court' : `lord-${index}`,
    kind: isCourt ? 'court' : 'house',
    name: isCourt ? 'The Imperial Court' : `House ${family}`,
    lordName: isCourt ? 'Emperor Harehito' : `Lord ${family}`,
    lordNpcId: `ruler-${index}`,
    lordNpcName: isCourt ? 'Amatsu Harehito' : `${family} Sanekado`,
    seatId,
    color: '#888888',
    settlementIds: [],
  };
}

function peopleSettlement(rng: Rng, id: string, archetype: Archetype, faction: Faction): Village {
  const npcs = generateVillageNpcs(rng, archetype, id);
  // The ruler gets the id that the faction already names as its lord, which is how the lord can
  // later be found among the residents of the seat.
  if (faction.seatId === id) {
    const ruler = { npcId: faction.lordNpcId, name: faction.lordNpcName, emperor: faction.kind === 'court' };
    npcs.push(...createLordHousehold(rng, ruler, id));
  }
  // All houses lie on the same spot, as there is no map to place them on; what counts here is that
  // there are ten to live in.
  const props: MapProp[] = Array.from({ length: HOUSES_PER_SETTLEMENT }, () => {
    return { kind: 'house', x: 0, y: 0, w: 96, h: 96 };
  });
  const structures = TOWN_ARCHETYPES[archetype].structures.map((kind) => ({
    ...STRUCTURE_KINDS[kind],
    id: kind,
    x: 0,
    y: 0,
  }));
  const land = { structures, props, spawn: { x: 0, y: 0 } };
  // The village holds the same `npcs` array that the steps below work on, so whatever they change
  // in it is part of the returned settlement. Their results are not used otherwise.
  const village = { id, name: `Settlement ${id}`, archetype, lordId: faction.id, ...land, npcs } as unknown as Village;
  ensureVenueKeepers(npcs, id, ['manor', ...KEEPER_VENUES]);
  // Homes are given out after the ruler's household and the venue keepers have been seen to, so
  // that they are in the list by then.
  assignHomes(npcs, houseIdsOfVillage(village));
  settleHouseFounders(npcs, village);
  ensureNightShelter(npcs);
  return village;
}
