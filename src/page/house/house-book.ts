/** The book of the house: its people, matches, oaths and the line behind it. */
import { familyNameOf } from '../../rules/people/npc-stats';
import { runningGame } from '../shell/live';
import { openModal, redrawModal } from '../shell/modals';
import { drawFamilyTree, type FamilyTree } from './family-tree';
import { candidateSheet, childrenToAdopt, swordsToSwear } from './joining';
import { lineageSheet } from './lineage-sheet';
import { lineageView } from './lineage-view';
import { matchesFor, matchPage } from './matches';
import { registerPage } from './register';
import { type HouseView, standingView, type TurnTo } from './views';

/** So many are laid out before the sheet is first seen, and as many again with every frame after that: an old house takes a while. */
const CARDS_AT_ONCE = 4;
/** Farther than any line of heads reaches, in pixels. */
const LATEST = 1e6;

export function openHouseModal(first: HouseView = { mode: 'main' }): void {
  const state = runningGame();
  /** Lies open as long as the lineage is read; whoever joins the house meanwhile stands in the next one. */
  let tree: FamilyTree | null = null;
  const closeTree = (): void => {
    tree?.close();
    tree = null;
  };
  const modal = openModal(`The House of ${familyNameOf(state.person)}`, '', {
    seal: '家',
    subtitle: 'Cultivate the line — blood, oaths, and the honored dead',
    wide: true,
    onClosed: closeTree,
  });
  const body = modal.querySelector<HTMLElement>('.modal-body')!;
  /** How far down each page was read, for whoever comes back to it. */
  const read = new Map<string, number>();
  let view: HouseView = { mode: 'main' };
  let cards = CARDS_AT_ONCE;

  const turnTo: TurnTo = (next) => {
    read.set(JSON.stringify(view), body.scrollTop);
    view = standingView(state, next);
    if (view.mode !== 'lineage') closeTree();
    redrawModal(modal, pageOf());
    body.scrollTop = read.get(JSON.stringify(view)) ?? 0;
    if (view.mode !== 'lineage' || view.sheetId !== undefined) return;
    tree?.show(view.focusId);
    // Of a long line of heads the latest are seen first.
    body.querySelector('.ledger ol')?.scrollTo({ left: LATEST });
  };

  const pageOf = (): unknown => {
    switch (view.mode) {
      case 'main':
        return registerPage(state, turnTo, cards);
      case 'betroth':
        return matchesFor(state, view.childId, turnTo);
      case 'match':
        return matchPage(state, view, turnTo);
      case 'adopt':
        return childrenToAdopt(state, turnTo);
      case 'recruit':
        return swordsToSwear(state, turnTo);
      case 'candidate':
        return candidateSheet(state, view, turnTo);
      case 'lineage': {
        const { focusId, sheetId } = view;
        if (sheetId !== undefined) return lineageSheet(state, { focusId, sheetId }, turnTo);
        tree ??= drawFamilyTree(state, (id) => turnTo({ mode: 'lineage', focusId: id }));
        return lineageView(state, focusId, tree.element, turnTo);
      }
    }
  };

  const layMore = (): void => {
    cards += CARDS_AT_ONCE;
    if (cards >= 2 + state.children.length + state.retainers.length) cards = Infinity;
    if (view.mode === 'main') redrawModal(modal, pageOf());
    if (cards < Infinity) requestAnimationFrame(layMore);
  };

  turnTo(first);
  requestAnimationFrame(() => requestAnimationFrame(layMore));
}
