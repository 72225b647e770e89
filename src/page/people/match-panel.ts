/** What a match would breed: the blood, gifts, techniques and risks of its children. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { type MatchPreview, marriageProspect } from '../../rules/family/match-preview';
import { ATTRIBUTE_KEYS } from '../../rules/people/person';
import { prospectFromNpc } from '../../rules/people/prospects';
import { carrierBlood } from '../../rules/people/rare-blood';
import type { Blood, Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { renderBloodMix } from './blood-widgets';
import { ATTRIBUTE_ABBREVIATIONS } from './marks';
import { traitChips } from './person-sheet';

/**
 * Shows a MatchPreview either as a full panel or as a single line for a list. matchForecast asks
 * the rules for the preview; everything else here only reads it and works out no odds of its own.
 * Both views share the purity text, and the same estimate sign stands before purity and attribute
 * ranges, so guessed numbers look alike wherever they appear.
 */
const BLOOD_TRAITS_HINT = html`Traits <i>of the blood</i> may pass to your children and theirs; the rest die with them.`;

/** With the rare line that the resident may carry. */
export function matchForecast(state: GameState, person: Person, npc: Npc): MatchPreview {
  // carrierBlood may answer null. That is turned into undefined, which prospectFromNpc receives as
  // an argument left out.
  return marriageProspect(person, prospectFromNpc(npc, carrierBlood(state, npc.id) ?? undefined));
}

/** Numbers that are only guessed at say so. */
const guess = ({ estimated }: MatchPreview): string => (estimated ? '≈' : '');

/**
 * An estimated preview with expected 72, lo 60 and hi 80 reads "≈72 pure (60–80)": one sign in
 * front stands for all three numbers.
 */
const purityText = (preview: MatchPreview): string => {
  const { expected, lo, hi } = preview.purity;
  return `${guess(preview)}${expected} pure (${lo}–${hi})`;
};

/** `childLabel` says whose children: "Their children", "Your child". */
export function renderMatchPanel(preview: MatchPreview, childLabel: string, theirBlood?: Blood): TemplateResult {
  const { lineName, primaryLine, estimated, techniquesIn, techniquesOut, prospectTraits } = preview;
  // traitChips may give `nothing`, for an empty list or with the feature switched off. The markup
  // below compares against it, so that the hint about blood traits never stands without chips.
  const chips = traitChips(prospectTraits.map(({ id }) => id));
  return html`<section class="match">
    <header class="match-head">
      <span class="bm-kanji">${BLOOD_LINES[primaryLine].kanji}</span>
      <h4>${lineName} blood</h4>
      <b title="The share of the leading line, 0–100">${purityText(preview)}</b>
    </header>
    <p class="hint">
      ${childLabel} would likely be born of ${lineName} blood. The ranges below are what this match is likely to breed,
      inside what the blood allows — nothing here is rolled yet.
      ${estimated ? 'Their own numbers are ≈ — as best the go-between can learn.' : nothing}
    </p>
    <div class="match-them">
      ${theirBlood ? html`<div><p class="hint">Their blood</p>${renderBloodMix({ blood: theirBlood })}</div>` : nothing}
      ${chips === nothing ? nothing : html`<div>${chips}<p class="hint">${BLOOD_TRAITS_HINT}</p></div>`}
    </div>
    ${renderMatchAttributes(preview)}
    ${techniquesIn.map((technique) => html`<p class="gain">${childLabel} may carry ${technique}.</p>`)}
    ${techniquesOut.map((technique) => html`<p class="loss">Your line’s ${technique} would be lost.</p>`)}
    ${bloodRisk(preview)}
  </section>`;
}

/**
 * Only a risk of exactly 0 earns the reassuring line; any other number is printed as it is, as a
 * percentage.
 */
function bloodRisk({ inbreedingRisk }: MatchPreview): TemplateResult {
  if (inbreedingRisk === 0) return html`<p class="gain">The bloods are far enough apart. No defect risk.</p>`;
  return html`<p class="warning">
    Blood too close — ${inbreedingRisk}% chance of a defect at every birth.
    <small
      >The line is bred pure enough to fold in on itself. Some marks show at the cradle; some sleep until middle
      age.</small
    >
  </p>`;
}

/** In hundredths of the bar: a range of one number is seen, too. */
const NARROWEST = 2;

/** The whole bar is what the blood allows. */
function renderMatchAttributes(preview: MatchPreview): TemplateResult {
  // Bar positions are percentages of the envelope. With an envelope of 20–80 and a range of 35–50,
  // span is 60, width 15/60 = 25% and left 15/60 = 25%. Span is at least 1, so an envelope of a
  // single number does not divide by zero. A range of 80–80 gets the least width, 2%, and left is
  // capped at 98% instead of 100%, which keeps the sliver inside the bar.
  return html`<dl class="ranges">
    ${ATTRIBUTE_KEYS.map((key) => {
      const { lo, hi, envMin, envMax, grade } = preview.attrs[key];
      const span = Math.max(1, envMax - envMin);
      const width = Math.max(NARROWEST, ((hi - lo) / span) * 100);
      const left = Math.min(100 - width, ((lo - envMin) / span) * 100);
      return html`<div>
        <dt>${ATTRIBUTE_ABBREVIATIONS[key]}</dt>
        <dd class="range" title="Envelope ${envMin}–${envMax}"><i style="left:${left.toFixed(1)}%;width:${width.toFixed(1)}%"></i></dd>
        <dd class="range-text">${guess(preview)}${lo}–${hi}</dd>
        <dd
          class="sgrade ${/^[SA]/.test(grade) ? 'high' : ''}"
          title="Born ceiling — what this blood may reach, not what it holds"
        >
          ${grade}<small>(pot.)</small>
        </dd>
      </div>`;
    })}
  </dl>`;
}

/** The match in one line, for a list. */
export function renderMatchStrip(preview: MatchPreview): TemplateResult {
  const { lineName, primaryLine, techniquesIn, techniquesOut, inbreedingRisk } = preview;
  // A line has room for one technique, so only the first of each list is read, and an empty list
  // gives undefined. A gain goes before a loss: with both, only the gain is told here, while the
  // full panel lists them all.
  const [gained, lost] = [techniquesIn[0], techniquesOut[0]];
  return html`<p class="match-strip">
    <span class="bm-kanji">${BLOOD_LINES[primaryLine].kanji}</span> ${lineName} · children ${purityText(preview)}
    ${gained ? ` · ${gained} reachable` : lost ? ` · ${lost} lost` : nothing}
    ${inbreedingRisk > 0 ? html`<span class="chip flaw">${inbreedingRisk}% defect risk</span>` : nothing}
  </p>`;
}
