/** With which voice and which words people greet the player. */
import { LINES_PER_CATEGORY, VOICE_CAST, type VoiceCategory } from '../../data/looks/voices';
import { hashString32 } from '../base/rng';
import { streetIdOf } from '../family/kinship';
import type { Npc } from '../records/people';

const GROWN_UP_AGE = 18;
const ELDER_AGE = 60;
/** Younger children cannot speak yet. */
const FIRST_WORDS_AGE = 3;
const WARY_BOND = -15;
/** Nobody greets the same person twice within this time. */
const GREETING_REST_MS = 12_000;

export interface Greeter extends Pick<Npc, 'id' | 'age' | 'gender' | 'role' | 'bond' | 'grudge' | 'spouse'> {
  /** The player rules the town. */
  addressesLord?: boolean;
}

const BY_ROLE: Readonly<Partial<Record<Npc['role'], VoiceCategory>>> = {
  lord: 'lord',
  merchant: 'merchant',
  blacksmith: 'merchant',
  monk: 'monk',
  samurai: 'retainer',
};

export function greetingCategory(npc: Greeter): VoiceCategory {
  const young = npc.age < GROWN_UP_AGE;
  if (npc.grudge || npc.bond < WARY_BOND) return 'wary';
  if (npc.addressesLord) return young ? 'ruler-child' : 'ruler';
  if (young) return 'child';
  if (npc.spouse) return 'familiar';
  return BY_ROLE[npc.role] ?? (npc.age >= ELDER_AGE ? 'elder' : 'ordinary');
}

/** People keep their voice until they come into another age, at home and in the street. */
export function voiceIdForNpc({ id, age, gender }: Pick<Npc, 'id' | 'age' | 'gender'>): number {
  const band = age < GROWN_UP_AGE ? 'child' : age >= ELDER_AGE ? 'elder' : 'adult';
  const voices = VOICE_CAST.filter((voice) => voice.gender === gender && voice.ages.includes(band));
  return voices[hashString32(streetIdOf(id)) % voices.length]!.id;
}

export interface SpokenClip {
  voice: number;
  category: VoiceCategory;
  line: number;
}

/** The last greeting of each person, by id. */
export type GreetingMemory = Map<string, { at: number; line: number }>;

/** What the person says when met `now`, in milliseconds, if anything. */
export function nextGreeting(memory: GreetingMemory, npc: Greeter, now: number): SpokenClip | null {
  const last = memory.get(npc.id);
  if (npc.age < FIRST_WORDS_AGE || (last && now - last.at < GREETING_REST_MS)) return null;
  const voice = voiceIdForNpc(npc);
  const line = (last ? last.line + 1 : npc.id.length + voice) % LINES_PER_CATEGORY;
  memory.set(npc.id, { at: now, line });
  return { voice, category: greetingCategory(npc), line };
}
