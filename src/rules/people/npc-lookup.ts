/** Finding a resident anywhere in the province, and an id that none of them has. */
import type { Npc } from '../records/people';
import type { Village } from '../records/world';
import type { GameState } from '../state';

/** The residents of every settlement, and the current list when no settlement holds it yet. */
export function allNpcLists(state: GameState): Npc[][] {
  const lists = Object.values(state.villages).map((village) => village.npcs);
  if (!lists.includes(state.npcs)) lists.push(state.npcs);
  return lists;
}

export function findNpcAnywhere(state: GameState, id: string): Npc | undefined {
  for (const npcs of allNpcLists(state)) {
    const found = npcs.find((npc) => npc.id === id);
    if (found) return found;
  }
  return undefined;
}

export function villageOfNpc(state: GameState, id: string): Village | null {
  return Object.values(state.villages).find((village) => village.npcs.some((npc) => npc.id === id)) ?? null;
}

/** The id itself, or with "-2", "-3" and so on while somebody has it. */
export function uniqueNpcId(npcs: readonly Pick<Npc, 'id'>[], wanted: string): string {
  let id = wanted;
  for (let number = 2; npcs.some((npc) => npc.id === id); number++) id = `${wanted}-${number}`;
  return id;
}
