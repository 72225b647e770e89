/** A night in a castle: past the watch and out again with the papers, and by touch to where a mark sleeps. */
import type { CDPSession, Page } from 'playwright-core';
import { SHADOW_CONTRACTS } from '../src/data/undertakings/shadow-contracts';
import { findGridPath } from '../src/rules/undertakings/castle-plan';
import { beginCastleRun, type CastleRun, goalOf, stepCastleRun } from '../src/rules/undertakings/castle-run';
import { beginShadowContract } from '../src/rules/undertakings/shadow-network';
import type { MoveAction } from '../src/rules/view/key-bindings';
import { expect, shot, test, untilTimeFlows } from './harness';
import { atCounter } from './saved-life';

/** The longest frame of the scene: the page and the pilot take the same steps. */
const FRAME_MS = 50;
const KEYS: Readonly<Record<MoveAction, string>> = { up: 'w', down: 's', left: 'a', right: 'd' };

/**
 * Holds one direction until another is asked for; null lets go.
 */
type Hold = (way: MoveAction | null) => Promise<void>;

/**
 * Remembers what is down, so asking for the same way again sends nothing. Right, right, up becomes
 * d down, d up, w down.
 */
const byKey = (page: Page): Hold => {
  let held: MoveAction | null = null;
  return async (way) => {
    if (way === held) return;
    if (held) await page.keyboard.up(KEYS[held]);
    if (way) await page.keyboard.down(KEYS[way]);
    held = way;
  };
};

/**
 * Raw touch events are used because a press has to last over many frames, which a tap cannot do.
 * The old touch ends before the next begins, so there is only one finger.
 */
const byThumb = async (page: Page): Promise<Hold> => {
  const finger: CDPSession = await page.context().newCDPSession(page);
  let held: MoveAction | null = null;
  return async (way) => {
    if (way === held) return;
    if (held) await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    if (way) {
      const { x, y, width, height } = (await page.locator(`[data-inf-dir="${way}"]`).boundingBox())!;
      const touchPoints = [{ x: x + width / 2, y: y + height / 2 }];
      await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    }
    held = way;
  };
};

/**
 * Goes along x first, then along y, and drops each turn from the caller's list once both distances
 * are 4 or less. From (100, 100) to a turn at (110, 103) it answers right until x is 106, then
 * takes the next turn. With no turns left it answers null.
 */
function nextWay({ you }: CastleRun, turns: { x: number; y: number }[]): MoveAction | null {
  for (; turns[0]; turns.shift()) {
    const [dx, dy] = [turns[0].x - you.x, turns[0].y - you.y];
    if (Math.abs(dx) > 4) return dx > 0 ? 'right' : 'left';
    if (Math.abs(dy) > 4) return dy > 0 ? 'down' : 'up';
  }
  return null;
}

/** Walks the same castle here and on the page, frame by frame. */
async function steal(page: Page, run: CastleRun, hold: Hold, onReturn = async () => {}): Promise<void> {
  const { grid, tilesX, tilesY } = run.map;
  // Reads the position and the goal at the moment of the call, so it has to be called again when
  // the goal changes.
  const wayToGoal = () => findGridPath(grid, tilesX, tilesY, run.you, goalOf(run))!;
  let turns = wayToGoal();
  let { isReturning } = run;
  while (!run.end) {
    const way = nextWay(run, turns);
    // The key has to be down before the page's clock moves, or the page would take this frame
    // without it and drift from the pilot.
    await hold(way);
    await page.clock.fastForward(FRAME_MS);
    // At most one direction is true. When the way is null nothing is spread and all four stay
    // false.
    const held = { up: false, down: false, left: false, right: false, ...(way && { [way]: true }) };
    stepCastleRun(run, held, FRAME_MS / 1000);
    // The path is renewed only in the frame in which the way back begins.
    if (run.isReturning === isReturning) continue;
    isReturning = run.isReturning;
    turns = wayToGoal();
    await onReturn();
  }
  await hold(null);
}

/** From the corner of a tavern into the castle, until the player may take the first step. */
async function undertake(page: Page, contractId: string, press: (selector: string) => Promise<void>): Promise<void> {
  await page.locator('.keeper .greeting').waitFor();
  await press('[data-shadowboard]');
  await page.locator('.hood').waitFor();
  await shot(page, `shadow-board-${contractId}`);
  await page.clock.install();
  // The clock is halted before the contract is taken, so no frame of the castle passes uncounted.
  await page.clock.pauseAt(Date.now() + 60_000);
  await press(`[data-contract="${contractId}"]`);
  await untilBegun(page);
}

async function untilBegun(page: Page): Promise<void> {
  // Goes frame by frame and stops as soon as the marker is there, so the page is not run on past
  // the start.
  while (!(await page.locator('[data-night="begun"]').count())) await page.clock.fastForward(FRAME_MS);
}

const inTavernOn = (day: number, contractId: string) => {
  const life = atCounter('tavern', (state) => {
    Object.assign(state, { day, energy: 20, shinobi: { rank: 1, kills: 0, done: [] } });
  });
  const contract = SHADOW_CONTRACTS.find(({ id }) => id === contractId)!;
  // The life was written to storage before this call, so the page still has the contract to take.
  // Taking it here as well, from the same state, yields the seed and ward for the pilot's copy of
  // the castle.
  const { seed, ward } = beginShadowContract(life.state, contract)!;
  return { stored: life.stored, run: beginCastleRun(seed, ward, contract.objective) };
};

test('a ledger is stolen and paid for, and nobody has seen a thing', async ({ visit }) => {
  const { stored, run } = inTavernOn(380, 'sh-ledger');
  const page = await visit('index.html', { stored });
  await untilTimeFlows(page);
  await page.keyboard.press('e');
  await undertake(page, 'sh-ledger', (selector) => page.locator(selector).click());
  // Whoever closes the page stands before the same castle again.
  await page.reload();
  // The pilot has not moved yet, so both still stand at the beginning after the reload.
  await untilBegun(page);
  await steal(page, run, byKey(page), async () => {
    await page.getByText('Objective secured.').waitFor();
    await shot(page, 'castle');
  });
  // The ending is waited for in real time, so the page's clock has to run again.
  await page.clock.resume();
  await page.getByRole('heading', { name: 'A shadow, unseen' }).waitFor();
  await page.getByRole('button', { name: 'Return to the network' }).click();
  await page.getByText('operation complete. 450 mon earned.').first().waitFor();
  // A contract that has been carried out is no longer on the board.
  expect(await page.locator('[data-contract="sh-ledger"]').count()).toBe(0);
});

test('a mark is found asleep, by touch', async ({ visit }) => {
  const { stored, run } = inTavernOn(371, 'sh-clerk');
  const page = await visit('index.html', { screen: 'phone', stored });
  await untilTimeFlows(page);
  await page.locator('[data-pad="action"]').tap();
  await undertake(page, 'sh-clerk', (selector) => page.locator(selector).tap());
  await steal(page, run, await byThumb(page));
  await page.clock.resume();
  await page.getByRole('button', { name: 'Strike' }).tap();
  await page.locator('[aria-label="The kill — a corrupt toll-clerk"] .duel-stage > canvas').waitFor();
});
