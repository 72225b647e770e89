/** The way to every duel. */
import { onDemand } from '../shell/on-demand';
import { forSitting } from '../shell/sittings';

export const openDuelScene = forSitting(
  'onEnd',
  onDemand(async () => (await import('./duel-scene')).openDuelScene),
);
