/** Onto the field where the head's army stands, and back into the streets with what has come of it. */
import { html } from 'lit-html';
import type { Standing } from '../../data/events/event-pictures';
import { returnToSettlement } from '../../rules/game/whereabouts';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import { settleAssault } from '../../rules/province/conquest';
import type { FieldBattle } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { eventPicture } from '../happenings/event-picture';
import { typeset } from '../kit/typeset';
import { showLevelGain, tallyCount } from '../shell/experience';
import { addJournal } from '../shell/live';
import { openModal } from '../shell/modals';
import { saveFight } from '../shell/saves';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';

/**
 * Goes ahead only with a battle that exists, is not yet settled and belongs to the person now
 * playing; in every other case the scene is never mounted and the way leads back to the
 * settlement. The skirmish code is imported only when the scene loads it.
 */
export async function enterFieldBattleScene(state: GameState): Promise<void> {
  const battle = state.conquest?.battle;
  const isFought = battle && !battle.settled && battle.ownerId === state.person.id;
  if (!isFought) return go(returnToSettlement);
  await mountScene(
    'fieldBattle',
    'WASD / arrows to move · J / click to strike · K / right click to guard · Space to dodge · F changes orders',
    async () => (await import('./skirmish')).runFieldSkirmish,
    (run, canvas, running) =>
      run(canvas, running, battle, {
        isPaused: commonSceneOptions.isPaused,
        onSave: saveFight,
        // The battle found on entering is handed on, not looked up again, so its status and
        // casualties can still be told whatever settling does to the conquest.
        onEnd: () => comeHome(running, battle),
      }),
  );
}

/**
 * Settling runs inside the change of scene, and its text decides the rest: when empty, nothing is
 * written in the journal, counted or told. The outcome opens only once `go` has finished.
 */
async function comeHome(state: GameState, battle: FieldBattle): Promise<void> {
  let text = '';
  await go(() => {
    text = showLevelGain(() => settleAssault(state));
    if (text) addJournal(text);
    if (text && battle.status === 'won') tallyCount('battles');
  });
  // A lord who still stands speaks for himself.
  if (text && !state.conquest?.pending) tellOutcome(state, battle, text);
}

/**
 * Holds the head already, since a victor needs no other pose.
 */
const INTO_TOWN: readonly Standing[] = [
  { show: 'duel/ashigaru2-idle', x: -134, y: 4 },
  { show: 'duel/ashigaru-idle', x: -66, y: -2 },
  { show: 'duel/ashigaru3-idle', x: 150, y: 2 },
  { show: 'the head', x: 46, turned: true },
];
/**
 * Leaves out the head, whose picture depends on how the battle ended; he is added last.
 */
const HOMEWARD: readonly Standing[] = [
  { show: 'duel/ashigaru3-walk-a', x: 132, y: 4, turned: true },
  { show: 'duel/ashigaru-walk-b', x: 62, y: -2, turned: true },
];

/**
 * Whatever is not 'won' is told as a withdrawal, but only 'lost' makes the head sit. A campaign
 * changes nothing but the title of a victory.
 */
function tellOutcome(state: GameState, battle: FieldBattle, text: string): void {
  const { status, campaign, casualties } = battle;
  const isWon = status === 'won';
  const { person, heroModel } = state;
  // Whoever was carried off the field is set down at the roadside first.
  const head: Standing =
    status === 'lost'
      ? { show: `characters/${heroSpriteKey(person, heroModel)}-sit`, x: -40 }
      : { show: 'the head', x: -60 };
  // At least two must be left for company: of 10 allies, 8 casualties give 9 < 10 and the two
  // walkers appear, while 9 give 10 < 10, which fails, and the head goes alone.
  const hasCompany = casualties.ally + 1 < battle.initial.ally;
  const homeward = hasCompany ? [...HOMEWARD, head] : [head];
  const victory = campaign ? 'Victory for your faction' : 'The town is yours';
  openModal(
    isWon ? victory : 'The army withdraws',
    html`${eventPicture(state, {
      place: isWon ? 'duel-bg/street' : 'duel-bg/road',
      at: [480, 560],
      standing: isWon ? INTO_TOWN : homeward,
    })}
      <p class="event-prompt">${typeset(text)}</p>
      <p class="fallen">
        Your casualties: <b>${casualties.ally}</b>. Enemy casualties: <b>${casualties.enemy}</b>.
      </p>
      <div class="answers"><button class="primary" data-close>Continue</button></div>`,
    { seal: isWon ? '勝' : '退' },
  );
}
