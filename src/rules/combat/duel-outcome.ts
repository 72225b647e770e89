/** What a decided bout does to those who fought it: wounds, death, and the word of a foe over whom he has beaten. */
import { TRAINED_FIGHTERS } from '../../data/combat/duel-tuning';
import { clampBetween, type Rng, round } from '../base/rng';
import { bountyIn } from '../crime/crime-record';
import { woundNpc, woundPerson } from '../people/mortality';
import type { BoutResult, DuelConsequence, DuelContext } from '../records/duel';
import type { Npc, NpcRole, Person } from '../records/people';
import type { GameState } from '../state';

/** Whoever gives up is hurt at least this much. */
const MIN_LOSER_HURT = 0.35;
/** Of the present health, when all of the life in a bout is lost. */
const MAX_HURT_SHARE = 0.8;
const CONCEDE_MERCY_BONUS = 0.35;
const SUREST_MERCY = 0.99;
/** Nobody strikes down a beaten man of this honour. */
const REVERED_HONOR = 70;

const HONORABLE_ROLES: ReadonlySet<NpcRole> = new Set<NpcRole>(['lord', 'emperor', 'officer', 'samurai', 'monk']);

export const honourClassOfRole = (role: NpcRole): 'honorable' | 'common' =>
  HONORABLE_ROLES.has(role) ? 'honorable' : 'common';

/** What it costs the head to draw steel on somebody. */
export function attackEnergyCost({ id, role }: Npc, { factions }: Pick<GameState, 'factions'>): number {
  if (role === 'lord' || role === 'emperor' || factions.some(({ lordNpcId }) => lordNpcId === id)) return 3;
  return TRAINED_FIGHTERS.has(role) ? 2 : 1;
}

type Standing = Pick<GameState, 'person' | 'crime'>;

/** How the head stands before a foe who may judge him. */
export const duelContext = ({ person, crime }: Standing, temper: DuelContext['temper']): DuelContext => ({
  temper,
  honor: person.honor,
  renown: person.renown,
  infamy: crime.infamy,
});

export const lawmanContext = (state: Standing, factionId: string | null): DuelContext => ({
  ...duelContext(state, 'honorable'),
  lawman: true,
  bounty: bountyIn(state, factionId),
});

/** 0.05..0.95 */
export function mercyChance({ temper, honor, renown, infamy }: DuelContext): number {
  const h = clampBetween(honor, 0, 100) / 100;
  const r = clampBetween(renown, 0, 200) / 200;
  const i = clampBetween(infamy, 0, 100) / 100;
  const chance = {
    honorable: 0.5 + 0.32 * h + 0.22 * r - 0.15 * i,
    common: 0.7 + 0.12 * h - 0.1 * i,
    outlaw: 0.28 + 0.45 * i - 0.3 * h + 0.05 * r,
  }[temper];
  return clampBetween(chance, 0.05, 0.95);
}

/** Health lost for a share of the life in a bout; it never kills. */
export function hurtAmount(health: number, hurtFrac: number): number {
  return Math.max(0, Math.min(health - 1, round(clampBetween(hurtFrac, 0, 1) * MAX_HURT_SHARE * health)));
}

/** Changes health and life of both. Whoever calls it tells of it, records it and pays for it. */
export function applyDuelOutcome(
  player: Person,
  foe: Npc,
  result: BoutResult,
  rng: Rng,
  context?: DuelContext,
): DuelConsequence {
  const hurt = Math.max(result.loserHurtFrac, MIN_LOSER_HURT);
  const told: DuelConsequence = { playerBlow: 'unhurt', foeBlow: 'unhurt' };
  if (result.reason === 'fled') {
    const share = clampBetween(result.loserHurtFrac, 0, 1);
    if (share > 0) told.playerBlow = woundPerson(player, Math.max(1, round(100 * share)), rng);
    return told;
  }
  if (result.reason === 'conceded') {
    if (context) return { ...told, ...judge(player, context, rng, true) };
    told.playerBlow = woundPerson(player, hurtAmount(player.health, hurt), rng);
    return told;
  }

  const hasWon = result.winner === 'player';
  const deadly = (health: number) => Math.ceil(Math.max(1, health) * Math.max(1, result.overkill));
  const blow = (health: number) => (result.reason === 'struck-down' ? deadly(health) : hurtAmount(health, hurt));
  if (hasWon) told.foeBlow = woundNpc(foe, blow(foe.health), rng);
  else if (result.reason === 'struck-down' && context) Object.assign(told, judge(player, context, rng, false));
  else told.playerBlow = woundPerson(player, blow(player.health), rng);

  if (hasWon) told.playerBlow = woundPerson(player, hurtAmount(player.health, result.winnerHurtFrac), rng);
  else told.foeBlow = woundNpc(foe, hurtAmount(foe.health, result.winnerHurtFrac), rng);
  return told;
}

/** What remains of the health of whoever is let live, after giving up and after being struck down. */
const LEFT_BY_LAW = { conceded: 0.3, struck: 0.2 };
const LEFT_BY_MERCY = { conceded: 0.5, struck: 0.15 };

function judge(player: Person, context: DuelContext, rng: Rng, hasConceded: boolean): Partial<DuelConsequence> {
  const end = hasConceded ? 'conceded' : 'struck';
  const leave = (share: number) => {
    player.health = Math.max(1, round(player.health * share));
  };
  if (context.lawman && (context.bounty ?? 0) > 0) {
    leave(LEFT_BY_LAW[end]);
    return { playerBlow: 'grievous', foeVerdict: 'jailed' };
  }
  const mercy = mercyChance(context);
  const isSpared = hasConceded
    ? context.honor >= REVERED_HONOR || rng.chance(Math.min(SUREST_MERCY, mercy + CONCEDE_MERCY_BONUS))
    : rng.chance(mercy);
  if (isSpared) {
    leave(LEFT_BY_MERCY[end]);
    return { playerBlow: 'grievous', foeVerdict: 'spared' };
  }
  player.health = 0;
  player.alive = false;
  return { playerBlow: 'slain', foeVerdict: 'beheaded' };
}
