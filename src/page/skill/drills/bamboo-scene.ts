/** The cutting drill: a still grove, a blade, and as many stalks as time allows. */
import { html } from 'lit-html';
import {
  CUTTER_X,
  cutStalk,
  type Grove,
  nearestStalk,
  plantGrove,
  stalkAt,
  stepGrove,
} from '../../../rules/hands/grove';
import { variantKey } from '../../../rules/looks/sprite-keys';
import type { SceneFigure } from '../../../rules/records/scenes';
import { openSounding } from '../../audio/effects';
import { HAND_SOUNDS } from '../../audio/hand-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { playedOn } from '../../shell/sittings';
import { openStage, stagePoint } from '../../stage/frame';
import { type CuttingPose, drawBamboo, type GrovePictures } from './bamboo-picture';
import { type OneKey, tapButton, tapKey } from './one-key';

interface BambooScene {
  title: string;
  /** Cuts that a stalk takes. */
  toughness: number;
  figure: SceneFigure;
  /** Once, when time is up, with the stalks felled; returns more lines for the result. */
  onEnd(count: number): readonly string[];
  /** After the player's Continue. */
  onClose(): void;
}

/** How long is cut. */
const CUTTING_S = 15;

const PICTURES = {
  grove: 'scene-props/grove-bg.png',
  stalk: 'scene-props/bamboo-stalk.png',
  crown: 'scene-props/bamboo-crown.png',
  cut: 'scene-props/bamboo-cut.png',
} as const;

const POSES: readonly CuttingPose[] = ['guard-mid', 'windup-high', 'swing-high', 'idle'];
/** The last stalk is seen to fall. */
const REST_S = 0.5;
const LOUDNESS = 0.14;

/** How fast he is beside the stalk that he cuts, as a share of the way in a second. */
const STRIDE = 34;
const STROLL = 5;
/** Between his feet and the stalk. */
const REACH = 71;
/** After so many seconds without a cut he is in the middle again. */
const RETURN_S = 0.6;

const HEADINGS = [
  [40, 'A blur of steel'],
  [25, 'Clean, quick cuts'],
  [12, 'Honest work'],
  [0, 'Blunt and slow'],
] as const;

function standingPlace({ stalks, lastCut, facing, sinceCut }: Grove): number {
  const stalk = lastCut === null || sinceCut > RETURN_S ? undefined : stalks[lastCut];
  return stalk ? stalk.x - facing * REACH : CUTTER_X;
}

export function openBambooScene({ title, toughness, figure, onEnd, onClose }: BambooScene): SceneHandle {
  const isWoman = figure.gender === 'female';
  const body = (index: number): string => variantKey('hero', index) + (isWoman ? '-f' : '');
  const bodies = [...new Set([body(figure.modelIndex ?? 0), body(0), 'hero'])];
  const grove = playedOn(() => plantGrove(CUTTING_S, toughness));
  // Whoever comes back to it is given time to take a stand.
  if (grove.phase === 'go') Object.assign(grove, { phase: 'countdown', countdown: 0 });
  const sounding = openSounding();
  let [clock, rest] = [0, 0];
  let [at, from] = [CUTTER_X, CUTTER_X];

  const pose: GrovePictures['pose'] = (name) => {
    for (const one of bodies) {
      const key = `${one}-${name}`;
      const picture = loadImage(`duel/${key}.png`);
      if (picture) return { key, picture };
    }
    return undefined;
  };
  const cut = (place: number | null): void => {
    if (!stage.isPlaying()) return;
    const done = cutStalk(grove, place);
    if (done) sounding.play(HAND_SOUNDS[done === 'felled' ? 'bamboo' : 'notch'], LOUDNESS);
  };
  const key: OneKey = {
    name: 'bamboo',
    glyph: '斬',
    label: 'CUT',
    hint: 'Tap a bamboo stalk to cut it — or press CUT / Space for the nearest. Fell as many as you can before time runs out.',
    tap: () => cut(nearestStalk(grove)),
  };
  const showResult = (): void => {
    const { count, bestRun, stalks } = grove;
    const thick = stalks[0]!.maxHp;
    const felled = html`You felled <b>${count}</b> stalk${count === 1 ? '' : 's'} — best run ${bestRun} without a
    miss.${thick > 1 ? ` The bamboo stood ${thick} slashes thick.` : ''}`;
    const lines = [felled, ...onEnd(count)];
    const heading = HEADINGS.find(([least]) => count >= least)![1];
    stage.showResult({ seal: key.glyph, heading, title, lines, scene: 'bamboo' }, onClose);
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'grove',
    title,
    loading: 'Loading the Grove',
    pictures: [...Object.values(PICTURES), ...POSES.map((name) => `duel/${bodies[0]}-${name}.png`)],
    longestFrame: 0.05,
    draw(ctx, dt, played, fit) {
      clock += dt;
      const place = standingPlace(grove);
      at += (place - at) * Math.min(1, (grove.sinceCut > RETURN_S ? STROLL : STRIDE) * dt);
      from += (at - from) * Math.min(1, 0.5 * STRIDE * dt);
      const { phase } = grove;
      stepGrove(grove, dt, played);
      if (phase !== grove.phase) {
        stage.below(tapButton(key, grove.phase === 'go'));
        sounding.play(HAND_SOUNDS[grove.phase === 'go' ? 'rim' : 'bell'], LOUDNESS);
      }
      if (phase === 'done' && rest < REST_S) {
        rest += dt;
        if (rest >= REST_S) showResult();
      }
      const { grove: wood, stalk, crown, cut: face } = PICTURES;
      const pictures = {
        grove: loadImage(wood),
        stalk: loadImage(stalk),
        crown: loadImage(crown),
        cut: loadImage(face),
        pose,
      };
      drawBamboo(ctx, { title, grove, at, from, clock }, pictures, isWoman, fit);
    },
    onKey: tapKey(key.tap),
    onLeave: sounding.stop,
  });
  stage.canvas.addEventListener('pointerdown', (event) => cut(stalkAt(grove, stagePoint(event, stage.canvas))));
  stage.below(tapButton(key, false));
  return stage;
}
