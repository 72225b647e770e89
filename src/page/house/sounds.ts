/** What is heard over the house book: the brush that writes a name, and the scroll that is unrolled. */
import { COUNTER_SOUNDS } from '../audio/counter-sounds';
import { hearOnce } from '../audio/effects';
import { HAND_SOUNDS } from '../audio/hand-sounds';
import type { Strand } from '../audio/strands';

interface HouseSound {
  strands: readonly Strand[];
  loudness: number;
}

const HOUSE_SOUNDS = {
  name: { strands: [...HAND_SOUNDS.brush, ...HAND_SOUNDS.bell], loudness: 0.14 },
  unroll: { strands: COUNTER_SOUNDS.cloth, loudness: 0.3 },
} as const satisfies Record<string, HouseSound>;

export function hear(sound: keyof typeof HOUSE_SOUNDS): void {
  const { strands, loudness } = HOUSE_SOUNDS[sound];
  hearOnce(strands, loudness);
}
