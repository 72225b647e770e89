/** What the head has promised, as it stands in the journal: the next step, whom to see, and how long there is. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SMITH_NAME } from '../../data/undertakings/undertaking-texts';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { capital } from '../../rules/base/words';
import { daysOnTheRoad } from '../../rules/game/road-list';
import { placeOnMap } from '../../rules/game/whereabouts';
import { findMaterial } from '../../rules/holdings/materials';
import { findTradeGood } from '../../rules/holdings/prices';
import { extraRewardLabels } from '../../rules/holdings/reward-labels';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { Npc } from '../../rules/records/people';
import type { Commission, Quest } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import {
  activeCommissions,
  commissionDaysLeft,
  patronName,
  patronNpc,
  patronSeat,
} from '../../rules/undertakings/commission-ledger';
import { canCollectDebt, canReportCommission } from '../../rules/undertakings/commission-work';
import { whereCommissionLeads, whereQuestLeads } from '../../rules/undertakings/contacts';
import {
  activeQuests,
  bringsSmithSteel,
  canCompleteQuest,
  currentStep,
  ended,
  foeQuestInVillage,
  questGiverNpc,
  questReportVillage,
  whatIsWanting,
} from '../../rules/undertakings/quests';
import { findWildSite } from '../../rules/undertakings/site-list';
import { isInVillage, nodeNameOrId, nodeOf, wayTo } from '../../rules/world/places';
import { typeset } from '../kit/typeset';
import { installed, type Redraw, type Section } from '../shell/installed';
import { closeModals } from '../shell/modals';
import { visitPerson } from '../travel/lists';
import { isByRoad, setOut } from '../travel/road-list';
import { canPressDebt, pressDebt } from './debts';
import { taskRow } from './task-row';

/** So many finished undertakings are remembered. */
const SHOWN_DONE = 3;
/** From here on what is left of the time is shown in red. */
export const SOON_DAYS = 5;

type Action = TemplateResult | typeof nothing;

/**
 * `redraw` is handed down because pressing a debt leads away into a sitting and must come back to
 * this view.
 */
export const duties: Section = (state, redraw) => {
  const open = activeCommissions(state);
  if (open.length === 0) return nothing;
  return html`<h3 class="shop-group" data-way="Duties">Duties</h3>
    ${open.map((commission) => dutyRow(state, commission, redraw))}`;
};

export const undertakings: Section = (state) => {
  // The last three in the list are kept. Of finished A, B, C, D this leaves B, C, D, shown below
  // as D, C, B. `filter` and `slice` make new arrays, so the reversal in place does not disturb
  // `state.quests`.
  const done = state.quests.filter(({ status }) => status === 'done').slice(-SHOWN_DONE);
  const active = activeQuests(state);
  if (active.length + done.length === 0) return nothing;
  return html`<h3 class="shop-group" data-way="Undertakings">Undertakings</h3>
    ${active.map((quest) => undertakingRow(state, quest))} ${done.reverse().map(doneRow)}`;
};

const doneRow = ({ title, giver }: Quest): TemplateResult =>
  html`<div class="shop-item is-owned">
    <div class="shop-item-info">
      <span class="shop-name">${title}</span>
      <div class="shop-desc">done — paid by ${giver}</div>
    </div>
    <span class="shop-owned">Done</span>
  </div>`;

/** `met` is whoever the head is speaking to, and need not be found. */
export function undertakingRow(state: GameState, quest: Quest, met?: Npc): TemplateResult {
  // The cases below are tried in order and the first that fits draws the row: a foe to seek out, a
  // quest ready to report, steel for the smith, an unfinished exploration, and last the words on
  // what is lacking or where to go.
  const { title, giver, rewardMon, rewardFavor, expedition } = quest;
  const pays = [
    ...(rewardMon > 0 ? [`pays ${formatMon(rewardMon)}`] : []),
    ...extraRewardLabels(quest),
    ...(rewardFavor > 0 ? [`favor +${rewardFavor}`] : []),
  ];
  // Passed through `ended` here because `wayWords` compares it with a reason treated the same way;
  // otherwise a mere repetition would not be recognised.
  const step = ended(currentStep(quest) ?? '');
  const row = { title, terms: [`for ${giver}`, ...pays].join(' · '), task: step };
  const contact = questGiverNpc(state, quest);
  // Needs both the very quest that `foeQuestInVillage` finds and an installed handler. Without the
  // handler the button would lead nowhere, so the row falls through to the later cases.
  if (foeQuestInVillage(state) === quest && installed.road.onQuestBandit) {
    return taskRow({ ...row, action: seekButton(quest) });
  }
  const completion = canCompleteQuest(state, quest);
  // Compares the objects, not their ids. In the journal `met` is undefined while a missing contact
  // is null, so the two differ and the row still says where to report.
  if (completion.ok && contact === met) return taskRow(row);
  if (completion.ok)
    return taskRow({ ...row, ready: readyWords(state, quest, contact), action: findButton(state, contact) });
  if (bringsSmithSteel(state, quest)) {
    const place = nodeNameOrId(state, questReportVillage(quest));
    const ready = `The steel is in hand — lay it before ${contact?.name ?? 'the smith'} here in ${place}.`;
    return taskRow({ ...row, ready, action: findButton(state, contact) });
  }
  // The stage counts objectives passed. With three of them, stages 0 to 2 point to the site, and
  // at stage 3 the row goes on to the words for reporting.
  if (expedition && quest.stage < expedition.objectives.length) {
    return taskRow({
      ...row,
      why: `Explore the marked entrance on the world map. ${siteWords(state, expedition.siteId)}`,
    });
  }
  // What is lacking comes before where to go; only null from `wantingWords` lets `nextWords`
  // speak.
  return taskRow({ ...row, why: wantingWords(state, quest) ?? nextWords(state, quest, completion.reason, step) });
}

/** The way to what comes first, and only then where to report. */
function nextWords(state: GameState, quest: Quest, reason: string, step: string): string {
  const next = whereQuestLeads(state, quest);
  // If the next place is also where one reports, or there is none, a single call gives reason and
  // way together. Otherwise the way comes first, and the reason follows without a place, since
  // null names none.
  if (next === null || next === questReportVillage(quest)) return wayWords(state, next, reason, step);
  return `${wayWords(state, next)} ${wayWords(state, null, reason, step)}`.trim();
}

/** What is still to be found, and where. */
function wantingWords(state: GameState, quest: Quest): string | null {
  const wanting = whatIsWanting(state, quest);
  return wanting && `${wanting} ${sourceOf(quest)}`;
}

/**
 * Tried from the particular to the general: a trade good, then the boar hide, then the source
 * noted for the first material needed. Further needs are not consulted, and the beasts of the
 * wilds are the last resort.
 */
function sourceOf({ goodId, materialNeeds = [] }: Quest): string {
  if (findTradeGood(goodId ?? '')) return 'Any general store sells it.';
  if (goodId === 'hunt-boar-hide') return 'It is taken from the boars of the wilds.';
  return findMaterial(materialNeeds[0]?.id ?? '')?.source ?? 'It is taken from the beasts of the wilds.';
}

/** Why it cannot be settled here, and the way to where it can. A reason that only repeats the task is left out. */
export function wayWords(state: GameState, villageId: string | null, reason = '', task = ''): string {
  // Just the reason is passed through `ended` here, so `task` must already have been. If the two
  // then match, the reason is dropped and only the way remains.
  const words = reason && ended(reason) !== task ? capital(ended(reason)) : '';
  const node = placeAway(state, villageId);
  if (!node) return words;
  const way = wayTo(placeOnMap(state), node.pos);
  // Avoids naming the place twice. "Report in Mori." with Mori as the goal gets the way appended
  // after a comma; other words are followed by a separate sentence, and the trim serves the case
  // without words.
  if (words.endsWith(`${node.name}.`)) return `${words.slice(0, -1)}, ${way}.`;
  return `${words} ${node.name} lies ${way}.`.trim();
}

/** Where the entrance lies, as seen from here; nothing for whoever is inside. */
export function siteWords(state: GameState, siteId: string): string {
  // An unknown site gives empty text too, so callers can append the result without a test.
  const site = findWildSite(state, siteId);
  return site && state.exploration?.active?.siteId !== siteId
    ? `${site.name} lies ${wayTo(placeOnMap(state), site.pos)}.`
    : '';
}

function readyWords(state: GameState, quest: Quest, contact: Npc | null): string {
  const place = nodeNameOrId(state, questReportVillage(quest));
  // A blade is claimed from the smith, so this kind has its own wording and falls back on
  // `SMITH_NAME`; the other kinds fall back on the giver's name as the quest records it.
  if (quest.kind === 'forge-blade')
    return `The blade is ready — claim it from ${contact?.name ?? SMITH_NAME} in ${place}.`;
  return `Ready — report to ${contact ? npcPrefixedName(contact, state) : quest.giver} in ${place}.`;
}

function dutyRow(state: GameState, commission: Commission, redraw: Redraw): TemplateResult {
  const { title, task, rewardMon, rewardFavor, penaltyFavor, status, kind } = commission;
  const patron = patronName(state, commission);
  // Not held at zero here, unlike in the hall: −1 has to be told from 0, since it reads "past due"
  // while 0 still counts as time left. Both are marked as soon.
  const left = commissionDaysLeft(commission, state.day);
  const due = left < 0 ? 'past due' : `${daysText(left)} left`;
  const row = {
    title,
    terms: `for ${patron} · pays ${formatMon(rewardMon)} · favor +${rewardFavor} · lapse: favor −${penaltyFavor}`,
    task: html`${typeset(task)} · <b class=${left <= SOON_DAYS ? 'soon' : ''}>${due}</b>`,
  };
  // Whether it can be reported is settled first, as it overrides any directions. The `!` on the
  // seat relies on a reportable commission having one; the button is absent if the patron cannot
  // be found as a person.
  const report = canReportCommission(state, commission);
  if (report.ok) {
    const place = nodeNameOrId(state, patronSeat(state, commission)!);
    return taskRow({
      ...row,
      ready: `Ready — report to ${patron} in ${place}.`,
      action: findButton(state, patronNpc(state, commission)),
    });
  }
  // From here on the commission cannot be reported yet. One that is 'ready' gives the reason why
  // not, other work than a debt just gets the way, and a debt is examined further below.
  const next = whereCommissionLeads(state, commission);
  if (status === 'ready') return taskRow({ ...row, why: wayWords(state, next, report.reason) });
  if (kind !== 'collect-debt') return taskRow({ ...row, why: wayWords(state, next) });
  const press = canCollectDebt(state, commission);
  if (!press.ok) return taskRow({ ...row, why: wayWords(state, next, press.reason) });
  // Null means strength enough: the button is enabled and no reason stands beside it. Otherwise
  // the same text explains the greyed button. `pressDebt` tests both conditions again on the
  // click.
  const refusal = canPressDebt(state);
  return taskRow({
    ...row,
    why: refusal,
    action: html`<button class="buy" data-pressdebt ?disabled=${refusal !== null} @click=${() => pressDebt(state, commission, redraw)}>
      Press the debt
    </button>`,
  });
}

/**
 * A patron or giver who is not found as a person yields no button, so callers can pass null
 * straight through.
 */
function findButton(state: GameState, npc: Npc | null): Action {
  if (!npc) return nothing;
  return html`<button class="buy" data-find=${npc.id} @click=${() => visitPerson(npc.id)}>
    Find ${npcPrefixedName(npc, state)} ›
  </button>`;
}

function seekButton({ id }: Quest): TemplateResult {
  const seek = (): void => {
    // The journal or panel is closed before the handler runs, so that what it brings up is not met
    // by the window still open.
    closeModals();
    installed.road.onQuestBandit?.(id);
  };
  return html`<button class="buy" data-seek=${id} @click=${seek}>Seek them out</button>`;
}

/** For a place where the head is not. */
function placeAway(state: GameState, villageId: string | null) {
  // Undefined for no place, for the place where the head is, and for whatever `nodeOf` cannot
  // find. `wayWords` and `wayButton` share this, so words and button leave out the way in the same
  // cases.
  return villageId === null || isInVillage(state, villageId) ? undefined : nodeOf(state, villageId);
}

/** A road on which days go by says how many. */
export function wayButton(state: GameState, villageId: string | null): Action {
  const node = placeAway(state, villageId);
  if (!node) return nothing;
  // The days are added just for a place reached by road; otherwise the button carries the name
  // alone.
  const days = isByRoad(state, node) ? ` · ${daysText(daysOnTheRoad(state, node.pos))}` : '';
  return html`<button class="buy" data-go=${node.villageId} @click=${() => setOut(node.villageId)}>
    To ${node.name}${days} ›
  </button>`;
}
