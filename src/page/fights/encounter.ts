/** A fight on open ground as the game holds it: played, settled once, read, and followed by what it leads to. */
import { html } from 'lit-html';
import { withChance } from '../../rules/base/rng';
import { settleEncounter } from '../../rules/combat/encounters';
import type { FightEnd } from '../../rules/combat/settlement';
import type { CombatEncounter } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { ceremonyContinue } from '../kit/ceremony';
import { holdTaps } from '../kit/presses';
import { typeset } from '../kit/typeset';
import { live } from '../shell/live';
import { meetAgain } from '../shell/matters';
import { openModal, removeModal } from '../shell/modals';
import { onDemand } from '../shell/on-demand';
import { aftermath } from './aftermath';
import { seekQuestFoe } from './begin';
import { concludeFight } from './settled';

/**
 * The battlefield is fetched at the first fight and not with the page.
 */
const openEncounter = onDemand(async () => (await import('../battlefield/encounter')).openEncounter);

/**
 * Opens the battlefield and settles the fight when it reports back.
 */
export function runCombatEncounter(state: GameState, encounter: CombatEncounter): void {
  openEncounter(state, encounter, () => {
    // The battlefield reports back later. If another game has been loaded by then, or the state
    // holds another encounter or none, the result belongs to nothing and is dropped.
    if (live.gameState !== state || state.combatEncounter !== encounter) return;
    const end = withChance(state, (rng) => settleEncounter(state, rng));
    // Without an end there is nothing to tell, and no foe is set in the way again.
    if (!end) return;
    // Noted before the end is told, so the return of the foe does not hang on the result window
    // being closed. The dead and the jailed are left out.
    if (!end.won && encounter.context.reopen && state.person.alive && !state.jailerId) barTheWay(state, encounter);
    tellEnd(state, encounter, end);
  });
}

function tellEnd(state: GameState, encounter: CombatEncounter, end: FightEnd): void {
  const { heading, lines } = concludeFight(end);
  // Runs on the press of the continue button, when the modal declared below has its value.
  const goOn = (): void => {
    removeModal(modal);
    const { kind, questId, reopen } = encounter.context;
    // The clock leads whoever was taken to the cells.
    const isFree = state.person.alive && !state.jailerId;
    // Quest foes are sought again from here, once the result has been read; barTheWay has no
    // branch for them.
    if (!end.won && isFree && reopen && kind === 'quest' && questId) seekQuestFoe(questId);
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

/** Whoever has not won stands before the same foe again, also after a reload; the clock leads there. */
function barTheWay(state: GameState, { foe: { id: npcId }, context: { kind, enc } }: CombatEncounter): void {
  // A lost fight with a guard comes back as a reprisal, while a grudge keeps its kind. A road foe
  // is met again through the whole encounter and not by id, so without one nothing is noted.
  if (kind === 'guard') meetAgain(state, { kind: 'reprisal', npcId });
  else if (kind === 'grudge') meetAgain(state, { kind, npcId });
  else if (kind === 'road' && enc) meetAgain(state, { kind, encounter: enc });
}
