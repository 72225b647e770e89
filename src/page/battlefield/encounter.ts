/**
 * A fight of one against one or a few, in a dialog of its own, which closes every other. The encounter is kept in the state before it
 * begins, with a battle from `makeEncounterBattle`; `openEncounter(state, encounter, onEnd)` plays it, also the half-fought
 * one that a reload has brought back. It saves while it runs, and settles nothing: `onEnd` is called once, when the dialog
 * is gone, and finds in `encounter.battle` the status and what each unit has left.
 */
import { html } from 'lit-html';
import type { CombatEncounter, FieldBattle } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { musicEngine } from '../audio/music-engine';
import { lendDensity } from '../kit/scene-density';
import { PAD_MARKS } from '../kit/touch-pad';
import type { SceneHandle } from '../shell/contract';
import { openModal, removeModal } from '../shell/modals';
import { saveFight } from '../shell/saves';
import { runFieldSkirmish } from './skirmish';

export function openEncounter(
  state: GameState,
  { title, battle, beast }: CombatEncounter,
  onEnd: (battle: FieldBattle) => void,
): void {
  let scene: SceneHandle | undefined;
  const returnDensity = lendDensity();
  musicEngine.pushOverlay('battle', beast ? { kind: 'beast' } : {});
  const modal = openModal(
    title,
    html`<div class="field-skirmish">
      <div><canvas aria-label=${title}></canvas></div>
      <div class="touch">
        <div class="pad">
          ${Object.entries(PAD_MARKS).map(([way, mark]) => html`<button data-pad=${way} tabindex="-1">${mark}&#xFE0E;</button>`)}
        </div>
        <button data-pad="action">Strike</button>
      </div>
      <p class="hint">Move: WASD / arrows · Strike: J / click · Guard: K · Dodge: Space</p>
    </div>`,
    {
      seal: '刃',
      wide: true,
      required: true,
      onClosed() {
        scene?.stop();
        returnDensity();
        musicEngine.popOverlay();
      },
    },
  );
  scene = runFieldSkirmish(modal.querySelector('canvas')!, state, battle, {
    isPaused: () => document.hidden,
    onSave: saveFight,
    onEnd() {
      removeModal(modal);
      onEnd(battle);
    },
  });
}
