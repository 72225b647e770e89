/** The wild places around the player, as they are told of on the road. */
import { html, type TemplateResult } from 'lit-html';
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import { distanceBetween } from '../../rules/base/geometry';
import { placeOnMap } from '../../rules/game/whereabouts';
import type { WildSite } from '../../rules/records/sites';
import type { GameState } from '../../rules/state';
import { listWildSites } from '../../rules/undertakings/site-list';
import { doneAt } from '../../rules/undertakings/site-points';
import { nodeNameOrId } from '../../rules/world/places';
import { runningGame } from '../shell/live';
import { openModal } from '../shell/modals';

/**
 * Shows the wild sites closest to the player in a modal, nearest first, up to this many. The state
 * is read once on opening, and the same state serves for the distances and for the discoveries
 * counted in each row.
 */
const SHOWN = 18;

export function openSiteList(): void {
  const state = runningGame();
  const here = placeOnMap(state);
  // Each distance is worked out once and kept beside its site for sorting. The sort works in
  // place, but on the new array from map, so the list it came from keeps its order. Cutting must
  // come after sorting, or near sites could be lost; a shorter list is shown whole.
  const nearest = listWildSites(state)
    .map((site) => ({ site, away: distanceBetween(site.pos, here) }))
    .sort((a, b) => a.away - b.away)
    .slice(0, SHOWN);
  openModal(
    'Beyond the Settlements',
    html`<p class="hint">
        Walk to a marked entrance on the world map. Discoveries, defeated enemies, and unfinished expeditions are saved.
      </p>
      ${nearest.map(({ site }) => siteRow(state, site))}`,
    { seal: '旅' },
  );
}

function siteRow(state: GameState, { id, name, kind, villageId, danger }: WildSite): TemplateResult {
  // Only the number of finished points matters here: 1 reads "1 discovery", 0 reads "0
  // discoveries".
  const found = doneAt(state, id).length;
  return html`<div class="shop-item wordy" data-site=${id}>
    <div class="shop-item-info">
      <span class="shop-name">${name}</span>
      <div class="shop-desc">
        ${SITE_KIND_NAMES[kind]} · near ${nodeNameOrId(state, villageId)} · Danger ${danger}/3 ·
        ${found} ${found === 1 ? 'discovery' : 'discoveries'}
      </div>
    </div>
  </div>`;
}
