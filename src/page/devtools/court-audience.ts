/** The court in session, for somebody who is nobody there. */
import { html, render } from 'lit-html';
import { COURT_OFFICIALS } from '../../data/lords/court';
import { makeSeededRng } from '../../rules/base/rng';
import { actAtCourt, courtFavourReward, createCourtAudience } from '../../rules/lords/audience';
import { openCourtAudienceScene } from '../skill/talk/court-scene';
import { chosenSkill } from './preview-choice';
import { beginPreviewLife } from './preview-life';
import { nothing, previewSeed } from './preview-stage';

/**
 * The figure handed to chosenSkill when the audience is created.
 */
const SKILL = 60;

/**
 * Starts a preview life, then creates the court and opens its scene. A single generator serves
 * both the creation and the later actions, so the outcome of an action depends on the draws made
 * before it.
 */
function attend(): void {
  beginPreviewLife();
  const rng = makeSeededRng(previewSeed());
  const court = createCourtAudience(rng, chosenSkill(SKILL), COURT_OFFICIALS, null);
  openCourtAudienceScene({
    emperor: { id: 'emperor', name: 'Emperor Go-Kashiwa', gender: 'male', role: 'emperor' },
    courtiers: COURT_OFFICIALS,
    court,
    // Works on the same court object that the scene was given, with the generator continuing where
    // the last action left it.
    act: (action, courtierId) => actAtCourt(court, action, courtierId, rng),
    // The reward is worked out from the court as it stands at the end, and is put into the text
    // without being paid to anybody.
    onEnd: ({ won, favor, target }) => ({
      heading: won ? 'The room is yours' : 'A fair showing',
      lines: [`preview — worked to ${favor}/${target} · would earn ${courtFavourReward(court)} favour`],
    }),
    onClose: nothing,
  });
}

export function mountCourtAudience(root: HTMLElement): void {
  render(
    html`<h2><i class="bm-kanji">廷</i> The court</h2>
      <div class="launchers">
        <button class="ghost" data-court @click=${attend}>Attend court — Work the Room (scene)</button>
      </div>`,
    root,
  );
}
