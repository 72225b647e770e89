/** How a stranger is received, and what the journal of a new house knows of the country around. */
import { FIRST_LINES, FIRST_MORNING, LOST_HOUSES, WELCOMES } from '../../data/people/first-words';
import { ARCHETYPE_LABELS } from '../../data/towns/settlements';
import { hashString32 } from '../base/rng';
import { genderOfRuler, wordsUnder } from '../lords/ruler-words';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { boardLines, streetHint } from '../undertakings/word-of-work';
import { nodeOf, tileDistance, wayTo } from '../world/places';

/** In the order in which they are written. */
export function firstJournalLines(state: GameState): string[] {
  const home = nodeOf(state, state.currentVillageId);
  if (!home) return [];
  const begin = FIRST_LINES[state.origin ?? 'nameless'];
  return [...(begin ? [`${home.name} — ${begin}`] : []), roadsFrom(state, home), ...boardLines(state)];
}

function roadsFrom({ overworld }: GameState, home: WorldNode): string {
  const away = (node: WorldNode): number => tileDistance(home.pos, node.pos);
  const [nearest, next] = overworld.nodes.filter((node) => node !== home).sort((a, b) => away(a) - away(b));
  const kindOf = ({ archetype }: WorldNode): string => `a ${ARCHETYPE_LABELS[archetype].toLowerCase()}`;
  return (
    `The road on — ${nearest!.name}, ${kindOf(nearest!)}, lies ${wayTo(home.pos, nearest!.pos)}. ` +
    `${next!.name}, ${kindOf(next!)}, is ${wayTo(home.pos, next!.pos)}.`
  );
}

/** Called out one after another to whoever comes to a settlement for the first time; the idle hear of work, too. */
export function welcomeWords(state: GameState): string[] {
  const node = nodeOf(state, state.currentVillageId);
  if (!node) return [];
  const isFirstMorning = state.day === 0 && state.visitedIds.length === 1;
  const words = isFirstMorning ? FIRST_MORNING : WELCOMES[node.isCapital ? 'capital' : node.archetype];
  // Another one in each place of the same kind.
  const alike = state.visitedIds.filter((id) => nodeOf(state, id)?.archetype === node.archetype).length;
  const said = words[(hashString32(`${state.seed}`) + alike) % words.length]!;
  const ruler = genderOfRuler(
    state.factions.find(({ id }) => id === node.lordId),
    state.person,
  );
  const welcome = wordsUnder(ruler, said).replace('{place}', node.name);
  const hint = state.quests.length === 0 ? streetHint(state) : null;
  return hint ? [welcome, hint] : [welcome];
}

/** To whoever begins anew in the world of a house that has ended. */
export const wordsOfLostHouse = ({ seed, day }: Pick<GameState, 'seed' | 'day'>, house: string): string =>
  LOST_HOUSES[hashString32(`${seed}#${day}`) % LOST_HOUSES.length]!.replaceAll('{house}', house);
