/** What is heard between the words, wherever people talk. */
import type { Sound } from '../../audio/ambience';
import { NATURE } from '../../audio/nature';
import { ROOM_SOUNDS } from '../../audio/room-sounds';

const { chirp, lapping, leaves, sparrows } = NATURE;
const { beam, chime, cups, deerScarer, hoof, kettle, murmur } = ROOM_SOUNDS;

/** A hall full of people who do not wish to be heard. */
export const COURT_AIR: readonly Sound[] = [murmur, beam, deerScarer];

export const TALK_AIRS = {
  street: [murmur, hoof, murmur, cups],
  teahouse: [kettle, deerScarer, cups],
  lane: [murmur, murmur, cups],
  riverbank: [lapping, lapping, leaves],
  court: COURT_AIR,
  shrine: [chime, leaves, sparrows],
  paddy: [chirp, leaves, sparrows],
} as const satisfies Record<string, readonly Sound[]>;
