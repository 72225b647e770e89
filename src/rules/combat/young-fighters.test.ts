/*
 * Plays whole steel bouts between a strong adult and a weak youth, to hold the rule that a beaten
 * youth yields and is spared.
 */
import { expect, it } from 'vitest';
import type { FighterSpec } from '../records/duel';
import { advanceBout, openBout } from './duel';

const fighter = (kenjutsu: number, isYoung: boolean): FighterSpec => ({
  name: 'Genba',
  gender: 'male',
  role: 'samurai',
  kenjutsu,
  constitution: 40,
  healthFrac: 1,
  style: null,
  firstStrike: null,
  tenguLeap: false,
  isYoung,
});

it('asks nobody for the life of a beaten youth, and lays none of them on the ground', () => {
  const foe = fighter(20, true);
  for (let seed = 1; seed <= 30; seed++) {
    const bout = openBout({ mode: 'steel', arena: 'road', player: fighter(90, false), foe }, seed);
    // Both rules are checked after each step, because a phase that came and went would not show in
    // the final result.
    while (bout.phase !== 'wipe') {
      advanceBout(bout, { move: 1, guard: null, deeds: [{ kind: 'cut', line: 'mid', heavy: false }] }, 1 / 30);
      expect(bout.phase).not.toBe('choice');
      expect(bout.foe.act).not.toBe('dead');
    }
    // A seed in which the youth wins passes without this check.
    if (bout.result!.winner === 'player') expect(bout.result).toMatchObject({ reason: 'yielded', spared: true });
  }
});
