/** Where the head stands in a lord's service: the oath, the ladder of ranks, what the next one asks, and gifts. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SERVICE_RANKS } from '../../data/lords/service';
import { formatMon } from '../../rules/base/money';
import { findGiftGood } from '../../rules/holdings/counter-goods';
import { headEffectiveStats, statsWithGear } from '../../rules/holdings/stat-bonus';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import {
  canPromoteInService,
  canSwearOath,
  currentServiceRank,
  liegeFaction,
  nextServiceRank,
  presentGiftToLiege,
  renounceOath,
  standingWith,
  swearOath,
} from '../../rules/lords/service';
import type { Faction } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { openWarCouncil } from '../realm/war-council';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import type { Redraw } from '../shell/installed';
import { askPlayer } from '../shell/modals';
import { told } from '../undertakings/reports';
import { rankLadder } from './rank-ladder';

/**
 * The order of the cases matters. The player's own liege comes first, then a house the player
 * rules, which offers no service at all; only then is somebody without an oath invited to swear,
 * and one sworn elsewhere turned away.
 */
export function serviceStanding(state: GameState, show: Redraw, faction: Faction): TemplateResult | typeof nothing {
  const { factionId } = state.service;
  if (factionId === faction.id) return yourService(state, show, faction);
  if (faction.isPlayer) return nothing;
  if (factionId === null) return pledge(state, show, faction);
  return html`<h3 class="shop-group">Service</h3>
    <p class="hint">
      You are sworn to ${liegeFaction(state)?.name ?? 'another house'}. A samurai serves one lord — ${faction.lordName}
      will not hear a second oath.
    </p>`;
}

/**
 * The oath is offered even when it cannot yet be sworn: the button is then disabled and the reason
 * stands above it.
 */
function pledge(state: GameState, show: Redraw, faction: Faction): TemplateResult {
  const { id, name, lordName } = faction;
  // This answer only shapes the drawing. swearOath judges for itself at the click, with the stats
  // worked out again, so a change in between is not missed.
  const gate = canSwearOath(state, id, headEffectiveStats(state));
  const swear = (): void => {
    const answer = swearOath(state, id, headEffectiveStats(state));
    // Only an oath that was accepted enters the journal and costs a day. A refusal changes nothing
    // here and merely has its reason shown.
    if (answer.ok) {
      conclude({ journal: [answer.note] });
      spendDays(1);
    }
    // Comes last, so the manor is redrawn with the new oath and the new day, and serviceStanding
    // then takes the branch of the sworn.
    show(told(answer.ok ? answer.note : answer.reason));
  };
  return html`<h3 class="shop-group" data-way="Service">Pledge your sword</h3>
    <p class="hint">
      Swear to ${lordName} and enter ${wordsOf(genderOfRuler(faction), 'his')} service: duties, favor, rank — and in time a stipend, standing, and men of your
      own.
    </p>
    ${gate.ok ? nothing : html`<p class="why">${typeset(gate.reason)}</p>`}
    <p class="after">
      <button class="primary" data-pledge ?disabled=${!gate.ok} @click=${swear}>Pledge service to ${name}</button>
    </p>`;
}

/**
 * Present rank, its stipend and perk come from the ladder's entry, while favor and the rank number
 * come from the state; the two are read in the same drawing and so belong together.
 */
function yourService(state: GameState, show: Redraw, faction: Faction): TemplateResult {
  const { name, stipend, retinue, perk } = currentServiceRank(state);
  const { favor, rank } = state.service;
  const gender = genderOfRuler(faction);
  // Undefined at the top of the ladder, which removes the bars and turns the second hint into the
  // closing words.
  const next = nextServiceRank(state);
  // A good meal does not count.
  const gate = canPromoteInService(state, statsWithGear(state));
  // Waits for the player's answer before touching the state, so a refusal leaves oath, journal and
  // screen as they were.
  const renounce = async (): Promise<void> => {
    const isMeant = await askPlayer(`Lay down your oath to ${faction.name}? Honor and standing go with it.`, {
      seal: '誓',
      yes: 'Lay it down',
      no: 'Stay sworn',
      danger: true,
    });
    if (!isMeant) return;
    // The oath can still be refused its end; the journal is written only when it was really laid
    // down, but the answer is shown in both cases.
    const answer = renounceOath(state);
    if (answer.ok) conclude({ journal: [answer.note] });
    show(told(answer.ok ? answer.note : answer.reason));
  };
  // Service ranks count from 0, so rank is itself the place on the ladder; court ranks count from
  // 1 and need one taken off. At rank 0 the first step is already lit.
  return html`<h3 class="shop-group" data-way="Your service">Your service</h3>
    ${rankLadder(state, { ranks: SERVICE_RANKS.map((step) => step.name), reached: rank, favor, next })}
    <p class="hint">
      You are <b>${name} of ${faction.name}</b> — favor <b>${favor}</b>, standing ${typeset(`${standingWith(state, faction.id)}`)},
      stipend ${stipend > 0 ? `${formatMon(stipend)}/season` : 'none yet'}${retinue > 0 ? `, ${retinue} men under you` : ''}.
      ${typeset(wordsOf(gender, perk))}
    </p>
    <p class="hint">
      ${
        next
          ? html`Next: <b>${next.name}</b> at favor
              ${next.favor}${next.statGates.map(([skill, needed]) => ` · ${skill} ${needed}`)} — ${faction.lordName} will
              raise you when ${wordsOf(gender, 'he')} judges you
              ready.${gate.ok ? ' By every measure, that day is close.' : ` (${gate.reason})`}`
          : 'You stand at the top of the ladder.'
      }
    </p>
    <div class="buttons after">
      <button class="ghost" data-service-campaigns @click=${openWarCouncil}>Faction campaigns &amp; diplomacy</button>
      <button class="ghost danger" data-renounce @click=${renounce}>Renounce your oath</button>
    </div>`;
}

/**
 * Works on whatever liege the state names and takes no faction, so it belongs only where the
 * player stands before his own lord, as the manor ensures.
 */
export function giftForLord(state: GameState, show: Redraw): TemplateResult {
  const counts = new Map<string, number>();
  // The list holds one id for each gift carried, so equal ones are counted together: two of one
  // kind and one of another become two buttons, the first marked ×2. The map keeps the order in
  // which each kind first appears.
  for (const id of state.gifts) counts.set(id, (counts.get(id) ?? 0) + 1);
  // Hands over one gift at a time. The redraw then counts the list again, so the number on the
  // button follows what is left.
  const present = (id: string): void => {
    const answer = presentGiftToLiege(state, id);
    if (answer.ok) conclude({ journal: [answer.note] });
    show(told(answer.ok ? answer.note : answer.reason));
  };
  // An id without a known good gives an empty list, which flatMap drops. If no known gift remains,
  // the player reads that he carries none.
  const buttons = [...counts].flatMap(([id, count]) => {
    const gift = findGiftGood(id);
    if (!gift) return [];
    return html`<button class="ghost" data-lordgift=${id} @click=${() => present(id)}>
      Present ${gift.name}${count > 1 ? ` (×${count})` : ''}
    </button>`;
  });
  return html`<h3 class="shop-group" data-way="Gifts">${wordsOf(genderOfRuler(liegeFaction(state)), 'A gift for the lord')}</h3>
    <p class="hint">Small silks smooth tall doors. A gift’s worth becomes favor.</p>
    ${
      buttons.length > 0
        ? html`<div class="buttons after">${buttons}</div>`
        : html`<p class="why">You carry no gifts — the general store sells them.</p>`
    }`;
}
