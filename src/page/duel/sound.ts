/** What is heard of a duel: steel, cloth, feet, and the silence in between. */
import { NEAREST_BLOW } from '../../rules/audio/combat-hearing';
import type { BoutEvent, DuelBout, DuelFighter } from '../../rules/combat/duel-bout';
import { createCombatSound } from '../audio/combat-sound';
import type { CombatEffect } from '../audio/effects';

type Heard = readonly [effect: CombatEffect, loudness: number];

/** Shares of the nearest blow. A parry rings; a block is a dull stop. */
const SOUNDS: Readonly<Record<BoutEvent['kind'], readonly Heard[]>> = {
  begin: [['draw', 1]],
  windup: [],
  whiff: [['swing', 1]],
  parry: [
    ['block', 1.3],
    ['draw', 0.5],
  ],
  block: [
    ['block', 0.5],
    ['step', 1.4],
  ],
  hit: [
    ['swing', 0.5],
    ['hit', 1.2],
  ],
  parting: [['hit', 1]],
  step: [['step', 1]],
  leap: [
    ['swing', 0.8],
    ['step', 1.4],
  ],
  'mercy-asked': [['down', 1]],
  decided: [['down', 0.9]],
  beheaded: [
    ['hit', 1.4],
    ['down', 1],
  ],
};
const FOOTFALL = 0.35;
/** A heavy blade is heard before it comes. */
const HEAVY_BREATH: readonly Heard[] = [['draw', 0.8]];
/** Somebody runs. */
const RUNNING: readonly Heard[] = [['step', 1.6]];

function soundsOf(event: BoutEvent): readonly Heard[] {
  if (event.kind === 'windup' && event.by.heavy) return HEAVY_BREATH;
  return event.kind === 'decided' && event.reason === 'fled' ? RUNNING : SOUNDS[event.kind];
}

interface DuelSound {
  /** After each step of the bout. */
  hear(): void;
  stop(): void;
}

export function createDuelSound(bout: DuelBout): DuelSound {
  const sound = createCombatSound();
  const play = ([effect, share]: Heard) => sound.play(effect, share * NEAREST_BLOW);
  const strides = new Map<DuelFighter, number>([
    [bout.player, 0],
    [bout.foe, 0],
  ]);
  return {
    hear() {
      for (const event of bout.events) soundsOf(event).forEach(play);
      for (const [fighter, stride] of strides) {
        const now = Math.floor(fighter.walk / Math.PI);
        if (now === stride) continue;
        strides.set(fighter, now);
        play(['step', FOOTFALL]);
      }
    },
    stop: sound.stop,
  };
}
