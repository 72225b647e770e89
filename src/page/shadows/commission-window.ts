/** The imperial commission is followed here: all that is known of the plot, and what can be done about it now. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { IMPERIAL_SCENES, IMPERIAL_TITLE } from '../../data/undertakings/imperial-commission';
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
import { siteWords } from '../undertakings/promises';
import { energyCostBadge, energyShortReason } from '../venues/rows';

/** `npcId` is whoever the head is speaking to; nobody when it is read in the journal or on the board. */
export function openConspiracyWindow(npcId?: string): void {
  const state = live.gameState;
  if (!state) return;
  if (!state.imperialConspiracy) {
    if (!startImperialCommission(state)) {
      showToast(
        imperialStartGate(state) ?? ofSovereign(state, 'No living emperor or unclaimed evidence site is available.'),
      );
      return;
    }
    conclude();
  }
  keepContactsPosted(state);
  show(state, state.imperialConspiracy!, openBook(IMPERIAL_TITLE, '影', 'A sealed commission', 'court'), npcId);
}

function placeOf({ stage, outcome }: ImperialConspiracy): StoryPlace {
  if (stage === 'witness') return PLACES.teahouse;
  if (stage === 'briefing' || stage === 'evidence') return PLACES.inn;
  if (stage === 'escape') return PLACES.chamber;
  return outcome === 'assassination' ? PLACES.dusk : PLACES.throne;
}

/** What is seen when the question has been answered, before it is told what comes of it. */
function sceneOfAnswer({ stage, outcome, emperorName }: ImperialConspiracy): string {
  if (!outcome) return '';
  const seen = outcome === 'exposed' ? 'exposed' : stage === 'escape' ? 'escape' : 'paid';
  return IMPERIAL_SCENES[seen].replaceAll('{emperor}', emperorName);
}

function show(state: GameState, commission: ImperialConspiracy, book: Book, npcId?: string): void {
  const { stage, history, emperorId, outcome, capital } = commission;
  const contact = imperialContact(state);
  const otherId = outcome === 'exposed' ? emperorId : contact?.id;
  const other = otherId ? findNpcAnywhere(state, otherId) : undefined;
  const isMet = otherId !== undefined && npcId === otherId && isBefore(state, npcId, contact?.villageId ?? capital);
  const closed = imperialClosedReason(state);
  const [latest, ...earlier] = history.toReversed();
  const scene = sceneOfAnswer(commission);
  book.turnTo({
    name: `${stage} ${history.length}`,
    scene: {
      place: placeOf(commission),
      head: isMet || !other || outcome === 'exposed' ? stagePerson(headFigure(state)) : null,
      other: other?.alive ? stagePerson(npcFigure(other)) : null,
      day: state.day,
    },
    caption: other ? `${other.name}, ${other.title.charAt(0).toLowerCase()}${other.title.slice(1)}` : nothing,
    words: html`${
      earlier.length > 0
        ? html`<details class="story-past">
              <summary>What led here</summary>
              ${earlier.toReversed().map((page) => html`<p class="story-before">${page}</p>`)}
            </details>`
        : nothing
    }
      ${scene ? toldProse(scene) : nothing}
      ${toldProse(latest ?? 'The courier has taken a room at the inn. Find them to hear the commission in person.', sentencesOf(scene).length)}
      ${
        closed
          ? html`<p class="story-task">${closed}</p>`
          : nextSteps(state, commission, isMet, {
              turns: sentencesOf(`${scene} ${latest ?? ''}`).length,
              talk: () => talk(state, book, npcId!),
              give: () => giveLetters(state, book, npcId),
            })
      }`,
  });
}

function talk(state: GameState, book: Book, npcId: string): void {
  const refusal = discussCommission(state, npcId);
  if (refusal) showToast(refusal);
  else book.sound('word');
  conclude();
  show(state, state.imperialConspiracy!, book, npcId);
}

function giveLetters(state: GameState, book: Book, npcId?: string): void {
  const told = showLevelGain(() => exposeSponsor(state, npcId));
  if (state.imperialConspiracy!.stage === 'done') book.sound('end');
  conclude({ journal: [told] });
  show(state, state.imperialConspiracy!, book);
}

/** The clock finds the night that has begun. */
function enterPalace(state: GameState, wantsToKill: boolean): void {
  const run = palaceRunNow(state, wantsToKill);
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
  const find = (): Promise<void> =>
    findContact(
      state,
      {
        id: contact!.id,
        name,
        villageId: contact!.villageId,
        role: '',
        ...(stage !== 'decision' && { meeting: 'inn' }),
      },
      `Travel to ${village} and speak with ${name}.`,
    );
  const atPalace = (wantsToKill: boolean): string | null =>
    palaceRunNow(state, wantsToKill) ? energyShortReason(state, cost) : `Only in ${city} itself.`;
  const isThere = isInVillage(state, capital);
  const wayThere: Answer[] = isThere ? [] : [{ id: 'go', label: `Set out for ${city}`, run: () => setOut(capital) }];
  const page = (task: string | null, ...rows: Answer[]): TemplateResult =>
    html`${task ? html`<p class="story-task">${task}</p>` : nothing}
      <div class="event-choices" style="--turn:${answers.turns}">${rows.map(answerRow)}</div>`;

  switch (stage) {
    case 'palace':
      return page(
        `Travel to ${city}. Enter the palace archive, recover the original commission and return to the gate.`,
        {
          id: 'archive',
          label: html`Infiltrate the archive ${energyCostBadge(cost)}`,
          why: atPalace(false),
          run: () => enterPalace(state, false),
        },
        ...wayThere,
      );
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
          look: 'ghost danger',
          run: () => enterPalace(state, true),
        },
      );
    case 'escape':
      return page(
        'Reach the palace gate from the inner chambers. The deed has already happened; abandoning this screen does not undo it.',
        {
          id: 'escape',
          label: 'Escape the palace',
          why: isThere ? null : `Only in ${city} itself.`,
          run: () => enterPalace(state, false),
        },
        ...wayThere,
      );
    default:
      if (stage === 'evidence' && !hasLetters(state, commission)) {
        return page(`Find ${siteName} on the world map and investigate it in person. ${siteWords(state, siteId)}`, {
          id: 'site',
          label: `Set out for ${siteName}`,
          run: () => setOutForSite(siteId),
        });
      }
      if (isMet) return page(null, { id: 'talk', label: 'Discuss the commission', run: answers.talk });
      return page(`Speak with ${name} in ${village}, at the inn.`, {
        id: 'find',
        label: 'Find the contact',
        run: find,
      });
  }
}
