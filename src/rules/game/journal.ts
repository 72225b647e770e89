/** The journal of the house: its own deeds and fates, and between them the news of the realm. */
import { SEASON_TURNS } from '../base/calendar';
import { householdMembers } from '../family/household';
import { VIGOR_RETURNS } from '../holdings/energy';
import type { JournalMark } from '../records/house';
import type { GameState } from '../state';

const JOURNAL_LINES = 30;
/** However much the house has done, what was written last can be read. */
const LINES_OF_ANY_KIND = 10;
/** What every year brings again, with other numbers, and nights, purchases and names sent that nobody remembers. */
const ROUTINE = [
  /^(?:You take a room|You send your name to|Talked with|Bought|Sold|Trained|Mustered \d|The road to) /,
  /^[^:]+: (?:Critical Success|Success|Mixed|Failure|Disaster)\b/,
  /^The years of .+ tell| pays your stipend as /,
  / (?:rises to|turns) (?:level )?\d+\.$| falls ill — health −\d+\.$/,
  // The daily orders of a ruler, and what came of them.
  / commissioned(?: from the local treasury;|\.) | completed, level \d\.$|; expected back in | returns from |^\d+ soldiers? joins? /,
  /^Garrison training rises |^\d+ mon transferred from your purse |^\d+ \w+ dispatched; /,
  /^(?:Construction|Training) needs |^The local treasury needs |^Relations are not warm enough /,
];
const SPOKEN_TO_HEAD = /\byour?\b/i;

export interface JournalEntry extends JournalMark {
  text: string;
}

/** Lines from before their days were written down have none. */
const UNMARKED: JournalMark = { day: null, own: false };

function marksOf(state: GameState): JournalMark[] {
  const marks = state.journalMarks ?? [];
  state.journalMarks = state.journal.map((_, i) => marks[i] ?? UNMARKED);
  return state.journalMarks;
}

/** Newest first. */
export function journalEntries({ journal, journalMarks = [] }: GameState): JournalEntry[] {
  return journal.map((text, i) => ({ ...(journalMarks[i] ?? UNMARKED), text }));
}

/** `own` is what the head has done, or what befell the house. */
export function writeJournal(state: GameState, text: string, own = true): void {
  const marks = marksOf(state);
  state.journal.unshift(text);
  marks.unshift({ day: state.day, own });
  while (state.journal.length > JOURNAL_LINES) {
    const leaving = lineToForget(state.journal, marks);
    state.journal.splice(leaving, 1);
    marks.splice(leaving, 1);
  }
}

/**
 * The oldest news of the realm goes before anything of the house, and a point of skill before a wedding: no night full
 * of news takes a year away, and no year of practice a life.
 */
function lineToForget(journal: readonly string[], marks: readonly JournalMark[]): number {
  for (let i = journal.length - 1; i >= LINES_OF_ANY_KIND; i--) {
    const text = journal[i]!;
    // A season of which nothing is left to tell goes with its heading.
    const isHeading = text.startsWith(SEASON_TURNS) && !journal[i - 1]!.startsWith(SEASON_TURNS);
    if (ROUTINE.some((routine) => routine.test(text)) || (!marks[i]!.own && !isHeading)) return i;
  }
  return journal.length - 1;
}

/** For a stranger's journal: what the old house did is nothing that they have lived through. */
export function keepNewsOfRealm(state: GameState): void {
  const kept = journalEntries(state).filter(({ own }) => !own);
  state.journal = kept.map(({ text }) => text);
  state.journalMarks = kept.map(({ day, own }) => ({ day, own }));
}

/** For what is done again and again, and with nothing between: only the last of it stays. `start` is how its lines begin. */
export function rewriteJournal(state: GameState, start: string, text: string, since = state.day): void {
  const [newest] = journalEntries(state);
  if (newest && (newest.day ?? 0) >= since && newest.text.startsWith(start)) {
    state.journal.shift();
    state.journalMarks?.shift();
  }
  writeJournal(state, text);
}

/** What a day has brought. Lines that name somebody of the house or speak to its head are the house's own. */
export function tellNews(state: GameState, notes: readonly string[]): void {
  const names = [...householdMembers(state), ...state.retainers].map(({ name }) => name);
  for (const note of notes) {
    const isOwn = SPOKEN_TO_HEAD.test(note) || names.some((name) => note.includes(name));
    writeJournal(state, note, isOwn && note !== VIGOR_RETURNS);
  }
}
