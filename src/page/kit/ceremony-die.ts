/** A moment of suspense before a result. What the die shows meanwhile is not the roll. */
import { render, type TemplateResult } from 'lit-html';
import type { OutcomeTier } from '../../rules/records/people';
import { hearPage, type PageSoundName } from '../audio/page-sounds';
import { ceremonySuspense } from './ceremony';
import { shieldPress } from './presses';

const FACE_MS = 70;
const LANDS_AFTER_MS = 620;

/** One hears how it went before one has read it. */
const LANDINGS: Readonly<Record<OutcomeTier, PageSoundName>> = {
  'critical-success': 'fortune',
  success: 'fortune',
  mixed: 'landed',
  failure: 'misfortune',
  disaster: 'misfortune',
};

interface CeremonyOptions {
  tier: OutcomeTier;
  /** Shows the result at once. */
  reducedMotion?: boolean;
  seed?: number;
  /** Called once, when the result can be read. */
  onRevealed?(): void;
}

/** Returns what makes the die land at once; a tap on it does the same. */
export function ceremonyDieReveal(
  place: HTMLElement,
  result: TemplateResult,
  { tier, reducedMotion = false, seed = 4, onRevealed }: CeremonyOptions,
): () => void {
  const reveal = (): void => {
    render(result, place);
    hearPage(LANDINGS[tier]);
    onRevealed?.();
  };
  if (reducedMotion) {
    reveal();
    return () => {};
  }

  render(ceremonySuspense(), place);
  hearPage('die');
  const die = place.querySelector('.ceremony-die')!;
  let face = seed * 7 + 13;
  const ticking = setInterval(() => {
    die.textContent = String((face % 100) + 1);
    face += 37;
  }, FACE_MS);
  const rolling = new AbortController();
  const { signal } = rolling;
  const land = (): void => {
    if (signal.aborted) return;
    rolling.abort();
    clearInterval(ticking);
    clearTimeout(landing);
    reveal();
    shieldPress();
  };
  const landing = setTimeout(land, LANDS_AFTER_MS);
  place.querySelector('.ceremony-suspense')!.addEventListener('click', land, { signal });
  // Nobody leaves a dialog before the result can be read: a tap beside the sheet and Escape let the die land, too.
  const landFirst = (event: Event): void => {
    event.stopPropagation();
    land();
  };
  const dialog = place.closest<HTMLElement>('.modal');
  dialog?.addEventListener('click', landFirst, { signal, capture: true });
  dialog?.addEventListener('keydown', (event) => event.key === 'Escape' && landFirst(event), { signal, capture: true });
  return land;
}
