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
import { meetAgain } from '../shell/matters';
import { holdTaps, openModal, removeModal } from '../shell/modals';
import { aftermath } from './aftermath';
import { seekQuestFoe } from './begin';
import { openGrudgeAvenger } from './confrontations';
import { concludeFight } from './settled';

export function runCombatEncounter(state: GameState, encounter: CombatEncounter): void {
  openEncounter(state, encounter, () => {
    if (live.gameState !== state || state.combatEncounter !== encounter) return;
    const end = withChance(state, (rng) => settleEncounter(state, rng));
    if (!end) return;
    if (!end.won && encounter.context.reopen && state.person.alive && !state.jailerId) barTheWay(state, encounter);
    tellEnd(state, encounter, end);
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

/** Those whom the days had sent wait again, also through a reload; the clock leads before them. */
function barTheWay(state: GameState, { foe: { id }, context: { kind, enc } }: CombatEncounter): void {
  if (kind === 'guard') meetAgain(state, { kind: 'reprisal', guardId: id });
  else if (kind === 'road' && enc) meetAgain(state, { kind: 'road', encounter: enc });
}

/** Whoever has not won stands before the same foe again. */
function standAgain(state: GameState, { foe: asHeWas, context: { kind, questId } }: CombatEncounter): void {
  if (kind === 'grudge') openGrudgeAvenger(findNpcAnywhere(state, asHeWas.id) ?? asHeWas, true);
  else if (kind === 'quest' && questId) seekQuestFoe(questId);
}
