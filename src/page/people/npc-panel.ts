/** The panel of somebody who is met: who they are, what they are to the head, and what can be done now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { residentHere } from '../../rules/family/house-talks';
import { livingSpouse, spouseResentment } from '../../rules/family/household';
import { householdTalkLine } from '../../rules/family/household-talk';
import { memberBehind } from '../../rules/game/indoors';
import { genderOfLordIn, wordsUnder } from '../../rules/lords/ruler-words';
import { DEEDS_WITH_PEOPLE, type DeedWithPeople, dealingWith } from '../../rules/people/dealings';
import { genderSymbol, npcFullName } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { playNpcGreeting } from '../audio/voices';
import { typeset } from '../kit/typeset';
import { type Deed, installed, personSections, type Redraw, type Section } from '../shell/installed';
import { live } from '../shell/live';
import { isAtLeisure } from '../shell/matters';
import { closeModals, openModal, redrawModal } from '../shell/modals';
import { serviceOf } from '../shell/venues';
import { deedRow, purse, refusalOf } from './deed-rows';
import { openMemberPanel } from './member-panel';
import { descentOf, standingOf } from './person-sheet';

/**
 * Opens the right panel for somebody who is met, and greets them. People of the house go to the
 * member panel, an installed meeting may take over the encounter, and everybody else gets the
 * person panel. That panel shows either a first page of deeds or the leaf of one chosen deed;
 * turnTo changes which, and `show` builds it again from the state after each deed. The rules
 * decide by dealingWith which deeds are open to the head, and the installed parts supply them.
 */
const KEPT_AWAY = 'They keep their distance — your name is spoken with fear.';

export function openNpcPanel(npc: Npc): void {
  const state = live.gameState;
  if (!state || !isAtLeisure()) return;
  const member = memberBehind(state, npc);
  // The order matters: a member of the house never reaches the meetings. The first meeting that
  // answers true ends the search, and its return skips the greeting below as well, while both
  // panels go on to it.
  if (member) openMemberPanel(state, npc, member);
  else if (installed.person.meetings.some((meet) => meet(state, npc))) return;
  else openPersonPanel(state, npc);
  // The null check is needed: for a stranger `member` is null, and if the head has no spouse and
  // that is null too, the comparison alone would make the stranger a spouse.
  const spouse = npc.spouse || (member !== null && member === state.spouse);
  // At home the ruler is a husband, a mother, a friend.
  playNpcGreeting({ ...npc, spouse, addressesLord: !member && greetingOfRuler(state, npc) !== null });
}

const greetingOfRuler = (state: GameState, npc: Npc): string | null =>
  installed.person.greetRuler?.(state, npc) ?? null;

/** What they say as the head comes up, if anything. */
function wordsOf(state: GameState, npc: Npc): string | null {
  // Any resentment at all silences the spouse's household talk; what is left is the greeting for a
  // ruler, if there is one.
  const spouse = npc.spouse && spouseResentment(state) === 0 ? livingSpouse(state) : null;
  return spouse ? householdTalkLine(state, spouse) : greetingOfRuler(state, npc);
}

function openPersonPanel(state: GameState, npc: Npc): void {
  // A function and not a fixed text, because `show` asks for it again on every redraw.
  const calling = (): string => typeset(wordsUnder(genderOfLordIn(state, state.currentVillageId), npc.title));
  const modal = openModal(npcFullName(npc, state), '', {
    mark: html` <span class="gmark" role="img" aria-label=${npc.gender}>${genderSymbol(npc.gender)}</span>`,
    seal: '人',
    subtitle: calling(),
    wide: true,
  });
  /** What lies over the deeds; none on the first page. */
  let leaf: Section<[npc: Npc]> | null = null;
  // The leaf is set first because `show` reads it, and the page is looked up only after the
  // drawing. The focus goes to the first enabled button, passing over disabled ones, and does not
  // scroll, so the page stays where scrollIntoView has put it.
  const turnTo = (next: Section<[npc: Npc]> | null): void => {
    leaf = next;
    show();
    const page = modal.querySelector<HTMLElement>('.person-do')!;
    page.scrollIntoView({ block: 'start' });
    // The row that was chosen is gone, and the keyboard with it.
    page.querySelector<HTMLElement>('button:enabled')?.focus({ preventScroll: true });
  };
  const show: Redraw = (outcome) => {
    // The days that a deed has taken may have taken them, too: guests of the inn travel on.
    if (!residentHere(state, npc.id)) {
      // Leaves before anything is drawn, so no deed can be chosen with somebody who is no longer
      // here.
      closeModals();
      return;
    }
    // Whoever was unmatched may be wed by now.
    modal.querySelector('.panel-sub')?.replaceChildren(calling());
    // The leaf is built anew on each redraw. If it has nothing more to show, it is forgotten, and
    // the first page stands in its place now and on later redraws.
    const page = leaf?.(state, show, npc) ?? nothing;
    if (page === nothing) leaf = null;
    redrawModal(
      modal,
      html`<div class="person">
        ${standingOf(state, npc)} ${descentOf(state, npc, wordsOf(state, npc))}
        <div class="person-do">
          ${
            page === nothing
              ? firstPage(state, show, npc, turnTo)
              : html`${page}<button class="plainlink back" data-deed="back" @click=${() => turnTo(null)}>‹ Back</button>`
          }
        </div>
      </div>
      <div class="outcome-slot" role="status">${outcome ?? nothing}</div>`,
    );
  };
  show();
}

function firstPage(
  state: GameState,
  redraw: Redraw,
  npc: Npc,
  turnTo: (leaf: Section<[npc: Npc]>) => void,
): TemplateResult {
  const deeds = new Map<DeedWithPeople, Deed>();
  for (const place of DEEDS_WITH_PEOPLE) {
    // A dealing of 'none' leaves the deed out, as does a place for which nothing is installed or
    // whose maker gives no deed. One that is 'kept-away' stays visible but refused; the refusal is
    // put on a copy, and the deed that was handed over stays unchanged.
    const dealing = dealingWith(state, npc, place);
    const deed = dealing === 'none' ? null : installed.person.deeds[place]?.(state, redraw, npc);
    if (deed) deeds.set(place, dealing === 'kept-away' ? { ...deed, refusal: KEPT_AWAY } : deed);
  }
  // The dealing over gifts stands for the warning as a whole. It is asked for directly, so the
  // warning does not depend on a gift deed being installed.
  const isKeptAway = dealingWith(state, npc, 'gift') === 'kept-away';
  /** The one that moves life forward. */
  const decisive = (['propose', 'court'] as const).find((place) => {
    // A proposal is tried before courting, and a refused deed does not count. If the proposal is
    // refused but courting is open, courting gets the primary look; if both are refused, neither
    // does.
    const deed = deeds.get(place);
    return deed && refusalOf(state, deed) === null;
  });
  // Rows follow the order in which the places are named, not that of the map; a place without a
  // deed adds nothing.
  const rows = (look: string, ...places: DeedWithPeople[]): unknown[] =>
    places.flatMap((place) => {
      const deed = deeds.get(place);
      if (!deed) return [];
      // A leaf goes before a run: a deed that has both only turns the page.
      const act = (): void => (deed.leaf ? turnTo(deed.leaf) : deed.run?.());
      return [deedRow(state, deed, place, place === decisive ? 'primary court' : look, act)];
    });
  // An empty block is left out whole, so no bare frame remains.
  const block = (look: string, content: unknown[]): unknown =>
    content.length > 0 ? html`<div class="deeds ${look}">${content}</div>` : nothing;
  return html`${purse(state)} ${personSections(state, redraw, npc)}
    ${isKeptAway ? html`<p class="warning">They eye your sword hand and keep the stall between you.</p>` : nothing}
    ${block('', [...serviceRow(state, npc), ...rows('', 'work', 'talk', 'gift', 'invite', 'gomoku', 'match')])}
    ${block('one', rows('', 'court', 'propose'))}
    ${block('dark', rows('ghost danger', 'affair', 'rob', 'murder', 'steel'))}`;
}

/** What they offer as the keeper of the place. */
function serviceRow(state: GameState, npc: Npc): TemplateResult[] {
  // Most of a row is optional: this one has only a label, with no price, energy or refusal of its
  // own.
  const service = serviceOf(npc);
  if (!service) return [];
  // The panel is closed first; the other way round, closeModals could also close what the service
  // has just opened.
  const use = (): void => {
    closeModals();
    service.open();
  };
  return [deedRow(state, { label: service.deed }, 'service', 'serve', use)];
}
