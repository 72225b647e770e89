/** What the journal of a new house knows of the country around. */
import { FIRST_LINES } from '../../data/people/first-words';
import { ARCHETYPE_LABELS } from '../../data/towns/settlements';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { boardLines } from '../undertakings/word-of-work';
import { nodeOf, tileDistance, wayTo } from '../world/places';

/** In the order in which they are written. */
export function firstJournalLines(state: GameState): string[] {
  const home = nodeOf(state, state.currentVillageId);
  // Without a home node there is no place to name or to measure from, so not even the board lines
  // are written.
  if (!home) return [];
  const begin = FIRST_LINES[state.origin ?? 'nameless'];
  // An origin that has no opening text loses only that line; the roads and the board still follow.
  return [...(begin ? [`${home.name} — ${begin}`] : []), roadsFrom(state, home), ...boardLines(state)];
}

function roadsFrom({ overworld }: GameState, home: WorldNode): string {
  const away = (node: WorldNode): number => tileDistance(home.pos, node.pos);
  // The filter makes a new array, so sorting leaves the world's own node order alone. At least two
  // other nodes must exist, as both are read below.
  const [nearest, next] = overworld.nodes.filter((node) => node !== home).sort((a, b) => away(a) - away(b));
  const kindOf = ({ archetype }: WorldNode): string => `a ${ARCHETYPE_LABELS[archetype].toLowerCase()}`;
  return (
    `The road on — ${nearest!.name}, ${kindOf(nearest!)}, lies ${wayTo(home.pos, nearest!.pos)}. ` +
    `${next!.name}, ${kindOf(next!)}, is ${wayTo(home.pos, next!.pos)}.`
  );
}
