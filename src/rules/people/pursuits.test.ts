/*
 * Plays out art practice, pilgrimage, boons and meditation on a sample house, and checks the
 * spoken sentences as well as the numbers. Each test builds its own state and changes it call by
 * call, so a later expectation rests on the steps before it. The sample house starts on day 10,
 * from which the expiry days below follow.
 */
import { expect, test } from 'vitest';
import { sampleState } from '../family/sample-house';
import {
  activeBoon,
  applyArtPractice,
  canStartPilgrimage,
  completePilgrimage,
  fameTier,
  grantBoon,
  meditationOutcome,
  pietyTier,
  startPilgrimage,
} from './pursuits';

test('a rank in an art spreads the name of the house', () => {
  const state = sampleState({ arts: { go: { rank: 0, xp: 30 } } });
  const result = applyArtPractice(state, 'go', 'success');
  expect(result).toMatchObject({ xpGained: 28, fameGained: 5 });
  expect(result.note).toBe('You are named Student of go & shōgi.');
  // 30 + 28 makes 58 xp; the first rank takes 50 and leaves 8. Of the 5 fame, 4 come from the rank
  // itself.
  expect(state).toMatchObject({ arts: { go: { rank: 1, xp: 8 } }, culturalFame: 5, house: { prestige: 3 } });
  expect(state.person.levelXp).toBe(30);
});

test('a master learns nothing more but is still heard of', () => {
  const state = sampleState({ arts: { noh: { rank: 4, xp: 0 } } });
  expect(applyArtPractice(state, 'noh', 'critical-success')).toMatchObject({ xpGained: 0, fameGained: 2 });
  // An unknown art returns before anything is stored, so noh stays the only entry.
  expect(applyArtPractice(state, 'juggling', 'success').fameGained).toBe(0);
  expect(Object.keys(state.arts)).toEqual(['noh']);
  expect([fameTier(149), fameTier(150), pietyTier(14)]).toEqual(['Celebrated', 'Illustrious', 'Worldly']);
});

test('a pilgrimage is a road to a shrine town, and ends at its gate', () => {
  const state = sampleState({ currentVillageId: 'ise', piety: 62 });
  expect(canStartPilgrimage(state, 'ise').reason).toBe('You already stand at its gate — a pilgrimage is the road.');
  expect(canStartPilgrimage(state, 'capital').reason).toBe('No shrine stands there.');
  // Away from the village scene, the current village no longer counts as standing at the gate.
  state.scene = 'worldmap';
  expect(startPilgrimage(state, 'ise')).toBe("You take the pilgrim's vow — the road to Ise, however it runs.");
  expect(canStartPilgrimage(state, 'ise').reason).toBe('A pilgrimage is already under way.');
  // Entering another settlement leaves the vow in force.
  expect(completePilgrimage(state, 'hojo-seat')).toBeNull();
  expect(completePilgrimage(state, 'ise')).toBe(
    'The pilgrimage to Ise is complete — 1 day on the road ends at the inner gate. Piety +10 (now 72), Honor +3, ' +
      "and the pilgrim's calm settles over you. Sato Ichiro earns a name: Ascetic.",
  );
  expect(state).toMatchObject({ pilgrimage: null, boon: { expiresDay: 40 }, person: { honor: 53 } });
});

test('a boon counts to the end of its last day; stillness heals up to full health', () => {
  const state = sampleState();
  grantBoon(state, 'b', 'B', 2, 5);
  state.day = 15;
  expect(activeBoon(state)?.modifier).toBe(2);
  state.day = 16;
  expect(activeBoon(state)).toBeNull();
  state.person.health = 97;
  // Health stops at 100 on the way from 97 to 103, and the new focus takes the place of the
  // expired boon.
  expect(meditationOutcome(state, 'critical-success')).toContain('Health +6, Piety +2 (now 12)');
  expect([state.person.health, activeBoon(state)?.id]).toEqual([100, 'zen-focus']);
});
