/** What the house has taken up, and its chronicle: season by season, the newest first. */
import { html, nothing, type TemplateResult } from 'lit-html';
import {
  dayOfSeason,
  SEASON_TURNS,
  seasonName,
  seasonSerial,
  seasonYearLabel,
  yearOfDay,
} from '../../rules/base/calendar';
import { annalsOfHouse, type Reign } from '../../rules/family/annals';
import { type JournalEntry, journalEntries } from '../../rules/game/journal';
import type { GameState } from '../../rules/state';
import { typeset } from '../kit/typeset';
import { SEASON_KANJI } from '../shell/clock-face';
import { installed } from '../shell/installed';
import { live } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';

export function openJournal(): void {
  const state = live.gameState;
  if (!state) return;
  const sectionsNow = (): unknown[] =>
    installed.journal.map((section) => section(state, show)).filter((section) => section !== nothing);
  const show = (outcome?: unknown): void => {
    const sections = sectionsNow();
    redrawModal(
      modal,
      html`${outcome ?? nothing}
        ${
          sections.length > 0
            ? html`<nav class="ways on-phone" aria-label="Sections">
                  ${['Promised', 'The chronicle'].map((name, at) => html`<button @click=${() => turnTo(at)}>${name}</button>`)}
                </nav>
                <div class="columns">
                  <div>${sections}</div>
                  <div><h3 class="shop-group">The chronicle</h3>${chronicle(state)}</div>
                </div>`
            : chronicle(state)
        }`,
    );
  };
  const turnTo = (column: number): void =>
    modal.querySelectorAll('.columns > *')[column]?.scrollIntoView({ behavior: 'smooth' });
  const modal = openModal('The Journal', '', {
    seal: '記',
    subtitle: 'Undertakings & the chronicle of your house',
    wide: sectionsNow().length > 0,
  });
  show();
}

interface Season {
  /** Some day of it. */
  day: number;
  own: JournalEntry[];
  news: JournalEntry[];
}

/** Lines whose day is not known stand with those that were written after them. */
function seasonsOf(state: GameState): Season[] {
  const seasons: Season[] = [];
  for (const entry of journalEntries(state)) {
    let season = seasons.at(-1);
    const day = entry.day ?? season?.day ?? state.day;
    if (!season || seasonSerial(season.day) !== seasonSerial(day)) {
      season = { day, own: [], news: [] };
      seasons.push(season);
    }
    // The heading of the season says the same.
    if (!entry.text.startsWith(SEASON_TURNS)) season[entry.own || entry.day === null ? 'own' : 'news'].push(entry);
  }
  return seasons.filter(({ own, news }) => own.length + news.length > 0);
}

const chronicle = (state: GameState): TemplateResult =>
  state.journal.length > 0
    ? html`<ul class="chronicle">${seasonsOf(state).map(seasonPart)}</ul>${annals(state)}`
    : html`<p class="event-prompt">Nothing worth recording yet. Go and live a little.</p>`;

/** What the house still tells of the years before its chronicle. */
function annals(state: GameState): TemplateResult | typeof nothing {
  const days = journalEntries(state).flatMap(({ day }) => day ?? []);
  const reigns = annalsOfHouse(state, Math.min(...days));
  return reigns.length === 0
    ? nothing
    : html`<h3 class="shop-group">The annals of the house</h3>
        ${reigns.map(reignPart)}`;
}

function reignPart({ head, from, to, entries }: Reign, place: number): TemplateResult {
  return html`<details class="annals" ?open=${place === 0}>
    <summary>${head} <small>Year ${yearOfDay(from)} – ${to === null ? 'today' : yearOfDay(to)}</small></summary>
    <ul class="chronicle">
      ${entries.map(({ day, text }) => html`<li><time aria-label="Year ${yearOfDay(day)}">${yearOfDay(day)}</time><span>${typeset(text)}</span></li>`)}
    </ul>
  </details>`;
}

function seasonPart({ day, own, news }: Season): TemplateResult {
  return html`<li class="season-mark">
      <span aria-hidden="true">${SEASON_KANJI[seasonName(day)]}</span> ${seasonYearLabel(day)}
    </li>
    ${own.map(chronicleLine)}
    ${
      news.length > 0
        ? html`<li class="realm-news">
            <details ?open=${own.length === 0}>
              <summary>News of the realm <b>${news.length}</b></summary>
              <ul>${news.map(chronicleLine)}</ul>
            </details>
          </li>`
        : nothing
    }`;
}

function chronicleLine({ text, day }: JournalEntry): TemplateResult {
  const [, matter, rest] = typeset(text).match(/^([^.]{3,48}?) — (.+)$/) ?? [];
  return html`<li>
    ${day === null ? html`<i></i>` : html`<time aria-label="${seasonName(day)} ${dayOfSeason(day)}">${dayOfSeason(day)}</time>`}
    <span>${matter ? html`<b>${matter}</b> ${rest}` : typeset(text)}</span>
  </li>`;
}
