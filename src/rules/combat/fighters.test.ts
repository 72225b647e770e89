/*
 * Follows a fighter from the state of a house, or from an NPC, into a bout, and checks what comes
 * along: blood, weapon, school, wounds and youth. `buildPlayerFighterSpec` and `duelFoeFromNpc`
 * make the two specs, which some checks read directly. Where a gift shows itself in the fight,
 * `openBout` takes both specs and `advanceBout` plays the bout in steps.
 */
import { expect, test } from 'vitest';
import { samplePerson, sampleState } from '../family/sample-house';
import { makeStandInNpc } from '../people/npc-factory';
import type { BloodLineId } from '../records/people';
import { advanceBout, openBout } from './duel';
import { buildPlayerFighterSpec, duelFoeFromNpc } from './fighters';

function headOf(line: BloodLineId) {
  const state = sampleState();
  state.person = samplePerson({ ...state.person, blood: { lines: { [line]: 80 }, genes: null } });
  return state;
}

test('old blood fights: the first strike, the longer breath, the leap', () => {
  const foe = duelFoeFromNpc(sampleState(), makeStandInNpc('f', 'Genba', 'samurai', 40, 30));
  const enter = (line: BloodLineId, steel = true) => {
    const player = buildPlayerFighterSpec(headOf(line), { steel });
    return openBout({ mode: 'steel', arena: 'road', player, foe }, 1);
  };
  expect(enter('kenkaku').player.spec.firstStrike).toEqual({ unparryable: true, damage: 1.5 });
  expect(enter('kenkaku', false).player.spec.firstStrike, 'a bokken has no scabbard').toBeNull();
  expect(enter('nomin').player.st).toBe(Math.round(1.2 * enter('buke').player.st));

  const leap = enter('tengusuji');
  const deeds = [{ kind: 'leap' }] as const;
  // The entry is played out before `far` is measured, so nothing that moves during it is counted
  // as part of the leap.
  while (leap.phase === 'entry') advanceBout(leap, { move: 0, guard: null, deeds: [] }, 0.1);
  const far = leap.foe.x - leap.player.x;
  advanceBout(leap, { move: 0, guard: null, deeds }, 0.01);
  expect([leap.foe.x - leap.player.x < far / 2, leap.foe.act]).toEqual([true, 'parried']);
  const near = leap.player.x;
  // Moved away by hand, for a second leap would bring the head back near the old spot. Staying
  // away shows that it was refused.
  leap.player.x = 400;
  advanceBout(leap, { move: 0, guard: null, deeds }, 0.01);
  expect(leap.player.x, 'once in a bout').not.toBeCloseTo(near);
});

test('weapon, school and wounds come along; a horse stays outside', () => {
  const state = sampleState();
  // Built before the state changes, as the measure for the 12 kenjutsu gained and the constitution
  // that stays the same.
  const bare = buildPlayerFighterSpec(state, { steel: false });
  Object.assign(state, {
    equipped: { weapon: 'blade-oborozuki' },
    mount: state.horses[0] ?? 'kiso',
    school: { id: 'itto-ryu', rank: 2, xp: 40 },
  });
  state.person.health = 60;
  expect(buildPlayerFighterSpec(state, { steel: false })).toMatchObject({
    kenjutsu: bare.kenjutsu + 12,
    constitution: bare.constitution,
    reachBonus: 6,
    healthFrac: 0.6,
    style: { id: 'itto-ryu', rank: 2 },
  });
});

test('nobody fights a child', () => {
  expect(() => duelFoeFromNpc(sampleState(), makeStandInNpc('c', 'Koume', 'peasant', 5, 12))).toThrow('child');
});

// The two ages lie on either side of the limit: 17 is young, 18 no longer. A foe of 17 may fight
// all the same, where one of 12 may not.
test.each([
  [17, true],
  [18, false],
])('at %i, being young is %s, for the head and for the foe', (age, isYoung) => {
  const state = sampleState();
  state.person.ageYears = age;
  const foe = makeStandInNpc('f', 'Genba', 'samurai', 40, age);
  expect(buildPlayerFighterSpec(state, { steel: true }).isYoung).toBe(isYoung);
  expect(duelFoeFromNpc(state, foe).isYoung).toBe(isYoung);
});
