/** A journey of days, told while the town at its end comes into sight. */
import { html } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { listed } from '../../rules/base/words';
import type { WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import type { RoadTale } from '../../rules/world/road-tale';
import { somebodyWaits } from '../shell/matters';
import { openModal, removeModal } from '../shell/modals';
import { journeyPicture } from './journey-picture';

const MOST_NAMED = 3;

/** The towns that one speaks of afterwards. */
function byWayOf({ stations }: RoadTale): string {
  const great = stations.filter(({ isCapital, isCastleSeat }) => isCapital || isCastleSeat);
  const named = stations.length > MOST_NAMED && great.length > 0 ? great : stations;
  const names = named.slice(-MOST_NAMED).map(({ name }) => name);
  return names.length > 0 ? ` · by way of ${listed(names)}` : '';
}

export function showJourney(
  state: GameState,
  goal: WorldNode,
  days: number,
  tale: RoadTale,
  onClosed: () => void,
): void {
  // Nobody is through the gate who has yet to answer somebody on the road.
  const further = somebodyWaits(state) ? 'Go on' : `Enter ${goal.name}`;
  const modal = openModal(
    `The road to ${goal.name}`,
    html`${journeyPicture(state.overworld, tale, goal)}
      <dl class="road-days">
        ${tale.days.map(
          ({ day, text }) => html`<dt>${days > 1 ? `Day ${day}` : 'On the way'}</dt>
            <dd>${text}</dd>`,
        )}
      </dl>
      <div class="answers">
        <button class="primary" data-arrive autofocus @click=${() => removeModal(modal)}>${further}</button>
      </div>`,
    { seal: '旅', subtitle: `${daysText(days)} of travel${byWayOf(tale)}`, onClosed },
  );
}
