/** A full purse is noticed: what it could buy, in the words of whoever keeps the house where it is sold or talked about. */
import { HOMESTEAD_PLOT_VALUE } from '../../data/holdings/homestead-tiers';
import { BOOKS } from '../../data/people/training';
import { type Longing, PURSE_WORDS } from '../../data/venues/purse-words';
import { canAskNakodo } from '../family/go-between';
import { findItem } from '../holdings/equipment';
import { nextHomesteadTier } from '../holdings/homestead';
import { findHorse, ownsHorse } from '../holdings/horses';
import { buildingRefusal, PLOT_FAVOR } from '../holdings/land-deeds';
import { ruledDomain } from '../province/domain-record';
import { LEVY_COST, MIN_SIEGE_TROOPS } from '../province/muster';
import type { InteriorKind } from '../records/interior';
import type { GameState } from '../state';

/** Nobody is pressed to spend their last coin: this many times the price must be there. */
const AT_EASE = 2;

const isAtEase = ({ coin }: GameState, price: number): boolean => coin >= AT_EASE * price;

const lacksHorse = (state: GameState, id: string): boolean =>
  !ownsHorse(state, id) && isAtEase(state, findHorse(id)!.price);

const lacksItem = (state: GameState, id: string): boolean =>
  !state.inventory.includes(id) && isAtEase(state, findItem(id)!.price);

const couldBuildOnPlot = (state: GameState): boolean => !state.homestead && isAtEase(state, HOMESTEAD_PLOT_VALUE);

const LONGINGS: Readonly<Record<Longing, (state: GameState) => boolean>> = {
  packhorse: (state) => lacksHorse(state, 'packhorse'),
  ridingHorse: (state) => lacksHorse(state, 'riding-horse') && !ownsHorse(state, 'warhorse'),
  warhorse: (state) => lacksHorse(state, 'warhorse'),
  blade: (state) => lacksItem(state, 'masterwork-katana'),
  armour: (state) => lacksItem(state, 'o-yoroi'),
  shelf: (state) => BOOKS.some((book) => !state.books.includes(book.id) && isAtEase(state, book.price)),
  largerLoad: (state) =>
    lacksHorse(state, 'packhorse') &&
    !!state.villages[state.currentVillageId]?.structures.some(({ id }) => id === 'stable'),
  match: (state) => canAskNakodo(state).ok,
  oath: (state) => couldBuildOnPlot(state) && state.service.factionId === null && !ruledDomain(state),
  plot: (state) => couldBuildOnPlot(state) && state.service.factionId !== null && state.service.favor >= PLOT_FAVOR,
  roof: (state) => {
    const next = state.homestead && nextHomesteadTier(state.homestead);
    return !!next && buildingRefusal(state, next) === null;
  },
  spears: (state) =>
    state.service.factionId === null && state.levies === 0 && isAtEase(state, MIN_SIEGE_TROOPS * LEVY_COST),
};

const SPOKEN_OF: Partial<Record<InteriorKind, readonly Longing[]>> = {
  stable: ['packhorse', 'ridingHorse', 'warhorse'],
  blacksmith: ['blade', 'armour'],
  bookshop: ['shelf'],
  store: ['largerLoad'],
  inn: ['match', 'oath', 'plot', 'roof'],
  tavern: ['spears', 'oath', 'plot', 'roof'],
};

/** `turn` chooses among all that could be said; null when the head lacks nothing that is sold there, or the money. */
export function purseTalk(state: GameState, kind: InteriorKind, turn: number): string | null {
  const lines = (SPOKEN_OF[kind] ?? []).filter((id) => LONGINGS[id](state)).flatMap((id) => PURSE_WORDS[id]);
  return lines[turn % lines.length] ?? null;
}
