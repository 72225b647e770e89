/** Choices of events that are played out: by hand, or in words with whoever stands in the way. */
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import type { Challenge } from '../shell/installed';
import { runningGame } from '../shell/live';
import { type ActivityRequest, openActivity } from '../skill/hands/activity';
import { runJobParley } from '../skill/talk/parley';

/** What is asked of a hand at which it has neither help nor hindrance. */
const MIDDLING = 50;

export const playByHand =
  (kind: ActivityRequest['kind']) =>
  ({ title, stat, difficulty, report, close }: Challenge): void => {
    const skill = headEffectiveStats(runningGame())[stat] + MIDDLING - difficulty;
    openActivity({ kind, title, skill, onEnd: report, onClose: close });
  };

/** Whoever loses a close talk has not lost everything. */
export const playInWords = ({ title, label, stat, difficulty, report, close }: Challenge): void =>
  runJobParley({
    title,
    subtitle: label,
    stat,
    difficulty,
    settle: ({ won, degree }) => report(won ? 0.6 + 0.4 * degree : 0.3 * degree),
    onClose: close,
  });
