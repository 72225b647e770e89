/** The hall in which live music is played, and who sits where in it. */
import type { Instrument } from '../../data/music';
import { noiseSamples, type PluckedString, pluckSamples } from '../../rules/audio/waveforms';
import { createRng } from '../../rules/base/rng';

/** What all notes share: worked out once. */
export interface Workshop {
  noise: AudioBuffer;
  strings: Record<PluckedString, AudioBuffer>;
  echoes: AudioBuffer;
}

export function buildWorkshop(context: BaseAudioContext): Workshop {
  const { sampleRate } = context;
  const keep = (...channels: Float32Array<ArrayBuffer>[]): AudioBuffer => {
    const buffer = context.createBuffer(channels.length, channels[0]!.length, sampleRate);
    channels.forEach((samples, i) => {
      buffer.copyToChannel(samples, i);
    });
    return buffer;
  };
  return {
    noise: keep(noiseSamples(sampleRate)),
    strings: { soft: keep(pluckSamples('soft', sampleRate)), bright: keep(pluckSamples('bright', sampleRate)) },
    echoes: keep(echoSamples(sampleRate, 1603), echoSamples(sampleRate, 1868)),
  };
}

const HALL_SECONDS = 2.2;
/** Seconds until the first wall answers. */
const FIRST_WALL = 0.014;

/** What one ear hears of a clap. Wood and paper swallow the highs: the later an echo, the duller. */
function echoSamples(sampleRate: number, seed: number): Float32Array<ArrayBuffer> {
  const rng = createRng(seed);
  const samples = new Float32Array(Math.floor(HALL_SECONDS * sampleRate));
  let smooth = 0;
  for (let i = Math.floor(FIRST_WALL * sampleRate); i < samples.length; i++) {
    const along = i / samples.length;
    smooth += 0.5 * Math.exp(-2.6 * along) * (2 * rng.next() - 1 - smooth);
    samples[i] = smooth * Math.exp(-6 * along) * (1 - along);
  }
  return samples;
}

/** Resonances of a long box of paulownia wood under the strings. */
const KOTO_BODY = [
  { hertz: 210, width: 1.1, decibels: 5 },
  { hertz: 480, width: 1.4, decibels: 4 },
  { hertz: 1250, width: 1.6, decibels: -3 },
] as const;
/** Below this a string box gives nothing back. */
const KOTO_LOWEST_HZ = 80;

interface Seat {
  /** How loud the instrument is in the room at the same touch. */
  level: number;
  /** From -1, left, to 1, right. */
  pan: number;
  /** How much of it the walls return. */
  echo: number;
}

const SEATS = {
  strings: { level: 6.6, pan: -0.25, echo: 0.5 },
  flute: { level: 1.4, pan: 0.3, echo: 0.6 },
  drums: { level: 1.9, pan: 0, echo: 0.35 },
  bell: { level: 2, pan: 0.15, echo: 0.9 },
  drone: { level: 1.2, pan: 0, echo: 0 },
} as const satisfies Record<string, Seat>;

const SEAT_OF: Readonly<Record<Instrument, keyof typeof SEATS>> = {
  softString: 'strings',
  brightString: 'strings',
  deepDrum: 'drums',
  lightDrum: 'drums',
  flute: 'flute',
  bell: 'bell',
};

/** Where the players of one theme sit. */
export interface Stage {
  context: BaseAudioContext;
  workshop: Workshop;
  seats: Record<keyof typeof SEATS, AudioNode>;
}

export const seatOf = (stage: Stage, instrument: Instrument): AudioNode => stage.seats[SEAT_OF[instrument]];

export function setStage(context: BaseAudioContext, workshop: Workshop, out: AudioNode): Stage {
  const hall = new ConvolverNode(context, { buffer: workshop.echoes });
  hall.connect(out);
  const take = ({ level, pan, echo }: Seat): AudioNode => {
    const seat = new GainNode(context, { gain: level });
    const place = new StereoPannerNode(context, { pan });
    seat.connect(place).connect(out);
    if (echo) place.connect(new GainNode(context, { gain: echo })).connect(hall);
    return seat;
  };
  return {
    context,
    workshop,
    seats: {
      strings: overBody(context, take(SEATS.strings)),
      flute: take(SEATS.flute),
      drums: take(SEATS.drums),
      bell: take(SEATS.bell),
      drone: take(SEATS.drone),
    },
  };
}

function overBody(context: BaseAudioContext, seat: AudioNode): AudioNode {
  const strings = new BiquadFilterNode(context, { type: 'highpass', frequency: KOTO_LOWEST_HZ });
  KOTO_BODY.reduce<AudioNode>((from, { hertz: frequency, width: Q, decibels: gain }) => {
    return from.connect(new BiquadFilterNode(context, { type: 'peaking', frequency, Q, gain }));
  }, strings).connect(seat);
  return strings;
}
