/** A new province: everything that one seed decides before the player's first step. */
import type { Faction, Overworld, Village } from '../records/world';
import { foundProvince } from './founding';
import { makeOverworld } from './terrain';
import { buildVillage } from './village';

interface GeneratedWorld {
  /** The home seat and the settlement where the story begins; the others are built when somebody first comes there. */
  villages: Record<string, Village>;
  overworld: Overworld;
  factions: Faction[];
  currentVillageId: string;
}

export function generateWorld(seed: number): GeneratedWorld {
  const { factions, nodes, start } = foundProvince(seed);
  const overworld = makeOverworld(seed, nodes);
  const villages: Record<string, Village> = { home: buildVillage(seed, nodes[0]!, factions) };
  villages[start.villageId] ??= buildVillage(seed, start, factions);
  return { villages, overworld, factions, currentVillageId: start.villageId };
}
