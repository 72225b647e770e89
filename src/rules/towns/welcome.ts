/** Who speaks up when a stranger walks into a settlement. */
import type { Point } from '../records/world';
import type { Passage } from './passers-by';
import { turnToward } from './strolling';
import { isOutdoors, type Townsfolk, type Villager } from './villagers';

/** Pixels from which a voice carries across a street. */
const EARSHOT = 230;
const STANDS_S = 6;
/** Pixels that a roof reaches up before the ground behind it. */
const ROOF = 110;
const GROWN = 16;

const isBehindRoof = ({ ground }: Townsfolk, { x, y }: Point): boolean =>
  ground.doors.some(
    ({ building }) =>
      x > building.x && x < building.x + building.w && y < building.y + building.h && y > building.y - ROOF,
  );

/** The nearest grown person in the street stops and turns to the player; null while nobody is near. */
export function whoWelcomes(folk: Townsfolk, passage: Passage, player: Point): Villager | null {
  let speaker: Villager | null = null;
  let least = EARSHOT;
  for (const people of [passage.here, folk.all]) {
    for (const villager of people) {
      if (!isOutdoors(villager) || villager.npc.age < GROWN) continue;
      const distance = Math.hypot(villager.pos.x - player.x, villager.pos.y - player.y);
      if (distance >= least || isBehindRoof(folk, villager.pos)) continue;
      speaker = villager;
      least = distance;
    }
  }
  if (speaker) {
    speaker.idle = STANDS_S;
    turnToward(speaker, player.x - speaker.pos.x, player.y - speaker.pos.y);
    speaker.looksAway = false;
  }
  return speaker;
}
