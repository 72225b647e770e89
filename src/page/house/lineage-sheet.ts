/** The sheet of one life: the face, what they held, their titles and deeds, and how they left. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { livingHousehold, livingRetainers } from '../../rules/family/household';
import { getLineageRecord } from '../../rules/family/lineage';
import {
  isWrittenDown,
  lifeSpanText,
  lineagePerson,
  lineageRelationText,
  UNKNOWN_YEARS,
} from '../../rules/family/lineage-words';
import type { LineageRecord } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { renderMemberCard } from '../people/member-card';
import { likenessOf, tablet, withoutLikeness } from './lineage-marks';
import { backButton } from './prospects';
import { memberInTraining } from './training-card';
import type { TurnTo } from './views';

/**
 * `sheetId` is whose life is shown, `focusId` is where the book was open before. Both travel
 * together so that the back button can return to the same place in the line, even when the sheet
 * belongs to somebody else.
 */
export function lineageSheet(
  state: GameState,
  { focusId, sheetId: id }: { focusId: string; sheetId: string },
  turnTo: TurnTo,
): TemplateResult {
  // The id must belong to a record: the assertion silences the type checker, and the code below
  // reads the record without a check.
  const record = getLineageRecord(state, id)!;
  const person = lineagePerson(state, record);
  const face = likenessOf(state, person, record);
  const years = lifeSpanText(record);
  const isDead = record.status === 'dead';
  const relation = lineageRelationText(record);
  // Turns to this same sheet with both ids, so a change made on the training card is drawn again
  // without losing the way back.
  const redraw = (): void => turnTo({ mode: 'lineage', focusId, sheetId: id });
  // A function, so that neither card is built for somebody who is a bare name. `deeds` goes under
  // the card in both cases.
  const card = (): TemplateResult =>
    isTaught(state, id)
      ? memberInTraining(state, person, relation, redraw, deeds(record))
      : renderMemberCard(state, person, relation, { foot: deeds(record) });
  return html`<div class="life" data-life=${id}>
      <div class="life-face">
        ${
          face
            ? html`<div class="face large ${isDead ? 'gone' : ''}"><img src=${face} alt=${record.name} /></div>`
            : tablet(record, withoutLikeness(record))
        }
        <h3>${record.name}</h3>
        <p>${years === UNKNOWN_YEARS ? nothing : years}</p>
      </div>
      <div>${isWrittenDown(state, record) ? card() : onlyAName(record)}</div>
    </div>
    ${backButton('Back to the line', () => turnTo({ mode: 'lineage', focusId }))}`;
}

/**
 * Looks among the living household and the living retainers, so the dead and those who left get
 * the plain member card instead of the training one.
 */
const isTaught = (state: GameState, memberId: string): boolean =>
  [...livingHousehold(state), ...livingRetainers(state)].some(({ id }) => id === memberId);

function onlyAName({ status }: LineageRecord): TemplateResult {
  return html`<p class="told">
    ${
      status === 'dead'
        ? 'Nothing of them was written down but the name — and a name is not a life to be filled in. Their tablet stands among the honored dead.'
        : 'They left the story before the house began keeping its record. Only the name stayed.'
    }
  </p>`;
}

/**
 * Titles come first, then deeds, then how they left. With two titles, one deed and the cause
 * "fever", a dead person gets four lines, the last being "Died: fever." A record with none of
 * these gives `nothing`, so no empty list is drawn.
 */
function deeds({ snapshot, status, cause }: LineageRecord): TemplateResult | typeof nothing {
  // The spread makes a new array. The `push` below would otherwise write the cause of death into
  // the snapshot's own titles, once more at each drawing.
  const lines = [...(snapshot?.titles ?? []), ...(snapshot?.deeds ?? [])];
  if (cause) lines.push(status === 'dead' ? `Died: ${cause}.` : `Left the story: ${cause}.`);
  return lines.length === 0
    ? nothing
    : html`<ul class="deeds-told">${lines.map((line) => html`<li>${typeset(line)}</li>`)}</ul>`;
}
