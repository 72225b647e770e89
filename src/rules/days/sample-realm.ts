/** A real province without its land, for tests and measurements: houses, settlements, and the people of those visited. */
import { recordLineageMember } from '../family/lineage';
import { samplePerson, sampleState } from '../family/sample-house';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { foundProvince } from '../world/founding';
import { buildVillage } from '../world/village';

/** The home seat, the place where the story begins, and so many more as have been visited. */
export function sampleRealm(seed: number, visited = 2): GameState {
  const { factions, nodes, start } = foundProvince(seed);
  const villages: Record<string, Village> = {};
  for (const node of new Set([nodes[0]!, start, ...nodes])) {
    if (Object.keys(villages).length < visited) villages[node.villageId] = buildVillage(seed, node, factions);
  }
  const overworld = {
    tilesX: 300,
    tilesY: 300,
    nodes,
    props: [],
    spawn: { ...start.pos },
  } as unknown as GameState['overworld'];
  const currentVillageId = villages[start.villageId] ? start.villageId : 'home';
  const state = sampleState({
    seed,
    rngState: seed,
    day: 0,
    person: samplePerson({ id: 'player' }),
    villages,
    currentVillageId,
    npcs: villages[currentVillageId]!.npcs,
    overworld,
    factions,
  });
  recordLineageMember(state, state.person, 'head');
  return state;
}
