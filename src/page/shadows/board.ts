/** The shadow board: what the network wants done, and what it sells to its own. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { NETWORK_GEAR } from '../../data/holdings/materials';
import type { ShadowContract } from '../../data/undertakings/shadow-contracts';
import { formatMon } from '../../rules/base/money';
import { capital, counted } from '../../rules/base/words';
import { BASE_STAT_XP } from '../../rules/game/experience';
import { energyCost } from '../../rules/holdings/energy';
import { findItem } from '../../rules/holdings/equipment';
import type { ShinobiRecord } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { availableShadowContracts } from '../../rules/undertakings/shadow-contracts';
import {
  beginShadowContract,
  contractsDone,
  heatOf,
  mayBeginContract,
  shadowRank,
  TOO_HOT,
} from '../../rules/undertakings/shadow-network';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { Redraw } from '../shell/installed';
import { live } from '../shell/live';
import { closeModals, openModal, redrawModal } from '../shell/modals';
import { gearForSale } from '../venues/gear-rows';
import { roomBehind } from '../venues/reception';
import { energyCostBadge, energyShortReason, purseLine, shopRow } from '../venues/rows';
import { commissionEntry } from './commission-entry';

export function openShadowBoard(): void {
  const state = live.gameState;
  const record = state?.shinobi;
  // Somebody without a shinobi record has no standing with the network, so no window opens at all.
  if (!state || !record) return;
  const modal = openModal('The Shadow Board', '', {
    seal: '忍',
    subtitle: 'Contracts and the network’s gear',
    wide: true,
  });
  // Draws the whole board again from the same `state` and `record`, so changes made in place show
  // up at once. It is also handed to the gear rows: what they pass as `told` fills the outcome
  // slot, and a call without it empties the slot.
  const show: Redraw = (told) => {
    redrawModal(
      modal,
      html`${hoodedFigure()} ${standing(record)} ${commissionEntry(state)}
        <div class="columns">
          <div>${contracts(state, record)}</div>
          <div>${gear(state, record, show)}</div>
        </div>
        <div class="outcome-slot" role="status">${told ?? nothing}</div>`,
    );
  };
  show();
}

const hoodedFigure = (): TemplateResult =>
  html`<div class="keeper">
    ${roomBehind('tavern', { light: 'candle', glow: 150, things: [] })}
    <img class="hood" src="./characters/talvo-m2.png" alt="" />
  </div>`;

/**
 * Heat serves unchanged as the width in percent, so 40 fills 40% of the bar; this relies on a
 * scale from 0 to 100. The bar turns to its danger tone at `TOO_HOT` itself, the same bound that
 * the contract rows use. It is hidden from screen readers because the paragraph already says the
 * number.
 */
function standing(record: ShinobiRecord): TemplateResult {
  const heat = heatOf(record);
  return html`<div class="watched">
    <p class="hint">
      You are <b>${shadowRank(record)}</b> — ${counted(contractsDone(record), 'assignment')} completed · ${counted(record.kills, 'assassination')}
      · attention ${heat}/100. Successful reconnaissance, rescues and sabotage also earn promotion. Attention fades by 3
      each day; at ${TOO_HOT}, lie low before accepting more work.
    </p>
    <div class="vi" aria-hidden="true">
      <div class="vr"><span class="v-lbl">Attention</span><span class="v-num">${heat}</span></div>
      <div class="mtr ${heat >= TOO_HOT ? 'danger' : 'warm'}"><i style="width:${heat}%"></i></div>
    </div>
  </div>`;
}

/**
 * The list depends on the record alone. Heat and energy do not shorten it; they only show in the
 * single rows.
 */
function contracts(state: GameState, record: ShinobiRecord): TemplateResult {
  const open = availableShadowContracts(record);
  return html`<h3 class="shop-group">Contracts</h3>
    ${
      open.length > 0
        ? open.map((contract) => contractRow(state, record, contract))
        : html`<p class="hint">No work within your rank tonight — climb higher, and deadlier names will be offered.</p>`
    }`;
}

/**
 * Whether the button works and what the row explains are decided apart: `mayBeginContract` bars
 * the button, `why` gives the reason. When the heat is too high the row stays silent about energy,
 * because the standing above already tells the head to lie low.
 */
function contractRow(state: GameState, record: ShinobiRecord, contract: ShadowContract): TemplateResult {
  const { id, mark, objective, ward, rewardMon, infamy, blurb } = contract;
  const cost = energyCost('rob');
  const tooHot = heatOf(record) >= TOO_HOT;
  return shopRow({
    name: capital(mark),
    mods: html`${objective ?? 'assassination'} · ward ${ward} · pays ${formatMon(rewardMon)} · infamy +${infamy}
      ${energyCostBadge(cost)}`,
    desc: blurb,
    why: tooHot ? null : energyShortReason(state, cost),
    action: html`<button
      class="buy"
      data-contract=${id}
      ?disabled=${!mayBeginContract(state, contract)}
      @click=${() => startShadowContract(state, contract)}
    >
      Undertake
    </button>`,
  });
}

function gear(state: GameState, { rank }: ShinobiRecord, show: Redraw): TemplateResult {
  // An entry is sold from its rank upwards: at rank 2 those of rank 1 and 2 are listed, those of
  // rank 3 are not. An id that `findItem` does not know becomes an empty array, which `flatMap`
  // drops, so it leaves no hole among the wares.
  const wares = NETWORK_GEAR.filter((entry) => entry.rank <= rank).flatMap(({ id }) => findItem(id) ?? []);
  return html`<h3 class="shop-group">The network’s gear</h3>
    <p class="hint">Tools bought only in the shadows — sold to those who have earned the rank. ${purseLine(state)}</p>
    ${wares.map((item) => gearForSale(state, item, show, true))}`;
}

/** The clock finds the night that has begun. */
function startShadowContract(state: GameState, contract: ShadowContract): void {
  // A refused contract ends here, with no experience granted and the board still open. Otherwise
  // the experience comes before `conclude`, so that it is already part of the state being
  // concluded, and the windows close last.
  if (!beginShadowContract(state, contract)) return;
  grantStatXp(state.person, 'constitution', BASE_STAT_XP);
  conclude();
  closeModals();
}
