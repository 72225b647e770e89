/** What the lists of all houses are made of: a row with its price at the right edge, what it would change, what it costs. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { SLEEP_HELPS_TEXT, TOO_WEARY_TEXT } from '../../data/holdings/energy-costs';
import { COUNTER_WORDS, type CounterWords } from '../../data/venues/counter-words';
import { formatMon } from '../../rules/base/money';
import { hashString32 } from '../../rules/base/rng';
import { hasEnergy } from '../../rules/holdings/energy';
import { type GearChange, skillChanges } from '../../rules/holdings/stat-bonus';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';

interface ShopRow {
  /** The id of whatever is sold: its picture stands before the words. */
  ware?: string;
  name: unknown;
  /** What it does, in a few words. */
  mods?: unknown;
  desc?: unknown;
  /** Below the description. */
  note?: unknown;
  /** Why it cannot be had now. It stands in the row, where a thumb and the keyboard find it too. */
  why?: string | null | undefined;
  /** What would change by it: `becomes`. */
  change?: unknown;
  /** The button, or the word in its place. */
  action: unknown;
  /** The player has it already, or it is closed to them. */
  owned?: boolean;
}

/** The reason follows the description in its line, so that the rows keep their places while a purse runs dry. */
export function shopRow({ ware, name, mods, desc, note, why, change, action, owned }: ShopRow): TemplateResult {
  return html`<div class="shop-item ${owned ? 'is-owned' : ''}">
    <div class="shop-item-info">
      ${ware ? html`<img class="ware" src="./wares/${ware}.png" alt="" />` : nothing}
      <span class="shop-name">${name}</span> ${mods ? html`<span class="shop-mods">${typeof mods === 'string' ? typeset(mods) : mods}</span>` : nothing}
      ${desc || why ? html`<div class="shop-desc">${desc} ${why ? html`<span class="why">${why}</span>` : nothing}</div>` : nothing}
      ${note ?? nothing}
    </div>
    ${change ?? nothing} ${action}
  </div>`;
}

/** A deed that needs some words: what it is, why it cannot be done now, and its button. */
export const wordyRow = (words: unknown, action: unknown, why?: string | null, isFirst = false): TemplateResult =>
  html`<div class="shop-item wordy ${isFirst ? 'first' : ''}">
    <div class="shop-item-info">${words}${why ? html`<div class="why">${why}</div>` : nothing}</div>
    ${action}
  </div>`;

/** In place of a button: "Owned", "Closed". */
export const settled = (word: string): TemplateResult => html`<span class="shop-owned">${word}</span>`;

interface Turn {
  label: string;
  now: number | string;
  with: number | string;
  isGain: boolean;
}

/** The head's skills as they are now, and as they would be with another item or horse; `more` are other turns, told first. */
export function becomes(
  state: GameState,
  change: GearChange,
  more: readonly Turn[] = [],
): TemplateResult | typeof nothing {
  const skills = skillChanges(state, change).map((turn) => ({
    ...turn,
    label: STAT_LABELS[turn.skill],
    isGain: turn.with > turn.now,
  }));
  const turns: Turn[] = [...more, ...skills];
  if (turns.length === 0) return nothing;
  return html`<dl class="becomes" title="Now and with it">
    ${turns.map(
      ({ label, now, with: changed, isGain }) => html`<div>
        <dt>${label}</dt>
        <dd>${now} <b class=${isGain ? 'gain' : 'loss'}>${changed}</b></dd>
      </div>`,
    )}
  </dl>`;
}

/** What a deed takes out of the head. */
export const energyCostBadge = (cost: number): TemplateResult =>
  html`<span class="en-cost" title="Costs ${cost} energy">気${cost}</span>`;

/** Null while the head's strength covers it. */
export const energyShortReason = (state: Pick<GameState, 'energy'>, cost: number): string | null =>
  hasEnergy(state, cost) ? null : `${TOO_WEARY_TEXT} ${SLEEP_HELPS_TEXT}`;

export const purseLine = ({ coin }: Pick<GameState, 'coin'>): TemplateResult =>
  html`Your purse: <b class="coin">${formatMon(coin)}</b>.`;

/** The keeper's word on what has just been bought or sold; another one every day. */
export function keeperSays(state: Pick<GameState, 'day'>, about: CounterWords, id: string): string {
  const lines = COUNTER_WORDS[about];
  return lines[hashString32(`${id}#${state.day}`) % lines.length]!;
}
