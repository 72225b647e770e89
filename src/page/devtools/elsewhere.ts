/** The way to what needs a page of its own: whole landscapes, rooms and prepared lives. */
import { html, render } from 'lit-html';
import { previewSeed } from './preview-stage';

/**
 * Ends in an open parameter, which the entries below complete with the name of a practice.
 */
const PRACTICE = 'index.html?battleTest&practice=';

/**
 * Each address already holds a question mark, because go adds the seed with an ampersand. An
 * address without one would carry the seed in its path.
 */
const PLACES: Readonly<Record<string, string>> = {
  'The province': 'wmpreview.html?',
  Settlements: 'townpreview.html?',
  Rooms: 'intpreview.html?',
  Events: 'eventpreview.html?',
  Buildings: 'variants.html?',
  'Checks of skill': 'harness.html?',
  'Storm a town': `${PRACTICE}town`,
  'Storm a capital': `${PRACTICE}capital`,
  'A beaten lord, and judgment': `${PRACTICE}duel`,
  'An estate': `${PRACTICE}home`,
  'A veteran’s vow': `${PRACTICE}wanderer`,
  'The hidden war': `${PRACTICE}shinobi`,
};

export function mountElsewhere(root: HTMLElement): void {
  // The seed is read at the click. With seed 12 the settlements open at townpreview.html?&seed=12,
  // where the empty piece before the ampersand is ignored by URLSearchParams.
  const go = (address: string) => () => location.assign(`${address}&seed=${previewSeed()}`);
  render(
    html`<h2><i class="bm-kanji">道</i> Pages of their own</h2>
      <div class="launchers">
        ${Object.entries(PLACES).map(
          ([name, address]) => html`<button class="ghost" data-page=${address} @click=${go(address)}>${name}</button>`,
        )}
      </div>`,
    root,
  );
}
