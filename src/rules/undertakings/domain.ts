/** The domain that the player's house rules. */
import type { Faction, Village } from '../records/world';

export const PLAYER_BANNER = '#c9a227';

/** Makes the head the faction's lord; the old lord's people leave the seat. */
export function markFactionAsPlayers(
  faction: Faction,
  seat: Village | undefined,
  head: { readonly id: string; readonly name: string },
): void {
  const formerLordId = faction.lordNpcId;
  Object.assign(faction, { isPlayer: true, lordNpcId: head.id, lordNpcName: head.name, color: PLAYER_BANNER });
  if (!seat) return;
  const gone = new Set([formerLordId, head.id].flatMap((id) => [id, `${id}-wife`]));
  // The list stays the same object: it may be the current settlement's.
  for (let i = seat.npcs.length - 1; i >= 0; i--) {
    const { id } = seat.npcs[i]!;
    if (gone.has(id) || id.startsWith(`${seat.id}-heir`)) seat.npcs.splice(i, 1);
  }
}
