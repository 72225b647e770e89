/** The notice board of a settlement: two requests each season, the same for everybody who reads it. */
import { TRADE_GOODS } from '../../data/holdings/trade-goods';
import { LATER_OUTLAW_NAMES, OUTLAW_NAMES } from '../../data/undertakings/quests';
import { seasonSerial } from '../base/calendar';
import { hashWithSeed, makeSeededRng, type Rng, round } from '../base/rng';
import type { NpcRole } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { Village, WorldNode } from '../records/world';
import type { GameState } from '../state';
import { nodeOf, travelDaysBetween } from '../world/places';
import { GROWN_ENOUGH, isKnownQuest, newQuest, wantedNow } from './quests';

/**
 * Kinds are drawn without being put back, so this must not exceed the number of `BOARD_KINDS`.
 */
const OFFERS = 2;
/**
 * The order counts: the draw picks by position, so moving a kind changes the boards that existing
 * seeds give.
 */
const BOARD_KINDS = ['deliver-letter', 'escort-pilgrim', 'gather-goods', 'bounty-outlaw'] as const;
type BoardKind = (typeof BOARD_KINDS)[number];

/** What every household and every store can use. */
const BOARD_GOODS = TRADE_GOODS.slice(0, 5);
/** What a buyer in need pays for goods, against their worth. */
const GOODS_PREMIUM = 1.9;
const OUTLAW_HEALTH = 80;

/**
 * Builds the board afresh on each call and stores nothing. A settlement missing from
 * `state.villages` has an empty board.
 */
export function villageQuestOffers(state: GameState): Quest[] {
  const village = state.villages[state.currentVillageId];
  if (!village) return [];
  const season = seasonSerial(state.day);
  // Settlement, season and game seed fix the start of the draws; the day within the season does
  // not matter. Both offers share this generator, so a draw added to the first shifts the second.
  const rng = makeSeededRng(hashWithSeed(`quests:${village.id}:${season}`, state.seed));
  const pool: BoardKind[] = [...BOARD_KINDS];
  const offers: Quest[] = [];
  for (let index = 0; index < OFFERS; index++) {
    // Taking the kind out of the pool keeps the two offers different. Draws of 2 and 2 give
    // `gather-goods`, then `bounty-outlaw`, which has moved up into the gap.
    const [kind] = pool.splice(rng.int(0, pool.length - 1), 1);
    const offer = makeVillageQuest(state, village, kind!, `q-${village.id}-${season}-${index}`, rng);
    // Without another settlement, letters, pilgrims and bounties come back as null. The board is
    // then shorter; no other kind is drawn instead.
    if (offer) offers.push(offer);
  }
  // Known requests are removed after all the draws. Skipping them earlier would leave out their
  // draws and change the offer that remains.
  return offers.filter(({ id }) => !isKnownQuest(state, id));
}

/**
 * `npcId` is null when the giver is merely a description, such as the post-master, with no person
 * behind it.
 */
interface QuestGiver {
  name: string;
  npcId: string | null;
}

/** Without anybody fitting there is no draw. */
function pickQuestGiver(rng: Rng, village: Village, roles: readonly NpcRole[], fallback: string): QuestGiver {
  const fitting = village.npcs.filter(({ alive, age, role }) => alive && age >= GROWN_ENOUGH && roles.includes(role));
  if (fitting.length === 0) return { name: fallback, npcId: null };
  const { name, id } = rng.pick(fitting);
  return { name, npcId: id };
}

/** The order of the draws is the board: it stays the same within a season. */
function makeVillageQuest(state: GameState, village: Village, kind: BoardKind, id: string, rng: Rng): Quest | null {
  // What all kinds have in common, settled before any draw. The day is the present one, so it
  // differs between two readings of the same board.
  const posted = { id, kind, originVillageId: village.id, takenDay: state.day };
  if (kind === 'gather-goods') return goodsQuest(village, posted, rng);
  // Goods have returned by now, as they are brought to this very settlement. The other kinds need
  // somewhere else to go.
  const others = state.overworld.nodes.filter(({ villageId }) => villageId !== village.id);
  if (others.length === 0) return null;
  if (kind === 'bounty-outlaw') return bountyQuest(state, village, posted, others, rng);

  const isLetter = kind === 'deliver-letter';
  // Pilgrims go to a shrine town where there is one and otherwise to any other settlement; letters
  // may go to any of them. Both cases take a single draw.
  const shrines = others.filter(({ archetype }) => archetype === 'shrine-town');
  const target = rng.pick(isLetter || shrines.length === 0 ? others : shrines);
  const giver = isLetter
    ? pickQuestGiver(rng, village, ['merchant', 'officer', 'lady'], `the post-master of ${village.name}`)
    : pickQuestGiver(rng, village, ['monk', 'peasant', 'lady'], 'an aging pilgrim');
  // For 2 days a letter pays 80 + 60 = 140 and a pilgrim 60 + 40 = 100; the pilgrim makes up for
  // it with 3 honour against 1.
  const days = travelDaysBetween(state, village.id, target);
  const { name } = target;
  return newQuest({
    ...posted,
    title: isLetter ? `A Letter for ${name}` : `A Pilgrim for ${name}`,
    giver: giver.name,
    giverNpcId: giver.npcId,
    targetVillageId: target.villageId,
    steps: isLetter
      ? [`Carry a sealed letter to ${name}`, `Hand the letter over in ${name}`]
      : [`Walk the pilgrim safely to ${name}`, `See them to the shrine gate in ${name}`],
    rewardMon: isLetter ? 80 + 30 * days : 60 + 20 * days,
    rewardHonor: isLetter ? 1 : 3,
  });
}

/**
 * The part each maker spreads into its quest before adding its own fields.
 */
type Posted = Pick<Quest, 'id' | 'kind' | 'originVillageId' | 'takenDay'>;

/**
 * Draws the good, the quantity and then the giver. No target is set, since the goods are handed
 * over where they were asked for.
 */
function goodsQuest(village: Village, posted: Posted, rng: Rng): Quest {
  const good = rng.pick(BOARD_GOODS);
  const qty = rng.int(2, 3);
  const roles: NpcRole[] = ['merchant', 'blacksmith', 'monk'];
  const giver = pickQuestGiver(rng, village, roles, `the headman of ${village.name}`);
  // Worth times quantity times the premium: 3 pieces at a base price of 20 pay 60 × 1.9 = 114.
  return newQuest({
    ...posted,
    title: `${qty} ${good.name} for ${village.name}`,
    giver: giver.name,
    giverNpcId: giver.npcId,
    goodId: good.id,
    goodQty: qty,
    steps: [`Bring ${qty}× ${good.name} to ${giver.name} in ${village.name}`],
    rewardMon: round(good.basePrice * qty * GOODS_PREMIUM),
    rewardHonor: 1,
  });
}

/**
 * Draws the place, the name and the skill in that order. The magistrate is not looked up among the
 * people, so no giver id is set.
 */
function bountyQuest(
  state: GameState,
  village: Village,
  posted: Posted,
  others: readonly WorldNode[],
  rng: Rng,
): Quest {
  const target = rng.pick(others);
  // The drawn name goes through `wantedNow` with the later names as alternatives, so the title,
  // foe and steps must use its answer, not the draw.
  const foe = wantedNow(state, rng.pick(OUTLAW_NAMES), LATER_OUTLAW_NAMES);
  const kenjutsu = rng.int(35, 55);
  // The bounty grows with the foe's skill, from 200 + 175 = 375 at 35 to 200 + 275 = 475 at 55.
  // The faction is the lord of the settlement, and a missing or empty one is stored as null.
  return newQuest({
    ...posted,
    title: `The Bounty on ${foe}`,
    giver: `the magistrate of ${village.name}`,
    factionId: nodeOf(state, village.id)?.lordId || null,
    targetVillageId: target.villageId,
    foeName: foe,
    foeKenjutsu: kenjutsu,
    foeHealth: OUTLAW_HEALTH,
    steps: [
      `Travel to ${target.name}, where ${foe} lairs`,
      `Bring ${foe} down`,
      `Return to the magistrate in ${village.name} for the bounty`,
    ],
    rewardMon: 200 + 5 * kenjutsu,
    rewardStanding: 1,
    rewardRenown: 3,
    rewardHonor: 2,
  });
}
