/** Paid work at the wild places: offered by a patron, explained by somebody who knows the way, and kept in the journal. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { ASSIGNMENT_OBJECTIVE_LABELS } from '../../data/undertakings/field-assignments';
import { daysText } from '../../rules/base/calendar';
import { formatMon } from '../../rules/base/money';
import { genderOfRuler, wordsOf } from '../../rules/lords/ruler-words';
import { liegeFaction } from '../../rules/lords/service';
import type { Npc } from '../../rules/records/people';
import type { FieldAssignment } from '../../rules/records/undertakings';
import type { StructureId } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { checkAutoPromotions } from '../../rules/undertakings/commission-ledger';
import {
  activeAssignments,
  assignmentReportCheck,
  completeFieldAssignment,
  draftFieldAssignment,
  offerFieldAssignment,
  receiveContactBriefings,
} from '../../rules/undertakings/field-assignments';
import { doneAt } from '../../rules/undertakings/site-points';
import { nodeNameOrId } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import type { Redraw, Section } from '../shell/installed';
import { keeperHere } from '../shell/venues';
import { SOON_DAYS, siteWords } from './promises';
import { hearPromise, tellRaised, told } from './reports';
import { taskRow } from './task-row';

/** Whoever knows the way tells it before anything else is spoken of. Nobody's place is taken. */
export function hearBriefing(state: GameState, npc: Npc): boolean {
  // Everything learned goes into the journal, but just the first line becomes the toast. The
  // length check makes `journal[0]!` sound, and an empty result skips `conclude` altogether.
  const journal = receiveContactBriefings(state, npc);
  if (journal.length > 0) conclude({ journal, toast: journal[0]! });
  // The answer is false whether or not anything was told, so a caller cannot learn from it that a
  // briefing took place.
  return false;
}

/**
 * The separator belongs to the text, so an assignment without favor leaves no dangling dot in the
 * terms: favor 2 gives " · 2 favor", favor 0 gives nothing.
 */
const favorText = ({ favor }: FieldAssignment): string => (favor > 0 ? ` · ${favor} favor` : '');

/**
 * The ticks come from what `doneAt` reports for the site, not from the assignment itself. `card`
 * counts by the same source, so the list and the "done" figure agree.
 */
function objectivesOf(state: GameState, { siteId, objectives }: FieldAssignment): TemplateResult {
  const done = doneAt(state, siteId);
  return html`<ul class="goals">
    ${objectives.map((objective) => {
      const label = ASSIGNMENT_OBJECTIVE_LABELS[objective as keyof typeof ASSIGNMENT_OBJECTIVE_LABELS];
      return done.includes(objective) ? html`<li class="done">✓ ${label}</li>` : html`<li>${label}</li>`;
    })}
  </ul>`;
}

/**
 * Shared by a person's panel and the journal. Only the giver's panel passes an `action`; the
 * contact's panel and the journal show the same state without a button.
 */
function card(
  state: GameState,
  task: FieldAssignment,
  action: TemplateResult | typeof nothing = nothing,
): TemplateResult {
  const { title, brief, stage, contactName, origin, siteName, siteVillage, siteId, objectives, due, giverName } = task;
  const home = nodeNameOrId(state, origin);
  // Counted over the assignment's own objectives, so other things done at the same site do not
  // raise the figure. With two of three found the row reads "2/3 objectives".
  const done = objectives.filter((objective) => doneAt(state, siteId).includes(objective)).length;
  // Held at zero once the day is past: due on day 40 and seen on day 43 gives 0, not −3. Zero is
  // within `SOON_DAYS`, so it is still marked as soon.
  const left = Math.max(0, due - state.day);
  const isDone = done === objectives.length;
  // Without an exploration under way this compares undefined with the site, so the head counts as
  // not there and the journey is described.
  const isThere = state.exploration?.active?.siteId === siteId;
  const journey = isThere
    ? ''
    : `Travel to ${siteName}, outside ${nodeNameOrId(state, siteVillage)}. ${siteWords(state, siteId)}`;
  // While the stage is 'briefing' the contact comes first, even if the head already stands in the
  // site. Contact and giver are both placed by `origin`, hence the one `home` for the two
  // sentences.
  const next = stage === 'briefing' ? `First speak with ${contactName} in ${home}.` : journey;
  const back = `Report back to ${giverName} in ${home}.`;
  // `why` and `ready` hang on the same condition, so exactly one of them is filled. Finished
  // objectives do not suffice: the stage must be 'field' too, or the row goes on asking for the
  // talk with the contact. The trim removes the leading space when `journey` is empty.
  return taskRow({
    title,
    terms: html`${done}/${objectives.length} objectives · <b class=${left <= SOON_DAYS ? 'soon' : ''}>${daysText(left)} left</b> · ${formatMon(task.reward)}${favorText(task)}`,
    task: html`${brief}${objectivesOf(state, task)}`,
    why: isDone && stage === 'field' ? undefined : `${next} ${back}`.trim(),
    ready: isDone && stage === 'field' ? back : undefined,
    action,
  });
}

/** The house that somebody keeps, while they are met in it. */
const shopOf = (state: GameState, { id }: Npc): StructureId | 'default' =>
  keeperHere(state)?.id === id ? (state.inside as StructureId) : 'default';

/** In somebody's panel: what they are waiting for, what they know of it, or what they would like to have done. */
export const assignmentsWith: Section<[npc: Npc]> = (state, redraw, npc) => {
  // The order settles who gets what. Whoever gave an assignment is served first, so somebody who
  // is both giver and contact still gets the report button; a new offer is drafted just for a
  // person who is neither.
  const active = activeAssignments(state);
  const given = active.find(({ giverId }) => giverId === npc.id);
  if (given) return card(state, given, reportButton(state, given, npc, redraw));
  const known = active.find(({ contactId }) => contactId === npc.id);
  if (known) return card(state, known);
  // Worked out once and used for both the draft and the acceptance, so that the two calls ask
  // about the same shop.
  const shop = shopOf(state, npc);
  const offer = draftFieldAssignment(state, npc, shop);
  if (!offer) return nothing;
  const undertake = (): void => {
    // The draft merely fills the row; the assignment comes into being here, on the click. If none
    // is returned, the journal and the panel stay as they are. The note is built from what was
    // taken, not from the draft.
    const taken = offerFieldAssignment(state, npc, shop);
    if (!taken) return;
    const note = `${taken.title}: first speak with ${taken.contactName}, then travel to ${taken.siteName}.`;
    conclude({ journal: [note] });
    hearPromise();
    redraw(told(note));
  };
  // `track` picks the heading, and the service wording is fitted to the gender of the liege. Pay
  // and experience are read from the offer, whereas the 35 days in the terms are plain text.
  const { title, brief, reward, xp, track } = offer;
  return html`<h3 class="section">
      ${
        track === 'service'
          ? wordsOf(genderOfRuler(liegeFaction(state)), 'An assignment in the lord’s service')
          : 'A commission for the business'
      }
    </h3>
    ${taskRow({
      title,
      terms: `${formatMon(reward)} · ${xp} experience${favorText(offer)} · 35 days`,
      task: brief,
      why: siteWords(state, offer.siteId),
      action: html`<button class="buy" data-undertake=${offer.siteId} @click=${undertake}>Undertake this assignment</button>`,
    })}`;
};

function reportButton(state: GameState, task: FieldAssignment, npc: Npc, redraw: Redraw): TemplateResult {
  // Judged when the button is drawn: it greys the button and supplies the hint beneath. The click
  // does not rely on it, since `completeFieldAssignment` gives its own verdict.
  const gate = assignmentReportCheck(state, task, npc);
  const report = (): void => {
    const result = showLevelGain(() => completeFieldAssignment(state, task, npc));
    const note = result.ok ? result.note : result.reason;
    // Promotions are looked for after the completion, because they should reflect what it has just
    // changed, and just for the service track. A refusal or a commission for the business leaves
    // the list empty.
    const promotions = result.ok && task.track === 'service' ? checkAutoPromotions(state) : [];
    // A refusal is shown to the player by the next line but not written into the journal. A
    // success that brings one promotion yields two lines, the note first.
    if (result.ok) conclude({ journal: [note, ...promotions] });
    tellRaised(state, [note, ...promotions], redraw);
  };
  return html`<button class="buy" data-report=${task.id} ?disabled=${!gate.ok} @click=${report}>
      Report the completed assignment
    </button>
    ${gate.ok ? nothing : html`<p class="hint">${gate.reason}</p>`}`;
}

/** In the journal. */
export const assignments: Section = (state) => {
  // The journal takes no `redraw` here, as its cards have no buttons that change anything;
  // reporting is done in the giver's panel.
  const active = activeAssignments(state);
  if (active.length === 0) return nothing;
  return html`<h3 class="shop-group" data-way="Assignments">Assignments</h3>
    ${active.map((task) => card(state, task))}`;
};
