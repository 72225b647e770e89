/** How likely a choice is to go well: one number to decide by, and a bar for everything that can happen. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS, TIER_LABELS } from '../../data/events/outcome-labels';
import { signed } from '../../rules/base/words';
import { checkOdds } from '../../rules/days/events/choices';
import { skillAgainst } from '../../rules/holdings/stat-bonus';
import type { EventChoice, SkillCheck } from '../../rules/records/events';
import type { CheckResult } from '../../rules/records/house';
import type { OutcomeTier, SkillKey } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';

/** The middle of the die: it neither helps nor harms. */
const AN_EVEN_THROW = 50;
/** The ends with which a choice has been worth it. */
const WINS: readonly OutcomeTier[] = ['critical-success', 'success'];

export function checkOddsView(state: GameState, check: SkillCheck): TemplateResult {
  const odds = checkOdds(state, check);
  return oddsView(
    WINS.reduce((sum, tier) => sum + odds[tier], 0),
    odds,
    skillAgainst(state, check),
  );
}

/** For what the player plays out. */
export const ownHandsView = (state: GameState, check?: SkillCheck): TemplateResult =>
  html`<span class="odds"><span>In your own hands</span>${check ? html`<small>${skillAgainst(state, check)}</small>` : nothing}</span>`;

/** How a total came about: "Charisma 26, −36 by the die, against 48". */
export function reckoning(stat: SkillKey, { roll, total, margin }: CheckResult): string {
  const thrown = roll - AN_EVEN_THROW;
  return `${STAT_LABELS[stat]} ${total - thrown}, ${signed(thrown)} by the die, against ${total - margin}`;
}

/** What the colours of the bars mean, for fingers, which cannot point at them. */
export function oddsKey(choices: readonly Pick<EventChoice, 'check' | 'luck'>[]): TemplateResult | typeof nothing {
  if (!choices.some(({ check, luck }) => check || luck)) return nothing;
  return html`<ul class="odds-key" aria-hidden="true">
    ${Object.entries(TIER_LABELS).map(([tier, label]) => html`<li class="tier-${tier}">${label}</li>`)}
  </ul>`;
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
      ${ends.map(
        ([tier, share]) =>
          html`<i class="tier-${tier}" style="flex:${share}" title="${TIER_LABELS[tier]}: ${share} in 100"></i>`,
      )}
    </span>
    <small>${typeset(reason)}</small>
  </span>`;
}
