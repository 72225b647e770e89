/** The studio's name before the menu. */
import { html, render } from 'lit-html';

export interface SplashOptions {
  onDone(): void;
}

export function showStudioSplash({ onDone }: SplashOptions): void {
  const splash = document.createElement('div');
  splash.className = 'splash';
  render(html`<img src="./menu/wordmark.png" alt="Pellanor" />`, splash);
  document.body.append(splash);
  requestAnimationFrame(() => splash.classList.add('in'));
  // A tap and the timer both call finish, and a second tap may follow; the flag lets onDone run
  // only once.
  let done = false;
  const finish = (): void => {
    if (done) return;
    done = true;
    splash.classList.add('out');
    setTimeout(() => {
      splash.remove();
      onDone();
    }, 700);
  };
  splash.addEventListener('pointerdown', finish);
  // Untouched, the splash gives way after 3700 ms and calls onDone 700 ms later, at 4400 ms.
  setTimeout(finish, 3700);
}
