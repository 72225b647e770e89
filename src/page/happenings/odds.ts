/** How likely a choice is to go well: one number to decide by, and a bar for everything that can happen. */
import { html, type TemplateResult } from 'lit-html';
import { STAT_LABELS, TIER_LABELS } from '../../data/events/outcome-labels';
import { checkOdds } from '../../rules/days/events/choices';
import { headEffectiveStat } from '../../rules/holdings/stat-bonus';
import type { SkillCheck } from '../../rules/records/events';
import type { OutcomeTier } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';

export function checkOddsView(state: GameState, check: SkillCheck): TemplateResult {
  const odds = checkOdds(state, check);
  const skill = `${STAT_LABELS[check.stat]} ${headEffectiveStat(state, check.stat)} against ${check.difficulty}`;
  return oddsView(odds['critical-success'] + odds.success, odds, skill);
}

export function luckOddsView(chance: number): TemplateResult {
  const won = Math.round(100 * chance);
  return oddsView(won, { success: won, failure: 100 - won }, 'Luck alone');
}

function oddsView(wins: number, odds: { readonly [tier in OutcomeTier]?: number }, reason: string): TemplateResult {
  const ends = Object.entries(odds).filter(([, share]) => share > 0) as [OutcomeTier, number][];
  const told = ends.map(([tier, share]) => `${TIER_LABELS[tier]} ${share}`).join(', ');
  return html`<span class="odds" title="Of 100: ${told}">
    <span><b>${wins}</b> in 100</span>
    <span class="odds-bar" role="img" aria-label="Of 100: ${told}">
      ${ends.map(([tier, share]) => html`<i class="tier-${tier}" style="flex:${share}"></i>`)}
    </span>
    <small>${typeset(reason)}</small>
  </span>`;
}
