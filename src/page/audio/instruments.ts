/** Koto, shamisen, flute, drums and bell, built from the browser's own sound parts. */
import type { Instrument } from '../../data/music';
import type { Note } from '../../rules/audio/live-players';
import { midiToHz } from '../../rules/audio/programme';
import { PLUCK_BASE_HZ, type PluckedString } from '../../rules/audio/waveforms';
import { type Stage, seatOf } from './stage';

type Player = (stage: Stage, seat: AudioNode, note: Note) => void;

const PLAYERS: Readonly<Record<Instrument, Player>> = {
  softString: (stage, seat, note) => playPluck(stage, seat, note, SOFT_TOUCH),
  brightString: (stage, seat, note) => playPluck(stage, seat, note, BRIGHT_TOUCH),
  deepDrum: (stage, seat, note) => playTaiko(stage, seat, note, DEEP_DRUM),
  lightDrum: (stage, seat, note) => playTaiko(stage, seat, note, LIGHT_DRUM),
  flute: playFlute,
  bell: playBell,
};

export function playNote(stage: Stage, note: Note): void {
  PLAYERS[note.instrument](stage, seatOf(stage, note.instrument), note);
}

/** Seconds in which a struck thing reaches its full loudness: at once to the ear, but without a click. */
const STROKE_S = 0.004;

const silence = (context: BaseAudioContext): GainNode => new GainNode(context, { gain: 0 });

function sound(from: number, until: number, ...sources: AudioScheduledSourceNode[]): void {
  for (const source of sources) {
    source.start(from);
    source.stop(until);
  }
}

/** Up at once, and away by `end`. */
function strike(param: AudioParam, time: number, peak: number, end: number, rest: number): void {
  param.setValueAtTime(0, time);
  param.linearRampToValueAtTime(peak, time + STROKE_S);
  param.exponentialRampToValueAtTime(rest, end);
}

interface Touch {
  string: PluckedString;
  strength: number;
  /** Overtones that are heard at first and after a moment. */
  bite: number;
  warmth: number;
}

const SOFT_TOUCH: Touch = { string: 'soft', strength: 2.5, bite: 6, warmth: 3 };
const BRIGHT_TOUCH: Touch = { string: 'bright', strength: 1, bite: 16, warmth: 5 };
/** Cents by which a string is too high while it still swings wide. */
const TENSION = 14;

function playPluck({ context, workshop }: Stage, seat: AudioNode, note: Note, touch: Touch): void {
  const { time, hertz, gain } = note;
  const released = time + Math.max(0.12, note.seconds);
  const string = new AudioBufferSourceNode(context, {
    buffer: workshop.strings[touch.string],
    playbackRate: hertz / PLUCK_BASE_HZ,
  });
  string.detune.setValueAtTime(TENSION, time);
  string.detune.setTargetAtTime(0, time, 0.05);
  const finger = new BiquadFilterNode(context, { type: 'lowpass', frequency: hertz * touch.bite, Q: 0 });
  finger.frequency.setValueAtTime(hertz * touch.bite, time);
  finger.frequency.setTargetAtTime(hertz * touch.warmth, time, 0.12);
  const swing = silence(context);
  swing.gain.setValueAtTime(0, time);
  swing.gain.linearRampToValueAtTime(touch.strength * gain, time + STROKE_S);
  swing.gain.setTargetAtTime(0.0001, released, 0.14);
  string.connect(finger).connect(swing).connect(seat);
  sound(time, released + 0.6, string);
}

interface Drum {
  /** The skin's pitch when it is struck and when it has calmed down. */
  from: number;
  to: number;
  calm: number;
  /** Seconds until the tone has died away. */
  ring: number;
  /** Where the stick on the skin is heard, and the slap of its tip. */
  stick: number;
  tip: number;
}

const DEEP_DRUM: Drum = { from: 130, to: 46, calm: 0.16, ring: 0.55, stick: 220, tip: 1100 };
const LIGHT_DRUM: Drum = { from: 185, to: 68, calm: 0.09, ring: 0.3, stick: 340, tip: 1900 };

/** A round skin sounds on several tones at once that make no chord; the higher, the sooner gone. */
const SKIN_TONES = [
  { ratio: 1, share: 1, ring: 1 },
  { ratio: 1.59, share: 0.5, ring: 0.6 },
  { ratio: 2.3, share: 0.34, ring: 0.42 },
  { ratio: 3.6, share: 0.18, ring: 0.25 },
] as const;

function playTaiko({ context, workshop }: Stage, seat: AudioNode, { time, gain }: Note, drum: Drum): void {
  for (const { ratio, share, ring } of SKIN_TONES) {
    const skin = new OscillatorNode(context, { frequency: drum.from * ratio });
    skin.frequency.setValueAtTime(drum.from * ratio, time);
    skin.frequency.exponentialRampToValueAtTime(drum.to * ratio, time + drum.calm);
    const swing = silence(context);
    const end = time + drum.ring * ring;
    strike(swing.gain, time, gain * share, end, 0.0008);
    swing.gain.linearRampToValueAtTime(0, end + 0.1);
    skin.connect(swing).connect(seat);
    sound(time, end + 0.15, skin);
  }
  for (const { hertz, share, fade } of [
    { hertz: drum.stick, share: 0.5, fade: 0.05 },
    { hertz: drum.tip, share: 0.7, fade: 0.035 },
  ]) {
    const stick = new AudioBufferSourceNode(context, { buffer: workshop.noise });
    const slap = silence(context);
    slap.gain.setValueAtTime(gain * share, time);
    slap.gain.exponentialRampToValueAtTime(0.0006, time + fade);
    const skin = new BiquadFilterNode(context, { type: 'bandpass', frequency: hertz, Q: 0.7 });
    stick.connect(skin).connect(slap).connect(seat);
    sound(time, time + 0.08, stick);
  }
}

/** What is heard of the breath: hiss at the mouth, and the air that the pipe takes up on its own tones. */
const BREATH = [
  { type: 'highpass', ratio: 0, hertz: 3200, width: 0.7, share: 0.03 },
  { type: 'bandpass', ratio: 1, hertz: 0, width: 5, share: 0.5 },
  { type: 'bandpass', ratio: 2, hertz: 0, width: 7, share: 0.5 },
] as const;
/** Cents below the tone from which a breath climbs into it. */
const SCOOP = -45;

function playFlute({ context, workshop }: Stage, seat: AudioNode, { time, hertz, seconds, gain }: Note): void {
  const end = time + seconds;
  const spoken = time + 0.09;
  const bamboo = new BiquadFilterNode(context, { type: 'lowpass', frequency: 2300 });
  bamboo.connect(seat);

  const tone = new OscillatorNode(context, { type: 'triangle', frequency: hertz });
  const octave = new OscillatorNode(context, { frequency: 2 * hertz });
  // The player's head sways only once the tone stands.
  const vibrato = new OscillatorNode(context, { frequency: 5.2 });
  const sway = silence(context);
  sway.gain.setValueAtTime(0, spoken);
  sway.gain.linearRampToValueAtTime(12, spoken + 0.7);
  vibrato.connect(sway);
  for (const { detune } of [tone, octave]) {
    detune.setValueAtTime(SCOOP, time);
    detune.setTargetAtTime(0, time, 0.05);
    sway.connect(detune);
  }
  const held = silence(context);
  held.gain.setValueAtTime(0, time);
  held.gain.linearRampToValueAtTime(gain, spoken);
  held.gain.setValueAtTime(gain, Math.max(time + 0.091, end - 0.14));
  held.gain.linearRampToValueAtTime(0, end);
  held.connect(bamboo);
  tone.connect(held);
  octave.connect(new GainNode(context, { gain: 0.16 })).connect(held);

  const breath = new AudioBufferSourceNode(context, { buffer: workshop.noise, loop: true });
  for (const { type, ratio, hertz: fixed, width: Q, share } of BREATH) {
    const air = silence(context);
    air.gain.setValueAtTime(0, time);
    air.gain.linearRampToValueAtTime(2 * share * gain, time + 0.05);
    air.gain.setTargetAtTime(share * gain, time + 0.05, 0.08);
    air.gain.setTargetAtTime(0, end - 0.08, 0.03);
    const pipe = new BiquadFilterNode(context, { type, frequency: fixed + ratio * hertz, Q });
    breath.connect(pipe).connect(air).connect(seat);
  }
  sound(time, end + 0.02, tone, octave, vibrato);
  sound(time, end + 0.1, breath);
}

function playBell({ context }: Stage, seat: AudioNode, { time, hertz, gain }: Note): void {
  const bronze = new OscillatorNode(context, { frequency: hertz });
  const shimmer = new OscillatorNode(context, { frequency: hertz * 2.01 });
  const depth = new GainNode(context, { gain: hertz * 1.4 });
  depth.gain.setValueAtTime(hertz * 1.4, time);
  depth.gain.exponentialRampToValueAtTime(1, time + 1.2);
  shimmer.connect(depth).connect(bronze.frequency);
  const ring = silence(context);
  strike(ring.gain, time, gain, time + 2.4, 0.0005);
  ring.gain.linearRampToValueAtTime(0, time + 2.55);
  bronze.connect(ring).connect(seat);
  sound(time, time + 2.6, bronze, shimmer);
}

/** Tones over the drone; small loudspeakers have nothing else of it. */
const REEDS = [
  { ratio: 2, share: 0.3 },
  { ratio: 3, share: 0.16 },
  { ratio: 4, share: 0.12 },
] as const;

/** A held tone an octave under the players that never quite stands still. It lasts until the sources are stopped. */
export function startDrone({ context, seats }: Stage, root: number, level: number): AudioScheduledSourceNode[] {
  const hertz = midiToHz(root - 12);
  const low = new OscillatorNode(context, { frequency: hertz });
  const beside = new OscillatorNode(context, { type: 'triangle', frequency: hertz * 1.006 });
  const wind = new OscillatorNode(context, { frequency: 0.07 });
  const reed = new BiquadFilterNode(context, { type: 'lowpass', frequency: 480 });
  wind.connect(new GainNode(context, { gain: 180 })).connect(reed.frequency);
  low.connect(reed);
  beside.connect(reed);
  const above = REEDS.map(({ ratio, share }) => {
    const tone = new OscillatorNode(context, { frequency: hertz * ratio });
    tone.connect(new GainNode(context, { gain: share })).connect(reed);
    return tone;
  });
  const held = silence(context);
  held.gain.setTargetAtTime(level, context.currentTime, 0.6);
  reed.connect(held).connect(seats.drone);
  const sources = [low, beside, ...above, wind];
  for (const source of sources) source.start();
  return sources;
}
