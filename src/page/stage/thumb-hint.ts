/** What is told of a scene on a screen without keys. */

const OF_KEYS =
  / Keyboard: [^.]+\.| You can also hold Space[^.]*\.| or press Space| \(or Space\)| \/ Space|, or use the arrow keys| or keys 1–3/g;

let touch: MediaQueryList | undefined;

export const withoutKeys = (hint: string): string => hint.replace(OF_KEYS, '');

/** The hint as the player at this screen needs it. */
export function hintHere(hint: string): string {
  touch ??= matchMedia('(hover: none)');
  return touch.matches ? withoutKeys(hint) : hint;
}
