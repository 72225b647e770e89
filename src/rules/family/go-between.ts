/** The go-between at work: she is asked, finds somebody, and hears the answer. What she goes by stands in her book. */
import {
  BIRTH_ORDER_WORDS,
  type CommonLineId,
  type MatchQuality,
  NAKODO_FAVOURED_FLOOR,
  NAKODO_LINE_WEIGHTS,
  NAKODO_PURITY_RANGES,
  NAKODO_REASONS,
  NAKODO_TRAIT_CHANCE,
} from '../../data/family/go-between';
import { BLOOD_LINES } from '../../data/people/blood-lines';
import { RARE_LINES, type RareLineId } from '../../data/people/rare-lines';
import { TRAIT_TABLE } from '../../data/people/traits';
import { type GateResult, refuse } from '../base/answers';
import { seasonSerial } from '../base/calendar';
import { isFeatureOn } from '../base/flags';
import { clampBetween, hashString32, type Rng, round } from '../base/rng';
import { attributeEnvelope } from '../people/blood';
import { ADULT_AGE } from '../people/bonds';
import { assignHomes, houseIdsOfVillage } from '../people/homes';
import { callApart } from '../people/namesakes';
import { INTRODUCED_SPOUSE_TITLE, npcFromPerson, randomNpcName, UNMATCHED_TITLE } from '../people/npc-factory';
import { allNpcLists, uniqueNpcId, villageOfNpc } from '../people/npc-lookup';
import { ATTRIBUTE_KEYS, createPerson, skillFromAttributes, syncSkillsFromAttributes } from '../people/person';
import { eligibleCarriers, readRareBlood, spreadCarrierRumor, villageHasRoom } from '../people/rare-blood';
import { isPositiveTrait, traitPickWeight } from '../people/traits';
import type { NakodoIntroduction } from '../records/house';
import type { AttributeBlock, Blood, Npc, Person, SkillKey } from '../records/people';
import type { Village } from '../records/world';
import type { GameState } from '../state';
import {
  nakodoCandidateGenes,
  nakodoFee,
  nakodoQuality,
  nakodoSeasonCount,
  nakodoStanding,
  nakodoState,
  roleForPersonLine,
  weightedPick,
} from './go-between-book';
import { spousePersonId } from './house-person';
import { livingSpouse } from './household';
import { welcomeSpouse } from './marriage';

/**
 * Counts introductions made, whether or not they were accepted.
 */
export const INTRODUCTIONS_A_SEASON = 3;
/** From this standing on she speaks of blood that is in no book of hers. */
const TRUSTED_STANDING = 10;
/**
 * Both ends of the draw. The lower one must not fall under ADULT_AGE, or acceptNakodoMatch would
 * refuse the person until they had grown older.
 */
const AGES = [18, 28] as const;

/**
 * Changes nothing and gives the first reason that applies, so the order decides what the player is
 * told: with a spouse and an empty purse, they hear of the spouse. Call it before rollNakodoMatch,
 * which takes the fee without asking any of this.
 */
export function canAskNakodo(state: GameState): GateResult {
  if (!isFeatureOn('talvo.nakodo')) return refuse('The go-between keeps no books here.');
  if (!state.person.alive) return refuse('The dead take no wives.');
  if (livingSpouse(state)) return refuse('You are already wed.');
  if (state.pendingBastard) return refuse('There is a child in the village awaiting your word first.');
  if (state.person.ageYears < ADULT_AGE) return refuse(`Too young to be matched (${ADULT_AGE}+).`);
  if (nakodoState(state).pending) return refuse('The nakōdo awaits your answer on the last introduction.');
  if (nakodoSeasonCount(state) >= INTRODUCTIONS_A_SEASON) {
    return refuse('The nakōdo has done what she can for you this season. Ask again when it turns.');
  }
  const fee = nakodoFee(state);
  // Coin equal to the fee is enough.
  return state.coin < fee ? refuse(`Her fee is ${fee} mon.`) : { ok: true };
}

/** For whoever may ask. Her fee is paid, and the match waits for an answer. */
export function rollNakodoMatch(state: GameState, rng: Rng): NakodoIntroduction {
  // Fee and count are both read before state.nakodo is replaced below. Read afterwards, the fee
  // would already be that of the next introduction.
  const feePaid = nakodoFee(state);
  const count = nakodoSeasonCount(state);
  state.coin -= feePaid;
  // The assertion relies on at least one line having a weight above 0; otherwise weightedPick
  // returns undefined and the destructuring throws.
  const [line] = weightedPick(NAKODO_LINE_WEIGHTS, ([, weight]) => weight, rng)!;
  // Standing runs from 0 to 15, so a roll of 90 is fine for an unknown head (90) and exceptional
  // at standing 12 (102).
  const quality = nakodoQuality(rng.d100() + nakodoStanding(state));
  // The count keeps two introductions on one day apart: the first two of a season, both on day 5,
  // are nakodo-5-0 and nakodo-5-1. The id also feeds the hashes for looks and for her words, so
  // equal ids would repeat those.
  const id = `nakodo-${state.day}-${count}`;
  const person = findMatch(state, id, line, quality, rng);
  const pending = { person, reasons: nakodoReasons(person, line, quality), feePaid, rolledDay: state.day };
  state.nakodo = { pending, seasonStamp: seasonSerial(state.day), seasonCount: count + 1 };
  return pending;
}

/**
 * Purity comes first because it sets the range of the attributes, and the skills are then drawn
 * around those. The draws share one rng, so changing their order changes who a given seed yields.
 */
function findMatch(state: GameState, id: string, line: CommonLineId, quality: MatchQuality, rng: Rng): Person {
  const purity = rng.int(...NAKODO_PURITY_RANGES[quality]);
  const attributes = drawAttributes(line, purity, quality, rng);
  const ageYears = rng.int(...AGES);
  // Up to 6 either way from what the attributes suggest, held within 5 to 95: a skill of 92 with
  // +6 becomes 95, not 98.
  const learned = (skill: SkillKey): number =>
    clampBetween(skillFromAttributes(skill, attributes) + rng.int(-6, 6), 5, 95);
  const baseStats = {
    kenjutsu: learned('kenjutsu'),
    strategy: learned('strategy'),
    politics: learned('politics'),
    learning: learned('learning'),
    charisma: attributes.charm,
    constitution: attributes.constitution,
  };
  const trait = drawTrait(quality, rng);
  const gender = state.person.gender === 'male' ? 'female' : 'male';
  const name = randomNpcName(rng, gender);
  // Made without genes at first, since nakodoCandidateGenes has to read the lines to know how
  // noble the blood is.
  const blood: Blood = { lines: { [line]: purity }, genes: null };
  blood.genes = nakodoCandidateGenes(id, blood);
  const person = createPerson({
    id,
    name,
    gender,
    ageYears,
    baseStats,
    traitIds: trait ? [trait] : [],
    blood,
    attributes,
    level: 1,
    levelXp: 0,
    attrXp: {},
  });
  syncSkillsFromAttributes(person);
  // May change the name, so that nobody is introduced under that of a living neighbour.
  return callApart(person, state.npcs);
}

/**
 * Each attribute is drawn from the span that line and purity allow. Quality matters only for the
 * attributes the line favours; the others get one plain draw.
 */
function drawAttributes(line: CommonLineId, purity: number, quality: MatchQuality, rng: Rng): AttributeBlock {
  const attributes = {} as AttributeBlock;
  for (const key of ATTRIBUTE_KEYS) {
    const { min, max } = attributeEnvelope(line, key, purity);
    const isFavoured = BLOOD_LINES[line].favoredAttrs.includes(key);
    if (isFavoured && quality === 'exceptional') {
      // Draws from the upper part of the span. With min 40, max 60 and a floor of 0.5, that is 50
      // to 60. The inner Math.min keeps the rounded lower end from passing max.
      attributes[key] = rng.int(Math.min(round(min + NAKODO_FAVOURED_FLOOR * (max - min)), max), max);
    } else {
      const drawn = rng.int(min, max);
      // The better of two draws for a fine match, so 44 and 51 give 51. The second draw is made in
      // this case only.
      attributes[key] = isFavoured && quality === 'fine' ? Math.max(drawn, rng.int(min, max)) : drawn;
    }
  }
  return attributes;
}

/**
 * An exceptional match skips the chance roll and draws among positive traits alone. The others
 * must pass the roll first, and undefined means that the person has no trait.
 */
function drawTrait(quality: MatchQuality, rng: Rng): string | undefined {
  const traits = Object.values(TRAIT_TABLE);
  if (quality === 'exceptional') return weightedPick(traits.filter(isPositiveTrait), traitPickWeight, rng)?.id;
  if (!rng.chance(NAKODO_TRAIT_CHANCE[quality])) return undefined;
  const chosen = quality === 'fine' ? 2 : 1;
  // For a fine match a positive trait counts double: one of base weight 3 weighs 6 beside a
  // negative one of 3, and so comes up twice as often.
  return weightedPick(traits, (trait) => traitPickWeight(trait) * (isPositiveTrait(trait) ? chosen : 1), rng)?.id;
}

/** As she speaks of them. */
function nakodoReasons({ id, gender }: Person, line: CommonLineId, quality: MatchQuality): string {
  // Hashed from the id instead of drawn, so her words take nothing from the rng and stay the same
  // for the same person.
  const hash = hashString32(`nakodo:reasons:${id}`);
  const order = BIRTH_ORDER_WORDS[hash % BIRTH_ORDER_WORDS.length];
  // Picks by a bit further up than the plain remainder above uses. Each line needs two reasons: a
  // hash of 37 shifts to 1 and takes the second.
  const reason = NAKODO_REASONS[line][(hash >>> 5) % 2]!;
  // A man is matched to a woman.
  const told = gender === 'male' ? reason.replace('to a man', 'to a woman') : reason;
  const child = gender === 'female' ? 'daughter' : 'son';
  const praise = {
    exceptional: ' The go-between speaks of her as she would of her own kin.',
    fine: ' The go-between vouches for the house.',
    plain: '',
  }[quality];
  // Only "of her as" is turned; the "her own kin" that follows means the go-between's kin and
  // stays.
  const praised = gender === 'male' ? praise.replace('of her as', 'of him as') : praise;
  return `A ${order} ${child} of a ${BLOOD_LINES[line].name} house, ${told}.${praised}`;
}

/** The wedding is at once. Null when it cannot be. */
export function acceptNakodoMatch(state: GameState): Person | null {
  const { pending } = nakodoState(state);
  const head = state.person;
  // Checked again because time may pass between introduction and answer: the head may have died,
  // wed somebody else, or been followed by a head of the same gender as the match. A refusal
  // leaves the introduction pending.
  if (!pending || !head.alive || livingSpouse(state) || pending.person.gender === head.gender) return null;
  const { person, rolledDay } = pending;
  // The younger of the two decides: 24 and 17 gives 17, and no wedding.
  if (Math.min(head.ageYears, person.ageYears) < ADULT_AGE) return null;
  const npc = settle(state, state.villages[state.currentVillageId]!, person, `nakodo-${rolledDay}`, {
    title: INTRODUCED_SPOUSE_TITLE,
    spouse: true,
  });
  // Runs on the resident first; the person drawn at the introduction then takes the place of
  // state.spouse under the id derived from that resident, so resident and spouse stay linked.
  welcomeSpouse(state, npc);
  // She is known better than those whom one meets in the street.
  state.spouse = Object.assign(person, { id: spousePersonId(npc) });
  state.nakodo.pending = null;
  return person;
}

/**
 * Makes a resident of the person and returns them. It does not ask whether the village has room;
 * declineNakodoMatch checks that beforehand, while a spouse is taken in regardless.
 */
function settle(
  state: GameState,
  village: Village,
  person: Person,
  wantedId: string,
  options: Parameters<typeof npcFromPerson>[3],
): Npc {
  // Compared with the residents of all villages, not just this one, since ids are looked up across
  // them.
  const id = uniqueNpcId(allNpcLists(state).flat(), wantedId);
  const npc = npcFromPerson(person, roleForPersonLine(person), id, options);
  village.npcs.push(npc);
  // Must follow the push, so that the newcomer is among those given a home.
  assignHomes(village.npcs, houseIdsOfVillage(village));
  return npc;
}

/** Nothing when nobody waits for an answer. */
export function declineNakodoMatch(state: GameState): string {
  const { pending } = nakodoState(state);
  if (!pending) return '';
  // Only the pending person is cleared. The season's stamp and count stay, so a declined
  // introduction still uses up one of the three and makes the next one dearer; the fee is not
  // returned.
  state.nakodo.pending = null;
  const { person, rolledDay } = pending;
  // The current village is tried first, then home. When the head is at home both are the same
  // village, and the second look changes nothing.
  const village = [state.currentVillageId, 'home']
    .map((id) => state.villages[id])
    .find((place) => place && villageHasRoom(place));
  if (!village) {
    return `You decline the match. ${person.name} finds a place elsewhere in the province — the go-between keeps no grudges.`;
  }
  settle(state, village, person, `nakodo-${rolledDay}-w`, { title: UNMATCHED_TITLE });
  return `You decline the match. ${person.name} settles in ${village.name} regardless — the introduction stands, whatever you did with it.`;
}

/** She names one carrier of a rare line, the one who is talked of already if there is any; others hear of it from then on. */
export function nakodoRareBloodWhisper(state: GameState): string | null {
  if (!isFeatureOn('talvo.nakodo') || !isFeatureOn('talvo.rareblood')) return null;
  if (nakodoStanding(state) < TRUSTED_STANDING) return null;
  const carriers = eligibleCarriers(state);
  const { rumors } = readRareBlood(state);
  // Keeps to a carrier already rumoured for their line, so that asking again does not spread a new
  // name each time; without one, the first eligible carrier is taken.
  const carrier = carriers.find(({ npc, line }) => rumors[line] === npc.id) ?? carriers[0];
  if (!carrier) return null;
  const { npc, line } = carrier;
  spreadCarrierRumor(state, npc.id);
  const village = villageOfNpc(state, npc.id);
  const place = village ? `in ${village.name}` : 'somewhere in the province';
  const { blurb } = RARE_LINES[line as RareLineId];
  return `She lowers her voice: ${blurb} ${npc.name} keeps ${place}, unmatched — "and no house of my books has a claim on them."`;
}
