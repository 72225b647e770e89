/** The lineage book, opened at somebody: the blood of the heads, the whole line, and the kin around this one. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { headLineBlood } from '../../rules/family/line-of-heads';
import { getLineageRecord, lineageChildrenOf } from '../../rules/family/lineage';
import {
  generationsText,
  honoredDead,
  isWrittenDown,
  lineageParents,
  lineagePerson,
} from '../../rules/family/lineage-words';
import type { LineageRecord } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { renderBloodMix } from '../people/blood-widgets';
import { focusCard, kinCard, kinChip, tabletRow } from './lineage-marks';
import { backToHouse } from './prospects';
import type { TurnTo } from './views';

/** From this purity on the rarest gifts can be born. */
const SSS_PURITY = 78;

/** `tree` is the drawing of the whole line. */
export function lineageView(state: GameState, focusId: string, tree: HTMLElement, turnTo: TurnTo): TemplateResult {
  // `focusId` must belong to a record; nothing below handles a missing one.
  const record = getLineageRecord(state, focusId)!;
  const seek = (id: string): void => turnTo({ mode: 'lineage', focusId: id });
  // Slots may be null where a parent is not known. They are kept and not filtered out, because
  // `kinCard` and `kinChip` draw them as "Unknown". `adoptive` changes the headings over both
  // ranks, not the way the people are found.
  const { slots: parents, adoptive } = lineageParents(state, record);
  // Flattened in the order of the parents, so the forebears of the first parent stand before those
  // of the second. An unknown parent is passed on as well, so `lineageParents` has to accept null.
  const grandparents = parents.flatMap((parent) => lineageParents(state, parent).slots);
  // Unlike an unknown parent, a spouse id without a record is dropped: the empty array adds
  // nothing to the `flatMap`. Two ids of which one has a record give one card.
  const spouses = record.spouseIds.flatMap((id) => getLineageRecord(state, id) ?? []);
  const children = lineageChildrenOf(state, record.id);
  return html`<div class="lineage-book">
    ${headLedger(state)} ${tree}
    <div class="leaf">
      ${isWrittenDown(state, record) ? renderBloodMix(lineagePerson(state, record)) : nothing}
      ${rank('祖', adoptive ? 'Their forebears' : 'Grandparents')}
      <div class="kin-chips">${grandparents.map((one) => kinChip(state, one, seek))}</div>
      ${rank(adoptive ? '養' : '親', adoptive ? 'Adoptive parents' : 'Parents')}
      ${parents.map((one) => kinCard(state, one, seek))}
      ${focusCard(state, record, () => turnTo({ mode: 'lineage', focusId, sheetId: record.id }))}
      ${spouses.map((one) => html`<div class="wed"><span title="wed">⚭</span>${kinCard(state, one, seek)}</div>`)}
      ${rank('子', 'Children')}
      ${
        children.length > 0
          ? children.map((one) => kinCard(state, one, seek))
          : html`<p class="hint">
              No children on this branch yet. A match arranged for a child of the house is how the next rank fills.
            </p>`
      }
      ${deadWithoutPlace(honoredDead(state))} ${backToHouse(turnTo)}
    </div>
  </div>`;
}

/**
 * The kanji is hidden from screen readers, so `name` has to carry the meaning of the heading by
 * itself.
 */
function rank(kanji: string, name: string): TemplateResult {
  return html`<h3 class="rank"><i aria-hidden="true">${kanji}</i>${name}</h3>`;
}

/**
 * The last entry of `heads` is taken as the newest, and its line names the blood in the heading.
 * The other entries are compared with it.
 */
function headLedger(state: GameState): TemplateResult {
  const heads = headLineBlood(state);
  const newest = heads.at(-1);
  // A single head is no line yet, so the list needs at least two. The test of `newest` also lets
  // the type checker accept `newest.line` further down.
  if (!newest || heads.length < 2) {
    return html`<section class="ledger">
      <p>
        The record begins with ${state.person.name}. Every generation after this one is written here as it is lived.
      </p>
    </section>`;
  }
  // An entry shows the kanji of its line where that differs from the newest head's, so a change of
  // blood stands out. A purity of 78 gets the `pure` class and 77 does not. Of the name the last
  // word is printed: "Mori Kenji" becomes "Kenji", and a name of one word stays whole.
  return html`<section class="ledger">
    <h3>${BLOOD_LINES[newest.line].name} blood, ${generationsText(heads.length)}:</h3>
    <ol>
      ${heads.map(
        ({ name, line, purity }) => html`<li
          class=${purity >= SSS_PURITY ? 'pure' : ''}
          style="--purity:${purity}"
          title="${BLOOD_LINES[line].name} blood"
        >
          <b>${line === newest.line ? nothing : BLOOD_LINES[line].kanji} ${purity}</b><span>${name.split(' ').at(-1)}</span>
        </li>`,
      )}
    </ol>
    <p class="hint">${SSS_PURITY}+ is where SSS potential begins</p>
  </section>`;
}

/**
 * Without such dead the heading and the hint are left out too, so the page does not speak of names
 * that are not there.
 */
function deadWithoutPlace(dead: readonly LineageRecord[]): TemplateResult | typeof nothing {
  if (dead.length === 0) return nothing;
  return html`<h3 class="section">Honored dead</h3>
    <p class="hint">
      Names the house kept before it kept records. Their place in the line is not known — and will not be guessed.
    </p>
    ${dead.map(tabletRow)}`;
}
