/** Builds a settlement with its people, the first time anybody needs it. */
import type { Stature } from '../../data/towns/settlements';
import { makeSeededRng, type Rng, seedForText } from '../base/rng';
import { callApart } from '../people/namesakes';
import { createLordHousehold } from '../people/npc-families';
import { createStartingNpcs, generateVillageNpcs, peopleSettlement } from '../people/population';
import type { Npc } from '../records/people';
import type { Faction, Village, WorldNode } from '../records/world';
import { generateSettlementLayout } from './layout';
import { hasCastle } from './node-sizes';

const VILLAGE_SEED_MIX = 2654435769;

/** Each settlement has a seed of its own, so it is the same whenever the player first comes there. */
export function villageSeed(worldSeed: number, villageId: string): number {
  return seedForText(worldSeed ^ VILLAGE_SEED_MIX, villageId);
}

export function statureOf(node: Pick<WorldNode, 'isCapital' | 'isCastleSeat'>): Stature {
  if (node.isCapital) return 'capital';
  return node.isCastleSeat ? 'castle-seat' : 'town';
}

/** How it is built: a castle town keeps its walls and its streets when nobody rules from it any more. */
export const builtAs = (node: Pick<WorldNode, 'isCapital' | 'isCastleSeat' | 'archetype'>): Stature =>
  statureOf({ ...node, isCastleSeat: hasCastle(node) });

export function buildVillage(worldSeed: number, node: WorldNode, factions: readonly Faction[]): Village {
  const rng = makeSeededRng(villageSeed(worldSeed, node.villageId));
  const village = generateSettlementLayout(node.archetype, rng, {
    id: node.villageId,
    name: node.name,
    lordId: node.lordId,
    stature: builtAs(node),
  });
  const npcs = node.villageId === 'home' ? createStartingNpcs() : firstResidents(rng, node, factions);
  peopleSettlement(npcs, village);
  village.npcs = npcs;
  return village;
}

/** A lord lives at his seat; the player's own seat has no other lord. */
function firstResidents(rng: Rng, node: WorldNode, factions: readonly Faction[]): Npc[] {
  const npcs = generateVillageNpcs(rng, node.archetype, node.villageId);
  const neighbours = npcs.length;
  const ruler = factions.find((faction) => faction.id === node.lordId);
  if (ruler && ruler.seatId === node.villageId && !ruler.isPlayer) {
    const lord = { npcId: ruler.lordNpcId, name: ruler.lordNpcName, emperor: ruler.kind === 'court' };
    npcs.push(...createLordHousehold(rng, lord, node.villageId));
    // Their name is common enough: the neighbours are called otherwise.
    for (const npc of npcs.slice(0, neighbours)) callApart(npc, npcs);
  }
  return npcs;
}
