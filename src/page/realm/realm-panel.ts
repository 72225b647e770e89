/** The changing realm: a map of who holds what, the armies on it, and how the houses stand to each other. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { canReachBattle, roadToBattle } from '../../rules/game/road-list';
import { sumTroops } from '../../rules/province/armies';
import { checkJoinCampaign } from '../../rules/province/campaign-battle';
import { factionName, playerWarSide, relationSeen } from '../../rules/province/relations';
import { negotiateTreaty } from '../../rules/province/treaties';
import type { Campaign, FactionRelation, PoliticsReport, RelationStatus } from '../../rules/records/province';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { isInVillage, nodeNameOrId } from '../../rules/world/places';
import { installed } from '../shell/installed';
import { setOut } from '../travel/road-list';

const SHOWN_NEWS = 12;

const STATUS_TEXTS: Readonly<Record<RelationStatus, string>> = {
  trade: 'trade partners',
  alliance: 'alliance',
  neutral: 'neutral',
  war: 'at war',
};

const TREATIES: readonly (readonly [RelationStatus, string])[] = [
  ['trade', 'Offer trade'],
  ['alliance', 'Offer alliance'],
  ['neutral', 'Negotiate peace / end treaty'],
  ['war', 'Declare war'],
];

const rulers = ({ factions }: GameState): Faction[] => factions.filter(({ settlementIds }) => settlementIds.length > 0);

export function bannerHint(state: GameState, banner: string | null): TemplateResult | typeof nothing {
  if (!banner) {
    return installed.scenes.battlefield
      ? html`<p class="hint">Swear service to a lord to fight in their armies, or rule a domain of your own.</p>`
      : nothing;
  }
  if (banner === state.ownedFaction) {
    return html`<p class="hint">
      Your banner: ${factionName(state, banner)}. When it is attacked, reach the town before the battle and lead the
      defense yourself.
    </p>`;
  }
  return html`<p class="hint">
    Your banner: ${factionName(state, banner)}. Join its attacking or defending army in the town under threat. The
    house supplies the troops; victories earn favor and standing.
  </p>`;
}

/** The largest first; each bar is a share of all settlements. */
export function holdings(state: GameState, chosen: string, choose: (faction: Faction) => void): TemplateResult {
  const houses = rulers(state).sort((a, b) => b.settlementIds.length - a.settlementIds.length);
  const most = houses[0]?.settlementIds.length ?? 1;
  return html`<div class="holdings">
    ${houses.map((house) => {
      const { id, name, color, settlementIds } = house;
      const wars = houses.filter((other) => other !== house && relationSeen(state, id, other.id).status === 'war');
      return html`<button aria-pressed=${id === chosen} @click=${() => choose(house)}>
        <span>${name}${wars.length > 0 ? html` <em>at war</em>` : nothing}</span>
        <i style="width:${(100 * settlementIds.length) / most}%;background:${color}"></i>
        <b>${settlementIds.length}</b>
      </button>`;
    })}
  </div>`;
}

/** `join` takes the head into the battle. */
export function campaigns(state: GameState, join: (campaignId: string) => void): TemplateResult {
  const open = (state.politics?.campaigns ?? []).filter(({ status }) => status !== 'resolved');
  if (open.length === 0) {
    return html`<p class="hint">No armies are marching. Rulers assess their borders each week.</p>`;
  }
  return html`${open.map((campaign) => campaignCard(state, campaign, join))}`;
}

export function campaignCard(state: GameState, campaign: Campaign, join: (campaignId: string) => void): TemplateResult {
  const { attacker, defender, attack, defense, target, due } = campaign;
  const [attackers, defenders] = [sumTroops(attack), sumTroops(defense)];
  const side = playerWarSide(state, campaign);
  const left = Math.max(0, due - state.day);
  const refusal = checkJoinCampaign(state, campaign);
  return html`<article class="council-card campaign">
    <h4>${nodeNameOrId(state, target)} · ${daysText(left)} until battle</h4>
    <div class="sides">
      <div><b>${attackers}</b><span>${factionName(state, attacker)}<br />attackers</span></div>
      <div class="balance" aria-hidden="true"><i style="width:${(100 * attackers) / Math.max(1, attackers + defenders)}%"></i></div>
      <div><b>${defenders}</b><span>${factionName(state, defender)}<br />defenders</span></div>
    </div>
    <p class="hint">
      ${
        side
          ? `Your orders: ${side === 'attack' ? 'attack' : 'defend'}. ${refusal ?? 'Your army is ready for you.'}${roadToBattle(state, campaign)}`
          : 'These houses fight independently of your service.'
      }
    </p>
    ${side && installed.scenes.battlefield ? wayToJoin(state, campaign, side, () => join(campaign.id)) : nothing}
  </article>`;
}

/** On the field itself, or on the road to it as long as the head can be there in time. */
function wayToJoin(state: GameState, campaign: Campaign, side: 'attack' | 'defense', join: () => void): TemplateResult {
  const { id, target } = campaign;
  if (!isInVillage(state, target) && canReachBattle(state, campaign)) {
    return html`<button class="primary" data-setout=${target} @click=${() => setOut(target)}>
      Set out for ${nodeNameOrId(state, target)}
    </button>`;
  }
  return html`<button class="primary" data-join-campaign=${id} ?disabled=${!!checkJoinCampaign(state, campaign)} @click=${join}>
    Join the ${side}
  </button>`;
}

/** How one house stands to all others, its enemies first. `told` is given the answer to a treaty. */
export function relations(state: GameState, house: string, told: (text: string) => void): TemplateResult {
  const others = rulers(state)
    .filter(({ id }) => id !== house)
    .map((other) => ({ other, relation: relationSeen(state, house, other.id) }))
    .sort((a, b) => Number(b.relation.status === 'war') - Number(a.relation.status === 'war'));
  return html`<div class="relations">
    ${others.map(({ other, relation }) => relationCard(state, other, relation, house === state.ownedFaction ? told : null))}
  </div>`;
}

function relationCard(
  state: GameState,
  { id, name }: Faction,
  { status, attitude, reason, truceUntil }: FactionRelation,
  told: ((text: string) => void) | null,
): TemplateResult {
  const tone = status === 'war' ? 'war' : status === 'neutral' ? '' : 'friend';
  const truce = truceUntil > state.day ? ` Truce: ${truceUntil - state.day} days.` : '';
  return html`<article class="council-card relation ${tone}">
    <b>${name} · ${STATUS_TEXTS[status]}</b>
    <div class="attitude" aria-hidden="true">
      <i class=${attitude < 0 ? 'dislike' : nothing} style="left:${attitude < 0 ? 50 + attitude / 2 : 50}%;width:${Math.abs(attitude) / 2}%"></i>
    </div>
    <p class="hint">Attitude ${attitude < 0 ? `−${-attitude}` : attitude} · ${reason}${truce}</p>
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

export function realmNews(reports: readonly PoliticsReport[]): TemplateResult {
  return html`<details>
    <summary>News from the realm</summary>
    <ul class="hint">
      ${
        reports.length > 0
          ? reports.slice(0, SHOWN_NEWS).map(({ day, text }) => html`<li>Day ${day}: ${text}</li>`)
          : html`<li>The messengers have no new reports.</li>`
      }
    </ul>
  </details>`;
}
