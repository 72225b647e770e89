/**
 * The player's saves in the browser's storage: the running game, ten slots and five autosaves that take turns.
 * A storage that refuses is told once and never stops the game.
 */
import { SAVE_REFUSED_NOTICE, UNREADABLE_SAVE_NOTICE } from '../../data/page-notices';
import { normalizeLoadedState } from '../../rules/saves/normalize-save';
import { type SavedState, type SaveMeta, saveMetaOf } from '../../rules/saves/saved-state';
import { type PackedElsewhere, readSavedMeta, readSavedText, writeSavedText } from '../../rules/saves/saved-text';
import type { GameState } from '../../rules/state';
import { live, MORNING } from './live';
import { tellPlayer } from './modals';
import { showToast } from './notices';
import { isBattleTest } from './page-mode';

const SAVE_KEY = 'talvo.save.v1';
export const SAVE_SLOT_COUNT = 10;
export const AUTOSAVE_COUNT = 5;
const AUTOSAVE_NEXT_KEY = 'talvo.autoNext';
/** Running games that could not be read are kept under this and a number. */
const ASIDE_KEY = 'talvo.aside.';
const SAVE_DELAY_MS = 800;

export const slotKey = (slot: number): string => `talvo.slot.${slot}`;
export const autosaveKey = (turn: number): string => `talvo.auto.${turn}`;

let elsewhere: PackedElsewhere | null = null;
let waiting: { timer: number; onlyMoved: boolean } | null = null;
let refusing = false;
/** The window that wrote last owns the running game; its mark stands under this key. */
const WINDOW_KEY = 'talvo.window';
let mark: string | null = null;
/** Another window plays on; this one writes no more. */
let yielded = false;

function readText(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/**
 * Safari gives every letter two bytes of its five million, unless the text was made of narrow letters only. A plain
 * save holds no others, but was put together from some that did.
 */
const madeAnew = (text: string): string => new TextDecoder().decode(new TextEncoder().encode(text));

function writeText(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text.startsWith('{') ? madeAnew(text) : text);
    refusing = false;
    return true;
  } catch (fault) {
    console.warn('[save] refused', key, text.length, fault);
    if (!refusing) showToast(SAVE_REFUSED_NOTICE);
    refusing = true;
    return false;
  }
}

const mayWrite = (): boolean => live.gameState !== null && !yielded && !isBattleTest();

/** Writes the running game now. False when it was not written. */
export function saveGame(): boolean {
  return writeRunning(false);
}

/** The same in the midst of a fight, every few moments: nothing has changed in other settlements since it began. */
export function saveFight(): boolean {
  return writeRunning(true);
}

function writeRunning(onlyMoved: boolean): boolean {
  if (!mayWrite()) return false;
  if (mark === null) markWindow();
  const saved = writeSavedText(live.gameState!, live.dayFraction, null, elsewhere, onlyMoved);
  elsewhere = saved.elsewhere;
  return writeText(SAVE_KEY, saved.text);
}

function markWindow(): void {
  const own = `${Date.now()}-${Math.random()}`;
  if (writeText(WINDOW_KEY, own)) mark = own;
}

/** Writes the running game in a moment; further calls until then change nothing. */
export function saveSoon(): void {
  queueSave(false);
}

/** The same for a step of the player, which happens too often to write the whole province down. */
export function saveStep(): void {
  queueSave(true);
}

function queueSave(onlyMoved: boolean): void {
  if (waiting) {
    waiting.onlyMoved &&= onlyMoved;
    return;
  }
  waiting = { timer: window.setTimeout(savePending, SAVE_DELAY_MS), onlyMoved };
}

function savePending(): void {
  const onlyMoved = waiting?.onlyMoved ?? true;
  clearTimeout(waiting?.timer);
  waiting = null;
  writeRunning(onlyMoved);
}

/** For a page that may not come back: what waits is written, and the hour with it. */
export function saveBeforeHiding(): void {
  savePending();
}

export const hasRunningSave = (): boolean => readText(SAVE_KEY) !== null;

export function removeRunningSave(): void {
  try {
    localStorage.removeItem(SAVE_KEY);
  } catch {
    // A closed storage holds no save either.
  }
}

/** The game of a save, with its time of day set; the caller makes it the running one. Null when it cannot be read. */
function revive(data: SavedState): GameState | null {
  const state = normalizeLoadedState(data);
  if (state) live.dayFraction = typeof data.dayFraction === 'number' ? data.dayFraction : MORNING;
  return state;
}

function reviveText(text: string): GameState | null {
  try {
    return revive(readSavedText(text).data);
  } catch (fault) {
    console.warn('[save] unreadable', fault);
    return null;
  }
}

/** A running game that cannot be read is put aside before a new one can take its place. */
export function loadRunningSave(): GameState | null {
  const text = readText(SAVE_KEY);
  if (text === null) return null;
  const state = reviveText(text);
  if (!state) putAside(text);
  return state;
}

function putAside(text: string): void {
  // Room is made first: there may be none for two copies.
  removeRunningSave();
  if (writeText(ASIDE_KEY + (asideKeys().length + 1), text)) {
    tellPlayer('A Torn Record', UNREADABLE_SAVE_NOTICE, '記');
  } else writeText(SAVE_KEY, text);
}

/** The games that were put aside; a later version may read them. */
export function asideKeys(): string[] {
  const keys: string[] = [];
  for (let n = 1; readText(ASIDE_KEY + n) !== null; n++) keys.push(ASIDE_KEY + n);
  return keys;
}

/** Keeps the running game under a key of its own. False when it was not written; whoever asks for it is told each time. */
export function writeSaveRecord(key: string): boolean {
  if (!mayWrite()) return false;
  refusing = false;
  const meta = saveMetaOf(live.gameState, Date.now());
  return writeText(key, writeSavedText(live.gameState!, live.dayFraction, meta, elsewhere).text);
}

export function readSaveMeta(key: string): SaveMeta | null {
  const text = readText(key);
  return text === null ? null : readSavedMeta(text);
}

export function loadSaveRecord(key: string): GameState | null {
  const text = readText(key);
  return text === null ? null : reviveText(text);
}

/** Writes the next autosave in turn, over the oldest. */
export function writeAutosave(): boolean {
  if (isBattleTest()) return true;
  const turn = ((Number(readText(AUTOSAVE_NEXT_KEY)) || 0) % AUTOSAVE_COUNT) + 1;
  return writeSaveRecord(autosaveKey(turn)) && writeText(AUTOSAVE_NEXT_KEY, String(turn));
}

/**
 * Two windows of one game would write over each other. The one that began last goes on; the other is told, also when it
 * slept meanwhile and comes back as it was. One without a game has nothing to lose, but must take the record anew.
 */
export function watchOtherWindows(onTaken: () => void): void {
  const look = (): void => {
    const owner = readText(WINDOW_KEY);
    if (owner === null || owner === mark) return;
    mark = null;
    if (yielded || !live.gameState || isBattleTest()) return;
    yielded = true;
    onTaken();
  };
  addEventListener('storage', ({ key }) => key === WINDOW_KEY && look());
  addEventListener('pageshow', ({ persisted }) => persisted && mark !== null && look());
}
