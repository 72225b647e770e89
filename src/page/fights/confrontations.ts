/** Somebody bars the way: a guard who knows the price on the head, an avenger, bandits, or a hunter with a paper. */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { EventPicture, Standing } from '../../data/events/event-pictures';
import type { ActResult } from '../../rules/base/answers';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { streetArena } from '../../rules/combat/duel-grounds';
import type { EncounterRequest } from '../../rules/combat/encounters';
import { bountyIn, clearBounty, currentLordId, isGuardNpc, isWantedIn } from '../../rules/crime/crime-record';
import { resolveEscape } from '../../rules/crime/crimes';
import { bribeBountyHunter, hunterBribePrice, payBanditToll } from '../../rules/crime/road-encounters';
import { genderOfLordIn, wordsOf } from '../../rules/lords/ruler-words';
import { ADULT_AGE, adjustBond } from '../../rules/people/bonds';
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { RoadEncounter } from '../../rules/records/combat';
import type { Npc, OutcomeTier } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { ceremonyContinue } from '../kit/ceremony';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { grantStatXp } from '../shell/experience';
import type { PlaySitting } from '../shell/installed';
import { live, runningGame } from '../shell/live';
import { letGoOnce, meetAgain } from '../shell/matters';
import { closeModals, openModal, redrawModal, removeModal } from '../shell/modals';
import { type ApproachCheckOptions, openApproachCheck, playApproach } from '../venues/approach-check';
import { startCombatEncounter } from './begin';
import { bodyOf, faceToFace, gotAway } from './face-to-face';
import { openTravellerWaylay } from './waylaying';

/**
 * Takes whoever waits to bar the way, gives the meeting its words and terms, and puts the choice
 * to the player in a modal that has to be answered. `face` picks the waiting encounter, an opener
 * describes it, and `confront` runs it; waylaying travellers are passed on to their own module.
 * Fighting, paying and getting away each call `onMet`, which lets the waiting matter go. A failed
 * flight does not, so the same choices come back.
 */
const FLIGHT_XP = 6;

/**
 * A function and not a constant, because the arena depends on the time of day at which the meeting
 * opens.
 */
const streetNow = () => `duel-bg/${streetArena(live.dayFraction)}` as const;

/**
 * What an opener hands to `confront`: the words to show and the deeds behind them. The deeds are
 * functions, so nothing in the game changes until the player has chosen.
 */
interface Confrontation {
  title: string;
  subtitle: string;
  prompt: string;
  place: EventPicture['place'];
  foe: Standing['show'];
  /**
   * `begin` may change the state as well as build the request, so it must be called once and only
   * when the fight is really taken up.
   */
  fight: { detail: string; begin(): EncounterRequest };
  /**
   * Left out where money settles nothing, as with the avenger; the choice is then not drawn at
   * all.
   */
  payment?: { label: string; price: number; detail: string; pay(): ActResult };
  flight: {
    detail: string;
    title: string;
    flavor: string;
    difficulty: number;
    isOnRoad?: boolean;
    /** Returns what is told of it, and whether the head got away. */
    resolve(tier: OutcomeTier): { note: string; escaped: boolean };
  };
}

interface Meeting {
  /** As soon as it is decided how they are met; called more than once. */
  onMet(): void;
  /** The head has made up his mind already, and runs. */
  isFleeing: boolean;
}

/** The next of those who bar the way. They wait, also through a reload, until they have been met. */
export const meetWaitingEncounter = (state: GameState): boolean => face(state, false);

/** Whoever runs is running still after a reload, and stands before them again when it has failed. */
export const playFlight: PlaySitting<'flight'> = (state) => {
  closeModals();
  face(state, true);
};

/**
 * Returns true only when a meeting has been opened, so a caller that gets false can carry on as if
 * nobody stood there.
 */
function face(state: GameState, isFleeing: boolean): boolean {
  // Only the first in the list is taken. The others wait for a later call.
  const met = state.news?.crimeEncounters[0];
  if (!met) return false;
  const way = { onMet: letGoOnce(state, 'crimeEncounters'), isFleeing };
  // A road encounter carries its foe in its own record, so it needs none of the lookup among the
  // living below.
  if (met.kind === 'road') {
    openRoadAmbush(met.encounter, way);
    return true;
  }
  const npc = state.npcs.find(({ id, alive }) => alive && id === met.npcId);
  // A price may be paid, served or forgotten before the guard who wants it comes up.
  const isCalledOff = met.kind === 'reprisal' && !isWantedIn(state, currentLordId(state));
  // The entry is let go although nobody was met; otherwise it would stay first in the list and
  // hold up those behind it. The next one is not tried in this call.
  if (!npc || isCalledOff) {
    way.onMet();
    return false;
  }
  if (met.kind === 'reprisal') openGuardReprisal(npc, way);
  else openGrudgeAvenger(npc, way);
  return true;
}

/** No guard passes the time of day with somebody whom the lord has put a price on. */
export function stopWantedHead(state: GameState, npc: Npc): boolean {
  const isWanted =
    npc.alive && !npc.spouse && npc.age >= ADULT_AGE && isGuardNpc(npc) && isWantedIn(state, currentLordId(state));
  // `face` takes its person from the waiting list and not from an argument, so the meeting has to
  // be entered there before it is called.
  if (isWanted) meetAgain(state, { kind: 'reprisal', npcId: npc.id });
  return isWanted && face(state, false);
}

/** Whoever swore as a boy waits until he is grown. */
export function meetAvenger(state: GameState, npc: Npc): boolean {
  // Spouses and the dead are passed over, and a missing `grudge` counts as none.
  const isSworn = npc.alive && !npc.spouse && npc.grudge === true && npc.age >= ADULT_AGE;
  if (isSworn) meetAgain(state, { kind: 'grudge', npcId: npc.id });
  return isSworn && face(state, false);
}

function openGuardReprisal(guard: Npc, way: Meeting): void {
  const state = runningGame();
  const lordId = currentLordId(state);
  // Read once, when the meeting opens. The label, the check against the purse and the offer all
  // use this one figure.
  const bounty = bountyIn(state, lordId);
  confront({
    ...way,
    title: `${guard.name} Bars Your Way`,
    subtitle: wordsOf(genderOfLordIn(state, state.currentVillageId), "The lord's guard collects"),
    prompt: `${guard.name} bars your way, hand on hilt. "There is a price on your head, talvo. It will be paid — one way or another."`,
    place: streetNow(),
    foe: bodyOf(guard),
    fight: {
      detail: `Steel decides it. Their health ${guard.health}. Killing a guard is murder.`,
      begin() {
        // Done as the fight begins and not when the guard appears, so paying or running leaves the
        // bond as it was.
        adjustBond(guard, -100);
        // The `kind` in the context is also what `groundOf` in the aftermath reads: 'guard' and
        // 'grudge' put the picture in the street, not on the road.
        return {
          title: `Steel — ${guard.name}`,
          foe: guard,
          deathHow: 'cut down by the guard',
          context: { kind: 'guard', reopen: true },
        };
      },
    },
    payment: {
      label: 'Surrender and pay the bounty',
      price: bounty,
      detail: `${formatMon(bounty)} clears your name in these lands.`,
      pay: () => clearBounty(state, lordId),
    },
    flight: {
      detail: 'Break for the alleys — a test of legs and lungs.',
      title: 'Break for the Alleys',
      flavor: `You turn and run — a test of legs and lungs against ${guard.name}.`,
      difficulty: 55,
      resolve: breakAway('cut down by the guard', `Slipped away from ${guard.name}.`),
    },
  });
}

/**
 * Offers no payment, so the player sees only fighting and fleeing. The flight has its own
 * `resolve` in place of `breakAway`.
 */
function openGrudgeAvenger(avenger: Npc, way: Meeting): void {
  const state = runningGame();
  const name = npcPrefixedName(avenger, state);
  confront({
    ...way,
    title: `${name} Comes for Blood`,
    subtitle: 'A debt of blood',
    prompt: `${name} blocks your path, blade already drawn, eyes wet with fury. "You took my blood. Now I take yours."`,
    place: streetNow(),
    foe: bodyOf(avenger),
    fight: {
      detail: `Steel decides it. Their health ${avenger.health}. Cutting down an attacker is self-defence, not murder.`,
      begin: () => ({
        title: `Steel — ${name}`,
        foe: avenger,
        deathHow: 'cut down by an avenger',
        context: { kind: 'grudge', reopen: true },
      }),
    },
    flight: {
      detail: 'Break away — a test of legs and lungs.',
      title: 'Break Away',
      flavor: `You turn to run — a test of legs and lungs against ${name}.`,
      difficulty: 55,
      // The tier alone decides: the two grades of success get away, and anything else leaves the
      // avenger standing there. Unlike `breakAway`, this calls no `resolveEscape`, grants no
      // experience and writes no journal line.
      resolve(tier) {
        const escaped = tier === 'success' || tier === 'critical-success';
        const note = escaped
          ? `You lose ${name} in the crowd — but the grudge follows you still.`
          : `${name} stays on your heel — there is no shaking them.`;
        return { note, escaped };
      },
    },
  });
}

function openRoadAmbush(encounter: RoadEncounter, way: Meeting): void {
  const state = runningGame();
  const { foe, kind, toll } = encounter;
  if (kind === 'traveler') {
    // Only `onMet` is passed on; whether the head is already fleeing plays no part here.
    openTravellerWaylay(encounter, way.onMet);
    return;
  }
  // Whatever is neither traveller nor hunter gets the bandits' words and toll, while the picture
  // of the foe and the archetype ask for 'bandits' by name. A new kind has to be weighed in both
  // places.
  const isHunter = kind === 'hunter';
  // The hunter's price is worked out from the state, and the toll in his encounter is not used.
  // For bandits a toll of 40 is both the price and the sum named in the prompt.
  const price = isHunter ? hunterBribePrice(state) : toll;
  const deathHow = isHunter ? 'brought down by a bounty hunter' : 'cut down by bandits on the road';
  const legs = state.mount ? 'your legs and your mount' : 'your legs';
  confront({
    ...way,
    title: isHunter ? 'A Bounty Hunter' : 'Ambush on the Road',
    subtitle: isHunter ? 'He carries your paper' : 'Steel in the hills',
    prompt: isHunter
      ? `${foe.name} steps into the road ahead, a magistrate's paper tucked in his sash. "The realm has put a price on you. I mean to collect."`
      : `${foe.name} bars the road, and shapes move in the brush to either side. "The toll is ${formatMon(toll)}, traveler. Or blood."`,
    place: 'duel-bg/pass',
    foe: kind === 'bandits' ? 'characters/bandit-m' : bodyOf(foe),
    fight: {
      detail: `Steel decides it. Their health ${foe.health}.`,
      // For a hunter the spread adds nothing, so his request has no `archetype` key at all.
      begin: () => ({
        title: `Steel — ${foe.name}`,
        foe,
        deathHow,
        ...(kind === 'bandits' && { archetype: 'bandit' }),
        context: { kind: 'road', enc: encounter, reopen: true },
      }),
    },
    payment: {
      label: isHunter ? 'Buy him off' : 'Pay the toll',
      price,
      detail: isHunter ? `${formatMon(price)} — the bounty itself still stands.` : `${formatMon(price)} buys the road.`,
      pay: () => (isHunter ? bribeBountyHunter(state) : payBanditToll(state, encounter)),
    },
    flight: {
      detail: `Trust ${legs}.`,
      title: 'Run for It',
      flavor: `You trust ${legs} against ${foe.name}.`,
      difficulty: isHunter ? 60 : 50,
      isOnRoad: true,
      resolve: breakAway(deathHow, `Escaped ${foe.name} on the road.`),
    },
  });
}

/** Away from a drawn blade, which may find the head yet. */
const breakAway =
  (deathHow: string, told: string): Confrontation['flight']['resolve'] =>
  (tier) => {
    const state = runningGame();
    const { person } = state;
    const { note, escaped, lastWords } = withChance(state, (rng) => resolveEscape(state, tier, rng));
    // Death is asked first, so experience and the line about the escape go only to somebody who
    // lives. One who lives but is caught gets neither, and nothing is concluded here.
    if (!person.alive) {
      // The first of the last words gives way to a line with the name and the cause. From three
      // entries the journal gets that line, then the second and the third.
      conclude({ journal: [`${person.name} dies of wounds, ${deathHow}.`, ...lastWords.slice(1)] });
    } else if (escaped) {
      grantStatXp(person, 'constitution', FLIGHT_XP);
      conclude({ journal: [told] });
    }
    return { note, escaped };
  };

/** It stays until the head has fought, paid or got away; whoever thinks better of running stands here again. */
function confront({
  title,
  subtitle,
  prompt,
  place,
  foe,
  fight,
  payment,
  flight,
  onMet,
  isFleeing,
}: Confrontation & Meeting): void {
  const state = runningGame();
  const modal = openModal(title, '', { seal: '死', subtitle, required: true });
  // Draws the whole modal anew each time. Without a picture of its own it shows the two face to
  // face, and that default is made afresh at each call.
  const show = (words: string, below: TemplateResult, picture = faceToFace(state, place, foe)): void =>
    redrawModal(modal, html`${picture}<p class="event-prompt">${typeset(words)}</p>${below}`);
  // After a payment no picture is passed, so the two still face each other. An escape passes the
  // one from `gotAway`.
  const showResolved = (words: string, picture?: TemplateResult): void => {
    show(
      words,
      ceremonyContinue(() => removeModal(modal)),
      picture,
    );
    // The choice that was just pressed has been replaced, so the focus is moved to the new button.
    // That button exists only once `show` has run.
    modal.querySelector<HTMLElement>('[data-continue]')!.focus({ preventScroll: true });
  };

  // A refused payment changes nothing and leaves the choices standing. Otherwise the matter is let
  // go before the deed is concluded, so that it no longer waits in the state that is concluded.
  // The assertion holds because the button is drawn only when there is a payment.
  const pay = (): void => {
    const paid = payment!.pay();
    if (!paid.ok) return;
    onMet();
    conclude({ journal: [paid.note] });
    showResolved(paid.note);
  };
  // The modal is not removed here, as `startCombatEncounter` closes all modals once the fight has
  // been written into the game.
  const draw = (): void => {
    onMet();
    startCombatEncounter(fight.begin());
  };
  // Makes fresh options for each attempt, so `away` starts empty every time. `apply` fills it on
  // an escape and `onDone` reads it afterwards.
  const run = (): ApproachCheckOptions => {
    let away = '';
    return {
      sitting: 'flight',
      title: flight.title,
      seal: '逃',
      flavor: flight.flavor,
      stat: 'constitution',
      difficulty: flight.difficulty,
      ...(flight.isOnRoad && { isOnRoad: true }),
      apply({ tier }) {
        const { note, escaped } = flight.resolve(tier);
        if (escaped) {
          away = note;
          onMet();
        }
        return note;
      },
      // An empty `away` means the head was caught: the choices return, and since `onMet` was not
      // called the matter still waits. After an escape the note is shown with a way to close the
      // modal.
      onDone: () => (away ? showResolved(away, gotAway(state, place)) : showWays()),
    };
  };
  const showWays = (): void => {
    // With a price of 120 and 80 coin the detail gains this sentence and the choice is closed. A
    // price of zero closes it too, but without the words.
    const short = payment && payment.price > state.coin ? ' You cannot cover it.' : '';
    show(
      prompt,
      html`<div class="event-choices">
        ${way('fight', 'Fight', fight.detail, draw)}
        ${payment ? way('pay', payment.label, payment.detail + short, pay, !!short || payment.price === 0) : nothing}
        ${way('flee', 'Flee', flight.detail, () => openApproachCheck(run()))}
      </div>`,
    );
  };
  showWays();
  holdTaps(modal.querySelector('.modal-body')!);
  // A resumed flight goes straight to the check. The choices have been drawn beneath it already,
  // and `onDone` ends it just as it does for a flight chosen by hand.
  if (isFleeing) playApproach(run(), '');
}

/**
 * Inside `face` and the openers the name `way` means the meeting. `confront` takes that meeting
 * apart into `onMet` and `isFleeing`, so there the name reaches this function.
 */
function way(name: string, label: string, detail: string, take: () => void, closed = false): TemplateResult {
  return html`<button class="event-choice" data-confront=${name} ?disabled=${closed} @click=${take}>
    <span class="choice-label">${label}</span><span class="choice-detail">${detail}</span>
  </button>`;
}
