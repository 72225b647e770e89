/** Blades, blows and steps, worked out as they fall. */
import { readSetting } from '../../rules/base/settings-store';
import type { FieldEvent } from '../../rules/records/combat';
import { GESTURES, guardLoudspeaker } from './loudspeaker';
import { storedVolume, storeVolume } from './sound-settings';
import { noise, reed, type Strand, tone } from './strands';

const VOLUME_KEY = 'talvo.effects.vol';

export const effectsVolume = (): number => storedVolume(VOLUME_KEY, readSetting(VOLUME_KEY) === null ? 0.65 : 0);
export const setEffectsVolume = (wanted: number): void => void storeVolume(VOLUME_KEY, wanted);

export type CombatEffect = FieldEvent['kind'] | 'draw' | 'step' | 'clap' | 'drum';

export const EFFECTS: Readonly<Record<CombatEffect, readonly Strand[]>> = {
  swing: [tone(310, 70, 0.12, 0.03, 0.15), noise(700, 2600, 1.8, 0.07, 0.2)],
  hit: [tone(160, 70, 1.9, 0.002, 0.17), noise(420, 420, 6, 0.002, 0.14), noise(2400, 1500, 4.4, 0.001, 0.08)],
  // Steel on steel rings on several tones that make no chord.
  block: [
    reed(1300, 1180, 0.6, 0.001, 0.3),
    tone(2870, 2840, 0.4, 0.001, 0.5),
    tone(4410, 4380, 0.24, 0.001, 0.36),
    tone(6930, 6900, 0.12, 0.001, 0.2),
    noise(5200, 3000, 0.7, 0.001, 0.05),
  ],
  down: [tone(120, 42, 1.3, 0.002, 0.32), noise(420, 260, 2.6, 0.004, 0.16), noise(900, 500, 1, 0.12, 0.34)],
  draw: [noise(2200, 5200, 0.7, 0.16, 0.28), tone(3100, 3180, 0.14, 0.18, 0.75), tone(5270, 5400, 0.09, 0.18, 0.55)],
  // Two blocks of hard wood, as before a scene of the theatre.
  clap: [reed(1480, 1390, 1, 0.001, 0.1), tone(2210, 2120, 0.5, 0.001, 0.07), noise(3100, 1900, 1, 0.001, 0.03)],
  drum: [tone(128, 62, 0.7, 0.003, 0.42), reed(192, 96, 0.2, 0.002, 0.16), noise(380, 220, 0.7, 0.002, 0.07)],
  step: [tone(95, 55, 0.25, 0.004, 0.07), noise(700, 420, 1, 0.004, 0.06), noise(2600, 1800, 0.25, 0.02, 0.1)],
};

interface Sounding {
  play(strands: readonly Strand[], loudness: number): void;
  stop(): void;
}

/** All effects share one loudspeaker: browsers give a page only a few. */
let speaker: AudioContext | null = null;
/** Where many blows fall at once, their sum would crackle. */
let guard: AudioNode | null = null;
let dozing: ReturnType<typeof setTimeout> | undefined;

/** Longer than the longest sound rings. */
const ASLEEP_AFTER_MS = 10_000;
const CUT_S = 0.02;

/** Before the first touch a browser keeps back whatever is played, and then lets it out all at once. */
const isTouched = (): boolean => navigator.userActivation?.hasBeenActive ?? true;

function wakeSpeaker(): AudioContext {
  speaker ??= new AudioContext();
  if (speaker.state !== 'running') speaker.resume().catch(() => {});
  clearTimeout(dozing);
  dozing = setTimeout(() => speaker?.suspend().catch(() => {}), ASLEEP_AFTER_MS);
  return speaker;
}

/**
 * Some browsers let a speaker wake up at any time only after it has done so at a touch. Until then it would keep back
 * every sound of a street, and let them out all at once.
 */
function wakeAtTouch(): void {
  if (navigator.userActivation?.isActive === false || effectsVolume() === 0) return;
  for (const gesture of GESTURES) removeEventListener(gesture, wakeAtTouch);
  setTimeout(() => {
    try {
      wakeSpeaker();
    } catch {
      // A browser without sound.
    }
  });
}
for (const gesture of GESTURES) addEventListener(gesture, wakeAtTouch, { passive: true });

/** For one scene, which stops it when it ends. */
export function openSounding(): Sounding {
  let out: GainNode | null = null;
  return {
    play(strands, loudness) {
      const volume = effectsVolume();
      if (volume === 0 || loudness === 0 || document.visibilityState === 'hidden' || !isTouched()) return;
      try {
        const context = wakeSpeaker();
        if (!out) {
          out = new GainNode(context);
          guard ??= guardLoudspeaker(context);
          out.connect(guard);
        }
        playStrands(out, strands, loudness * volume);
      } catch {
        // The scene goes on in silence.
      }
    },
    stop() {
      const ending = out;
      out = null;
      if (!ending) return;
      ending.gain.setTargetAtTime(0, ending.context.currentTime, CUT_S);
      setTimeout(() => ending.disconnect(), 10_000 * CUT_S);
    },
  };
}

/** What belongs to no scene: it rings on while scenes and sheets change. */
const page = openSounding();

/** The first sound of a page takes a while to wake up: what is seen comes before it. */
export function hearOnce(strands: readonly Strand[], loudness: number): void {
  requestAnimationFrame(() => setTimeout(() => page.play(strands, loudness)));
}

/** Lifts blows over the drums of the battle music. */
const OVER_MUSIC = 3;
const SILENT = 0.0005;

function playStrands(out: AudioNode, strands: readonly Strand[], loudness: number): void {
  const { context } = out;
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
    swell.connect(out);
    const { source, pitch, begin } = of === 'noise' ? rush(context, swell) : sung(context, of, swell);
    pitch.setValueAtTime(from, now);
    pitch.exponentialRampToValueAtTime(to, end);
    begin(now);
    source.stop(end + 0.02);
  }
}

interface Voiced {
  source: AudioScheduledSourceNode;
  pitch: AudioParam;
  begin(at: number): void;
}

function sung(context: BaseAudioContext, type: OscillatorType, into: AudioNode): Voiced {
  const source = new OscillatorNode(context, { type });
  source.connect(into);
  return { source, pitch: source.frequency, begin: (at) => source.start(at) };
}

/** Seconds of noise that are worked out once. */
const HISS_S = 3;
let hiss: AudioBuffer | null = null;

function workOutHiss({ sampleRate }: BaseAudioContext): AudioBuffer {
  const buffer = new AudioBuffer({ length: HISS_S * sampleRate, sampleRate });
  const samples = buffer.getChannelData(0);
  for (let i = 0; i < samples.length; i++) samples[i] = 2 * Math.random() - 1;
  return buffer;
}

/** Begins somewhere else each time: no two blows sound quite the same. */
function rush(context: BaseAudioContext, into: AudioNode): Voiced {
  hiss ??= workOutHiss(context);
  const source = new AudioBufferSourceNode(context, { buffer: hiss, loop: true });
  const throat = new BiquadFilterNode(context, { type: 'bandpass', Q: 1 });
  source.connect(throat).connect(into);
  return { source, pitch: throat.frequency, begin: (at) => source.start(at, HISS_S * Math.random()) };
}
