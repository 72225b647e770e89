/** Two people, sixteen cups and a counter: whoever is through first is still standing. */
import { capital } from '../../../rules/base/words';
import { gulp, stepContest } from '../../../rules/games/drinking';
import type { DrinkingContest } from '../../../rules/records/games';
import type { SceneFigure } from '../../../rules/records/scenes';
import { openSounding } from '../../audio/effects';
import { TAVERN_SOUNDS } from '../../audio/tavern-sounds';
import { loadImage } from '../../kit/image-cache';
import type { SceneHandle } from '../../shell/contract';
import { picturesOf, stagePerson } from '../../stage/cast';
import { openStage } from '../../stage/frame';
import { deedPath } from '../../stage/people';
import { type OneKey, tapButton } from '../drills/one-key';
import { CUPS, drawDrinking } from './drinking-picture';

interface Drinking {
  title: string;
  /** As within a sentence. */
  foeName: string;
  /** Just begun, or as a closed page has left it. */
  contest: DrinkingContest;
  you: SceneFigure;
  them: SceneFigure;
  /** Once, when the last cup is empty. */
  onEnd(won: boolean): void;
  /** After the player's Continue. */
  onDone?(won: boolean): void;
}

const TAVERN = 'scene-bg/tavern-room.png';
/** Long enough to go down. */
const FALL_S = 0.7;
const LOUDNESS = 0.14;

/**
 * A contest runs from countdown to go to done. draw steps it and notices the changes, while tap
 * adds the player's gulps. The contest belongs to the caller and is changed in place, so the view
 * and the caller see the same progress.
 */
export function openDrinkingScene(scene: Drinking): SceneHandle {
  const { title, foeName, contest, onEnd, onDone } = scene;
  // Whoever comes back to it is given time to take up the cup.
  if (contest.phase === 'go') Object.assign(contest, { phase: 'countdown', countdown: 0 });
  const you = stagePerson(scene.you);
  const them = stagePerson(scene.them);
  const rival = capital(foeName);
  const view = { title, contest, you, them, rival, clock: 0 };
  const sounding = openSounding();
  // Set once the result is up. draw would otherwise open it again on each frame after the fall.
  let isTold = false;

  const key: OneKey = {
    name: 'drink',
    glyph: '酒',
    label: 'DRINK',
    hint: `Mash DRINK (or Space) as fast as you can — drain your cups before ${foeName} drains theirs.`,
    isHammered: true,
    tap() {
      // Counted before the gulp and compared after it: going from 0.24 to 0.26 takes 1.92 cups to
      // 2.08, so one was emptied and the other sound plays.
      const cups = Math.floor(contest.you.progress * CUPS);
      // Asked first, so that no gulp is counted while the stage is not playing.
      if (!stage.isPlaying() || !gulp(contest)) return;
      const isEmptied = Math.floor(contest.you.progress * CUPS) > cups;
      sounding.play(TAVERN_SOUNDS[isEmptied ? 'emptied' : 'gulp'], LOUDNESS);
      if (contest.phase === 'done') settle();
    },
  };
  // The outcome is reported at once, not after the fall, and the button goes dead. tap calls this
  // when the player's own gulp ends the contest, draw when the step does.
  const settle = (): void => {
    onEnd(contest.won);
    sounding.play(TAVERN_SOUNDS.slump, LOUDNESS);
    sounding.play(TAVERN_SOUNDS[contest.won ? 'joy' : 'groan'], LOUDNESS);
    stage.below(tapButton(key, false));
  };
  const showResult = (): void => {
    isTold = true;
    const { won } = contest;
    const line = won
      ? `${rival} slumps first — the counter, and the wager, are yours.`
      : `${rival} drains the last cup as your head hits the counter.`;
    const heading = won ? 'Last one standing' : 'Under the table';
    stage.showResult({ seal: key.glyph, heading, title, lines: [line], scene: 'drink' }, () => onDone?.(won));
  };

  const stage = openStage({
    kind: 'cutpurse',
    shows: 'counter',
    title,
    loading: 'Loading the Tavern',
    pictures: [TAVERN, ...picturesOf([you, them]), ...[you, them].flatMap((who) => deedPath(who, 'drink') ?? [])],
    longestFrame: 0.05,
    draw(ctx, dt, played, fit) {
      view.clock += dt;
      // Taken before the step, so only a change made by the step itself counts. An ending that tap
      // has already settled is not settled twice.
      const { phase } = contest;
      stepContest(contest, dt, played);
      if (phase !== contest.phase) {
        if (contest.phase === 'done') settle();
        else stage.below(tapButton(key, true));
      }
      // The loser gets time to reach the counter before the result covers the stage.
      if (!isTold && contest.over >= FALL_S) {
        sounding.play(TAVERN_SOUNDS.hiccup, LOUDNESS);
        showResult();
      }
      drawDrinking(ctx, view, loadImage(TAVERN), fit);
    },
    // Held down, it drinks on.
    onKey(event) {
      if (event.key !== ' ') return false;
      key.tap();
      return true;
    },
    onLeave: sounding.stop,
  });
  // Dead during the countdown; draw swaps in the live one.
  stage.below(tapButton(key, false));
  return stage;
}
