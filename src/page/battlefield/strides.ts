/** Who walks in a fight on open ground: told by where they were before. */
import type { BattleUnit, FieldBattle } from '../../rules/records/combat';

/** Pixels a second: slower than this somebody is only being pushed about. */
const WALKS_FROM = 16;
/** How quickly a change of pace is noticed; crowds jostle in every frame. */
const NOTICED_PER_SECOND = 9;

interface Stride {
  x: number;
  y: number;
  /** Pixels a second, evened out. */
  vx: number;
  vy: number;
  /** Not everybody sets the same foot first. */
  phase: number;
  /** Seconds since the fall. */
  fallen: number;
  /** Seconds since they were first seen. Whoever stood there from the start has always been there. */
  age: number;
}

export type Strides = Map<BattleUnit, Stride>;

export const isWalking = ({ vx, vy }: Stride): boolean => Math.hypot(vx, vy) > WALKS_FROM;

/** Before and after each step of the battle: who walks is told by where they were. */
export function followSteps({ units }: Pick<FieldBattle, 'units'>, strides: Strides, dt: number): void {
  const share = Math.min(1, NOTICED_PER_SECOND * dt);
  for (const unit of units) {
    const stride = strides.get(unit);
    if (!stride) {
      const phase = strides.size * 0.37;
      if (unit.hp > 0)
        strides.set(unit, {
          x: unit.x,
          y: unit.y,
          vx: 0,
          vy: 0,
          phase,
          fallen: 0,
          age: dt > 0 ? 0 : Number.POSITIVE_INFINITY,
        });
      continue;
    }
    stride.age += dt;
    if (dt > 0) {
      stride.vx += ((unit.x - stride.x) / dt - stride.vx) * share;
      stride.vy += ((unit.y - stride.y) / dt - stride.vy) * share;
    }
    stride.x = unit.x;
    stride.y = unit.y;
    if (unit.hp <= 0) stride.fallen += dt;
  }
}
