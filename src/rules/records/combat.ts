/** Fights of several people on open ground. Types only. */
import type { Gender, Npc } from './people';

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
  /** What a hunter's blood adds to every blow at a beast: pixels of reach, and a factor of its power. */
  hunt?: { reachBonus: number; damageMult: number };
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

/** Somebody who stops the head on the road. */
export interface RoadEncounter {
  kind: 'traveler' | 'bandits' | 'hunter';
  foe: Npc;
  factionId: string | null;
  /** What the foe carries, in mon. */
  purse: number;
  /** What bandits ask, in mon. */
  toll: number;
}

/** A guard or an avenger is one of the settlement's people, known by the id. */
export type CrimeEncounter =
  { kind: 'reprisal' | 'grudge'; npcId: string } | { kind: 'road'; encounter: RoadEncounter };

/** How a fight on open ground came about, and what it is about. */
export interface EncounterContext {
  kind: 'guard' | 'grudge' | 'caravan' | 'beast' | 'quest' | 'road';
  /** Whoever has not won stands before the same choice again. */
  reopen?: boolean;
  /** On the road, and with the foe of a quest. */
  enc?: RoadEncounter;
  /** Of a raided caravan. */
  purse?: number;
  factionId?: string | null;
  /** Of a hunted beast, 0..1. */
  menace?: number;
  questId?: string;
}

/** A fight of one against one, kept so that a reload goes on with it. */
export interface CombatEncounter {
  title: string;
  /** As the foe was when it began. */
  foe: Npc;
  beast?: 'wolf' | 'bear' | 'boar';
  /** The foe's look, where it is not that of their role. */
  archetype?: string;
  /** What the journal says of a head who dies of it: "cut down by the guard". */
  deathHow: string;
  context: EncounterContext;
  battle: FieldBattle;
}
