/*
 * Builds whole layouts and checks the places that people get in them: none hidden by an inner
 * wall, none shared.
 */
import { expect, test } from 'vitest';
import { newNpc } from '../../people/npc-factory';
import { buildInteriorLayout } from './layout';
import { placeInteriorOccupants } from './occupants';
import { withSeenPlaces } from './seen-places';
import { surveyFloor } from './ways';

test('nobody is given a place behind a wall that would hide them', () => {
  for (const seed of [1, 2, 3]) {
    const manor = buildInteriorLayout(seed, 'v1', 'manor', 'manor', { name: 'Manor' });
    // Only walls that run across can hide somebody; the bottom row of tiles, the building's front,
    // is left out.
    const walls = manor.props.filter(({ kind, w, h, y }) => kind === 'wall' && w > h && y < 32 * manor.tilesY - 32);
    const hiddenIn = ({ anchors }: typeof manor) =>
      anchors.filter(({ role, pos: { x, y } }) => {
        const isHidden = walls.some((wall) => x > wall.x && x < wall.x + wall.w && wall.y > y && wall.y - y < 35);
        return role === 'spot' && isHidden;
      }).length;
    // Without hidden places to begin with, the zero below would prove nothing.
    expect(hiddenIn(manor)).toBeGreaterThan(0);
    expect(hiddenIn(withSeenPlaces(manor))).toBe(0);
  }
});

test('in a full tavern everybody has a place of their own', () => {
  const tavern = buildInteriorLayout(1, 'v1', 'tavern', 'tavern', { name: 'Tavern' });
  const stats = { kenjutsu: 1, charisma: 1, politics: 1 };
  const guests = Array.from({ length: 8 }, (_, i) =>
    newNpc({ id: `guest-${i}`, name: 'Guest', gender: 'male', role: 'peasant', stats, age: 30, houseId: 'x' }),
  );
  // The surveyed layout is used because its anchors already include a seat for each stool.
  const places = [...placeInteriorOccupants(withSeenPlaces(surveyFloor(tavern).solid), guests).values()];
  // Each pair is measured once: eight places give 28 gaps.
  const gaps = places.flatMap((a, i) => places.slice(i + 1).map((b) => Math.hypot(a.x - b.x, a.y - b.y)));
  expect(Math.min(...gaps)).toBeGreaterThan(24);
});
