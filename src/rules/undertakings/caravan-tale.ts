/** How an escort is told: the road, the band behind it, each day, each attack, and the end. */
import {
  CARAVAN_COVER_LINES,
  CARAVAN_DIRECTION_PHRASES,
  CARAVAN_GROUNDS,
  CARAVAN_ORDER_LABELS,
  CARAVAN_ORDER_LINES,
  CARAVAN_SORTIE_LINES,
  type CaravanRole,
  SHELTERED_CAMP_HINT,
  type StrikeOutcome,
} from '../../data/undertakings/caravan';
import type { CaravanGroundId, CaravanSide } from '../../data/undertakings/caravan-road';
import {
  type CaravanDayResult,
  type CaravanState,
  type CaravanStrikeResult,
  type CaravanSummary,
  caravanBandSizeWords,
  caravanCoverOrders,
  caravanDayOrders,
  caravanGroundOptions,
  caravanScoutedDirection,
  caravanShadowLines,
} from './caravan';

export const CARAVAN_OPENINGS: Readonly<Record<CaravanRole, string>> = {
  command: 'Choose the ground, give the orders — and keep the shadow at bay.',
  guard: 'Walk the road watchful — a band is following, and it is growing bold.',
};

export interface CaravanChoice {
  /** What is chosen: `route:`, `order:` or `cover:` and the id. */
  value: string;
  label: string;
  hint: string;
  disabled?: boolean;
}

/**
 * Capitalises a leading "the " so that the label can stand alone on a choice; a label without that
 * article stays as it is. `dayLine` keeps the label unchanged because there it follows a dash.
 */
const named = (ground: CaravanGroundId): string => CARAVAN_GROUNDS[ground].label.replace(/^the /, 'The ');

/**
 * Empty once the journey is settled, because `caravanGroundOptions` then offers nothing.
 */
export const routeChoices = (state: CaravanState): CaravanChoice[] =>
  caravanGroundOptions(state).map((ground) => ({
    value: `route:${ground}`,
    label: named(ground),
    hint: CARAVAN_GROUNDS[ground].blurb,
  }));

/**
 * Refused orders stay in the list but are disabled, with the reason for the refusal in place of
 * the usual hint.
 */
export const orderChoices = (state: CaravanState): CaravanChoice[] =>
  caravanDayOrders(state).map(({ id, ok, why }) => {
    const { label, hint } = CARAVAN_ORDER_LABELS[id];
    // Camping at a post-station restores 3 vigor instead of 2, so it has a hint of its own. A
    // refusal still takes precedence over it.
    const usual = id === 'camp' && state.terrain === 'waystation' ? SHELTERED_CAMP_HINT : hint;
    return { value: `order:${id}`, label, hint: ok ? usual : why, disabled: !ok };
  });

export const coverChoices = ({ role }: CaravanState): CaravanChoice[] =>
  caravanCoverOrders(role).map(({ id, label, hint }) => ({ value: `cover:${id}`, label, hint }));

/** `day` counts from 0. */
export const dayLine = ({ stageCount }: CaravanState, day: number, ground: CaravanGroundId): string =>
  `Day ${Math.min(day + 1, stageCount)} of ${stageCount} — ${CARAVAN_GROUNDS[ground].label}`;

/**
 * The broken state is checked first because a scattered band may keep a strength of 1 and an old
 * count, which would otherwise be told as a living threat.
 */
export function bandLine({ band }: CaravanState): string {
  if (band.broken) return 'Scattered — the road behind is clear';
  if (!band.counted) return 'Their numbers: unknown';
  // `counted` stays true after one scouting while `intelDays` runs down, so this mark drops off
  // although the words go on following the band's present strength.
  const fresh = band.intelDays > 0 ? ' (fresh)' : '';
  return `${caravanBandSizeWords(band.strength)} — counted at their fires${fresh}`;
}

/** Chosen for the ear alone: `random` costs the game no chance. */
const anyOf = (lines: readonly string[], random: () => number): string => lines[Math.floor(random() * lines.length)]!;

/**
 * Expects the state after `giveCaravanOrder` and the result of that call. A night raid is told by
 * its outcome alone, since no shadow grows and no strike comes on that day.
 */
export function tellDay({ band }: CaravanState, day: CaravanDayResult, random = Math.random): string {
  if (day.sortie) {
    const { result, recovered, brokenNow } = day.sortie;
    const bales = recovered > 0 ? ` ${recovered} bales retaken.` : '';
    return `${CARAVAN_SORTIE_LINES[result]}${bales}${brokenNow ? ' The band is broken.' : ''}`;
  }
  const behind = band.broken
    ? 'The road behind is clear — the band is scattered.'
    : anyOf(caravanShadowLines(day.bold), random);
  return `${CARAVAN_ORDER_LINES[day.order]} ${behind}`;
}

/**
 * Adds at most one reason to a costly result. Haste is named before an empty side, so a strung-out
 * column that is overrun where nobody stood hears about the pushing alone.
 */
export function tellStrike(strike: CaravanStrikeResult, random = Math.random): string {
  const { band, strungOut, coverHeld, brokenNow } = strike;
  const isCostly = band === 'scrap' || band === 'overrun';
  let line = anyOf(CARAVAN_COVER_LINES[band], random);
  if (isCostly && strungOut) line += ' Pushing left the column strung out.';
  else if (band === 'overrun' && coverHeld === 0) line += ' No one stood where they came.';
  return brokenNow ? `${line} What is left of them scatters for good.` : line;
}

/** What stands over the road while it is fought for. */
export interface CaravanNews {
  glyph: string;
  heading: string;
  line: string;
  isRed: boolean;
}

const attackWords = (isProbe: boolean): string => (isProbe ? 'They test the train!' : 'The shadow comes in strength!');

/**
 * Told while the strike still waits for a cover, so the direction is given away only under fresh
 * intel. Without an open strike it would read as a full attack with no intel.
 */
export function alarmNews(state: CaravanState): CaravanNews {
  const from = caravanScoutedDirection(state);
  return {
    glyph: '襲',
    heading: attackWords(state.strike?.probe === true),
    line: from
      ? `Your scouts read them — they come ${CARAVAN_DIRECTION_PHRASES[from]}.`
      : 'No fresh intel — read the ground and stand somewhere.',
    isRed: true,
  };
}

const OUTCOMES: Readonly<Record<StrikeOutcome, readonly [heading: string, line: string]>> = {
  clean: ['Repelled clean', 'Met in strength; a man of theirs stays in the dust.'],
  driven: ['Driven off', 'A scuffle at the carts; they pull back thinner.'],
  scrap: ['A bloody scrap', 'They reached the wagons — and they are still out there.'],
  overrun: ['Overrun', 'The train scatters; they ride off loaded, and word spreads.'],
};
const PLACES: Readonly<Record<CaravanSide, string>> = { van: 'ahead', flank: 'at the treeline', rear: 'at the rear' };

/** While the blades are still in the air. */
export const chargeNews = ({ dir, probe }: CaravanStrikeResult): CaravanNews => ({
  glyph: '襲',
  heading: attackWords(probe),
  line: `They come ${CARAVAN_DIRECTION_PHRASES[dir]}.`,
  isRed: true,
});

/**
 * `strength` is the number that attacked, not what is left of the band: a probe from a band of 5
 * is told as 3.
 */
export function clashNews({ band, dir, strength }: CaravanStrikeResult): CaravanNews {
  const [heading, line] = OUTCOMES[band];
  return {
    glyph: band === 'clean' ? '勝' : '刃',
    heading: `${heading} — ${caravanBandSizeWords(strength)} ${PLACES[dir]}`,
    line,
    isRed: band === 'scrap' || band === 'overrun',
  };
}

/** The first paragraphs of the result. */
export function tellJourney({ arrived, cargo, slack, bandBroken }: CaravanSummary): string[] {
  if (!arrived) return ['The train is lost on the road.'];
  // One day of slack reads "and 1 day in hand"; none reads ", not a day to spare", which brings
  // its own comma because no "and" leads into it.
  const days = slack > 0 ? ` and ${slack} ${slack === 1 ? 'day' : 'days'} in hand` : ', not a day to spare';
  const lines = [`The train comes in with ${cargo} of 100 cargo${days}.`];
  if (bandBroken) lines.push('The band that shadowed you is broken — the road behind is clear.');
  return lines;
}
