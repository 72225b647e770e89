/** The changing realm: the armies on the march, how the other houses stand to the player's banner, and the news. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { sumTroops } from '../../rules/province/armies';
import { checkJoinCampaign, joinCampaignBattle, standsAlone } from '../../rules/province/campaign-battle';
import { factionName, playerFactionId, playerWarSide, relationBetween } from '../../rules/province/relations';
import { negotiateTreaty } from '../../rules/province/treaties';
import type { Campaign, FactionRelation, PoliticsReport, RelationStatus } from '../../rules/records/province';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { nodeNameOrId, nodeOf } from '../../rules/world/places';
import { typeset } from '../kit/typeset';
import { addJournal } from '../shell/live';
import { closeModals } from '../shell/modals';
import { go } from '../shell/scenes';

/**
 * The most entries shown at once, taken from the front of the list of reports.
 */
const SHOWN_NEWS = 12;

/**
 * The Record type asks for a text for each status, so a new status will not compile until it has
 * one here.
 */
const STATUS_TEXTS: Readonly<Record<RelationStatus, string>> = {
  trade: 'trade partners',
  alliance: 'alliance',
  neutral: 'neutral',
  war: 'at war',
};

/**
 * Each pair holds the status to be asked for and the words on its button, in the order of the
 * buttons. A card leaves out the status that already holds, so three of the four remain.
 */
const TREATIES: readonly (readonly [RelationStatus, string])[] = [
  ['trade', 'Offer trade'],
  ['alliance', 'Offer alliance'],
  ['neutral', 'Negotiate peace / end treaty'],
  ['war', 'Declare war'],
];

/** `told` is given the answer to a treaty. */
export function realmPanel(state: GameState, told: (text: string) => void): TemplateResult {
  // Without a banner the panel invites the player to swear service and leaves out the relations;
  // the campaigns and the news are shown either way.
  const banner = playerFactionId(state);
  // An army that marches on somebody who has lost the town meanwhile will turn back.
  const campaigns = (state.politics?.campaigns ?? []).filter(
    ({ status, target, defender }) => status !== 'resolved' && nodeOf(state, target)?.lordId === defender,
  );
  return html`<h3 class="shop-group">The changing realm</h3>
    <p class="hint">
      ${
        banner
          ? `Your banner: ${factionName(state, banner)}. Join its attacking or defending army in the town under threat. The faction supplies the troops; victories earn favor and standing.`
          : 'Swear service to a lord to fight in their armies, or rule a domain of your own.'
      }
    </p>
    ${
      campaigns.length > 0
        ? campaigns.map((campaign) => campaignCard(state, campaign))
        : html`<p class="hint">No armies are marching. Rulers assess their borders each week.</p>`
    }
    ${banner ? relations(state, banner, told) : nothing} ${realmNews(state.politics?.reports ?? [])}`;
}

/**
 * Shows one battle to come. Whether the player has a side decides if there is a button at all, and
 * whether the rules refuse decides if it can be pressed.
 */
function campaignCard(state: GameState, campaign: Campaign): TemplateResult {
  const { id, attacker, defender, attack, defense, target, due } = campaign;
  // These sums also set the balance bar: 300 attackers against 100 defenders fill 75%. Its divisor
  // is at least 1, so two empty armies give 0% and not a division by zero.
  const [attackers, defenders] = [sumTroops(attack), sumTroops(defense)];
  const side = playerWarSide(state, campaign);
  // A refusal both disables the button and takes the place of the sentence in `ready`. It is
  // worked out for campaigns without a side too, but not shown there.
  const refusal = checkJoinCampaign(state, campaign);
  const orders = side === 'attack' ? 'attack' : 'defend';
  const ready = standsAlone(state, campaign)
    ? 'No garrison stands there: you would face them alone.'
    : 'Your army is ready for you.';
  return html`<article class="council-card campaign">
    <h4>${nodeNameOrId(state, target)} · ${daysText(Math.max(0, due - state.day))} until battle</h4>
    <div class="sides">
      <div><b>${attackers}</b><span>${factionName(state, attacker)}<br />attackers</span></div>
      <div class="balance" aria-hidden="true"><i style="width:${(100 * attackers) / Math.max(1, attackers + defenders)}%"></i></div>
      <div><b>${defenders}</b><span>${factionName(state, defender)}<br />defenders</span></div>
    </div>
    <p class="hint">
      ${side ? `Your orders: ${orders}. ${refusal ?? ready}` : standingAside(state, campaign)}
    </p>
    ${
      side
        ? html`<button class="primary" data-join-campaign=${id} ?disabled=${!!refusal} @click=${() => joinBattle(id)}>
            Join the ${side}
          </button>`
        : nothing
    }
  </article>`;
}

/** Whoever rules fights under the own banner, also while sworn to another lord. */
const standingAside = ({ service }: GameState, { attacker, defender }: Campaign): string =>
  service.factionId === attacker || service.factionId === defender
    ? 'You rule a domain of your own, and your banner has no part in this battle of the house you serve.'
    : 'These houses fight independently of your service.';

/**
 * Only the id is passed on, because `go` hands its callback the state to work with. If the rules
 * turn the player away, false is returned before anything else happens, so the panel stays open
 * and the journal gets no line.
 */
function joinBattle(campaignId: string): void {
  go((state) => {
    if (!joinCampaignBattle(state, campaignId)) return false;
    closeModals();
    addJournal('You take the field under your faction’s banner.');
  });
}

/**
 * Houses without a settlement are left out, as is the banner itself. `told` is passed on only when
 * the banner is the player's own house; someone sworn to a lord sees the relations but gets no
 * treaty buttons.
 */
function relations(state: GameState, banner: string, told: (text: string) => void): TemplateResult {
  const others = state.factions.filter(({ id, settlementIds }) => id !== banner && settlementIds.length > 0);
  if (others.length === 0) return html`<p class="hint">No other house holds land any more.</p>`;
  return html`<h3 class="shop-group">Relations with your banner</h3>
    <div class="relations">
      ${others.map((other) => {
        const relation = relationBetween(state, banner, other.id);
        return relationCard(state, other, relation, banner === state.ownedFaction ? told : null);
      })}
    </div>`;
}

/**
 * A null `told` makes the card read-only. Otherwise each button asks for its treaty at once and
 * passes the answer to `told`, whatever the answer is.
 */
function relationCard(
  state: GameState,
  { id, name }: Faction,
  { status, attitude, reason, truceUntil }: FactionRelation,
  told: ((text: string) => void) | null,
): TemplateResult {
  // War and neutrality have looks of their own, while trade and alliance share the friendly one.
  const tone = status === 'war' ? 'war' : status === 'neutral' ? '' : 'friend';
  // Mentioned only while it still runs: on day 40 a truce until day 45 has five days left, and on
  // day 45 itself nothing is said.
  const truce = truceUntil > state.day ? ` Truce: ${daysText(truceUntil - state.day)}.` : '';
  // The attitude bar grows from the middle: +40 starts at 50% and is 20% wide, while −40 starts at
  // 30% with the same width and so ends at the middle. This fits the track for attitudes from −100
  // to 100.
  return html`<article class="council-card relation ${tone}">
    <b>${name} · ${STATUS_TEXTS[status]}</b>
    <div class="attitude" aria-hidden="true">
      <i class=${attitude < 0 ? 'dislike' : nothing} style="left:${attitude < 0 ? 50 + attitude / 2 : 50}%;width:${Math.abs(attitude) / 2}%"></i>
    </div>
    <p class="hint">Attitude ${attitude < 0 ? `−${-attitude}` : attitude} · ${typeset(reason)}${truce}</p>
    ${
      told
        ? html`<div class="buttons">
            ${TREATIES.filter(([wanted]) => wanted !== status).map(
              ([wanted, label]) => html`<button
                class="ghost ${wanted === 'war' ? 'danger' : ''}"
                data-treaty=${wanted}
                data-faction=${id}
                @click=${() => told(negotiateTreaty(state, id, wanted))}
              >
                ${label}
              </button>`,
            )}
          </div>`
        : nothing
    }
  </article>`;
}

/**
 * Takes the reports in the order they are held, without sorting, so whatever stands first in the
 * list is what gets shown.
 */
function realmNews(reports: readonly PoliticsReport[]): TemplateResult {
  return html`<details>
    <summary>News from the realm</summary>
    <ul class="hint">
      ${
        reports.length > 0
          ? reports.slice(0, SHOWN_NEWS).map(({ day, text }) => html`<li>Day ${day}: ${typeset(text)}</li>`)
          : html`<li>The messengers have no new reports.</li>`
      }
    </ul>
  </details>`;
}
