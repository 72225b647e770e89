/** A task in a list, offered or taken: what it is, what it pays, what comes next, and the one thing that can be done now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { extraRewardLabels } from '../../rules/holdings/reward-labels';
import type { Quest } from '../../rules/records/undertakings';
import { printed } from '../kit/typeset';

interface TaskRow {
  title: string;
  /** Who asks, and what it pays. */
  terms?: unknown;
  task?: unknown;
  /** What stands in the way. */
  why?: unknown;
  /** All is done but the report. */
  ready?: string | undefined;
  action?: TemplateResult | typeof nothing;
}

export const taskRow = ({ title, terms, task, why, ready, action }: TaskRow): TemplateResult =>
  html`<div class="shop-item wordy">
    <div class="shop-item-info">
      <span class="shop-name">${printed(title)}</span>
      ${terms ? html`<span class="shop-mods line">${printed(terms)}</span>` : nothing}
      ${task ? html`<div class="shop-desc">${printed(task)}</div>` : nothing}
      ${why ? html`<div class="why">${printed(why)}</div>` : nothing}
    </div>
    ${ready ? html`<div class="ready">${printed(ready)}</div>` : nothing} ${action ?? nothing}
  </div>`;

/** What a quest pays, the money first. */
export function rewardsOf(quest: Quest): string {
  const honours = [
    ['favor', quest.rewardFavor],
    ['renown', quest.rewardRenown],
    ['honor', quest.rewardHonor],
  ] as const;
  return [
    ...(quest.rewardMon > 0 ? [formatMon(quest.rewardMon)] : []),
    ...extraRewardLabels(quest),
    ...honours.filter(([, gain]) => gain > 0).map(([name, gain]) => `${name} +${gain}`),
  ].join(' · ');
}
