/** Challenges that a turn of events brings, with what rides on them; each by its event and choice. */
import type { NpcRole } from '../../rules/records/people';
import type { ArenaId } from './duel-arenas';

export interface ArrangedDuel {
  readonly title: string;
  readonly arena: ArenaId;
  /** Whether the challenger has brought wood instead of steel. */
  readonly withBokken: boolean;
  readonly foe: readonly [id: string, name: string, role: NpcRole, kenjutsu: number, age: number];
  readonly win: { readonly renown: number; readonly renownByRiposte: number; readonly honor: number };
  /** Added to renown. */
  readonly loss: number;
  readonly winLine: string;
  readonly loseLine: string;
}

export const ARRANGED_DUELS: Readonly<Record<string, ArrangedDuel>> = {
  'wandering-swordsman/accept': {
    title: 'A Challenge on the Road',
    arena: 'road',
    withBokken: true,
    foe: ['road-swordsman', 'The Wandering Swordsman', 'talvo', 58, 36],
    win: { renown: 6, renownByRiposte: 10, honor: 3 },
    loss: 0,
    winLine: 'You best the stranger under the open sky. Word spreads.',
    loseLine: 'He puts you in the road dust. You limp on.',
  },
  'duel-of-honour/accept-duel': {
    title: 'A Formal Challenge',
    arena: 'shrine',
    withBokken: false,
    foe: ['honour-challenger', 'The Challenger', 'samurai', 62, 30],
    win: { renown: 8, renownByRiposte: 12, honor: 4 },
    loss: -2,
    winLine: 'Before the assembled witnesses, you carry the day.',
    loseLine: 'He is the better blade, and everyone of note watched him prove it.',
  },
};
