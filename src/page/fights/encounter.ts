/** A fight on open ground as the game holds it: played, settled once, read, and followed by what it leads to. */
import { html } from 'lit-html';
import { withChance } from '../../rules/base/rng';
import { settleEncounter } from '../../rules/combat/encounters';
import type { FightEnd } from '../../rules/combat/settlement';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { CombatEncounter } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { openEncounter } from '../battlefield/encounter';
import { ceremonyContinue } from '../kit/ceremony';
import { typeset } from '../kit/typeset';
import { live } from '../shell/live';
import { holdTaps, openModal, removeModal } from '../shell/modals';
import { aftermath } from './aftermath';
import { seekQuestFoe } from './begin';
import { openGrudgeAvenger, openGuardReprisal, openRoadAmbush } from './confrontations';
import { concludeFight } from './settled';

export function runCombatEncounter(state: GameState, encounter: CombatEncounter): void {
  openEncounter(state, encounter, () => {
    if (live.gameState !== state || state.combatEncounter !== encounter) return;
    const end = withChance(state, (rng) => settleEncounter(state, rng));
    if (end) tellEnd(state, encounter, end);
  });
}

function tellEnd(state: GameState, encounter: CombatEncounter, end: FightEnd): void {
  const { heading, lines } = concludeFight(end);
  const goOn = (): void => {
    removeModal(modal);
    if (!state.person.alive) return;
    // The clock leads whoever was taken to the cells.
    if (!end.won && !state.jailerId && encounter.context.reopen) standAgain(state, encounter);
  };
  const modal = openModal(
    heading,
    html`${aftermath(state, encounter)}
      <div class="result">
        <div class="flavor">${lines.map((line) => html`<p>${typeset(line)}</p>`)}</div>
      </div>
      ${ceremonyContinue(goOn)}`,
    { seal: '決', subtitle: encounter.title, required: true },
  );
  holdTaps(modal.querySelector('.modal-body')!);
  modal.querySelector<HTMLElement>('[data-continue]')!.focus({ preventScroll: true });
}

/** Whoever has not won stands before the same foe again. */
function standAgain(state: GameState, { foe: asHeWas, context: { kind, enc, questId } }: CombatEncounter): void {
  const foe = findNpcAnywhere(state, asHeWas.id) ?? asHeWas;
  if (kind === 'guard') openGuardReprisal(foe);
  else if (kind === 'grudge') openGrudgeAvenger(foe, true);
  else if (kind === 'road' && enc) openRoadAmbush(enc);
  else if (kind === 'quest' && questId) seekQuestFoe(questId);
}
