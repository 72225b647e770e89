/** Which keys move the player and which one acts; the player may choose them. */
import { readSetting, writeSetting } from '../base/settings-store';

/**
 * The one list that the types, the reading of stored keys and the search for conflicts all follow.
 */
export const KEY_ACTIONS = ['up', 'down', 'left', 'right', 'interact'] as const;
export type KeyAction = (typeof KEY_ACTIONS)[number];
export type MoveAction = Exclude<KeyAction, 'interact'>;
/** The directions that are held down now. */
export type HeldWays = Record<MoveAction, boolean>;
/** One lower-case character for each action. */
type KeyBindings = Record<KeyAction, string>;
/**
 * A conflict names the action that holds the key; nothing has been changed then.
 */
type RebindResult = 'ok' | 'reserved' | { conflict: KeyAction };

const STORAGE_KEY = 'talvo.keys.v1';
const DEFAULT_KEYS: Readonly<KeyBindings> = { up: 'w', down: 's', left: 'a', right: 'd', interact: 'e' };

/**
 * The bindings and the map made from them, always replaced together so that they cannot disagree.
 */
interface Lookup {
  bindings: KeyBindings;
  moves: Map<string, MoveAction>;
}

/**
 * Null until the first question about a key; adopt replaces it on every change.
 */
let current: Lookup | null = null;

/**
 * Starts from the arrow keys, which are fixed, and adds the chosen ones. Keys of the map are lower
 * case, as actionForKey lowers what it looks up.
 */
function lookupOf(bindings: KeyBindings): Lookup {
  const moves = new Map<string, MoveAction>([
    ['arrowup', 'up'],
    ['arrowdown', 'down'],
    ['arrowleft', 'left'],
    ['arrowright', 'right'],
  ]);
  for (const action of KEY_ACTIONS) if (action !== 'interact') moves.set(bindings[action], action);
  return { bindings, moves };
}

/**
 * Each action is judged by itself: {"up":"I","down":"long"} gives 'i' for up and leaves 's' for
 * down.
 */
function storedBindings(): KeyBindings {
  const bindings = { ...DEFAULT_KEYS };
  try {
    const stored: unknown = JSON.parse(readSetting(STORAGE_KEY) ?? '{}');
    for (const action of KEY_ACTIONS) {
      // Stored text may parse to null, which the optional access turns into no key for any action.
      const key = (stored as Partial<Record<KeyAction, unknown>> | null)?.[action];
      if (typeof key === 'string' && key.length === 1) bindings[action] = key.toLowerCase();
    }
  } catch {
    return { ...DEFAULT_KEYS };
  }
  return bindings;
}

function loaded(): Lookup {
  // Storage is read at first use and not on import, which leaves time to set up the settings
  // store.
  current ??= lookupOf(storedBindings());
  return current;
}

/**
 * Every change passes through here, so the stored text and the lookup in memory stay in step.
 */
function adopt(bindings: KeyBindings): void {
  writeSetting(STORAGE_KEY, JSON.stringify(bindings));
  current = lookupOf(bindings);
}

export const getKeyBindings = (): Readonly<KeyBindings> => loaded().bindings;

export const actionForKey = (key: string): MoveAction | undefined => loaded().moves.get(key.toLowerCase());

/**
 * Enter acts under any binding; the chosen key acts in either case.
 */
export function isInteractKey(key: string): boolean {
  const pressed = key.toLowerCase();
  return pressed === 'enter' || pressed === loaded().bindings.interact;
}

/** Only single characters can be bound, so arrows, Enter, Escape, Tab and the space bar keep their meaning. */
export function rebindKey(action: KeyAction, key: string): RebindResult {
  const wanted = key.toLowerCase();
  if (wanted.length !== 1 || wanted === ' ') return 'reserved';
  // The old bindings are copied below and not altered, so a refused key leaves no trace.
  const { bindings } = loaded();
  const conflict = KEY_ACTIONS.find((other) => other !== action && bindings[other] === wanted);
  if (conflict) return { conflict };
  adopt({ ...bindings, [action]: wanted });
  return 'ok';
}

/**
 * Writes the defaults out in full over the stored choice, so they also hold at the next visit.
 */
export const resetKeyBindings = (): void => adopt({ ...DEFAULT_KEYS });
