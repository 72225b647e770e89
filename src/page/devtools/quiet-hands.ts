/** Opens each of the quiet activities, for a hand of middling skill. */
import { html, render } from 'lit-html';
import { ACTIVITY_INSTRUCTIONS } from '../../data/events/activity-texts';
import { findRecipe } from '../../rules/holdings/cooking';
import { ensureLife } from '../../rules/holdings/life-record';
import { openFishingBank } from '../estate/fishing-bank';
import { openHearth } from '../estate/hearth';
import { type ActivityRequest, openActivity } from '../skill/hands/activity';
import { beginPreviewLife } from './preview-life';

/**
 * Object.keys yields plain strings, hence the cast; the compiler therefore does not check the two
 * kinds added by hand.
 */
const KINDS = [...Object.keys(ACTIVITY_INSTRUCTIONS), 'weigh', 'mend'] as ActivityRequest['kind'][];

/** Whatever is opened next is asked in other words, and at another time of year. */
const A_SEASON_AND_MORE = 34;

export function mountQuietHands(place: HTMLElement): void {
  // Shared by all activity buttons, not counted for each: the first press plays on day 34, the
  // next on 68, whichever button it is.
  let day = 0;
  // Unlike the water and the hearth, these activities need no life behind them, so the 'ingame'
  // class is set here by hand instead of by beginPreviewLife.
  const play = (kind: ActivityRequest['kind']) => () => {
    day += A_SEASON_AND_MORE;
    document.body.classList.add('ingame');
    openActivity({
      kind,
      title: `Quiet hands: ${kind}`,
      skill: 50,
      day,
      onEnd: (score) => ({ heading: 'It is done', lines: [`The score is ${score.toFixed(3)}.`] }),
      onClose() {},
    });
  };
  // Starts with the line already cast, so the scene opens in the waiting phase with its clock at 0
  // and the bite set for 3.
  const fish = () => {
    const state = beginPreviewLife();
    const { id } = state.person;
    const line = { spot: 'pond-', ownerId: id, species: 'yamame', cm: 32, power: 0.85, seed: 7 };
    const rest = { phase: 'waiting', clock: 0, biteAt: 3, tension: 0.35, progress: 0, escape: 0, paid: false } as const;
    // ensureLife has to come first: it provides the record that holds the cast, and the assertions
    // in the next line rely on both being there.
    ensureLife(state).cast = { ...line, ...rest };
    openFishingBank(state, state.life!.cast!, () => {});
  };
  // The recipe is looked up by its id and asserted to exist, so renaming 'porridge' in the recipes
  // breaks this button.
  const cook = () => openHearth(beginPreviewLife(), findRecipe('porridge')!, () => {});
  render(
    html`<h2>Quiet Hands</h2>
      <div class="launchers">
        ${KINDS.map((kind) => html`<button class="ghost" data-activity=${kind} @click=${play(kind)}>${kind}</button>`)}
        <button class="ghost" data-water @click=${fish}>the water</button>
        <button class="ghost" data-hearth @click=${cook}>the hearth</button>
      </div>`,
    place,
  );
}
