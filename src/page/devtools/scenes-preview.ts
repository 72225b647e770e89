/** Opens what a game shows only now and then, with people who exist nowhere else. Nothing is saved. */
import './scenes-preview.css';
import { html, render } from 'lit-html';
import { mountBloodlines } from './bloodlines';
import { mountMusicCues } from './music-cues';

const app = document.getElementById('app')!;

render(
  html`<main class="scenes-preview">
    <h1>Scene Preview</h1>
    <p class="hint">Dev tooling — launches transient scenes with mock state. Nothing here touches a save.</p>
    <section id="bloodlines"></section>
    <section id="music"></section>
  </main>`,
  app,
);
mountBloodlines(app.querySelector<HTMLElement>('#bloodlines')!);
mountMusicCues(app.querySelector<HTMLElement>('#music')!);
