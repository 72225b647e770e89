/** Ten slots that the player writes, five autosaves that take turns, and the question before leaving. */
import { html, type TemplateResult } from 'lit-html';
import { LEAVE_UNSAVED_NOTICE } from '../../data/page-notices';
import { dateLabel } from '../../rules/base/calendar';
import { timeAgo } from '../../rules/saves/saved-state';
import { EMBLEM } from '../kit/emblem';
import { live } from '../shell/live';
import { askPlayer, closeModals, openModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import {
  AUTOSAVE_COUNT,
  asideKeys,
  autosaveKey,
  loadSaveRecord,
  readSaveMeta,
  SAVE_SLOT_COUNT,
  saveGame,
  slotKey,
  writeAutosave,
  writeSaveRecord,
} from '../shell/saves';
import { enterScene, stopActiveScenes } from '../shell/scenes';

/**
 * Counts from one, so 3 gives [1, 2, 3]. Manual slots and autosaves both take these numbers for
 * their labels and their keys.
 */
const numbers = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

/** An empty slot can be written, but not read. */
function slotRow(tag: string, key: string, use: 'read' | 'write'): TemplateResult {
  // No meta means an empty slot. The row then shows the empty hint, and in a 'read' list its
  // button is disabled as well.
  const meta = readSaveMeta(key);
  return html`<button class="slot-row" data-slot=${key} ?disabled=${use === 'read' && !meta}>
    <span>${tag}</span>
    ${
      meta
        ? html`<span class="kept">
            <i class="crest" aria-hidden="true">${meta.crest ?? EMBLEM}</i>
            <span>
              <b>${meta.name}</b>
              <small>${meta.sub} · ${dateLabel(meta.day)} · ${timeAgo(meta.ts, Date.now())}</small>
            </span>
          </span>`
        : html`<span class="hint">— empty —</span>`
    }
  </button>`;
}

/**
 * One listener on the modal serves all its rows. A click may land on the crest or the name inside
 * a button, so `closest` climbs to the element that carries the key; a click outside any row finds
 * none and is ignored.
 */
function onSlot(modal: HTMLElement, press: (key: string) => void): void {
  modal.addEventListener('click', (event) => {
    const key = (event.target as Element).closest<HTMLElement>('[data-slot]')?.dataset.slot;
    if (key) press(key);
  });
}

export function openSaveSlots(): void {
  const modal = openModal(
    'Save Game',
    html`<p class="hint">Choose a slot to save your game.</p>
      ${numbers(SAVE_SLOT_COUNT).map((slot) => slotRow(`Slot ${slot}`, slotKey(slot), 'write'))}`,
    { seal: '書', subtitle: '10 keepsake slots' },
  );
  onSlot(modal, async (key) => {
    // The slot is looked up again at the press, not remembered from the drawing of the list. An
    // empty slot skips the question and is written at once.
    if (readSaveMeta(key) && !(await askPlayer('Overwrite this save?', { yes: 'Overwrite', no: 'Keep it' }))) return;
    // After a failed write the list stays open and nothing claims success, so another slot can be
    // tried.
    if (!writeSaveRecord(key)) return;
    closeModals();
    showToast('Game saved.');
  });
}

export function openLoadSlots(): void {
  // Taken once, as the list opens; with none, the whole section is left out. Its rows carry
  // `data-slot` like the others, so the same press handler below serves them, and a record that
  // still cannot be read ends in the notice there.
  const aside = asideKeys();
  const modal = openModal(
    'Load Game',
    html`<p class="hint">Choose a saved game to restore.</p>
      ${numbers(SAVE_SLOT_COUNT).map((slot) => slotRow(`Slot ${slot}`, slotKey(slot), 'read'))}
      <h3 class="section">Autosaves</h3>
      ${numbers(AUTOSAVE_COUNT).map((turn) => slotRow(`Auto ${turn}`, autosaveKey(turn), 'read'))}
      ${
        aside.length
          ? html`<h3 class="section">Put aside</h3>
              ${aside.map(
                (key, i) => html`<button class="slot-row" data-slot=${key}>
                  <span>Aside ${i + 1}</span><span><b>An unreadable game</b><small>Kept as it was found.</small></span>
                </button>`,
              )}`
          : ''
      }`,
    { seal: '読', subtitle: 'Restore a saved game' },
  );
  onSlot(modal, async (key) => {
    const sure = await askPlayer('Load this game? Any unsaved progress in your current game is lost.', {
      yes: 'Load it',
      no: 'Play on',
    });
    if (!sure) return;
    // Read before anything is torn down: if this fails, the current game is still in place and its
    // scenes still run.
    const loaded = loadSaveRecord(key);
    if (!loaded) {
      showToast('That save could not be read.');
      return;
    }
    closeModals();
    // The order matters from here. Scenes stop while the old state is still the live one, and only
    // then is it replaced. `saveGame` and `enterScene` take no state as an argument, so both have
    // to come after the assignment.
    stopActiveScenes();
    live.gameState = loaded;
    saveGame();
    enterScene();
  });
}

/** Offers an autosave before the player leaves by `leave`. */
export function confirmLeave(leave: () => void, question: string): void {
  const modal = openModal(
    'Before You Go',
    html`<p class="event-prompt">
        ${question}<br /><small>Save first? It’s written to an autosave slot (5 rotate).</small>
      </p>
      <div class="event-choices">
        <button class="event-choice" data-leave="save"><span class="choice-label">Save &amp; Leave</span></button>
        <button class="event-choice" data-leave="unsaved">
          <span class="choice-label">Leave Without Saving</span>
        </button>
        <button class="event-choice" data-close><span class="choice-label">Stay</span></button>
      </div>`,
    { seal: '別' },
  );
  modal.addEventListener('click', (event) => {
    const way = (event.target as Element).closest<HTMLElement>('[data-leave]')?.dataset.leave;
    // The Stay button has no `data-leave`, so it ends here and `leave` is not called.
    if (!way) return;
    // A failed autosave keeps the player in the game with the question still open. Leaving without
    // saving is then a choice they make knowingly, since that way skips this write.
    if (way === 'save' && !writeAutosave()) {
      showToast(LEAVE_UNSAVED_NOTICE);
      return;
    }
    closeModals();
    leave();
  });
}
