/** The people of the lineage book: a face or a tablet, and one line about each. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { isWrittenDown, lifeSpanText, lineagePerson, lineageRelationText } from '../../rules/family/lineage-words';
import { personFullName } from '../../rules/people/traits';
import type { LineageRecord, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { bloodBadge, favouredGrades, genderMark } from '../people/marks';
import { memberFaceUrl } from '../shell/faces';

/** Null where a tablet stands for them. */
export function likenessOf(state: GameState, person: Person, record: LineageRecord): string | null {
  // The written-down check comes first, so a record that fails it gets null whatever its status,
  // and no face is asked for.
  if (!isWrittenDown(state, record)) return null;
  // Death alone does not take the face away. A dead person whose blood still has genes keeps a
  // picture, and one without them gets null. For any other status the genes are not looked at, so
  // a living person without blood data still gets a face.
  return record.status === 'dead' && !person.blood?.genes ? null : memberFaceUrl(state, person);
}

/**
 * Asks for nothing but a name, so a caller without a full lineage record, such as `mourn` in
 * tidings.ts, can pass `{ name }`. The title is the bare name unless a caller gives a longer one.
 * The mark is hidden from screen readers, so the name has to stand in text beside it.
 */
export function tablet({ name }: Pick<LineageRecord, 'name'>, title = name): TemplateResult {
  return html`<span class="tablet" title=${title} aria-hidden="true">位牌</span>`;
}

/** Whoever only left the house may be alive. */
export const withoutLikeness = (record: LineageRecord): string =>
  record.status === 'dead'
    ? `${record.name} — ${lifeSpanText(record)}. A memorial tablet: no likeness of them survives.`
    : record.name;

/**
 * The `gone` class follows the status and not the picture, so a dead person is marked whether a
 * face or a tablet is drawn. The alt text is empty because both callers put `kinText`, with the
 * name, right beside it.
 */
function smallFace(state: GameState, person: Person, record: LineageRecord): TemplateResult {
  const face = likenessOf(state, person, record);
  return html`<span class="face half ${record.status === 'dead' ? 'gone' : ''}">
    ${face ? html`<img src=${face} alt="" draggable="false" />` : tablet(record, withoutLikeness(record))}
  </span>`;
}

/** `seek` turns the book to them. */
export function kinChip(state: GameState, record: LineageRecord | null, seek: (id: string) => void): TemplateResult {
  // Null is an empty place in the line. It is drawn as a plain span, so there is nothing to click
  // and `seek` never gets a missing id.
  if (!record) return html`<span class="kin-chip unknown">Unknown</span>`;
  const person = lineagePerson(state, record);
  return html`<button class="kin-chip" data-focus=${record.id} @click=${() => seek(record.id)}>
    ${personFullName(person, state)} ${isWrittenDown(state, record) ? bloodBadge(person) : nothing}
  </button>`;
}

/**
 * A record that is not written down loses the whole line of badge, level and grades, while name,
 * relation and years stay. A written person with no level reads as Lv 1.
 */
function kinText(state: GameState, person: Person, record: LineageRecord): TemplateResult {
  return html`<span class="kin-text">
    <b>${personFullName(person, state)}</b>
    ${
      isWrittenDown(state, record)
        ? html`<span>${bloodBadge(person)} Lv ${person.level ?? 1} · ${favouredGrades(state, person)}</span>`
        : nothing
    }
    <small>${lineageRelationText(record)} · ${genderMark(record.gender)} · ${lifeSpanText(record)}</small>
  </span>`;
}

export function kinCard(state: GameState, record: LineageRecord | null, seek: (id: string) => void): TemplateResult {
  if (!record) return html`<span class="kin-chip unknown">Unknown</span>`;
  const person = lineagePerson(state, record);
  return html`<button class="kin-card" data-focus=${record.id} @click=${() => seek(record.id)}>
    ${smallFace(state, person, record)} ${kinText(state, person, record)}
  </button>`;
}

/** Whose page it is. */
export function focusCard(state: GameState, record: LineageRecord, openSheet: () => void): TemplateResult {
  const person = lineagePerson(state, record);
  // An article and not a button like `kinCard`, because it holds the Sheet button and buttons must
  // not be nested. It carries `data-focused` where the clickable cards carry `data-focus`.
  return html`<article class="kin-card focus" data-focused=${record.id}>
    ${smallFace(state, person, record)} ${kinText(state, person, record)}
    <span class="seal-mark" title="Whose page this is">本人</span>
    <button class="ghost" data-sheet @click=${openSheet}>Sheet ›</button>
  </article>`;
}

/**
 * Works from the record alone, without the game state, and draws a tablet without asking
 * `likenessOf`. `deadWithoutPlace` hands it straight to `map`, so a second parameter added here
 * would receive the index.
 */
export function tabletRow(record: LineageRecord): TemplateResult {
  const { name, gender, relation, cause } = record;
  return html`<div class="tablet-row">
    ${tablet(record, withoutLikeness(record))}
    <p>
      <b>${name} ${genderMark(gender)}</b> · ${relation}<br />
      <small>${lifeSpanText(record)}${cause ? ` · ${cause}` : nothing}</small>
    </p>
  </div>`;
}
