/** How a house receives the player: what stands behind whoever keeps it, in which light, and what they do there. */
import type { InteriorKind } from '../../rules/records/interior';

/**
 * Holds only what is fixed for a kind of room; the keeper's name comes from elsewhere and is put
 * before `keeps`. That is why those words have neither a capital nor a full stop: a name and
 * "keeps the store" make one phrase. Not all of them have a verb, as "master of the hall" shows,
 * so the joining text must suit both sorts. `picture` is a plain string, so a misspelt name gets
 * past the compiler. A greater `right` moves a thing to the left, and a greater `bottom` moves it
 * up.
 */
export interface Reception {
  /** Follows the keeper's name. */
  readonly keeps: string;
  /**
   * Nothing in the type ties this to `glow`. In `RECEPTIONS` the `fire` and `candle` rooms give a
   * `glow`, while the `day` and `lamp` rooms leave it out, so code that reads it has to manage
   * without one, even where a lamp is burning. Where it is given, it is a distance of its own and
   * does not follow the furniture: the forge picture stands at `right: 270` and its glow at 336,
   * which is 66 pixels further left. If the forge is moved, the glow has to be moved by the same
   * amount.
   */
  readonly light: 'day' | 'lamp' | 'candle' | 'fire';
  /** Pixels from the right edge to whatever gives the light. */
  readonly glow?: number;
  /** Furniture of the room; `right` and `bottom` in pixels from the edges of the picture. The first stands at the back. */
  readonly things: readonly { readonly picture: string; readonly right: number; readonly bottom: number }[];
}

/**
 * The record type demands an entry for every `InteriorKind`, so a new kind of room does not
 * compile until it is furnished here. Depth goes by the order of `things`, not by `bottom`: in the
 * manor the screen comes first with 30, and the sword stand after it with 34. Changing the order
 * changes what covers what. In the tavern the cask at `right: 350` stands 160 pixels left of the
 * low table at 190. A negative `right`, as for the bookshelf at -376, reaches past the right edge.
 * The manor has `banner-3q` twice, so a picture's name cannot serve as a unique key.
 */
export const RECEPTIONS: Readonly<Record<InteriorKind, Reception>> = {
  store: {
    keeps: 'keeps the store',
    light: 'day',
    things: [
      { picture: 'goods-3q-store', right: 116, bottom: 30 },
      { picture: 'shelf-3q-store', right: 40, bottom: 30 },
      { picture: 'ricetub-3q', right: 392, bottom: 8 },
    ],
  },
  blacksmith: {
    keeps: 'keeps the forge',
    light: 'fire',
    glow: 336,
    things: [
      { picture: 'rack-3q', right: 30, bottom: 34 },
      { picture: 'forge-3q', right: 270, bottom: 16 },
      { picture: 'anvil-3q', right: 196, bottom: 10 },
    ],
  },
  bookshop: {
    keeps: 'keeps the books',
    light: 'day',
    things: [
      { picture: 'bookshelf-3q', right: -376, bottom: 34 },
      { picture: 'writingdesk-3q', right: 26, bottom: 4 },
    ],
  },
  stable: {
    keeps: 'keeps the stable',
    light: 'day',
    things: [
      { picture: 'horse-0', right: 22, bottom: 22 },
      { picture: 'stallrail-3q', right: -50, bottom: 4 },
    ],
  },
  inn: {
    keeps: 'keeps the inn',
    light: 'lamp',
    things: [
      { picture: 'luggage-3q', right: 250, bottom: 14 },
      { picture: 'futon-3q', right: 110, bottom: 6 },
      { picture: 'andon-3q', right: 40, bottom: 8 },
    ],
  },
  tavern: {
    keeps: 'keeps the tavern',
    light: 'lamp',
    things: [
      { picture: 'sakeshelf-3q', right: 110, bottom: 44 },
      { picture: 'cask-3q', right: 350, bottom: 20 },
      { picture: 'lowtable-3q-tavern', right: 190, bottom: 2 },
      { picture: 'andon-3q', right: 40, bottom: 8 },
    ],
  },
  shrine: {
    keeps: 'keeps the shrine',
    light: 'candle',
    glow: 72,
    things: [
      { picture: 'altar-3q-shrine', right: -62, bottom: 34 },
      { picture: 'offering-3q', right: 24, bottom: 2 },
    ],
  },
  dojo: {
    keeps: 'master of the hall',
    light: 'day',
    things: [
      { picture: 'rack-3q-dojo', right: 110, bottom: 32 },
      { picture: 'armorstand-3q', right: 384, bottom: 14 },
      { picture: 'spearrack-3q', right: 24, bottom: 12 },
    ],
  },
  manor: {
    keeps: 'holds the hall',
    light: 'day',
    things: [
      { picture: 'screen-3q-manor', right: 330, bottom: 30 },
      { picture: 'katanakake-3q', right: 250, bottom: 34 },
      { picture: 'bonsai-3q', right: 190, bottom: 28 },
      { picture: 'banner-3q', right: 130, bottom: 16 },
      { picture: 'banner-3q', right: 40, bottom: 16 },
    ],
  },
  house: {
    keeps: 'is at home',
    light: 'day',
    things: [
      { picture: 'armorstand-3q', right: 60, bottom: 14 },
      { picture: 'katanakake-3q', right: 170, bottom: 20 },
      { picture: 'chest-3q', right: 270, bottom: 12 },
    ],
  },
};
