/** Scars: a grievous wound marks a member of the house for life, a bad one for a season or two. */
import { GRIEVOUS_SCAR_TEXTS, MINOR_SCAR_TEXTS } from '../../data/holdings/scars';
import type { Rng } from '../base/rng';
import { nextFree } from '../base/words';
import { addAttributePoints } from '../people/person';
import { woundTraits } from '../people/trait-growth';
import type { WoundOutcome } from '../records/duel';
import type { Person } from '../records/people';
import type { Scar } from '../records/province';
import type { GameState } from '../state';

const FADING_DAYS = 60;
/** The share of health that a fight must take for a lesser wound to leave a mark. */
const MARKING_HURT = 0.5;
const LOWEST_CONSTITUTION = 5;

type Scarred = Pick<GameState, 'scars' | 'day'>;

export function scarsOf(state: Pick<GameState, 'scars'>, memberId: string): readonly Scar[] {
  return state.scars[memberId] ?? [];
}

/** As they are listed on a sheet. */
export const scarWords = (scars: readonly Scar[]): string =>
  scars.map(({ label, permanent }) => (permanent ? label : `${label} (healing)`)).join('; ');

/** Null when the wound leaves no mark. Names earned by a scar for life go to the notes. */
export function inflictScar(
  state: Scarred,
  member: Person,
  wound: WoundOutcome,
  hurtFraction: number,
  rng: Rng,
  notes?: string[],
): Scar | null {
  const permanent = wound === 'grievous';
  const marks = permanent || (wound !== 'unhurt' && hurtFraction >= MARKING_HURT);
  if (!member.alive || !marks) return null;
  const earlier = scarsOf(state, member.id);
  const weakens = permanent && member.baseStats.constitution > LOWEST_CONSTITUTION;
  const texts = permanent ? GRIEVOUS_SCAR_TEXTS : MINOR_SCAR_TEXTS;
  const scar: Scar = {
    id: `scar-${member.id}-${state.day}-${earlier.length}`,
    // The same fingers cannot be lost twice.
    label: nextFree(texts, rng.pick(texts), (label) => earlier.some((one) => one.label === label)),
    day: state.day,
    permanent,
    healDay: permanent ? null : state.day + FADING_DAYS,
    conPenalty: weakens ? 1 : 0,
  };
  if (weakens) addAttributePoints(member, 'constitution', -1, 'bump');
  state.scars[member.id] = [...earlier, scar];
  if (permanent) {
    const forLife = scarsOf(state, member.id).filter((one) => one.permanent).length;
    const names = woundTraits(member, forLife);
    notes?.push(...names);
  }
  return scar;
}

/** The step of every day. */
export function healScars(state: Scarred & Pick<GameState, 'person' | 'spouse' | 'children' | 'retainers'>): string[] {
  const house = [state.person, ...(state.spouse ? [state.spouse] : []), ...state.children, ...state.retainers];
  const notes: string[] = [];
  for (const [memberId, scars] of Object.entries(state.scars)) {
    const kept = scars.filter((scar) => scar.permanent || scar.healDay === null || scar.healDay > state.day);
    if (kept.length === scars.length) continue;
    const member = house.find((person) => person.id === memberId);
    if (member) notes.push(`${member.name}'s wound has knit — the scar fades.`);
    if (kept.length > 0) state.scars[memberId] = kept;
    else delete state.scars[memberId];
  }
  return notes;
}
