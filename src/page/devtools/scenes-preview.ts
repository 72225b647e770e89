/** Opens what a game shows only now and then, with people who exist nowhere else. Nothing is saved. */
import './scenes-preview.css';
import { html, render } from 'lit-html';
import { mountBloodlines } from './bloodlines';
import { mountCaravans } from './caravan-scenes';
import { mountCastles } from './castles';
import { mountCourtAudience } from './court-audience';
import { mountDrills } from './drills';
import { mountDuels } from './duels';
import { mountLifts } from './lifts';
import { mountMusicCues } from './music-cues';
import { mountOpenFights } from './open-fights';
import { mountQuietHands } from './quiet-hands';
import { mountTalks } from './talk-scenes';
import { mountTavernGames } from './tavern-games';
import { mountWildSites } from './wild-sites';

/** In their order on the page; each by the id of its section. */
const SECTIONS: Readonly<Record<string, (root: HTMLElement) => void>> = {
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
