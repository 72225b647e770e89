/** The imperial commission is followed here: all that is known of the plot, and what can be done about it now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { IMPERIAL_TITLE } from '../../data/undertakings/imperial-commission';
import { energyCost } from '../../rules/holdings/energy';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { ImperialConspiracy } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import {
  discussCommission,
  hasLetters,
  imperialClosedReason,
  imperialStartGate,
  isBefore,
  ofSovereign,
  startImperialCommission,
} from '../../rules/undertakings/imperial-commission';
import { imperialContact, keepContactsPosted } from '../../rules/undertakings/imperial-contacts';
import { beginPalaceRun, exposeSponsor, palaceRunNow } from '../../rules/undertakings/imperial-palace';
import { isInVillage, nodeNameOrId } from '../../rules/world/places';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { live } from '../shell/live';
import { closeModals } from '../shell/modals';
import { showToast } from '../shell/notices';
import { headFigure, npcFigure, stagePerson } from '../stage/cast';
import { type Book, openBook, sentencesOf, toldProse } from '../stories/book';
import { findContact } from '../stories/find-contact';
import { PLACES, type StoryPlace } from '../stories/places';
import { setOut, setOutForSite } from '../travel/road-list';
import { energyCostBadge, energyShortReason } from '../venues/rows';
import { commissionTask } from './commission-task';

/** `npcId` is whoever the head is speaking to; nobody when it is read in the journal or on the board. */
export function openConspiracyWindow(npcId?: string): void {
  const state = live.gameState;
  if (!state) return;
  // Opening the window is what starts the commission. If the start fails, the toast gives the
  // reason of the gate, or, when the gate has none, says that an emperor or a site is lacking.
  // `conclude` runs only for a fresh start, not each time the story is reopened.
  if (!state.imperialConspiracy) {
    if (!startImperialCommission(state)) {
      showToast(
        imperialStartGate(state) ?? ofSovereign(state, 'No living emperor or unclaimed evidence site is available.'),
      );
      return;
    }
    conclude();
  }
  // Has to come before the first page, which asks at once who the contact is and where.
  keepContactsPosted(state);
  show(state, state.imperialConspiracy!, openBook(IMPERIAL_TITLE, '影', 'A sealed commission'), npcId);
}

/**
 * The order of the tests decides: the escape is set in the chamber whoever else is concerned, and
 * an exposed plot in the throne room even when no emperor stands there. Whoever is none of the
 * three known people gets the dusk.
 */
function placeOf(
  { stage, outcome, handlerId, witnessId, emperorId }: ImperialConspiracy,
  otherId?: string,
): StoryPlace {
  if (stage === 'escape') return PLACES.chamber;
  if (otherId === emperorId || outcome === 'exposed') return PLACES.throne;
  if (otherId === witnessId) return PLACES.teahouse;
  return otherId === handlerId ? PLACES.inn : PLACES.dusk;
}

/** Whoever the head stands before is seen with him, also when the story leads to somebody else now. */
function show(state: GameState, commission: ImperialConspiracy, book: Book, npcId?: string): void {
  const { stage, history, emperorId, outcome, ownerId } = commission;
  const contact = imperialContact(state);
  // An heir only reads of it.
  const wasThere = ownerId === state.person.id;
  // Being together and having met the right person are two things. If the head stands before the
  // witness while the story leads to the handler, `isTogether` is true and the witness is
  // pictured, but `isMet` is false, so the page offers the search for the contact and not the
  // talk.
  const isTogether = npcId !== undefined && isBefore(state, npcId, state.currentVillageId);
  const otherId = isTogether ? npcId : outcome === 'exposed' ? emperorId : contact?.id;
  const other = otherId ? findNpcAnywhere(state, otherId) : undefined;
  const isMet = isTogether && npcId === contact?.id;
  const closed = imperialClosedReason(state);
  // The newest entry is told in full and the older ones are folded away: of three entries, two go
  // under the fold. With an empty history the courier's line stands in and there is no fold.
  const latest =
    history.at(-1) ?? 'The courier has taken a room at the inn. Find them to hear the commission in person.';
  const earlier = history.slice(0, -1);
  // The name changes with the stage and with each new entry, as from "evidence 3" to "evidence 4",
  // while a mere redraw keeps it. Somebody dead is still named in the caption but has no figure.
  // The `!` in `talk` holds because that answer is drawn only when `isMet`, which needs an
  // `npcId`.
  book.turnTo({
    name: `${stage} ${history.length}`,
    scene: {
      place: placeOf(commission, otherId),
      head: isTogether || (wasThere && (!other || outcome === 'exposed')) ? stagePerson(headFigure(state)) : null,
      other: other?.alive ? stagePerson(npcFigure(other)) : null,
      day: state.day,
    },
    caption: other ? `${other.name}, ${other.title.charAt(0).toLowerCase()}${other.title.slice(1)}` : nothing,
    words: html`${
      earlier.length > 0
        ? html`<details class="story-past">
              <summary>What led here</summary>
              ${earlier.map((page) => html`<p class="story-before">${page}</p>`)}
            </details>`
        : nothing
    }
      ${toldProse(latest)}
      ${
        closed
          ? html`<p class="story-task">${closed}</p>`
          : nextSteps(state, commission, isMet, {
              turns: sentencesOf(latest).length,
              talk: () => talk(state, book, npcId!),
              give: () => giveLetters(state, book, npcId),
            })
      }`,
  });
}

/**
 * A refusal is only a toast and leaves the journal alone. After a success the last entry of the
 * history goes into the journal, and the page is drawn again either way.
 */
function talk(state: GameState, book: Book, npcId: string): void {
  const refusal = discussCommission(state, npcId);
  const commission = state.imperialConspiracy!;
  if (refusal) showToast(refusal);
  else {
    book.sound('word');
    conclude({ journal: commission.history.slice(-1) });
  }
  show(state, commission, book, npcId);
}

function giveLetters(state: GameState, book: Book, npcId?: string): void {
  const told = showLevelGain(() => exposeSponsor(state, npcId));
  if (state.imperialConspiracy!.stage === 'done') book.sound('end');
  conclude({ journal: [told] });
  // Drawn without `npcId`, so the person is chosen by the outcome: the emperor once the plot is
  // exposed, otherwise the contact.
  show(state, state.imperialConspiracy!, book);
}

/** The clock finds the night that has begun. */
function enterPalace(state: GameState, wantsToKill: boolean): void {
  const run = palaceRunNow(state, wantsToKill);
  // No run means that the palace cannot be entered from here and now. A run that cannot begin
  // leaves the window open under its toast; only one that has begun is concluded and closes
  // everything.
  if (!run) return;
  if (!beginPalaceRun(state, run)) {
    showToast('Rest before attempting the palace.');
    return;
  }
  conclude();
  closeModals();
}

interface Answers {
  /** Sentences that are told before the answers appear. */
  turns: number;
  talk(): void;
  give(): void;
}

interface Answer {
  id: string;
  label: unknown;
  /**
   * Null or left out, the answer can be chosen. A reason bars the button and is shown beneath its
   * label.
   */
  why?: string | null;
  look?: string;
  run(): void;
}

const answerRow = ({ id, label, why = null, look = '', run }: Answer): TemplateResult =>
  html`<button class="event-choice ${look}" data-conspiracy=${id} ?disabled=${why !== null} @click=${run}>
    <span class="choice-label">${label}</span>
    ${why ? html`<span class="choice-detail">${why}</span>` : nothing}
  </button>`;

function nextSteps(state: GameState, commission: ImperialConspiracy, isMet: boolean, answers: Answers): TemplateResult {
  const { stage, siteId, siteName, capital, emperorId, emperorName } = commission;
  const city = nodeNameOrId(state, capital);
  const cost = energyCost('rob');
  const contact = imperialContact(state);
  const npc = contact && findNpcAnywhere(state, contact.id);
  const name = npc?.name ?? 'the contact';
  const village = contact ? nodeNameOrId(state, contact.villageId) : city;
  // Used only by answers that need a contact, hence the `!`. The emperor is sought in the manor,
  // anybody else at the inn. `meeting` is added only if the village has that house and the head is
  // not already in it; spreading `false` adds nothing.
  const find = (): Promise<void> => {
    const { id, villageId } = contact!;
    const house = stage === 'decision' ? 'manor' : 'inn';
    // In the same house one walks up to them; a court in exile has no palace.
    const isIndoors = state.inside !== house && state.villages[villageId]?.structures.some(({ id }) => id === house);
    return findContact(
      state,
      { id, name, villageId, role: '', ...(isIndoors && { meeting: house }) },
      `Travel to ${village} and speak with ${name}.`,
    );
  };
  // Gives the reason why the palace is barred, or null if it is open. Place is tested before
  // energy, so a tired head who is elsewhere is told of the city first.
  const atPalace = (wantsToKill: boolean): string | null =>
    palaceRunNow(state, wantsToKill) ? energyShortReason(state, cost) : `Only in ${city} itself.`;
  const isThere = isInVillage(state, capital);
  // A list of one or none, so that it can be spread into the rows and vanishes once the head is in
  // the city.
  const wayThere: Answer[] = isThere ? [] : [{ id: 'go', label: `Set out for ${city}`, run: () => setOut(capital) }];
  const task = commissionTask(state, commission);
  // `--turn` carries the number of sentences in the latest entry, so a text of four sets it to 4
  // and the answers wait for the telling.
  const page = (words: string | null, ...rows: Answer[]): TemplateResult =>
    html`${words ? html`<p class="story-task">${words}</p>` : nothing}
      <div class="event-choices" style="--turn:${answers.turns}">${rows.map(answerRow)}</div>`;

  switch (stage) {
    case 'palace':
      return page(
        task,
        {
          id: 'archive',
          label: html`Infiltrate the archive ${energyCostBadge(cost)}`,
          why: atPalace(false),
          run: () => enterPalace(state, false),
        },
        ...wayThere,
      );
    // The letters can be given only with the emperor himself as the contact and present. The
    // audience is offered just as long as he has not been met, and the way of the assassin is open
    // without meeting him at all.
    case 'decision':
      return page(
        'The choice cannot be undone. Assassination brings a succession and the capital’s bounty. Exposure earns the court’s gratitude, the sponsor’s enmity and the network’s suspicion.',
        {
          id: 'give',
          label: `Give the letters to ${emperorName}`,
          why: isMet && contact?.id === emperorId ? null : 'Only face to face.',
          run: answers.give,
        },
        ...(isMet
          ? []
          : [{ id: 'audience', label: ofSovereign(state, 'Seek an audience with the emperor'), run: find }]),
        {
          id: 'kill',
          label: html`${ofSovereign(state, 'Enter the palace to assassinate the emperor')} ${energyCostBadge(cost)}`,
          why: atPalace(true),
          look: 'danger',
          run: () => enterPalace(state, true),
        },
      );
    // Only the place bars this answer. Energy is not weighed here, unlike in the other two ways
    // into the palace, and no cost is shown.
    case 'escape':
      return page(
        task,
        {
          id: 'escape',
          label: 'Escape the palace',
          why: isThere ? null : `Only in ${city} itself.`,
          // False here as for the archive: the flag says only whether the head goes in to kill,
          // and the stage tells the two runs apart.
          run: () => enterPalace(state, false),
        },
        ...wayThere,
      );
    default:
      if (stage === 'evidence' && !hasLetters(state, commission)) {
        return page(task, {
          id: 'site',
          label: `Set out for ${siteName}`,
          run: () => setOutForSite(siteId),
        });
      }
      // The task is left out, since it would send the head to the person he already stands before.
      if (isMet) return page(null, { id: 'talk', label: 'Discuss the commission', run: answers.talk });
      return page(task, {
        id: 'find',
        label: 'Find the contact',
        run: find,
      });
  }
}
