/** Every event there is. A game keeps those that wait for an answer by their ids. */
import type { GameEvent } from '../../records/events';
import { FESTIVALS } from './festivals';
import { OMEN_EVENTS } from './omens';
import { ROAD_EVENTS } from './road-events';
import { VILLAGE_EVENTS } from './village-events';

export const ALL_EVENTS: readonly GameEvent[] = [
  ...VILLAGE_EVENTS,
  ...OMEN_EVENTS,
  ...ROAD_EVENTS,
  ...FESTIVALS.map(({ event }) => event),
];

export const findEvent = (eventId: string): GameEvent | undefined => ALL_EVENTS.find(({ id }) => id === eventId);
