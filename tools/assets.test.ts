// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the strings are code, in which templates stand.
import { expect, test } from 'vitest';
import { unanswered } from './assets';

/**
 * A template is answered by one file with its fixed start and its ending. `music/menu.mp3` thus
 * does not answer `music/${name}.png`, and a template that opens with a hole is not judged at all.
 */
const FILES = ['buildings/inn.png', 'buildings/inn-0.png', 'music/menu.mp3', 'portraits/baby/0.png'];

test.each([
  ["'buildings/inn.png'", []],
  ['"./buildings/inn.png"', []],
  ['`./music/${theme}.mp3`', []],
  ['`portraits/${kind}/${n}.png`', []],
  ["'buildings/inns.png'", ['buildings/inns.png']],
  ["load('menu/bg.png'), load('menu/film.mp4')", ['menu/bg.png', 'menu/film.mp4']],
  ['`./voices/${name}.mp3`', ['voices/....mp3']],
  ['`music/${name}.png`', ['music/....png']],
  ['`${folder}/whatever.png`', []],
])('%s asks for nothing but %j in vain', (code, missing) => {
  expect(unanswered(code, FILES)).toEqual(missing);
});
