/** The ground after a fight in the open: who stands on it, and who does not. */
import type { TemplateResult } from 'lit-html';
import type { EventPicture, Standing } from '../../data/events/event-pictures';
import { streetArena } from '../../rules/combat/duel-grounds';
import { fieldUnitModel } from '../../rules/looks/field-sprites';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { CombatEncounter } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { eventPicture } from '../happenings/event-picture';
import { live } from '../shell/live';

/**
 * Composes the picture shown after a fight: the place follows from the beast or the occasion, the
 * figures and their poses from the battle's status and whether the head still lives.
 */
function groundOf({ beast, context: { kind } }: CombatEncounter): EventPicture['place'] {
  if (beast) return `duel-bg/${beast === 'wolf' ? 'pass' : 'forest'}`;
  return `duel-bg/${kind === 'guard' || kind === 'grudge' ? streetArena(live.dayFraction) : 'road'}`;
}

export function aftermath(state: GameState, encounter: CombatEncounter): TemplateResult {
  const { person, heroModel } = state;
  const { status, units } = encounter.battle;
  // Relies on the order of the units: the head first, the foe second. Any further units are not
  // drawn.
  const [head, foe] = units.map((unit) => fieldUnitModel(unit, heroSpriteKey(person, heroModel))) as [string, string];
  const won = status === 'won';
  const standing: Standing[] = [];
  if (won) standing.push({ show: `duel/${foe}-${encounter.beast ? 'felled' : 'dead'}`, x: 70, y: -4, turned: true });
  // A retreat shows the head walking off and the foe still standing. After a defeat a living head
  // kneels before the foe, while a dead one is left out and the foe stands alone. After a victory
  // the head stands idle beside the fallen foe.
  if (status === 'retreated') standing.push({ show: `duel/${head}-walk-a`, x: -120, turned: true });
  else if (person.alive) standing.push({ show: `duel/${head}-${won ? 'idle' : 'kneel'}`, x: -95 });
  if (!won) standing.push({ show: `duel/${foe}-idle`, x: 95, turned: true });
  return eventPicture(state, { place: groundOf(encounter), at: [540, 610], standing });
}
