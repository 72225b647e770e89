/** How the result of a check is told: the die while it rolls, then the result. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import type { OutcomeTier } from '../../rules/records/people';
import { typeset } from './typeset';

interface CeremonyOutcome {
  tier: OutcomeTier;
  roll: number;
  total: number;
  /** What happened, as text or as a template. */
  flavour: unknown;
}

function ceremonyResult({ tier, roll, total, flavour }: CeremonyOutcome): TemplateResult {
  return html`<div class="result tier-${tier}">
    <div class="tier">${TIER_LABELS[tier]}</div>
    <div class="math">${typeset(`d100 ${roll} · total ${total}`)}</div>
    <div class="flavor">${flavour}</div>
  </div>`;
}

/** Ends the dialog, or goes on within it. */
export function ceremonyContinue(goOn?: () => void): TemplateResult {
  return html`<div class="event-choices">
    <button class="event-choice ceremony-continue" ?data-close=${!goOn} ?data-continue=${!!goOn} @click=${goOn ?? nothing}>
      <span class="choice-label">Continue</span>
    </button>
  </div>`;
}

export function ceremonyOutcome(outcome: CeremonyOutcome): TemplateResult {
  return html`<div class="ceremony-outcome">${ceremonyResult(outcome)} ${ceremonyContinue()}</div>`;
}

export function ceremonySuspense(): TemplateResult {
  return html`<div class="ceremony-suspense" data-skip>
    <div class="ceremony-die" aria-hidden="true">—</div>
    <p class="hint">The die is cast — tap to see it land.</p>
  </div>`;
}
