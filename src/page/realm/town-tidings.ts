/** Somebody has come from one of the head's own towns with news of it: the council, and the road there, are one button away. */
import { html, type TemplateResult } from 'lit-html';
import type { EventPicture } from '../../data/events/event-pictures';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { daysOnTheRoad } from '../../rules/game/road-list';
import { isOwnVillage } from '../../rules/province/domain-record';
import { ensureTownEconomy, townFoodDays } from '../../rules/province/town-record';
import { nextWordFromTown, type WordFromTown } from '../../rules/province/town-tidings';
import type { GameState } from '../../rules/state';
import { nodeNameOrId, nodeOf } from '../../rules/world/places';
import { eventPicture } from '../happenings/event-picture';
import { chooseByNumber, holdTaps, openModal } from '../shell/modals';
import { saveGame } from '../shell/saves';
import { setOut } from '../travel/road-list';
import { openDomainCouncil } from './domain-council';

/** Whoever brings it kneels. */
const IN_THE_YARD: EventPicture = {
  place: 'duel-bg/street',
  at: [480, 560],
  standing: [
    { show: 'the head', x: -90, turned: true },
    { show: 'characters/peasant-m2-sit', x: 80 },
  ],
};

/**
 * True means that a window was opened, false that there was nothing to tell, so a caller can know
 * whether the screen is taken.
 */
export function tellOfTowns(state: GameState): boolean {
  // With a dead head the rule is not even asked, so no news is drawn from it.
  const news = state.person.alive ? nextWordFromTown(state) : null;
  if (!news) return false;
  // Whoever comes back later is not told again.
  saveGame();
  const modal = openModal(
    news.title,
    html`${eventPicture(state, IN_THE_YARD)}
      <p class="event-prompt">${news.words}</p>
      <div class="event-choices">
        ${answer(state, news)}
        <button class="event-choice" data-close><span class="choice-label">So be it</span></button>
      </div>`,
    { seal: '報', subtitle: 'Word from your domain' },
  );
  // Both calls need the finished window: the first looks up the row of answers inside it. The `!`
  // holds because the template above draws `.event-choices` whatever the news is.
  holdTaps(modal.querySelector<HTMLElement>('.event-choices')!);
  chooseByNumber(modal);
  return true;
}

/** The council sits anywhere in the domain. */
function answer(state: GameState, { villageId }: WordFromTown): TemplateResult {
  const town = ensureTownEconomy(state, villageId);
  // The head has to stand in a village of his own, though not necessarily the one the news is
  // about. On the world map `currentVillageId` alone does not count, so there he is offered the
  // road instead of the council.
  if (isOwnVillage(state, state.currentVillageId) && state.scene !== 'worldmap') {
    return html`<button class="event-choice" data-town-word="council" @click=${() => openDomainCouncil()}>
      <span class="choice-label">Hold council</span>
      <span class="choice-detail">Food for ${daysText(townFoodDays(town))} · ${formatMon(Math.floor(town.gold))} in the village chest</span>
    </button>`;
  }
  // The road leads to the village of the news, and the days are reckoned to the position of its
  // node. The `!` relies on that village having a node on the map.
  return html`<button class="event-choice" data-town-word="road" @click=${() => setOut(villageId)}>
    <span class="choice-label">Set out for ${nodeNameOrId(state, villageId)}</span>
    <span class="choice-detail">${daysText(daysOnTheRoad(state, nodeOf(state, villageId)!.pos))}</span>
  </button>`;
}
