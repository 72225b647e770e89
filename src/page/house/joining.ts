/** Whom the house takes in: a child of the settlement as its own, a trusted sword as a retainer. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { GateResult } from '../../rules/base/answers';
import { formatMon } from '../../rules/base/money';
import { canBetrothTo } from '../../rules/family/betrothals';
import { personFromNpc } from '../../rules/family/house-person';
import { matchPriceText, residentHere } from '../../rules/family/house-talks';
import { livingChildById } from '../../rules/family/household';
import {
  ADOPTION_PRICE,
  adoptableChildren,
  adoptChild,
  adoptedName,
  canAdopt,
  canSwearRetainer,
  OATH_GIFT,
  retainerCandidates,
} from '../../rules/family/retainers';
import { familyNameOf } from '../../rules/people/npc-stats';
import { carrierBlood } from '../../rules/people/rare-blood';
import type { Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { renderMemberCard } from '../people/member-card';
import { traitChips } from '../people/person-sheet';
import { conclude } from '../shell/conclude';
import { backButton, backToHouse, linkButton, prospectList, prospectRow } from './prospects';
import { negotiateMatch, swearRetainer } from './tea-talk';
import { type CandidateView, listBehind, type TurnTo } from './views';

/**
 * Builds the pages on which the house takes somebody in: the list of children to adopt, the list
 * of swords to swear, and the sheet on which one candidate is read, be it for adoption, oath or
 * match. Lists and sheet use the same gates and the same actions, so a candidate refused in a row
 * is refused on the sheet too. Pages change only through turnTo, and the view carries where the
 * reader came from. Adoption is completed here, while oaths and matches are handed on to the tea
 * talk.
 */
export function childrenToAdopt(state: GameState, turnTo: TurnTo): TemplateResult {
  return html`<p class="hint">
      Take a child of the village into the house. They keep their own gifts — no blood is blended — and stand in the
      line of succession like any child of yours. The settlement is ${formatMon(ADOPTION_PRICE)}. Read a child’s sheet
      before the settlement is paid — an heir is chosen once.
    </p>
    ${prospectList(
      state,
      adoptableChildren(state).map((npc) =>
        prospectRow(state, npc, {
          about: `${npc.age} yrs · House of ${familyNameOf(npc)} · ${npc.title}`,
          price: formatMon(ADOPTION_PRICE),
          gate: canAdopt(state, npc),
          act: 'Adopt ›',
          run: () => adopt(state, npc, turnTo),
          links: [readSheet({ mode: 'candidate', from: 'adopt', npcId: npc.id }, turnTo)],
        }),
      ),
      'No child of fitting age lives in this village.',
    )}
    ${backToHouse(turnTo)}`;
}

/**
 * Has the build of the adoption list, but its button does not settle anything here: swearRetainer
 * takes over with the sword's id and the way back into the book. The bond is shown because it is
 * what the empty list tells the player to deepen.
 */
export function swordsToSwear(state: GameState, turnTo: TurnTo): TemplateResult {
  return html`<p class="hint">
      A sworn retainer leaves village life for the house’s service: trainable like kin, loyal in a fight, and a mark of
      standing (+prestige while they live). They are followers, never heirs. Read a sword’s sheet before the oath is
      asked — an oath, once taken, is for their years.
    </p>
    ${prospectList(
      state,
      retainerCandidates(state).map((npc) =>
        prospectRow(state, npc, {
          about: `${npc.age} yrs · bond ${npc.bond} · ${npc.title}`,
          price: `${formatMon(OATH_GIFT)} oath gift`,
          gate: canSwearRetainer(state, npc),
          act: 'Swear ›',
          run: () => swearRetainer(state, npc.id, turnTo),
          links: [readSheet({ mode: 'candidate', from: 'recruit', npcId: npc.id }, turnTo)],
        }),
      ),
      'No one here would kneel. Deepen a friendship first.',
    )}
    ${backToHouse(turnTo)}`;
}

/**
 * The view's `from` decides which gate, words and action the sheet gets, and which list its back
 * button returns to.
 */
const readSheet = (view: CandidateView, turnTo: TurnTo): TemplateResult =>
  linkButton('Read their sheet ›', () => turnTo(view));

/**
 * Serves the row and the sheet alike. The journal is written only once adoptChild has given back a
 * child.
 */
function adopt(state: GameState, npc: Npc, turnTo: TurnTo): void {
  // The page may have been drawn a while ago, so residence is looked up again at the press. If the
  // child is no longer here, adoptChild is not called at all; either failure leads back to a
  // freshly drawn list.
  const child = residentHere(state, npc.id) && adoptChild(state, npc);
  if (!child) {
    turnTo({ mode: 'adopt' });
    return;
  }
  conclude({ journal: [`${child.name} is adopted into the house of ${familyNameOf(state.person)}.`] });
  turnTo({ mode: 'main' });
}

/** Somebody as the register would enter them. */
interface Candidate {
  /**
   * Made from the villager for this sheet alone; the action itself works from the villager or the
   * villager's id, not from this record.
   */
  person: Person;
  hint: string;
  relation: string;
  /**
   * Left empty where there is nothing to say about inheritance, as for a retainer, who is never an
   * heir.
   */
  traitsHint: string;
  /**
   * Both locks the button and gives the reason printed above it.
   */
  gate: GateResult;
  act: string;
  run(): void;
}

/**
 * One layout for all three purposes; what differs comes from candidateOf. The card is told to
 * leave out its own traits because the chips stand in the foot, followed by their hint.
 */
export function candidateSheet(state: GameState, view: CandidateView, turnTo: TurnTo): TemplateResult {
  const { person, hint, relation, traitsHint, gate, act, run } = candidateOf(state, view, turnTo);
  const chips = traitChips(person.traitIds);
  // The hint explains the chips, so it is dropped when there are none. `nothing` is a single value
  // of lit-html and can be compared directly.
  const foot = html`${chips} ${chips === nothing || !traitsHint ? nothing : html`<p class="hint">${traitsHint}</p>`}
    ${gate.ok ? nothing : html`<p class="refusal">${gate.reason}</p>`}
    <button class="primary" data-act="take" ?disabled=${!gate.ok} @click=${run}>${act} ›</button>`;
  return html`<p class="hint">${hint}</p>
    <div class="sheet">${renderMemberCard(state, person, relation, { foot, traits: false })}</div>
    ${backButton(view.from === 'betroth' ? 'Back to the matches' : 'Back to the candidates', () => turnTo(listBehind(view)))}`;
}

/**
 * Turns the view into the words, gate and action of its purpose. Adoption and oath return early,
 * and what remains is the match, the only case in which the view names a child of the house.
 */
function candidateOf(state: GameState, view: CandidateView, turnTo: TurnTo): Candidate {
  // Asserted, not checked: the view must name somebody who lives here now. The house book passes
  // each view through standingView before it draws the page.
  const npc = residentHere(state, view.npcId)!;
  // Looked up once for the retainer's sheet and the match's sheet.
  const blood = carrierBlood(state, npc.id);
  if (view.from === 'adopt') {
    return {
      person: personFromNpc(npc, `adopt-${npc.id}`),
      hint: `Read them as the register would enter them. Adopted, they would take the house’s name — ${adoptedName(state, npc)} — and stand in the line of succession.`,
      relation: 'Candidate for adoption',
      traitsHint: 'Traits of the blood may pass down their line; the rest die with them.',
      gate: canAdopt(state, npc),
      act: `Adopt — ${formatMon(ADOPTION_PRICE)}`,
      run: () => adopt(state, npc, turnTo),
    };
  }
  if (view.from === 'recruit') {
    return {
      person: personFromNpc(npc, `retainer-${npc.id}`, blood),
      hint: 'Read them as the register would enter them: what they hold today is what kneels. Sworn, they are trainable like kin — and never an heir.',
      relation: `Candidate · bond ${npc.bond} · would swear to the house`,
      traitsHint: '',
      gate: canSwearRetainer(state, npc),
      act: `Ask for their oath — ${formatMon(OATH_GIFT)}`,
      run: () => swearRetainer(state, npc.id, turnTo),
    };
  }
  // Asserted in the same way: the child to be matched must still be living, since the name is read
  // at once for the hint and the relation.
  const child = livingChildById(state, view.childId)!;
  return {
    person: personFromNpc(npc, npc.id, blood),
    hint: `Read them as they are — the person, not the pairing. What their children with ${child.name} would likely be is the match preview’s page, one step back.`,
    relation: `Match candidate for ${child.name}`,
    traitsHint: 'Traits of the blood may pass to the children of the match; the rest die with them.',
    gate: canBetrothTo(state, child, npc),
    act: `Negotiate the match — ${matchPriceText(npc)}`,
    // Only ids go to the talk, for the child and the candidate. The price on the button is worked
    // out from the candidate, unlike the fixed sums for an adoption or an oath.
    run: () => negotiateMatch(state, child.id, npc.id, turnTo),
  };
}
