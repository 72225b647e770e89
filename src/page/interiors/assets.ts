/** The pictures that a building shows. */
import { WALL_LOOKS } from '../../data/towns/interior-looks';
import type { PeopleInside } from '../../rules/towns/interior/people-inside';
import { type PlayerLooks, playerPaths } from '../kit/player-figure';
import { floorPath } from './paint/floor';
import { isFlat, MAT_PATH, type Piece } from './paint/furniture';
import { bodyPaths, seatedPlayerKey } from './paint/people';
import { isDais, tatamiPath } from './paint/tatami';
import type { Room } from './room';

/** Everything that is painted into the room; when one arrives late, the room is painted again. */
export function roomPaths(room: Room, pieces: readonly Piece[]): string[] {
  // A dais counts as flat too but is kept out here, so that it does not ask for the tatami
  // picture.
  const flat = room.furniture.filter((prop) => isFlat(prop) && !isDais(prop));
  // The set keeps each path once: five mats in a room ask for their picture a single time.
  return [
    ...new Set([
      floorPath(room),
      `interior/${WALL_LOOKS[room.look].picture}.png`,
      ...flat.map(({ kind }) => (kind === 'mat' ? MAT_PATH : tatamiPath(room))),
      ...pieces.map(({ path }) => path),
    ]),
  ];
}

/**
 * Adds the people to what roomPaths lists: the player, the player seated, and the bodies of
 * everybody inside. Unlike there, doubles are not removed, so a path can occur twice if two people
 * share a body.
 */
export function interiorAssetList(
  room: Room,
  pieces: readonly Piece[],
  looks: PlayerLooks,
  inside: PeopleInside,
): string[] {
  return [
    ...roomPaths(room, pieces),
    ...playerPaths(looks, false),
    `characters/${seatedPlayerKey(looks)}.png`,
    ...[...inside.values()].flatMap(({ npc }) => bodyPaths(npc)),
  ];
}
