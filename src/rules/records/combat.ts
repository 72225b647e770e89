/** Fights of several people on open ground. Types only. */
import type { Gender } from './people';

export type BattleSide = 'ally' | 'enemy';

export interface BattleUnit {
  id: string;
  name: string;
  side: BattleSide;
  kind: 'player' | 'soldier' | 'retainer' | 'lord';
  /** The damage of one clean blow. */
  power: number;
  /** At 0 the unit has fallen; it stays in the list. */
  hp: number;
  maxHp: number;
  /** Where the feet stand, in pixels. */
  x: number;
  y: number;
  /** The place to return to when the order is to hold. */
  homeX: number;
  homeY: number;
  gender: Gender;
  /** Radians; 0 looks right. */
  angle: number;
  /** Pixels a second. */
  speed: number;
  /** Seconds until the next swing may start, until a started one lands, and for which swing and flinch show. */
  cooldown: number;
  windup: number;
  swing: number;
  hit: number;
  /** 0..100 */
  stamina: number;
  guard: boolean;
  /** Seconds left of a dodge. */
  dodge: number;
  /** The foe a swing was aimed at. */
  target?: string;
  /** The share of every blow that is shrugged off, 0..0.3. */
  resilience?: number;
  beast?: 'wolf' | 'bear' | 'boar';
  /** Overrides the look of its kind. */
  model?: string;
}

export interface FieldBattle {
  id: string;
  /** The head who fights it; an heir never ends it. */
  ownerId: string;
  settlementId: string;
  /** The enemy. */
  factionId: string;
  /** Fought for a house's seat. */
  capital: boolean;
  /** The player's comes first. */
  units: BattleUnit[];
  /** Soldiers not yet on the field. */
  reserves: Record<BattleSide, number>;
  /** Strength at the start, the player counted. */
  initial: Record<BattleSide, number>;
  casualties: Record<BattleSide, number>;
  /** Seconds. */
  elapsed: number;
  order: 'advance' | 'hold' | 'follow';
  status: 'fighting' | 'won' | 'lost' | 'retreated';
  /** Soldiers sent onto the field so far. */
  serial: number;
  /** Pixels. */
  w: number;
  h: number;
  /** Present when the head fights in a house's campaign. */
  campaign?: { id: string; side: 'attack' | 'defense'; factionId: string; lordId: string };
  allyPowerBonus?: number;
  enemyPowerBonus?: number;
  /** What came of it has been written into the province. */
  settled?: boolean;
}

/** What a step of a battle made to be seen and heard. */
export interface FieldEvent {
  kind: 'swing' | 'hit' | 'block' | 'down';
  /** Of the one who swings, and otherwise of the one who is struck; so are the place and the side. */
  unitId: string;
  x: number;
  y: number;
  side: BattleSide;
}
