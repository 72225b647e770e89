/*
 * Builds the path of each voice's clips, numbered from 0 within a category, and compares the
 * absent ones with an empty list, so a failure names them.
 */
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { VOICE_CAST, VOICE_LINES } from '../src/data/looks/voices';

test('everybody has been recorded with every line', () => {
  const clips = VOICE_CAST.flatMap(({ id }) =>
    Object.entries(VOICE_LINES).flatMap(([category, lines]) => lines.map((_, n) => `${id}/${category}-${n}.mp3`)),
  );
  expect(clips.filter((clip) => !existsSync(join(import.meta.dirname, 'files', clip)))).toEqual([]);
});
