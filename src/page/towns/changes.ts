/** What changes about a settlement while the player is in it: its coat with the season, its lord, its fields, and how deep its shadows are. */
import type { Season } from '../../data/world/world-palette';
import { seasonName } from '../../rules/base/calendar';
import type { GameState } from '../../rules/state';
import { getGfxSettings } from '../kit/gfx-settings';
import { allImagesSettled, preloadImages } from '../kit/image-cache';
import type { VillageSceneOptions } from '../shell/contract';
import type { TownStage } from './compose';
import { colourOfLord, landPaths } from './open-town';

/** Returns what is to be called in every frame. */
export function watchChanges(
  { town, ground }: TownStage,
  state: GameState,
  fields: VillageSceneOptions['fields'],
): () => void {
  let newCoat: { season: Season; paths: readonly string[] } | undefined;
  /** It changes once the pictures of the new season are there. */
  const turnSeason = (): void => {
    const next = seasonName(state.day);
    if (next === town.season) return;
    if (newCoat?.season !== next) {
      newCoat = { season: next, paths: landPaths({ ...town, season: next }) };
      preloadImages(newCoat.paths);
    }
    if (!allImagesSettled(newCoat.paths)) return;
    town.season = next;
    ground.repaint();
  };

  let { lordId } = town.village;
  /** It may fall to another house overnight. */
  const changeBanners = (): void => {
    if (town.village.lordId === lordId) return;
    lordId = town.village.lordId;
    town.lordColour = colourOfLord(state, town.village);
  };

  let sown = fields?.look();
  /** What was sown or reaped in a dialog, or has grown overnight. */
  const turnFields = (): void => {
    const look = fields?.look();
    if (look === sown) return;
    sown = look;
    for (const prop of town.village.props) if (prop.kind === 'rice') ground.repaint(prop);
  };

  let { shadowStrength } = getGfxSettings();
  /** They lie in the painted ground, and the player can set them. */
  const turnShadows = (): void => {
    const wanted = getGfxSettings().shadowStrength;
    if (wanted === shadowStrength) return;
    shadowStrength = wanted;
    ground.repaint();
  };

  return () => {
    turnSeason();
    changeBanners();
    turnFields();
    turnShadows();
  };
}
