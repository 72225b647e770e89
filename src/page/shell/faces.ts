/** The face that a screen shows for somebody, as an address for a picture element. */
import { personFromNpc } from '../../rules/family/house-person';
import { residentIdOf } from '../../rules/family/kinship';
import { memberBehind } from '../../rules/game/indoors';
import { hashedRolePortraitPath, rolePortraitPath } from '../../rules/looks/role-portraits';
import { isChildAge, npcBloodOrDefault } from '../../rules/people/npc-stats';
import { carrierBlood } from '../../rules/people/rare-blood';
import type { Blood, Npc, Person } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import { portraitWithFallback } from '../kit/portrait/easel';
import { live } from './live';

const addressOf = (path: string | null): string | null => (path === null ? null : `./${path}`);

/** Whoever carries a rare line shows it. */
export function npcBloodInState(npc: Npc): Blood {
  return (live.gameState && carrierBlood(live.gameState, npc.id)) ?? npcBloodOrDefault(npc);
}

export function npcPortraitUrl(npc: Npc): string | null {
  const painted = addressOf(hashedRolePortraitPath(npc.role, npc.gender, npc.age, npc.id));
  return portraitOf(personFromNpc(npc, npc.id, npcBloodInState(npc)), painted);
}

/** A monk is shaven, also one who has joined the house. */
const portraitOf = (person: Person, painted: string | null): string | null =>
  portraitWithFallback(
    { ...person, isShaven: person.trade === 'monk' && !isChildAge({ age: person.ageYears }) },
    painted,
  );

/** An adopted child keeps its face. `face` is the one chosen at the founding, or null when fate decided. */
export function personPortraitUrl(person: Person, face: number | null): string | null {
  const { gender, ageYears, id } = person;
  const path =
    face === null
      ? hashedRolePortraitPath('talvo', gender, ageYears, residentIdOf(id))
      : rolePortraitPath('talvo', gender, ageYears, face);
  return portraitOf(person, addressOf(path));
}

/** Members of the house look in the street as they do at home. */
export function metFaceUrl(state: GameState, npc: Npc): string | null {
  const member = memberBehind(state, npc);
  return member ? memberFaceUrl(state, member) : npcPortraitUrl(npc);
}

export function memberFaceUrl(state: Pick<GameState, 'person' | 'headPortrait'>, member: Person): string | null {
  return personPortraitUrl(member, member.id === state.person.id ? state.headPortrait : null);
}
