/*
 * Plays the head's own war on sample realms, from the first refusal to the aftermath, without
 * fighting the battles blow by blow. A scene puts him in a lesser town of a large house, or before
 * its seat with the rest already taken; a battle is then started, given an outcome by hand and
 * settled. A seat won this way stays pending until the duel with its lord is decided, and
 * judgement on him comes after that. The calls change one state in place, so their order inside a
 * test is part of what is tested.
 */
import { describe, expect, it, test } from 'vitest';
import { sampleRealm } from '../days/sample-realm';
import { advanceBetrothals, createBetrothal } from '../family/betrothals';
import { samplePerson } from '../family/sample-house';
import { succeedByHeir } from '../family/succession';
import { ensureVillage } from '../game/whereabouts';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { assaultBlocker, startAssault } from './assault';
import { judgeCapturedLord, settleAssault, settleLordDuel, woundAtTheGate } from './conquest';
import { claimDomainTown } from './domain';
import { assignRetainerMission } from './domain-rule';
import { musterLevies, playerArmyStrength } from './muster';
import { playerFactionId, relationBetween, setFactionRelation } from './relations';
import { newLordGreeting } from './subjects';
import { moveCourtToSeat, transferSettlement } from './territory';
import { ensureTownEconomy } from './town-record';
import { negotiateTreaty } from './treaties';

interface War {
  state: GameState;
  house: Faction;
  /** Not its seat. */
  town: string;
}

/** The head stands in a town of a house that holds several, with an army of his own. */
function war(levies = 80): War {
  const state = sampleRealm(11);
  // More than two settlements leave a seat, the town under attack and at least one further town,
  // which some tests hand to the head as his own.
  const house = state.factions.find(({ kind, settlementIds }) => kind === 'house' && settlementIds.length > 2)!;
  const town = house.settlementIds.find((id) => id !== house.seatId)!;
  ensureTownEconomy(state, town);
  state.levies = levies;
  state.service.factionId = null;
  goTo(state, town);
  return { state, house, town };
}

function goTo(state: GameState, villageId: string): void {
  const village = ensureVillage(state, villageId)!;
  // state.npcs becomes the village's own list, so a change to a person there is seen from both.
  Object.assign(state, { scene: 'village', inside: null, currentVillageId: villageId, npcs: village.npcs });
}

/** The rest of the house's land has fallen already, and the head stands before its seat. */
function siege(): War {
  const { state, house, town } = war(140);
  // Loops over a copy, because each claim takes a settlement out of the house's list. The claims
  // also make the head a ruler before he reaches the seat.
  for (const id of [...house.settlementIds]) if (id !== house.seatId) claimDomainTown(state, id, 'Sato', 'Sato Ichiro');
  goTo(state, house.seatId);
  return { state, house, town };
}

const lordOf = ({ state, house }: War) => findNpcAnywhere(state, house.lordNpcId)!;

function fought(state: GameState, status: 'won' | 'lost' | 'retreated', ally = 0, enemy = 0): string {
  const { troops, command } = playerArmyStrength(state);
  // A real battle is started where the head stands, and its status and casualties are overwritten
  // before settling. This relies on assaultBlocker having no objection, since a null battle would
  // break the next line.
  const battle = startAssault(state, state.currentVillageId, troops, command)!;
  Object.assign(battle, { status, casualties: { ally, enemy } });
  return settleAssault(state);
}

// Each row spoils one condition of an otherwise permitted assault. assaultBlocker returns the
// first reason it meets, so a row must not also break a check that comes before its own.
test.each<[string, (war: War) => void, number, RegExp]>([
  [
    'in service',
    ({ state }) => Object.assign(state.service, { factionId: state.factions[1]!.id }),
    80,
    /^You serve a lord/,
  ],
  ['elsewhere', ({ state }) => goTo(state, state.factions[0]!.seatId), 80, /^Travel to /],
  ['with too few', () => {}, 24, /^Muster at least 25 troops/],
  ['without a head', ({ state }) => Object.assign(state.person, { alive: false }), 80, /^The head of the house/],
  [
    'over a treaty',
    ({ state, house }) => {
      // A treaty stands between two houses, so the head needs a domain before there is anything to
      // protect.
      claimDomainTown(state, state.factions[0]!.settlementIds[0]!, 'Sato', 'Sato Ichiro');
      setFactionRelation(state, state.ownedFaction!, house.id, 'trade', 'Test.');
    },
    80,
    /^A treaty protects/,
  ],
  [
    'against one’s lord',
    ({ state, house }) => {
      // He has to rule somewhere as well as serve, or the general refusal for men in service would
      // come first.
      const other = state.factions.find((each) => each !== house)!;
      claimDomainTown(state, other.settlementIds[0]!, 'Sato', 'Sato Ichiro');
      state.service.factionId = house.id;
    },
    80,
    /^You are sworn to /,
  ],
  [
    'against one’s own',
    ({ state, town }) => void claimDomainTown(state, town, 'Sato', 'Sato Ichiro'),
    80,
    /already answers to your banner/,
  ],
])('no assault %s', (_, prepare, troops, refusal) => {
  const scene = war();
  prepare(scene);
  // A refusal must leave no trace, and comparing the whole state as text also catches a war
  // declared or a serial raised too early.
  const before = JSON.stringify(scene.state);
  expect(assaultBlocker(scene.state, scene.town, troops)).toMatch(refusal);
  expect(startAssault(scene.state, scene.town, troops, 50)).toBeNull();
  expect(JSON.stringify(scene.state)).toBe(before);
});

test('a seat is challenged last, and by more men', () => {
  const { state, house } = war();
  goTo(state, house.seatId);
  // Three hundred men would be enough, yet the order in which the land must fall is checked before
  // the numbers.
  expect(assaultBlocker(state, house.seatId, 300)).toBe(
    `Take the other ${house.settlementIds.length - 1} towns of ${house.name} before challenging its seat.`,
  );
  const last = siege();
  expect(assaultBlocker(last.state, last.house.seatId, 39)).toBe('Muster at least 40 troops.');
  expect(assaultBlocker(last.state, last.house.seatId, 40)).toBeNull();
});

describe('an assault', () => {
  it('counts everybody who stands there by name among the soldiers', () => {
    const { state, town } = war();
    const { troops } = ensureTownEconomy(state, town);
    const battle = startAssault(state, town, 80, 45)!;
    // Adds reserves and men on the field, so the result does not depend on how many
    // reinforceBattle has brought up.
    const count = (side: 'ally' | 'enemy') =>
      battle.reserves[side] + battle.units.filter((unit) => unit.side === side).length;
    // 80 soldiers and the head make 81; his retainers are among the 80, just as the named guards
    // are among the garrison.
    expect([count('ally'), count('enemy')]).toEqual([81, troops]);
    expect([state.scene, battle.capital, battle.allyPowerBonus]).toEqual(['battlefield', false, 3]);
    expect(startAssault(state, town, 80, 45)).toBeNull();
  });

  it('that fails costs the fallen and some health, and leaves the town', () => {
    const { state, town, house } = war();
    const { troops } = ensureTownEconomy(state, town);
    expect(fought(state, 'retreated', 30, 12)).toMatch(/^Your army withdraws/);
    // Of 80 levies 30 fell, which leaves 50, and the town stays with its house.
    expect([state.levies, state.person.health, nodeOf(state, town)!.lordId]).toEqual([50, 95, house.id]);
    expect(ensureTownEconomy(state, town).troops).toBe(troops - 12);
  });

  it('that succeeds founds a domain with this town as its seat, once', () => {
    const { state, town, house } = war();
    // 100 fallen are more than the 80 levies, and the count must end at 0, not at -20.
    expect(fought(state, 'won', 100, 46)).toBe('The garrison is defeated. This town now answers to your banner.');
    const after = JSON.stringify(state);
    expect(settleAssault(state)).toBe('');
    expect(JSON.stringify(state)).toBe(after);
    const domain = state.factions.find(({ id }) => id === state.ownedFaction)!;
    expect([domain.seatId, domain.settlementIds, state.levies]).toEqual([town, [town], 0]);
    // The head ruled nothing when he attacked, so declareByAssault had no faction to put at war
    // and the new domain starts out neutral.
    expect(relationBetween(state, domain.id, house.id).status).toBe('neutral');
    expect([nodeOf(state, town)!.isCastleSeat, house.settlementIds.includes(town)]).toEqual([true, false]);
    expect(ensureTownEconomy(state, town)).toMatchObject({ troops: 0, security: 60, unrestUntil: state.day + 14 });
    const guard = state.npcs.find(({ role }) => role === 'peasant')!;
    expect(newLordGreeting(state, guard)).toMatch(/^“My lord, welcome/);
  });

  it('by a ruler begins a war', () => {
    const { state, house, town } = war();
    claimDomainTown(
      state,
      house.settlementIds.find((id) => id !== town && id !== house.seatId)!,
      'Sato',
      'Sato Ichiro',
    );
    // Set by hand, so that the war found below must have come from startAssault.
    relationBetween(state, state.ownedFaction!, house.id).status = 'neutral';
    expect(startAssault(state, town, 80, 50)).not.toBeNull();
    expect(relationBetween(state, state.ownedFaction!, house.id)).toMatchObject({ status: 'war', attitude: -65 });
  });

  it('is fought to its end: over the drums nobody makes peace, and nobody is sent away from the field', () => {
    const { state, house, town } = war();
    const own = house.settlementIds.find((id) => id !== town && id !== house.seatId)!;
    claimDomainTown(state, own, 'Sato', 'Sato Ichiro');
    setFactionRelation(state, state.ownedFaction!, house.id, 'war', 'Test.');
    state.retainers = [samplePerson({ id: 'r1', name: 'Abe Jiro', ageYears: 30 })];
    Object.assign(state, { coin: 1000, day: state.day + 20 });
    startAssault(state, town, 80, 50);
    // Treaty and mission are both refused while the battle is unsettled, and the same two requests
    // go through once settleAssault has run.
    expect(negotiateTreaty(state, house.id, 'neutral')).toBe('An active campaign must end before peace can be agreed.');
    expect(assignRetainerMission(state, 'r1', 'patrol', own)).toBe('Finish the battle first.');
    state.conquest!.battle!.status = 'retreated';
    settleAssault(state);
    expect(assignRetainerMission(state, 'r1', 'patrol', own)).toMatch(/^Abe Jiro departs/);
    expect(negotiateTreaty(state, house.id, 'neutral')).toMatch('A thirty-day non-aggression truce.');
  });
});

describe('a seat', () => {
  it('is lost again with the duel', () => {
    const last = siege();
    expect(fought(last.state, 'won', 10, 118)).toMatch(/yields the field but challenges your claim/);
    // A won field before a seat leaves the claim pending, and no judgement is possible until the
    // duel is decided.
    expect(judgeCapturedLord(last.state, 'banish')).toBeNull();
    last.state.person.health = 20;
    const beaten = {
      winner: 'foe',
      reason: 'yielded',
      overkill: 1,
      winnerHurtFrac: 0,
      loserHurtFrac: 1,
      riposte: false,
    } as const;
    // This wound takes 19 of 20 health and leaves 1, so losing the duel costs the seat but not the
    // head's life.
    expect([woundAtTheGate(last.state, beaten), last.state.person.health]).toEqual([19, 1]);
    settleLordDuel(last.state, false);
    expect([last.state.conquest!.pending, nodeOf(last.state, last.house.seatId)!.lordId]).toEqual([
      undefined,
      last.house.id,
    ]);
  });

  it.each(['banish', 'recruit', 'execute'] as const)('is won with it, and its lord judged: %s', (fate) => {
    const last = siege();
    const { state, house } = last;
    const lord = lordOf(last);
    Object.assign(lord, { age: 44, health: 20 });
    const seat = house.seatId;
    state.person.honor = 50;
    fought(state, 'won', 10, 118);
    settleLordDuel(state, true);
    expect(nodeOf(state, seat)!.lordId).toBe(state.ownedFaction);
    expect(judgeCapturedLord(state, fate)).toMatch('The capital is yours.');
    expect(judgeCapturedLord(state, fate)).toBeNull();
    expect(state.conquest!.history.at(-1)).toEqual({ settlementId: seat, day: state.day, fate });
    // An executed lord can still be found, dead, among the people, while a banished or recruited
    // one is gone from them.
    expect(findNpcAnywhere(state, lord.id) !== undefined).toBe(fate === 'execute');
    expect(lord.alive).toBe(fate !== 'execute');
    expect(state.person.honor).toBe({ banish: 50, recruit: 53, execute: 40 }[fate]);
    const retainer = state.retainers.find(({ id }) => id === `retainer-${lord.id}`);
    expect(retainer?.health).toBe(fate === 'recruit' ? 35 : undefined);
  });

  it.each([
    ['recruit', 1],
    ['execute', 0],
  ] as const)('may be that of a son-in-law, who is a husband still when he is spared: %s', (fate, marriages) => {
    const last = siege();
    const { state } = last;
    const daughter = samplePerson({ id: 'd1', name: 'Sato Hana', gender: 'female', ageYears: 24 });
    const lord = Object.assign(lordOf(last), { age: 26, spouseId: null, gender: 'male' });
    state.children = [daughter];
    Object.assign(state, {
      coin: 50_000,
      service: { factionId: null, rank: 0, favor: 0 },
      court: { favor: 50, rank: 0 },
    });
    expect(createBetrothal(state, daughter, lord)).not.toBeNull();
    expect(advanceBetrothals(state)[0]).toMatch(/^Sato Hana weds /);
    fought(state, 'won', 10, 118);
    settleLordDuel(state, true);
    judgeCapturedLord(state, fate);
    const notes = advanceBetrothals(state);
    // Sparing him keeps the marriage and brings no note; his execution ends it and brings one.
    expect([state.betrothals.length, notes.length]).toEqual([marriages, 1 - marriages]);
    succeedByHeir(state, 'd1');
    expect(state.spouse?.name).toBe(marriages ? lord.name : undefined);
    // As husband of the new head he is her spouse, so he must no longer stand among the retainers
    // as well.
    expect(state.retainers, 'he stands in the hall once').toEqual([]);
  });

  it.each(['recruit', 'execute', 'banish'] as const)('has a new lord when his house wins it back: %s', (fate) => {
    const last = siege();
    const { state, house } = last;
    const { seatId } = house;
    const { id } = Object.assign(lordOf(last), { age: 44 });
    house.lordName = 'Lady Hojo';
    // He has no family that would remember him.
    for (const npc of state.npcs) Object.assign(npc, { spouseId: null, parentIds: [] });
    fought(state, 'won');
    settleLordDuel(state, true);
    judgeCapturedLord(state, fate);
    transferSettlement(state, seatId, house.id);
    moveCourtToSeat(state, house);
    expect(house.lordNpcId).not.toBe(id);
    expect(findNpcAnywhere(state, house.lordNpcId)).toMatchObject({ role: 'lord', alive: true });
    const hall = state.villages[seatId]!.structures.find((structure) => structure.id === 'manor');
    // The name is built from the first word of whatever lordName the house carries after the court
    // has moved.
    expect(hall?.name).toBe(`${house.lordName.split(' ')[0]}'s Manor`);
  });

  it('whose lord is a child is fought for by nobody of that family', () => {
    const last = siege();
    const heir = lordOf(last);
    // Seventeen is below the age at which takesTheField lets a lord fight, so the seat falls
    // without a duel.
    heir.age = 17;
    const battle = startAssault(last.state, last.house.seatId, 140, 50)!;
    expect(battle.units.some(({ kind }) => kind === 'lord')).toBe(false);
    battle.status = 'won';
    expect(settleAssault(last.state)).toMatch(/sent to kin/);
    expect([last.state.conquest!.pending, heir.alive]).toEqual([undefined, true]);
  });
});

test('a ruler who has lost the last town is no ruler until the next', () => {
  const { state, house, town } = war();
  claimDomainTown(state, town, 'Sato', 'Sato Ichiro');
  expect(playerFactionId(state)).toBe(state.ownedFaction);
  transferSettlement(state, town, house.id);
  // Without a town the domain no longer counts as the player's banner; the next victory gives him
  // one again.
  expect(playerFactionId(state)).toBeNull();
  fought(state, 'won');
  expect(playerFactionId(state)).toBe(state.ownedFaction);
});

// A levy costs 120 mon, and in this realm the head can hold 300. So 1000 mon pay for 8 men however
// many are wanted, 295 levies leave room for 5, and 119 mon buy none.
test.each([
  [250, 1000, 100, 8],
  [295, 9000, 10, 5],
  [0, 600, 10, 5],
  [300, 9000, 10, 0],
  [0, 119, 10, 0],
])('with %i levies and %i mon, %i wanted bring %i', (levies, coin, wanted, raised) => {
  const state = Object.assign(sampleRealm(3), { levies, coin });
  expect(musterLevies(state, wanted) !== undefined).toBe(raised > 0);
  expect([state.levies, state.coin]).toEqual([levies + raised, coin - 120 * raised]);
});
