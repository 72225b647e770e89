/**
 * One day after another in the whole province. All draws come from one generator in the order of the steps, so the
 * same save always lives through the same days.
 */
import { DISTANT_DEATHS } from '../../data/province/rumours';
import { isSeasonStart, isYearStart, SEASON_TURNS, seasonYearLabel } from '../base/calendar';
import { isFeatureOn } from '../base/flags';
import type { Rng } from '../base/rng';
import { inWords } from '../base/words';
import { decayCrime } from '../crime/crimes';
import { rollCrimeEncounter } from '../crime/road-encounters';
import { advanceBetrothals, birthGrandchildren, copyTraitsToInLaws, rollInLawPregnancies } from '../family/betrothals';
import { rollIllness, rollOldAgeDeaths } from '../family/deaths';
import { MAX_ENERGY, refillEnergy, VIGOR_RETURNS } from '../holdings/energy';
import { healScars } from '../holdings/scars';
import { leaveFallenCourt, paySeasonStipends } from '../lords/court';
import { nameHalls } from '../lords/ruler-words';
import { leaveFallenHouse } from '../lords/service';
import { copyTraitsToSpouseNpc } from '../people/bonds';
import { healNpcsSeasonal } from '../people/mortality';
import { allNpcLists } from '../people/npc-lookup';
import { driftNpcStatsMonthly } from '../people/npc-stats';
import { yearlyNpcTraitOnset } from '../people/npc-traits';
import type { TraitLookup } from '../people/person';
import { addSettlers } from '../people/population';
import { pruneCarriers, spawnRareBloodCarriers } from '../people/rare-blood';
import { yearlyHouseholdTraits } from '../people/trait-growth';
import { collectRiceTax } from '../province/domain';
import { tickDomain } from '../province/domain-rule';
import { tickEconomy } from '../province/economy-tick';
import { tickPolitics } from '../province/politics-tick';
import type { DayAdvanceResult, GameEvent } from '../records/events';
import type { GameState } from '../state';
import { keepStoriesTogether } from '../stories/cast';
import { tickTravelerVisits } from '../stories/travelers';
import { commissionTick, type PatronNews, seasonalPromotionNotes } from '../undertakings/commission-ledger';
import { lapseFieldAssignments } from '../undertakings/field-assignments';
import { tournamentNews } from '../venues/tournament';
import { pickMonthlyEvent } from './event-kit';
import { festivalOnDay } from './events/festivals';
import { pickRoadEvent } from './events/road-events';
import { deliverDueBirths, rollHouseConception, rollNpcConceptions } from './house-births';
import { ageHousehold, ageVillagers, collectTutorFees, healHousehold, trainHousehold } from './house-days';
import { tellAfresh } from './telling';
import { keepYearlyOrder } from './yearly-order';

/** What the shadow network's name cools by in a day. */
const DAILY_COOLING = 3;

interface DayContext {
  rng: Rng;
  /** The events that a new season can bring; none for a prisoner. */
  catalogue: readonly GameEvent[];
  traitLookup: TraitLookup;
  /** Told what each day has for the journal, as long as it is that day. */
  endOfDay?(notes: readonly string[]): void;
}

/** Stops after the first day that brings an event, an encounter or the head's death; that day is lived to its end. */
export function simulateDays(state: GameState, days: number, context: DayContext): DayAdvanceResult {
  const startDay = state.day;
  const result: DayAdvanceResult = {
    day: startDay,
    elapsed: 0,
    notes: [],
    event: null,
    headDied: false,
    crimeEncounter: null,
    patronNotices: [],
  };
  // Whole days are lived: 2.9 gives two, and anything below 1, or NaN, gives none and leaves the
  // result at its starting values.
  for (let left = Math.floor(days); left > 0; left--) {
    // Notes pile up over the whole run; this mark lets endOfDay get just those of the current day.
    const told = result.notes.length;
    liveOneDay(state, context, result);
    // These steps stand here and not in liveOneDay, which returns early on a day with an event or
    // a death, so they run on such days as well.
    keepYearlyOrder(state);
    nameHalls(state);
    // The day may have taken somebody who is waited for, or moved them to another seat.
    keepStoriesTogether(state);
    // Called before the break, so the day that stops the run reaches the journal too.
    context.endOfDay?.(result.notes.slice(told));
    if (result.event || result.headDied || result.crimeEncounter) break;
  }
  result.day = state.day;
  result.elapsed = state.day - startDay;
  return result;
}

/** For a head behind bars: whatever the days bring passes by, and only death ends them early. */
export function simulateDaysUnseen(state: GameState, days: number, context: Omit<DayContext, 'catalogue'>) {
  const notes: string[] = [];
  let elapsed = 0;
  let headDied = false;
  // At least one whole day is left here, so a stretch lives at least one and the loop ends. With
  // 10.5 days and a stop after 4, the next stretch gets 6.5 and lives at most 6, so the sum cannot
  // pass 10.
  while (elapsed < Math.floor(days) && !headDied) {
    // An event, an encounter or patron notices of the stretch are dropped here; the notes are
    // kept.
    const stretch = simulateDays(state, days - elapsed, { ...context, catalogue: [] });
    notes.push(...stretch.notes);
    elapsed += stretch.elapsed;
    headDied = stretch.headDied;
  }
  return { notes, elapsed, headDied };
}

function liveOneDay(state: GameState, context: DayContext, result: DayAdvanceResult): void {
  const { rng, traitLookup, catalogue } = context;
  const { notes } = result;
  state.day += 1;
  const newSeason = isSeasonStart(state.day);

  if (state.shinobi) state.shinobi.heat = Math.max(0, (state.shinobi.heat ?? 0) - DAILY_COOLING);
  notes.push(...tickDomain(state), ...lapseFieldAssignments(state), ...tickTravelerVisits(state));
  // Economy and politics are both handed the generator, so swapping them could give another course
  // of days for the same seed.
  notes.push(...tickEconomy(state, rng));
  notes.push(...tickPolitics(state, rng));
  // Asked after politics, so that both see what today has changed in the province.
  const ended = [...leaveFallenHouse(state), ...leaveFallenCourt(state)];
  hearPatrons(result, { notes: ended, notices: ended });

  healHousehold(state);
  notes.push(...healScars(state));
  trainHousehold(state, traitLookup, notes);
  // Shared by the year and the season, which can turn on the same day, as on day 120; the deaths
  // of both then make one note.
  const strangers: string[] = [];
  // Ageing comes before the births below, so a child born on a year start is not aged on that same
  // day.
  if (isYearStart(state.day)) turnYear(state, context, result, strangers);
  deliverDueBirths(state, rng, notes);
  notes.push(...advanceBetrothals(state), ...birthGrandchildren(state, rng));
  if (newSeason) turnSeason(state, context, result, strangers);
  // A single distant death gets no note here.
  if (strangers.length > 1)
    notes.push(tellAfresh(state, 'deaths', DISTANT_DEATHS, { count: inWords(strangers.length) }));

  hearPatrons(result, commissionTick(state));

  const chances = { state, rng, traitLookup };
  // A festival goes first: when it gives an event, the season draw is skipped together with its
  // chance, and neither the crime encounter nor the road is rolled. So a day brings at most one
  // event or one encounter.
  if (!result.headDied) result.event = holdFestival(state, notes);
  if (newSeason && !result.headDied && !result.event) result.event = pickMonthlyEvent(catalogue, chances);
  // Stands before the early return, so it runs also on a day with an event or a death, and the
  // encounter roll comes after it.
  notes.push(...decayCrime(state, newSeason));
  if (result.headDied || result.event) return;
  result.crimeEncounter = rollCrimeEncounter(state, rng);
  if (!result.crimeEncounter) result.event = pickRoadEvent(chances);
}

/** Also on the day of the head's death: that day is lived to its end. */
function hearPatrons({ notes, patronNotices }: DayAdvanceResult, news: PatronNews): void {
  notes.push(...news.notes);
  patronNotices.push(...news.notices);
}

/** `strangers` takes those who died far away. */
function turnYear(
  state: GameState,
  { rng, traitLookup }: DayContext,
  result: DayAdvanceResult,
  strangers: string[],
): void {
  const { notes } = result;
  // Ages go up first, so that the traits and the old-age roll below work with the new ones.
  ageHousehold(state, notes);
  ageVillagers(state, notes);
  yearlyHouseholdTraits(state, notes);
  notes.push(...yearlyNpcTraitOnset(allNpcLists(state), state.npcs));
  // The copies must follow the onset, or the spouse and the in-laws would lack what has just shown
  // on their npc records. They also come before the deaths are rolled.
  copyTraitsToSpouseNpc(state.npcs, state.spouse);
  copyTraitsToInLaws(state);
  const deaths = rollOldAgeDeaths(state, rng, traitLookup, strangers);
  notes.push(...deaths.notes);
  result.headDied ||= deaths.headDied;
}

function turnSeason(
  state: GameState,
  { rng, traitLookup }: DayContext,
  result: DayAdvanceResult,
  strangers: string[],
): void {
  const { notes } = result;
  notes.push(`${SEASON_TURNS}${seasonYearLabel(state.day)}.`);
  notes.push(...tournamentNews(state));
  // Told before the refill, which would make the condition false.
  if (state.energy < MAX_ENERGY) notes.push(VIGOR_RETURNS);
  refillEnergy(state);
  healNpcsSeasonal(state);
  const illness = rollIllness(state, rng, traitLookup, strangers);
  notes.push(...illness.notes);
  // The illness roll above is made even when the head died at the turn of the year, and `||=`
  // keeps that death when the illness spares the head.
  result.headDied ||= illness.headDied;
  collectTutorFees(state, notes);
  notes.push(...paySeasonStipends(state), ...collectRiceTax(state));
  hearPatrons(result, seasonalPromotionNotes(state));
  // After the head's death only this roll is left out; those for the npcs and the in-laws go on.
  if (!result.headDied) rollHouseConception(state, rng, notes);
  rollNpcConceptions(state, rng);
  rollInLawPregnancies(state, rng);
  for (const village of Object.values(state.villages)) {
    const settlers = addSettlers(rng, village, state.day);
    // Settlers are added to every village but told of only where the village's list is the very
    // same array as state.npcs. Replacing state.npcs by a copy would silence the note.
    if (village.npcs === state.npcs) {
      notes.push(...settlers.map((settler) => `${settler.name} settles in ${village.name}.`));
    }
  }
  if (isFeatureOn('talvo.rareblood')) {
    pruneCarriers(state);
    notes.push(...spawnRareBloodCarriers(state, rng));
  }
  // Called once at each season start, whatever the name says.
  driftNpcStatsMonthly(allNpcLists(state), state.day);
}

/** Festivals are held in the settlements; whoever is elsewhere misses them. */
function holdFestival(state: GameState, notes: string[]): GameEvent | null {
  const village = state.villages[state.currentVillageId];
  const festival = state.scene === 'village' && village ? festivalOnDay(state.day) : null;
  if (!festival) return null;
  notes.push(`${festival.name} fills the streets of ${village?.name}.`);
  return festival.event;
}
