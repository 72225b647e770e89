/**
 * Records what people say aloud, as MP3 files. Each is spoken by a machine; nobody stands before a microphone.
 *   tsx voices/record.ts --out DIR [--only VOICE]
 * The game takes them from voices/files. Recording needs Python packages, and the speakers that an npm package brings:
 *   pip install -r voices/requirements.txt
 *   npm install --no-save --ignore-scripts kokoro-js
 */
import { spawnSync } from 'node:child_process';
import { join } from 'node:path';
import { parseArgs } from 'node:util';
import { VOICE_CAST, VOICE_LINES, type VoiceCategory } from '../src/data/looks/voices';

/** Who is heard, and whose rhythm they speak in: that of a Japanese speaker, who also lends the others some sound. */
interface Speaker {
  timbre: string;
  rhythm: string;
}

/** How they sound: the pitch in Hz, and what multiplies the formants, the pace and the rise and fall. */
interface Manner {
  pitch: number;
  /** Above 1 the throat is smaller, as a child's is. */
  formants: number;
  pace: number;
  lively: number;
}

/** As speak.py takes it. */
interface Line extends Speaker, Manner {
  file: string;
  text: string;
  asks: boolean;
}

const SPEAKERS_DIR = join(import.meta.dirname, '../node_modules/kokoro-js/voices');

const PLAIN = { formants: 1, pace: 1, lively: 1 };
const AS_A_CHILD = { formants: 1.13, pace: 1.05, lively: 1.25 };

const SPEAKERS: Readonly<Record<number, Speaker & Manner & { pitchAsAChild?: number }>> = {
  11: { timbre: 'jm_kumo', rhythm: 'jm_kumo', ...PLAIN, pitch: 112 },
  12: { timbre: 'zm_yunxia', rhythm: 'jm_kumo', ...AS_A_CHILD, pitch: 265, formants: 1.2 },
  52: { timbre: 'am_michael', rhythm: 'jm_kumo', ...PLAIN, pitch: 102, formants: 0.97 },
  53: { timbre: 'bm_fable', rhythm: 'jm_kumo', ...PLAIN, pitch: 118, pace: 0.88 },
  100: { timbre: 'zm_yunxi', rhythm: 'jm_kumo', ...PLAIN, pitch: 135, pitchAsAChild: 245 },
  8: { timbre: 'jf_alpha', rhythm: 'jf_alpha', ...PLAIN, pitch: 235, pitchAsAChild: 300 },
  14: { timbre: 'jf_gongitsune', rhythm: 'jf_gongitsune', ...PLAIN, pitch: 215, pace: 1.1, pitchAsAChild: 285 },
  9: { timbre: 'bf_emma', rhythm: 'jf_alpha', ...PLAIN, pitch: 190, formants: 0.97 },
};

/** What the occasion does to the voice. */
const MANNERS: Readonly<Partial<Record<VoiceCategory, Partial<Manner>>>> = {
  lord: { pitch: 0.95, pace: 0.95 },
  monk: { pace: 0.92, lively: 0.85 },
  familiar: { lively: 1.15 },
  elder: { pitch: 0.95, pace: 0.9 },
  wary: { pitch: 0.95, pace: 1.08, lively: 0.75 },
  'battle-pain': { pitch: 1.4, lively: 1.4 },
  'battle-shout': { pitch: 1.4, pace: 1.05, lively: 1.3 },
};

function linesOf(voice: number, out: string): Line[] {
  const { timbre, rhythm, pitchAsAChild, ...usual } = SPEAKERS[voice]!;
  return (Object.keys(VOICE_LINES) as VoiceCategory[]).flatMap((category) => {
    const young = pitchAsAChild && (category === 'child' || category === 'ruler-child');
    const own: Manner = young ? { ...AS_A_CHILD, pitch: pitchAsAChild } : usual;
    const { pitch = 1, pace = 1, lively = 1 } = MANNERS[category] ?? {};
    return VOICE_LINES[category].map(({ ja, en }, n) => ({
      file: join(out, String(voice), `${category}-${n}.mp3`),
      // Read as the speech tool would, the master of the house becomes a building.
      text: ja.replace('お館さま', '親方さま'),
      asks: en.endsWith('?'),
      timbre,
      rhythm,
      formants: own.formants,
      pitch: own.pitch * pitch,
      pace: own.pace * pace,
      lively: own.lively * lively,
    }));
  });
}

const { values } = parseArgs({ options: { out: { type: 'string' }, only: { type: 'string' } } });
const { out, only } = values;
if (!out) throw new Error('--out names the folder for the recordings');
const voices = VOICE_CAST.map(({ id }) => id).filter((id) => !only || id === Number(only));
const { status } = spawnSync('python3', [join(import.meta.dirname, 'speak.py'), SPEAKERS_DIR], {
  input: JSON.stringify(voices.flatMap((voice) => linesOf(voice, out))),
  stdio: ['pipe', 'inherit', 'inherit'],
});
process.exitCode = status ?? 1;
