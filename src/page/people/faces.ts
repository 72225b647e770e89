/** The face that a screen shows for somebody, as an address for a picture element. */

import { hashedRolePortraitPath, rolePortraitPath } from '../../rules/people/role-portraits';
import type { Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';

const addressOf = (path: string | null): string | null => (path === null ? null : `./${path}`);

export function npcPortraitUrl(npc: Pick<Npc, 'id' | 'role' | 'gender' | 'age'>): string | null {
  return addressOf(hashedRolePortraitPath(npc.role, npc.gender, npc.age, npc.id));
}

/** `face` is the face chosen at the founding, or null when fate decided. */
export function personPortraitUrl(person: Person, face: number | null): string | null {
  const { gender, ageYears, id } = person;
  return addressOf(
    face === null
      ? hashedRolePortraitPath('talvo', gender, ageYears, id)
      : rolePortraitPath('talvo', gender, ageYears, face),
  );
}

export function memberFaceUrl(state: Pick<GameState, 'person' | 'headPortrait'>, member: Person): string | null {
  return personPortraitUrl(member, member.id === state.person.id ? state.headPortrait : null);
}
