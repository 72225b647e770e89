/** Lessons that other houses give beside their trade: the monk over the classics, a lord over the ordering of men. */
import { html, nothing } from 'lit-html';
import { currentLordId } from '../../rules/crime/crime-record';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import type { Section } from '../shell/installed';
import { trainButtons } from './training';

/**
 * Adds lessons to other venues: learning with the monk, politics and strategy with the lord. Both
 * sections end in `trainButtons`, and the lord's also passes along a reason for refusal where
 * there is one.
 */
export const monksInstruction: Section = (state, redraw) =>
  html`<h3 class="shop-group">The monk’s instruction</h3>
    <p class="hint">Sit with the monk over the classics — letters and stillness, a week at a time.</p>
    ${trainButtons(state, ['learning'], redraw)}`;

/** What a lord must think of the head before he teaches. */
const TUTELAGE_BOND = 70;

export const lordsTutelage: Section = (state, redraw) => {
  const faction = state.factions.find(({ id }) => id === currentLordId(state));
  // At a court the section is left out entirely. When no faction is found it goes on, with "The
  // lord" as the name.
  if (faction?.kind === 'court') return nothing;
  const lord = state.npcs.find(({ alive, role }) => alive && role === 'lord');
  const name = faction?.lordName ?? 'The lord';
  const gender = genderOfRuler(faction);
  // A missing lord is reported before a weak bond. A bond of 69 is refused and 70 is enough; null
  // means he will teach, and then his invitation is shown.
  const refusal = !lord
    ? 'No lord holds court here to teach you.'
    : lord.bond < TUTELAGE_BOND
      ? `${name} tutors only a trusted confidant (bond ${TUTELAGE_BOND}+ — yours: ${lord.bond}).`
      : null;
  return html`<h3 class="shop-group">${wordsOf(gender, 'The lord’s tutelage')}</h3>
    ${
      refusal
        ? nothing
        : html`<p class="hint">
            ${name} ${wordsOf(gender, 'takes you into his confidence — a contest of statecraft and command at his own side. His instruction is worth many a common drill.')}
          </p>`
    }
    ${trainButtons(state, ['politics', 'strategy'], redraw, { refusal, lord: gender })}`;
};
