/** Texts speak of a ruler as of a man. Where a woman rules, the same words speak of her. */
import { PALACE_NAME, STRUCTURE_KINDS } from '../../data/towns/settlements';
import { capital } from '../base/words';
import type { Gender } from '../records/people';
import type { Faction } from '../records/world';
import type { GameState } from '../state';

const RULERS: Readonly<Record<string, string>> = { lord: 'lady', emperor: 'empress' };
const PRONOUNS: Readonly<Record<string, string>> = { he: 'she', him: 'her', his: 'her', himself: 'herself' };

function exchange(words: string, hers: Readonly<Record<string, string>>): string {
  return words.replace(/\p{L}+/gu, (word) => {
    const other = hers[word.toLowerCase()];
    if (!other) return word;
    return word[0] === word[0]!.toLowerCase() ? other : capital(other);
  });
}

/** For words about nobody but the ruler. Write "his own", never a "his" that stands alone. */
export const wordsOf = (gender: Gender | undefined, words: string): string =>
  gender === 'female' ? exchange(words, { ...RULERS, ...PRONOUNS }) : words;

/** For words in which "he" can be somebody else. */
export const wordsUnder = (gender: Gender | undefined, words: string): string =>
  gender === 'female' ? exchange(words, RULERS) : words;

/** Known by the title, also where the ruler has never been met. The head of the player's house bears none in it. */
export function genderOfRuler(
  faction: Pick<Faction, 'lordName' | 'isPlayer'> | undefined,
  head?: { gender: Gender },
): Gender {
  if (faction?.isPlayer && head) return head.gender;
  return /^(Lady|Empress) /.test(faction?.lordName ?? '') ? 'female' : 'male';
}

export const genderOfLordIn = ({ factions, person, villages }: GameState, villageId: string): Gender =>
  genderOfRuler(
    factions.find(({ id }) => id === villages[villageId]?.lordId),
    person,
  );

/** The hall of a settlement is called after whoever rules from it. */
export function nameHalls(state: GameState): void {
  for (const { id, structures } of Object.values(state.villages)) {
    const hall = structures.find((structure) => structure.id === 'manor');
    if (!hall) continue;
    const isCapital = state.overworld.nodes.some((node) => node.villageId === id && node.isCapital);
    hall.name = wordsUnder(genderOfLordIn(state, id), isCapital ? PALACE_NAME : STRUCTURE_KINDS.manor.name);
  }
}
