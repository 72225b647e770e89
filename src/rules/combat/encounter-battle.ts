/** The open ground on which the head meets one foe, or a few, with steel in hand. */
import { drawnDuelModels } from '../looks/duel-sprites';
import type { BattleUnit, FieldBattle } from '../records/combat';
import type { Npc } from '../records/people';
import type { GameState } from '../state';
import { makeBattleUnit, makePlayerBattleUnit, newFieldBattle } from './field-battle';
import { duelFoeFromNpc } from './fighters';

const GROUND = { w: 1000, h: 740 };
const HEAD_AT = { x: 350, y: 370 };
const FOE_AT = { x: 570, y: 370 };
/** Pixels between foes who come together, and how far every second of them is ahead: nobody's name lies on another. */
const BESIDE = 84;
const AHEAD = 72;

export interface EncounterFoe {
  npc: Npc;
  beast?: BattleUnit['beast'];
  /** The look, where it is not the one they have in the street. */
  model?: string;
}

/** The head is the first of its units; the foes follow in their order. */
export function makeEncounterBattle(state: GameState, foes: readonly [EncounterFoe, ...EncounterFoe[]]): FieldBattle {
  const units = foes.map(({ npc, beast, model }, i) => {
    const { id, name, gender, stats, health } = npc;
    const y = FOE_AT.y + BESIDE * (i - (foes.length - 1) / 2);
    const power = 12 + 0.17 * stats.kenjutsu;
    const x = FOE_AT.x - (i % 2) * AHEAD;
    const unit = makeBattleUnit(id, name, 'enemy', 'retainer', power, Math.max(1, health), x, y, gender);
    if (beast) unit.beast = beast;
    else unit.model = model ?? drawnDuelModels({ isPlayer: false, spec: duelFoeFromNpc(state, npc) })[0]!;
    return unit;
  });
  return newFieldBattle(state, {
    id: `encounter-${foes[0].npc.id}`,
    settlementId: state.currentVillageId,
    factionId: '',
    units: [makePlayerBattleUnit(state, HEAD_AT.x, HEAD_AT.y), ...units],
    reserves: { ally: 0, enemy: 0 },
    initial: { ally: 1, enemy: foes.length },
    ...GROUND,
  });
}
