/** Everything that is written over a room: names, and what the player can do here. */
import { clampBetween } from '../../rules/base/rng';
import { genderSymbol, npcPrefixedName } from '../../rules/people/npc-stats';
import type { InteriorLayout } from '../../rules/records/interior';
import type { Npc } from '../../rules/records/people';
import type { Rect } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { isAmbient } from '../../rules/towns/interior/people-inside';
import type { InteriorEncounter } from '../../rules/towns/interior/visit';
import { addName, drawBuildingName, drawNames, drawSheet, placeSheet } from '../kit/paper-signs';
import { drawPennant, makeWatch, pennantRoom } from '../kit/pennant';
import { KEY_MARK, promptTop } from '../kit/prompt';
import { hiddenSides, wordScale } from '../kit/scene-density';
import { type Figure, figureOnScreen, type InteriorPicture, standingOf } from './compose';

/** Between a head and the foot of a pennant. */
const OVER_HEAD = 6;
/** Where the name of somebody out of sight stands, on a sheet at the edge. At the top it leaves room for a pennant below the name of the house. */
const EDGE = { side: 36, top: 80, foot: 44 };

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

/** Writes over the frame that was just drawn; `size` is that of the view. */
type Captions = (size: { w: number; h: number }, deed: InteriorDeed | null) => void;

export function makeCaptions(
  picture: InteriorPicture,
  state: GameState,
  /** Ids of those whom the head should see. */
  contacts: () => readonly string[],
): Captions {
  const awaiting = makeWatch(contacts);
  const { ctx, room } = picture;
  const { layout } = room;
  const figure: Figure = { x: 0, head: 0, foot: 0 };
  const own: Figure = { x: 0, head: 0, foot: 0 };

  const gatherNames = (w: number, h: number) => {
    const awaited = awaiting(picture.time);
    for (let i = 0; i < picture.count; i++) {
      const standing = picture.people[i]!;
      const npc = standing.occupant?.npc;
      if (!npc) continue;
      const { x, head, foot } = figureOnScreen(picture, standing, figure);
      const isAwaited = awaited.includes(npc.id);
      const seenAt = clampBetween(x, EDGE.side + hiddenSides.left, w - EDGE.side - hiddenSides.right);
      const seenUp = clampBetween(head, EDGE.top * wordScale(), h - EDGE.foot);
      if (isAwaited && (seenAt !== x || foot < 0 || head > h)) {
        const name = npcPrefixedName(npc, state);
        drawSheet(ctx, name, placeSheet(ctx, name, seenAt, seenUp, w));
        drawPennant(ctx, seenAt, seenUp, picture.time);
        continue;
      }
      if (x < 0 || x > w) continue;
      if (isAwaited) drawPennant(ctx, x, head - OVER_HEAD, picture.time);
      // Guests are known by what they are, and nobody calls a merchant's widow "Lady a merchant's widow".
      addName(
        isAmbient(npc) ? npc.name : npcPrefixedName(npc, state),
        npc,
        x,
        isAwaited ? head - OVER_HEAD - pennantRoom() : head,
      );
    }
  };

  const writePrompt = (w: number, h: number, { text, npc }: InteriorDeed): Rect | null => {
    const player = standingOf(picture, null);
    if (!player) return null;
    figureOnScreen(picture, player, own);
    const other = npc && standingOf(picture, npc);
    const foot = other ? Math.max(own.foot, figureOnScreen(picture, other, figure).foot) : own.foot;
    const prompt = KEY_MARK + text;
    const sheet = placeSheet(ctx, prompt, own.x, promptTop(foot, h), w);
    drawSheet(ctx, prompt, sheet);
    return sheet;
  };

  return ({ w, h }, deed) => {
    drawBuildingName(ctx, layout.name);
    gatherNames(w, h);
    drawNames(ctx, w, deed && writePrompt(w, h, deed));
  };
}
