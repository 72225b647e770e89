/** A letter that the head has carried comes into the right hands: seen, and not only written down. */
import { html, nothing } from 'lit-html';
import { HANDOVERS } from '../../data/undertakings/handovers';
import { daysText } from '../../rules/base/calendar';
import { tellAfresh } from '../../rules/days/telling';
import { daysOnTheRoad } from '../../rules/game/road-list';
import type { GameState } from '../../rules/state';
import { patronName, patronSeat } from '../../rules/undertakings/commission-ledger';
import { nodeNameOrId, nodeOf } from '../../rules/world/places';
import { eventPicture } from '../happenings/event-picture';
import { typeset } from '../kit/typeset';
import { letGoOnce } from '../shell/matters';
import { chooseByNumber, holdTaps, openModal } from '../shell/modals';
import { setOut } from '../travel/road-list';

/**
 * Tells of one letter per call, the first in the list. True means that a window was opened, false
 * that there was nothing to show.
 */
export function tellOfHandover(state: GameState): boolean {
  const id = state.news?.handedOver?.[0];
  // Missing news, a missing list and an empty list all arrive here as undefined.
  if (id === undefined) return false;
  // Prepared before the commission is looked up because both ways out need it. It is called at
  // once when the commission is gone, and otherwise handed to the window, which calls it on
  // closing.
  const letGo = letGoOnce(state, 'handedOver');
  const commission = state.commissions.find((one) => one.id === id);
  if (!commission) {
    letGo();
    return false;
  }
  const { title, track, targetVillageId } = commission;
  const lord = patronName(state, commission);
  const seat = patronSeat(state, commission);
  // Stays undefined when the patron has no known seat or the seat has no node. The choice to set
  // out is then left out, and "Stay for now" remains.
  const way = seat ? nodeOf(state, seat) : undefined;
  // The track chooses both the set of texts and the key under which they are told, so court and
  // lordly letters are kept apart.
  const words = tellAfresh(state, `handover/${track}`, HANDOVERS[track], {
    place: nodeNameOrId(state, targetVillageId),
    lord,
  });
  // The window can be left by either choice, and `letGo` hangs on its closing rather than on a
  // button, so the news is released whichever is taken.
  const modal = openModal(
    title,
    html`${eventPicture(state, {
      place: 'duel-bg/street',
      at: [480, 560],
      standing: [
        { show: 'the head', x: -80, turned: true },
        { show: track === 'court' ? 'characters/officer-m3-sit' : 'characters/merchant-m2-sit', x: 80 },
      ],
    })}
      <p class="event-prompt">${typeset(words)}</p>
      <p class="event-prompt">${typeset(`Report back to ${lord}.`)}</p>
      <div class="event-choices">
        ${
          way
            ? html`<button class="event-choice" data-way-back @click=${() => setOut(way.villageId)}>
                <span class="choice-label">Set out for ${way.name}</span>
                <span class="choice-detail">${daysText(daysOnTheRoad(state, way.pos))}</span>
              </button>`
            : nothing
        }
        <button class="event-choice" data-close>
          <span class="choice-label">Stay for now</span>
        </button>
      </div>`,
    { seal: '命', subtitle: 'In the right hands', onClosed: letGo },
  );
  // Must follow `openModal`, since it reaches into the finished window. The `!` relies on the
  // class `event-choices` in the markup above; rename one and the other must follow.
  holdTaps(modal.querySelector('.event-choices')!);
  chooseByNumber(modal);
  return true;
}
