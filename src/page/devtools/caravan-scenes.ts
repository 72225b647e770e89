/** Escorts over the roads of a young province, one of them with almost nothing left to lose. */
import { html, render } from 'lit-html';
import type { CaravanRole } from '../../data/undertakings/caravan';
import type { CaravanGroundId } from '../../data/undertakings/caravan-road';
import { withChance } from '../../rules/base/rng';
import {
  buildCaravanRoute,
  type CaravanState,
  chooseCaravanGround,
  createCaravan,
  giveCaravanOrder,
  resolveCaravanStrike,
} from '../../rules/undertakings/caravan';
import { openCaravanScene } from '../skill/caravan/caravan-scene';
import { headFigure } from '../stage/cast';
import { chosenSkill } from './preview-choice';
import { beginPreviewLife } from './preview-life';

/**
 * One launcher entry. The id marks the button for scripts, the label is what is read on it, and
 * the remaining fields go to begin.
 */
interface Escort {
  id: string;
  label: string;
  role: CaravanRole;
  days: number;
  /**
   * Alters the new caravan in place. It runs before the route is built, so the route is laid out
   * for the altered caravan.
   */
  change?(caravan: CaravanState): void;
}

const ESCORTS: readonly Escort[] = [
  { id: 'guard', label: 'Hired guard', role: 'guard', days: 4 },
  { id: 'command', label: 'In command', role: 'command', days: 8 },
  {
    id: 'hunted',
    label: 'Hunted, with a last bale',
    role: 'guard',
    days: 4,
    // Overrides what createCaravan set, including the skill that came from chosenSkill.
    // Object.assign writes bold and strength into the existing band, so its other fields stay as
    // they were.
    change(caravan) {
      caravan.cargo = 8;
      caravan.skill = 0;
      caravan.vigor = 1;
      Object.assign(caravan.band, { bold: 10, strength: 6 });
    },
  },
];

/**
 * Builds one caravan object and hands that same object to the scene and to its callbacks, so
 * orders and strikes act on what the scene shows. The id and label are left out of the parameter
 * so that previewCaravan can start a journey that has no button.
 */
function begin({ role, days, change }: Omit<Escort, 'id' | 'label'>, only?: CaravanGroundId): void {
  const state = beginPreviewLife();
  const caravan = createCaravan(role, { skill: chosenSkill(50), difficulty: 56, days });
  change?.(caravan);
  withChance(state, (rng) => buildCaravanRoute(caravan, rng));
  // Has to follow buildCaravanRoute, because it rewrites the stages found on the caravan at that
  // moment. Each stage is left with a single ground to choose.
  if (only) for (const stage of caravan.stages) stage.options = [only];
  openCaravanScene({
    title: 'Rice for Shirogane',
    subtitle: 'Two carts of winter rice, and a merchant who counts it twice.',
    day: state.day,
    you: headFigure(state),
    caravan,
    // Choosing ground takes no generator, while orders and strikes are resolved with one drawn
    // through the preview life's state.
    chooseGround: (ground) => chooseCaravanGround(caravan, ground),
    giveOrder: (order) => withChance(state, (rng) => giveCaravanOrder(caravan, order, rng)),
    meetStrike: (cover) => withChance(state, (rng) => resolveCaravanStrike(caravan, cover, rng)),
    // Quality is shown as a share of 100, so 0.734 reads as 73.
    settle: ({ arrived, quality }) => ({
      heading: arrived ? 'The rice is home' : 'Nothing is left to deliver',
      lines: [`The journey is worth ${Math.round(100 * quality)} of 100.`],
    }),
  });
}

/** For scripted checks: a road that leads over one kind of ground all the way. */
export const previewCaravan = (ground: CaravanGroundId): void => begin({ role: 'guard', days: 7 }, ground);

export function mountCaravans(root: HTMLElement): void {
  render(
    html`<h2><i class="bm-kanji">護</i> Caravans</h2>
      <div class="launchers">
        ${ESCORTS.map(
          (escort) => html`<button class="ghost" data-escort=${escort.id} @click=${() => begin(escort)}>
            ${escort.label}
          </button>`,
        )}
      </div>`,
    root,
  );
}
