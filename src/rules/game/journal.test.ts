/*
 * Floods the journal with lines and checks which of them survive its limit of thirty. Both tests
 * start from a sample state, write deeds through writeJournal and the news of a day through
 * tellNews, and read the journal back newest first. Lines are dropped during the writes
 * themselves, so the order of writing decides what is left at the end.
 */
import { expect, it } from 'vitest';
import { samplePerson, sampleState } from '../family/sample-house';
import { VIGOR_RETURNS } from '../holdings/energy';
import { journalEntries, tellNews, writeJournal } from './journal';

it('keeps the newest thirty lines with their days, and lets news of the realm go before the deeds of the house', () => {
  const state = sampleState({
    journal: ['From an older save.'],
    day: 40,
    children: [samplePerson({ name: 'Sato Mai' })],
  });
  // A line without a mark gets a null day and counts as news of the realm.
  expect(journalEntries(state)).toEqual([{ text: 'From an older save.', day: null, own: false }]);
  for (let deed = 1; deed <= 12; deed++) writeJournal(state, `Deed ${deed}.`);
  state.day = 120;
  const news = Array.from({ length: 50 }, (_, i) => `Far away ${i}.`);
  tellNews(state, [
    'The season turns — Spring · Year 2.',
    VIGOR_RETURNS,
    'Word reaches you — Ota Yae has borne your child.',
    'Sato Mai comes of age.',
    ...news,
  ]);
  const entries = journalEntries(state);
  // The 14 lines of the house and the season heading stay, which leaves room for the newest 15 of
  // the 50 far-off lines.
  expect(entries).toHaveLength(30);
  expect(entries[0]).toEqual({ text: 'Far away 49.', day: 120, own: false });
  expect(entries.filter(({ own }) => own).map(({ text, day }) => [text, day])).toEqual([
    ['Sato Mai comes of age.', 120],
    ['Word reaches you — Ota Yae has borne your child.', 120],
    ...Array.from({ length: 12 }, (_, i) => [`Deed ${12 - i}.`, 40]),
  ]);
  expect(entries.some(({ text }) => text.startsWith('The season turns'))).toBe(true);

  for (let deed = 1; deed <= 31; deed++) writeJournal(state, `Later deed ${deed}.`);
  // The first 15 later deeds push out the far-off news, the next 15 the older lines from the
  // bottom up, and the 31st drops "Later deed 1."
  expect([state.journal.length, state.journal.at(-1)]).toEqual([30, 'Later deed 2.']);
});

it('holds a wedding for years of practice, duties, orders, fevers and birthdays', () => {
  const state = sampleState({ journal: [] });
  writeJournal(state, 'Sato Mai weds Ota Ren — the houses are joined.');
  // The wedding is the oldest line, so the search for a line to forget meets it first. It passes
  // on because the wedding is the house's own and fits no routine pattern, and takes a routine
  // line or a season heading that has a newer heading directly above it.
  for (let season = 1; season <= 40; season++) {
    state.day += 30;
    tellNews(state, [
      `The season turns — ${season}.`,
      `${state.person.name}'s kenjutsu rises to ${season}.`,
      `${state.person.name} falls ill — health −9.`,
      `${state.person.name} turns ${season}.`,
      'Walk the Patrol: Success (+80, favor +4)',
      'Fields and irrigation commissioned from the local treasury; 600 mon, 8 days.',
      'Abe Jiro departs to patrol the roads; expected back in 4 days. They will be unavailable for battles until their return.',
    ]);
    writeJournal(state, 'Construction needs 20 timber, 8 ore and 5 cloth. Arrange imports first.');
    writeJournal(state, '27 timber dispatched; 108 mon held for delivery in 2 day(s).');
  }
  expect(state.journal).toHaveLength(30);
  expect(state.journal).toContain('Sato Mai weds Ota Ren — the houses are joined.');
});
