/** The head and somebody else, on the ground where they have met. */
import type { TemplateResult } from 'lit-html';
import type { EventPicture, Standing } from '../../data/events/event-pictures';
import { spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { eventPicture } from '../happenings/event-picture';

export const bodyOf = (npc: Npc): `characters/${string}` => `characters/${spriteKeysForNpc(npc)[0]!}`;

/** `behind`: what they have brought along. */
export const faceToFace = (
  state: GameState,
  place: EventPicture['place'],
  show: Standing['show'],
  behind: readonly Standing[] = [],
): TemplateResult =>
  eventPicture(state, {
    place,
    at: [540, 580],
    // Whoever kneels is painted above the mat.
    standing: [
      ...behind,
      { show: 'the head', x: -110, turned: true },
      { show, x: 110, y: show.endsWith('-sit') ? -30 : 0 },
    ],
  });

/** On the same ground, on the way out, with nobody behind. */
export const gotAway = (state: GameState, place: EventPicture['place']): TemplateResult =>
  eventPicture(state, { place, at: [540, 580], standing: [{ show: 'the head', x: -60 }] });
