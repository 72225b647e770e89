/** The ends of the imperial commission: the archive, the letters laid before the throne, the last chamber, and the way out. */
import { IMPERIAL_REWARDS } from '../../data/undertakings/imperial-commission';
import type { Rng } from '../base/rng';
import { type FightEnd, type Fought, settleFight } from '../combat/settlement';
import { loseHonor } from '../crime/crime-record';
import { recordCrime } from '../crime/crimes';
import { kinVengeance } from '../crime/killing';
import { addHousePrestige } from '../family/house';
import { energyCost, spendEnergy } from '../holdings/energy';
import { ownsItem } from '../holdings/equipment';
import { addCourtFavor } from '../lords/court';
import { adjustStanding } from '../lords/service';
import { addLevelXp } from '../people/levels';
import { killNpc } from '../people/mortality';
import { findNpcAnywhere } from '../people/npc-lookup';
import { npcPrefixedName } from '../people/npc-stats';
import { adjustClamped } from '../people/person';
import type { BoutResult } from '../records/duel';
import type { Npc } from '../records/people';
import type { ImperialConspiracy, OpenNight, PalaceRun } from '../records/undertakings';
import type { GameState } from '../state';
import { isInVillage } from '../world/places';
import { imperialClosedReason, isBefore, ofSovereign, tellAttempt, tellStep } from './imperial-commission';
import { addHeat } from './shadow-network';

/**
 * Heat for being turned back, for laying the letters open and for killing the emperor alike: four
 * times what a failed archive run adds.
 */
const HUNTED = 100;
const ARCHIVE_HEAT = 25;
/**
 * Mixed into the seed of a palace night so that it differs from the plain game seed combined with
 * the day.
 */
const PALACE_SEED_MIX = 236490;
const PALACE_WARD = 88;
const SEARCHED_WARD = 95;

/** What can be tried at the palace now; null elsewhere and at other times. */
export function palaceRunNow(state: GameState, wantsToKill: boolean): PalaceRun | null {
  // The closed check settles ownership, the head's life and a finished story, so the lines after
  // it need to look at the stage alone. A wish to kill is answered at `decision` and nowhere else:
  // during `palace` or `escape` it yields null, even though a run of another kind is open.
  const { imperialConspiracy: commission } = state;
  if (!commission || imperialClosedReason(state) !== null || !isInVillage(state, commission.capital)) return null;
  if (wantsToKill) return commission.stage === 'decision' ? 'approach' : null;
  if (commission.stage === 'palace') return 'archive';
  return commission.stage === 'escape' ? 'escape' : null;
}

/** Whoever is inside already needs no strength to begin. Null when there is too little of it. */
export function beginPalaceRun(state: GameState, run: PalaceRun): OpenNight | null {
  // The escape skips the cost because the test stops before `spendEnergy` is called. For the other
  // runs the payment comes before the night is written, so a refusal leaves `state.night` as it
  // was.
  if (run !== 'escape' && !spendEnergy(state, energyCost('rob'))) return null;
  // The seed depends on the game and the day, not on the kind of run: a second try on the same day
  // starts from the same seed. `>>> 0` turns the signed result of the XOR into an unsigned 32-bit
  // number, so -1 would become 4294967295.
  state.night = {
    kind: run,
    ward: run === 'escape' ? SEARCHED_WARD : PALACE_WARD,
    seed: (state.seed ^ PALACE_SEED_MIX ^ state.day) >>> 0,
  };
  return state.night;
}

/**
 * Settles the archive run and returns the text to show. Refusals change nothing and stay out of
 * the history; failure and success are both written there.
 */
export function completeArchiveRun(state: GameState, isDone: boolean): string {
  const closed = imperialClosedReason(state);
  if (closed) return closed;
  const commission = state.imperialConspiracy!;
  if (commission.stage !== 'palace' || !isInVillage(state, commission.capital)) {
    return 'Reach the palace in the capital first.';
  }
  if (!isDone) {
    // The stage stays `palace`, so the run can be tried again. Three failures add heat three times
    // but leave one line in the history, since `tellAttempt` drops an equal earlier one.
    addHeat(state, ARCHIVE_HEAT);
    return tellAttempt(
      commission,
      'The watch forced you to abandon the archive. The commission remains open, but attention rises.',
    );
  }
  // Leaving `palace` makes a repeated call end in the refusal above, so the step is told once. The
  // `palace` passed to `tellStep` is the key of the text, not the new stage.
  commission.stage = 'decision';
  return tellStep(state, commission, 'palace');
}

/** On the way to the last chamber. */
export function turnedBack(state: GameState): string {
  // Heat rises even without a commission to write in. The stage is untouched, so a later approach
  // remains possible while it is still `decision`.
  addHeat(state, HUNTED);
  const told = ofSovereign(state, 'The palace watch turns you back. The emperor remains alive.');
  return state.imperialConspiracy ? tellAttempt(state.imperialConspiracy, told) : told;
}

/** The letters in the emperor's own hands. */
export function exposeSponsor(state: GameState, npcId: string | undefined): string {
  // The peaceful end. It takes the same `decision` stage that the killing needs, so whichever
  // comes first shuts out the other.
  const closed = imperialClosedReason(state);
  if (closed) return closed;
  const commission = state.imperialConspiracy!;
  const { stage, emperorId, capital, courtId, sponsorId } = commission;
  if (stage !== 'decision' || npcId !== emperorId || !isBefore(state, emperorId, capital)) {
    return ofSovereign(state, 'Present the original letters to the emperor in person.');
  }
  // Closing the stage before the effects means a second call stops at the closed check, and
  // standing, favour and honour are not changed twice. Once the outcome is set,
  // `keepContactsPosted` no longer moves the capital after the emperor.
  commission.stage = 'done';
  commission.outcome = 'exposed';
  // The court gains what the sponsor loses, 40 each way. The head still draws the full heat below,
  // just as after a killing.
  adjustStanding(state, courtId, 40);
  adjustStanding(state, sponsorId, -40);
  addCourtFavor(state, 35);
  adjustClamped(state.person, 'honor', 15);
  addHeat(state, HUNTED);
  payImperialReward(state, commission, 'exposed');
  return tellStep(state, commission, 'exposed');
}

/** Once. */
function payImperialReward(
  state: GameState,
  commission: ImperialConspiracy,
  outcome: keyof typeof IMPERIAL_REWARDS,
): void {
  // Both endings pay through here, and the flag is set before anything is handed over. The outcome
  // picks the row of rewards.
  if (commission.paid) return;
  const { mon, xp, prestige, item } = IMPERIAL_REWARDS[outcome];
  commission.paid = true;
  state.coin += mon;
  addLevelXp(state.person, xp);
  addHousePrestige(state, prestige);
  // A head who already owns the item gets no second one and nothing in its place; the coin,
  // experience and prestige are paid regardless.
  if (!ownsItem(state, item)) state.inventory.push(item);
}

/** The death itself, and all that it stirs up at once. Returns the lines that tell of it. */
function assassinateEmperor(state: GameState, rng: Rng): string[] {
  // Checks the commission again by itself, because the fight is settled apart from its opening. If
  // a condition fails, it returns no lines and changes nothing.
  const { imperialConspiracy: commission, person, shinobi, court } = state;
  const emperor = commission && findNpcAnywhere(state, commission.emperorId);
  if (
    !emperor ||
    commission.stage !== 'decision' ||
    commission.ownerId !== person.id ||
    state.currentVillageId !== commission.capital
  ) {
    return [];
  }
  // The death and the new stage belong together: `imperialClosedReason` tolerates a dead emperor
  // during `escape` alone, so a commission left at `decision` would count as closed. No reward is
  // paid yet; that waits for `finishPalaceEscape`.
  const lines = killNpc(state, emperor, 'combat', rng);
  commission.stage = 'escape';
  commission.outcome = 'assassination';
  if (shinobi) shinobi.kills++;
  addHeat(state, HUNTED);
  loseHonor(state, 35);
  // Favour and rank at court are wiped out rather than lowered, whatever they were before.
  court.favor = 0;
  court.rank = 0;
  lines.push(recordCrime(state, commission.courtId, 'murder'));
  adjustStanding(state, commission.courtId, -100);
  adjustStanding(state, commission.sponsorId, -30);
  tellStep(state, commission, 'assassination');
  return lines;
}

/** Steel in hand, before the emperor's bed. */
export function enterLastChamber(state: GameState): void {
  // `palaceRunNow` returns null without a commission, which is why the assertion on the next line
  // holds. When the approach is not open, no duel is set.
  const { imperialConspiracy: commission } = state;
  if (palaceRunNow(state, true)) state.duel = { kind: 'emperor', foeId: commission!.emperorId };
}

/**
 * Turns the result of the bout into the story. `survived` serves both a flight and a fight that
 * leaves the emperor living; it keeps the stage at `decision`, so a living head may still present
 * the letters or try again.
 */
export function settleLastChamber(state: GameState, emperor: Npc, result: BoutResult, rng: Rng): FightEnd {
  const survived = ({ lines }: Fought): string => {
    lines.push(
      ofSovereign(
        state,
        result.spared
          ? 'You lower your blade. The emperor lives; the evidence can still be presented.'
          : 'The emperor survives the attempt.',
      ),
    );
    if (state.person.alive) return 'The commission remains';
    lines.push('The commission ends with your death.');
    return 'Behind the last screen';
  };
  return settleFight(state, emperor, result, rng, {
    name: npcPrefixedName(emperor, state),
    summary: 'The last chamber',
    lastWords: `${state.person.name} dies behind the last screen of the palace, a blade’s length from the throne.`,
    flight: survived,
    story(fought) {
      const { won, slain, lines, journal } = fought;
      // Won without sparing goes on to the killing even if the foe was not slain in the bout;
      // lost, or won and spared, ends in `survived`. A slain emperor goes on to the killing in any
      // case.
      if (!slain && (!won || result.spared)) return survived(fought);
      // Nobody leaves this room with the work half done.
      if (!slain) state.duelRecord.kills++;
      // The death comes before the vengeance of the kin. Its lines go both to the fight's report
      // and to the journal, while those of the kin go to the journal alone.
      const told = assassinateEmperor(state, rng);
      lines.push(...told);
      journal.push(...told, ...kinVengeance(state, emperor));
      return 'The chrysanthemum falls';
    },
  });
}

/**
 * Tests stage, owner and life directly, without `imperialClosedReason`. The `escape` stage is set
 * by the killing alone, so this is the way to the payment for it.
 */
export function finishPalaceEscape(state: GameState, isOut: boolean): string {
  const { imperialConspiracy: commission, person } = state;
  if (commission?.stage !== 'escape' || commission.ownerId !== person.id || !person.alive) {
    return 'This escape is unavailable.';
  }
  // Failure adds no heat here and keeps the stage, so the way out can be tried again.
  if (!isOut) {
    const told =
      'The watch blocks the passage. The emperor remains dead; you must still escape before collecting payment.';
    return tellAttempt(commission, ofSovereign(state, told));
  }
  // With the stage at `done`, a further call is refused at the top and cannot tell the ending
  // twice.
  commission.stage = 'done';
  payImperialReward(state, commission, 'assassination');
  return tellStep(state, commission, 'escape');
}
