/** The leaf of the builder: the work under way and its inspection, all that can still be built, and friends to invite home. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { ESTATE_IMPROVEMENTS, type EstateImprovement } from '../../data/holdings/estate-improvements';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import {
  estateImprovementBlocker,
  estateImprovementCost,
  findImprovement,
  finishEstateImprovement,
  levelOf,
  startEstateImprovement,
} from '../../rules/holdings/estate-works';
import { ensureLife, isAtEstate } from '../../rules/holdings/life-record';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { GameState } from '../../rules/state';
import { isInvitedFriend } from '../../rules/stories/engagements';
import { conclude } from '../shell/conclude';
import { installed } from '../shell/installed';
import { openActivity } from '../skill/enter';
import { wordyRow } from '../venues/rows';
import { commonReason, type LifeLeaf, type Tell } from './life-leaf';

/**
 * Draws the work under way, the improvements that can be commissioned and the friends who can be
 * invited, all from the current state. Commissioning and inviting are settled by the click and
 * told through `tell`. An inspection runs through an activity first, and its score is what
 * finishes the project. The state therefore changes while the activity is open, and the leaf is
 * drawn again once it closes.
 */
const NO_LAND = 'The house has no land of its own yet — buy a plot from a lord you serve (the Manor).';

export const worksLeaf: LifeLeaf = (state, tell) => {
  // Rounds up, so the first column takes the odd one: seven improvements split into four and
  // three.
  const half = Math.ceil(ESTATE_IMPROVEMENTS.length / 2);
  // A reason shared by every improvement is shown once above the columns. Without a homestead
  // `NO_LAND` is shown in its place, but the rows are still given the shared reason itself, since
  // that is what they compare with their own.
  const idle = commonReason(ESTATE_IMPROVEMENTS.map(({ id }) => estateImprovementBlocker(state, id)));
  return html`<p class="hint">
      Choose what kind of home to build. Projects consume coin, take time to settle, and need your final inspection.
      Improvements pass to your heirs.
    </p>
    ${underWay(state, tell)} ${idle ? html`<p class="why">${state.homestead ? idle : NO_LAND}</p>` : nothing}
    <div class="columns">
      ${[ESTATE_IMPROVEMENTS.slice(0, half), ESTATE_IMPROVEMENTS.slice(half)].map(
        (column) => html`<div>${column.map((improvement) => improvementRow(state, improvement, tell, idle))}</div>`,
      )}
    </div>
    ${friends(state, tell)}`;
};

function underWay(state: GameState, tell: Tell): TemplateResult | typeof nothing {
  const { project } = ensureLife(state);
  if (!project) return nothing;
  // Never below zero: due on day 40, the work shows three days on day 37 and none on day 45, so an
  // overdue project simply stays ready.
  const days = Math.max(0, project.due - state.day);
  // Both are needed: the time must be up and the head must be at the estate. With the time up and
  // the head elsewhere, the hint adds that a visit is required.
  const canInspect = days === 0 && isAtEstate(state);
  return html`<div class="slip under-way">
    <div>
      <h4>${findImprovement(project.kind).name}</h4>
      <p class="hint">
        ${days > 0 ? `${daysText(days)} until inspection` : 'Ready for your inspection'}${
          days === 0 && !canInspect ? '. Visit your estate in person.' : ''
        }
      </p>
    </div>
    <button class="primary" data-inspect ?disabled=${!canInspect} @click=${() => inspect(state, tell)}>
      Inspect and finish the work
    </button>
  </div>`;
}

function inspect(state: GameState, tell: Tell): void {
  openActivity({
    kind: 'brush',
    title: 'Inspect the joinery and mark the finished work',
    skill: state.person.baseStats.learning,
    day: state.day,
    // The project is finished and concluded here and not through `tell`, which does nothing once
    // the book has been closed.
    onEnd(score) {
      const told = finishEstateImprovement(state, score);
      conclude();
      return { heading: 'The estate work', lines: [told] };
    },
    // Called without words, since the activity has already shown the outcome. It only has the leaf
    // drawn afresh, without the finished project.
    onClose: () => tell(),
  });
}

/**
 * `told` is the reason already shown above the columns. A row with the same reason leaves it out
 * but keeps its button disabled.
 */
function improvementRow(
  state: GameState,
  { id, name, topLevel, benefit, days }: EstateImprovement,
  tell: Tell,
  told: string | null,
): TemplateResult {
  const level = levelOf(state, id);
  const why = estateImprovementBlocker(state, id);
  // At the top level there is no next step to price, so the cost is not asked for: level 2 of 3
  // shows coin and days, level 3 of 3 shows neither.
  const price = level < topLevel ? `${formatMon(estateImprovementCost(state, id))} · ${days} days` : null;
  return wordyRow(
    html`<span class="shop-name">${name}</span> <span class="level">· level ${level}/${topLevel}</span>
      <div class="shop-desc">${benefit}</div>
      ${price ? html`<div class="shop-desc">${price}</div>` : nothing}`,
    html`<button
      class="buy"
      data-estate-work=${id}
      ?disabled=${why !== null}
      @click=${() => tell(startEstateImprovement(state, id), 'bale')}
    >
      Commission improvement
    </button>`,
    why === told ? null : why,
  );
}

function friends(state: GameState, tell: Tell): TemplateResult | typeof nothing {
  // Read at each drawing from what has been installed. As long as nothing offers `hostTraveler`,
  // the whole section is left out.
  const { hostTraveler } = installed;
  const invited = ensureLife(state).invited.filter((id) => isInvitedFriend(state, id));
  // An invited friend who can no longer be found becomes an empty list and drops out, so each row
  // has a person behind it.
  const friendly = invited.flatMap((id) => findNpcAnywhere(state, id) ?? []);
  if (!hostTraveler || friendly.length === 0) return nothing;
  return html`<h3 class="shop-group">Friends on the road</h3>
    ${friendly.map(({ id, name }) =>
      wordyRow(
        html`<span class="shop-name">${name}</span>`,
        html`<button class="buy" data-host=${id} @click=${() => tell(hostTraveler(state, id))}>
          Invite to your home settlement
        </button>`,
      ),
    )}`;
}
