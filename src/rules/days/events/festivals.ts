/** The four festivals of the year, each on its own day. */
import { FESTIVAL_EVENT_TEXTS as TEXTS } from '../../../data/events/festival-texts';
import { LIVE_CHOICES } from '../../../data/events/live-choices';
import { dayOfSeason, type SeasonName, seasonName } from '../../base/calendar';
import { signed } from '../../base/words';
import { ADULT_AGE, adjustBond } from '../../people/bonds';
import { applyArtPractice } from '../../people/pursuits';
import type { Changes, Ending, EventChoice, GameEvent, Turn } from '../../records/events';
import type { Npc } from '../../records/people';
import type { GameState } from '../../state';
import { isSuccessTier, warmVillage } from '../event-kit';
import { applyChanges } from './choices';
import { learn } from './lessons';

/**
 * Season and day form the key that festivalOnDay matches on, while wooAtFestival goes the other
 * way, from the running event's id back to the festival's display name.
 */
interface Festival {
  id: string;
  name: string;
  season: SeasonName;
  /** 1..30 */
  day: number;
  event: GameEvent;
}

/**
 * Taken by payParty whatever the outcome of the party. The choice's detail and unavailableReason
 * spell out 120 by hand, so a new price has to be changed there too.
 */
const PARTY_PRICE = 120;
/**
 * Both the price shown on the choice and the stake its outcome deducts. The 30 in the surrounding
 * texts is written by hand and must follow it.
 */
const STALL_PRICE = 30;
/**
 * Chance of a prize when the turn carries no performanceTier.
 */
const STALL_LUCK = 0.35;

/** The one whom the head is courting, among the residents of the settlement. */
export function courtedNpcHere({ npcs, person }: Pick<GameState, 'npcs' | 'person'>): Npc | null {
  // A head below ADULT_AGE courts nobody, whatever flags the villagers carry, so the courtship
  // choice stays closed.
  if (person.ageYears < ADULT_AGE) return null;
  // The first match in array order wins, so repeated calls within one outcome find the same person
  // as long as nothing changes their alive, courting or age values.
  return npcs.find((npc) => npc.alive && npc.courting && npc.age >= ADULT_AGE) ?? null;
}

/**
 * The non-null assertion rests on COURT_FESTIVAL offering itself only while courtedNpcHere finds
 * someone. Calling this from a choice without that condition would throw on npc.name. The bond may
 * be negative, and signed puts the right sign in the text.
 */
function goTogether({ state }: Turn, bond: number): Ending {
  const npc = courtedNpcHere(state)!;
  adjustBond(npc, bond);
  return { values: { name: npc.name }, effects: `Bond ${signed(bond)}.` };
}

/**
 * The success outcome: one courtship stage on top of the bond gain. goTogether is spread first so
 * that the fuller effects text replaces its plain one, while its values, holding the name, are
 * kept.
 */
function wooAtFestival(turn: Turn): Ending {
  const npc = courtedNpcHere(turn.state)!;
  // The choice is shared by two festivals, so the festival is recovered from the event being
  // played. An event that offers this choice must therefore be listed in FESTIVALS. That table is
  // declared further down, which works because it is read only when the outcome runs.
  const festival = FESTIVALS.find(({ event }) => event.id === turn.event.id)!;
  npc.courtStage += 1;
  return {
    ...goTogether(turn, 8),
    story: `${festival.name} does half the wooing for you — ${npc.name} stays at your side until the lanterns gutter.`,
    effects: 'Bond +8, the courtship deepens.',
  };
}

/**
 * One object used by both the blossom viewing and the star festival, so any edit shows up in both.
 * They also share the single check stored under the blossom viewing's key.
 */
const COURT_FESTIVAL: EventChoice = {
  id: 'court-festival',
  label: 'Spend it with the one you are courting',
  detail: 'Charisma · courtship deepens',
  // Uses the same lookup as the outcomes do, which is what lets them assert that a person is
  // found.
  available: (state) => courtedNpcHere(state) !== null,
  unavailableReason: 'You are courting no one here.',
  check: LIVE_CHOICES['festival-hanami/court-festival'],
  consequences: {
    success: wooAtFestival,
    // Bond only: the courtship stage moves on success alone.
    mixed: (turn) => goTogether(turn, 3),
    failure: (turn) => goTogether(turn, -2),
  },
};

/**
 * The first-visit offering is deducted by its outcome through mon: -50, so that number, the price
 * and the 50 in the texts have to agree.
 */
const NEW_YEAR_EVENT: GameEvent = {
  id: 'festival-new-year',
  title: 'The New Year',
  texts: TEXTS['festival-new-year'],
  weight: 1,
  choices: [
    {
      id: 'first-visit',
      label: 'Make the first shrine visit',
      detail: '50 mon offering · Honor',
      price: 50,
      unavailableReason: 'The first offering of the year asks 50 mon.',
      consequences: {
        done: { mon: -50, honor: 4, health: 3, told: 'Honor +{honor}, Health +{health}. Mon −50.' },
      },
    },
    {
      id: 'greet-village',
      label: 'Pay the new-year calls',
      detail: 'Charisma · every bond',
      check: LIVE_CHOICES['festival-new-year/greet-village'],
      consequences: {
        // Success is worth 4 to the bonds, while a mixed result and a failure give the same 2, so
        // paying the calls never cools the village.
        success: ({ state }) => warmed(state, 4, 'Every bond warms.'),
        mixed: ({ state }) => warmed(state, 2, 'Every bond warms a little.'),
        failure: ({ state }) => warmed(state, 2, 'Every bond warms a little.'),
      },
    },
    {
      id: 'year-resolution',
      label: 'Open the year with study',
      detail: 'Learning · first writing of the year',
      consequences: {
        // learn adds the 45 points in any case and returns undefined if they did not complete a
        // skill point. The fallback sentence then tells the player that the effort still counts.
        done: (turn) => ({ effects: learn(turn, 'learning', 45) ?? 'The habit banks toward your next advance.' }),
      },
    },
  ],
};

const HANAMI_EVENT: GameEvent = {
  id: 'festival-hanami',
  title: 'The Blossom Viewing',
  texts: TEXTS['festival-hanami'],
  weight: 1,
  choices: [
    {
      id: 'host-party',
      label: 'Host a blossom-viewing party',
      detail: '120 mon · Charisma · the whole village',
      price: PARTY_PRICE,
      unavailableReason: 'A party takes 120 mon of sake and sweets.',
      check: LIVE_CHOICES['festival-hanami/host-party'],
      consequences: {
        // warmVillage does the warming and also returns the number of neighbours, which picks the
        // wording: 0 gives "The neighbours", 1 gives "1 neighbour", 7 gives "7 neighbours".
        success: ({ state }) => {
          const guests = warmVillage(state, 5);
          const neighbours = guests === 0 ? 'The neighbours' : guests === 1 ? '1 neighbour' : `${guests} neighbours`;
          // payParty runs while the told text is being built, so the mon is charged before the
          // renown is applied. Its own text is already filled in by then, leaving only {renown}
          // for the outer call.
          return {
            story: `${neighbours} will speak of it into summer.`,
            effects: applyChanges(state, { renown: 3, told: `Every bond warms, Renown +{renown}. ${payParty(state)}` }),
          };
        },
        mixed: ({ state }) => warmed(state, 2, `Every bond warms a little. ${payParty(state)}`),
        failure: ({ state }) => warmed(state, 1, `Still, you tried, and the village saw. ${payParty(state)}`),
        disaster: ({ state }) => {
          // Renown is docked only if there is some to lose; at 0 the sentence is left out
          // altogether. The trailing space belongs to the sentence, so the remaining text joins
          // cleanly either way.
          const shame =
            state.person.renown > 0 ? `${applyChanges(state, { renown: -2, told: 'Renown {renown}.' })} ` : '';
          return warmed(state, 1, `${shame}Still, you tried, and the village saw. ${payParty(state)}`);
        },
      },
    },
    {
      id: 'compose-verse',
      label: 'Compose verses under the blossoms',
      detail: 'Learning · Renown · the poet’s art',
      check: LIVE_CHOICES['festival-hanami/compose-verse'],
      consequences: {
        success: (turn) => recite(turn, { renown: 4, honor: 2, told: 'Renown +{renown}, Honor +2.' }),
        mixed: (turn) => recite(turn),
        failure: (turn) => recite(turn),
        // The verse still counts as practice, but the text recite returns is dropped and only the
        // lost renown is reported.
        disaster(turn) {
          recite(turn);
          return { effects: applyChanges(turn.state, { renown: -2, told: 'Renown {renown}.' }) };
        },
      },
    },
    COURT_FESTIVAL,
    {
      id: 'walk-alone',
      label: 'Walk beneath the blossoms alone',
      consequences: { done: { health: 3, told: 'Health +{health}.' } },
    },
  ],
};

const TANABATA_EVENT: GameEvent = {
  id: 'festival-tanabata',
  title: 'The Star Festival',
  texts: TEXTS['festival-tanabata'],
  weight: 1,
  choices: [
    {
      id: 'join-dance',
      label: 'Join the dancing',
      detail: 'Charisma · the village warms',
      check: LIVE_CHOICES['festival-tanabata/join-dance'],
      consequences: {
        success: ({ state }) => warmed(state, 3, 'Every bond warms, Renown +{renown}.', { renown: 2 }),
        // With no text passed, told falls back to an empty string, so the bonds warm without an
        // effects message.
        mixed: ({ state }) => warmed(state, 1),
      },
    },
    {
      id: 'write-wish',
      label: 'Hang a wish on the bamboo',
      detail: 'Honor +2',
      consequences: { done: { honor: 2, told: 'Honor +{honor}.' } },
    },
    {
      id: 'festival-games',
      label: 'Try the festival games',
      detail: '30 mon · a prize, perhaps',
      price: STALL_PRICE,
      unavailableReason: 'The stalls want 30 mon.',
      consequences: {
        done: ({ state, rng, performanceTier }) => {
          // The stake is paid before the result is known, so a loss needs no further change to the
          // purse.
          state.coin -= STALL_PRICE;
          // A performanceTier on the turn decides the game by itself, and no luck is drawn.
          // Without one, the outcome falls to STALL_LUCK.
          const won = performanceTier ? isSuccessTier(performanceTier) : rng.chance(STALL_LUCK);
          if (!won) return { end: 'loss', effects: '30 mon well wasted.' };
          const prize = rng.int(60, 150);
          state.coin += prize;
          // The prize in values is the gross sum, while the effects text gives the net: a prize of
          // 100 reads "Mon +70 all told". The smallest prize, 60, still leaves the player 30
          // ahead.
          return { end: 'win', values: { prize }, effects: `Mon +${prize - STALL_PRICE} all told.` };
        },
      },
    },
    COURT_FESTIVAL,
  ],
};

const HARVEST_EVENT: GameEvent = {
  id: 'festival-harvest',
  title: 'The Harvest Festival',
  texts: TEXTS['festival-harvest'],
  weight: 1,
  choices: [
    {
      id: 'contest-arms',
      label: 'Enter the contest of arms',
      detail: 'Kenjutsu · Renown',
      check: LIVE_CHOICES['festival-harvest/contest-arms'],
      consequences: {
        // The 80 mon go straight to the purse and are told in the story, so the effects speak of
        // renown alone: 8 for a critical success, otherwise 5.
        success: ({ state, tier }) => {
          state.coin += 80;
          return {
            story: 'The headman hands over the 80 mon prize before the whole province.',
            effects: applyChanges(state, { renown: tier === 'critical-success' ? 8 : 5, told: 'Renown +{renown}.' }),
          };
        },
        mixed: { renown: 2, told: 'Renown +{renown}.' },
        failure: { health: -4, told: 'Health {health}.' },
        disaster: { health: -8, told: 'Health {health}.' },
      },
    },
    {
      id: 'help-feast',
      label: 'Carry, pour, and serve at the feast',
      detail: 'Constitution · the village warms',
      check: LIVE_CHOICES['festival-harvest/help-feast'],
      consequences: {
        success: ({ state }) => warmed(state, 3, 'Every bond warms, Honor +{honor}.', { honor: 3 }),
        mixed: ({ state }) => warmed(state, 1),
        failure: ({ state }) => warmed(state, 1),
      },
    },
    {
      id: 'stand-rounds',
      label: 'Stand sake for the table',
      detail: '50 mon · bonds warm',
      price: 50,
      unavailableReason: 'Your purse cannot stand a round.',
      consequences: {
        // Here the price is paid through the changes, so applyChanges handles both the health gain
        // and the cost.
        done: ({ state }) => warmed(state, 2, 'Every bond warms, Health +{health}. Mon −50.', { health: 5, mon: -50 }),
      },
    },
  ],
};

/**
 * Each season and day pair occurs once, so the order of entries does not affect the lookup. Winter
 * has no festival.
 */
export const FESTIVALS: readonly Festival[] = [
  { id: 'new-year', name: 'The New Year', season: 'Spring', day: 1, event: NEW_YEAR_EVENT },
  { id: 'hanami', name: 'The blossom viewing', season: 'Spring', day: 10, event: HANAMI_EVENT },
  { id: 'tanabata', name: 'The star festival', season: 'Summer', day: 7, event: TANABATA_EVENT },
  { id: 'harvest', name: 'The harvest festival', season: 'Autumn', day: 15, event: HARVEST_EVENT },
];

/**
 * Takes the running day count and splits it into season and day of season. The tenth of Spring
 * finds the blossom viewing, while the tenth of Autumn finds nothing and gives null.
 */
export function festivalOnDay(day: number): Festival | null {
  return FESTIVALS.find((festival) => festival.season === seasonName(day) && festival.day === dayOfSeason(day)) ?? null;
}

/**
 * Warms the village first, then applies the other changes. told is placed after the spread, so it
 * wins over a told inside changes.
 */
function warmed(state: GameState, bond: number, told = '', changes: Changes = {}): Ending {
  warmVillage(state, bond);
  return { effects: applyChanges(state, { ...changes, told }) };
}

/**
 * Charges the party as well as describing it, so each outcome must use it exactly once.
 */
const payParty = (state: GameState): string => applyChanges(state, { mon: -PARTY_PRICE, told: `Mon −${PARTY_PRICE}.` });

/** The poet's art gains by every verse. */
function recite(turn: Turn, changes: Changes = {}): Ending {
  // The tier is asserted because practice is graded by it; only a choice with a check should call
  // this.
  const { note, levelNotes } = applyArtPractice(turn.state, 'poetry', turn.tier!);
  // The changes are told first, then the practice note, then any level notes. Empty texts are
  // filtered out so that no stray spaces remain.
  const told = [applyChanges(turn.state, changes), note, ...levelNotes];
  return { effects: told.filter((text) => text !== '').join(' ') };
}
