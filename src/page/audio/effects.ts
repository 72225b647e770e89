/** Blades, blows and steps, worked out as they fall. */
import { readSetting } from '../../rules/base/settings-store';
import type { FieldEvent } from '../../rules/records/combat';
import { storedVolume, storeVolume } from './sound-settings';

const VOLUME_KEY = 'talvo.effects.vol';

export const effectsVolume = (): number => storedVolume(VOLUME_KEY, readSetting(VOLUME_KEY) === null ? 0.65 : 0);
export const setEffectsVolume = (wanted: number): void => void storeVolume(VOLUME_KEY, wanted);

export type CombatEffect = FieldEvent['kind'] | 'draw' | 'step' | 'clap' | 'drum';

/** A tone, or noise that is heard around one pitch: cloth, gravel, air. */
export interface Strand {
  of: 'sine' | 'triangle' | 'noise';
  /** Hertz, from the first moment to the last. */
  from: number;
  to: number;
  share: number;
  /** Seconds until it begins. */
  after?: number;
  /** Seconds until it is loudest, and until nothing is left of it. */
  rise: number;
  fade: number;
}

export const EFFECTS: Readonly<Record<CombatEffect, readonly Strand[]>> = {
  swing: [
    { of: 'sine', from: 310, to: 70, share: 0.12, rise: 0.03, fade: 0.15 },
    { of: 'noise', from: 700, to: 2600, share: 1.8, rise: 0.07, fade: 0.2 },
  ],
  hit: [
    { of: 'sine', from: 160, to: 70, share: 0.8, rise: 0.002, fade: 0.15 },
    { of: 'noise', from: 420, to: 420, share: 3, rise: 0.002, fade: 0.12 },
    { of: 'noise', from: 2400, to: 1500, share: 2, rise: 0.001, fade: 0.07 },
  ],
  // Steel on steel rings on several tones that make no chord.
  block: [
    { of: 'triangle', from: 1300, to: 1180, share: 0.6, rise: 0.001, fade: 0.3 },
    { of: 'sine', from: 2870, to: 2840, share: 0.4, rise: 0.001, fade: 0.5 },
    { of: 'sine', from: 4410, to: 4380, share: 0.24, rise: 0.001, fade: 0.36 },
    { of: 'sine', from: 6930, to: 6900, share: 0.12, rise: 0.001, fade: 0.2 },
    { of: 'noise', from: 5200, to: 3000, share: 0.7, rise: 0.001, fade: 0.05 },
  ],
  down: [
    { of: 'sine', from: 120, to: 42, share: 0.8, rise: 0.002, fade: 0.28 },
    { of: 'noise', from: 420, to: 260, share: 2.6, rise: 0.004, fade: 0.16 },
    { of: 'noise', from: 900, to: 500, share: 1, rise: 0.12, fade: 0.34 },
  ],
  draw: [
    { of: 'noise', from: 2200, to: 5200, share: 0.7, rise: 0.16, fade: 0.28 },
    { of: 'sine', from: 3100, to: 3180, share: 0.14, rise: 0.18, fade: 0.75 },
    { of: 'sine', from: 5270, to: 5400, share: 0.09, rise: 0.18, fade: 0.55 },
  ],
  // Two blocks of hard wood, as before a scene of the theatre.
  clap: [
    { of: 'triangle', from: 1480, to: 1390, share: 0.3, rise: 0.001, fade: 0.09 },
    { of: 'sine', from: 2210, to: 2120, share: 0.16, rise: 0.001, fade: 0.06 },
    { of: 'noise', from: 3100, to: 1900, share: 0.3, rise: 0.001, fade: 0.03 },
  ],
  drum: [
    { of: 'sine', from: 128, to: 62, share: 0.7, rise: 0.003, fade: 0.42 },
    { of: 'triangle', from: 192, to: 96, share: 0.2, rise: 0.002, fade: 0.16 },
    { of: 'noise', from: 380, to: 220, share: 0.7, rise: 0.002, fade: 0.07 },
  ],
  step: [
    { of: 'sine', from: 95, to: 55, share: 0.25, rise: 0.004, fade: 0.07 },
    { of: 'noise', from: 700, to: 420, share: 1, rise: 0.004, fade: 0.06 },
    { of: 'noise', from: 2600, to: 1800, share: 0.25, rise: 0.02, fade: 0.1 },
  ],
};

export interface Sounding {
  play(strands: readonly Strand[], loudness: number): void;
  stop(): void;
}

/** For one scene, which stops it when it ends. */
export function openSounding(): Sounding {
  let context: AudioContext | null = null;
  return {
    play(strands, loudness) {
      const volume = effectsVolume();
      if (volume === 0 || loudness === 0 || document.visibilityState === 'hidden') return;
      try {
        context ??= new AudioContext();
        if (context.state === 'suspended') context.resume().catch(() => {});
        playStrands(context, strands, loudness * volume);
      } catch {
        // The scene goes on in silence.
      }
    },
    stop() {
      context?.close().catch(() => {});
      context = null;
    },
  };
}

/** Lifts blows over the drums of the battle music. */
const OVER_MUSIC = 3;
const SILENT = 0.0005;

function playStrands(context: BaseAudioContext, strands: readonly Strand[], loudness: number): void {
  for (const strand of strands) {
    const { of, from, to, share, after = 0, rise, fade } = strand;
    const now = context.currentTime + after;
    const end = now + fade;
    const peak = Math.max(SILENT, OVER_MUSIC * share * loudness);
    const swell = new GainNode(context, { gain: 0 });
    swell.gain.setValueAtTime(0, now);
    swell.gain.linearRampToValueAtTime(peak, now + rise);
    swell.gain.exponentialRampToValueAtTime(SILENT, end);
    swell.gain.linearRampToValueAtTime(0, end + 0.01);
    swell.connect(context.destination);
    const { source, pitch } = of === 'noise' ? rush(context, fade, swell) : tone(context, of, swell);
    pitch.setValueAtTime(from, now);
    pitch.exponentialRampToValueAtTime(to, end);
    source.start(now);
    source.stop(end + 0.02);
  }
}

interface Voiced {
  source: AudioScheduledSourceNode;
  pitch: AudioParam;
}

function tone(context: BaseAudioContext, type: OscillatorType, into: AudioNode): Voiced {
  const source = new OscillatorNode(context, { type });
  source.connect(into);
  return { source, pitch: source.frequency };
}

/** New noise each time: no two blows sound quite the same. */
function rush(context: BaseAudioContext, seconds: number, into: AudioNode): Voiced {
  const buffer = context.createBuffer(1, Math.ceil((seconds + 0.02) * context.sampleRate), context.sampleRate);
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = 2 * Math.random() - 1;
  const source = new AudioBufferSourceNode(context, { buffer });
  const throat = new BiquadFilterNode(context, { type: 'bandpass', Q: 1 });
  source.connect(throat).connect(into);
  return { source, pitch: throat.frequency };
}
