/** The duels of the head as the game holds them, and the words between them: a verdict, the next round. */
import { html } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { withChance } from '../../rules/base/rng';
import { giveVerdict } from '../../rules/combat/duel-ends';
import {
  type DuelTerms,
  duelistOf,
  duelTerms,
  layDownArms,
  settleDuel,
  stepIntoTheSquare,
} from '../../rules/combat/duels';
import { buildPlayerFighterSpec, duelFoeFromNpc } from '../../rules/combat/fighters';
import { residentHere } from '../../rules/family/house-talks';
import type { OpenDuel } from '../../rules/records/duel';
import type { GameState } from '../../rules/state';
import { type Duelist, makeDuelistNpc } from '../../rules/venues/duel-board';
import { prizeBladeName, type Tournament, tournamentOfYear } from '../../rules/venues/tournament';
import { openDuelScene } from '../duel/enter';
import { ceremonyContinue } from '../kit/ceremony';
import { holdTaps } from '../kit/presses';
import { openNpcPanel } from '../people/npc-panel';
import { announceSeason, passDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { live } from '../shell/live';
import { afterNews } from '../shell/matters';
import { openModal, redrawModal, removeModal } from '../shell/modals';
import { saveFight, saveGame } from '../shell/saves';
import { bodyOf, faceToFace } from './face-to-face';
import { concludeFight } from './settled';

/** Goes on with what the game holds; false when there is nobody to fight any more. */
export function runDuel(state: GameState, duel: OpenDuel): boolean {
  // A verdict is pending once the foe is beaten but not yet judged. The duelist is looked up again
  // by id, and if nobody is found no window opens and the caller gets false.
  if (duel.kind === 'verdict') {
    const duelist = duelistOf(state, duel.duelistId);
    if (duelist) openDuelVerdict(state, duelist);
    return duelist !== undefined;
  }
  // Between two bouts of the tournament the duel holds just the round; the opponent is read from
  // this year's bracket.
  if (duel.kind === 'round') {
    const tournament = tournamentOfYear(state);
    if (tournament) openTournamentRound(state, tournament, duel.round);
    return tournament !== null;
  }
  // Every other kind is a bout to be fought. The terms are worked out anew from the held duel and
  // the hour of the day, and null means it cannot take place.
  const terms = duelTerms(state, duel, live.dayFraction);
  if (terms) crossBlades(state, duel, terms);
  return terms !== null;
}

/**
 * Opens the scene and ties it to the held duel: onStand records how the fight stands, onEnd
 * settles it, and onClose leads on to whatever follows. Both fighters are built from the state as
 * it is when the scene opens.
 */
function crossBlades(state: GameState, duel: OpenDuel, terms: DuelTerms): void {
  const { title, arena, place, mode, withBokken, foe } = terms;
  openDuelScene({
    title,
    arena,
    place,
    mode,
    withBokken,
    day: state.day,
    player: buildPlayerFighterSpec(state, { steel: mode === 'steel' }),
    foe: duelFoeFromNpc(state, foe),
    standing: duel.standing,
    // The standing is written into the duel itself and saved, and the scene is opened with that
    // same field, so a bout that is taken up again goes on from where it was last recorded.
    onStand(standing) {
      duel.standing = standing;
      saveFight();
    },
    onEnd(result) {
      // Chance is drawn through withChance, with the generator that belongs to this state, and
      // handed on to the rules that settle the bout.
      const end = withChance(state, (rng) => settleDuel(state, duel, terms, result, rng));
      // With nothing to settle the scene still needs something to show, so it gets the title and
      // no lines.
      if (!end) return { heading: title, lines: [] };
      const told = concludeFight(end);
      // At once, or whoever closed the page over the result would have the day back.
      if (duel.kind === 'spar') conclude({ news: passDays(1, true) });
      return told;
    },
    // Runs when the result has been read and the scene is closed, so windows opened from here do
    // not lie under the fight.
    onClose() {
      if (duel.kind === 'emperor' && state.person.alive) followPlot();
      // What follows belongs to a spar alone, and to a head who is still alive.
      if (!state.person.alive || duel.kind !== 'spar') return;
      // The spar's day was already passed in onEnd, so the day before it is one less: if the state
      // now says 31, the season is compared from day 30.
      announceSeason(state.day - 1);
      // The partner's panel comes back after the news, and only if they still live here; during
      // the day that passed they may have gone.
      afterNews(() => residentHere(state, foe.id) && openNpcPanel(foe));
    },
  });
}

/**
 * Loaded when it is needed, so the window's code is not fetched for duels of other kinds.
 */
async function followPlot(): Promise<void> {
  (await import('../shadows/commission-window')).openConspiracyWindow();
}

/**
 * The choice is made once: the first press carries out the verdict and redraws the same window
 * with its result, which takes both buttons away.
 */
function openDuelVerdict(state: GameState, duelist: Duelist): void {
  // The function names the modal before it is declared further down. That works because it runs on
  // a press, after openModal has returned; calling it while the window is being built would throw.
  const give = (spares: boolean): void => {
    const { text, journal } = giveVerdict(state, duelist, spares);
    conclude({ journal: [journal] });
    redrawModal(
      modal,
      html`<div class="result"><div class="flavor">${text}</div></div>
        ${ceremonyContinue(() => removeModal(modal))}`,
    );
    // The continue button exists only after the redraw above, so the focus cannot be set earlier.
    // The page is kept from scrolling to it.
    modal.querySelector<HTMLElement>('[data-continue]')!.focus({ preventScroll: true });
  };
  // The name marks the button for the page, while the boolean is what decides the verdict; the two
  // must be kept in step.
  const choice = (name: string, spares: boolean, label: string, detail: string) =>
    html`<button class="event-choice" data-verdict=${name} @click=${() => give(spares)}>
      <span class="choice-label">${label}</span><span class="choice-detail">${detail}</span>
    </button>`;
  const modal = openModal(
    'The Duel Is Decided',
    html`${faceToFace(state, 'duel-bg/shrine', `${bodyOf(makeDuelistNpc(duelist))}-sit`)}
      <p class="event-prompt">
        ${duelist.name} kneels in the swept ground, beaten, blade laid aside. The witnesses wait on you.
      </p>
      <div class="event-choices">
        ${choice('spare', true, 'Spare them', 'Mercy before witnesses. Honor +3.')}
        ${choice(
          'kill',
          false,
          'Kill them where they kneel',
          'A beaten man’s blood. Honor −12, and word of a killer spreads (Infamy +10).',
        )}
      </div>`,
    { seal: '決', subtitle: `A formal duel — ${duelist.name}`, required: true },
  );
  holdTaps(modal.querySelector('.modal-body')!);
}

/**
 * Stands between two bouts: it either sends the head into the given round or ends the tournament.
 * The round counts from 0.
 */
function openTournamentRound(state: GameState, tournament: Tournament, round: number): void {
  const { hostName, year, prizeMon, rounds } = tournament;
  const opponent = rounds[round];
  // An index past the end of the bracket has no opponent, so the arms are laid down and no window
  // opens. With four rounds, 3 is the final and 4 ends here.
  if (!opponent) {
    layDownArms(state);
    return;
  }
  // The state is changed first, then saved, then the window goes. Saved before the step, a reload
  // would ask about this round again.
  const enter = (): void => {
    stepIntoTheSquare(state, round);
    saveGame();
    removeModal(modal);
  };
  // Goes the same way as entering, but ends the duel in the state; nothing is paid back here.
  const forfeit = (): void => {
    layDownArms(state);
    saveGame();
    removeModal(modal);
  };
  // The last index is called the final: of three rounds, 0 reads "Round 1 of 3." and 2 reads "The
  // final."
  const called = round === rounds.length - 1 ? 'The final.' : `Round ${round + 1} of ${rounds.length}.`;
  const modal = openModal(
    `${hostName} Grand Tournament`,
    html`${faceToFace(state, 'duel-bg/castle', bodyOf(makeDuelistNpc(opponent)))}
      <p class="event-prompt">
        ${called} Across the swept square waits ${opponent.name}, ${opponent.epithet} — bouts are to first blood before the
        host’s box.
      </p>
      <div class="event-choices">
        <button class="event-choice" data-round="enter" @click=${enter}>
          <span class="choice-label">Take the square</span>
          <span class="choice-detail">A live bout, to the first telling stroke.</span>
        </button>
        <button class="event-choice" data-round="forfeit" @click=${forfeit}>
          <span class="choice-label">Forfeit — walk away</span>
          <span class="choice-detail">The fee is spent; the crowd forgets you by evening.</span>
        </button>
      </div>`,
    {
      seal: '試',
      subtitle: `Autumn, Year ${year + 1} · prize: ${formatMon(prizeMon)} and ${prizeBladeName(tournament)}`,
      required: true,
    },
  );
  holdTaps(modal.querySelector('.modal-body')!);
}
