/** Opens each of the quiet activities, for a hand of middling skill. */
import { html, render } from 'lit-html';
import { ACTIVITY_INSTRUCTIONS } from '../../data/events/activity-texts';
import { type ActivityRequest, openActivity } from '../skill/hands/activity';

const KINDS = [...Object.keys(ACTIVITY_INSTRUCTIONS), 'weigh', 'mend'] as ActivityRequest['kind'][];

export function mountQuietHands(place: HTMLElement): void {
  const play = (kind: ActivityRequest['kind']) => () => {
    document.body.classList.add('ingame');
    openActivity({
      kind,
      title: `Quiet hands: ${kind}`,
      skill: 50,
      onEnd: (score) => ({ heading: 'It is done', lines: [`The score is ${score.toFixed(3)}.`] }),
      onClose() {},
    });
  };
  render(
    html`<h2>Quiet Hands</h2>
      <div class="launchers">
        ${KINDS.map((kind) => html`<button class="ghost" data-activity=${kind} @click=${play(kind)}>${kind}</button>`)}
      </div>`,
    place,
  );
}
