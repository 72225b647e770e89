/** Who the travellers on the roads are: how they look, on the map and face to face. */
import { hashString32 } from '../base/rng';
import { hashedVariantKey } from '../looks/sprite-keys';
import type { Gender, NpcRole } from '../records/people';
import type { RoadActor } from '../records/world';

const ROAD_ROLES = ['peasant', 'merchant', 'monk', 'talvo', 'physician'] as const;

interface RoadLooks {
  role: NpcRole;
  gender: Gender;
  /** The drawn body. */
  spriteKey: string;
}

/** Whoever leads the caravan, or walks alone. */
export function looksOnRoad({ id, kind, journey }: RoadActor): RoadLooks {
  if (kind === 'caravan') return { role: 'merchant', gender: 'male', spriteKey: 'merchant-m' };
  const hash = hashString32(id);
  const role = journey && journey.kind !== 'caravan' ? journey.kind : ROAD_ROLES[hash % ROAD_ROLES.length]!;
  const isMan = role === 'monk' || role === 'physician' || (hash & 256) === 0;
  return { role, gender: isMan ? 'male' : 'female', spriteKey: hashedVariantKey(`${role}-${isMan ? 'm' : 'f'}`, id) };
}
