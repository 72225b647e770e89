/** The way to every scene of skill. Their folders hold all that is seen and played there, and are fetched when first needed. */
import { onDemand } from '../shell/on-demand';
import { forSitting } from '../shell/sittings';

/**
 * The string names the callback in the scene's own options, so renaming that callback means
 * changing it here too. The import stands inside a function, so this module can load without
 * pulling in the parley.
 */
export const playParley = forSitting(
  'settle',
  onDemand(async () => (await import('./talk/parley')).playParley),
);
/**
 * Shares its module with playParley; the module system evaluates it once, whichever is asked for
 * first.
 */
export const runJobParley = forSitting(
  'settle',
  onDemand(async () => (await import('./talk/parley')).runJobParley),
);
export const openActivity = forSitting(
  'onEnd',
  onDemand(async () => (await import('./hands/activity')).openActivity),
);
export const openHeaveScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./drills/heave-scene')).openHeaveScene),
);
export const openBambooScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./drills/bamboo-scene')).openBambooScene),
);
/**
 * The 'onEnd' here is the callback that receives the mean worth of the breaths.
 */
export const openWaterfallScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./drills/waterfall-scene')).openWaterfallScene),
);
/**
 * Goes through onDemand alone, with no callback named for a sitting; the drinking and infiltration
 * scenes do the same.
 */
export const openChohanScene = onDemand(async () => (await import('./games/dice-den-scene')).openChohanScene);
export const openGomokuScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./games/gomoku-scene')).openGomokuScene),
);
export const openDrinkingScene = onDemand(async () => (await import('./games/drinking-scene')).openDrinkingScene);
export const openPickpocketScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./stealth/lift-scene')).openPickpocketScene),
);
export const runJobCaravan = forSitting(
  'settle',
  onDemand(async () => (await import('./caravan/caravan')).runJobCaravan),
);
export const openCourtAudienceScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./talk/court-scene')).openCourtAudienceScene),
);
export const openInfiltrationScene = onDemand(
  async () => (await import('./stealth/castle-scene')).openInfiltrationScene,
);
