/** Who is tied to the head by something that is not finished: nobody leaves in the middle of it. */
import { isPromisedToHouse } from '../family/betrothals';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { activeStories } from './company';

export const isMarried = ({ spouse, spouseId }: Npc): boolean => spouse || spouseId !== null;

/** A friend of the house, until they marry. */
export function isInvitedFriend(state: GameState, npcId: string): boolean {
  const npc = state.life?.invited.includes(npcId) ? findNpcAnywhere(state, npcId) : undefined;
  return npc?.alive === true && !isMarried(npc);
}

export function isNpcEngaged(state: GameState, npcId: string): boolean {
  const { wandererQuest: vow, imperialConspiracy: plot, quests, fieldAssignments = [] } = state;
  return (
    isInvitedFriend(state, npcId) ||
    (vow?.status === 'active' && vow.giverId === npcId) ||
    (plot && plot.stage !== 'done' && [plot.handlerId, plot.witnessId].includes(npcId)) ||
    activeStories(state).some(
      ({ subjectId, cast = {} }) => subjectId === npcId || Object.values(cast).some(({ id }) => id === npcId),
    ) ||
    quests.some(({ status, giverNpcId }) => status === 'active' && giverNpcId === npcId) ||
    fieldAssignments.some(
      ({ status, giverId, contactId }) => status === 'active' && (giverId === npcId || contactId === npcId),
    )
  );
}

/** Whoever is courted, promised to a child of the house or awaits a child of the head's does not vanish either. */
export const isHeldByHeart = (state: GameState, { id, courting }: Npc): boolean =>
  courting || isPromisedToHouse(state, id) || state.affair?.npcId === id;
