/*
 * Checks that each arena keeps its rows on the painted ground and that unprojecting undoes the
 * projection, then the least scale and the surfaces that mirror.
 */
import { expect, it } from 'vitest';
import { type ArenaLayout, DUEL_ARENAS } from '../../data/combat/duel-arenas';
import { arenaDepthScale, arenaRowY, isReflectiveSurface, unprojectArenaX } from './arena-projection';

it.each(Object.entries(DUEL_ARENAS))('keeps everybody on the ground: %s', (_, arena: ArenaLayout) => {
  expect(arenaRowY(arena, 0)).toBe(arena.groundY);
  expect(arenaDepthScale(arena, arena.groundY)).toBe(1);
  for (const z of [-0.8, -0.3, 0.5, 0.8]) {
    const y = arenaRowY(arena, z);
    expect(y).toBeGreaterThanOrEqual(arena.backY);
    expect(y).toBeLessThanOrEqual(arena.frontY);
    const scale = arenaDepthScale(arena, y);
    const away = arena.vpX - 45;
    // The way forwards, for a camera at 180 and a shift of -45, a quarter of it: ground 612 is
    // drawn at `seen`, and going back must give 612 again.
    const seen = away + (612 - 180 - away) * scale;
    expect(unprojectArenaX(arena, seen, 180, -45, scale)).toBeCloseTo(612);
  }
});

it('never shrinks a fighter to nothing, and mirrors only what shines', () => {
  expect(arenaDepthScale(DUEL_ARENAS.road, 10)).toBe(0.05);
  expect(isReflectiveSurface(DUEL_ARENAS.dojo.surface)).toBe(true);
  expect(isReflectiveSurface(DUEL_ARENAS.shrine.surface)).toBe(false);
});
