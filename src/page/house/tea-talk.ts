/** The head speaks for the house over tea: for a child's match, or for the oath of a sword. */
import {
  beginMatchTalk,
  beginOathTalk,
  endMatchTalk,
  endOathTalk,
  type HouseTalk,
  type HouseTalkEnd,
} from '../../rules/family/house-talks';
import type { Npc } from '../../rules/records/people';
import type { ParleySummary } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import { conclude } from '../shell/conclude';
import { playParley } from '../skill/enter';
import type { Parley } from '../skill/talk/parley';
import type { HouseView, TurnTo } from './views';

interface TeaTalk extends Pick<Parley, 'title' | 'about'> {
  /** Null when there is nothing to talk about any more. */
  talk: HouseTalk | null;
  end(npc: Npc, summary: ParleySummary): HouseTalkEnd;
  /** The list from which it began; what is agreed on leads to the register instead. */
  list: HouseView;
}

function talkOverTea({ talk, end, list, ...matter }: TeaTalk, turnTo: TurnTo): void {
  if (!talk) {
    turnTo(list);
    return;
  }
  let next = list;
  playParley({
    mode: 'tea',
    setting: 'teahouse',
    forLife: true,
    ...matter,
    ...talk,
    settle(summary) {
      const { text, journal, isAgreed } = end(talk.npc, summary);
      if (isAgreed) next = { mode: 'main' };
      conclude({ journal });
      return text;
    },
    onClose: () => turnTo(next),
  });
}

export function negotiateMatch(state: GameState, childId: string, npcId: string, turnTo: TurnTo): void {
  const talk = beginMatchTalk(state, childId, npcId);
  const end: TeaTalk['end'] = (npc, summary) => endMatchTalk(state, childId, npc, summary);
  talkOverTea({ title: 'Arrange a Match', about: 'match', talk, end, list: { mode: 'betroth', childId } }, turnTo);
}

export function swearRetainer(state: GameState, npcId: string, turnTo: TurnTo): void {
  const talk = beginOathTalk(state, npcId);
  const end: TeaTalk['end'] = (npc, summary) => endOathTalk(state, npc, summary);
  talkOverTea({ title: 'Swear a Retainer', about: 'oath', talk, end, list: { mode: 'recruit' } }, turnTo);
}
