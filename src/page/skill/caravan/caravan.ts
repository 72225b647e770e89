/** The one way to an escort: for the jobs board, and for a lord who sends his train on the road. */
import type { CaravanRole } from '../../../data/undertakings/caravan';
import { withChance } from '../../../rules/base/rng';
import { headEffectiveStats } from '../../../rules/holdings/stat-bonus';
import type { SceneResultText } from '../../../rules/records/scenes';
import {
  buildCaravanRoute,
  type CaravanSummary,
  chooseCaravanGround,
  createCaravan,
  giveCaravanOrder,
  resolveCaravanStrike,
} from '../../../rules/undertakings/caravan';
import { runningGame } from '../../shell/live';
import { saveGame } from '../../shell/saves';
import { playedOn } from '../../shell/sittings';
import { headFigure } from '../../stage/cast';
import { openCaravanScene } from './caravan-scene';

interface JobCaravan {
  /** A hired guard, or whoever commands the escort. */
  role: CaravanRole;
  title: string;
  subtitle?: string | undefined;
  difficulty: number;
  /** How long the road is. */
  days: number;
  /** Once, when the journey has ended: here its consequences take place and are concluded. `quality` is 0 to 1. */
  settle(quality: number, summary: CaravanSummary): SceneResultText;
  /** After the result has been read: here the days pass. */
  onClose?: (() => void) | undefined;
}

export function runJobCaravan({ role, title, subtitle, difficulty, days, settle, onClose }: JobCaravan): void {
  const state = runningGame();
  const caravan = playedOn(() => {
    const begun = createCaravan(role, { skill: headEffectiveStats(state).strategy, difficulty, days });
    withChance(state, (rng) => buildCaravanRoute(begun, rng));
    return begun;
  });
  saveGame();
  const played = <T>(result: T): T => {
    saveGame();
    return result;
  };
  openCaravanScene({
    title,
    subtitle,
    day: state.day,
    you: headFigure(state),
    caravan,
    chooseGround: (ground) => chooseCaravanGround(caravan, ground),
    giveOrder: (order) => played(withChance(state, (rng) => giveCaravanOrder(caravan, order, rng))),
    meetStrike: (cover) => played(withChance(state, (rng) => resolveCaravanStrike(caravan, cover, rng))),
    settle: (summary) => settle(summary.quality, summary),
    onClose,
  });
}
