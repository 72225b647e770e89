/** Work for pay, whoever gives it: it is played with blade, tongue, back or on the road, as its skill asks. */
import { JOB_ARENAS, JOB_TALKS, type JobPosting, STAT_KANJI } from '../../data/venues/jobs';
import { tierFromScore } from '../../rules/base/outcomes';
import { withChance } from '../../rules/base/rng';
import { applyDuelOutcome } from '../../rules/combat/duel-outcome';
import { buildPlayerFighterSpec, duelFoeFromNpc } from '../../rules/combat/fighters';
import { recordDuel } from '../../rules/holdings/sword-career';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { OutcomeTier } from '../../rules/records/people';
import type { ParleySummary, SceneResultText } from '../../rules/records/scenes';
import { heavesIn, statCategory, tierFromDuel, tierFromParley } from '../../rules/venues/jobs';
import { openDuelScene } from '../duel/enter';
import { spendDays } from '../shell/clock';
import { tallyDeeds } from '../shell/experience';
import { runningGame } from '../shell/live';
import { boutPlayedOn } from '../shell/sittings';
import { openHeaveScene, runJobCaravan, runJobParley } from '../skill/enter';
import { headFigure } from '../stage/cast';

type Work = Pick<JobPosting, 'id' | 'name' | 'stat' | 'difficulty' | 'days' | 'blurb'>;

interface WorkPlay {
  /** On the road with a train: as one of its guards, or at the head of them. */
  escort?: 'guard' | 'command' | false;
  /** Once, at the end of play. Blades have left their own wounds by then; any other work may still hurt. */
  settle(tier: OutcomeTier, mayHarm: boolean): SceneResultText;
  /** When the result has been read and the days have passed. */
  onDone(): void;
}

/** Strength is spent before. The days of the work pass after it, if the head lives. */
export function playWork(work: Work, { escort, settle, onDone }: WorkPlay): void {
  const { id, name: title, blurb: subtitle, stat, difficulty, days } = work;
  const state = runningGame();
  const byScore = (score: number): SceneResultText => settle(tierFromScore(score), true);
  const onClose = (): void => {
    if (state.person.alive) spendDays(days);
    onDone();
  };
  if (escort) {
    runJobCaravan({ role: escort, title, subtitle, difficulty, days, settle: byScore, onClose });
    return;
  }
  const kind = statCategory(stat);
  if (kind === 'combat') crossBlades(work, settle, onClose);
  else if (kind === 'social') {
    const settleTalk = (end: ParleySummary): SceneResultText => settle(tierFromParley(end), true);
    runJobParley({ title, subtitle, stat, difficulty, ...JOB_TALKS[id], settle: settleTalk, onClose });
  } else {
    const glyph = STAT_KANJI[stat] ?? '力';
    const figure = headFigure(state);
    openHeaveScene({
      title,
      subtitle,
      reps: heavesIn(days),
      difficulty,
      glyph,
      figure,
      onEnd: byScore,
      onClose,
    });
  }
}

/** The age of those who live by their blade and stand in the way of somebody's pay. */
const HARD_CASE_AGE = 38;

/** Until one of them yields. */
function crossBlades({ id, name, difficulty }: Work, settle: WorkPlay['settle'], onClose: () => void): void {
  const state = runningGame();
  const foe = makeStandInNpc(id, 'A hard case', 'talvo', difficulty, HARD_CASE_AGE);
  const arena = JOB_ARENAS[id] ?? 'road';
  openDuelScene({
    ...boutPlayedOn(),
    title: name,
    arena,
    mode: 'yield',
    day: state.day,
    player: buildPlayerFighterSpec(state, { steel: false }),
    // Whoever lives up there lives by robbery.
    foe: { ...duelFoeFromNpc(state, foe), ...(arena === 'pass' && { archetype: 'bandit' }) },
    onEnd(result) {
      const before = state.person.health;
      const { foeBlow } = withChance(state, (rng) => applyDuelOutcome(state.person, foe, result, rng));
      recordDuel(state, { won: result.winner === 'player', killed: foeBlow === 'slain' });
      tallyDeeds();
      const { heading, lines } = settle(tierFromDuel(result), false);
      const lost = before - state.person.health;
      return { heading, lines: lost > 0 ? [...lines, `Health −${lost}.`] : lines };
    },
    onClose,
  });
}
