/** What the lists of all houses are made of: a row with its price at the right edge, and what it costs. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SLEEP_HELPS_TEXT, TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { formatMon } from '../../rules/base/money';
import { hasEnergy } from '../../rules/holdings/energy';
import type { GameState } from '../../rules/state';
import { printed } from '../kit/typeset';

interface ShopRow {
  /** The id of whatever is sold: its picture stands before the words. */
  ware?: string;
  name: unknown;
  /** What it does, in a few words. */
  mods?: unknown;
  desc?: unknown;
  /** Why it cannot be had now. It stands in the row, where a thumb and the keyboard find it too. */
  why?: string | null | undefined;
  /** The button, or the word in its place. */
  action: unknown;
  /** The player has it already, or it is closed to them. */
  owned?: boolean;
}

/** The reason follows the description in its line, so that the rows keep their places while a purse runs dry. */
export function shopRow({ ware, name, mods, desc, why, action, owned }: ShopRow): TemplateResult {
  return html`<div class="shop-item ${owned ? 'is-owned' : ''}">
    <div class="shop-item-info">
      ${ware ? html`<img class="ware" src="./wares/${ware}.png" alt="" />` : nothing}
      <span class="shop-name">${printed(name)}</span> ${mods ? html`<span class="shop-mods">${printed(mods)}</span>` : nothing}
      ${desc || why ? html`<div class="shop-desc">${printed(desc)}${isUnended(desc) && why ? ' ·' : nothing} ${why ? html`<span class="why">${printed(why)}</span>` : nothing}</div>` : nothing}
    </div>
    ${action}
  </div>`;
}

const isUnended = (words: unknown): boolean => typeof words === 'string' && /[^.!?”]$/.test(words);

/** A deed that needs some words: what it is, why it cannot be done now, and its button. */
export const wordyRow = (words: unknown, action: unknown, why?: string | null, isFirst = false): TemplateResult =>
  html`<div class="shop-item wordy ${isFirst ? 'first' : ''}">
    <div class="shop-item-info">${words}${why ? html`<div class="why">${why}</div>` : nothing}</div>
    ${action}
  </div>`;

/** In place of a button: "Owned", "Closed". */
export const settled = (word: string): TemplateResult => html`<span class="shop-owned">${word}</span>`;

/** What a deed takes out of the head. */
export const energyCostBadge = (cost: number): TemplateResult =>
  html`<span class="en-cost" title="Costs ${cost} energy">気${cost}</span>`;

/** Null while the head's strength covers it. */
export const energyShortReason = (state: Pick<GameState, 'energy'>, cost: number): string | null =>
  hasEnergy(state, cost) ? null : `${TOO_WEARY_TEXT} ${SLEEP_HELPS_TEXT}`;

export const purseLine = ({ coin }: Pick<GameState, 'coin'>): TemplateResult =>
  html`Your purse: <b class="coin">${formatMon(coin)}</b>.`;
