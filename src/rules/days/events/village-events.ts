/** What a new season can bring to the player's door. */
import { LIVE_CHOICES } from '../../../data/events/live-choices';
import { VILLAGE_EVENT_TEXTS as TEXTS } from '../../../data/events/village-texts';
import { ENERGY_COSTS } from '../../../data/holdings/energy-costs';
import { seasonName } from '../../base/calendar';
import { livingChildren, livingSpouse } from '../../family/household';
import { energyCost, hasEnergy, spendEnergy } from '../../holdings/energy';
import type { Ending, GameEvent, Turn } from '../../records/events';
import type { SkillKey } from '../../records/people';
import type { GameState } from '../../state';
import { TIER_ADVERBS, warmVillage } from '../event-kit';
import { applyChanges } from './choices';
import { learn } from './lessons';

/**
 * Serves as both the price of the two paid lessons and the sum payForLesson deducts. Their details
 * and reasons spell out 150 by hand.
 */
const LESSON_PRICE = 150;
/**
 * Upper limit of what a half-successful talk with the moneylender costs, in mon.
 */
const MOST_COMPROMISE = 60;

/**
 * Checks energy only; the mon is covered by the price on each choice. It asks for the same
 * energyCost('lesson') that payForLesson spends, so the two cannot drift apart.
 */
const canTakeLesson = (state: GameState): boolean => hasEnergy(state, energyCost('lesson'));

/**
 * Shared by the sword and the classics lessons, which differ only in the skill and in the sentence
 * used when no point is gained.
 */
function payForLesson(turn: Turn, skill: SkillKey, banked: string): Ending {
  spendEnergy(turn.state, energyCost('lesson'));
  // The 90 points are added even if they do not complete a skill point; learn then returns
  // undefined and the banked sentence takes its place.
  const learned = learn(turn, skill, 90) ?? banked;
  turn.state.coin -= LESSON_PRICE;
  return { effects: `${learned} Mon −${LESSON_PRICE}.` };
}

/** To thieves and moneylenders, who may draw blood as well. */
function loseMon({ state }: Turn, lost: number, hurt = 0): Ending {
  // Health is mentioned only when blood was drawn. The mon figure is written in directly, while
  // {health} is left for applyChanges to fill.
  const told = hurt > 0 ? `Mon −${lost}, Health {health}.` : `Mon −${lost}.`;
  // Callers pass losses as positive numbers, and the signs are turned here. A negative argument
  // would pay the player.
  return { effects: applyChanges(state, { mon: -lost, health: -hurt, told }) };
}

/**
 * Rounds down to whole mon: 15% of 430 is 64.5, so 64 are lost. The share is taken of the purse as
 * it stands at the moment of the call.
 */
const shareOfPurse = ({ state }: Turn, share: number): number => Math.floor(state.coin * share);

/**
 * An entry without eligible sets no condition of its own. The family matter carries the highest
 * weight, 3, while the windfall and the omen carry 1.
 */
export const VILLAGE_EVENTS: readonly GameEvent[] = [
  {
    id: 'province-fever',
    title: 'A Fever in the Province',
    texts: TEXTS['province-fever'],
    // Spares a head who is already weak, but does not make the fever harmless: a disaster costs 28
    // health, more than the 25 needed to be eligible. The kills field names the cause for that
    // case.
    eligible: ({ person }) => person.health >= 25,
    weight: 2,
    kills: 'illness',
    choices: [
      {
        id: 'healer',
        label: 'Send for a healer',
        detail: '100 mon',
        price: 100,
        unavailableReason: 'You lack the mon for a healer.',
        consequences: { done: { mon: -100, health: 6, told: 'Mon −100, Health +{health}.' } },
      },
      {
        id: 'ride-out',
        label: 'Ride it out',
        detail: 'Constitution · risk',
        check: { stat: 'constitution', difficulty: 55 },
        consequences: {
          mixed: { health: -6, told: 'Health {health}.' },
          failure: { health: -16, told: 'Health {health}.' },
          disaster: { health: -28, told: 'Health {health}.' },
        },
      },
    ],
  },
  {
    id: 'rivals-insult',
    title: "A Rival's Insult",
    texts: TEXTS['rivals-insult'],
    weight: 2,
    choices: [
      {
        id: 'answer-with-steel',
        label: 'Answer with steel',
        detail: 'Kenjutsu · high stakes',
        check: LIVE_CHOICES['rivals-insult/answer-with-steel'],
        consequences: {
          success: { renown: 9, honor: 5, told: 'Renown +{renown}, Honor +5.' },
          mixed: { honor: 1, told: 'Honor +1.' },
          failure: { health: -14, honor: -3, told: 'Health {health}, Honor −3.' },
          disaster: { health: -25, honor: -3, told: 'Health {health}, Honor −3.' },
        },
      },
      {
        id: 'swallow-it',
        label: 'Swallow the insult',
        detail: 'Honor −6',
        consequences: { done: { honor: -6, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'duel-of-honour',
    title: 'A Formal Challenge',
    texts: TEXTS['duel-of-honour'],
    // Only a head with some name draws a formal challenge. At the minimum of 12, declining still
    // leaves 8 renown after the loss of 4.
    eligible: ({ person }) => person.renown >= 12,
    weight: 2,
    choices: [
      {
        id: 'accept-duel',
        label: 'Accept the duel',
        detail: 'Kenjutsu · renown rides on it',
        check: { stat: 'kenjutsu', difficulty: 62 },
        consequences: {
          // The tier supplies both the adverb in the story and the size of the reward, 12 renown
          // for a critical success and 8 otherwise. It can be asserted because this choice has a
          // check.
          success: ({ state, tier }) => ({
            story: `Before the assembled witnesses you carry the day ${TIER_ADVERBS[tier!]}.`,
            effects: applyChanges(state, {
              renown: tier === 'critical-success' ? 12 : 8,
              honor: 4,
              told: 'Renown +{renown}, Honor +4.',
            }),
          }),
          mixed: { renown: 2, told: 'Renown +{renown}.' },
          failure: { health: -14, renown: -2, told: 'Health {health}, Renown −2.' },
          disaster: { health: -24, renown: -2, told: 'Health {health}, Renown −2.' },
        },
      },
      {
        id: 'decline-duel',
        label: 'Decline the challenge',
        detail: 'Honor −8 · Renown −4',
        consequences: { done: { honor: -8, renown: -4, told: 'Honor {honor}, Renown {renown}.' } },
      },
    ],
  },
  {
    id: 'wandering-teacher',
    title: 'A Wandering Teacher',
    texts: TEXTS['wandering-teacher'],
    weight: 2,
    choices: [
      {
        id: 'pay-sword',
        label: 'Pay for sword instruction',
        detail: `150 mon · ${ENERGY_COSTS.lesson} energy · Kenjutsu`,
        price: LESSON_PRICE,
        available: canTakeLesson,
        unavailableReason: 'His lessons take 150 mon — and the vigor to sweat for them.',
        consequences: {
          // The whole outcome is delegated, so energy, experience and mon are settled in one place
          // for both paid lessons.
          done: (turn) => payForLesson(turn, 'kenjutsu', 'The lessons bank toward your next advance.'),
        },
      },
      {
        id: 'pay-letters',
        label: 'Pay for lessons in the classics',
        detail: `150 mon · ${ENERGY_COSTS.lesson} energy · Learning`,
        price: LESSON_PRICE,
        available: canTakeLesson,
        unavailableReason: 'His lessons take 150 mon — and the vigor to study.',
        consequences: { done: (turn) => payForLesson(turn, 'learning', 'The study banks toward your next advance.') },
      },
      {
        id: 'impress-him',
        label: 'Ask to earn the teaching',
        detail: 'Charisma · free if it lands',
        check: LIVE_CHOICES['wandering-teacher/impress-him'],
        consequences: {
          // Earning the lesson yields 70 points against the 90 of a paid one, and costs neither
          // mon nor energy.
          success: (turn) => ({
            effects: learn(turn, 'kenjutsu', 70) ?? 'The lessons bank toward your next advance.',
          }),
        },
      },
    ],
  },
  {
    id: 'family-matter',
    title: 'A Family Matter',
    texts: TEXTS['family-matter'],
    // A living spouse or a single living child is enough; a head with neither has no family to
    // bring the debt.
    eligible: (state) => livingSpouse(state) !== null || livingChildren(state).length > 0,
    weight: 3,
    choices: [
      {
        id: 'pay-debt',
        label: 'Pay the debt quietly',
        detail: '150 mon · Honor',
        price: 150,
        unavailableReason: 'You cannot cover 150 mon.',
        consequences: { done: { mon: -150, honor: 4, told: 'Mon −150, Honor +{honor}.' } },
      },
      {
        id: 'negotiate',
        label: 'Talk the moneylender down',
        detail: 'Politics',
        check: LIVE_CHOICES['family-matter/negotiate'],
        consequences: {
          success: { honor: 3, told: 'Honor +3.' },
          // Takes 60 mon or whatever is left, so the purse cannot go below zero: with 45 mon the
          // loss is 45, with 500 it is 60.
          mixed: (turn) => loseMon(turn, Math.min(turn.state.coin, MOST_COMPROMISE)),
          failure: { honor: -4, told: 'Honor {honor}.' },
        },
      },
      {
        id: 'turn-them-away',
        label: 'Turn them away',
        detail: 'Honor −5',
        consequences: { done: { honor: -5, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'windfall',
    title: 'A Purse in the Road',
    texts: TEXTS.windfall,
    weight: 1,
    choices: [
      {
        id: 'keep-it',
        label: 'Pocket it and walk on',
        detail: 'Mon · Honor −2',
        consequences: {
          // The amount goes into values for the texts, and the effects mention only the honor
          // lost.
          done: ({ state, rng }) => {
            const amount = rng.int(80, 240);
            state.coin += amount;
            return { values: { amount }, effects: applyChanges(state, { honor: -2, told: 'Honor {honor}.' }) };
          },
        },
      },
      {
        id: 'seek-owner',
        label: 'Seek out the owner',
        detail: 'Charisma · Honor',
        check: { stat: 'charisma', difficulty: 45 },
        consequences: {
          // The finder's reward, 30 to 90 mon, is well below the 80 to 240 of keeping the purse;
          // the difference is made up in honor, +4 against −2.
          success: ({ state, rng }) => {
            const amount = rng.int(30, 90);
            state.coin += amount;
            return { values: { amount }, effects: applyChanges(state, { honor: 4, told: 'Honor +{honor}.' }) };
          },
          mixed: { honor: 2, told: 'Honor +{honor}.' },
          failure: { honor: 2, told: 'Honor +{honor}.' },
        },
      },
    ],
  },
  {
    id: 'night-robbery',
    title: 'Thieves in the Night',
    texts: TEXTS['night-robbery'],
    // Thieves come only for a purse worth the trouble. The floor also keeps the percentage losses
    // noticeable: at 400 mon they run from 20 for a mixed fight to 80 for a disaster.
    eligible: ({ coin }) => coin >= 400,
    weight: 2,
    choices: [
      {
        id: 'fight-thieves',
        label: 'Take up your sword',
        detail: 'Kenjutsu · the purse rides on it',
        check: LIVE_CHOICES['night-robbery/fight-thieves'],
        consequences: {
          success: { renown: 2, told: 'Renown +{renown}.' },
          // Fighting can turn out cheaper or dearer than lying still, which costs a flat tenth. A
          // mixed result loses 5%, a failure 15% and a disaster 20%, the last two with 6 and 10
          // health on top.
          mixed: (turn) => loseMon(turn, shareOfPurse(turn, 0.05)),
          failure: (turn) => loseMon(turn, shareOfPurse(turn, 0.15), 6),
          disaster: (turn) => loseMon(turn, shareOfPurse(turn, 0.2), 10),
        },
      },
      {
        id: 'let-them',
        label: 'Lie still and let them work',
        detail: 'Lose a tenth of the purse',
        consequences: {
          // No third argument, so hurt stays 0 and the text leaves health out.
          done: (turn) => loseMon(turn, shareOfPurse(turn, 0.1)),
        },
      },
    ],
  },
  {
    id: 'village-fire',
    title: 'Fire in the Village',
    texts: TEXTS['village-fire'],
    // The fire needs neighbours to help, so it is limited to the village scene.
    eligible: ({ scene }) => scene === 'village',
    weight: 2,
    choices: [
      {
        id: 'join-line',
        label: 'Join the bucket line',
        detail: 'Constitution · the village watches',
        check: LIVE_CHOICES['village-fire/join-line'],
        consequences: {
          success: ({ state }) => {
            // The warming is not part of the changes and applyChanges knows nothing of it, so told
            // has to mention it in words.
            warmVillage(state, 3);
            const told = 'Honor +5, Renown +{renown}, and every neighbour warms to you.';
            return { effects: applyChanges(state, { honor: 5, renown: 3, told }) };
          },
          // The bonds warm by 2 here, though the text reports only the honor.
          mixed: ({ state }) => {
            warmVillage(state, 2);
            return { effects: applyChanges(state, { honor: 3, told: 'Honor +3.' }) };
          },
          failure: ({ state, tier }) => {
            warmVillage(state, 1);
            // Covers failure and disaster together: 8 health lost, or 14 on a disaster. The
            // village warms by 1 in both cases, because the head did turn out.
            const health = tier === 'disaster' ? -14 : -8;
            return {
              effects: applyChanges(state, { health, honor: 2, told: 'Health {health}, Honor +2 for the trying.' }),
            };
          },
        },
      },
      {
        id: 'watch-fire',
        label: 'Guard your own gate',
        detail: 'Honor −4',
        consequences: { done: { honor: -4, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'winter-famine',
    title: 'A Hungry Winter',
    texts: TEXTS['winter-famine'],
    // The season is worked out from the running day, so the famine needs no state of its own.
    eligible: ({ day }) => seasonName(day) === 'Winter',
    weight: 2,
    choices: [
      {
        id: 'give-rice',
        label: 'Open your rice stores',
        detail: '1 bale of rice cargo · Honor',
        // A good that is not carried may have no key at all, hence the fallback to 0.
        available: ({ cargo }) => (cargo['trade-rice'] ?? 0) > 0,
        unavailableReason: 'You haul no rice.',
        consequences: {
          done: ({ state }) => {
            // The last bale removes the key instead of storing a zero: 3 bales become 2, while 1
            // bale leaves no rice entry. This matches sellCargo on the road, which also deletes
            // what is gone.
            const left = (state.cargo['trade-rice'] ?? 0) - 1;
            if (left > 0) state.cargo['trade-rice'] = left;
            else delete state.cargo['trade-rice'];
            warmVillage(state, 3);
            return {
              effects: applyChanges(state, { honor: 5, told: 'Honor +{honor}, and the village warms to you.' }),
            };
          },
        },
      },
      {
        id: 'give-mon',
        label: 'Give coin for grain',
        detail: '150 mon · Honor',
        price: 150,
        unavailableReason: 'Your purse cannot spare 150 mon.',
        consequences: {
          // Coin warms the village by 2 where rice gives 3, and earns 4 honor instead of 5. The
          // 150 mon is taken here through the changes and must match the price.
          done: ({ state }) => {
            warmVillage(state, 2);
            return { effects: applyChanges(state, { mon: -150, honor: 4, told: 'Mon −150, Honor +{honor}.' }) };
          },
        },
      },
      {
        id: 'shut-gate',
        label: 'A hard winter keeps its own',
        detail: 'Honor −5',
        consequences: { done: { honor: -5, told: 'Honor {honor}.' } },
      },
    ],
  },
  {
    id: 'omen',
    title: 'An Omen in the Sky',
    texts: TEXTS.omen,
    weight: 1,
    choices: [
      {
        id: 'consult-monk',
        label: "Pay for the monk's reading",
        detail: '50 mon · Learning',
        price: 50,
        unavailableReason: 'The reading asks a 50 mon offering.',
        consequences: {
          // The lesson comes first in the text and is left out if the 40 points complete no skill
          // point. The mon and honor are applied either way, as applyChanges runs before the text
          // is chosen.
          done: (turn) => {
            const learned = learn(turn, 'learning', 40);
            const changed = applyChanges(turn.state, { mon: -50, honor: 2, told: 'Mon −50, Honor +{honor}.' });
            return { effects: learned ? `${learned} ${changed}` : changed };
          },
        },
      },
      {
        id: 'read-yourself',
        label: 'Read the sky yourself',
        detail: 'Learning',
        check: { stat: 'learning', difficulty: 55 },
        consequences: {
          success: { renown: 3, told: 'Renown +{renown}.' },
          disaster: { honor: -3, told: 'Honor {honor}.' },
        },
      },
      { id: 'ignore-omen', label: 'Stars are stars', consequences: { done: {} } },
    ],
  },
];
