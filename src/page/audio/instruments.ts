/** Koto, shamisen, flute, drums and bell, built from the browser's own sound parts. */
import type { Instrument } from '../../data/music';
import type { Note } from '../../rules/audio/live-players';
import { midiToHz } from '../../rules/audio/programme';
import { noiseSamples, PLUCK_BASE_HZ, type PluckedString, pluckSamples } from '../../rules/audio/waveforms';

/** What all notes share: worked out once. */
export interface Workshop {
  noise: AudioBuffer;
  strings: Record<PluckedString, AudioBuffer>;
}

/**
 * The samples are worked out at this context's own rate, so they play back at the pitch they were
 * made for. The music engine does this once and hands the result to each stage.
 */
export function buildWorkshop(context: BaseAudioContext): Workshop {
  const keep = (samples: Float32Array<ArrayBuffer>): AudioBuffer => {
    const buffer = context.createBuffer(1, samples.length, context.sampleRate);
    buffer.copyToChannel(samples, 0);
    return buffer;
  };
  return {
    noise: keep(noiseSamples(context.sampleRate)),
    strings: {
      soft: keep(pluckSamples('soft', context.sampleRate)),
      bright: keep(pluckSamples('bright', context.sampleRate)),
    },
  };
}

/** Where the players of one theme sit. */
export interface Stage {
  context: BaseAudioContext;
  workshop: Workshop;
  out: AudioNode;
}

/**
 * Typed over every `Instrument`, so a new one does not compile until it has a player here.
 */
const PLAYERS: Readonly<Record<Instrument, (stage: Stage, note: Note) => void>> = {
  softString: (stage, note) => playPluck(stage, note, 'soft'),
  brightString: (stage, note) => playPluck(stage, note, 'bright'),
  deepDrum: (stage, note) => playTaiko(stage, note, DEEP_DRUM),
  lightDrum: (stage, note) => playTaiko(stage, note, LIGHT_DRUM),
  flute: playFlute,
  bell: playBell,
};

/**
 * Schedules the whole note on the audio clock and keeps no handle to it: once begun, it can be
 * hushed only through `stage.out`.
 */
export const playNote = (stage: Stage, note: Note): void => PLAYERS[note.instrument](stage, note);

/**
 * A source can be started just once, so each note makes new ones. `until` has to lie behind the
 * end of the envelope, or the cut is heard.
 */
function sound(from: number, until: number, ...sources: AudioScheduledSourceNode[]): void {
  for (const source of sources) {
    source.start(from);
    source.stop(until);
  }
}

/** Silent until the time, and at its peak some moments later: what is struck never clicks. */
function swell({ context }: Stage, time: number, peak: number, rise: number): GainNode {
  const swing = new GainNode(context, { gain: 0 });
  // Pins the start of the ramp. Callers add their own decay after `time + rise`.
  swing.gain.setValueAtTime(0, time);
  swing.gain.linearRampToValueAtTime(peak, time + rise);
  return swing;
}

function playPluck(stage: Stage, { time, hertz, seconds, gain }: Note, kind: PluckedString): void {
  const { context, workshop, out } = stage;
  // However short the note, the string rings for at least 0.12 seconds before it is damped.
  const released = time + Math.max(0.12, seconds);
  // One sample serves all pitches: at twice `PLUCK_BASE_HZ` it runs twice as fast, an octave
  // higher, and is used up in half the time.
  const string = new AudioBufferSourceNode(context, {
    buffer: workshop.strings[kind],
    playbackRate: hertz / PLUCK_BASE_HZ,
  });
  const swing = swell(stage, time, gain, 0.004);
  // 0.14 is a time constant, not a length: when the source stops 0.6 seconds later, little more
  // than a hundredth is left.
  swing.gain.setTargetAtTime(0.0001, released, 0.14);
  string.connect(swing).connect(out);
  sound(time, released + 0.6, string);
}

/**
 * `ring` has to be longer than the 0.004 seconds of the rise, and `end` longer than `ring`.
 */
interface Drum {
  /** The skin's pitch when it is struck and when it has calmed down, after so many seconds. */
  from: number;
  to: number;
  calm: number;
  /** Seconds until the tone has died away, and until nothing of it is left. */
  ring: number;
  end: number;
  /** Where the stick on the skin is heard. */
  stick: number;
}

const DEEP_DRUM: Drum = { from: 130, to: 46, calm: 0.16, ring: 0.55, end: 0.7, stick: 220 };
const LIGHT_DRUM: Drum = { from: 185, to: 68, calm: 0.09, ring: 0.3, end: 0.4, stick: 340 };

function playTaiko(stage: Stage, { time, gain }: Note, drum: Drum): void {
  const { context, workshop, out } = stage;
  const skin = new OscillatorNode(context, { frequency: drum.from });
  skin.frequency.setValueAtTime(drum.from, time);
  // Falls by equal ratios: the deep drum passes about 77 Hz after 0.08 seconds, halfway from 130
  // to 46.
  skin.frequency.exponentialRampToValueAtTime(drum.to, time + drum.calm);
  const swing = swell(stage, time, gain, 0.004);
  // An exponential ramp can never arrive at zero, so it ends just above it.
  swing.gain.exponentialRampToValueAtTime(0.0008, time + drum.ring);
  skin.connect(swing).connect(out);
  sound(time, time + drum.end, skin);

  const stick = new AudioBufferSourceNode(context, { buffer: workshop.noise });
  const slap = new GainNode(context, { gain: 0 });
  // At full strength from the first moment, unlike the skin: this is the edge of the blow.
  slap.gain.setValueAtTime(gain / 2, time);
  slap.gain.exponentialRampToValueAtTime(0.0006, time + 0.05);
  stick.connect(new BiquadFilterNode(context, { type: 'bandpass', frequency: drum.stick, Q: 0.7 })).connect(slap);
  slap.connect(out);
  sound(time, time + 0.08, stick);
}

function playFlute(stage: Stage, { time, hertz, seconds, gain }: Note): void {
  const { context, workshop, out } = stage;
  const end = time + seconds;
  const bamboo = new BiquadFilterNode(context, { type: 'lowpass', frequency: 2300 });
  bamboo.connect(out);

  const tone = new OscillatorNode(context, { type: 'triangle', frequency: hertz });
  const vibrato = new OscillatorNode(context, { frequency: 5.2 });
  // Added to the tone's own frequency: a note of 440 Hz sways by about 3 Hz to either side.
  vibrato.connect(new GainNode(context, { gain: hertz * 0.007 })).connect(tone.frequency);
  const held = swell(stage, time, gain, 0.09);
  // Holds the tone until 0.14 seconds before its end; without this the fade would begin right
  // after the rise. A note of 0.2 seconds starts to fade at 0.091. Notes must last longer than
  // that.
  held.gain.setValueAtTime(gain, Math.max(time + 0.091, end - 0.14));
  held.gain.linearRampToValueAtTime(0, end);
  tone.connect(held).connect(bamboo);

  // Looped, since a note may outlast the noise.
  const breath = new AudioBufferSourceNode(context, { buffer: workshop.noise, loop: true });
  const air = swell(stage, time, 0.12 * gain, 0.09);
  air.gain.linearRampToValueAtTime(0, end);
  breath
    .connect(new BiquadFilterNode(context, { type: 'highpass', frequency: 3200 }))
    .connect(air)
    .connect(bamboo);
  sound(time, end + 0.02, tone, vibrato, breath);
}

function playBell(stage: Stage, { time, hertz, gain }: Note): void {
  const { context, out } = stage;
  const bronze = new OscillatorNode(context, { frequency: hertz });
  const shimmer = new OscillatorNode(context, { frequency: hertz * 2.01 });
  // How far `shimmer` bends the pitch: for 500 Hz, 700 Hz either way at the stroke and 1 Hz after
  // 1.2 seconds, so a clangorous start calms to a nearly pure tone.
  const depth = new GainNode(context, { gain: hertz * 1.4 });
  depth.gain.setValueAtTime(hertz * 1.4, time);
  depth.gain.exponentialRampToValueAtTime(1, time + 1.2);
  shimmer.connect(depth).connect(bronze.frequency);
  const ring = swell(stage, time, gain, 0.005);
  ring.gain.exponentialRampToValueAtTime(0.0005, time + 2.4);
  bronze.connect(ring).connect(out);
  sound(time, time + 2.6, bronze, shimmer);
}

export interface Drone {
  sources: AudioScheduledSourceNode[];
  held: GainNode;
}

/** A held tone an octave under the players that never quite stands still. It lasts until the sources are stopped. */
export function startDrone({ context, out }: Stage, root: number, level: number): Drone {
  const hertz = midiToHz(root - 12);
  const low = new OscillatorNode(context, { frequency: hertz });
  // Slightly sharp, so that it beats against `low`: at 110 Hz, about two beats in three seconds.
  const beside = new OscillatorNode(context, { type: 'triangle', frequency: hertz * 1.006 });
  const above = new OscillatorNode(context, { frequency: hertz * 2 });
  const wind = new OscillatorNode(context, { frequency: 0.07 });
  const reed = new BiquadFilterNode(context, { type: 'lowpass', frequency: 480 });
  // Moves the filter between 300 and 660 Hz, once in some 14 seconds.
  wind.connect(new GainNode(context, { gain: 180 })).connect(reed.frequency);
  low.connect(reed);
  beside.connect(reed);
  above.connect(new GainNode(context, { gain: 0.3 })).connect(reed);
  const held = new GainNode(context, { gain: 0 });
  // Nears `level` gradually, about 95 per cent of it after 4.5 seconds, on top of the fade of
  // `out`.
  held.gain.setTargetAtTime(level, context.currentTime, 1.5);
  reed.connect(held).connect(out);
  const sources = [low, beside, above, wind];
  for (const source of sources) source.start();
  return { sources, held };
}
