/** The chronicle of the house, newest first. */
import { html, type TemplateResult } from 'lit-html';
import type { SeasonName } from '../../rules/base/calendar';
import { typeset } from '../kit/typeset';
import { SEASON_KANJI } from '../shell/clock-face';
import { live } from '../shell/live';
import { openModal } from '../shell/modals';

export function openJournal(): void {
  const state = live.gameState;
  if (!state) return;
  const { journal } = state;
  openModal(
    'The Journal',
    journal.length > 0
      ? html`<ul class="chronicle">${journal.map(chronicleLine)}</ul>`
      : html`<p class="event-prompt">Nothing worth recording yet. Go and live a little.</p>`,
    { seal: '記', subtitle: 'Undertakings & the chronicle of your house' },
  );
}

function chronicleLine(line: string): TemplateResult {
  const [, season, year] = line.match(/^The season turns — (\w+) · (Year \d+)\.$/) ?? [];
  if (season) {
    return html`<li class="season-mark">
      <span aria-hidden="true">${SEASON_KANJI[season as SeasonName]}</span> ${season} · ${year}
    </li>`;
  }
  const [, matter, rest] = typeset(line).match(/^([^.]{3,48}?) — (.+)$/) ?? [];
  return matter ? html`<li><b>${matter}</b> ${rest}</li>` : html`<li>${typeset(line)}</li>`;
}
