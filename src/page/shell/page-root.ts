/** The one place on the page where whole screens stand: a menu, the founding of a house, or the game. */
import { nothing, render } from 'lit-html';
import { keyed } from 'lit-html/directives/keyed.js';

export function appRoot(): HTMLElement {
  const root = document.getElementById('app');
  if (!root) throw new Error('#app missing');
  return root;
}

/** A screen with all its elements new, also when the same one was there before. */
export function showScreen(screen: unknown): HTMLElement {
  const root = appRoot();
  render(keyed({}, screen), root);
  return root;
}

export function clearScreen(): HTMLElement {
  document.body.classList.remove('ingame');
  return showScreen(nothing);
}
