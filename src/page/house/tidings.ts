/** News of the house that its head is told to the face, one thing at a time. */
import { html } from 'lit-html';
import { householdMembers } from '../../rules/family/household';
import { deathInWords } from '../../rules/family/obituary';
import { nextToCelebrate, nextToMourn } from '../../rules/family/tidings';
import { ADULT_AGE } from '../../rules/people/bonds';
import type { Ancestor } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { memberFaceUrl } from '../shell/faces';
import { holdTaps, openModal } from '../shell/modals';
import { saveGame } from '../shell/saves';
import { tablet } from './lineage-marks';
import { hear } from './sounds';
import { openChildsWedding } from './wedding';

/**
 * Tells at most one thing per call, and the answer says whether something was told. A loss goes
 * before a wedding, so a joy waits for a later call while there is somebody to mourn.
 */
export function tellOfHouse(state: GameState): boolean {
  const loss = nextToMourn(state);
  if (loss) {
    mourn(state, loss.dead, loss.words);
  } else {
    const joy = nextToCelebrate(state);
    // Nothing to tell: leaves before `saveGame`, so a call without news does not write a save.
    if (!joy) return false;
    openChildsWedding(state, joy.child, joy.spouse);
  }
  // Whoever comes back later is not told again.
  saveGame();
  return true;
}

function mourn(state: GameState, death: Ancestor, words: string): void {
  // A missing age counts as 0. That is below `ADULT_AGE`, so the tablet is shown.
  const { id, name, ageAtDeath = 0 } = death;
  // Searches `state.retainers` and not the living ones alone, since the person sought has just
  // died. Somebody found in neither list leaves `person` undefined and gets a tablet.
  const person = [...householdMembers(state), ...state.retainers].find((one) => one.id === id);
  // A face needs both a person still on record and an adult age; a child is mourned with a tablet.
  const face = person && ageAtDeath >= ADULT_AGE ? memberFaceUrl(state, person) : null;
  const modal = openModal(
    `${name} Is Dead`,
    html`<div class="farewell">
        ${face ? html`<div class="face"><img src=${face} alt="" /></div>` : tablet({ name })}
        <div>
          <p class="years"><b>${ageAtDeath}</b> years · ${deathInWords(death)}</p>
          <p class="told">${words}</p>
        </div>
      </div>
      <div class="event-choices">
        <button class="event-choice" data-close><span class="choice-label">Light the lamp</span></button>
      </div>`,
    { seal: '家', subtitle: 'The house mourns' },
  );
  // Has to follow `openModal`, because the choices are looked up inside the modal it returns. The
  // class name must match the markup above, as the result is used unchecked.
  holdTaps(modal.querySelector<HTMLElement>('.event-choices')!);
  hear('lamp');
}
