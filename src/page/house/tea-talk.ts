/** The head speaks for the house over tea: for a child's match, or for the oath of a sword. */
import {
  beginMatchTalk,
  beginOathTalk,
  endMatchTalk,
  endOathTalk,
  type HouseTalk,
  type HouseTalkEnd,
  manner,
  residentHere,
} from '../../rules/family/house-talks';
import type { Npc } from '../../rules/records/people';
import type { ParleySummary } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import type { PlaySitting } from '../shell/installed';
import { runningGame } from '../shell/live';
import { sitDown } from '../shell/sittings';
import { playParley } from '../skill/enter';
import type { Parley } from '../skill/talk/parley';
import type { HouseView, TurnTo } from './views';

interface TeaTalk extends Pick<Parley, 'title' | 'about'> {
  /** Null when there is nothing to talk about any more. */
  talk: HouseTalk | null;
  end(npc: Npc, summary: ParleySummary): HouseTalkEnd;
  onClose(): void;
}

function talkOverTea({ talk, end, ...matter }: TeaTalk): void {
  if (!talk) return;
  playParley({
    mode: manner(runningGame(), talk.npc),
    forLife: true,
    setting: 'teahouse',
    ...matter,
    ...talk,
    settle(summary) {
      const { text, journal } = end(talk.npc, summary);
      conclude({ journal });
      return text;
    },
  });
}

/** Then the list from which it began is shown, or the register when they have agreed. */
export function negotiateMatch(state: GameState, childId: string, npcId: string, turnTo: TurnTo): void {
  const list: HouseView = { mode: 'betroth', childId };
  const isPromised = (): boolean => state.betrothals.some((betrothal) => betrothal.childId === childId);
  if (!beginMatchTalk(state, childId, npcId)) turnTo(list);
  else sitDown(state, 'match', { childId, npcId }, () => turnTo(isPromised() ? { mode: 'main' } : list));
}

export const playMatchTalk: PlaySitting<'match'> = (state, { childId, npcId }, onClose) =>
  talkOverTea({
    title: 'Arrange a Match',
    about: 'match',
    talk: beginMatchTalk(state, childId, npcId),
    end: (npc, summary) => endMatchTalk(state, childId, npc, summary),
    onClose,
  });

export function swearRetainer(state: GameState, npcId: string, turnTo: TurnTo): void {
  const list: HouseView = { mode: 'recruit' };
  if (!beginOathTalk(state, npcId)) turnTo(list);
  // Whoever has sworn lives in the house now.
  else sitDown(state, 'oath', { npcId }, () => turnTo(residentHere(state, npcId) ? list : { mode: 'main' }));
}

export const playOathTalk: PlaySitting<'oath'> = (state, { npcId }, onClose) =>
  talkOverTea({
    title: 'Swear a Retainer',
    about: 'oath',
    talk: beginOathTalk(state, npcId),
    end: (npc, summary) => endOathTalk(state, npc, summary),
    onClose,
  });
