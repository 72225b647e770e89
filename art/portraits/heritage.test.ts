import { expect, test } from 'vitest';
import { FACE_REGISTRY } from '../../src/data/looks/face-registry';
import { garmentMask, neckSkinMask } from '../../src/rules/looks/portrait/masks';
import { faceSkinLuma } from '../../src/rules/looks/portrait/skin';
import { drawBase } from './base';
import { SIZE } from './plate';
import { pixels } from './studio';

const SHOULDER = 125 * SIZE + 30;
const THROAT = 106 * SIZE + 64;

/** The game finds skin and cloth by their colours; a head on which it errs would get a dyed neck or a bare robe. */
test.each(FACE_REGISTRY.bases.map((base) => [base.key, base] as const))('%s is read as it was drawn', (_, base) => {
  const head = pixels(drawBase(base));
  expect(Math.abs(faceSkinLuma(head)! - 200)).toBeLessThan(15);
  const garment = garmentMask(head);
  const neck = neckSkinMask(head);
  expect([garment[SHOULDER], neck[SHOULDER]]).toEqual([1, 0]);
  expect([garment[THROAT], neck[THROAT]]).toEqual([0, 1]);
});
