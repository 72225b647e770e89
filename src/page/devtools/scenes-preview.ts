/** Opens what a game shows only now and then, with people who exist nowhere else. Nothing is saved. */
import './scenes-preview.css';
import { html, render } from 'lit-html';
import { mountBloodlines } from './bloodlines';
import { mountCaravans, previewCaravan } from './caravan-scenes';
import { mountCastles } from './castles';
import { mountCourtAudience } from './court-audience';
import { mountDrills } from './drills';
import { mountDuels, previewDuel } from './duels';
import { mountElsewhere } from './elsewhere';
import { mountLifts } from './lifts';
import { mountMusicCues } from './music-cues';
import { mountOpenFights } from './open-fights';
import { mountChoices } from './preview-choice';
import { mountQuietHands } from './quiet-hands';
import { mountTalks } from './talk-scenes';
import { mountTavernGames } from './tavern-games';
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
  choices: mountChoices,
  talks: mountTalks,
  court: mountCourtAudience,
  caravans: mountCaravans,
  duels: mountDuels,
  fights: mountOpenFights,
  castles: mountCastles,
  drills: mountDrills,
  lifts: mountLifts,
  games: mountTavernGames,
  wilds: mountWildSites,
  elsewhere: mountElsewhere,
  hands: mountQuietHands,
  bloodlines: mountBloodlines,
  music: mountMusicCues,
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
