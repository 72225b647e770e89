/** What the head has come to a wild place for. */
import { SITE_OBJECTIVE_LABELS } from '../../data/undertakings/expeditions';
import type { SiteObjective } from '../records/sites';
import type { GameState } from '../state';
import { activeStories } from '../stories/company';
import { vowSearch } from '../stories/wanderer-vow';
import { activeAssignments } from './field-assignments';
import { LETTERS } from './imperial-commission';
import { siteOfLetters } from './imperial-ways';
import { activeQuests } from './quests';
import { doneAt } from './site-points';

/** In the order in which they are asked for; what was done before is among them. */
function askedFor(state: GameState, siteId: string): readonly SiteObjective[] {
  const searches = [
    ...activeQuests(state).flatMap(({ expedition }) => expedition ?? []),
    ...activeAssignments(state),
    ...activeStories(state).flatMap(({ investigation, stage }) =>
      investigation?.stage === stage ? investigation : [],
    ),
    ...[vowSearch(state)].flatMap((search) => search ?? []),
    ...siteOfLetters(state).map((id) => ({ siteId: id, objectives: LETTERS })),
  ];
  return searches.filter((search) => search.siteId === siteId).flatMap(({ objectives }) => objectives);
}

/** The next thing to do, in words; null for somebody whom nobody has sent. */
export function errandAt(state: GameState, siteId: string): string | null {
  const asked = askedFor(state, siteId);
  if (asked.length === 0) return null;
  const next = asked.find((objective) => !doneAt(state, siteId).includes(objective));
  return next ? SITE_OBJECTIVE_LABELS[next] : 'All is done. Return to the road';
}
