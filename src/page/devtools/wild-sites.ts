/** Every kind of wild place, in every season. Whoever leaves is back on this page. */
import { html, render } from 'lit-html';
import { SITE_KIND_NAMES } from '../../data/undertakings/wild-sites';
import { DAYS_PER_SEASON, SEASON_NAMES } from '../../rules/base/calendar';
import { enterSite } from '../../rules/game/whereabouts';
import type { SiteKind } from '../../rules/records/sites';
import { listWildSites } from '../../rules/undertakings/site-list';
import { generateWorld } from '../../rules/world/generate';
import { install, installed } from '../shell/installed';
import { enterExplorationScene } from '../sites/enter';
import { beginPreviewLife } from './preview-life';

export function mountWildSites(place: HTMLElement): void {
  // A reload serves for both ways out, the map and the village.
  const goBack = async (): Promise<void> => location.reload();
  const begin = (kind: SiteKind, season: number) => () => {
    // Must be in place before the site is entered. The other installed parts are kept, but the
    // scenes are replaced as a whole by these two.
    install({ ...installed, scenes: { worldmap: goBack, village: goBack } });
    const state = beginPreviewLife();
    // The land is generated from the life's own seed, and has to be there before the sites are
    // listed.
    state.overworld = generateWorld(state.seed).overworld;
    // Season 0 begins on day 0, and each later one a full season further on.
    state.day = season * DAYS_PER_SEASON;
    // Counts on the land having at least one site of each kind; the first one found is taken.
    const site = listWildSites(state).find((each) => each.kind === kind)!;
    // The traveller is first set on the map at the site itself, as if having walked there, and
    // only then enters. The position is copied, so later steps leave the site where it is.
    state.scene = 'worldmap';
    state.worldPos = { ...site.pos };
    enterSite(state, site.id);
    void enterExplorationScene(state);
  };
  render(
    html`<h2>Wild Places</h2>
      ${SEASON_NAMES.map(
        (season, index) => html`<div class="launchers">
          ${(Object.entries(SITE_KIND_NAMES) as [SiteKind, string][]).map(
            ([kind, name]) =>
              html`<button class="ghost" data-wild="${kind}-${index}" @click=${begin(kind, index)}>${name}, ${season.toLowerCase()}</button>`,
          )}
        </div>`,
      )}`,
    place,
  );
}
