/** What the house has taken up, and its chronicle: season by season, the newest first. */
import { html, nothing, type TemplateResult } from 'lit-html';
import { dayOfSeason, SEASON_TURNS, seasonName, seasonSerial, seasonYearLabel } from '../../rules/base/calendar';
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
  // Each section gets `show` as its redraw, so a button in it can refresh the whole journal. Those
  // that return `nothing` are dropped, which lets the length tell whether there is anything beside
  // the chronicle.
  const sectionsNow = (): unknown[] =>
    installed.journal.map((section) => section(state, show)).filter((section) => section !== nothing);
  // Sections receive this before `modal` exists, because `wide` below already draws them. They may
  // keep it for a later click, but calling it while being drawn that first time would fail on the
  // unset `modal`.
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
  // The index follows the order of the names in the navigation: 0 for the promises, 1 for the
  // chronicle. Swapping the columns means swapping the names too.
  const turnTo = (column: number): void =>
    modal.querySelectorAll('.columns > *')[column]?.scrollIntoView({ behavior: 'smooth' });
  // Opened empty and filled by `show` right after, since `show` needs the window to draw into. The
  // width is settled here once; later redraws do not change it.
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
  entries: JournalEntry[];
}

/** Lines whose day is not known stand with those that were written after them. */
function seasonsOf(state: GameState): Season[] {
  // One pass in the order given, comparing each entry with the latest group only. Entries of one
  // season must therefore stand together, or that season would get two headings.
  const seasons: Season[] = [];
  for (const entry of journalEntries(state)) {
    let season = seasons.at(-1);
    // An undated entry borrows the day of the group it follows; if it is the very first, it
    // borrows today. Thus it does not open a group of its own after a dated one.
    const day = entry.day ?? season?.day ?? state.day;
    if (!season || seasonSerial(season.day) !== seasonSerial(day)) {
      // A group is opened before its entry is judged, so a season whose entries are all
      // turn-of-season lines ends up empty. The filter at the end removes it.
      season = { day, entries: [] };
      seasons.push(season);
    }
    // The heading of the season says the same.
    if (!entry.text.startsWith(SEASON_TURNS)) season.entries.push(entry);
  }
  return seasons.filter(({ entries }) => entries.length > 0);
}

const chronicle = (state: GameState): TemplateResult =>
  state.journal.length > 0
    ? html`<ul class="chronicle">${seasonsOf(state).map(seasonPart)}</ul>`
    : html`<p class="event-prompt">Nothing worth recording yet. Go and live a little.</p>`;

const seasonPart = ({ day, entries }: Season): TemplateResult =>
  html`<li class="season-mark">
      <span aria-hidden="true">${SEASON_KANJI[seasonName(day)]}</span> ${seasonYearLabel(day)}
    </li>
    ${entries.map(chronicleLine)}`;

function chronicleLine({ text, day, own }: JournalEntry): TemplateResult {
  // Splits off a short subject to be set in bold: 3 to 48 characters without a full stop, then a
  // dash, then something that is not a small letter. "The ford — Bandits were seen" gives "The
  // ford" and the rest, while "The ford — as was told" stays whole. Without a match the empty
  // array leaves `matter` undefined.
  const [, matter, rest] = typeset(text).match(/^([^.]{3,48}?) — (\P{Ll}.+)$/u) ?? [];
  // Marked as news of the realm only if it is dated and not the house's own. An undated line gets
  // an empty element in place of the date.
  return html`<li class=${own || day === null ? '' : 'realm-news'}>
    ${day === null ? html`<i></i>` : html`<time aria-label="${seasonName(day)} ${dayOfSeason(day)}">${dayOfSeason(day)}</time>`}
    <span>${matter ? html`<b>${matter}</b> ${rest}` : typeset(text)}</span>
  </li>`;
}
