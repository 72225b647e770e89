/** Practising an art: alone or before others, in the scene that belongs to it. */
import { html } from 'lit-html';
import { CULTURAL_ARTS, type CulturalArt } from '../../data/people/arts';
import { clampBetween, withChance } from '../../rules/base/rng';
import { createGomoku } from '../../rules/games/gomoku';
import { gomokuAiMove } from '../../rules/games/gomoku-opponent';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { practiceSkill, settlePractice } from '../../rules/people/art-practice';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { metFaceUrl } from '../shell/faces';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { openOver, removeModal } from '../shell/modals';
import { playedOn, sitDown } from '../shell/sittings';
import { openActivity, openGomokuScene } from '../skill/enter';
import type { ActivityRequest } from '../skill/hands/activity';

/**
 * Everything a scene needs except which scene it is. `playArt` can therefore fill in one session
 * without knowing whether it leads to an activity or to the board.
 */
type Session = Omit<ActivityRequest, 'kind'>;

/**
 * Takes the kind first and the session later, which gives the table below functions of the same
 * shape as `playFellowStudent`.
 */
const byHand =
  (kind: ActivityRequest['kind']) =>
  (session: Session): void =>
    openActivity({ kind, ...session });

/** The more the head has learned, the less there is to fear from a fellow student. */
function playFellowStudent({ skill, onEnd, onClose }: Session): void {
  const state = runningGame();
  // The opponent's strength falls as skill rises: skill 50 gives 0.65 - 0.25 = 0.4, and skill 90
  // gives 0.2. Beyond that it stays at 0.2, so even a master meets some resistance.
  const g = playedOn(() => createGomoku(clampBetween(0.65 - skill / 200, 0.2, 0.9)));
  const student = makeStandInNpc('fellow-student', 'A fellow student', 'samurai', 30, 24);
  openGomokuScene({
    title: 'Board practice — Five in a Row',
    you: state.person.name,
    them: student.name,
    face: () => metFaceUrl(state, student),
    g,
    aiMove: () => withChance(state, (rng) => gomokuAiMove(g, rng)),
    // A game has no score, so its outcome is turned into one. Measured against `GOOD_SESSION`, a
    // win at 1 earns experience, while a draw at 0.5 and a loss at 0.2 do not.
    onEnd: ({ won, draw }) => onEnd(won ? 1 : draw ? 0.5 : 0.2),
    onClose,
  });
}

/** An art without a scene is not shown. */
export const PRACTICES: Readonly<Record<string, (session: Session) => void>> = {
  chado: byHand('tea'),
  poetry: byHand('poetry'),
  shodo: byHand('brush'),
  go: playFellowStudent,
  falconry: byHand('hawk'),
  noh: byHand('rhythm'),
};

const PRACTICE_DAYS = 2;
/**
 * The bound is included: a score of exactly 0.6 earns the experience.
 */
const GOOD_SESSION = 0.6;
const SESSION_XP = 12;

/** `onDone` is called when the days of practice are over. */
export function openArtPractice(art: CulturalArt, onDone: () => void): void {
  const cost = energyCost('practice-art');
  // With too little energy no dialog opens, and `onDone` is not called either.
  if (runningGame().energy < cost) return;
  // Called while the template is built, this only returns the click handler. The dialog is touched
  // later, when `modal` has been assigned.
  const begin = (inCompany: boolean) => (): void => {
    removeModal(modal);
    practise(art, inCompany, onDone);
  };
  const modal = openOver(
    `Practice — ${art.name}`,
    html`<p class="event-prompt">Give two days to your practice. ${cost} energy.</p>
      <div class="event-choices">
        <button class="event-choice" data-alone @click=${begin(false)}>
          <span class="choice-label">Practice privately</span>
        </button>
        <button class="event-choice" data-company @click=${begin(true)}>
          <span class="choice-label">Perform in company</span>
          <span class="choice-detail"
            >Company offers encouragement; a poor performance costs 1 cultural fame.</span
          >
        </button>
      </div>`,
    { seal: art.kanji },
  );
}

function practise(art: CulturalArt, inCompany: boolean, onDone: () => void): void {
  const state = runningGame();
  // Energy is paid only once a way has been chosen, so leaving the dialog costs nothing. The
  // sitting starts only if the payment succeeds, and it carries the id of the art rather than the
  // art itself, which `playArt` looks up again.
  if (spendEnergy(state, energyCost('practice-art'))) sitDown(state, 'art', { artId: art.id, inCompany }, onDone);
}

export const playArt: PlaySitting<'art'> = (state, { artId, inCompany }, onDone) => {
  const art = CULTURAL_ARTS.find(({ id }) => id === artId);
  if (!art) return;
  const skill = practiceSkill(state, art, inCompany);
  PRACTICES[art.id]?.({
    title: art.name,
    skill,
    day: state.day,
    // Runs at the end of play, while the scene is still open: the result is settled and
    // journalled, then returned to the scene.
    onEnd(score) {
      const result = settlePractice(state, art, score, inCompany);
      if (score >= GOOD_SESSION) grantStatXp(state.person, art.stat, SESSION_XP);
      conclude({ journal: [`Practiced ${art.name}: ${result.heading}`] });
      return result;
    },
    // The days pass only when the scene is closed, and before `onDone`, so the caller carries on
    // at the later date.
    onClose() {
      spendDays(PRACTICE_DAYS);
      onDone();
    },
  });
};
