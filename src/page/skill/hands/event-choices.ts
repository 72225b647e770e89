/** Choices of events that are done by hand: a wound to tend, a pan of sand, a verse, a dance, a ring to toss. */
import { headEffectiveStats } from '../../../rules/holdings/stat-bonus';
import type { Challenge } from '../../shell/installed';
import { runningGame } from '../../shell/live';
import { type ActivityRequest, openActivity } from './activity';

/** What is asked of a hand at which it has neither help nor hindrance. */
const MIDDLING = 50;

export const playByHand =
  (kind: ActivityRequest['kind']) =>
  ({ title, stat, difficulty, report, close }: Challenge): void => {
    const skill = headEffectiveStats(runningGame())[stat] + MIDDLING - difficulty;
    openActivity({ kind, title, skill, onEnd: report, onClose: close });
  };
