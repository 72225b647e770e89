/**
 * A save as one text. A young game is written plainly; one that has seen half the province is packed, so that
 * the running game, ten slots and five autosaves all fit the browser's storage.
 */
import type { Village } from '../records/world';
import type { GameState } from '../state';
import { packText, unpackText } from './packed-text';
import { type SavedState, type SaveMeta, type SaveSlotRecord, savedStateOf } from './saved-state';

/** Sixteen plain texts of this length still leave room in five million characters. */
const LONGEST_PLAIN = 250_000;
/** Begins a packed text; a plain one begins with a brace. */
const PACKED_MARK = '継';

/** The settlements in which the player is not. Packing them anew is the dear part of a save. */
export interface PackedElsewhere {
  currentVillageId: string;
  day: number;
  json: string;
  packed: string;
}

interface SaveText {
  text: string;
  /** For the next save of the same game. */
  elsewhere: PackedElsewhere | null;
}

/** Everything outside ASCII as an escape, which JSON reads all the same. */
function plainLetters(json: string): string {
  return json.replace(/[^\0-\x7f]/g, (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, '0')}`);
}

/**
 * `meta` is given for slots and autosaves. With `onlyMoved` nothing but the player's place and the clock has changed
 * since `elsewhere` was made, and it is taken as it is.
 */
export function writeSavedText(
  state: GameState,
  dayFraction: number,
  meta: SaveMeta | null,
  elsewhere: PackedElsewhere | null = null,
  onlyMoved = false,
): SaveText {
  const { currentVillageId, day } = state;
  const here = state.villages[currentVillageId];
  const data = savedStateOf(state, dayFraction);
  const near = JSON.stringify({ ...data, villages: here ? { [currentVillageId]: here } : {} });
  const unchanged = onlyMoved && elsewhere?.currentVillageId === currentVillageId && elsewhere.day === day;
  // The place of the current settlement is kept: the order of settlements decides later draws.
  const far = unchanged
    ? elsewhere.json
    : JSON.stringify({ ...state.villages, ...(here && { [currentVillageId]: 0 }) });

  if (near.length + far.length < LONGEST_PLAIN) {
    const json = JSON.stringify(meta ? ({ meta, data } satisfies SaveSlotRecord) : data);
    return { text: plainLetters(json), elsewhere: null };
  }
  const packed = elsewhere?.json === far ? elsewhere.packed : packText(plainLetters(far));
  return {
    text: `${PACKED_MARK}${JSON.stringify(meta)}\n${packed.length}\n${packed}${packText(plainLetters(near))}`,
    elsewhere: { currentVillageId, day, json: far, packed },
  };
}

function headOf(text: string): { meta: SaveMeta | null; farLength: number; start: number } {
  const metaEnd = text.indexOf('\n');
  const headEnd = text.indexOf('\n', metaEnd + 1);
  return {
    meta: JSON.parse(text.slice(PACKED_MARK.length, metaEnd)),
    farLength: Number(text.slice(metaEnd + 1, headEnd)),
    start: headEnd + 1,
  };
}

/** Throws on a text that is no save. */
export function readSavedText(text: string): { meta: SaveMeta | null; data: SavedState } {
  if (!text.startsWith(PACKED_MARK)) {
    const parsed = JSON.parse(text);
    return parsed.meta ? parsed : { meta: null, data: parsed };
  }
  const { meta, farLength, start } = headOf(text);
  const villages: Record<string, Village> = JSON.parse(unpackText(text.slice(start, start + farLength)));
  const data: SavedState = JSON.parse(unpackText(text.slice(start + farLength)));
  return { meta, data: { ...data, villages: Object.assign(villages, data.villages) } };
}

/** Null for a text without one. Reads no more of the save than its head where that is possible. */
export function readSavedMeta(text: string): SaveMeta | null {
  try {
    return text.startsWith(PACKED_MARK) ? headOf(text).meta : (JSON.parse(text).meta ?? null);
  } catch {
    return null;
  }
}
