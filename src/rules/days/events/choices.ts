/** Choosing: whether a choice is open, and what comes of it. */
import { LODGER_TEXTS } from '../../../data/events/lodger-texts';
import { MORE_FESTIVAL_TEXTS } from '../../../data/events/more-festival-texts';
import { MORE_ROAD_TEXTS } from '../../../data/events/more-road-texts';
import { MORE_VILLAGE_TEXTS } from '../../../data/events/more-village-texts';
import { addInfamy } from '../../crime/crime-record';
import { adjustClamped } from '../../people/person';
import type {
  Changes,
  ChoiceContext,
  ChoiceEnd,
  ChoiceOutcome,
  Consequence,
  Ending,
  EventChoice,
  GameEvent,
  MoreEventTexts,
  Turn,
  Wording,
} from '../../records/events';
import type { OutcomeTier } from '../../records/people';
import type { GameState } from '../../state';
import { eventCheck } from '../event-kit';
import { isHome, tellAfresh } from '../telling';

/** Where a tier has no consequence of its own. */
const MILDER_TIER: { readonly [tier in OutcomeTier]?: OutcomeTier } = {
  'critical-success': 'success',
  disaster: 'failure',
};

/**
 * Having exactly the price is enough: with a price of 100, 99 mon close the choice and 100 open
 * it. The price is only compared here; the mon are taken by the consequence.
 */
export function isChoiceOpen(state: GameState, { price = 0, available }: EventChoice): boolean {
  return state.coin >= price && (available?.(state) ?? true);
}

/**
 * An event id found in two of these tables would keep the later entry whole, not a mix of both.
 */
const MORE_TEXTS: Readonly<Record<string, MoreEventTexts>> = {
  ...MORE_FESTIVAL_TEXTS,
  ...MORE_VILLAGE_TEXTS,
  ...MORE_ROAD_TEXTS,
};

/** Whoever has no house here is told of none. */
const lodgerTexts = (state: GameState, eventId: string): MoreEventTexts | undefined =>
  isHome(state) && state.inside !== 'inn' ? undefined : LODGER_TEXTS[eventId];

/**
 * Lodger prompts replace the usual ones and are told under their own key; an empty list falls
 * through to the usual prompts.
 */
export function tellPrompt(state: GameState, { id, texts }: GameEvent): string {
  const asLodger = lodgerTexts(state, id)?.prompt;
  if (asLodger?.length) return tellAfresh(state, `${id}-lodger`, asLodger);
  return tellAfresh(state, id, [...texts.prompt, ...(MORE_TEXTS[id]?.prompt ?? [])]);
}

/** Changes the head and the purse, and returns what to tell of it. */
export function applyChanges(state: GameState, changes: Changes): string {
  // Costs are negative `mon`, and the purse has no floor here, so isChoiceOpen has to be asked
  // beforehand.
  const { mon = 0, infamy = 0, told = '' } = changes;
  state.coin += mon;
  if (infamy) addInfamy(state, infamy);
  // Holds what clamping let through, not what was asked: 5 honor for a head with 98 makes {honor}
  // read 2. Only these three names may stand in braces, as others would come out as "undefined".
  const made: Record<string, number> = {};
  for (const what of ['honor', 'renown', 'health'] as const) {
    made[what] = adjustClamped(state.person, what, changes[what] ?? 0);
  }
  return told.replace(/\{(\w+)\}/g, (_, what: string) => String(made[what]));
}

/** Draws for the check first, and then for what it brings. */
export function resolveChoice(context: ChoiceContext, event: GameEvent, choice: EventChoice): ChoiceOutcome {
  const check = choice.check && eventCheck(context, choice.check.stat, choice.check.difficulty);
  const tier = check?.tier ?? null;
  // The consequence runs before the ending is told, so the words are chosen with the state already
  // changed. It may name its own `end`; otherwise the tier decides, or 'done' where nothing was
  // checked.
  const {
    end = tier ?? 'done',
    values,
    story,
    effects = '',
  } = follow(consequenceOf(choice, tier), { ...context, event, tier });
  const told = tellEnding(context.state, event, choice, end, values);
  return { narration: story ? `${told} ${story}` : told, effects, ...(check && { check }) };
}

/**
 * A disaster without an entry takes that of failure, and a critical success that of success. Mixed
 * has no milder tier and then changes nothing.
 */
function consequenceOf({ consequences }: EventChoice, tier: OutcomeTier | null): Consequence {
  if (tier === null) return consequences.done ?? {};
  return consequences[tier] ?? consequences[MILDER_TIER[tier] ?? tier] ?? {};
}

function follow(consequence: Consequence, turn: Turn): Ending {
  return typeof consequence === 'function' ? consequence(turn) : { effects: applyChanges(turn.state, consequence) };
}

/** What ends alike is told alike, too: a master's success also in the words for any other. */
function tellEnding(
  state: GameState,
  event: GameEvent,
  choice: EventChoice,
  end: ChoiceEnd,
  values: Ending['values'],
): string {
  const asLodger = lodgerTexts(state, event.id)?.choices[choice.id];
  const wordingsOf = (one: ChoiceEnd): readonly Wording[] =>
    asLodger?.[one] ?? [
      ...(event.texts.choices[choice.id]?.[one] ?? []),
      ...(MORE_TEXTS[event.id]?.choices[choice.id]?.[one] ?? []),
    ];
  // The milder wordings join only where the ending has no consequence of its own. The path is then
  // the milder one as well, so both tiers are told under one key. An ending that is no tier, such
  // as 'done', finds nothing in MILDER_TIER.
  const milder = end in choice.consequences ? undefined : MILDER_TIER[end as OutcomeTier];
  const wordings = [...(milder ? wordingsOf(milder) : []), ...wordingsOf(end)];
  const path = `${event.id}/${choice.id}/${milder ?? end}`;
  if (wordings.length === 0) throw new Error(`no words for ${path}`);
  return tellAfresh(state, asLodger ? `${path}-lodger` : path, wordings, values);
}
