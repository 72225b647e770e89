/** Opens each of the quiet activities, for a hand of middling skill, and the work of a yard. */
import { html, render } from 'lit-html';
import { ACTIVITY_INSTRUCTIONS } from '../../data/events/activity-texts';
import { openHeaveScene } from '../skill/drills/heave-scene';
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
  const work = () => {
    document.body.classList.add('ingame');
    openHeaveScene({
      title: 'The Work',
      reps: 6,
      difficulty: 40,
      figure: { name: 'Kurosawa Jūrō', gender: 'male', role: 'talvo', spriteKey: 'hero' },
      onEnd: (mean) => ({ heading: 'It is done', lines: [`The mean is ${mean.toFixed(3)}.`] }),
      onClose() {},
    });
  };
  render(
    html`<h2>Quiet Hands</h2>
      <div class="launchers">
        ${KINDS.map((kind) => html`<button class="ghost" data-activity=${kind} @click=${play(kind)}>${kind}</button>`)}
        <button class="ghost" data-work @click=${work}>the work</button>
      </div>`,
    place,
  );
}
