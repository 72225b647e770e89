/** What can be done to people with wood and steel: the rows of their panel, and the duels of the dojo. */
import { html } from 'lit-html';
import { attackEnergyCost } from '../../rules/combat/duel-outcome';
import { beginFormalDuel, drawSteelOn, enterTournament, takeUpBokken } from '../../rules/combat/duels';
import { murderChild } from '../../rules/crime/killing';
import { energyCost } from '../../rules/holdings/energy';
import type { Duelist } from '../../rules/venues/duel-board';
import type { Tournament } from '../../rules/venues/tournament';
import { conclude } from '../shell/conclude';
import type { DeedWith } from '../shell/installed';
import { runningGame } from '../shell/live';
import { afterNews } from '../shell/matters';
import { closeModals, openModal } from '../shell/modals';
import { robNpc } from './lift';

/** The clock takes up the fight as soon as nothing is open. */
function goToIt(journal: readonly string[] | null): void {
  // Null leaves the open windows as they are and tells the journal nothing, so the caller's page
  // stays usable.
  if (!journal) return;
  conclude({ journal });
  closeModals();
}

/**
 * The lowest bond at which a spar is accepted: at 54 the row shows its refusal, at 55 the refusal
 * is null.
 */
const SPAR_BOND = 55;

export const spar: DeedWith = (state, _redraw, npc) => ({
  label: 'A friendly spar',
  detail: 'kenjutsu',
  energy: energyCost('spar'),
  refusal: npc.bond < SPAR_BOND ? `They would decline (bond ${SPAR_BOND}+).` : null,
  run: () => goToIt(takeUpBokken(state, npc)),
});

export const robThem: DeedWith = (_state, redraw, npc) => ({
  label: 'Rob them',
  energy: energyCost('rob'),
  // The redraw is handed on as a callback and waits behind afterNews, because the lift is a scene
  // of its own and is not over when robNpc returns.
  run: () => robNpc(npc, () => afterNews(redraw)),
});

export const drawSteel: DeedWith = (state, _redraw, npc) => ({
  label: 'Draw steel — a duel',
  energy: attackEnergyCost(npc, state),
  // The row asks its energy from attackEnergyCost for this very person, so the price can differ
  // between two people on the same day.
  run: () => goToIt(drawSteelOn(state, npc)),
});

export const murder: DeedWith = (state, _redraw, npc) => ({
  label: 'Murder them — a helpless child',
  energy: attackEnergyCost(npc, state),
  // Unlike the duels this does not go through goToIt: there is no bout for the clock to take up,
  // so the deed is told in a window of its own at once.
  run() {
    const done = murderChild(state, npc);
    // Without a result nothing is written and no window opens.
    if (!done) return;
    conclude({ journal: done.journal });
    openModal('A black deed', html`<p class="event-prompt">${done.text}</p>`, { seal: '刃' });
  },
});

/** With somebody from the duelling board. */
export const startFormalDuel = (duelist: Duelist): void => goToIt(beginFormalDuel(runningGame(), duelist));

/**
 * Takes the tournament that tournamentHere returned to the board, while goToIt covers the case
 * that entering yields no journal.
 */
export const joinTournament = (tournament: Tournament): void => goToIt(enterTournament(runningGame(), tournament));
