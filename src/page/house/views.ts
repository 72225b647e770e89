/** The pages of the house book, and which of them is really there when one is asked for. */
import { residentHere } from '../../rules/family/house-talks';
import { livingChildById } from '../../rules/family/household';
import { getLineageRecord } from '../../rules/family/lineage';
import type { GameState } from '../../rules/state';

export type HouseView =
  | { mode: 'main' | 'adopt' | 'recruit' }
  /** The line around somebody, or the sheet of one life in it. */
  | { mode: 'lineage'; focusId: string; sheetId?: string }
  | { mode: 'betroth'; childId: string }
  | { mode: 'match'; childId: string; npcId: string }
  | { mode: 'candidate'; from: 'adopt'; npcId: string }
  | { mode: 'candidate'; from: 'recruit'; npcId: string }
  | { mode: 'candidate'; from: 'betroth'; npcId: string; childId: string };

export type TurnTo = (view: HouseView) => void;

export type CandidateView = Extract<HouseView, { mode: 'candidate' }>;

/** The list from which a candidate was read. */
export const listBehind = (view: CandidateView): HouseView =>
  view.from === 'betroth' ? { mode: 'betroth', childId: view.childId } : { mode: view.from };

/** People die, leave and are promised while a page about them lies open: then the page before it is shown. */
export function standingView(state: GameState, view: HouseView): HouseView {
  switch (view.mode) {
    case 'lineage': {
      const { focusId, sheetId } = view;
      if (!getLineageRecord(state, focusId)) {
        const head = state.person.id;
        return getLineageRecord(state, head) ? { mode: 'lineage', focusId: head } : { mode: 'main' };
      }
      return sheetId === undefined || getLineageRecord(state, sheetId) ? view : { mode: 'lineage', focusId };
    }
    case 'betroth':
      return livingChildById(state, view.childId) ? view : { mode: 'main' };
    case 'match': {
      const { childId, npcId } = view;
      const isThere = livingChildById(state, childId) && residentHere(state, npcId);
      return isThere ? view : standingView(state, { mode: 'betroth', childId });
    }
    case 'candidate':
      return residentHere(state, view.npcId) && (view.from !== 'betroth' || livingChildById(state, view.childId))
        ? view
        : standingView(state, listBehind(view));
    default:
      return view;
  }
}
