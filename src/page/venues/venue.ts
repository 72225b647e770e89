/**
 * The window of every house that serves people. At its head stands whoever keeps it; below lies what the house
 * offers, then what other areas have brought to it (`boards` in `contents.ts`), and at the foot, always in sight, what came
 * of the last deed.
 *
 * `show(outcome)` draws everything anew from the state and keeps the place where the player was. A scene of skill opened
 * over the window calls `show()` when it is over: if its days have brought something, the window makes way for it and is
 * there again afterwards. Rows, prices and costs stand in `rows.ts`. A heading `<h3 class="shop-group" data-way="Charms">` stands in
 * the index of the sheet.
 */
import { html, nothing, type TemplateResult } from 'lit-html';
import type { InteriorKind } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { installed, type Redraw } from '../shell/installed';
import { live } from '../shell/live';
import { afterNews } from '../shell/matters';
import { dismissModal, openModal, redrawModal } from '../shell/modals';
import { boardsOf, keeperHere, rulerWithoutHall } from '../shell/venues';
import { reception } from './reception';

interface Venue {
  title: string;
  subtitle: string;
  /** One character. */
  seal: string;
  /** For a house with two columns of goods. */
  wide?: boolean;
  /** Said beside the keeper. */
  words?(state: GameState, keeper: Npc | null): unknown;
  body(state: GameState, show: Redraw): unknown;
  /** Its offers are few: they stand beside the first board, not above it. */
  isShort?: boolean;
  /** Below the boards of the other areas. */
  foot?(state: GameState, show: Redraw): unknown;
}

/** With so many headings a sheet has an index. */
const LONG_SHEET = 4;

/** After a deed a dialog is drawn anew at once, otherwise behind the news; a head who has died leaves it. */
export function redrawing(modal: HTMLElement, state: GameState, draw: (outcome?: unknown) => void): Redraw {
  const drawNow = (outcome?: unknown): void => {
    if (state.person.alive) draw(outcome);
    else dismissModal();
  };
  return (outcome) => {
    if (!modal.isConnected) return;
    if (outcome) drawNow(outcome);
    else afterNews(drawNow);
  };
}

export function openVenue(kind: InteriorKind, venue: Venue): void {
  const state = live.gameState;
  if (!state) return;
  const { title, subtitle, seal, wide, words, body, isShort, foot } = venue;
  const keeper = kind === 'manor' ? (keeperHere(state) ?? rulerWithoutHall(state)) : keeperHere(state);
  const { lordId } = state.villages[state.currentVillageId] ?? {};
  /** Whether the days have brought somebody else into the house: then nothing here is as it was said. */
  const hasChangedHands = (): boolean =>
    (keeper !== null && !(keeper.alive && state.npcs.includes(keeper))) ||
    (kind === 'manor' && state.villages[state.currentVillageId]?.lordId !== lordId);
  const modal = openModal(title, '', { seal, subtitle, wide });
  const headings = (): HTMLElement[] => [...modal.querySelectorAll<HTMLElement>('[data-way]:not(button)')];
  let ways: string[] = [];

  const draw = (outcome: unknown): void => {
    const boards = boardsOf(kind, state, show).filter((board) => board !== nothing);
    const offers = body(state, show);
    if (isShort) boards.unshift(offers);
    redrawModal(
      modal,
      html`${reception(state, kind, keeper, words?.(state, keeper))}
        ${ways.length >= LONG_SHEET ? wayIndex(ways, (way) => headings()[way]?.scrollIntoView({ behavior: 'smooth' })) : nothing}
        ${isShort ? nothing : offers}
        ${boards.length ? html`<div class="columns">${boards.map((board) => html`<div>${board}</div>`)}</div>` : nothing}
        ${foot?.(state, show) ?? nothing}
        <div class="outcome-slot" role="status">${outcome ?? nothing}</div>`,
    );
  };
  const show = redrawing(modal, state, (outcome) => {
    if (hasChangedHands()) {
      // A lord without a hall received people at home: when he has lost the place, nobody does there.
      if (kind === 'manor' && state.inside !== 'manor' && !rulerWithoutHall(state)) dismissModal();
      else installed.services[kind]?.open();
      return;
    }
    draw(outcome);
    const found = headings().map((heading) => heading.dataset.way!);
    if (found.join() === ways.join()) return;
    ways = found;
    draw(outcome);
  });
  show();
}

function wayIndex(ways: readonly string[], go: (way: number) => void): TemplateResult {
  return html`<nav class="ways" aria-label="Sections">
    ${ways.map((way, index) => html`<button data-way=${way} @click=${() => go(index)}>${way}</button>`)}
  </nav>`;
}
