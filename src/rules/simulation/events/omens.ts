/** Signs that the gods have taken notice. */
import type { GameEvent } from '../../records/events';

export const OMEN_EVENTS: readonly GameEvent[] = [];
