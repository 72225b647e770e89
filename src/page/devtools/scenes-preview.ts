/** Opens what a game shows only now and then, with people who exist nowhere else. Nothing is saved. */
import './scenes-preview.css';
import { html, render } from 'lit-html';
import { mountBloodlines } from './bloodlines';
import { mountDuels } from './duels';
import { mountMusicCues } from './music-cues';
import { mountQuietHands } from './quiet-hands';
import { mountTalks } from './talk-scenes';

const app = document.getElementById('app')!;

render(
  html`<main class="scenes-preview">
    <h1>Scene Preview</h1>
    <p class="hint">Dev tooling — launches transient scenes with mock state. Nothing here touches a save.</p>
    <section id="talks"></section>
    <section id="duels"></section>
    <section id="bloodlines"></section>
    <section id="music"></section>
    <section id="hands"></section>
  </main>`,
  app,
);
mountTalks(app.querySelector<HTMLElement>('#talks')!);
mountDuels(app.querySelector<HTMLElement>('#duels')!);
mountBloodlines(app.querySelector<HTMLElement>('#bloodlines')!);
mountMusicCues(app.querySelector<HTMLElement>('#music')!);
mountQuietHands(app.querySelector<HTMLElement>('#hands')!);
