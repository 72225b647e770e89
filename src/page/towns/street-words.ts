/** What is said aloud in the street: a greeting to whoever is spoken to, and a welcome to whoever arrives. One at a time. */
import type { Npc } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { wordsOfFame } from '../../rules/towns/fame';
import { hear, isUnheard } from '../../rules/towns/heard';
import { greetPasser, type PasserBy } from '../../rules/towns/passers-by';
import type { StreetMoment } from '../../rules/towns/villagers';
import { whoWelcomes } from '../../rules/towns/welcome';
import type { TownStage } from './compose';
import { beginSpeech, endSpeech, type Speech, writeSpeech } from './speech';

const BETWEEN_SPEAKERS_S = 2;

interface StreetWords {
  /** A stranger answers the player. */
  hail(passer: PasserBy): void;
  /** What the player is to hear from now on, one sentence after the other. */
  welcome(words: readonly string[]): void;
  /** In every frame. `near` stands before the player; nobody speaks up unasked unless `mayBegin`. */
  write(near: Npc | null, mayBegin: boolean): void;
}

export function openStreetWords(
  { town, folk, passage }: TownStage,
  moment: StreetMoment,
  state: GameState,
): StreetWords {
  const { ctx } = town;
  let speech: Speech | undefined;
  let toHear: readonly string[] = [];
  /** Nobody speaks up before. */
  let quietUntil = 0;

  const hearWelcome = (): void => {
    const speaker = whoWelcomes(folk, passage, state.pos);
    if (!speaker) return;
    speech = beginSpeech(ctx, speaker, toHear[0]!, town.time);
    quietUntil = speech.until + BETWEEN_SPEAKERS_S;
    toHear = toHear.slice(1);
  };

  return {
    hail(passer) {
      const words = greetPasser(passage, passer, moment, {
        isRaining: town.rain > 0,
        fame: wordsOfFame(state),
        isNew: (one) => isUnheard(state, one),
      });
      hear(state, words);
      speech = beginSpeech(ctx, passer, words, town.time);
    },
    welcome(words) {
      toHear = words;
    },
    write(near, mayBegin) {
      if (speech && near && near !== speech.npc) endSpeech(speech, town.time);
      if (speech && !writeSpeech(town, speech, state.pos)) speech = undefined;
      town.speaker = speech?.npc ?? null;
      if (toHear.length > 0 && town.time > quietUntil && !speech && mayBegin) hearWelcome();
    },
  };
}
