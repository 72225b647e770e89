import { expect, test } from 'vitest';
import { buildInteriorLayout } from './layout';
import { withSeenPlaces } from './seen-places';

test('nobody is given a place behind a wall that would hide them', () => {
  for (const seed of [1, 2, 3]) {
    const manor = buildInteriorLayout(seed, 'v1', 'manor', 'manor', { name: 'Manor' });
    const walls = manor.props.filter(({ kind, w, h, y }) => kind === 'wall' && w > h && y < 32 * manor.tilesY - 32);
    const hiddenIn = ({ anchors }: typeof manor) =>
      anchors.filter(({ role, pos: { x, y } }) => {
        const isHidden = walls.some((wall) => x > wall.x && x < wall.x + wall.w && wall.y > y && wall.y - y < 35);
        return role === 'spot' && isHidden;
      }).length;
    expect(hiddenIn(manor)).toBeGreaterThan(0);
    expect(hiddenIn(withSeenPlaces(manor))).toBe(0);
  }
});
