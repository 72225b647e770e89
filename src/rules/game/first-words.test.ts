/*
 * Checks the compass words of windTo, then the opening journal lines of a new house for every
 * origin card, all read from one world built with a fixed seed and a fixed name.
 */
import { expect, it } from 'vitest';
import { ORIGIN_CARDS } from '../../data/family/founding';
import { FIRST_LINES } from '../../data/people/first-words';
import { createRng } from '../base/rng';
import { windTo } from '../world/places';
import { createFounder, emptyCreationDraft, rollFateDraft } from './fate-draft';
import { firstJournalLines } from './first-words';
import { newGameState } from './new-game';

// Down is positive, so -90 points north. A slight slant is ignored: 50 right and 3 down is still
// plain east.
it.each([
  [0, -90, 'north'],
  [80, -90, 'north-east'],
  [50, 3, 'east'],
  [-40, 44, 'south-west'],
  [-50, -3, 'west'],
])('what lies %i to the right and %i down lies to the %s', (x, y, wind) => {
  expect(windTo({ x: 100, y: 100 }, { x: 100 + x, y: 100 + y })).toBe(wind);
});

it('a founder of any origin is told where they are and where the road leads, others only where they are', () => {
  const fate = createRng(7);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  const state = newGameState(7, 7, createFounder(draft), draft);
  const { name } = state.villages[state.currentVillageId]!;
  for (const { id } of ORIGIN_CARDS) {
    // A state without an origin must read like 'nameless', so that card is passed as null and its
    // line is still expected.
    const [begin, road] = firstJournalLines({ ...state, origin: id === 'nameless' ? null : id });
    expect(begin).toBe(`${name} — ${FIRST_LINES[id]}`);
    expect(road).toMatch(/^The road on — .+, a [a-z ]+, lies \d+ ri to the [a-z-]+\. /);
  }
});
