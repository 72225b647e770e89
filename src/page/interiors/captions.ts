/** Everything that is written over a room: names, the keeper's greeting, and what the player can do here. */
import { clampBetween } from '../../rules/base/rng';
import { genderSymbol, npcPrefixedName } from '../../rules/people/npc-stats';
import type { InteriorLayout } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { whoGreets } from '../../rules/towns/interior/greeting';
import { isAmbient, type PeopleInside } from '../../rules/towns/interior/people-inside';
import type { InteriorEncounter } from '../../rules/towns/interior/visit';
import { keeperWords } from '../../rules/undertakings/word-of-work';
import { FEET } from '../kit/character-sprites';
import {
  beginNames,
  breakLines,
  drawBuildingName,
  drawNameLabel,
  drawPromptPlate,
  drawSpeech,
  type Figure,
} from '../kit/paper-signs';
import { drawPennant, makeWatch } from '../kit/pennant';
import { promptTop, withBoundKey } from '../kit/prompt';
import { hiddenSides } from '../kit/scene-density';
import { figureOnScreen, type InteriorPicture, type Standing, standingOf } from './compose';

/** Seconds that a greeting stays to be read. */
const readingTime = (text: string): number => 2 + 0.055 * text.length;
const FADE_S = 0.25;
/** World pixels from the player within which people are called by their names. */
const NEAR = 60;
/** Pixels of the screen to each side of somebody at whom a mouse still points. */
const POINTED = 20;

/** What a pennant takes between a head and a name. */
const PENNANT = 20;
/** Pixels of the screen beside and above which somebody counts as out of sight: their name stands on a sheet at the edge. */
const EDGE = { side: 36, top: 60, foot: 44 };

interface Speech {
  npc: Npc;
  lines: string[];
  from: number;
  until: number;
}

/** What can be done now. */
interface InteriorDeed {
  /** On the action button. */
  button: string;
  /** At the player's feet, and for whoever cannot see the button. */
  text: string;
  /** With whom. */
  npc?: Npc;
}

const deedAt = ({ verb, label }: { verb: string; label: string }): InteriorDeed => ({
  // A button has room for one word.
  button: verb.split(' ', 1)[0]!,
  text: `${verb} — ${label}`,
});

export function deedOf(
  met: InteriorEncounter | null,
  { fixture }: InteriorLayout,
  state: GameState,
): InteriorDeed | null {
  if (met?.kind === 'speak') {
    const { npc } = met;
    return { button: 'Speak', text: `Speak — ${npcPrefixedName(npc, state)} ${genderSymbol(npc.gender)}`, npc };
  }
  if (met?.kind === 'station') return deedAt(met.station);
  return met?.kind === 'fixture' && fixture ? deedAt(fixture) : null;
}

/** Writes over the frame that was just drawn; `size` is that of the view, and `pointed` where a mouse is in it. */
type Captions = (
  size: { w: number; h: number },
  day: number,
  isRevealed: boolean,
  deed: InteriorDeed | null,
  pointed: Point | null,
) => void;

export function makeCaptions(
  picture: InteriorPicture,
  state: GameState,
  inside: PeopleInside,
  /** Ids of those whom the head should see. */
  contacts: () => readonly string[],
): Captions {
  const awaiting = makeWatch(contacts);
  const { ctx, room } = picture;
  const { layout } = room;
  const figure: Figure = { x: 0, head: 0, foot: 0 };
  const own: Figure = { x: 0, head: 0, foot: 0 };
  let hasGreeted = false;
  let speech: Speech | null = null;

  /** Once in a visit, as soon as the speaker is seen. */
  const greet = (w: number, h: number, day: number) => {
    const speaker = whoGreets(layout, inside, state.pos);
    const standing = speaker && standingOf(picture, speaker.npc);
    if (!standing) return;
    const { x, head } = figureOnScreen(picture, standing, figure);
    const isSeen = x > 0 && x < w && head > 0 && head < h;
    const text = isSeen && keeperWords(state, layout, day, speaker.npc.id);
    if (!text) return;
    hasGreeted = true;
    picture.speaker = speaker.npc;
    const from = picture.time;
    speech = { npc: speaker.npc, lines: breakLines(ctx, text), from, until: from + readingTime(text) };
  };

  const isNear = ({ pose }: Standing): boolean => Math.hypot(pose.x - state.pos.x, pose.y - state.pos.y - FEET) < NEAR;

  const writeNames = (w: number, h: number, pointed: Point | null) => {
    beginNames();
    const awaited = awaiting(picture.time);
    for (let i = 0; i < picture.count; i++) {
      const standing = picture.people[i]!;
      const npc = standing.occupant?.npc;
      if (!npc || npc === speech?.npc) continue;
      const { x, head, foot } = figureOnScreen(picture, standing, figure);
      const isPointedAt = pointed && Math.abs(pointed.x - x) < POINTED && pointed.y > head && pointed.y < foot;
      const isAwaited = awaited.includes(npc.id);
      const seenAt = clampBetween(x, EDGE.side + hiddenSides.left, w - EDGE.side - hiddenSides.right);
      const seenUp = clampBetween(head, EDGE.top, h - EDGE.foot);
      if (isAwaited && (seenAt !== x || foot < 0 || head > h)) {
        drawPromptPlate(ctx, npcPrefixedName(npc, state), seenAt, seenUp, w);
        drawPennant(ctx, seenAt, seenUp, picture.time);
        continue;
      }
      if (isAwaited) drawPennant(ctx, x, head - 6, picture.time);
      if (!isPointedAt && !isAwaited && !isNear(standing)) continue;
      // Guests are known by what they are, and nobody calls a merchant's widow "Lady a merchant's widow".
      drawNameLabel(
        ctx,
        isAmbient(npc) ? npc.name : npcPrefixedName(npc, state),
        npc,
        x,
        isAwaited ? head - PENNANT : head,
      );
    }
  };

  const writeSpeech = (view: { w: number; h: number }) => {
    const speaker = speech && standingOf(picture, speech.npc);
    if (!speech || !speaker || picture.time >= speech.until) {
      speech = null;
      picture.speaker = null;
      return;
    }
    const alpha = Math.min(picture.time - speech.from, speech.until - picture.time) / FADE_S;
    figureOnScreen(picture, speaker, figure);
    drawSpeech(ctx, speech.lines, figure, own, view, Math.min(1, alpha));
  };

  return (size, day, isRevealed, deed, pointed) => {
    const { w, h } = size;
    drawBuildingName(ctx, layout.name);
    if (isRevealed && !hasGreeted) greet(w, h, day);
    // Whoever turns to somebody else has heard enough.
    if (speech && deed?.npc && deed.npc !== speech.npc) speech.until = Math.min(speech.until, picture.time + FADE_S);
    writeNames(w, h, pointed);
    const player = standingOf(picture, null);
    if (!player) return;
    figureOnScreen(picture, player, own);
    if (deed) {
      const other = deed.npc && standingOf(picture, deed.npc);
      const foot = other ? Math.max(own.foot, figureOnScreen(picture, other, figure).foot) : own.foot;
      drawPromptPlate(ctx, withBoundKey(`[E] ${deed.text}`), own.x, promptTop(foot, h), w);
    }
    writeSpeech(size);
  };
}
