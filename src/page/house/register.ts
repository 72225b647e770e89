/** The register of the house: everybody in it, what they learn, the home, the followers and the dead. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { RARE_LINE_IDS, RARE_LINES } from '../../data/people/rare-lines';
import { SIGNATURE_TECHNIQUES } from '../../data/people/techniques';
import { dateLabel } from '../../rules/base/calendar';
import { isFeatureOn } from '../../rules/base/flags';
import { betrothalOfChild, canBetrothChild } from '../../rules/family/betrothals';
import { houseStanding, prestigeTier, takeNextCrest } from '../../rules/family/house';
import { ANCESTOR_RELATIONS, childRelationLabel, houseSummary } from '../../rules/family/house-summary';
import { livingChildren, livingRetainers, livingSpouse } from '../../rules/family/household';
import { homesteadTierLabel } from '../../rules/holdings/homestead';
import { scarsOf, scarWords } from '../../rules/holdings/scars';
import { liegeFaction } from '../../rules/lords/service';
import { familyNameOf } from '../../rules/people/npc-stats';
import { isLineDiscovered } from '../../rules/people/rare-blood';
import { ruledDomain } from '../../rules/province/domain-record';
import type { Ancestor, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { genderMark } from '../people/marks';
import { leadsOwnArmy } from '../realm/army';
import { openWarCouncil } from '../realm/war-council';
import { conclude } from '../shell/conclude';
import { installed } from '../shell/installed';
import { memberInTraining } from './training-card';
import type { TurnTo } from './views';

/**
 * The card drawer that `registerPage` makes and hands to `belowFamily`, so that family and
 * retainers share one state and one way to redraw. `more` is what stands under the card, for
 * instance the betrothal line of a child.
 */
type Card = (person: Person, relation: string, more?: unknown) => TemplateResult;

/** The first `most` cards, and room for what stands below one that is missing. */
export function registerPage(state: GameState, turnTo: TurnTo, most: number): TemplateResult {
  // Turns to the main view again, so that a change made on a training card shows at once in the
  // whole register.
  const redraw = (): void => turnTo({ mode: 'main' });
  const card: Card = (person, relation, more = nothing) => memberInTraining(state, person, relation, redraw, more);
  const spouse = livingSpouse(state);
  const children = livingChildren(state);
  // The head takes one place and a spouse another; what is left goes to the children. With `most`
  // 6, a spouse and three children, four places are open to children and one remains for
  // retainers. `most` has to cover head and spouse, since `slice` counts a negative end from the
  // back.
  const mostChildren = most - (spouse ? 2 : 1);
  // While children are still missing, an empty `still-to-come` block takes the place of everything
  // below the family. Drawing the lower sections early would put them under an unfinished list and
  // push them down later. A larger `most` brings them in.
  return html`${crest(state, turnTo)}
    <p class="hint">${houseSummary(state)}</p>
    ${scars(state)}
    <div class="register-entries">
      ${card(state.person, 'Head')} ${spouse ? card(spouse, 'Spouse') : nothing}
      ${children.slice(0, mostChildren).map((child) => card(child, childRelationLabel(state, child), betrothalLine(state, child, turnTo)))}
    </div>
    ${
      mostChildren < children.length
        ? html`<div class="still-to-come"></div>`
        : belowFamily(state, turnTo, card, mostChildren - children.length)
    }`;
}

/**
 * `most` is what the family left over. It is never below zero, because `registerPage` comes here
 * when all children have fitted. At zero the sections are drawn, but no retainer card is.
 */
function belowFamily(state: GameState, turnTo: TurnTo, card: Card, most: number): TemplateResult {
  const retainers = livingRetainers(state);
  // Sections that other parts of the page have installed come first, in the order of the
  // `installed.house` list. Each gets the state and a way to draw the register again. The
  // ancestors at the end wait until all retainers fit: with three retainers a `most` of 2 shows
  // two cards and no ancestors, and 3 shows everything.
  return html`${installed.house.map((section) => section(state, () => turnTo({ mode: 'main' })))}
    <div class="columns house-rest">
      ${estate(state)} ${warCouncil(state)}
      <section>
        <h3 class="section">Adoption</h3>
        <p class="hint">
          A house without a strong heir may take one in — a promising child, adopted in full, valid for succession.
        </p>
        <button class="ghost" data-view="adopt" @click=${() => turnTo({ mode: 'adopt' })}>Adopt an heir ›</button>
      </section>
      ${rareBlood(state)}
    </div>
    <h3 class="section">Retainers</h3>
    ${
      retainers.length > 0
        ? html`<div class="register-entries">
            ${retainers.slice(0, most).map((retainer) => card(retainer, 'Retainer · sworn to the house'))}
          </div>`
        : html`<p class="hint">No swords are sworn to the house. A trusted friend may kneel — for an oath gift.</p>`
    }
    <p class="after">
      <button class="ghost" data-view="recruit" @click=${() => turnTo({ mode: 'recruit' })}>Swear a retainer ›</button>
    </p>
    ${most < retainers.length ? nothing : ancestors(state)}`;
}

function crest(state: GameState, turnTo: TurnTo): TemplateResult {
  const { house, person } = state;
  const standing = houseStanding(state);
  // The order matters: the crest is taken first and the page turned last, so that the new drawing
  // reads the state after the change.
  const change = (): void => {
    takeNextCrest(state);
    conclude();
    turnTo({ mode: 'main' });
  };
  // The family tree opens at the present head, whose id is the focus. From there the cards of the
  // lineage book lead on to others.
  return html`<header class="house-head">
    <button class="crest" data-crest title="The house mon — tap to choose another crest" @click=${change}>
      ${house.mon}
    </button>
    <div>
      <h3>House of ${familyNameOf(person)}</h3>
      <p>${prestigeTier(standing)} house · prestige ${standing}</p>
    </div>
    <button class="ghost" data-view="lineage" @click=${() => turnTo({ mode: 'lineage', focusId: person.id })}>
      Family Tree ›
    </button>
  </header>`;
}

function scars(state: GameState): TemplateResult | typeof nothing {
  // Asks for the scars of the head alone; those of spouse, children or retainers are not part of
  // this line.
  const borne = scarsOf(state, state.person.id);
  if (borne.length === 0) return nothing;
  return html`<p class="hint scars">Scars borne: ${scarWords(borne)}</p>`;
}

/**
 * Three outcomes in a fixed order: a match already made is told, a child who may be matched gets
 * the button, and the rest get nothing. The match is looked up first, so a promised child is not
 * offered the button again.
 */
function betrothalLine(state: GameState, child: Person, turnTo: TurnTo): TemplateResult | typeof nothing {
  const match = betrothalOfChild(state, child.id);
  if (match) {
    // Any status other than `wed` reads as a betrothal, so a new status would fall under that
    // wording too.
    return html`<p>
      ⚭ ${match.status === 'wed' ? `Wed to ${match.npcName}` : `Betrothed to ${match.npcName} — the wedding is at hand`}
    </p>`;
  }
  // The reason for a refusal is not shown here, unlike in the rows of prospects. The button is
  // simply absent.
  if (!canBetrothChild(state, child).ok) return nothing;
  return html`<button class="ghost" data-betroth=${child.id} @click=${() => turnTo({ mode: 'betroth', childId: child.id })}>
    Betroth ›
  </button>`;
}

function estate(state: GameState): TemplateResult | typeof nothing {
  const { openEstate } = installed;
  const { homestead } = state;
  // The way to the estate is installed from elsewhere and may be absent. Then the whole section is
  // left out, even for a house that has a homestead, since its button would lead nowhere.
  if (!openEstate) return nothing;
  // With the estate page installed, a house without a homestead still gets the section, with the
  // hint on how to come by one, but not the button.
  return html`<section>
    <h3 class="section">Your estate</h3>
    <p class="hint">
      ${
        homestead
          ? `${homestead.name} — ${homesteadTierLabel(homestead.tier)}. A home of your own, the seat of the house.`
          : 'The house has no home of its own yet — buy a plot from a lord you serve (the Manor) and build it up.'
      }
    </p>
    ${homestead ? html`<button class="ghost" data-open="estate" @click=${openEstate}>Your estate ›</button>` : nothing}
  </section>`;
}

function warCouncil(state: GameState): TemplateResult {
  // A domain of one's own is told before anything else, so a ruler who also has a liege reads
  // about the fief and not about the liege's banner.
  const domain = ruledDomain(state);
  // Whoever leads an army of their own is not told of a liege, even if there is one: `under` stays
  // undefined and the text about mustering men is used. The button to the council is there in all
  // three cases.
  const under = leadsOwnArmy(state) ? undefined : liegeFaction(state);
  return html`<section>
    <h3 class="section">War council</h3>
    <p class="hint">
      ${
        domain
          ? typeset(`You rule ${domain.name}. Muster your banner and command your fief.`)
          : under
            ? `You fight under the banner of ${under.name}. See where its soldiers march, and join them on the field.`
            : 'Muster men under your banner — and, when your army is strong, take a rival lord’s domain by force.'
      }
    </p>
    <button class="ghost" data-open="war-council" @click=${openWarCouncil}>War council ›</button>
  </section>`;
}

/** Only what the house has met itself. */
function rareBlood(state: GameState): TemplateResult | typeof nothing {
  // The filter keeps the order of `RARE_LINE_IDS`, so the lines are listed in that order and not
  // in the order of their discovery.
  const known = RARE_LINE_IDS.filter((line) => isLineDiscovered(state, line));
  // Both the feature flag and at least one discovered line are needed. The count below compares
  // the known lines with the full list, so two found out of a list of five would read "2 of 5
  // known".
  if (!isFeatureOn('talvo.rareblood') || known.length === 0) return nothing;
  return html`<section>
    <h3 class="section">Rare blood confirmed</h3>
    <p class="hint">Lines the house has actually taken in. ${known.length} of ${RARE_LINE_IDS.length} known.</p>
    ${known.map((line) => {
      const { name, kanji, effect } = SIGNATURE_TECHNIQUES[line];
      return html`<p class="codex">
        <b>◆ ${BLOOD_LINES[line].name} ${BLOOD_LINES[line].kanji}</b> — ${RARE_LINES[line].blurb}<br />
        <span class="hint">${name} ${kanji} — ${effect}</span>
      </p>`;
    })}
  </section>`;
}

/** Of a long line, the latest stand before the altar; the others are kept behind them. */
const TABLETS_IN_FRONT = 9;

/**
 * Splits the dead at `TABLETS_IN_FRONT`. Of twelve, nine are listed openly and three go into the
 * folded part; with nine or fewer the folded part is not drawn at all.
 */
function ancestors(state: GameState): TemplateResult {
  // `toReversed` gives a new array. Reversing `state.ancestors` in place would turn the stored
  // order around at each drawing. The list is kept oldest first, so the copy begins with the
  // latest death.
  const dead = state.ancestors.toReversed();
  const older = dead.slice(TABLETS_IN_FRONT);
  return html`<h3 class="section">Ancestors</h3>
    ${
      dead.length === 0
        ? html`<p class="hint">No tablets stand yet. May it stay so a while.</p>`
        : html`<ul class="ancestors">${dead.slice(0, TABLETS_IN_FRONT).map(ancestorLine)}</ul>
            ${
              older.length === 0
                ? nothing
                : html`<details>
                    <summary>Those who went before them (${older.length})</summary>
                    <ul class="ancestors">${older.map(ancestorLine)}</ul>
                  </details>`
            }
            <p class="hint">Honor them at the village shrine — the dead steady the living.</p>`
    }`;
}

/**
 * A relation without an entry in `ANCESTOR_RELATIONS` is printed as it is stored. The age is
 * compared with undefined and not tested for truth, so a child who died at age 0 still reads ",
 * aged 0".
 */
function ancestorLine({ name, gender, relation, diedDay, ageAtDeath, cause }: Ancestor): TemplateResult {
  return html`<li>
    <b>${name} ${genderMark(gender)}</b> — ${ANCESTOR_RELATIONS[relation] ?? relation}
    <small>died ${dateLabel(diedDay)}${ageAtDeath === undefined ? nothing : `, aged ${ageAtDeath}`} · ${cause}</small>
  </li>`;
}
