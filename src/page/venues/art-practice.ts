/** Practising an art: alone or before others, in the scene that belongs to it. */
import { html } from 'lit-html';
import type { CulturalArt } from '../../data/people/arts';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import { practiceSkill, settlePractice } from '../../rules/people/art-practice';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { runningGame } from '../shell/live';
import { openOver, removeModal } from '../shell/modals';
import { type ActivityRequest, openActivity } from '../skill/hands/activity';

type Session = Omit<ActivityRequest, 'kind'>;

const byHand =
  (kind: ActivityRequest['kind']) =>
  (session: Session): void =>
    void openActivity({ kind, ...session });

/** An art without a scene is not shown. */
export const PRACTICES: Readonly<Record<string, (session: Session) => void>> = {
  chado: byHand('tea'),
  poetry: byHand('poetry'),
  shodo: byHand('brush'),
  falconry: byHand('hawk'),
  noh: byHand('rhythm'),
};

const PRACTICE_DAYS = 2;
const GOOD_SESSION = 0.6;
const SESSION_XP = 12;

/** `onDone` is called when the days of practice are over. */
export function openArtPractice(art: CulturalArt, onDone: () => void): void {
  const cost = energyCost('practice-art');
  if (runningGame().energy < cost) return;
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
    { seal: art.kanji, blockMovement: true },
  );
}

function practise(art: CulturalArt, inCompany: boolean, onDone: () => void): void {
  const state = runningGame();
  if (!spendEnergy(state, energyCost('practice-art'))) return;
  const skill = practiceSkill(state, art, inCompany);
  conclude();
  PRACTICES[art.id]?.({
    title: art.name,
    skill,
    onEnd(score) {
      const result = settlePractice(state, art, score, inCompany);
      if (score >= GOOD_SESSION) grantStatXp(state.person, art.stat, SESSION_XP);
      conclude({ journal: [`Practiced ${art.name}: ${result.heading}`] });
      return result;
    },
    onClose() {
      spendDays(PRACTICE_DAYS);
      onDone();
    },
  });
}
