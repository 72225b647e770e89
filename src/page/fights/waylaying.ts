/** Two on an empty road, one of them with a heavy pack. */
import { html } from 'lit-html';
import type { RoadEncounter } from '../../rules/records/combat';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { runningGame } from '../shell/live';
import { closeModals, openModal } from '../shell/modals';
import { bodyOf, faceToFace } from './face-to-face';
import { waylay } from './lift';

/**
 * Neither way is played out here: robbing hands the encounter on to waylay, and passing writes one
 * journal line through conclude. onMet may be left out. When given, it is called by pass and also
 * handed to the modal as onClosed, so it has to bear a second call.
 */
export function openTravellerWaylay(encounter: RoadEncounter, onMet?: () => void): void {
  const { foe } = encounter;
  // The sheet is closed before the waylaying starts, so that whatever waylay opens is not closed
  // along with it. onMet is not called here but left to the modal's onClosed.
  const rob = (): void => {
    closeModals();
    waylay(encounter);
  };
  // onMet comes before conclude, so what it changes is already in place when the meeting is
  // concluded.
  const pass = (): void => {
    onMet?.();
    conclude({ journal: [`Passed ${foe.name} on the road without incident.`] });
    closeModals();
  };
  const modal = openModal(
    'A Traveler on the Road',
    html`${faceToFace(runningGame(), 'duel-bg/road', bodyOf(foe))}
      <p class="event-prompt">
        ${typeset(`${foe.name} plods toward you on the road, pack heavy, guard down. For a long moment you are the only two souls in the province.`)}
      </p>
      <div class="event-choices">
        <button class="event-choice" data-meet="rob" @click=${rob}>
          <span class="choice-label">Waylay them</span>
          <span class="choice-detail">Turn bandit: steel out, purse over. Infamy follows such work.</span>
        </button>
        <button class="event-choice" data-meet="pass" @click=${pass}>
          <span class="choice-label">Let them pass</span>
          <span class="choice-detail">A nod between travelers, and the road goes on.</span>
        </button>
      </div>`,
    { seal: '路', subtitle: 'The road is empty but for you two', ...(onMet && { onClosed: onMet }) },
  );
  holdTaps(modal.querySelector('.modal-body')!);
}
