/*
 * Plays the imperial commission from its start to both of its endings, and checks what closes it
 * early. A shared helper takes the story as far as the stage 'decision': it meets the contacts,
 * writes the site work into the record and gets through the archive. From there one test lays the
 * letters before the throne, and another wins the duel and escapes. Each step depends on the stage
 * and the place that the one before it left, so the calls cannot change their order.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { duelTerms, settleDuel } from '../combat/duels';
import { practiceShadows } from '../game/practice';
import { ensureVillage } from '../game/whereabouts';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { BoutResult } from '../records/duel';
import type { SiteObjective } from '../records/sites';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import {
  discussCommission,
  imperialClosedReason,
  imperialStartGate,
  startImperialCommission,
} from './imperial-commission';
import { imperialContact, keepContactsPosted } from './imperial-contacts';
import {
  beginPalaceRun,
  completeArchiveRun,
  enterLastChamber,
  exposeSponsor,
  finishPalaceEscape,
  palaceRunNow,
  turnedBack,
} from './imperial-palace';
import { plotContacts } from './imperial-ways';

/**
 * Puts the head into a settlement without any travel. The list of people is the village's own
 * array, so what happens to somebody there shows in both.
 */
const standIn = (state: GameState, villageId: string): void => {
  const village = ensureVillage(state, villageId)!;
  Object.assign(state, { scene: 'village', inside: null, currentVillageId: villageId, npcs: village.npcs });
};

/**
 * The contact is looked up anew at each call, because it changes as the story moves on. A null
 * answer means that the talk was accepted; a string is the reason why it was not.
 */
function speakWithContact(state: GameState): string | null {
  const { id, villageId } = imperialContact(state)!;
  standIn(state, villageId);
  expect(plotContacts(state)).toEqual([id]);
  return discussCommission(state, id);
}

/**
 * Replaces the site's whole record instead of adding to it, so a later call has to repeat what was
 * done before.
 */
const findAt = (state: GameState, siteId: string, done: SiteObjective[]): void => {
  state.exploration ??= { sites: {} };
  state.exploration.sites[siteId] = { done, seen: [], foeHealth: {} };
};

/** With the original commission in hand, before the throne. */
function readyToDecide(): GameState {
  const state = practiceShadows();
  expect(startImperialCommission(state)).toBe(true);
  const plot = state.imperialConspiracy!;
  // The witness lives elsewhere, so the talk is refused and the story stays where it is.
  expect(discussCommission(state, plot.witnessId)).toBe('Find this person and speak with them in their settlement.');
  expect(speakWithContact(state)).toBeNull();
  expect(speakWithContact(state)).toBeNull();
  findAt(state, plot.siteId, ['tracks', 'cache']);
  standIn(state, plot.origin);
  // Two of the three things are done; the talk is refused until 'guardian' is in the record as
  // well.
  expect(discussCommission(state, plot.handlerId)).toBe(
    `Recover the patrol orders and guarded chest at ${plot.siteName}.`,
  );
  findAt(state, plot.siteId, ['tracks', 'cache', 'guardian']);
  expect(speakWithContact(state)).toBeNull();
  // Even a run reported as won is refused while the head is not in the capital.
  expect(completeArchiveRun(state, true)).toBe('Reach the palace in the capital first.');
  standIn(state, plot.capital);
  expect(palaceRunNow(state, true)).toBeNull();
  expect(palaceRunNow(state, false)).toBe('archive');
  expect(beginPalaceRun(state, 'archive')).toMatchObject({ ward: 88 });
  // A lost run leaves the heat at 25 but does not end the story, and the next attempt can still
  // succeed.
  completeArchiveRun(state, false);
  expect(state.shinobi!.heat).toBe(25);
  completeArchiveRun(state, true);
  expect(plot.stage).toBe('decision');
  return state;
}

/**
 * A fatal win for the player. Tests spread it and change single fields to get another outcome.
 */
const WON: BoutResult = {
  winner: 'player',
  reason: 'struck-down',
  overkill: 4,
  winnerHurtFrac: 0,
  loserHurtFrac: 1,
  riposte: false,
};

/**
 * Enters the chamber and settles the duel with the given result. The trip through JSON and the
 * loader checks that a saved game keeps the duel, while the settlement itself uses the live state.
 */
function fightInLastChamber(state: GameState, result: BoutResult) {
  enterLastChamber(state);
  // A page that was closed meanwhile goes on with the same duel.
  const duel = normalizeLoadedState(JSON.parse(JSON.stringify(state)))!.duel;
  expect(duel).toEqual({ kind: 'emperor', foeId: state.imperialConspiracy!.emperorId });
  return settleDuel(state, state.duel!, duelTerms(state, state.duel!, 0)!, result, createRng(5))!;
}

test('the letters laid before the throne bring the court’s thanks, once, and close the network', () => {
  const state = readyToDecide();
  const { coin } = state;
  const { emperorId, courtId, sponsorId } = state.imperialConspiracy!;
  // Without the emperor's id the letters are refused and nothing is used up, so the next call can
  // still succeed.
  expect(exposeSponsor(state, undefined)).toBe('Present the original letters to the emperor in person.');
  const told = exposeSponsor(state, emperorId);
  expect(told).toContain('The emperor survives.');
  // The second call is refused, which is why the coin below rises by 3500 once and there is a
  // single seal.
  expect(exposeSponsor(state, emperorId)).toBe('This story has ended.');
  expect(state.coin).toBe(coin + 3500);
  expect(state.inventory.filter((id) => id === 'imperial-seal')).toHaveLength(1);
  // The court's thanks and the sponsor's anger mirror each other at 40 and -40.
  expect([state.crime.standing[courtId], state.crime.standing[sponsorId], state.shinobi!.heat]).toEqual([40, -40, 100]);
  expect(findNpcAnywhere(state, emperorId)!.alive).toBe(true);
});

test('an emperor’s death makes another sovereign and a hunted head, who is paid only outside', () => {
  const state = readyToDecide();
  const { coin } = state;
  const { emperorId, courtId, emperorName } = state.imperialConspiracy!;
  expect(turnedBack(state)).toBe('The palace watch turns you back. The emperor remains alive.');
  // Sparing the emperor puts the story back to 'decision', so the same state can go into the
  // chamber a second time.
  const spared = fightInLastChamber(state, { ...WON, reason: 'yielded', spared: true });
  expect([spared.heading, state.imperialConspiracy!.stage]).toEqual(['The commission remains', 'decision']);

  const end = fightInLastChamber(state, WON);
  expect(end.heading).toBe('The chrysanthemum falls');
  expect(end.journal.join()).toContain(emperorName);
  expect(findNpcAnywhere(state, emperorId)!.alive).toBe(false);
  expect(state.factions.find(({ id }) => id === courtId)!.lordNpcId).not.toBe(emperorId);
  expect(state.crime.bounties[courtId]).toBeGreaterThan(0);
  // His death alone pays nothing; the 6000 come with the escape that succeeds.
  expect(state.coin).toBe(coin);

  // A failed escape leaves the run open to be tried again. After a successful one the call is
  // refused, so the payment is not repeated.
  expect(finishPalaceEscape(state, false)).toContain('you must still escape');
  expect(palaceRunNow(state, false)).toBe('escape');
  finishPalaceEscape(state, true);
  expect(finishPalaceEscape(state, true)).toBe('This escape is unavailable.');
  expect(state.coin).toBe(coin + 6000);
  expect(state.inventory).toContain('night-heron');
  expect(imperialStartGate(state)).toBe('Your house has already undertaken this story.');
});

test('the story ends with its head and with its emperor', () => {
  const heirs = readyToDecide();
  // Only the id differs, which is enough: the commission belongs to the person who accepted it and
  // does not pass to an heir.
  heirs.person = { ...heirs.person, id: 'heir' };
  expect(imperialClosedReason(heirs)).toBe('The commission ended with the head who accepted it.');

  const bereft = readyToDecide();
  // He dies outside the duel here, so the story closes instead of counting as carried out.
  findNpcAnywhere(bereft, bereft.imperialConspiracy!.emperorId)!.alive = false;
  expect(imperialClosedReason(bereft)).toContain('The intended emperor has died');
});

test('a child on the throne is nobody’s mark', () => {
  const state = practiceShadows();
  const court = state.factions.find(({ kind }) => kind === 'court')!;
  standIn(state, court.seatId);
  findNpcAnywhere(state, court.lordNpcId)!.age = 17;
  // With an emperor of 17 the start is refused before anything is stored, so no half-begun plot
  // remains.
  expect(startImperialCommission(state)).toBe(false);
  expect(state.imperialConspiracy).toBeUndefined();
});

test('the network replaces a courier who dies, but not one whom the head has killed', () => {
  const state = practiceShadows();
  startImperialCommission(state);
  const plot = state.imperialConspiracy!;
  const first = findNpcAnywhere(state, plot.handlerId)!;
  first.alive = false;
  // Three daily runs bring one replacement: the id ends in 2 and the history has one entry, since
  // a living courier is left in place.
  for (let day = 0; day < 3; day++) keepContactsPosted(state);
  expect(plot.handlerId).toBe('imperial-shadow-handler-2');
  expect(plot.history).toHaveLength(1);
  const second = findNpcAnywhere(state, plot.handlerId)!;
  expect(second.name).not.toBe(first.name);
  // The replacement can carry the story on just as the first courier would have.
  expect(speakWithContact(state)).toBeNull();

  // This courier has already been spoken to and dies with a bond of 0. The post stays empty, and
  // the story closes.
  Object.assign(second, { alive: false, bond: 0 });
  keepContactsPosted(state);
  expect(plot.handlerId).toBe('imperial-shadow-handler-2');
  expect(imperialClosedReason(state)).toBe('The courier is dead. Nobody else will own to having sent for you.');
});
