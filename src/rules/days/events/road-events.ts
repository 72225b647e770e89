/** What befalls the player between the settlements. */
import { LIVE_CHOICES } from '../../../data/events/live-choices';
import { ROAD_EVENT_TEXTS as TEXTS } from '../../../data/events/road-texts';
import { addMaterial, findMaterial } from '../../holdings/materials';
import { findTradeGood } from '../../holdings/prices';
import type { ChoiceContext, GameEvent } from '../../records/events';
import type { GameState } from '../../state';
import { IRON_SAND } from '../../world/panning';
import { pickEvent } from '../event-kit';
import { applyChanges } from './choices';
import { learn } from './lessons';

/** For every day on the road. */
const ROAD_EVENT_CHANCE = 0.12;
/**
 * Material id handed to gather, which passes it to addMaterial and findMaterial.
 */
const TAMAHAGANE = 'mat-tamahagane';
/**
 * Rolled only after a critical success at the streambed.
 */
const LOST_STEEL_CHANCE = 0.25;
/** A caravan pays a tenth over what a good is worth. */
const CARAVAN_MARKUP = 1.1;

/** Mon. Caravans have no use for game and hides. */
function caravanCargoValue(cargo: GameState['cargo']): number {
  // The markup is rounded up for each unit before multiplying. A good worth 25 sells at 28, so
  // three bring 84, where rounding the total would give 83. Ids that findTradeGood does not know
  // add nothing, and a negative quantity counts as zero.
  return Object.entries(cargo).reduce((sum, [id, quantity]) => {
    const good = findTradeGood(id);
    return sum + (good ? Math.ceil(CARAVAN_MARKUP * good.basePrice) * Math.max(0, quantity) : 0);
  }, 0);
}

/**
 * The value has to be summed before the goods are deleted, since the cargo itself is the source of
 * the sum.
 */
function sellCargo(state: GameState): number {
  const sum = caravanCargoValue(state.cargo);
  // Uses the same findTradeGood test as the valuation, so exactly the goods that were priced leave
  // the cargo and game or hides stay. Object.keys returns a separate array, so deleting inside the
  // loop skips nothing.
  for (const id of Object.keys(state.cargo)) if (findTradeGood(id)) delete state.cargo[id];
  state.coin += sum;
  return sum;
}

/** Into the satchel; returns it as "2× Iron-Sand". */
function gather(state: GameState, id: string, quantity: number): string {
  // Changes the satchel as well as returning text, so building a message with it twice would add
  // the material twice. An id without a known material falls back to the bare id in the text.
  addMaterial(state, id, quantity);
  return `${quantity}× ${findMaterial(id)?.name ?? id}`;
}

/**
 * Expects the text returned by gather, not a material id.
 */
const trueStart = (sand: string): string => `${sand} — the true start of any blade — goes into the satchel.`;

/**
 * The beggar weighs 1 and every other entry 2. The told templates write a plus before the
 * placeholder of a gain and nothing before that of a loss; a new entry should keep to this.
 */
export const ROAD_EVENTS: readonly GameEvent[] = [
  {
    id: 'wandering-swordsman',
    title: 'A Challenge on the Road',
    texts: TEXTS['wandering-swordsman'],
    weight: 2,
    choices: [
      {
        id: 'accept',
        label: 'Accept the duel',
        detail: 'Kenjutsu · risk of injury',
        check: { stat: 'kenjutsu', difficulty: 58 },
        consequences: {
          // A critical success earns 10 renown instead of 6. Only renown varies, so it uses a
          // placeholder while the honor is written out.
          success: ({ state, tier }) => ({
            story: 'You best the stranger under the open sky. Word spreads.',
            effects: applyChanges(state, {
              renown: tier === 'critical-success' ? 10 : 6,
              honor: 3,
              told: 'Renown +{renown}, Honor +3.',
            }),
          }),
          failure: { health: -12, told: 'Health {health}.' },
          disaster: { health: -22, told: 'Health {health}.' },
        },
      },
      {
        id: 'decline',
        label: 'Stand aside',
        detail: 'Honor −4',
        consequences: { done: { honor: -4, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'road-caravan',
    title: 'A Merchant Caravan',
    texts: TEXTS['road-caravan'],
    weight: 2,
    choices: [
      {
        id: 'sell-cargo',
        label: 'Sell your cargo on the spot',
        detail: 'A tenth over fair value — no haggling, no hauling',
        // Asks for value rather than mere cargo: a load of nothing but hides is worth 0 to the
        // caravan, and the choice stays closed.
        available: ({ cargo }) => caravanCargoValue(cargo) > 0,
        unavailableReason: 'You haul no goods.',
        consequences: { done: ({ state }) => ({ values: { sum: sellCargo(state) } }) },
      },
      {
        id: 'buy-supplies',
        label: 'Buy road provisions',
        detail: '100 mon · Health +25',
        price: 100,
        // Provisions are pointless at 100 health or more. The reason below speaks of both coin and
        // health because the price can rule the choice out too.
        available: ({ person }) => person.health < 100,
        unavailableReason: 'No coin to spare, or nothing to mend.',
        consequences: { done: { mon: -100, health: 25, told: 'Mon −100, Health +{health}.' } },
      },
      { id: 'trade-news', label: 'Trade news and move on', consequences: { done: {} } },
    ],
  },
  {
    id: 'road-stranded',
    title: 'A Cart in the Ford',
    texts: TEXTS['road-stranded'],
    weight: 2,
    choices: [
      {
        id: 'help-cart',
        label: 'Put your shoulder to it',
        detail: 'Constitution · Honor',
        check: LIVE_CHOICES['road-stranded/help-cart'],
        consequences: {
          // The reward is added directly to the purse and passed on in values, while applyChanges
          // reports only the honor.
          success: ({ state, rng }) => {
            const amount = rng.int(20, 60);
            state.coin += amount;
            return { values: { amount }, effects: applyChanges(state, { honor: 3, told: 'Honor +{honor}.' }) };
          },
          mixed: { honor: 2, told: 'Honor +{honor}.' },
          // There is no separate disaster entry, so this one serves both tiers: 12 health lost on
          // a disaster, 6 on a plain failure. The honor for trying is the same.
          failure: ({ state, tier }) => ({
            effects: applyChanges(state, {
              health: tier === 'disaster' ? -12 : -6,
              honor: 2,
              told: 'Health {health}, Honor +2 for trying.',
            }),
          }),
        },
      },
      {
        id: 'pass-ford',
        label: 'Wade past',
        detail: 'Honor −2',
        consequences: { done: { honor: -2, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'road-shrine',
    title: 'A Roadside Shrine',
    texts: TEXTS['road-shrine'],
    weight: 2,
    choices: [
      {
        id: 'make-offering',
        label: 'Leave an offering',
        detail: '25 mon · a blessing for the road',
        price: 25,
        unavailableReason: 'Your purse is too light to give.',
        consequences: {
          done: { mon: -25, honor: 2, health: 4, told: 'Mon −25, Honor +{honor}, Health +{health}.' },
        },
      },
      {
        id: 'rob-shrine',
        label: 'Empty the offering box',
        detail: 'Mon · Infamy — the kami see',
        consequences: {
          // The stolen sum reaches the player through values, so told covers only what the theft
          // costs in standing. Its infamy figure is written by hand and must match the change
          // below it.
          done: ({ state, rng }) => {
            const amount = rng.int(20, 80);
            state.coin += amount;
            const told = 'Infamy +4, Honor {honor}.';
            return { values: { amount }, effects: applyChanges(state, { infamy: 4, honor: -6, told }) };
          },
        },
      },
      { id: 'bow-pass', label: 'Bow and walk on', consequences: { done: {} } },
    ],
  },
  {
    id: 'road-wounded-talvo',
    title: 'A Wounded Talvo',
    texts: TEXTS['road-wounded-talvo'],
    weight: 2,
    choices: [
      {
        id: 'tend-wound',
        label: 'Tend the wound',
        detail: 'Learning · Honor',
        check: LIVE_CHOICES['road-wounded-talvo/tend-wound'],
        consequences: {
          // The honor is applied first but told last. learn returns undefined when the 60 points
          // do not complete a skill point, and then the honor text stands alone, with no banking
          // message.
          success: (turn) => {
            const changed = applyChanges(turn.state, { honor: 4, told: 'Honor +{honor}.' });
            const learned = learn(turn, 'kenjutsu', 60);
            return { effects: learned ? `${learned} ${changed}` : changed };
          },
          mixed: { honor: 3, told: 'Honor +{honor}.' },
          failure: { honor: 2, told: 'Honor +{honor}.' },
        },
      },
      {
        id: 'rob-talvo',
        label: 'Take what he cannot keep',
        detail: 'Mon · Infamy',
        consequences: {
          done: ({ state, rng }) => {
            const amount = rng.int(30, 90);
            state.coin += amount;
            // Here the sum is written directly into the effects, so the outcome returns no values
            // for it.
            const told = `${amount} mon. Infamy +5, Honor {honor}.`;
            return { effects: applyChanges(state, { infamy: 5, honor: -6, told }) };
          },
        },
      },
      { id: 'leave-talvo', label: 'Leave him the road', consequences: { done: {} } },
    ],
  },
  {
    id: 'road-weather',
    title: 'A Squall off the Mountains',
    texts: TEXTS['road-weather'],
    weight: 2,
    choices: [
      {
        id: 'push-on',
        label: 'Push on through it',
        detail: 'Constitution',
        check: { stat: 'constitution', difficulty: 50 },
        consequences: {
          mixed: { health: -4, told: 'Health {health}.' },
          failure: { health: -8, told: 'Health {health}.' },
          disaster: { health: -14, told: 'Health {health}.' },
        },
      },
      {
        id: 'shelter',
        label: 'Take shelter and wait',
        consequences: { done: { health: 2, told: 'Health +{health}.' } },
      },
    ],
  },
  {
    id: 'road-streambed',
    title: 'A Mountain Stream',
    texts: TEXTS['road-streambed'],
    weight: 2,
    choices: [
      {
        id: 'pan-sand',
        label: 'Pan the streambed',
        detail: 'Constitution · rare smithing material — a cold, wet afternoon',
        check: LIVE_CHOICES['road-streambed/pan-sand'],
        consequences: {
          'critical-success': ({ state, rng }) => {
            // Both measures of sand are gathered before the roll for steel, so they are kept
            // whichever way it falls.
            const sand = gather(state, IRON_SAND, 2);
            // Three times in four the find ends here with the sand alone.
            if (!rng.chance(LOST_STEEL_CHANCE)) return { effects: trueStart(sand) };
            // The steel enters the satchel while this text is being built, through the gather call
            // inside the template. The separate end key marks the rarer find.
            return { end: 'steel', effects: `${sand} and ${gather(state, TAMAHAGANE, 1)} in the satchel.` };
          },
          // An ordinary success gives one or two measures and never steel; a mixed result gives
          // exactly one.
          success: ({ state, rng }) => ({ effects: trueStart(gather(state, IRON_SAND, rng.int(1, 2))) }),
          mixed: ({ state }) => ({ effects: `${gather(state, IRON_SAND, 1)} in the satchel.` }),
          failure: { health: -4, told: 'Health {health}.' },
          disaster: { health: -8, told: 'Health {health}.' },
        },
      },
      { id: 'pass-stream', label: 'Cross and move on', consequences: { done: {} } },
    ],
  },
  {
    id: 'road-beggar',
    title: 'A Beggar at the Crossroads',
    texts: TEXTS['road-beggar'],
    weight: 1,
    choices: [
      {
        id: 'give-alms',
        label: 'Give alms',
        detail: '10 mon · Honor',
        price: 10,
        unavailableReason: 'You have nothing to give.',
        consequences: { done: { mon: -10, honor: 1, told: 'Honor +{honor}.' } },
      },
      { id: 'pass-beggar', label: 'Pass by', consequences: { done: {} } },
    ],
  },
];

/** Nobody off the road takes a draw. */
export function pickRoadEvent(context: ChoiceContext): GameEvent | null {
  // The two conditions are ordered on purpose: off the world map the chance is not evaluated, so
  // the random sequence stays untouched. On the road, a failed 12% roll returns null before
  // pickEvent is reached. Over ten such days, the odds of at least one successful roll are about
  // 72%.
  if (context.state.scene !== 'worldmap' || !context.rng.chance(ROAD_EVENT_CHANCE)) return null;
  return pickEvent(ROAD_EVENTS, context);
}
