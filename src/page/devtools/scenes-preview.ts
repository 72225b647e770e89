/** Opens what a game shows only now and then, with people who exist nowhere else. Nothing is saved. */
import './scenes-preview.css';
import { html, render } from 'lit-html';
import { mountBloodlines } from './bloodlines';
import { mountCastles } from './castles';
import { mountDuels, mountModelDuels, previewDuel } from './duels';
import { mountElsewhere } from './elsewhere';
import { mountMusicCues } from './music-cues';
import { mountOpenFights } from './open-fights';
import { mountFigures, mountHeroes } from './parleys';
import { mountQuietHands } from './quiet-hands';
import { mountDuties, mountParleys, mountTavernGames, mountTraining, previewCaravan } from './skill-scenes';
import { mountWildSites } from './wild-sites';

declare global {
  interface Window {
    /** For scripted checks of every arena and every ground. */
    __preview?: { duel: typeof previewDuel; caravan: typeof previewCaravan };
  }
}

window.__preview = { duel: previewDuel, caravan: previewCaravan };

/** In their order on the page; each by the id of its section. */
const SECTIONS: Readonly<Record<string, (root: HTMLElement) => void>> = {
  bloodlines: mountBloodlines,
  parleys: mountParleys,
  training: mountTraining,
  duties: mountDuties,
  games: mountTavernGames,
  duels: mountDuels,
  figures: mountFigures,
  heroes: mountHeroes,
  models: mountModelDuels,
  music: mountMusicCues,
  fights: mountOpenFights,
  castles: mountCastles,
  wilds: mountWildSites,
  hands: mountQuietHands,
  elsewhere: mountElsewhere,
};

const app = document.getElementById('app')!;

render(
  html`<main class="scenes-preview">
    <h1>Scene Preview</h1>
    <p class="hint">Dev tooling — launches transient scenes with mock state. Nothing here touches a save.</p>
    ${Object.keys(SECTIONS).map((id) => html`<section id=${id}></section>`)}
  </main>`,
  app,
);
for (const [id, mount] of Object.entries(SECTIONS)) mount(document.getElementById(id)!);
