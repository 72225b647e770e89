/** Onto the field where the head's army stands, and back into the streets with what has come of it. */
import { html } from 'lit-html';
import { returnToSettlement } from '../../rules/game/whereabouts';
import { settleAssault } from '../../rules/province/conquest';
import type { FieldBattle } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { showLevelGain, tallyCount } from '../shell/experience';
import { addJournal } from '../shell/live';
import { openModal } from '../shell/modals';
import { saveGame } from '../shell/saves';
import { commonSceneOptions, go, mountScene } from '../shell/scenes';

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
        onSave: saveGame,
        onEnd: () => comeHome(running, battle),
      }),
  );
}

async function comeHome(state: GameState, battle: FieldBattle): Promise<void> {
  let text = '';
  await go(() => {
    text = showLevelGain(() => settleAssault(state));
    if (text) addJournal(text);
    if (text && battle.status === 'won') tallyCount('battles');
  });
  // A lord who still stands speaks for himself.
  if (text && !state.conquest?.pending) tellOutcome(battle, text);
}

function tellOutcome({ status, campaign, casualties }: FieldBattle, text: string): void {
  const victory = campaign ? 'Victory for your faction' : 'The town is yours';
  openModal(
    status === 'won' ? victory : 'The army withdraws',
    html`<p class="event-prompt">${text}</p>
      <div class="sides fallen">
        <div><b>${casualties.ally}</b><span>of yours fell</span></div>
        <div><b>${casualties.enemy}</b><span>of theirs fell</span></div>
      </div>
      <p class="hint">Your casualties: ${casualties.ally}. Enemy casualties: ${casualties.enemy}.</p>
      <div class="answers"><button class="primary" data-close>Continue</button></div>`,
    { seal: status === 'won' ? '勝' : '退', blockMovement: true },
  );
}
