/** Everything that is written over a room: names, the keeper's greeting, and what the player can do here. */
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { InteriorLayout } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { Point } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { keeperGreeting, whoGreets } from '../../rules/towns/interior/greeting';
import { isAmbient, type PeopleInside } from '../../rules/towns/interior/people-inside';
import type { InteriorEncounter } from '../../rules/towns/interior/visit';
import { getKeyBindings } from '../../rules/view/key-bindings';
import {
  beginNames,
  breakLines,
  drawBuildingName,
  drawInteriorPrompt,
  drawNameLabel,
  drawSpeech,
} from '../kit/paper-signs';
import { headOnScreen, type InteriorPicture, standingOf } from './compose';

/** Seconds that a greeting stays to be read. */
const readingTime = (text: string): number => 2 + 0.055 * text.length;
const FADE_S = 0.25;
/** Whose head is this near to the speaker's row stands under the words. */
const UNDER_WORDS = 70;

interface Speech {
  npc: Npc;
  lines: string[];
  from: number;
  until: number;
}

/** What the action button would do now, in words. */
export function deedOf(met: InteriorEncounter | null, { fixture }: InteriorLayout, state: GameState): string | null {
  if (met?.kind === 'speak') {
    return `Speak — ${npcPrefixedName(met.npc, state)} ${met.npc.gender === 'male' ? '♂' : '♀'}`;
  }
  if (met?.kind === 'station') return `${met.station.verb} — ${met.station.label}`;
  return met?.kind === 'fixture' && fixture ? `${fixture.verb} — ${fixture.label}` : null;
}

/** Writes over the frame that was just drawn; `size` is that of the view. */
export type Captions = (size: { w: number; h: number }, day: number, isRevealed: boolean, deed: string | null) => void;

export function makeCaptions(picture: InteriorPicture, state: GameState, inside: PeopleInside): Captions {
  const { ctx, room } = picture;
  const { layout } = room;
  const hasKeys = !matchMedia('(pointer: coarse)').matches;
  const head: Point = { x: 0, y: 0 };
  let hasGreeted = false;
  let speech: Speech | null = null;

  /** Once in a visit, as soon as the speaker is seen. */
  const greet = (w: number, h: number, day: number) => {
    const speaker = whoGreets(layout, inside, state.pos);
    const standing = speaker && standingOf(picture, speaker.npc);
    if (!standing) return;
    headOnScreen(picture, standing, head);
    const isSeen = head.x > 0 && head.x < w && head.y > 0 && head.y < h;
    const text = isSeen && keeperGreeting(layout, state.day, day);
    if (!text) return;
    hasGreeted = true;
    const from = picture.time;
    speech = { npc: speaker.npc, lines: breakLines(ctx, text), from, until: from + readingTime(text) };
  };

  const writeNames = () => {
    beginNames();
    for (let i = 0; i < picture.count; i++) {
      const standing = picture.people[i]!;
      const npc = standing.occupant?.npc;
      if (!npc || npc === speech?.npc) continue;
      headOnScreen(picture, standing, head);
      // Guests are known by what they are, and nobody calls a merchant's widow "Lady a merchant's widow".
      drawNameLabel(ctx, isAmbient(npc) ? npc.name : npcPrefixedName(npc, state), npc, head.x, head.y);
    }
  };

  /** The row of the speaker's head while somebody speaks. */
  const writeSpeech = (w: number): number | null => {
    const speaker = speech && standingOf(picture, speech.npc);
    if (!speech || !speaker || picture.time >= speech.until) {
      speech = null;
      return null;
    }
    const alpha = Math.min(picture.time - speech.from, speech.until - picture.time) / FADE_S;
    headOnScreen(picture, speaker, head);
    drawSpeech(ctx, speech.lines, head.x, head.y, w, Math.min(1, alpha));
    return head.y;
  };

  return ({ w, h }, day, isRevealed, deed) => {
    drawBuildingName(ctx, layout.name);
    if (isRevealed && !hasGreeted) greet(w, h, day);
    writeNames();
    const speaker = writeSpeech(w);
    const player = standingOf(picture, null);
    if (!deed || !player) return;
    headOnScreen(picture, player, head);
    // Nothing is written over what somebody says.
    if (speaker !== null && Math.abs(head.y - speaker) < UNDER_WORDS) return;
    const key = hasKeys ? `[${getKeyBindings().interact.toUpperCase()}] ` : '';
    drawInteriorPrompt(ctx, key + deed, head.x, head.y, w);
  };
}
