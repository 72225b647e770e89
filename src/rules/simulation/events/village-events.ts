/** What a new season can bring to the player's door. */
import type { GameEvent } from '../../records/events';

export const VILLAGE_EVENTS: readonly GameEvent[] = [];
