/** Two small pictures of somebody's descent: the lines in the blood, and what the strongest makes of the face. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES, COMMON_STOCK } from '../../data/people/blood-lines';
import { asBloodRecord, type BloodBearer, bloodMixHeading, ladderStepLabel } from '../../rules/family/blood-mix';
import { type BloodShare, bloodComposition, primaryLine, primaryPurity } from '../../rules/people/blood';
import { ladderSteps, nextLadderStep } from '../../rules/people/genes';

/**
 * `share` serves both as the printed number and as the bar's width in percent, so it has to be on
 * a scale of a hundred.
 */
function bloodRow({ name, kanji, share, shomin }: BloodShare): TemplateResult {
  // Common stock gets its own wording, with the characters and the stock's label, where a named
  // line is described as blood of so many parts in a hundred.
  const title = shomin ? `${name} ${kanji} — ${COMMON_STOCK.label}, ${share}` : `${name} blood, ${share} of a hundred`;
  return html`<li class="bm-row ${shomin ? 'bm-shomin' : ''}" title=${title}>
    <span class="bm-kanji">${kanji}</span><span class="bm-name">${name}</span
    ><span class="bm-bar"><i style="width:${share}%"></i></span><span class="bm-share">${share}</span>
  </li>`;
}

export function renderBloodMix(bearer: BloodBearer): TemplateResult | typeof nothing {
  const blood = asBloodRecord(bearer);
  const rows = bloodComposition(blood);
  // Nobody gets an empty frame: without a single share the heading is dropped along with the list.
  if (rows.length === 0) return nothing;
  return html`<div class="bm">
    <div class="bm-head">${bloodMixHeading(blood)}</div>
    <ul class="bm-rows">
      ${rows.map(bloodRow)}
    </ul>
  </div>`;
}

/** The steps at which purer blood settles one more part of the face. */
export function renderBloodLadder(bearer: BloodBearer): TemplateResult {
  const blood = asBloodRecord(bearer);
  // The ladder follows one line only, the primary one. The same line names the steps and the
  // closing sentence, so the labels and the purity shown belong together.
  const line = primaryLine(blood);
  const { name } = BLOOD_LINES[line];
  // Nothing here means that no step is left to reach, and the hint then says the line runs pure.
  // Otherwise it names the step, the purity it needs and the purity at present.
  const next = nextLadderStep(blood);
  return html`<div class="bm-ladder">
    <ol class="bm-pips">
      ${ladderSteps(blood).map((step) => {
        const label = ladderStepLabel(line, step);
        const marks = `${step.reached ? 'lit' : ''} ${step.signature ? 'sig' : ''}`;
        return html`<li class="bm-pip ${marks}" title="${label} — at ${step.at} purity">${label}</li>`;
      })}
    </ol>
    <p class="bm-next hint">
      ${
        next
          ? `next: the ${name} ${ladderStepLabel(line, next)} at ${next.at} purity (now ${primaryPurity(blood)})`
          : `the ${name} line runs pure — every feature shows`
      }
    </p>
  </div>`;
}
