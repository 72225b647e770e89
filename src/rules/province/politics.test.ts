/*
 * Exercises war and treaties between houses on generated sample realms: marches, battles, lost
 * seats, the head's own part in a fight, and the end of a domain. Most campaigns come from the
 * invasion helper, which declares war and launches at a seat. From there a test lets days pass
 * through tickPolitics, or passes an outcome straight to resolveCampaign where luck must play no
 * part. The state is changed in place, so values needed for comparison are read before the step
 * under test.
 */
import { describe, expect, it, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import { findNpcAnywhere, villageOfNpc } from '../people/npc-lookup';
import type { Campaign } from '../records/province';
import type { Faction } from '../records/world';
import type { GameState } from '../state';
import { nodeOf } from '../world/places';
import { frontierTargets, splitCasualties } from './armies';
import { joinCampaignBattle, settleCampaignBattle } from './campaign-battle';
import { launchCampaign, resolveCampaign } from './campaigns';
import { claimDomainTown } from './domain';
import { tickPolitics } from './politics-tick';
import { relationBetween, setFactionRelation } from './relations';
import { loseDomainWithoutHeir, transferSettlement } from './territory';
import { ensureTownEconomy } from './town-record';
import { negotiateTreaty } from './treaties';

const house = (state: GameState, id: string): Faction => state.factions.find((faction) => faction.id === id)!;

/** A neighbour whose frontier it is marches on a house's seat. */
function invasion(
  state: GameState,
  defender = state.factions[0]!,
): { attacker: Faction; defender: Faction; campaign: Campaign } {
  const target = defender.seatId;
  // The attacker has to be a house whose frontier reaches the seat, so the sample realm must
  // contain such a neighbour.
  const attacker = state.factions.find(({ id }) => id !== defender.id && frontierTargets(state, id).includes(target))!;
  setFactionRelation(state, attacker.id, defender.id, 'war', 'Test.');
  return { attacker, defender, campaign: launchCampaign(state, attacker.id, target)! };
}

// The rows cover an even split (15 of 30 is half of each force), more dead than soldiers, a
// negative count that kills nobody, and shares that do not divide evenly: two dead among three
// single soldiers must still make exactly two.
test.each([
  [[10, 20], 15, [5, 10]],
  [[10, 20], 99, [0, 0]],
  [[10, 20], -5, [10, 20]],
  [[1, 1, 1], 2, [0, 0, 1]],
])('of %j soldiers %i fall in all', (troops, count, left) => {
  const forces = troops.map((each) => ({ townId: '', factionId: '', troops: each, command: 0 }));
  // The forces are changed in place, which is why the troops are read from them afterwards.
  splitCasualties(forces, count);
  expect(forces.map((force) => force.troops)).toEqual(left);
});

describe('a campaign', () => {
  it('empties the towns it draws on, comes to battle after five days, and sends the survivors home', () => {
    const state = sampleRealm(5);
    const soldiers = (): number =>
      state.overworld.nodes.reduce((sum, { villageId }) => sum + ensureTownEconomy(state, villageId).troops, 0);
    const before = soldiers();
    const { campaign, defender } = invasion(state);
    const marching = [...campaign.attack, ...campaign.defense].reduce((sum, { troops }) => sum + troops, 0);
    // Both sides leave their towns at the launch, so the towns lack the defenders as well as the
    // attackers.
    expect(soldiers()).toBe(before - marching);
    expect(ensureTownEconomy(state, 'home').troops).toBe(0);
    const rng = createRng(1);
    for (let day = 1; day <= 5; day++) {
      // Checked before the day's tick: on the fifth day the army is still marching, and that day's
      // tick brings the battle.
      expect(campaign.status).toBe('marching');
      state.day = day;
      tickPolitics(state, rng);
    }
    expect(campaign.status).toBe('resolved');
    // The troops in the towns beyond those who stayed behind are the survivors. With 100 at first,
    // 40 marching and 85 afterwards, 25 came home and 15 fell.
    const fallen = marching - (soldiers() - (before - marching));
    expect(fallen).toBeGreaterThan(0);
    expect(house(state, defender.id).settlementIds).toContain(house(state, defender.id).seatId);
  });

  it('that takes a seat drives the ruling family to the next one, and out of power with the last', () => {
    const state = sampleRealm(6, 8);
    const { attacker, defender, campaign } = invasion(state, state.factions[1]);
    const { seatId: home } = defender;
    const lord = findNpcAnywhere(state, defender.lordNpcId)!;
    // Copied before the seat falls, because the later steps rely on the original order of the
    // towns.
    const towns = [...defender.settlementIds];
    // The outcome is given and nobody falls, so what follows tests only the change of hands.
    resolveCampaign(state, campaign, true, 0, 0);
    expect(defender.seatId).toBe(towns[1]);
    // The couple must move with the seat; a new seatId alone would leave them living in the
    // conquered town.
    expect(villageOfNpc(state, lord.id)?.id).toBe(towns[1]);
    expect(villageOfNpc(state, lord.spouseId!)?.id).toBe(towns[1]);
    const isSeat = (id: string) => state.overworld.nodes.find((node) => node.villageId === id)!.isCastleSeat;
    expect([isSeat(home), isSeat(towns[1]!)]).toEqual([false, true]);

    // Leaves the defender with towns[1] alone, so that the next defeat takes the last town.
    for (const town of towns.slice(2)) transferSettlement(state, town, attacker.id);
    // The first campaign has already been resolved, so the copy is set to marching again and aimed
    // at the last town.
    const last = { ...campaign, target: towns[1]!, status: 'marching' as const };
    resolveCampaign(state, last, true, 0, 0);
    expect(lord).toMatchObject({ role: 'talvo', title: 'Dispossessed ruler', homeId: expect.any(String) });
    const wife = findNpcAnywhere(state, lord.spouseId!)!;
    expect(wife.title).toBe('The wife of the former ruler');

    // An army that was away wins him a town again: he rules from there.
    resolveCampaign(
      state,
      { ...last, attacker: defender.id, defender: attacker.id, target: home, status: 'marching' },
      true,
      0,
      0,
    );
    // The old seat is the only town he holds now, so it becomes the seat again, and both titles
    // and days return with it.
    expect(defender.seatId).toBe(home);
    expect([lord.role, wife.title]).toEqual(['lord', "The lord's wife, mistress of the keep"]);
    expect([lord.schedule.night, wife.schedule.night]).toEqual(['manor', 'manor']);
    expect(villageOfNpc(state, lord.id)?.id).toBe(home);
  });

  it('ends without a fight when the town has changed hands meanwhile', () => {
    const state = sampleRealm(7);
    const { attacker, campaign } = invasion(state);
    const third = state.factions.find(({ id }) => id !== attacker.id && id !== campaign.defender)!;
    // The town goes to a house that is neither attacker nor defender, so neither side of the
    // campaign has a claim to the battle any more.
    transferSettlement(state, 'home', third.id);
    expect(resolveCampaign(state, campaign, true, 50, 50)).toMatch('the banners holding the town have changed');
    // No winner is recorded even though the call claims a victory for the attack.
    expect(campaign.winner).toBeUndefined();
  });
});

describe('the head in a campaign', () => {
  // Puts the head in the service of the attacked house and inside the threatened town, ready to
  // join its defence.
  function rideOut(): { state: GameState; campaign: Campaign } {
    const state = sampleRealm(8);
    const { campaign, defender } = invasion(state);
    state.service = { factionId: defender.id, rank: 1, favor: 0 };
    Object.assign(state, { scene: 'village', currentVillageId: 'home', npcs: state.villages.home!.npcs });
    return { state, campaign };
  }

  it('wins favour with a victory', () => {
    const { state, campaign } = rideOut();
    // Taken as a number before the battle, since the person's renown is raised in place.
    const { renown } = state.person;
    const battle = joinCampaignBattle(state, campaign.id)!;
    expect(battle.units.filter(({ side }) => side === 'ally')).toHaveLength(26);
    // The result is written into the battle instead of being played, so favour and renown follow
    // from known figures.
    Object.assign(battle, { status: 'won', casualties: { ally: 10, enemy: 40 } });
    expect(settleCampaignBattle(state, battle)).toMatch(/hold their ground\. Your lord’s favor \+12; .*Renown \+8/);
    expect(state.person.renown).toBe(renown + 8);
    expect(house(state, campaign.defender).settlementIds).toContain('home');
  });

  it('who withdraws cannot come back, and a head who died leaves the battle to the armies', () => {
    const { state, campaign } = rideOut();
    const battle = joinCampaignBattle(state, campaign.id)!;
    battle.status = 'retreated';
    settleCampaignBattle(state, battle);
    Object.assign(state, { scene: 'village' });
    battle.settled = true;
    // The campaign is open again at this point, so the refusal below comes from the earlier
    // withdrawal and not from a finished campaign.
    expect(campaign.status).toBe('marching');
    expect(joinCampaignBattle(state, campaign.id)).toBeUndefined();

    const other = rideOut();
    joinCampaignBattle(other.state, other.campaign.id);
    other.state.person.alive = false;
    other.state.day += 1;
    tickPolitics(other.state, createRng(1));
    // The tick hands the battle back to the armies but sets it for the next day at the earliest,
    // so it is marching and not yet resolved.
    expect(other.campaign.status).toBe('marching');
  });
});

test('a ruling player makes peace when the war has grown old, and keeps truces', () => {
  const state = sampleRealm(9);
  claimDomainTown(state, state.factions[0]!.settlementIds[1]!, 'Sato', 'Sato Ichiro');
  const rival = state.factions[1]!.id;
  // Set to zero so that the refusal of trade does not depend on the attitude the sample realm
  // happens to give.
  relationBetween(state, state.ownedFaction!, rival).attitude = 0;
  expect(negotiateTreaty(state, rival, 'trade')).toBe('Relations are not warm enough for that treaty.');
  expect(negotiateTreaty(state, rival, 'war')).toMatch(
    /^The Sato Domain and .* at war\. A formal declaration of war\.$/,
  );
  // Peace is refused 13 days after the declaration and granted on the 14th. The player may thus
  // end a war sooner than the houses do among themselves, who fight for at least 28 days.
  state.day += 13;
  expect(negotiateTreaty(state, rival, 'neutral')).toMatch('while the war is still young');
  state.day += 1;
  expect(negotiateTreaty(state, rival, 'neutral')).toMatch('A thirty-day non-aggression truce.');
  expect(negotiateTreaty(state, rival, 'war')).toBe('Honor the existing truce before declaring war.');
});

test('a domain without an heir falls to its neighbour', () => {
  const state = sampleRealm(10);
  const [first, second] = state.factions[0]!.settlementIds;
  expect(claimDomainTown(state, first!, 'Sato', 'Sato Ichiro')).toBe(1);
  expect(claimDomainTown(state, second!, 'Sato', 'Sato Ichiro')).toBe(2);
  state.levies = 50;
  const rival = state.factions[1]!.id;
  // Remembered before the alliance is made, because the last check compares the next founder's
  // relations with it.
  const inherited = relationBetween(state, state.ownedFaction!, rival).status;
  setFactionRelation(state, state.ownedFaction!, rival, 'alliance', 'Old friends.');
  expect(loseDomainWithoutHeir(state)[0]).toMatch(
    /^With no heir to hold it, The Sato Domain is lost — its towns pass to /,
  );
  expect(state).toMatchObject({ levies: 0, ownedFaction: null });
  expect(state.factions.some(({ isPlayer }) => isPlayer)).toBe(false);
  const holders = state.factions.filter(({ settlementIds }) => settlementIds.includes(first!));
  // The lost town must end up with exactly one house, neither ownerless nor listed twice.
  expect(holders).toHaveLength(1);
  expect(nodeOf(state, first!)?.isCastleSeat).toBe(false);
  claimDomainTown(state, first!, 'Mikura', 'Mikura Uta');
  // The alliance belonged to the fallen domain. A new founder on the same ground starts from the
  // earlier status and does not take over the old friends.
  expect(relationBetween(state, state.ownedFaction!, rival).status, 'the friends of the next founder').toBe(inherited);
});
