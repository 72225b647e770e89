/** Whom or what a finger or a mouse points at: what is drawn there, not the ground behind it. */
import type { MapProp, Rect } from '../../rules/records/world';
import type { TownDoor } from '../../rules/towns/doors';
import { doorAt } from '../../rules/towns/town-walk';
import { isOutdoors, type Townsfolk, type Villager } from '../../rules/towns/villagers';
import type { Anchor } from '../../rules/view/tilt';
import { FEET } from '../kit/character-sprites';
import { pictureHeight, pictureWidth } from '../kit/surface-tint';
import { anchorAt, worldAt } from '../kit/view';
import { buildingSprite, houseSprite } from './paint/buildings';
import type { TownPicture } from './paint/town-picture';

const PERSON_HALF_WIDTH = 14;
const PERSON_HEIGHT = 54;

/**
 * Reused for every anchor to spare an object per test. Each anchorAt overwrites it, so it must be
 * read before the next call.
 */
const place: Anchor = { sx: 0, sy: 0, sc: 0 };

export function personAt({ view }: TownPicture, people: readonly Villager[], sx: number, sy: number): Villager | null {
  let found: Villager | null = null;
  for (const villager of people) {
    // The greater y stands further in front and wins; at equal y the later one in the list does.
    if (!isOutdoors(villager) || (found && villager.pos.y < found.pos.y)) continue;
    const { x, y } = villager.pos;
    anchorAt(view, x, y + FEET, place);
    // The box grows with the scale at the feet: at scale 2 it reaches 28 to either side, 12 below
    // and 108 above.
    const isHit =
      Math.abs(sx - place.sx) < PERSON_HALF_WIDTH * place.sc &&
      sy < place.sy + 6 * place.sc &&
      sy > place.sy - PERSON_HEIGHT * place.sc;
    if (isHit) found = villager;
  }
  return found;
}

function heightOf(town: TownPicture, { structure, building }: TownDoor): number {
  const sprite = structure ? buildingSprite(town, structure) : houseSprite(town, building as MapProp);
  // The picture is scaled to the building's width: 200 by 300 pixels on a building 100 wide gives
  // 150. Without a sprite the height of the ground plan is used.
  return sprite ? (pictureHeight(sprite) * building.w) / pictureWidth(sprite) : building.h;
}

/** The nearest building in front counts; its roof is as good as its wall. */
export function buildingAt(town: TownPicture, folk: Townsfolk, sx: number, sy: number): TownDoor | null {
  const { view } = town;
  let found: TownDoor | null = null;
  const foot = (rect: Rect) => rect.y + rect.h;
  for (const door of folk.ground.doors) {
    const { building } = door;
    if (found && foot(building) < foot(found.building)) continue;
    anchorAt(view, building.x + building.w / 2, foot(building), place);
    // Slightly narrower and lower than the picture, so its outermost edges do not count.
    const isHit =
      Math.abs(sx - place.sx) < 0.46 * building.w * place.sc &&
      sy <= place.sy &&
      sy > place.sy - 0.92 * heightOf(town, door) * place.sc;
    if (isHit) found = door;
  }
  // When no drawn building is hit, the point is taken back to the ground and looked up there.
  return found ?? doorAt(folk.ground, worldAt(view, sx, sy));
}
