/*
 * Follows a head through service to a house and the climb at court: oath, duties, gifts,
 * promotion, stipends, treason and the fall of either master. Small builders make the starting
 * state, and the rules then change that state in place, so the calls within one test build on each
 * other and cannot be reordered freely. Refusals are compared by their wording, and many sums come
 * from the data tables, so a change to a text or to the balance shows up here.
 */
import { expect, test } from 'vitest';
import { SERVICE_DUTIES } from '../../data/lords/service';
import { samplePerson, sampleState } from '../family/sample-house';
import type { GameState } from '../state';
import {
  addCourtFavor,
  canEnterCourt,
  canRiseAtCourt,
  investCourtRank,
  leaveFallenCourt,
  paySeasonStipends,
} from './court';
import {
  betrayLiege,
  canSwearOath,
  leaveFallenHouse,
  presentGiftToLiege,
  promoteInService,
  renewOathToNewLord,
  renounceOath,
  resolveDuty,
  swearOath,
  titlesOf,
} from './service';

/**
 * High enough to pass the skill gates met here, so a refusal comes from the one thing a test has
 * changed.
 */
const ABLE = { kenjutsu: 90, strategy: 90, politics: 90, charisma: 90, constitution: 90, learning: 90 };
/**
 * Pure enough to win imperial regard and the faster favor that goes with it.
 */
const IMPERIAL = { lines: { miya: 80 }, genes: null };

/**
 * Renown 10 clears the 8 an oath asks for, yet stays below the 25 of the palace gate.
 */
function known(changes: Partial<GameState> = {}): GameState {
  return sampleState({ person: samplePerson({ renown: 10 }), ...changes });
}

function sworn(rank = 0, favor = 0, changes: Partial<GameState> = {}): GameState {
  return known({ service: { factionId: 'hojo', rank, favor }, ...changes });
}

function standing(value: number): Partial<GameState> {
  return { crime: { infamy: 0, bounties: {}, standing: { hojo: value }, lastCrimeDay: -1 } };
}

test('an oath is refused for the first thing that stands against it', () => {
  // An accepted oath carries no reason, so undefined stands for a yes.
  const refusal = (state: GameState, factionId = 'hojo', stats = ABLE) => canSwearOath(state, factionId, stats).reason;
  expect(refusal(known(), 'nobody')).toBe('No such house.');
  expect(refusal(known(), 'court')).toContain('The emperor takes no sworn swords');
  expect(refusal(sworn())).toBe('You already serve House Hojo.');
  expect(refusal(sworn(), 'asano')).toContain('You are sworn to House Hojo');
  // The bound lies at −8: one point worse is refused, −8 itself is still heard.
  expect(refusal(known(standing(-9)))).toBe('House Hojo thinks too ill of you to hear an oath.');
  expect(refusal(known(standing(-8)))).toBeUndefined();
  // The plain sample has no renown, so everything before that check has already passed.
  expect(refusal(sampleState())).toBe('Needs renown 8 (yours 0).');
  expect(refusal(known(), 'hojo', { ...ABLE, politics: 24 })).toBe('Needs politics 25 (yours 24).');
  const outlaw = known();
  // The rest of this head would do, so the bounty alone explains the refusal.
  outlaw.crime.bounties.hojo = 1;
  expect(refusal(outlaw)).toContain('You are wanted in these lands.');
});

test('nobody swears an oath to themselves, but a ruler may to another', () => {
  const ruler = known();
  ruler.factions[0]!.isPlayer = true;
  expect(swearOath(ruler, 'hojo', ABLE).ok).toBe(false);
  ruler.ownedFaction = 'hojo';
  ruler.factions[0]!.settlementIds = ['odawara'];
  // Ruling one house does not bar an oath to another: the check asks whether the house addressed
  // is the player's own.
  expect(swearOath(ruler, 'asano', ABLE).ok).toBe(true);
});

test('the nearest rival resents an oath, and the old lord its end', () => {
  const state = known();
  swearOath(state, 'hojo', ABLE);
  // The oath gives 6 with the new lord and costs 3 with the one rival whose seat lies nearest.
  expect(state.crime.standing).toEqual({ hojo: 6, asano: -3 });
  expect(titlesOf(state, state.person)).toEqual(['Talvo of House Hojo']);
  // Breaking the oath takes 12 from the standing of 6, which leaves −6, and 8 from the honor.
  renounceOath(state);
  expect(state).toMatchObject({
    service: { factionId: null },
    crime: { standing: { hojo: -6 } },
    person: { honor: 42 },
  });
  // The first call has emptied the service, so a second finds no oath and costs nothing more.
  expect(renounceOath(state)).toEqual({ ok: false, reason: 'You are sworn to no one.' });
});

test('an oath ends with the last town of the house', () => {
  const state = sworn(2, 70);
  // While the house holds a town, the daily check leaves the oath alone.
  expect(leaveFallenHouse(state)).toEqual([]);
  state.factions.find(({ id }) => id === 'hojo')!.settlementIds = [];
  expect(leaveFallenHouse(state)).toHaveLength(1);
  // This passes because the fallen oath was cleared; otherwise the head would be told to renounce
  // it first.
  expect(swearOath(state, 'asano', ABLE).ok).toBe(true);
});

test('a court that has lost its last town pays nobody and raises nobody', () => {
  const state = known({ court: { rank: 1, favor: 120 } });
  expect(leaveFallenCourt(state)).toEqual([]);
  state.factions.find(({ kind }) => kind === 'court')!.settlementIds = [];
  expect(leaveFallenCourt(state)).toHaveLength(1);
  // With the court record reset and no liege either, the season has nobody left to pay a stipend.
  expect([paySeasonStipends(state), investCourtRank(state, ABLE).ok]).toEqual([[], false]);
});

test.each([
  ['duty-message', 'mixed', 45, 2, 0],
  ['duty-bandits', 'critical-success', 480, 14, 0],
  ['duty-bandits', 'disaster', 0, 0, 14],
] as const)('%s on a %s', (id, tier, pay, favor, harm) => {
  // Coin and favor start at zero, so the totals afterwards equal the reward itself. Harm is merely
  // reported: resolveDuty leaves the health alone.
  const state = sworn();
  const duty = SERVICE_DUTIES.find((one) => one.id === id)!;
  expect(resolveDuty(state, duty, tier)).toMatchObject({ pay, favor, harm });
  expect([state.coin, state.service.favor]).toEqual([pay, favor]);
});

test('imperial blood wins more favour than the clerk writes down, and loses no less', () => {
  const person = samplePerson({ blood: IMPERIAL });
  const state = sworn(0, 0, { person });
  const note = resolveDuty(state, SERVICE_DUTIES.find(({ id }) => id === 'duty-bandits')!, 'critical-success').note;
  // The note tells the plain 14 while the blood turns it into 18, so the returned text and the
  // stored favor differ on purpose of the rule.
  expect([note.endsWith('favor +14.'), state.service.favor]).toEqual([true, 18]);
  // The gain of 10 becomes 13, but the loss stays 10 and leaves 3. A loss multiplied in the same
  // way would have left 0.
  expect([addCourtFavor(state, 10), addCourtFavor(state, -10)]).toEqual([13, 3]);
});

test('a gift is worth a point of favour for every 40 mon', () => {
  // Two of the same gift, to show that one presentation takes one of them.
  const state = sworn(0, 0, { gifts: ['gift-sweets', 'gift-sweets'] });
  expect(presentGiftToLiege(state, 'gift-sweets')).toEqual({
    ok: true,
    note: 'Lord Hojo accepts the sugared sweets with a measured nod. Favor +2.',
  });
  expect([state.gifts, state.service.favor]).toEqual([['gift-sweets'], 2]);
  // The tea was never carried, so it is refused.
  expect(presentGiftToLiege(state, 'gift-tea').ok).toBe(false);
});

test('a rank is granted its money, its item and its ground only once', () => {
  const state = sworn(2, 130);
  expect(promoteInService(state, ABLE)).toEqual({
    ok: true,
    note:
      'Before the assembled house, Lord Hojo names you Hirazamurai of House Hojo. Renown +5. A 900-mon appointment ' +
      'grant and lamellar accompany the rank. Your lord grants a building plot outside the seat.',
  });
  // The grant is 300 mon for each step of the rank, here 3 × 300 = 900, and rank 3 is the first
  // that brings ground.
  expect(state).toMatchObject({
    coin: 900,
    inventory: ['lamellar'],
    homestead: { name: 'Sato estate', tier: 0, villageId: 'hojo-seat', factionId: 'hojo' },
  });
  // Putting the rank back lets the head reach rank 3 a second time under the same house.
  state.service.rank = 2;
  const again = promoteInService(state, ABLE);
  // The coin stays at 900 because this rank was already rewarded, but renown is given again: 10 +
  // 5 + 5 = 20.
  expect([again.ok, state.coin, state.person.renown]).toEqual([true, 900, 20]);
  // The favor of 130 was never spent by the promotions; it simply falls short of the next
  // threshold.
  expect(promoteInService(state, ABLE).reason).toBe('Needs favor 240 (yours 130).');
});

test('a new lord forgets a quarter; a traitor keeps nothing', () => {
  const state = sworn(1, 3);
  // Three quarters of 3 is 2.25, rounded down to 2, so one point is lost.
  expect(renewOathToNewLord(state, state.factions[0]!)).toBe(
    'You kneel anew to Hojo Naga and your service to House Hojo continues — though a new lord weighs old merit ' +
      'lightly (favor −1).',
  );
  // A crime against a house one does not serve is no treason, and changes nothing here.
  expect(betrayLiege(state, 'asano')).toBeNull();
  expect(betrayLiege(state, 'hojo')).toContain("Lord Hojo's trust in you bleeds");
  // The remaining 2 cannot cover a loss of 25, so favor stops at zero; the rank survives as long
  // as there is no bounty.
  expect(state.service).toEqual({ factionId: 'hojo', rank: 1, favor: 0 });
  // With a bounty in place the same call ends the service instead of merely souring it.
  state.crime.bounties.hojo = 50;
  expect(betrayLiege(state, 'hojo')).toContain('casts you out');
  expect(state.service.factionId).toBeNull();
});

test('the palace asks for a name, a mind and somebody’s word', () => {
  // The changes are spread last, so a person given there replaces the default one, renown and all;
  // that is why the case with blood names its renown again.
  const enters = (changes: Partial<GameState>, renown = 25) =>
    canEnterCourt(sampleState({ person: samplePerson({ renown }), ...changes }), ABLE).reason;
  expect(enters({}, 24)).toBe('Needs renown 25 (yours 24).');
  expect(enters({})).toContain("Needs a lord's recommendation (Hirazamurai rank or higher");
  expect(enters({ culturalFame: 40 })).toBeUndefined();
  // Rank 3 is the lowest whose lord can recommend.
  expect(enters({ service: { factionId: 'hojo', rank: 3, favor: 0 } })).toBeUndefined();
  expect(enters({}, 60)).toBeUndefined();
  expect(enters({ person: samplePerson({ renown: 25, blood: { lines: { buke: 60 }, genes: null } }) })).toBeUndefined();
  // This person has no renown at all, so it is regard alone that opens the gate.
  const regarded = sampleState({ person: samplePerson({ blood: IMPERIAL }) });
  expect(canEnterCourt(regarded, ABLE).ok).toBe(true);
  regarded.crime.bounties.court = 1;
  expect(canRiseAtCourt(regarded, ABLE).reason).toBe('You are wanted in the capital. The palace gate stays shut.');
});

test('court ranks are climbed one by one, and both masters pay', () => {
  // Renown 60 opens the palace without a recommendation, since service at rank 1 is too low to
  // give one.
  const state = sworn(1, 0, { person: samplePerson({ renown: 60 }), court: { rank: 1, favor: 110 } });
  // A refusal changes nothing, so the next call starts from the same rank and favor.
  expect(investCourtRank(state, { ...ABLE, charisma: 44 }).reason).toBe('Needs charisma 45 (yours 44).');
  expect(investCourtRank(state, ABLE)).toEqual({
    ok: true,
    note:
      'In the great hall of Miyako you are invested Courtier of the Fifth Rank. Renown +6 — the provinces take note. ' +
      'Sato Ichiro earns a name: Court-Polished.',
  });
  // Still 110 after the investiture: favor is measured, not paid.
  expect(investCourtRank(state, ABLE).reason).toBe('Needs court favor 220 (yours 110).');
  expect(paySeasonStipends(state)).toEqual([
    'House Hojo pays your stipend as Ashigaru — 120 文.',
    "The court's bursar counts out your stipend as Courtier of the Fifth Rank — 1,200 文.",
  ]);
  // Both stipends of one season: 120 from the house and 1,200 from the court.
  expect(state.coin).toBe(1320);
});
