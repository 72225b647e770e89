/*
 * Plays visits to wild sites through from arrival to departure, on a new game made afresh from one
 * seed for each case. The helpers bring the head to a site of a wanted kind, walk him along found
 * paths and fight foes down, with `stepSite` as the clock. Most checks then compare three records
 * that must agree: the person's health, the units of the battle and the progress kept for the
 * site. The later cases break off a fight, reload it, lose it and hand it on to an heir.
 */
import { beforeEach, expect, test } from 'vitest';
import { distanceBetween } from '../base/geometry';
import { createRng, withChance } from '../base/rng';
import { samplePerson } from '../family/sample-house';
import { succeedByHeir } from '../family/succession';
import { createFounder, emptyCreationDraft, rollFateDraft } from '../game/fate-draft';
import { newGameState } from '../game/new-game';
import { enterSite, escapeFromSite, takeToTheRoad } from '../game/whereabouts';
import type { SiteKind, SitePointId, WildSite } from '../records/sites';
import type { Point } from '../records/world';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import { enterSiteFight, type SiteVisit, stepSite } from './site-fight';
import { listWildSites } from './site-list';
import { checkSitePoint, interactSitePoint, settleFallenFoe } from './site-points';
import { findSitePath } from './site-ways';

/**
 * Thirty steps make one second of the fight.
 */
const FRAME = 1 / 30;
const REST = { x: 0, y: 0, attack: false, block: false, dodge: false };

let state: GameState;

beforeEach(() => {
  const fate = createRng(7);
  const draft = { ...emptyCreationDraft(rollFateDraft(fate)), name: 'Iwasugi Hayata' };
  state = newGameState(7, fate.getState(), createFounder(draft), draft);
});

function comeTo(kind: SiteKind): WildSite {
  const site = listWildSites(state).find((each) => each.kind === kind)!;
  // The head is put on the world map at the very entrance before `enterSite` is asked, and the
  // result is checked so that a refusal shows up here.
  state.scene = 'worldmap';
  state.worldPos = { ...site.pos };
  expect(enterSite(state, site.id)).toBe(true);
  return site;
}

const pointOf = ({ map }: SiteVisit, id: SitePointId) => map.points.find((point) => point.id === id)!;

/** Sets one foot before the other until there; false when something keeps the head from it. */
function walkTo(visit: SiteVisit, to: Point, near = 20): boolean {
  // At most 900 frames, half a minute, so a blocked head ends the walk instead of hanging the
  // test.
  for (let frame = 0; frame < 900; frame++) {
    if (distanceBetween(visit.player, to) < near) return true;
    // The path is sought anew from the present spot in each frame. Turns within 6 units are passed
    // over, since aiming at one already reached would give hardly any direction.
    const next = findSitePath(visit.map, visit.player, to).find((turn) => distanceBetween(turn, visit.player) > 6);
    if (!next) return false;
    stepSite(visit, { ...REST, x: next.x - visit.player.x, y: next.y - visit.player.y }, FRAME);
  }
  return false;
}

function fell(visit: SiteVisit, id: SitePointId): string[] {
  const foe = visit.battle.units.find((unit) => unit.id === id)!;
  // Strong enough to keep the fight short; what is tested is the settling, not the balance.
  visit.player.power = 1000;
  walkTo(visit, foe, 60);
  for (let frame = 0; frame < 300; frame++) {
    // Both are set together. If only the unit were healed, `stepSite` would see a different health
    // in the person and write that back over it.
    visit.player.hp = state.person.health = 100;
    const down = stepSite(visit, { ...REST, attack: true }, FRAME).find(
      ({ kind, side }) => kind === 'down' && side === 'enemy',
    );
    if (!down) continue;
    // A foe may fall away from where he first stood, and the gate measures the distance to `pos`,
    // so the place of the fall replaces the place on the map.
    const fallen = { ...pointOf(visit, down.unitId as SitePointId), pos: { x: down.x, y: down.y } };
    return withChance(state, (rng) => settleFallenFoe(state, visit.site, fallen, rng));
  }
  return [];
}

test('somebody is found behind a guardian, freed and led to the road', () => {
  const site = comeTo('camp');
  const visit = enterSiteFight(state, site);
  const person = pointOf(visit, 'person');
  const coin = state.coin;
  // Distance is checked before the guardian, so this is the reason given from the spawn.
  expect(checkSitePoint(state, site, person).reason).toBe('Walk closer.');
  // Without the flag for combat an enemy is refused outright, whatever the distance.
  expect(interactSitePoint(state, site, pointOf(visit, 'enemy')).ok).toBe(false);

  expect(fell(visit, 'enemy')[0]).toBe('Camp lookout no longer threatens this place.');
  walkTo(visit, person.pos);
  if (!visit.progress.done.includes('guardian')) {
    expect(checkSitePoint(state, site, person).reason).toBe('The nearby guardian still bars the way.');
    expect(fell(visit, 'guardian')).not.toEqual([]);
  }
  // Camp foes are not beasts, so each of the two leaves a purse: at danger 2 that is 2 * 65 = 130
  // mon.
  expect(state.coin).toBe(coin + 2 * (35 + 15 * site.danger));

  expect(walkTo(visit, person.pos)).toBe(true);
  expect(interactSitePoint(state, site, person)).toMatchObject({ ok: true });
  expect(interactSitePoint(state, site, person)).toMatchObject({ reason: 'You have already finished here.' });
  expect(walkTo(visit, pointOf(visit, 'exit').pos)).toBe(true);
  const out = interactSitePoint(state, site, pointOf(visit, 'exit'));
  expect(out).toMatchObject({ note: expect.stringContaining('Your companion reaches the road safely.') });
  takeToTheRoad(state);
  expect([state.scene, state.worldPos, state.exploration?.active]).toEqual(['worldmap', site.pos, undefined]);
  // `progress` is the record in the state itself, so it still shows the visit after the head has
  // left.
  expect(visit.progress.done).toEqual(expect.arrayContaining(['enemy', 'guardian', 'person', 'escort']));
});

test('a strongbox holds money and a keepsake once, and herbs of the open go to the kitchen', () => {
  const site = comeTo('grove');
  const visit = enterSiteFight(state, site);
  // Written straight into the record to open the way to the strongbox without a fight.
  visit.progress.done.push('guardian');
  const use = (id: SitePointId) => {
    // The gate measures from `active.pos`, not from the unit in the battle, so moving this alone
    // is enough while no step is run.
    state.exploration!.active!.pos = { ...pointOf(visit, id).pos };
    return interactSitePoint(state, site, pointOf(visit, id));
  };
  // A copy is needed because the keepsake is pushed into the same inventory array.
  const { coin, inventory } = structuredClone(state);
  use('cache');
  // A new keepsake counts as 30 here and an owned one pays 30, so both cases come to the same sum:
  // 90 at danger 1.
  expect(state.coin - coin + (state.inventory.length > inventory.length ? 30 : 0)).toBe(65 + 25 * site.danger);
  use('herbs');
  use('herbs2');
  expect([state.pantry, state.life?.deeds]).toEqual([
    { herb: 2, ginger: 2 },
    { 'gathered:herb': 2, 'gathered:ginger': 2 },
  ]);
});

test('foes stand where they are until somebody comes near', () => {
  const visit = enterSiteFight(state, comeTo('cave'));
  const bear = visit.battle.units.find(({ id }) => id === 'enemy')!;
  const rest = () => {
    // Twelve seconds of standing still.
    for (let frame = 0; frame < 30 * 12; frame++) stepSite(visit, REST, FRAME);
  };
  const { x, y } = bear;
  rest();
  expect([bear.x, bear.y]).toEqual([x, y]);

  walkTo(visit, bear, 100);
  const healthy = state.person.health;
  rest();
  expect(state.person.health).toBeLessThan(healthy);
  // The unit's health may hold fractions, but the person's is rounded up on the way back.
  expect(Number.isInteger(state.person.health)).toBe(true);
});

test('a wound and a meal count in the same body, and a fight that was broken off goes on after a reload', () => {
  const site = comeTo('camp');
  const visit = enterSiteFight(state, site);
  // 40.4 rounds up to 41, so unit and person agree and the fraction must survive the step.
  visit.player.hp = 40.4;
  state.person.health = 41;
  stepSite(visit, REST, FRAME);
  expect([visit.player.hp, state.person.health]).toEqual([40.4, 41]);
  // Now the two differ, which means something outside the fight has changed the person, and the
  // unit takes over 61.
  state.person.health = 61;
  stepSite(visit, REST, FRAME);
  expect([visit.player.hp, state.person.health]).toEqual([61, 61]);
  const lookout = visit.battle.units.find(({ id }) => id === 'enemy')!;
  lookout.hp = 12;
  // This step carries the 12 into `foeHealth`, which outlasts the battle.
  stepSite(visit, REST, FRAME);

  const loaded = normalizeLoadedState(JSON.parse(JSON.stringify(state)))!;
  expect(loaded.scene).toBe('exploration');
  const again = enterSiteFight(loaded, site);
  // The battle itself is part of the saved state, so it is taken up again unit by unit instead of
  // being built anew.
  expect(again.battle.units.map(({ id, hp }) => [id, hp])).toEqual(visit.battle.units.map(({ id, hp }) => [id, hp]));

  takeToTheRoad(state);
  enterSite(state, site.id);
  // Leaving has cleared the visit, so this is a new battle, and the wound can only come from
  // `foeHealth`.
  expect(enterSiteFight(state, site).battle.units.find(({ id }) => id === 'enemy')?.hp).toBe(12);
});

test('a lost fight drives the head out alive, and an heir fights on in a body of his own', () => {
  const site = comeTo('pass');
  const visit = enterSiteFight(state, site);
  visit.player.hp = 1;
  state.person.health = 1;
  const wolf = visit.battle.units.find(({ id }) => id === 'guardian')!;
  // Set beside the head, because a foe left at his post would not come to him.
  Object.assign(wolf, { x: visit.player.x + 40, y: visit.player.y });
  for (let frame = 0; frame < 200 && visit.battle.status === 'fighting'; frame++) stepSite(visit, REST, FRAME);
  // The unit falls, but the health handed to the person never drops below 1, so a lost fight
  // leaves him alive.
  expect([visit.battle.status, state.person.health, state.person.alive]).toEqual(['lost', 1, true]);
  escapeFromSite(state);
  expect([state.scene, state.worldPos, state.person.health]).toEqual(['worldmap', site.pos, 1]);

  enterSite(state, site.id);
  const late = enterSiteFight(state, site);
  const heir = samplePerson({ id: 'heir', name: 'Iwasugi Chiyo', gender: 'female', ageYears: 20, health: 88 });
  state.children.push(heir);
  state.person.alive = false;
  state.person.health = 0;
  // For a dead head `stepSite` returns before the battle is touched, so the fight waits unchanged
  // for whoever follows.
  expect(stepSite(late, { ...REST, attack: true }, FRAME)).toEqual([]);
  expect(late.battle.status).toBe('fighting');
  succeedByHeir(state, heir.id);
  const own = enterSiteFight(state, site);
  // The battle still names the late head as its owner, so `enterSiteFight` replaces the player's
  // unit with one made from the heir.
  expect(own.player).toMatchObject({ name: 'Iwasugi Chiyo', gender: 'female', hp: 88 });
  // Only the body is new: it stands where the old unit stood, and the battle now belongs to the
  // heir.
  expect([own.player.x, own.player.y, own.battle.ownerId]).toEqual([late.player.x, late.player.y, 'heir']);
});
