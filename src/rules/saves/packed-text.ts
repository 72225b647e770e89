/**
 * Long texts made short enough for the browser's storage. Every phrase met so far gets a number, and the
 * number is written as one character. Saves repeat themselves so much that a tenth of the length remains.
 */

/** Plain ASCII; the caller escapes everything else. */
const ALPHABET = 128;
/** Characters a storage keeps as they are: no controls, no halves of pairs, none at the very end. */
const FIRST_CHAR = 0x20;
const BEFORE_PAIRS = 0xd800 - FIRST_CHAR;
const AFTER_PAIRS = 0xe000;
const PHRASES = BEFORE_PAIRS + 0xfe00 - AFTER_PAIRS;

/** Four places for every phrase, so that a free one is always near. */
const TABLE_BITS = 18;
const TABLE_SIZE = 1 << TABLE_BITS;
const CHUNK = 8192;

let table: { keys: Int32Array; values: Uint16Array } | undefined;

const charOf = (phrase: number): number =>
  phrase < BEFORE_PAIRS ? FIRST_CHAR + phrase : AFTER_PAIRS + phrase - BEFORE_PAIRS;
const phraseOf = (char: number): number => (char < AFTER_PAIRS ? char - FIRST_CHAR : char - AFTER_PAIRS + BEFORE_PAIRS);

export function packText(text: string): string {
  if (text === '') return '';
  table ??= { keys: new Int32Array(TABLE_SIZE), values: new Uint16Array(TABLE_SIZE) };
  const { keys, values } = table;
  keys.fill(-1);
  const packed: string[] = [];
  const chunk = new Uint16Array(CHUNK);
  let filled = 0;
  const write = (phrase: number): void => {
    chunk[filled++] = charOf(phrase);
    if (filled < CHUNK) return;
    packed.push(String.fromCharCode(...chunk));
    filled = 0;
  };

  let known = ALPHABET;
  let phrase = text.charCodeAt(0);
  for (let i = 1; i < text.length; i++) {
    const char = text.charCodeAt(i);
    const key = phrase * ALPHABET + char;
    let place = Math.imul(key, 0x9e3779b1) >>> (32 - TABLE_BITS);
    let found = keys[place]!;
    while (found !== key && found !== -1) {
      place = (place + 1) & (TABLE_SIZE - 1);
      found = keys[place]!;
    }
    if (found === key) {
      phrase = values[place]!;
      continue;
    }
    write(phrase);
    if (known < PHRASES) {
      keys[place] = key;
      values[place] = known++;
    }
    phrase = char;
  }
  write(phrase);
  packed.push(String.fromCharCode(...chunk.subarray(0, filled)));
  return packed.join('');
}

/** Throws on a text that was not packed here. */
export function unpackText(packed: string): string {
  if (packed === '') return '';
  const phrases: string[] = Array.from({ length: ALPHABET }, (_, char) => String.fromCharCode(char));
  let last = phrases[phraseOf(packed.charCodeAt(0))];
  if (last === undefined) throw new Error('not a packed text');
  const texts = [last];
  for (let i = 1; i < packed.length; i++) {
    const number = phraseOf(packed.charCodeAt(i));
    // A phrase may be used in the very step that names it; it then begins and ends with the same letter.
    const phrase: string | undefined = phrases[number] ?? (number === phrases.length ? last + last[0] : undefined);
    if (phrase === undefined) throw new Error('not a packed text');
    if (phrases.length < PHRASES) phrases.push(last + phrase[0]);
    texts.push(phrase);
    last = phrase;
  }
  return texts.join('');
}
