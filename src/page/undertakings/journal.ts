/** What the house has taken up, and its chronicle, newest first. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { SEASON_TURNS, type SeasonName } from '../../rules/base/calendar';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { SEASON_KANJI } from '../shell/clock-face';
import { installed } from '../shell/installed';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';

export function openJournal(): void {
  const state = live.gameState;
  if (!state) return;
  const modal = openModal('The Journal', '', { seal: '記', subtitle: 'Undertakings & the chronicle of your house' });
  const show = (outcome?: unknown): void => {
    const sections = installed.journal.map((section) => section(state, show)).filter((section) => section !== nothing);
    redrawModal(
      modal,
      html`${outcome ?? nothing} ${sections}
        ${sections.length > 0 ? html`<h3 class="shop-group">The chronicle</h3>` : nothing} ${chronicle(state)}`,
    );
  };
  show();
}

const chronicle = ({ journal }: GameState): TemplateResult =>
  journal.length > 0
    ? html`<ul class="chronicle">${journal.map(chronicleLine)}</ul>`
    : html`<p class="event-prompt">Nothing worth recording yet. Go and live a little.</p>`;

function chronicleLine(line: string): TemplateResult {
  if (line.startsWith(SEASON_TURNS)) {
    const [season, year] = line.slice(SEASON_TURNS.length, -1).split(' · ');
    return html`<li class="season-mark">
      <span aria-hidden="true">${SEASON_KANJI[season as SeasonName]}</span> ${season} · ${year}
    </li>`;
  }
  const [, matter, rest] = typeset(line).match(/^([^.]{3,48}?) — (.+)$/) ?? [];
  return matter ? html`<li><b>${matter}</b> ${rest}</li>` : html`<li>${typeset(line)}</li>`;
}
