/** What reaches the player of the many things that happen in other people's lands on one day. */
import type { TownEvent } from '../../data/province/town-works';
import type { PoliticsReport } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { playerFactionId } from './relations';

export interface Befallen {
  node: WorldNode;
  event: TownEvent;
  /** The line in the province's books. */
  report: string;
}

const MARKET_TALK: readonly (readonly [TownEvent, string])[] = [
  ['harvest-boon', 'the stores are full in'],
  ['poor-harvest', 'the harvest is thin in'],
  ['flood', 'the fields stand under water in'],
  ['fire', 'there has been fire in'],
];

/** "rice, salt and tea" */
export function listed(items: readonly string[]): string {
  return items.length < 2 ? items.join('') : `${items.slice(0, -1).join(', ')} and ${items.at(-1)}`;
}

/** What befalls the player's own settlements, or the one the player is in, is told for itself. */
export function hearOfTowns(state: GameState, befallen: readonly Befallen[]): string[] {
  const isNear = ({ node }: Befallen): boolean =>
    node.villageId === state.currentVillageId || node.lordId === state.ownedFaction;
  const far = befallen.filter((each) => !isNear(each));
  if (far.length < 2) return befallen.map(({ report }) => report);
  const talk = MARKET_TALK.flatMap(([event, words]) => {
    const names = far.filter((each) => each.event === event).map(({ node }) => node.name);
    return names.length > 0 ? `${words} ${listed(names)}` : [];
  });
  return [...befallen.filter(isNear).map(({ report }) => report), `They say in the market that ${talk.join('; ')}.`];
}

/** Friendships between other houses are counted; wars, marches and whatever touches the player's banner are told in full. */
export function hearOfHouses(state: GameState, news: readonly PoliticsReport[]): string[] {
  const banner = playerFactionId(state);
  const isFarTreaty = ({ treaty }: PoliticsReport): boolean => !!treaty && !treaty.houses.includes(banner ?? '');
  const treaties = news.filter(isFarTreaty);
  if (treaties.length < 2) return news.map(({ text }) => text);
  const count = (status: string): number => treaties.filter(({ treaty }) => treaty?.status === status).length;
  const [trade, alliances] = [count('trade'), count('alliance')];
  const signed = [
    trade > 0 && (trade === 1 ? 'one agreement on trade' : `${trade} agreements on trade`),
    alliances > 0 && (alliances === 1 ? 'one alliance' : `${alliances} alliances`),
  ].filter((text) => text !== false);
  return [
    ...news.filter((report) => !isFarTreaty(report)).map(({ text }) => text),
    `The envoys of the great houses ride home with ${listed(signed)}.`,
  ];
}
