/** Weeks of training that a house offers: bamboo for the sword, the falls for the body, a master's questions for the mind. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { STAT_LABELS } from '../../data/events/outcome-labels';
import { capital } from '../../rules/base/words';
import { duelXp } from '../../rules/game/experience';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { equipmentStatMods } from '../../rules/holdings/equipment';
import { headEffectiveStats } from '../../rules/holdings/stat-bonus';
import { wordsOf } from '../../rules/lords/ruler-words';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import { statsWithTraits } from '../../rules/people/person';
import { getTrait } from '../../rules/people/traits';
import type { Gender, SkillBlock, SkillKey } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import {
  cuttingPoints,
  cuttingScore,
  stalkToughness,
  studyScore,
  teachersCharisma,
  train,
  trainingPoints,
} from '../../rules/venues/drills';
import { typeset } from '../kit/typeset';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { addStatXp } from '../shell/experience';
import type { PlaySitting, Redraw } from '../shell/installed';
import { runningGame } from '../shell/live';
import { sitDown } from '../shell/sittings';
import { openBambooScene, openWaterfallScene, playParley } from '../skill/enter';
import { headFigure } from '../stage/cast';
import { energyCostBadge, energyShortReason } from './rows';

/**
 * Offers skills for training and plays the week that follows. `trainStat` pays the energy and
 * hands a drill to `sitDown`; `playDrill` then picks the scene by skill: bamboo for kenjutsu, the
 * waterfall for constitution, a contest of words for the rest. Each scene ends in the same
 * `settle`, which turns the result into a gain, experience and a journal entry. Closing the scene
 * then lets the days go by and calls `onDone`.
 */
const TRAINING_DAYS = 7;
const BREATHS = 6;

interface Lessons {
  /** Why nobody teaches here now. */
  refusal?: string | null;
  /** Whether a lord teaches, or a lady: their own instruction is worth more. */
  lord?: Gender;
}

/** One button for each skill that is taught here. */
export function trainButtons(
  state: GameState,
  skills: readonly SkillKey[],
  redraw: Redraw,
  lessons: Lessons = {},
): TemplateResult {
  const cost = energyCost('train');
  // A refusal by the house hides a lack of energy; an absent or null one lets the energy decide.
  const why = lessons.refusal ?? energyShortReason(state, cost);
  // Traits are counted here, but not gear, so the buttons show the skill that the drill builds on.
  const now = statsWithTraits(state.person, getTrait);
  return html`<div class="after">
    <div class="segmented" data-group="train">
      ${skills.map(
        (
          skill,
        ) => html`<button data-train=${skill} ?disabled=${!!why} @click=${() => trainStat(skill, redraw, lessons)}>
          ${skill} <b>${typeset(`${now[skill]}`)}</b> ${energyCostBadge(cost)}
        </button>`,
      )}
    </div>
    ${why ? html`<p class="why">${why}</p>` : nothing} ${liftedSkills(state, skills, now)}
  </div>`;
}

/** Elsewhere a skill is asked for with all that lifts it; here it is taught without. */
function liftedSkills(state: GameState, skills: readonly SkillKey[], now: SkillBlock): TemplateResult | typeof nothing {
  const today = headEffectiveStats(state);
  // Any difference counts, so a skill that is lowered today is listed too. With 12 on the button
  // and 14 today, the hint reads "kenjutsu 14".
  const lifted = skills.filter((skill) => today[skill] !== now[skill]);
  if (lifted.length === 0) return nothing;
  const counts = lifted.map((skill) => `${skill} ${today[skill]}`).join(' and ');
  return html`<p class="hint">With what you wear, ride and have eaten you count as ${typeset(counts)}.</p>`;
}

/**
 * Takes the running game at the moment of the click. Energy is paid before the drill starts, and
 * if it cannot be paid nothing else happens.
 */
function trainStat(stat: SkillKey, onDone: () => void, { lord }: Lessons): void {
  const state = runningGame();
  if (!spendEnergy(state, energyCost('train'))) return;
  // Spreading undefined adds no key, so without a lord the stored details hold no `lord` at all,
  // and `playDrill` reads it as undefined.
  sitDown(state, 'drill', { stat, ...(lord && { lord }) }, onDone);
}

/** A week goes by when the drill is over; `onDone` is called after it. */
export const playDrill: PlaySitting<'drill'> = (state, { stat, lord }, onDone) => {
  const onClose = (): void => {
    // The days pass before `onDone`, so a redraw made there shows the state a week later.
    spendDays(TRAINING_DAYS);
    onDone();
  };
  // Points follow from the score, and from whether a lord teaches, unless the caller brings its
  // own, as the bamboo does.
  const settle = (score: number, points = trainingPoints(score, lord !== undefined)): SceneResultText => {
    // `gained` is split off for the journal; the rest is the text for the scene.
    const { gained, ...told } = train(state.person, stat, points, lord);
    // Experience is reckoned from the score and not from the points, so a lord's teaching does not
    // enter into it.
    addStatXp(state.person, stat, duelXp(score));
    conclude({ journal: [`Trained ${STAT_LABELS[stat]}: +${gained}`] });
    return told;
  };
  // The felled stalks are converted twice: into a score for the experience and into points for the
  // training.
  if (stat === 'kenjutsu') cutBamboo(state, (felled) => settle(cuttingScore(felled), cuttingPoints(felled)), onClose);
  else if (stat === 'constitution') {
    openWaterfallScene({
      title: 'Takigyō — the Breath Drill',
      rounds: BREATHS,
      figure: headFigure(state),
      onEnd: (mean) => settle(mean).lines,
      onClose,
    });
  } else study(state, stat, lord, settle, onClose);
};

/**
 * Adds only what is equipped to the skill with traits, so this can differ from
 * `headEffectiveStats`. A 12 with +2 from gear gives 14.
 */
const skillWithGear = ({ person, equipped }: GameState, stat: SkillKey): number =>
  statsWithTraits(person, getTrait)[stat] + equipmentStatMods(equipped)[stat];

function cutBamboo(state: GameState, settle: (felled: number) => SceneResultText, onClose: () => void): void {
  openBambooScene({
    title: 'Tameshigiri — Bamboo Cutting',
    toughness: stalkToughness(skillWithGear(state, 'kenjutsu')),
    figure: headFigure(state),
    onEnd: (felled) => settle(felled).lines,
    onClose,
  });
}

/**
 * Serves every skill other than kenjutsu and constitution; the lord changes only who is named as
 * the opponent.
 */
function study(
  state: GameState,
  stat: SkillKey,
  lord: Gender | undefined,
  settle: (score: number) => SceneResultText,
  onClose: () => void,
): void {
  // Used on both sides of the contest: as the player's own skill and as the measure for the
  // teacher's charisma.
  const skill = skillWithGear(state, stat);
  // A lord leaves the asking to his counsellor.
  const name = lord ? wordsOf(lord, "the lord's counsellor") : 'a visiting scholar';
  const master = makeStandInNpc('contest-foe', name, 'samurai', 40, 44);
  // The spreads copy the master and his stats and replace charisma alone; the other stats stay as
  // the factory made them.
  playParley({
    mode: 'contest',
    npc: { ...master, stats: { ...master.stats, charisma: teachersCharisma(skill) } },
    title: `Contest — ${STAT_LABELS[stat]}`,
    subtitle: `${capital(name)} sets you a problem. Win the advantage before you lose your ground.`,
    setting: 'teahouse',
    skill,
    settle: (summary) => settle(studyScore(summary)),
    onClose,
  });
}
