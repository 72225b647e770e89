/** The banner of the head is in the field: the call finds him wherever he is, and the way there is one button. */
import { html } from 'lit-html';
import { CALLS_TO_ATTACK, CALLS_TO_DEFEND } from '../../data/province/calls';
import { tellAfresh } from '../../rules/days/telling';
import { callsToTheField, joinCampaignBattle } from '../../rules/province/campaign-battle';
import { factionName, playerWarSide } from '../../rules/province/relations';
import type { Campaign } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { nodeNameOrId } from '../../rules/world/places';
import { hearPage } from '../audio/page-sounds';
import { eventPicture } from '../happenings/event-picture';
import { addJournal } from '../shell/live';
import { closeModals, holdTaps, openModal } from '../shell/modals';
import { go } from '../shell/scenes';
import { campaignCard } from './realm-panel';

/** Told once; a reload tells it again, which does no harm to whoever has forgotten. */
const called = new WeakSet<Campaign>();

/**
 * Handed to the campaign card as what its button does. If the battle cannot be joined, false is
 * returned and the window stays open, with nothing written in the journal.
 */
export function joinBattle(campaignId: string): void {
  go((state) => {
    if (!joinCampaignBattle(state, campaignId)) return false;
    closeModals();
    addJournal('You take the field under your faction’s banner.');
  });
}

/**
 * Opens the window for at most one campaign per call and returns true if it did. When several call
 * at once, the others remain unmarked and get their turn at later calls.
 */
export function callToTheField(state: GameState): boolean {
  // Campaigns are remembered by the object and not by an id, so a campaign rebuilt as a new object
  // is called again.
  const campaign = callsToTheField(state).find((each) => !called.has(each));
  // A dead head is turned away before the campaign is marked, so the call is not used up without
  // having been shown.
  if (!campaign || !state.person.alive) return false;
  called.add(campaign);
  const { attacker, defender, target } = campaign;
  // Whatever is not the attacking side is treated as defence. The side decides the words, the
  // picture and the foe: an attacker faces the defender, a defender the attacker.
  const isAttack = playerWarSide(state, campaign) === 'attack';
  const words = tellAfresh(
    state,
    isAttack ? 'call/attack' : 'call/defense',
    isAttack ? CALLS_TO_ATTACK : CALLS_TO_DEFEND,
    { town: nodeNameOrId(state, target), foe: factionName(state, isAttack ? defender : attacker) },
  );
  // Closing the window changes nothing in the campaign, but the window does not come back for it,
  // because the campaign was marked before it opened.
  const modal = openModal(
    'Your Banner Is Called',
    html`${eventPicture(state, {
      place: isAttack ? 'duel-bg/road' : 'duel-bg/castle',
      at: isAttack ? [400, 560] : [480, 560],
      standing: [
        { show: 'duel/ashigaru2-idle', x: 40, y: -2, turned: true },
        { show: 'duel/ashigaru3-idle', x: 170, y: -2, turned: true },
        { show: 'duel/ashigaru-idle', x: 106, y: -10, turned: true },
        { show: 'the head', x: -110, turned: true },
      ],
    })}
      <p class="event-prompt">${words}</p>
      ${campaignCard(state, campaign, joinBattle)}
      <div class="event-choices">
        <button class="event-choice" data-close>
          <span class="choice-label">Let them fight without you</span>
          <span class="choice-detail">The call stands until the day of the battle</span>
        </button>
      </div>`,
    { seal: '軍', subtitle: 'A call to arms' },
  );
  holdTaps(modal.querySelector('.modal-body')!);
  hearPage('knock');
  return true;
}
