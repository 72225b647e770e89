/** What reaches the player of the many things that happen in other people's lands on one day. */
import { ENVOY_NEWS, MARKET_RUMOURS, TOWN_RUMOURS } from '../../data/province/rumours';
import { seasonName } from '../base/calendar';
import { inWords, listed } from '../base/words';
import { tellAfresh } from '../days/telling';
import type { PoliticsReport, TownEvent } from '../records/province';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { factionName, playerFactionId } from './relations';

export interface Befallen {
  node: WorldNode;
  event: TownEvent;
  /** The line in the province's books. */
  report: string;
}

/** The order in which news is told. */
const TOWN_NEWS: readonly TownEvent[] = ['harvest-boon', 'poor-harvest', 'flood', 'fire'];
/** Of more places than these the rest is counted. */
const PLACES_NAMED = 4;

/** "Ina, Suwa, Ise and five other places" */
function places(names: readonly string[]): string {
  if (names.length <= PLACES_NAMED) return listed(names);
  const named = names.slice(0, PLACES_NAMED - 1);
  const others = names.length - named.length;
  return listed([...named, `${inWords(others)} other places`]);
}

/** The player's own settlements, and the one the player is in. */
export const isNear = (state: GameState, { villageId, lordId }: WorldNode): boolean =>
  villageId === state.currentVillageId || lordId === state.ownedFaction;

/** What befalls the player's own settlements, or the one the player is in, is told for itself. */
export function hearOfTowns(state: GameState, befallen: readonly Befallen[]): string[] {
  const far = befallen.filter(({ node }) => !isNear(state, node));
  const near = befallen.filter(({ node }) => isNear(state, node)).map(({ report }) => report);
  const season = seasonName(state.day);
  const [only] = far;
  if (!only) return near;
  if (far.length === 1) {
    const rumours = TOWN_RUMOURS[season][only.event];
    return [...near, tellAfresh(state, `rumour/${season}/${only.event}`, rumours, { place: only.node.name })];
  }
  const rumours = MARKET_RUMOURS[season];
  const opening = tellAfresh(
    state,
    `rumour/${season}`,
    rumours.map(({ opens }) => opens),
  );
  const says = rumours.find(({ opens }) => opens === opening)!.says;
  const talk = TOWN_NEWS.flatMap((event) => {
    const names = far.filter((each) => each.event === event).map(({ node }) => node.name);
    return names.length > 0 ? says[event].replace('{towns}', places(names)) : [];
  });
  return [...near, [opening, ...talk].join(' ')];
}

/** Friendships between other houses are counted, and a single one is named; wars, marches and whatever touches the player's banner are told in full. */
export function hearOfHouses(state: GameState, news: readonly PoliticsReport[]): string[] {
  const banner = playerFactionId(state);
  const isFarTreaty = ({ treaty }: PoliticsReport): boolean => !!treaty && !treaty.houses.includes(banner ?? '');
  const treaties = news.filter(isFarTreaty);
  const [first] = treaties;
  if (!first) return news.map(({ text }) => text);
  const count = (status: string): number => treaties.filter(({ treaty }) => treaty?.status === status).length;
  const [trade, alliances] = [count('trade'), count('alliance')];
  const pair = first.treaty!.houses.map((id) => factionName(state, id)).join(' and ');
  const only = `${trade > 0 ? 'an agreement on trade' : 'an alliance'} between ${pair}`;
  const signed = [
    trade > 0 && (trade === 1 ? 'one agreement on trade' : `${inWords(trade)} agreements on trade`),
    alliances > 0 && (alliances === 1 ? 'one alliance' : `${inWords(alliances)} alliances`),
  ].filter((text) => text !== false);
  return [
    ...news.filter((report) => !isFarTreaty(report)).map(({ text }) => text),
    tellAfresh(state, 'envoys', ENVOY_NEWS, { signed: treaties.length > 1 ? listed(signed) : only }),
  ];
}
