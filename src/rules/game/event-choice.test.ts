/*
 * Settles choices of one village event against a sample house, through both ways out of
 * settleChoice. Where a blow takes the last health, one draw decides between life and death; a
 * choice that is closed by now gives null and takes no coin.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { VILLAGE_EVENTS } from '../days/events/village-events';
import { samplePerson, sampleState } from '../family/sample-house';
import { GRIEVOUS_WOUND_TEXT } from '../people/mortality';
import { settleChoice } from './event-choice';

const fever = VILLAGE_EVENTS.find(({ id }) => id === 'province-fever')!;
const [healer, rideOut] = fever.choices;

/** The one draw that a choice without a check of its own leaves to the survival roll. */
const firstDraw = (rngState: number): number => createRng(rngState).next();

it.each([
  { lives: true, journal: [GRIEVOUS_WOUND_TEXT, 'A Fever in the Province — '] },
  { lives: false, journal: ['Sato Ichiro succumbs to illness, aged 20.', 'A Fever in the Province — '] },
])('a blow that takes the last health is survived or not: $lives', ({ lives, journal }) => {
  const person = Object.assign(samplePerson(), { health: 28 });
  // Finds the lowest rng state whose first draw falls on the wanted side of 0.55; `<` binds
  // tighter than `===`, so its result is what is compared with lives.
  const rngState = Array.from({ length: 99 }, (_, i) => i).find((i) => firstDraw(i) < 0.55 === lives)!;
  const state = sampleState({ person, rngState });
  const settled = settleChoice(state, fever, rideOut!, 0.1)!;
  expect(settled.outcome.check?.tier).toBe('disaster');
  expect([person.alive, person.health]).toEqual([lives, lives ? 1 : 0]);
  // Each line is cut to the length of the expected one, because the event's line goes on with
  // narration and effects.
  expect(settled.journal.map((line, i) => line.slice(0, journal[i]?.length))).toEqual(journal);
  expect(state.rngState).not.toBe(rngState);
});

it('does nothing when the choice is closed by now', () => {
  const state = sampleState({ coin: 99 });
  expect(settleChoice(state, fever, healer!)).toBeNull();
  expect(state.coin).toBe(99);
});
