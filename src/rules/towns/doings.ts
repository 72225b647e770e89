/** What somebody is doing, in a few words for the player who speaks to them. */
import {
  CHILD_DOINGS,
  DOINGS_AT_HOME,
  DOINGS_IN_THE_STREET,
  DOINGS_INDOORS,
  type Doings,
  ON_THE_WAY_HOME,
  ON_THE_WAY_IN,
} from '../../data/towns/doings';
import { hashString32 } from '../base/rng';
import { isChildAge, isInfant } from '../people/npc-stats';
import { isFixedVenueNpc } from '../people/schedules';
import type { DaySlot, Npc } from '../records/people';
import type { StructureId } from '../records/world';
import type { Villager } from './villagers';

/** The same person says the same thing for a whole part of the day. */
function choose(lines: readonly string[], npc: Npc, day: number, slot: DaySlot): string {
  return lines[hashString32(`${npc.id}#doing${day}:${slot}`) % lines.length]!;
}

function linesOf({ keeper, roles, others }: Doings, npc: Npc): readonly string[] {
  // A guest who has taken a room stays in the house all day, too.
  return (keeper && isFixedVenueNpc(npc) && !npc.homeId ? keeper : roles?.[npc.role]) ?? others;
}

/** Inside the building that `key` names. */
export function doingIndoors(npc: Npc, key: string, day: number, slot: DaySlot): string {
  if (isInfant(npc)) return choose(CHILD_DOINGS.infants, npc, day, slot);
  if (isChildAge(npc)) return choose(CHILD_DOINGS.indoors, npc, day, slot);
  return choose(linesOf(DOINGS_INDOORS[key as StructureId] ?? DOINGS_AT_HOME, npc), npc, day, slot);
}

export function doingOutdoors({ npc, door }: Villager, day: number, slot: DaySlot): string {
  if (door) {
    return door.structure ? ON_THE_WAY_IN + door.structure.name : choose(ON_THE_WAY_HOME, npc, day, slot);
  }
  if (isInfant(npc)) return choose(CHILD_DOINGS.infants, npc, day, slot);
  if (isChildAge(npc)) return choose(CHILD_DOINGS.outdoors, npc, day, slot);
  return choose(linesOf(DOINGS_IN_THE_STREET, npc), npc, day, slot);
}
