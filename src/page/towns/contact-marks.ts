/** Pennants over those whom the head should see: at the door while they are inside, at the edge of the picture while out of sight. */
import { npcPrefixedName } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { isOutdoors, type Villager } from '../../rules/towns/villagers';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from '../kit/character-sprites';
import { addName, drawSheet, placeSheet } from '../kit/paper-signs';
import { drawPennant, pennantRoom } from '../kit/pennant';
import { hiddenSides } from '../kit/scene-density';
import { anchorAt } from '../kit/view';
import { widthBeside } from './minimap';
import type { TownPicture } from './paint/town-picture';

/** World pixels from the feet to over the head, and from the doorstep to over the door. */
const OVER_HEAD = 60;
const OVER_DOOR = 84;
/** Pixels of the screen that stay free at its edges; more at the top, where the band of commands ends. */
const EDGE = { side: 36, top: 60, foot: 44 };

const place: Anchor = { sx: 0, sy: 0, sc: 0 };

/** Their names are written by `drawNames`. */
export function drawContacts(town: TownPicture, state: GameState, contacts: readonly Villager[]): void {
  const { ctx, view, time } = town;
  for (const contact of contacts) {
    const { npc, pos } = contact;
    anchorAt(view, pos.x, pos.y + FEET, place);
    const isBehindEye = place.sc === 0;
    const over = isBehindEye ? view.h : place.sy - (isOutdoors(contact) ? OVER_HEAD : OVER_DOOR) * place.sc;
    const aside = isBehindEye ? view.w / 2 + pos.x - state.pos.x : place.sx;
    const y = Math.min(Math.max(over, EDGE.top), view.h - EDGE.foot);
    // Beside the small map nothing is hidden: it keeps off the notch itself.
    const width = Math.min(view.w, widthBeside(town, y - pennantRoom()) + hiddenSides.right);
    const x = Math.min(Math.max(aside, EDGE.side + hiddenSides.left), width - EDGE.side - hiddenSides.right);
    const name = npcPrefixedName(npc, state);
    if (x === aside && y === over) addName(name, npc, x, y - pennantRoom());
    else drawSheet(ctx, name, placeSheet(ctx, name, x, y, width));
    drawPennant(ctx, x, y, time);
  }
}
