/** The people of the game as a duel knows them. */
import { equipmentStatMods } from '../holdings/equipment';
import { bodyIndex, heroVariantIndex } from '../looks/sprite-keys';
import { ADULT_AGE } from '../people/bonds';
import { npcConstitution } from '../people/mortality';
import { isChildAge, npcEffectiveStats, npcPrefixedName } from '../people/npc-stats';
import { statsWithTraits } from '../people/person';
import { duelStaminaMult, firstStrikeBonus, hasTenguLeap } from '../people/techniques';
import { getTrait, personFullName } from '../people/traits';
import type { FighterSpec } from '../records/duel';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { weaponReachBonus } from './fighter-stats';

/** The head with weapon, school and blood. A horse or a good meal does not fence. */
export function buildPlayerFighterSpec(state: GameState, { steel }: { steel: boolean }): FighterSpec {
  // Everything here is read and nothing is written, so the state is the same after a spec has been
  // built.
  const { person, equipped, school, heroModel } = state;
  // Traits are counted in before gear. With a kenjutsu of 30 after traits and a weapon that gives
  // 5, the spec says 35.
  const own = statsWithTraits(person, getTrait);
  const gear = equipmentStatMods(equipped);
  // Health runs to 100 and is handed over as a share, so 75 becomes 0.75. A head without a school
  // passes null on as style, and applySchoolStyle then returns the stats unchanged.
  return {
    name: personFullName(person, state),
    gender: person.gender,
    role: 'talvo',
    kenjutsu: own.kenjutsu + gear.kenjutsu,
    constitution: own.constitution + gear.constitution,
    healthFrac: person.health / 100,
    isYoung: person.ageYears < ADULT_AGE,
    reachBonus: weaponReachBonus(equipped.weapon),
    style: school && { id: school.id, rank: school.rank },
    tech: { staminaMult: duelStaminaMult(person) },
    firstStrike: firstStrikeBonus(person, steel),
    tenguLeap: hasTenguLeap(person),
    modelIndex: heroVariantIndex(person, heroModel),
  };
}

/** Nobody crosses blades with a child: whoever asks for it has missed a gate before. */
export function duelFoeFromNpc(state: GameState, npc: Npc): FighterSpec {
  // Throwing comes before any field is worked out, so a caller has to test isChildAge first. The
  // isYoung flag below uses a limit of its own, ADULT_AGE.
  if (isChildAge(npc)) throw new Error(`${npc.name} is a child and fights no duel.`);
  // A foe gets no school, first strike or leap, and neither reachBonus nor tech is set.
  return {
    name: npcPrefixedName(npc, state),
    gender: npc.gender,
    role: npc.role,
    charId: npc.id,
    modelIndex: bodyIndex(npc),
    kenjutsu: npcEffectiveStats(npc).kenjutsu,
    constitution: npcConstitution(npc),
    healthFrac: npc.health / 100,
    isYoung: npc.age < ADULT_AGE,
    style: null,
    firstStrike: null,
    tenguLeap: false,
  };
}
