/**
 * Fights on open ground from the first blow to the last word: `beginEncounter` writes one into the game, where a reload
 * finds it, and `settleEncounter` takes it out again and settles it. So no fight is settled twice.
 */
import { clampBetween, type Rng } from '../base/rng';
import { BASE_STAT_XP } from '../game/experience';
import { findNpcAnywhere } from '../people/npc-lookup';
import type { CombatEncounter, EncounterContext } from '../records/combat';
import type { BoutResult } from '../records/duel';
import type { GameState } from '../state';
import { makeEncounterBattle } from './encounter-battle';
import {
  settleBeastHunt,
  settleCaravanRaid,
  settleGrudgeFight,
  settleGuardFight,
  settleQuestFoeFight,
  settleRoadFight,
} from './encounter-ends';
import { type FightEnd, mournFallen } from './settlement';

/** A blow on open ground, against the life that was left. */
const OVERKILL = 1.2;
const TEACHING: readonly EncounterContext['kind'][] = ['road', 'quest', 'beast'];

/** A fight as whoever seeks it describes it. */
export type EncounterRequest = Omit<CombatEncounter, 'battle'>;

export function beginEncounter(state: GameState, request: EncounterRequest): CombatEncounter {
  const { foe, beast, archetype } = request;
  const battle = makeEncounterBattle(state, [
    { npc: foe, ...(beast && { beast }), ...(archetype && { model: archetype }) },
  ]);
  state.combatEncounter = { ...request, battle };
  return state.combatEncounter;
}

function resultOf({ battle: { units, status } }: CombatEncounter): BoutResult {
  const [own, foe] = units.map(({ hp, maxHp }) => clampBetween(1 - hp / maxHp, 0, 1)) as [number, number];
  const won = status === 'won';
  return {
    winner: won ? 'player' : 'foe',
    reason: status === 'retreated' ? 'fled' : 'struck-down',
    overkill: OVERKILL,
    winnerHurtFrac: won ? own : foe,
    loserHurtFrac: won ? foe : own,
    riposte: false,
  };
}

/** Null when there is none, or when it is still being fought. */
export function settleEncounter(state: GameState, rng: Rng): FightEnd | null {
  const encounter = state.combatEncounter;
  if (!encounter || encounter.battle.status === 'fighting') return null;
  delete state.combatEncounter;
  const end = settleByKind(state, encounter, resultOf(encounter), rng);
  const dying = `${state.person.name} dies of wounds, ${encounter.deathHow}.`;
  return {
    ...end,
    journal: [...end.journal, ...mournFallen(state, dying, rng)],
    lessons: { kenjutsu: BASE_STAT_XP },
    deeds: end.won && TEACHING.includes(encounter.context.kind) ? ['road-kill'] : [],
  };
}

function settleByKind(
  state: GameState,
  { foe: asHeWas, beast, context, battle }: CombatEncounter,
  result: BoutResult,
  rng: Rng,
): FightEnd {
  const { kind, questId, purse = 0, factionId = null, menace = 0 } = context;
  const foe = findNpcAnywhere(state, asHeWas.id) ?? context.enc?.foe ?? asHeWas;
  const encounter = context.enc
    ? { ...context.enc, foe }
    : { kind: 'bandits' as const, foe, factionId, purse, toll: 0 };
  switch (kind) {
    case 'guard':
      return settleGuardFight(state, foe, result, rng);
    case 'grudge':
      return settleGrudgeFight(state, foe, result, rng);
    case 'caravan':
      return settleCaravanRaid(state, foe, { purse, factionId }, result, rng);
    case 'beast':
      return settleBeastHunt(state, foe, { kind: beast ?? 'boar', menace }, result, rng);
    case 'quest': {
      const quest = state.quests.find(({ id }) => id === questId);
      if (!quest) break;
      const end = settleQuestFoeFight(state, quest, encounter, result, rng);
      // The wounds he has taken will keep.
      if (!end.won) quest.foeHealth = Math.max(1, Math.ceil(battle.units[1]!.hp));
      return end;
    }
  }
  return settleRoadFight(state, encounter, result, rng);
}
