/** The day on which the head is wed: who has come, how the cups went round, and what is said after the last one. */
import { GUEST_WORDS, LAST_CUP, WED_BY_DECREE } from '../../data/family/weddings';
import { hashWithSeed } from '../base/rng';
import { houseWalker } from '../game/indoors';
import { givenNameOf, isChildAge, isInfant } from '../people/npc-stats';
import type { MarriageTerms } from '../records/house';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { livingChildren, livingRetainers } from './household';
import { weddingDay } from './marriage';

interface WeddingDay {
  /** As they are seen in the room. */
  guests: Npc[];
  /** Who has come; how the cups went round; what is said after the last. */
  room: string[];
  cups: string;
  word: string;
}

const GUEST_BOND = 50;
const MOST_FRIENDS = 2;

/** How the match came about: by courting, through the go-between, from the liege, or by decree. */
export type Match = MarriageTerms['mode'] | 'courted' | 'introduced';

export function dayOfWedding(state: GameState, spouse: Npc, match: Match): WeddingDay {
  const parents = state.npcs.filter(({ id, alive }) => alive && spouse.parentIds.includes(id));
  const friends = state.npcs
    .filter((npc) => npc.alive && npc !== spouse && !npc.grudge && !isInfant(npc) && !parents.includes(npc))
    .filter(({ bond }) => bond >= GUEST_BOND)
    .sort((a, b) => b.bond - a.bond || (a.id < b.id ? -1 : 1))
    .slice(0, MOST_FRIENDS);
  const retainer = livingRetainers(state)[0];
  const child = livingChildren(state).find((one) => !isInfant({ age: one.ageYears }));
  const say = (about: keyof typeof GUEST_WORDS, ...names: string[]): string => {
    const words = GUEST_WORDS[about];
    const chosen = words[hashWithSeed(`${about}#${spouse.id}`, state.seed) % words.length]!;
    return chosen
      .replace('{one}', names[0] ?? '')
      .replace('{other}', names[1] ?? '')
      .replace('{them}', spouse.name);
  };
  const [one, other] = parents;
  const room = [
    one && other ? say('parents', one.name, other.name) : one ? say('parent', one.name) : say('noParents'),
    ...(friends[0] ? [say('friend', friends[0].name)] : []),
    ...(child ? [say('child', givenNameOf(child))] : []),
    ...(retainer ? [say('retainer', retainer.name)] : []),
    ...(friends.length + parents.length === 0 && !child && !retainer ? [say('nobody')] : []),
  ];
  const words = LAST_CUP[match];
  const word = words[hashWithSeed(`cup#${spouse.id}`, state.seed) % words.length]!.replaceAll('{them}', spouse.name);
  if (match === 'command') {
    const summoned = state.npcs.filter(
      (npc) => npc.alive && npc !== spouse && !parents.includes(npc) && !isChildAge(npc),
    );
    return {
      guests: [...parents, ...summoned.slice(0, 4)],
      room: [WED_BY_DECREE.room],
      cups: WED_BY_DECREE.cups,
      word,
    };
  }
  const ofHouse = [child, retainer].flatMap((person) => (person ? [houseWalker(state, person)] : []));
  return { guests: [...parents, ...friends, ...ofHouse], room, cups: weddingDay(state, spouse.name), word };
}
