/*
 * Follows money through the three games, from the stake to the settlement, on a sample state whose
 * purse and energy are set by `player`. Wagers are opened, settled and settled again, to show that
 * coin, bond and experience move once. Others go through a save and back, or check how strong a
 * rival is. The drinking contest is run to its end in steps of a hundredth of a second.
 */
import { expect, test } from 'vitest';
import { createRng } from '../base/rng';
import { sampleRealm } from '../days/sample-realm';
import type { OpenWager } from '../records/games';
import { normalizeLoadedState } from '../saves/normalize-save';
import type { GameState } from '../state';
import { beginContest, gulp, stepContest } from './drinking';
import { createGomoku, playerGomokuMove } from './gomoku';
import { gomokuReputation, gomokuStrength } from './gomoku-company';
import { drinkingRegular, openWager, settleDrinking, settleGomoku, throwChohan } from './wagers';

const player = (change: Partial<GameState> = {}): GameState =>
  Object.assign(sampleRealm(2), { coin: 1000, energy: 20 }, change);

const gomokuWith = (npcId: string | null): OpenWager => ({
  game: 'gomoku',
  name: 'a tavern regular',
  npcId,
  stake: 150,
  board: createGomoku(0.55),
});

test('a throw moves exactly its stake, and is refused without one or without strength', () => {
  const state = player({ energy: 5 });
  const rng = createRng(3);
  // `coin` holds the purse as it was before each throw, and is brought up to date only after the
  // checks.
  for (let n = 0, { coin } = state; n < 5; n++, coin = state.coin) {
    const thrown = throwChohan(state, 200, n % 2 ? 'cho' : 'han', rng);
    if ('blocked' in thrown) throw new Error(thrown.blocked);
    // Odd rounds bet on cho, which needs an even sum; even rounds bet on han, which needs an odd
    // one.
    expect(thrown.won).toBe((thrown.d1 + thrown.d2) % 2 === (n % 2 ? 0 : 1));
    expect([state.coin, thrown.coinAfter]).toEqual([coin + (thrown.won ? 200 : -200), state.coin]);
  }
  const { coin } = state;
  expect(throwChohan(state, 50, 'cho', rng)).toEqual({ blocked: 'Too weary to play — rest first.' });
  expect(throwChohan(player({ coin: 49 }), 50, 'cho', rng)).toEqual({ blocked: 'Needs 50 文 to wager.' });
  expect(state.coin).toBe(coin);
});

test.each([
  [{ won: true, draw: false }, 1150, 4, 23],
  [{ won: false, draw: true }, 1000, 2, 17],
  [{ won: false, draw: false }, 850, -1, 14],
])('a game that ends %o leaves %i mon', (outcome, coin, bond, xp) => {
  const state = player();
  const npc = state.npcs.find(({ alive }) => alive)!;
  npc.bond = 50;
  expect(openWager(state, gomokuWith(npc.id))).toBe(true);
  // The energy is read before the second wager is tried. That one is refused because the first is
  // still open, and the purse is whole because opening takes no stake.
  expect([state.energy, openWager(state, gomokuWith(null)), state.coin]).toEqual([19, false, 1000]);
  expect(settleGomoku(state, outcome)?.xp).toBe(xp);
  expect([state.coin, npc.bond, settleGomoku(state, outcome)]).toEqual([coin, 50 + bond, null]);
});

test('a game left by a closed page stands as it was, and a torn one is forgotten', () => {
  const state = player();
  openWager(state, gomokuWith(null));
  const { wager } = state;
  if (wager?.game !== 'gomoku') throw new Error('nobody plays');
  playerGomokuMove(wager.board, 40);
  const load = (saved: object): GameState => normalizeLoadedState(JSON.parse(JSON.stringify({ ...state, ...saved })))!;
  expect(load({}).wager).toEqual(wager);
  // No board at all, a board of one cell where its size asks for 81, and something that is no
  // wager.
  for (const torn of [{ ...wager, board: null }, { ...wager, board: { ...wager.board, board: [0] } }, 'torn']) {
    expect(load({ wager: torn }).wager).toBeUndefined();
  }
});

test('a town has one regular, and a lost contest takes no more than there is', () => {
  const { name, strength } = drinkingRegular('home');
  // The hash of "home" ends in 15, so the strength is 0.25 + 0.15 × 0.68 = 0.352.
  expect([name, strength.toFixed(3)]).toEqual(['a barrel of a blacksmith', '0.352']);
  const state = player();
  openWager(state, { game: 'drinking', stake: 150 });
  // The purse shrinks below the stake while the contest is open, so the loss must stop at 0 and
  // not at -50.
  state.coin = 100;
  expect(settleDrinking(state, false)?.xp).toBe(16);
  expect([state.coin, settleDrinking(state, true)]).toEqual([0, null]);
});

test('what is said of somebody follows from trade and wits', () => {
  const [someone] = player().npcs;
  const plays = (role: 'peasant' | 'emperor', politics: number): number =>
    gomokuStrength({ ...someone!, role, traitIds: [], stats: { ...someone!.stats, politics } });
  expect([plays('peasant', 30), plays('emperor', 90)]).toEqual([0.5, 0.95]);
  expect([0.5, 0.49, 0.8].map(gomokuReputation)).toEqual(['a steady hand', 'no great player', 'a formidable player']);
});

test.each([
  [0, 7.7],
  [1, 3.3],
  [3, 3.3],
])('a rival of strength %i is through after %d seconds, unless nineteen gulps come before', (strength, seconds) => {
  const run = (gulpsPerSecond: number): number => {
    const contest = beginContest(strength);
    expect(gulp(contest)).toBe(false);
    let [clock, gulps] = [0, 0];
    while (contest.phase !== 'done') {
      stepContest(contest, 0.01, 0.01);
      // The countdown does not count towards the time: the clock starts with the first step that
      // ends in "go".
      if (contest.phase !== 'go') continue;
      clock += 0.01;
      // `gulp` is called only once the next gulp is due, so a pace of 0 never drinks and the rival
      // wins.
      if (clock * gulpsPerSecond >= gulps + 1 && gulp(contest)) gulps++;
    }
    expect(contest.won).toBe(gulpsPerSecond > 0);
    return contest.won ? gulps : clock;
  };
  expect(run(0)).toBeCloseTo(seconds, 1);
  // Nineteen gulps come to 1.045 of the cups, eighteen only to 0.99. Against the weakest rival the
  // pace is 19.5 / 7.5 = 2.6 a second, which puts the nineteenth at about 7.3 seconds, before his
  // 7.7.
  expect(run(19.5 / (seconds - 0.2))).toBe(19);
});
