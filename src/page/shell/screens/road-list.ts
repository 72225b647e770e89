/** The settlements that the head knows, and the way there: on foot over the map, or by road in days. */
import { html, type TemplateResult } from 'lit-html';
import { type Destination, daysOnTheRoad, knownDomains } from '../../../rules/game/road-list';
import { nodeOf } from '../../../rules/simulation/town-record';
import { isKnownVillage, tileDistance } from '../../../rules/undertakings/places';
import { announceSeason, passDays } from '../clock';
import { addJournal, live } from '../live';
import { closeModals, openModal } from '../modals';
import { showToast } from '../notices';
import { openNextPending, queueNews } from '../pending';
import { enterVillage, leaveBuilding } from '../places';
import { goToWorldMap, leaveVillageToMap, sceneHandles } from '../scenes';
import { saveGame } from '../storage';
import { handleHeadDeath } from './fate';
import { renderHud } from './game-screen';

/** Tiles. Up to here the head walks over the map. */
const WALK_RANGE_TILES = 20;

/**
 * One day gives "1 day"; 0 and 2 give "0 days" and "2 days".
 */
const daysText = (days: number): string => `${days} ${days === 1 ? 'day' : 'days'}`;

/**
 * One heading for each known domain, with its destinations below it. The rows carry their own
 * click handlers, so the window itself needs no listener.
 */
export function openRoadList(): void {
  const state = live.gameState;
  if (!state) return;
  openModal(
    'The Road',
    knownDomains(state).map(
      ({ name, lordName, destinations }) => html`<h3 class="shop-group">${name} — ${lordName}</h3>
        <div class="offers">${destinations.map(destinationRow)}</div>`,
    ),
    { seal: '旅', subtitle: 'Visited settlements — discover new towns by walking the world map', wide: true },
  );
}

/**
 * The row of the place where the head already is stays in the list but is disabled, and says so in
 * place of distance and days.
 */
function destinationRow({ villageId, name, kind, isHere, ri, days }: Destination): TemplateResult {
  return html`<button class="offer" data-travel=${villageId} ?disabled=${isHere} @click=${() => setOut(villageId)}>
    <span><b>${name}</b><small>${kind}</small></span>
    <span>${isHere ? 'You are here' : html`<small>${ri} ri · ${daysText(days)}</small>Travel ›`}</span>
  </button>`;
}

/**
 * Decides between walking over the map and travelling by road. An unknown settlement is refused
 * silently, and a head in the wilds or on a battlefield gets a notice while the list stays open,
 * because the windows are closed only after these checks.
 */
async function setOut(villageId: string): Promise<void> {
  const state = live.gameState;
  const node = state && nodeOf(state, villageId);
  if (!node || !isKnownVillage(state, villageId)) return;
  if (state.scene === 'exploration' || state.scene === 'battlefield') {
    showToast('Return to the road before setting out for another town.');
    return;
  }
  closeModals();
  // Each step out takes the place of the one before, which is never seen.
  if (state.inside) leaveBuilding();
  // Stays undefined when the head is neither on the estate nor in a village; awaiting it below
  // then passes straight on.
  let map: Promise<void> | undefined;
  if (state.scene === 'estate') map = goToWorldMap();
  else if (state.scene === 'village') map = leaveVillageToMap();
  // A distance of exactly 20 tiles is still walked; anything above it goes by road, and there the
  // map is not waited for.
  if (tileDistance(state.worldPos, node.pos) > WALK_RANGE_TILES) {
    travelByRoad(villageId);
    return;
  }
  // The handle of the world map is set only once its scene has begun, so travelTo has to come
  // after this wait.
  await map;
  sceneHandles.worldMap?.travelTo(villageId);
}

/** The days go by on the road; what they bring is told at the end of it. */
export function travelByRoad(villageId: string): void {
  // Checked here again, since this function is exported and can be called without setOut.
  const state = live.gameState;
  const node = state && nodeOf(state, villageId);
  if (!node || !isKnownVillage(state, villageId)) return;
  // Reckoned while worldPos is still the place of departure; it is overwritten further down.
  const days = daysOnTheRoad(state, node.pos);
  // Kept from before the days pass, so that announceSeason can compare the day of departure with
  // the day of arrival.
  const from = state.day;
  const news = passDays(days, true);
  // A copy, so that a later change to the head's position does not move the settlement's own
  // record.
  state.worldPos = { ...node.pos };
  addJournal(`The road to ${node.name} — ${daysText(days)} of travel.`);
  // A head who died on the way enters no village and gets no other news: the journey is saved as
  // it stands, and the death is dealt with at once.
  if (news.headDied) {
    saveGame();
    renderHud();
    handleHeadDeath();
    return;
  }
  enterVillage(villageId);
  announceSeason(from);
  // The news must be in the queue before openNextPending looks for something to open.
  queueNews(news);
  openNextPending();
}
