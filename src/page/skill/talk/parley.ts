/** The one way to a parley: with somebody of the game, or with whoever stands in the way of a job. */
import type { ParleyModeId } from '../../../data/people/parley';
import { withChance } from '../../../rules/base/rng';
import { capital } from '../../../rules/base/words';
import { headEffectiveStats } from '../../../rules/holdings/stat-bonus';
import { makeStandInNpc } from '../../../rules/people/npc-factory';
import { npcPrefixedName } from '../../../rules/people/npc-stats';
import { createParley, parleyStance, resolveParleyApproach } from '../../../rules/people/parley';
import { beginTelling, type ParleyMatter } from '../../../rules/people/parley-tale';
import type { Npc, SkillKey } from '../../../rules/records/people';
import type { ParleySummary, SceneResultText } from '../../../rules/records/scenes';
import { grantXpForDeed, tallyCount } from '../../shell/experience';
import { metFaceUrl } from '../../shell/faces';
import { live, runningGame } from '../../shell/live';
import { saveGame } from '../../shell/saves';
import { playedOn } from '../../shell/sittings';
import { headFigure, npcFigure } from '../../stage/cast';
import { openParleyScene, type ParleySetting } from './parley-scene';

const tellRound = beginTelling();

/** When people meet who would not be seen. */
const LANTERN_HOUR = 21 / 24;

export interface Parley {
  mode: ParleyModeId;
  npc: Npc;
  title: string;
  subtitle?: string | undefined;
  setting: ParleySetting;
  /** The head's own, with gear and all that helps, when absent. */
  skill?: number | undefined;
  /** What is asked of them, where it is neither talk nor love; then it is told in other words. */
  about?: ParleyMatter | undefined;
  /** How they lean before the first word, -12 to 12. */
  bias?: number | undefined;
  /** The rest of somebody's life hangs on it: as hard to win as a courtship, which always is. */
  forLife?: boolean | undefined;
  /** Once, when the last word is said: here its consequences take place and are concluded. Returns what is read of them. */
  settle(summary: ParleySummary): SceneResultText;
  /** After the result has been read: here days pass, and what lies beneath is shown anew. */
  onClose?: (() => void) | undefined;
}

/** Energy is spent before. A talk won with anybody, but for a contest of wits, teaches the head by itself. */
export function playParley(options: Parley): void {
  const { mode, npc, title, subtitle, setting, bias = 0, forLife, about, settle, onClose } = options;
  const state = runningGame();
  const skill = options.skill ?? headEffectiveStats(state)[mode === 'contest' ? 'strategy' : 'charisma'];
  const parley = playedOn(() => {
    const begun = createParley(mode, state, npc, { skill, bias, ...(forLife !== undefined && { forLife }) });
    withChance(state, (rng) => parleyStance(begun, rng));
    return begun;
  });
  saveGame();
  const name = npcPrefixedName(npc, state);
  const isOutdoors = setting !== 'teahouse' && setting !== 'court';
  openParleyScene({
    title,
    subtitle,
    setting,
    day: state.day,
    hour: about === 'tryst' ? LANTERN_HOUR : live.dayFraction,
    you: headFigure(state),
    them: { ...npcFigure(npc), name: capital(name) },
    face: metFaceUrl(state, npc),
    parley,
    answer(approach) {
      const round = withChance(state, (rng) => resolveParleyApproach(parley, approach, rng));
      saveGame();
      return round;
    },
    tell: (round) => tellRound({ mode, npc, stationGap: parley.stationGap, about, isOutdoors }, name, round),
    settle(summary) {
      const result = settle(summary);
      if (summary.won && mode !== 'contest') {
        grantXpForDeed('parley-win');
        tallyCount('parleyWins');
        saveGame();
      }
      return result;
    },
    onClose,
  });
}

interface JobParley {
  /** A contest of wits when absent. */
  mode?: ParleyModeId | undefined;
  title: string;
  subtitle: string;
  stat: SkillKey;
  difficulty: number;
  /** Whom it is with; somebody who belongs nowhere when absent. */
  against?: Npc | null | undefined;
  /** What such people are called, and where they are met, if not in the street. */
  party?: string | undefined;
  setting?: ParleySetting | undefined;
  about?: ParleyMatter | undefined;
  settle(summary: ParleySummary): SceneResultText;
  onClose?: (() => void) | undefined;
}

/** In the street if nothing else is said, and as hard as the task. Each task has its own face, if nobody of the game stands against it. */
export function runJobParley({
  mode = 'contest',
  stat,
  difficulty,
  against,
  party: called,
  setting = 'street',
  ...job
}: JobParley): void {
  const name = called ?? (stat === 'kenjutsu' ? 'A hard case' : 'A stubborn party');
  const role = stat === 'politics' ? 'officer' : 'merchant';
  const party = against ?? makeStandInNpc(`job-foe ${called ?? job.title}`, name, role, difficulty, 40);
  const npc = { ...party, traitIds: [], stats: { ...party.stats, charisma: difficulty } };
  const skill = headEffectiveStats(runningGame())[stat];
  playParley({ ...job, mode, npc, setting, skill, forLife: false });
}
