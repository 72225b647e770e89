/** What the house goes on telling of somebody's life, long after the journal has let go of the day. */
import type { GameState } from '../state';

/** Of a long life, the latest. */
const REMEMBERED_DEEDS = 24;

/** `deed` follows the name: "swore an oath to House Date". Of the head, unless somebody else is named. */
export function remember({ lineage, person, day }: GameState, deed: string, id = person.id): void {
  const record = lineage?.[id];
  if (!record) return;
  record.remembered = [...(record.remembered ?? []), { day, deed }].slice(-REMEMBERED_DEEDS);
}
