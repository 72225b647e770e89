/** What people ask of the head for themselves: anybody may hear of the one thing, only friends are trusted with the other. */
import {
  PERSONAL_REQUESTS,
  type PersonalRequestTemplate,
  PRIVATE_FOE_FAMILIES,
  PRIVATE_FOE_NAMES,
} from '../../data/undertakings/personal-requests';
import { seasonSerial } from '../base/calendar';
import { hashWithSeed, makeSeededRng, type Rng, round } from '../base/rng';
import { findMaterial } from '../holdings/materials';
import { findGood } from '../holdings/prices';
import type { Npc } from '../records/people';
import type { Quest } from '../records/undertakings';
import type { WorldNode } from '../records/world';
import type { GameState } from '../state';
import { isInVillage, nodeNameOrId, travelDaysBetween } from '../world/places';
import { GROWN_ENOUGH, isKnownQuest, newQuest, requestInHand, wantedNow } from './quests';

/** Nobody asks for the same thing again before they have asked for four others. */
const REMEMBERED = 4;

/** The ordinary and the trusted request. */
const TERMS = [
  { qty: 2, premium: 1.45, errand: 1, foe: 40, xp: 40, skillXp: 12, bond: 5, needed: 0 },
  { qty: 3, premium: 1.8, errand: 1.75, foe: 50, xp: 90, skillXp: 28, bond: 8, needed: 40 },
] as const;

/**
 * The same for both kinds of request; the trusted one has the more skilled foe, 50 against 40.
 */
const FOE_HEALTH = 85;
const FOE_REWARD = 550;

/** Ordinary before trusted. Nothing is kept of them until one is taken. */
export function npcRequestOffers(state: GameState, npc: Npc): Quest[] {
  // A request can be heard where the head is, from a person of that very settlement. `includes`
  // compares objects, so a copy of the person would get no offers.
  const village = state.villages[state.currentVillageId];
  if (!village || !isInVillage(state, village.id) || !village.npcs.includes(npc)) return [];
  if (!npc.alive || npc.age < GROWN_ENOUGH || npc.grudge || requestInHand(state, npc.id)) return [];
  // The last four quests from this giver, by their order in `state.quests`; with fewer than four,
  // all of them.
  const latest = state.quests.filter(({ giverNpcId }) => giverNpcId === npc.id).slice(-REMEMBERED);
  // The place in the role's list decides the terms: index 0 is ordinary, index 1 trusted. The bond
  // is not tested here; each draft carries its `requiredBond`, 0 or 40, for others to check.
  return PERSONAL_REQUESTS[npc.role].flatMap((template, index) => {
    if (latest.some(({ requestKey, title }) => requestKey === template.title || title === template.title)) return [];
    // The id is fixed by person, season and place in the list. It also seeds the draft, so asking
    // again within the season starts the same draws although nothing was stored.
    const id = `personal-${npc.id}-${seasonSerial(state.day)}-${index}`;
    return isKnownQuest(state, id) ? [] : (draftRequest(state, npc, template, index as 0 | 1, id) ?? []);
  });
}

/**
 * Draws the settlement first and the foe's names later. Changing that order would change what a
 * given id yields.
 */
function draftRequest(
  state: GameState,
  npc: Npc,
  template: PersonalRequestTemplate,
  index: 0 | 1,
  id: string,
): Quest | null {
  const { title, kind, skill, material } = template;
  const terms = TERMS[index];
  const here = state.currentVillageId;
  const rng = makeSeededRng(hashWithSeed(id, state.seed));
  const others = state.overworld.nodes.filter(({ villageId }) => villageId !== here);
  // Goods lead nowhere, but their draw counts.
  const target = others.length > 0 ? rng.pick(others) : null;
  const isGathering = kind === 'gather-goods';
  // Errands and hunts need another settlement to go to. After this line `target` can be null for
  // gathering alone.
  if (!isGathering && !target) return null;

  const good = findGood(template.goods ?? '');
  // A material is asked for singly on either terms; goods come in twos or threes.
  const qty = material ? 1 : terms.qty;
  const isHunt = kind === 'bounty-outlaw';
  const days = target ? travelDaysBetween(state, here, target) : 1;
  // For 3 days the base is 90 + 90 = 180, paid as 180 when ordinary and 315 when trusted. A
  // request for a material is paid this way too, so the settlement drawn sets its pay though it is
  // not the target.
  const errandPay = round((90 + 30 * days) * terms.errand);
  // Goods are paid by worth, rounded up: at a base price of 33, two on ordinary terms give 95.7,
  // so 96. Hunts have a fixed sum. The item is granted for trusted requests alone, and
  // `requestKey` is what the check for repeats looks up later.
  return newQuest({
    id,
    kind,
    title,
    giver: npc.name,
    giverNpcId: npc.id,
    originVillageId: here,
    targetVillageId: isGathering ? null : target!.villageId,
    takenDay: state.day,
    steps: stepsOf(state, npc, template, qty, target),
    ...(isHunt && { foeName: privateFoe(state, rng), foeKenjutsu: terms.foe, foeHealth: FOE_HEALTH }),
    ...(good && { goodId: good.id, goodQty: qty }),
    ...(material && { materialNeeds: [{ id: material, qty }] }),
    rewardMon: good ? Math.ceil(good.basePrice * qty * terms.premium) : isHunt ? FOE_REWARD : errandPay,
    rewardHonor: 1 + index,
    rewardRenown: index,
    rewardXp: terms.xp,
    rewardSkill: skill,
    rewardSkillXp: terms.skillXp,
    ...(index === 1 && template.item && { rewardItem: template.item }),
    rewardBond: terms.bond,
    requiredBond: terms.needed,
    personalRequest: true,
    requestKey: title,
  });
}

/**
 * Every family joined with every name, so 3 families and 4 names would make 12 foes.
 */
const PRIVATE_FOES = PRIVATE_FOE_FAMILIES.flatMap((family) => PRIVATE_FOE_NAMES.map((name) => `${family} ${name}`));

/**
 * Draws one full name and hands it to `wantedNow` together with the whole list. The family is
 * drawn before the name.
 */
function privateFoe(state: GameState, rng: Rng): string {
  const family = rng.pick(PRIVATE_FOE_FAMILIES);
  return wantedNow(state, `${family} ${rng.pick(PRIVATE_FOE_NAMES)}`, PRIVATE_FOES);
}

function stepsOf(
  state: GameState,
  npc: Npc,
  { kind, reason, goods, material }: PersonalRequestTemplate,
  qty: number,
  target: WorldNode | null,
): string[] {
  const here = nodeNameOrId(state, state.currentVillageId);
  // Falls back on the present settlement when there is no target, which happens for gathering
  // alone, and that case does not use it.
  const there = target?.name ?? here;
  // Each kind returns its own steps and nothing follows the switch, so a new kind needs a case
  // here.
  switch (kind) {
    case 'gather-goods': {
      const wanted = findGood(goods ?? '') ?? findMaterial(material ?? '');
      return [`${reason} Bring ${qty}× ${wanted?.name} to ${npc.name} in ${here}.`];
    }
    // A hunt ends with a report back to the giver, hence three steps; the errands below end at
    // their destination.
    case 'bounty-outlaw':
      return [
        `Travel to ${there} to track the outlaw.`,
        'Defeat the outlaw on the road.',
        `Report to ${npc.name} in ${here}.`,
      ];
    case 'deliver-letter':
      return [`${reason} Travel to ${there}.`, `Deliver the message in ${there}.`];
    case 'escort-pilgrim':
      return [`${reason} Travel to ${there}.`, `See your companion safely into ${there}.`];
  }
}
