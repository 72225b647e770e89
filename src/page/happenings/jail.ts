/** A lord's cells: the sentence, and the day on which the door opens. */
import { html, type TemplateResult } from 'lit-html';
import { formatMon } from '../../rules/base/money';
import { bountyIn, jailSentenceDays } from '../../rules/crime/crime-record';
import { serveSentence, termText } from '../../rules/crime/jail';
import { stepOut } from '../../rules/game/whereabouts';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { conclude } from '../shell/conclude';
import { live, MORNING } from '../shell/live';
import { openModal, removeModal } from '../shell/modals';
import { saveGame } from '../shell/saves';
import { go } from '../shell/scenes';
import { eventPicture } from './event-picture';

/**
 * The sitting figure is the head's own sprite key with "-sit" added, so each key that
 * heroSpriteKey can give needs such a picture.
 */
function behindBars(state: GameState): TemplateResult {
  const { person, heroModel } = state;
  const sitting = `characters/${heroSpriteKey(person, heroModel)}-sit` as const;
  return eventPicture(state, {
    place: 'duel-bg/dojo',
    at: [480, 560],
    light: 'cell',
    standing: [{ show: sitting, x: 0 }],
  });
}

const atTheGate = (state: GameState): TemplateResult =>
  eventPicture(state, {
    place: 'scene-bg/parley-street-day',
    at: [500, 500],
    standing: [
      { show: 'characters/officer-m2', x: 120, y: 8 },
      { show: 'the head', x: -60 },
    ],
  });

/** For whoever has been taken by the guards. It is there again after a reload; closing it leaves the bounty as it was. */
export function openJailSentence(state: GameState): boolean {
  // The jailer's id in the state is what brings this sheet back. Without a jailer the bounty
  // counts as 0. If there is no term to serve or the head is dead, the id is removed, so that a
  // stale one does not come up again, and false tells that no sheet was opened.
  const { jailerId: factionId, person } = state;
  const bounty = factionId ? bountyIn(state, factionId) : 0;
  const days = jailSentenceDays(bounty);
  if (!factionId || !person.alive || days === 0) {
    delete state.jailerId;
    return false;
  }
  const lord = state.factions.find(({ id }) => id === factionId)?.name ?? 'the lord';
  // The house and the days are held from the opening of the sheet. The release therefore does not
  // depend on the jailer's id, which onClosed deletes, and the days served are those that the
  // sheet has named.
  const serve = (): void => {
    removeModal(modal);
    releaseFromJail(factionId, days);
  };
  const modal = openModal(
    'The Cells',
    html`${behindBars(state)}
      <p class="event-prompt">
        The cell door slams shut. ${typeset(`For your crimes against ${lord},`)} the magistrate sets your term at
        <b>${termText(days)}</b> — a week for every hundred mon on your head (bounty ${typeset(formatMon(bounty))}). Serve it,
        and your debt to these lands is paid in days instead of blood.
      </p>
      <div class="event-choices">
        <button class="event-choice" data-serve @click=${serve}>
          <span class="choice-label">Serve your sentence</span>
          <span class="choice-detail">${days} days pass. Your bounty here is cleared and your name fades.</span>
        </button>
      </div>`,
    {
      seal: '牢',
      subtitle: 'The law has you',
      // Saved at once, or a reload would find the jailer's id again and bring back a sheet that
      // was already closed.
      onClosed() {
        delete state.jailerId;
        saveGame();
      },
    },
  );
  return true;
}

/**
 * The sentence is served first, because the head may die in the course of those days. Then the
 * death is concluded without a journal line about a release, and neither the hour nor the place is
 * changed.
 */
function releaseFromJail(factionId: string, days: number): void {
  const state = live.gameState;
  if (!state) return;
  serveSentence(state, factionId, days);
  if (!state.person.alive) {
    conclude();
    return;
  }
  // The hour is set before conclude, so that the release is concluded in the morning and not at
  // the hour of the arrest.
  live.dayFraction = MORNING;
  conclude({ journal: [`Released after ${days} days — your bounty here is cleared and your name is quieter.`] });
  // Whoever was taken at an inn is not let out into its rooms.
  if (state.inside) go(stepOut);
  // Opened last, after any move out of the inn has been started. Everything is settled by then, so
  // this sheet only tells of it and can be closed without consequence.
  openModal(
    'Released',
    html`${atTheGate(state)}
      <p class="event-prompt">
        The door opens. ${days} days older and no richer, you step blinking into the daylight — your debt to these lands
        paid, the price gone from your head, your name a shade quieter than the day they took you.
      </p>
      <div class="event-choices">
        <button class="event-choice" data-close autofocus><span class="choice-label">Walk free</span></button>
      </div>`,
    { seal: '出', subtitle: 'Your time is served' },
  );
}
