/** What befalls the player between the settlements. */
import type { GameEvent } from '../../records/events';

export const ROAD_EVENTS: readonly GameEvent[] = [];
