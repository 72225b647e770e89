/** What the house goes on telling of somebody's life, and the neighbours of its head, long after the journal has let go of the day. */
import type { DeedKind } from '../records/house';
import type { GameState } from '../state';

/** Of a long life, the latest. */
const REMEMBERED_DEEDS = 24;

/** `deed` follows the name: "swore an oath to House Date". Of the head, unless somebody else is named. */
export function remember({ lineage, person, day }: GameState, deed: string, id = person.id): void {
  const record = lineage?.[id];
  if (!record) return;
  record.remembered = [...(record.remembered ?? []), { day, deed }].slice(-REMEMBERED_DEEDS);
}

/** Of one kind, and in all. */
const DEEDS_OF_A_KIND = 3;
const DEEDS_KNOWN = 40;

/** The people of a settlement have seen it, and will speak of it. `name` is what the words for this kind ask for. */
export function makeKnown(
  state: GameState,
  kind: DeedKind,
  name = '',
  place = state.currentVillageId,
  day = state.day,
): void {
  const earlier = state.deeds ?? [];
  const alike = earlier.filter((deed) => deed.kind === kind).slice(1 - DEEDS_OF_A_KIND);
  const kept = earlier.filter((deed) => deed.kind !== kind || alike.includes(deed));
  state.deeds = [...kept, { kind, day, place, by: state.person.id, name }].slice(-DEEDS_KNOWN);
}

/** Where the house is known: the estate, or where the spouse lives. */
export function homeOf({ homestead, villages, currentVillageId }: GameState): string {
  const spousesTown = Object.values(villages).find(({ npcs }) => npcs.some(({ spouse }) => spouse));
  return homestead?.villageId ?? spousesTown?.id ?? currentVillageId;
}
