/** Somebody bars the way: a guard who knows the price on the head, bandits, or a hunter with a magistrate's paper. */
import { html, nothing, render, type TemplateResult } from 'lit-html';
import type { EventPicture } from '../../data/events/event-pictures';
import type { ActResult } from '../../rules/base/answers';
import { formatMon } from '../../rules/base/money';
import {
  bountyIn,
  clearBounty,
  currentLordId,
  isGuardNpc,
  isWantedIn,
  jailSentenceDays,
} from '../../rules/crime/crime-record';
import { takeFlight } from '../../rules/crime/flight';
import { bribeBountyHunter, hunterBribePrice, payBanditToll } from '../../rules/crime/road-encounters';
import { spriteKeysForNpc } from '../../rules/looks/sprite-keys';
import type { CrimeEncounter, RoadEncounter } from '../../rules/records/combat';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { ceremonyContinue, ceremonyOutcome } from '../kit/ceremony';
import { ceremonyDieReveal } from '../kit/ceremony-die';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import { addJournal, live } from '../shell/live';
import { pending } from '../shell/matters';
import { holdTaps, openModal, removeModal } from '../shell/modals';
import { prefersReducedMotion } from '../shell/page-mode';
import { eventPicture } from './event-picture';
import { openJailSentence } from './jail';
import { checkOddsView, reckoning } from './odds';

/**
 * Constitution experience for getting away, granted by flee only if the head has escaped and is
 * still alive.
 */
const FLIGHT_XP = 6;
/** Whoever has mixed luck gets away too, with a wound. */
const AWAY = ['critical-success', 'success', 'mixed'] as const;

/**
 * The common form into which guardReprisal and roadAmbush bring their meetings, so that confront
 * need not know who bars the way. The price is there to be shown and compared with the coin at
 * hand; pay does the paying itself and may still refuse.
 */
interface Confrontation {
  title: string;
  subtitle: string;
  prompt: string;
  picture: EventPicture;
  payment: { label: string; price: number; detail: string; pay(): ActResult };
  /** How hard it is to get away, and what the journal says of it. */
  flight: { detail: string; difficulty: number; journal: string };
  /** The lord's house whose cells are open to the head. */
  jailer?: string;
}

/** The next of those that the days have brought. */
export function meetWaitingEncounter(): boolean {
  // The encounter leaves the queue before it is shown, so each call deals with one at most. True
  // means that one was taken, even if it was a traveler who only left a line in the journal.
  const encounter = pending.crimeEncounters.shift();
  if (encounter) dispatchCrimeEncounter(encounter);
  return encounter !== undefined;
}

/** No guard passes the time of day with somebody whom the lord has put a price on. */
export function stopWantedHead(state: GameState, npc: Npc): boolean {
  // A dead guard, a guard who is the head's spouse and a lord without a price on the head all let
  // the meeting go on as usual. True tells the caller that the confrontation has been dispatched
  // in its place.
  const isWanted = npc.alive && !npc.spouse && isGuardNpc(npc) && isWantedIn(state, currentLordId(state));
  if (isWanted) dispatchCrimeEncounter({ kind: 'reprisal', guard: npc });
  return isWanted;
}

/**
 * Two kinds are told apart here: the outer one parts guards from meetings on the road, the inner
 * one parts travelers from those who want something. A traveler opens no sheet on this path.
 */
export function dispatchCrimeEncounter(encounter: CrimeEncounter): void {
  const state = live.gameState;
  if (!state) return;
  if (encounter.kind === 'reprisal') confront(state, guardReprisal(state, encounter.guard));
  else if (encounter.encounter.kind !== 'traveler') confront(state, roadAmbush(state, encounter.encounter));
  else addJournal(`Passed ${encounter.encounter.foe.name} on the road without incident.`);
}

/**
 * The lord and the bounty are read once, when the sheet is built, so the price on the button and
 * the lord who is paid belong together. Without a lord there is no jailer, and confront then
 * offers no cells.
 */
function guardReprisal(state: GameState, guard: Npc): Confrontation {
  const lordId = currentLordId(state);
  const bounty = bountyIn(state, lordId);
  return {
    title: `${guard.name} Bars Your Way`,
    subtitle: "The lord's guard collects",
    prompt: `${guard.name} bars your way, hand on hilt. "There is a price on your head, talvo. It will be paid — one way or another."`,
    picture: faceToFace('duel-bg/street', guard),
    payment: {
      label: 'Surrender and pay the bounty',
      price: bounty,
      detail: `${formatMon(bounty)} clears your name in these lands.`,
      pay: () => clearBounty(state, lordId),
    },
    flight: {
      detail: 'Break for the alleys — a test of legs and lungs.',
      difficulty: 55,
      journal: `Slipped away from ${guard.name}.`,
    },
    ...(lordId && { jailer: lordId }),
  };
}

/**
 * Whatever is not a hunter is treated as bandits, which holds because dispatchCrimeEncounter has
 * already sorted out the travelers. A hunter's price is worked out from the state, that of bandits
 * comes with the encounter. Flight from a hunter is set at 60, from bandits at 50.
 */
function roadAmbush(state: GameState, encounter: RoadEncounter): Confrontation {
  const { foe, kind, toll } = encounter;
  const isHunter = kind === 'hunter';
  const price = isHunter ? hunterBribePrice(state) : toll;
  return {
    title: isHunter ? 'A Bounty Hunter' : 'Ambush on the Road',
    subtitle: isHunter ? 'He carries your paper' : 'Steel in the hills',
    prompt: isHunter
      ? `${foe.name} steps into the road ahead, a magistrate's paper tucked in his sash. "The realm has put a price on you. I mean to collect."`
      : `${foe.name} bars the road, and shapes move in the brush to either side. "The toll is ${formatMon(toll)}, traveler. Or blood."`,
    picture: faceToFace('duel-bg/pass', foe),
    payment: {
      label: isHunter ? 'Buy him off' : 'Pay the toll',
      price,
      detail: isHunter ? `${formatMon(price)} — the bounty itself still stands.` : `${formatMon(price)} buys the road.`,
      pay: () => (isHunter ? bribeBountyHunter(state) : payBanditToll(state, encounter)),
    },
    flight: {
      detail: state.mount ? 'Trust your legs and your mount.' : 'Trust your legs.',
      difficulty: isHunter ? 60 : 50,
      journal: `Escaped ${foe.name} on the road.`,
    },
  };
}

/**
 * Foes whose id begins with "road-bandits" share one figure; others take the first of their sprite
 * keys, so that list must not be empty. The two stand 110 pixels to either side of the middle, the
 * head mirrored.
 */
function faceToFace(place: EventPicture['place'], foe: Npc): EventPicture {
  const foeKey = foe.id.startsWith('road-bandits') ? 'bandit-m' : spriteKeysForNpc(foe)[0]!;
  return {
    place,
    at: [540, 580],
    standing: [
      { show: 'the head', x: -110, turned: true },
      { show: `characters/${foeKey}`, x: 110 },
    ],
  };
}

/**
 * The picture stays while the words below it are drawn anew: first the ways out, then the result
 * of the one taken, and after a failed flight the ways again. The sheet is opened as required, so
 * each way has to end in leave, in another sheet or back in showWays.
 */
function confront(state: GameState, confrontation: Confrontation): void {
  const { title, subtitle, prompt, picture, payment, flight, jailer } = confrontation;
  const modal = openModal(
    title,
    html`${eventPicture(state, picture)}
      <div class="event-words"></div>`,
    { seal: '死', subtitle, required: true, blockMovement: true },
  );
  const words = modal.querySelector<HTMLElement>('.event-words')!;

  const leave = (): void => removeModal(modal);
  const settled = (...journal: string[]): void => {
    conclude({ journal });
  };
  // A refused payment changes nothing on the sheet, and the other ways stay open. An accepted one
  // is concluded before its note is drawn, so the outcome does not wait for the player to press
  // on.
  const pay = (): void => {
    const paid = payment.pay();
    if (!paid.ok) return;
    settled(paid.note);
    render(html`<div class="result"><div class="flavor">${paid.note}</div></div>${ceremonyContinue()}`, words);
    onContinue(words, leave);
  };
  const surrender = (): void => {
    removeModal(modal);
    openJailSentence(jailer ?? null);
  };
  // The flight is decided and concluded before the die is shown; the die only displays the roll
  // that was already made. The wound of a narrow escape may kill, so experience and the journal
  // line of the flight need a living head, while the last words are written down in any case.
  const flee = (): void => {
    const { check, escaped, note, lastWords } = takeFlight(state, flight.difficulty);
    if (escaped && state.person.alive) grantStatXp(state.person, 'constitution', FLIGHT_XP);
    settled(...lastWords, ...(escaped && state.person.alive ? [flight.journal] : []));
    const result = ceremonyOutcome({ ...check, reckoning: reckoning('constitution', check), flavour: note });
    ceremonyDieReveal(words, result, {
      reducedMotion: prefersReducedMotion(),
      seed: check.roll,
      // Whoever was caught and lives goes back to the ways and may try again; whoever got away or
      // died leaves the sheet.
      onRevealed: () => onContinue(words, escaped || !state.person.alive ? leave : showWays),
    });
  };
  // Coin and jail term are read anew at each drawing, but the price stays as it was at the
  // opening. With 40 coin against a price of 60 the payment is closed and says why; at a price of
  // 0 it is closed without that remark, since there is nothing to pay. A term of 0 days hides the
  // cells.
  const showWays = (): void => {
    const short = state.coin < payment.price;
    const term = jailer ? jailSentenceDays(bountyIn(state, jailer)) : 0;
    render(
      html`<p class="event-prompt">${typeset(prompt)}</p>
        <div class="event-choices">
          ${way(payment.label, `${payment.detail}${short ? ' You cannot cover it.' : ''}`, pay, short || payment.price === 0)}
          ${term ? way('Go with him', `${term} days in the cells pay the debt.`, surrender) : nothing}
          ${way('Flee', flight.detail, flee, false, checkOddsView(state, { stat: 'constitution', difficulty: flight.difficulty }, AWAY))}
        </div>`,
      words,
    );
  };
  showWays();
  holdTaps(words);
}

function way(label: string, detail: string, take: () => void, closed = false, odds?: TemplateResult): TemplateResult {
  return html`<button class="event-choice" ?disabled=${closed} @click=${take}>
    <span class="choice-label">${label}</span><span class="choice-detail">${detail}</span>${odds ?? nothing}
  </button>`;
}

/**
 * Call this only after the result has been drawn, since the button must already be there. The
 * listener goes after its first click, so a second press cannot run the way on twice.
 */
function onContinue(words: HTMLElement, go: () => void): void {
  const button = words.querySelector<HTMLElement>('[data-continue]')!;
  button.focus({ preventScroll: true });
  button.addEventListener('click', go, { once: true });
}
