/** The way to every scene of skill. Their folders hold all that is seen and played there, and are fetched when first needed. */
import { onDemand } from '../shell/on-demand';

export const playParley = onDemand(async () => (await import('./talk/parley')).playParley);
export const runJobParley = onDemand(async () => (await import('./talk/parley')).runJobParley);
export const openActivity = onDemand(async () => (await import('./hands/activity')).openActivity);
export const openHeaveScene = onDemand(async () => (await import('./drills/heave-scene')).openHeaveScene);
export const openBambooScene = onDemand(async () => (await import('./drills/bamboo-scene')).openBambooScene);
export const openWaterfallScene = onDemand(async () => (await import('./drills/waterfall-scene')).openWaterfallScene);
export const openChohanScene = onDemand(async () => (await import('./games/dice-den-scene')).openChohanScene);
export const openGomokuScene = onDemand(async () => (await import('./games/gomoku-scene')).openGomokuScene);
export const openDrinkingScene = onDemand(async () => (await import('./games/drinking-scene')).openDrinkingScene);
export const openPickpocketScene = onDemand(async () => (await import('./stealth/lift-scene')).openPickpocketScene);
export const runJobCaravan = onDemand(async () => (await import('./caravan/caravan')).runJobCaravan);
export const openCourtAudienceScene = onDemand(async () => (await import('./talk/court-scene')).openCourtAudienceScene);
export const openInfiltrationScene = onDemand(
  async () => (await import('./stealth/castle-scene')).openInfiltrationScene,
);
