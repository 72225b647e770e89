/** A battle of the head's own banner has been fought without him: how it went, and whose town it is now. */
import { html, nothing } from 'lit-html';
import { AFTER_A_BATTLE_MISSED, AFTER_A_TOWN_LOST, NO_TOWN_LEFT } from '../../data/province/calls';
import { capital } from '../../rules/base/words';
import { tellAfresh } from '../../rules/days/telling';
import { BANNER_LOST } from '../../rules/province/campaigns';
import { ruledDomain } from '../../rules/province/domain-record';
import type { GameState } from '../../rules/state';
import { eventPicture } from '../happenings/event-picture';
import { typeset } from '../kit/typeset';
import { letGoOnce } from '../shell/matters';
import { openModal } from '../shell/modals';
import { openWarCouncil } from './war-council';

/**
 * Tells the first waiting battle and answers whether a modal was opened. The list is not shortened
 * here; that is left to the callback given as `onClosed`.
 */
export function tellOfTheField(state: GameState): boolean {
  const words = state.news?.battles?.[0];
  if (!words || !state.person.alive) return false;
  // The town is recovered from the wording: its name must stand between " at " and a full stop
  // with a space, as in "at Oka. ". If the report is phrased otherwise, no name matches and "your
  // town" is used.
  const town = state.overworld.nodes.find(({ name }) => words.includes(` at ${name}. `))?.name ?? 'your town';
  // The closing words of the report decide between the two tellings, so a report of a lost town
  // has to end with exactly BANNER_LOST.
  const isLost = words.endsWith(BANNER_LOST);
  // Losing one town while still ruling a domain is a loss but no ruin; the extra paragraph needs
  // both.
  const isRuined = isLost && !ruledDomain(state);
  const seen = isLost
    ? tellAfresh(state, 'town-lost', AFTER_A_TOWN_LOST, { town })
    : tellAfresh(state, 'battle-missed', AFTER_A_BATTLE_MISSED);
  openModal(
    isLost ? `${capital(town)} Is Lost` : 'The Battle Is Over',
    html`${eventPicture(state, {
      place: 'duel-bg/road',
      at: [480, 560],
      standing: [
        { show: 'duel/ashigaru3-walk-a', x: 160, y: 4, turned: true },
        { show: 'duel/ashigaru-walk-b', x: 86, y: -2, turned: true },
        { show: 'the head', x: -90, turned: true },
      ],
    })}
      <p class="event-prompt">${typeset(words)}</p>
      <p class="event-prompt">${seen}</p>
      ${isRuined ? html`<p class="event-prompt">${tellAfresh(state, 'no-town-left', NO_TOWN_LEFT)}</p>` : nothing}
      <div class="answers">
        <button class="ghost" data-treaties @click=${openWarCouncil}>Campaigns &amp; diplomacy</button>
        <button class="primary" data-close>Continue</button>
      </div>`,
    { seal: isLost ? '退' : '軍', subtitle: 'News from the field', onClosed: letGoOnce(state, 'battles') },
  );
  return true;
}
