/** What is heard of one fight. The scene that shows it creates this and stops it when it ends. */
import { battleCry, effectLoudness, openEars } from '../../rules/audio/combat-hearing';
import type { BattleUnit, FieldEvent } from '../../rules/records/combat';
import { type CombatEffect, EFFECTS, openSounding } from './effects';
import { silence, speak, voicesEnabled, voicesVolume } from './voices';

interface CombatSound {
  /** `distance` is in pixels from the player's fighter. */
  event(event: FieldEvent, unit: BattleUnit | undefined, distance: number): void;
  /** One sound by itself, for scenes that do not fight in the field; `NEAREST_BLOW` is the loudest. */
  play(effect: CombatEffect, loudness: number): void;
  stop(): void;
}

export function createCombatSound(): CombatSound {
  const hearing = openEars();
  const cries = new Set<HTMLAudioElement>();
  const sounding = openSounding();
  const play = (effect: CombatEffect, loudness: number): void => sounding.play(EFFECTS[effect], loudness);

  return {
    play,

    event(event, unit, distance) {
      if (document.visibilityState === 'hidden') return;
      const now = performance.now();
      play(event.kind, effectLoudness(hearing, distance, now));
      if (!voicesEnabled()) return;
      const cry = battleCry(hearing, event, unit, distance, now, cries.size);
      const clip = cry && speak(cry, Math.min(1, voicesVolume() * cry.loudness), (ended) => cries.delete(ended));
      if (clip) cries.add(clip);
    },

    stop() {
      for (const clip of cries) silence(clip);
      cries.clear();
      sounding.stop();
    },
  };
}
