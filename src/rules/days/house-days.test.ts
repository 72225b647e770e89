/*
 * Checks tutor fees, daily training and births on small houses built by hand, with the day and the
 * conception day chosen so that a birth falls due exactly when a test wants it. The functions
 * change the state in place and add to a list of notes, so most tests call them several times on
 * one state and compare what has piled up. Seeds are fixed, and names or genders that depend on
 * chance are read back from the child instead of being written down.
 */
import { expect, it } from 'vitest';
import { createRng } from '../base/rng';
import { killHouseholdMember } from '../family/deaths';
import { swearIn } from '../family/retainers';
import { sampleNpc, samplePerson, sampleState } from '../family/sample-house';
import { getTrait } from '../people/traits';
import type { Npc } from '../records/people';
import { deliverDueBirths, rollNpcConceptions } from './house-births';
import { collectTutorFees, trainHousehold } from './house-days';

it('pays tutors each season and sends away those it cannot pay or no longer finds', () => {
  const son = samplePerson({ id: 'son', name: 'Sato Ren' });
  const swordmaster = sampleNpc({ role: 'samurai', gender: 'male', bond: 60 });
  const assignment = { memberId: 'son', methodId: 'ken-tutor' };
  // One season of this lesson costs 400, so 500 coin pays for the first collection and leaves 100,
  // too little for the second.
  const state = sampleState({ coin: 500, children: [son], npcs: [swordmaster], assignments: [assignment] });
  const notes: string[] = [];
  collectTutorFees(state, notes);
  expect([state.coin, notes, assignment.methodId]).toEqual([100, [], 'ken-tutor']);

  // This collection fails for want of coin and sets the assignment to idle. The lesson is then put
  // back by hand to reach the other reason for ending it.
  collectTutorFees(state, notes);
  assignment.methodId = 'ken-tutor';
  // The lesson needs a bond of 55. Below that, a day of training gives nothing, but the assignment
  // itself stays until the next collection.
  swordmaster.bond = 50;
  trainHousehold(state, getTrait, notes);
  expect(son.statXp.kenjutsu).toBe(0);
  collectTutorFees(state, notes);
  expect(notes).toEqual([
    "The house cannot pay for Sato Ren's Spar with a swordmaster; the tutor departs.",
    "Sato Ren's Spar with a swordmaster lapses — Needs bond 55 with Ota Sen (now 50).",
  ]);
  // Neither of the failed collections took coin, so the 100 from the first one are still there.
  expect([state.coin, assignment.methodId]).toEqual([100, 'idle']);
  trainHousehold(state, getTrait, notes);
  expect(son.statXp.kenjutsu).toBeGreaterThan(0);
});

/**
 * The changes are spread last and so win over the defaults, ids and marriage links included. Day
 * 400 makes a conception on day 130 due exactly now, after 270 days.
 */
function villageCouple(husbandChanges: Partial<Npc>, wifeChanges: Partial<Npc>) {
  const husband = sampleNpc({ id: 'he', name: 'Hojo Naga', gender: 'male', spouseId: 'she', ...husbandChanges });
  const wife = sampleNpc({ id: 'she', spouseId: 'he', ...wifeChanges });
  return { husband, wife, state: sampleState({ npcs: [husband, wife], day: 400 }) };
}

it('lets village couples conceive only when both are grown', () => {
  // One case for each limit: a husband too young, a wife too young, both just grown, and a wife
  // one year past the last age of motherhood.
  for (const [hisAge, herAge, may] of [
    [17, 18, false],
    [18, 17, false],
    [18, 18, true],
    [30, 46, false],
  ] as const) {
    const { wife, state } = villageCouple({ age: hisAge }, { age: herAge });
    // A single roll may fail even for a fit couple, so forty seeds are tried. A conception stays
    // once set, so one success is enough, while the refused couples must fail all forty times.
    for (let seed = 0; seed < 40; seed++) rollNpcConceptions(state, createRng(seed));
    expect(wife.pregnantSince !== null).toBe(may);
  }
});

it('bears the ruler a child who does not rule, and nobody a child without a living father', () => {
  const { state, husband, wife } = villageCouple({ role: 'lord' }, { pregnantSince: 130 });
  const notes: string[] = [];
  deliverDueBirths(state, createRng(1), notes);
  // The newborn is added behind husband and wife, hence index 2.
  const child = state.npcs[2]!;
  expect(notes).toEqual([`A child is born to the Hojo house — ${child.name}.`]);
  expect(child).toMatchObject({ id: 'she-b400', age: 0, role: child.gender === 'female' ? 'lady' : 'samurai' });
  // The same wife is made due again, now as a widow. The list stays at three, the couple and the
  // first child, and her pregnancy is cleared all the same.
  wife.pregnantSince = 130;
  husband.alive = false;
  deliverDueBirths(state, createRng(1), notes);
  expect([state.npcs.length, wife.pregnantSince]).toEqual([3, null]);
});

it('tells of a child of an affair and waits for the head to own it', () => {
  const lover = sampleNpc();
  // Day 300 is 269 days after conception, one short of the term, so the first call must stay
  // silent.
  const state = sampleState({ npcs: [lover], day: 300, affair: { npcId: 'sen', conceivedDay: 31 } });
  const notes: string[] = [];
  deliverDueBirths(state, createRng(1), notes);
  expect(notes).toEqual([]);
  state.day += 1;
  deliverDueBirths(state, createRng(1), notes);
  expect(notes).toEqual(['Word reaches you — Ota Sen has borne your child.']);
  expect(state).toMatchObject({ affair: null, children: [], pendingBastard: { motherName: 'Ota Sen' } });
  expect(state.lineage['bastard-301']!.parentIds).toEqual(['head', 'affair-sen']);
  // The child's lineage entry first names the parent by the affair id. Swearing in must rewrite
  // that link to the retainer id, or the child would point to someone known under another name.
  swearIn(state, lover);
  expect(state.lineage['bastard-301']!.parentIds).toEqual(['head', 'retainer-sen']);
});

it('a child of an affair inherits a rare line, too', () => {
  const state = sampleState({ npcs: [sampleNpc()], day: 301, affair: { npcId: 'sen', conceivedDay: 31 } });
  // Carriers are kept under the villager's resident id, which is how the blood reaches the person
  // made from her for the birth.
  const carrier = { line: 'tojin', purity: 80 };
  Object.assign(state, { rareBlood: { carriers: { sen: carrier }, discovered: [], rumors: {}, cooldownUntil: {} } });
  deliverDueBirths(state, createRng(1), []);
  expect(state.pendingBastard!.child.blood!.lines.tojin).toBeGreaterThan(0);
});

it('and of one whose mother has sworn an oath to the house meanwhile', () => {
  // She is found here through her retainer id, `retainer-sen`, which leads back to the resident id
  // `sen` that the affair remembers.
  const retainers = [samplePerson({ id: 'retainer-sen', name: 'Ota Sen', gender: 'female' })];
  const state = sampleState({ retainers, day: 301, affair: { npcId: 'sen', conceivedDay: 31 } });
  deliverDueBirths(state, createRng(1), []);
  expect(state.pendingBastard?.motherName).toBe('Ota Sen');
  expect(state.lineage['bastard-301']!.parentIds).toEqual(['head', 'retainer-sen']);
  expect(state.lineage['retainer-sen']!.status).toBe('living');
});

it('no child is born to a widow', () => {
  const husband = samplePerson({ id: 'spouse-gen' });
  // Conceived on day 0 and due on day 270, so only the husband's death stands between this child
  // and its birth.
  const state = sampleState({ day: 270, spouse: husband, pregnancy: { conceivedDay: 0 } });
  killHouseholdMember(state, husband, 'illness', createRng(1));
  const notes: string[] = [];
  deliverDueBirths(state, createRng(1), notes);
  expect([state.children, state.pregnancy, notes]).toEqual([[], null, []]);
});
