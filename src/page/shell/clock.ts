/** Play time becomes days: a second is a minute of the game, and a day that ends lets the province live on. */
import { seasonName, yearOfDay } from '../../rules/base/calendar';
import { withChance } from '../../rules/base/rng';
import { simulateDays } from '../../rules/days/day-loop';
import { OMEN_EVENTS } from '../../rules/days/events/omens';
import { VILLAGE_EVENTS } from '../../rules/days/events/village-events';
import { tellNews } from '../../rules/game/journal';
import { getTrait } from '../../rules/people/traits';
import { CALL_TO_ARMS } from '../../rules/province/campaigns';
import { lossOfTowns, ownVillages } from '../../rules/province/domain-record';
import type { DayAdvanceResult, GameEvent } from '../../rules/records/events';
import { MINUTES_PER_DAY, updateClockText } from './clock-face';
import { conclude } from './conclude';
import { renderHud } from './game-screen';
import { live, runningGame } from './live';
import { isAtLeisure, queueNews } from './matters';
import { setMusicBaseForScene } from './music-base';
import { showToast } from './notices';
import { showSeasonSplash } from './pause';
import { saveSoon } from './saves';

/** What a new season can bring. */
const eventCatalogue = (): GameEvent[] => [...VILLAGE_EVENTS, ...OMEN_EVENTS];

/** In every frame of a scene. Nothing waits longer than until the player can see again, and nothing opens at any other time. */
export function tickClock(dt: number): void {
  if (!isAtLeisure()) return;
  live.dayFraction += dt / MINUTES_PER_DAY;
  updateClockText();
  if (live.dayFraction < 1) return;
  live.dayFraction -= 1;
  queueNews(passDays(1));
  renderHud();
  saveSoon();
}

/** Lets days go by, fewer when one of them brings something. `quiet` leaves out the sign of a new season. */
export function passDays(days: number, quiet = false): DayAdvanceResult {
  const state = runningGame();
  const from = state.day;
  const towns = ownVillages(state);
  const news = withChance(state, (rng) =>
    simulateDays(state, days, {
      rng,
      catalogue: eventCatalogue(),
      traitLookup: getTrait,
      endOfDay: (notes) => tellNews(state, notes),
    }),
  );

  const call = news.notes.find((note) => note.includes(CALL_TO_ARMS));
  for (const urgent of [call, lossOfTowns(state, towns)]) if (urgent) showToast(urgent);
  if (seasonName(state.day) !== seasonName(from)) setMusicBaseForScene();
  if (!quiet && !news.headDied) announceSeason(from);
  return news;
}

/** Shows the sign of the season when another one has begun since that day. */
export function announceSeason(since: number): void {
  const { day, person } = runningGame();
  if (!person.alive || (seasonName(day) === seasonName(since) && yearOfDay(day) === yearOfDay(since))) return;
  showSeasonSplash(seasonName(day), yearOfDay(day));
}

/** For actions that take days. What the days bring is shown when the dialog of the action is closed. */
export function spendDays(days: number): void {
  conclude({ news: passDays(days) });
}

/** For work that is done only when its last day has gone by, whatever the others bring. Only death ends it early. */
export function workThrough(days: number): void {
  const state = runningGame();
  const from = state.day;
  while (state.day < from + days && state.person.alive) queueNews(passDays(from + days - state.day, true));
  announceSeason(from);
  conclude();
}
