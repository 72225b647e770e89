/** Choices of events that are played out: by hand or back, in words, or with a blade that only bruises. */
import { buildPlayerFighterSpec, duelFoeFromNpc } from '../../rules/combat/fighters';
import { courtedNpcHere } from '../../rules/days/events/festivals';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import { openDuelScene } from '../duel/enter';
import type { Challenge } from '../shell/installed';
import { runningGame } from '../shell/live';
import { boutPlayedOn } from '../shell/sittings';
import { openActivity, openHeaveScene, runJobParley } from '../skill/enter';
import type { ActivityRequest } from '../skill/hands/activity';
import { headFigure } from '../stage/cast';

/** What is asked of a hand at which it has neither help nor hindrance. */
const MIDDLING = 50;

export const playByHand =
  (kind: ActivityRequest['kind']) =>
  ({ title, stat, difficulty, place, report, close }: Challenge): void => {
    const state = runningGame();
    const skill = headEffectiveStats(state)[stat] + MIDDLING - difficulty;
    openActivity({ kind, title, place, skill, day: state.day, onEnd: report, onClose: close });
  };

const HEAVES = 5;

/** The stronger the head, the slower the beat. */
export function playByLabour({ title, label, stat, difficulty, report, close }: Challenge): void {
  const state = runningGame();
  openHeaveScene({
    title,
    subtitle: label,
    reps: HEAVES,
    difficulty: Math.max(0, difficulty - headEffectiveStats(state)[stat] / 3),
    figure: headFigure(state),
    onEnd: report,
    onClose: close,
  });
}

/** Whoever loses a close talk has not lost everything. */
export function playInWords({ title, label, eventId, stat, difficulty, talk, report, close }: Challenge): void {
  const { party, mode, setting } = talk ?? {};
  runJobParley({
    title,
    subtitle: label,
    stat,
    difficulty,
    mode,
    setting,
    against: party
      ? {
          ...makeStandInNpc(eventId, party.name, party.role, difficulty, party.age),
          ...(party.spriteKey && { spriteKey: party.spriteKey }),
        }
      : courtedNpcHere(runningGame()),
    settle: ({ won, degree }) => report(won ? 0.6 + 0.4 * degree : 0.3 * degree),
    onClose: close,
  });
}

/** Until one of them yields; nobody is hurt for long. Only a festival puts wood into their hands. */
export function playWithBlades({ title, eventId, difficulty, report, close }: Challenge): void {
  const state = runningGame();
  openDuelScene({
    ...boutPlayedOn(),
    title,
    arena: eventId === 'night-robbery' ? 'street' : 'grove',
    mode: 'yield',
    withBokken: eventId === 'festival-harvest',
    day: state.day,
    player: buildPlayerFighterSpec(state, { steel: false }),
    foe: duelFoeFromNpc(state, makeStandInNpc(eventId, 'The challenger', 'talvo', difficulty, 35)),
    onEnd: ({ winner }) => report(winner === 'player' ? 0.95 : 0.1),
    onClose: close,
  });
}
