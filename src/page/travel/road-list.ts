/** The settlements that the head knows, and the way there: on foot over the map, or by road in days. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { daysText } from '../../rules/base/calendar';
import { type Destination, daysOnTheRoad, knownDomains } from '../../rules/game/road-list';
import { arriveByRoad, placeOnMap, takeToTheRoad } from '../../rules/game/whereabouts';
import type { WorldNode } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { findWildSite } from '../../rules/undertakings/site-list';
import { isKnownVillage, nodeOf, tileDistance, wayTo } from '../../rules/world/places';
import { announceSeason, passDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { live } from '../shell/live';
import { queueNews } from '../shell/matters';
import { closeModals, openModal } from '../shell/modals';
import { showToast } from '../shell/notices';
import { saveGame } from '../shell/saves';
import { enterScene, sceneHandles } from '../shell/scenes';
import { enterVillage } from '../towns/enter';

/** Tiles. Up to here the head walks over the map. */
const WALK_RANGE_TILES = 20;

/** `sought` is where he is sent: the way there stands first when he has never been there. */
export function openRoadList(sought = ''): void {
  const state = live.gameState;
  if (!state) return;
  const unseen = isKnownVillage(state, sought) ? undefined : nodeOf(state, sought);
  openModal(
    'The Road',
    html`${unseen ? html`<div class="offers">${unseenRow(state, unseen)}</div>` : nothing}
      ${knownDomains(state).map(
        ({ name, lordName, destinations }) => html`<h3 class="shop-group">${name} — ${lordName}</h3>
          <div class="offers">${destinations.map(destinationRow)}</div>`,
      )}`,
    { seal: '旅', subtitle: 'Visited settlements — discover new towns by walking the world map', wide: true },
  );
}

const unseenRow = (state: GameState, { villageId, name, pos }: WorldNode): TemplateResult =>
  html`<button class="offer" data-go=${villageId} @click=${() => setOut(villageId)}>
    <span><b>${name}</b><small>You have never been there</small></span>
    <span><small>${wayTo(placeOnMap(state), pos)}</small>Over the map ›</span>
  </button>`;

function destinationRow({ villageId, name, kind, isHere, ri, days }: Destination): TemplateResult {
  return html`<button class="offer" data-travel=${villageId} ?disabled=${isHere} @click=${() => setOut(villageId)}>
    <span><b>${name}</b><small>${kind}</small></span>
    <span>${isHere ? 'You are here' : html`<small>${ri} ri · ${daysText(days)}</small>Travel ›`}</span>
  </button>`;
}

export const isByRoad = (state: GameState, { villageId, pos }: WorldNode): boolean =>
  isKnownVillage(state, villageId) && tileDistance(placeOnMap(state), pos) > WALK_RANGE_TILES;

/** The settlement by which one goes to a wild place; nothing where it can be walked to. */
function siteByRoad(state: GameState, siteId: string): WorldNode | undefined {
  const town = nodeOf(state, findWildSite(state, siteId)?.villageId ?? '');
  return town && isByRoad(state, town) ? town : undefined;
}

/** Days go by on a road that the head knows. The way to a place where he has never been is walked over the map. */
export async function setOut(villageId: string): Promise<void> {
  const state = live.gameState;
  const node = state && nodeOf(state, villageId);
  if (!node || !leave(state)) return;
  if (isByRoad(state, node)) {
    await travelByRoad(state, node);
    return;
  }
  await showMap();
  sceneHandles.worldMap?.travelTo(villageId);
}

/** To the entrance of a wild place, over the map; where it is days away, first to the settlement that it lies beside. */
export async function setOutForSite(siteId: string): Promise<void> {
  const state = live.gameState;
  const town = state && siteByRoad(state, siteId);
  if (town) {
    await setOut(town.villageId);
    return;
  }
  if (!state || !leave(state)) return;
  await showMap();
  sceneHandles.worldMap?.travelToSite(siteId);
}

function isFreeToGo({ scene }: GameState): boolean {
  if (scene !== 'exploration' && scene !== 'battlefield') return true;
  showToast('Return to the road before setting out for another town.');
  return false;
}

function leave(state: GameState): boolean {
  if (!isFreeToGo(state)) return false;
  closeModals();
  takeToTheRoad(state);
  return true;
}

async function showMap(): Promise<void> {
  if (sceneHandles.worldMap) return;
  saveGame();
  await enterScene();
}

/** All the days go by on the road, whatever they bring: it is told in the town. Only death ends the way early. */
async function travelByRoad(state: GameState, node: WorldNode): Promise<void> {
  const days = daysOnTheRoad(state, node.pos);
  const from = state.day;
  while (state.day < from + days && state.person.alive) queueNews(passDays(from + days - state.day, true));
  arriveByRoad(state, node);
  conclude({ journal: [`The road to ${node.name} — ${daysText(days)} of travel.`] });
  await (state.person.alive ? enterVillage(node.villageId) : enterScene());
  announceSeason(from);
}
