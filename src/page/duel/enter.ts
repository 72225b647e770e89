/** The way to every duel. */
import { onDemand } from '../shell/on-demand';

export const openDuelScene = onDemand(async () => (await import('./duel-scene')).openDuelScene);
