/** The ruler's council: villages, troops, retainers, other houses, and what has been reported of them. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { DOMAIN_PROJECTS } from '../../data/province/domain-works';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { capital } from '../../rules/base/words';
import {
  commissionProject,
  domainProjectBlocker,
  ensureTownImprovements,
  HIGHEST_WORK_LEVEL,
  ownVillages,
  projectCost,
  ruledDomain,
} from '../../rules/province/domain-record';
import type { DomainWork } from '../../rules/records/province';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import type { DeedWith } from '../shell/installed';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { diplomacyLeaf } from './council-diplomacy';
import { retainersLeaf } from './council-retainers';
import { troopsLeaf } from './council-troops';
import { type Order, townCard } from './town-card';

/**
 * Both the row of buttons and the type below come from this list. A new entry gets its button at
 * once, but needs its own case in `leaf`, or its sheet stays empty.
 */
const TABS = ['villages', 'troops', 'retainers', 'diplomacy', 'reports'] as const;
type CouncilTab = (typeof TABS)[number];
/**
 * Object.keys gives plain strings, hence the cast. The order of the keys in DOMAIN_PROJECTS is the
 * order in which the works are offered.
 */
const WORKS = Object.keys(DOMAIN_PROJECTS) as DomainWork[];

/** With a retainer who walks about the home of a ruler. */
export const discussDuties: DeedWith = (state, _redraw, npc) => {
  // The figure in the home carries the retainer's id behind a prefix: `retainer-r7` stands for the
  // retainer `r7`. Without a domain, or without such a retainer, the result is falsy and no deed
  // is offered.
  const retainer = ruledDomain(state) && state.retainers.find(({ id }) => npc.id === `retainer-${id}`);
  return retainer
    ? { label: 'Discuss household duties', run: () => openDomainCouncil('retainers', retainer.id) }
    : null;
};

/** With a retainer's id, their leaf is about nobody else until another is opened. */
export function openDomainCouncil(first: CouncilTab = 'villages', retainerId?: string): void {
  // Checked before anything opens, so without a game or a domain no empty modal is left behind.
  const state = live.gameState;
  if (!state || !ruledDomain(state)) return;
  const modal = openModal('Your council', '', {
    seal: '評',
    subtitle: 'Appointments, villages and affairs of the domain',
    wide: true,
  });
  // The tab, the single retainer and the opened villages live in this call alone. They outlast
  // each redraw of the modal, and a council opened later starts afresh.
  let tab = first;
  let only = retainerId;
  // Taken once, to decide what lies open at the start; the villages leaf asks for the current list
  // itself at each drawing.
  const villages = ownVillages(state).map(({ villageId }) => villageId);
  /** Villages whose orders lie open; those of the only one do from the start. */
  const open = new Set(villages.length === 1 ? villages : []);
  // Any press on a tab drops the single retainer, so pressing Retainers while already there brings
  // up the whole household.
  const turnTo = (next: CouncilTab): void => {
    tab = next;
    only = undefined;
    show();
  };
  // An empty answer means that there is nothing to tell: no journal entry, no toast, no redraw.
  // Otherwise the text serves as both, and the sheet is drawn after `conclude`, so that it shows
  // the state as it then stands.
  const order: Order = (result) => {
    if (!result) return;
    conclude({ journal: [result], toast: result });
    show();
  };
  // Only the leaf of the current tab is built, and it is built anew from the state at each
  // drawing.
  const leaf = (): unknown => {
    switch (tab) {
      case 'villages':
        return villagesLeaf(state, order, open, show);
      case 'troops':
        return troopsLeaf(state, order);
      case 'retainers':
        return retainersLeaf(state, order, only);
      case 'diplomacy':
        return diplomacyLeaf(state, order);
      case 'reports':
        return reportsLeaf(state);
    }
  };
  // `turnTo`, `order` and `leaf` name this function before it is defined. That works because none
  // of them runs until the first `show()` below, after the assignment.
  const show = (): void =>
    redrawModal(
      modal,
      html`<div class="tabs" role="tablist">
          ${TABS.map(
            (id) =>
              html`<button data-council-tab=${id} aria-pressed=${id === tab} @click=${() => turnTo(id)}>${capital(id)}</button>`,
          )}
        </div>
        <section data-sheet=${tab}>${leaf()}</section>`,
    );
  // The modal was opened with an empty body; this fills it for the first time.
  show();
}

/**
 * The set of open villages belongs to the council and is changed here in place, so a card stays
 * open when an order redraws the sheet.
 */
function villagesLeaf(state: GameState, order: Order, open: Set<string>, redraw: () => void): TemplateResult {
  const turn = (villageId: string) => (isOpen: boolean) => {
    // A report that repeats what is already held ends here. Without this, a card that reports its
    // state after being drawn would set off one redraw after another.
    if (isOpen === open.has(villageId)) return;
    if (isOpen) open.add(villageId);
    else open.delete(villageId);
    redraw();
  };
  // `more` is handed over as a function, so the works of a village are worked out only if the card
  // asks for them.
  return html`<p class="hint">
      Village treasuries fund local works, garrisons and imports. Seasonal taxes transfer a share of the surplus to your
      purse, leaving a 300-mon reserve. Construction uses timber, ore and cloth.
    </p>
    <div class="card-grid after">
      ${ownVillages(state).map(({ villageId }) =>
        townCard(state, villageId, order, {
          isOpen: open.has(villageId),
          turn: turn(villageId),
          more: () => domainWorks(state, villageId, order),
        }),
      )}
    </div>`;
}

/** What the ruler builds in a village from their own purse. */
function domainWorks(state: GameState, villageId: string, order: Order): TemplateResult {
  // Fetched before the blocker is asked about each work. The record holds both the project under
  // way and, under the name of each kind of work, the level reached.
  const town = ensureTownImprovements(state, villageId);
  const { project } = town;
  return html`<p class="purse-of">From your own purse</p>
    ${
      project
        ? html`<p class="hint">
            ${DOMAIN_PROJECTS[project.kind].label}: ${daysText(Math.max(0, project.due - state.day))} to completion.
          </p>`
        : nothing
    }
    <div class="improvements">
      ${WORKS.map((kind) => {
        const { label, benefit, days } = DOMAIN_PROJECTS[kind];
        const level = town[kind];
        const refusal = domainProjectBlocker(state, villageId, kind);
        return html`<button
          class="offer"
          data-domain-work=${kind}
          data-town=${villageId}
          title=${refusal ?? nothing}
          ?disabled=${refusal !== undefined}
          @click=${() => order(commissionProject(state, villageId, kind))}
        >
          <span><b>${label} · ${level}/${HIGHEST_WORK_LEVEL}</b><small>${benefit}</small></span>
          <span>${level < HIGHEST_WORK_LEVEL ? `${formatMon(projectCost(kind, level))} · ${days} days` : '—'}</span>
        </button>`;
      })}
    </div>`;
}

/**
 * Either record may be missing and then adds nothing. Reports of the domain come first and those
 * of the economy after them; the two are joined end to end, not sorted by day.
 */
function reportsLeaf({ domainLife, economy }: GameState): TemplateResult {
  const reports = [...(domainLife?.reports ?? []), ...(economy?.reports ?? [])];
  return reports.length === 0
    ? html`<p class="hint">No reports yet. Builders and retainers report automatically as days pass.</p>`
    : html`<ul class="reports">
        ${reports.map((report) => html`<li>${typeset(report)}</li>`)}
      </ul>`;
}
