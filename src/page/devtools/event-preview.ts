/**
 * Every event of the game, to read and to choose in: `?event=windfall` opens one of them, and with `?played` choices that
 * have a scene are played. The head of this house can afford every choice and is courting somebody; nothing that happens
 * here is kept.
 */
import './preview-bar.css';
import { html, render } from 'lit-html';
import { ALL_EVENTS, findEvent } from '../../rules/days/events/all-events';
import { sampleRealm } from '../../rules/days/sample-realm';
import { CONTENTS } from '../contents';
import { openEventModal } from '../happenings/event-modal';
import { install } from '../shell/installed';
import { live } from '../shell/live';
import { previewSeed } from './preview-stage';

// As in practice fights, the player's own game is left alone.
const address = new URL(location.href);
address.searchParams.set('battleTest', '');
history.replaceState(null, '', address);

if (address.searchParams.has('played')) {
  install(CONTENTS);
  document.body.classList.add('ingame');
}

function begin(eventId: string): void {
  const state = sampleRealm(previewSeed());
  Object.assign(state, { coin: 900, piety: 50, cargo: { 'trade-rice': 2 } });
  Object.assign(state.person, { health: 70, renown: 20 });
  const suitor = state.npcs.find(({ age }) => age >= 20 && age <= 30);
  if (suitor) suitor.courting = true;
  live.gameState = state;
  openEventModal(findEvent(eventId)!);
}

render(
  ALL_EVENTS.map(
    ({ id, title }) => html`<button class="ghost" data-event=${id} @click=${() => begin(id)}>${title}</button>`,
  ),
  document.getElementById('events')!,
);
const asked = address.searchParams.get('event');
if (asked) begin(asked);
