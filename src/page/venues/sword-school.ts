/** The schools of the sword at a dojo: one to enter, its forms to show, its licence to earn. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SWORD_SCHOOLS, type SwordSchool } from '../../data/combat/sword-schools';
import {
  enrollInSchool,
  findSchool,
  formsToughness,
  licenceRankName,
  licenceXpNeeded,
  showForms,
  TOP_LICENCE_RANK,
} from '../../rules/combat/sword-schools';
import { energyCost, spendEnergy } from '../../rules/holdings/energy';
import type { SchoolMembership } from '../../rules/records/house';
import type { GameState } from '../../rules/state';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import type { PlaySitting, Redraw } from '../shell/installed';
import { runningGame } from '../shell/live';
import { askPlayer } from '../shell/modals';
import { sitDown } from '../shell/sittings';
import { openBambooScene } from '../skill/enter';
import { headFigure } from '../stage/cast';
import { energyCostBadge, energyShortReason, shopRow } from './rows';

/**
 * Both the label on the button and the days spent after the scene use this, so the player is told
 * what is really taken.
 */
const FORMS_DAYS = 3;

/**
 * Without a membership all schools are offered; with one, its own page is drawn. A membership
 * whose school cannot be found draws nothing, not even the list.
 */
export function schoolSection(state: GameState, redraw: Redraw): TemplateResult | typeof nothing {
  const { school: membership } = state;
  if (!membership) return schoolsToEnter(state, redraw);
  const school = findSchool(membership.id);
  return school ? ownSchool(state, membership, school, redraw) : nothing;
}

async function enroll(state: GameState, schoolId: string, redraw: Redraw): Promise<void> {
  const question = 'Leave your school for another? The old rank and licence are surrendered.';
  // Only someone who already has a school is asked, because only they have a rank to lose; a first
  // enrolment goes straight through. Declining ends it before anything has changed.
  if (state.school && !(await askPlayer(question, { seal: '流', yes: 'Leave it', no: 'Stay', danger: true }))) return;
  // An empty answer means no enrolment took place, so neither journal nor window is touched.
  const told = enrollInSchool(state, schoolId);
  if (!told) return;
  conclude({ journal: [told] });
  redraw(told);
}

/**
 * These rows carry no price and no reason against entering, so each Enroll button is open.
 */
const schoolsToEnter = (state: GameState, redraw: Redraw): TemplateResult =>
  html`<h3 class="shop-group">The Sword Schools — ryūha</h3>
    <p class="hint">
      Enter a school and its forms shape your steel: a signature edge in every live duel, deepening with rank toward
      menkyo kaiden.
    </p>
    ${SWORD_SCHOOLS.map(({ id, name, styleNote, blurb }) =>
      shopRow({
        name,
        mods: html`<span class="line">${styleNote}</span>`,
        desc: blurb,
        action: html`<button class="buy" data-enroll=${id} @click=${() => enroll(state, id, redraw)}>Enroll</button>`,
      }),
    )}`;

function ownSchool(
  state: GameState,
  { rank, xp }: SchoolMembership,
  { id, name, styleNote }: SwordSchool,
  redraw: Redraw,
): TemplateResult {
  // At the top rank there is no next licence to name and no xp to count, so both the progress and
  // the training button give way to fixed words.
  const isComplete = rank >= TOP_LICENCE_RANK;
  const need = licenceXpNeeded(rank);
  // With 50 xp of 200 the bar stands at 25%, and the licence named beside it is the one after the
  // present rank.
  const progress = isComplete
    ? html`<div><b>menkyo kaiden</b> Mastery — complete</div>`
    : html`<div>
        <b>${xp}/${need}</b> toward ${licenceRankName(rank + 1)}
        <div class="mtr xp"><i style="width:${Math.round((100 * xp) / need)}%"></i></div>
      </div>`;
  // The buttons for changing school leave out the present one but stay even with the full licence.
  // They lead to enroll, which asks before the old rank is given up.
  return html`<h3 class="shop-group">${name} — your school</h3>
    <div class="slip economy-stats">
      <div><b>${licenceRankName(rank)}</b> Licence</div>
      ${progress}
    </div>
    <p class="hint">${styleNote}</p>
    ${
      isComplete
        ? html`<p class="hint">The full licence hangs in your name. The style is wholly yours.</p>`
        : formsButton(state, redraw)
    }
    <div class="buttons small">
      ${SWORD_SCHOOLS.filter((other) => other.id !== id).map(
        (other) => html`<button class="ghost" data-enroll=${other.id} @click=${() => enroll(state, other.id, redraw)}>
          Change to ${other.name}
        </button>`,
      )}
    </div>
    <p class="hint">The old licence is surrendered — you start again as a beginner.</p>`;
}

/**
 * Weariness disables the button and is printed below it. The redraw passed in travels through the
 * sitting and is called once the scene has closed and its days are spent.
 */
function formsButton(state: GameState, redraw: Redraw): TemplateResult {
  const cost = energyCost('school-train');
  const weary = energyShortReason(state, cost);
  return html`<p class="after">
      <button class="primary" data-school-train ?disabled=${!!weary} @click=${() => trainSchoolForms(redraw)}>
        Train the forms <small>${FORMS_DAYS} days</small> ${energyCostBadge(cost)}
      </button>
    </p>
    ${weary ? html`<p class="why">${weary}</p>` : nothing}`;
}

/**
 * The running game is fetched at the click instead of using the state the button was drawn with,
 * and the school and rank are looked at again.
 */
function trainSchoolForms(onDone: () => void): void {
  const state = runningGame();
  const { school } = state;
  // spendEnergy stands last because it takes the strength as it answers: without a school, or with
  // the licence complete, the line returns before anything is paid.
  if (!school || school.rank >= TOP_LICENCE_RANK || !spendEnergy(state, energyCost('school-train'))) return;
  // The energy is gone before the sitting starts, while the days are taken only when the bamboo
  // scene closes.
  sitDown(state, 'forms', {}, onDone);
}

/** Three days of forms, shown on green bamboo at their end. */
export const playForms: PlaySitting<'forms'> = (state, _, onDone) => {
  const { school: membership } = state;
  const school = membership && findSchool(membership.id);
  if (!school) return;
  // The toughness comes from the rank held at the start, since showForms settles the result only
  // after the cutting.
  openBambooScene({
    title: `Train the Forms — ${school.name}`,
    toughness: formsToughness(membership.rank),
    figure: headFigure(state),
    // What was felled is settled as soon as the cutting ends: the journal is written here, and the
    // lines go back to the scene to be read before it closes.
    onEnd(felled) {
      const { lines, journal } = showForms(state, felled);
      conclude({ journal });
      return lines;
    },
    onClose() {
      // The days pass before onDone, so the school's page is redrawn with them already counted.
      spendDays(FORMS_DAYS);
      onDone();
    },
  });
};
