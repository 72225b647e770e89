/** What a duel is told of its fighters, and what it tells of its end. Types only. */
import type { Gender, NpcRole } from './people';

/** `yield` and `spar` end before anybody dies. */
export type DuelMode = 'yield' | 'spar' | 'steel';

export interface FighterSpec {
  name: string;
  gender: Gender;
  role: NpcRole;
  /** Gives a foe the same look each time. */
  charId?: string;
  kenjutsu: number;
  constitution: number;
  /** Current health as a part of the whole. */
  healthFrac: number;
  /** Pixels, of the weapon. */
  reachBonus?: number;
  /** The sword school, and the licence in it, 0..4. */
  style: { id: string; rank: number } | null;
  /** From traits and techniques. */
  tech?: FighterTech;
  /** Of the first strike of the bout; the player's only. */
  firstStrike: { unparryable: boolean; damage: number } | null;
  /** The player's only, once in a bout. */
  tenguLeap: boolean;
  modelIndex?: number;
  /** Takes the place of the role's family of pictures. */
  archetype?: string;
  beast?: 'wolf' | 'bear' | 'boar';
  /** Not yet of age: no harm done to them is shown, and nobody is asked for their life. */
  isYoung?: boolean;
}

export interface FighterTech {
  staminaMult?: number;
  damageMult?: number;
  /** Pixels. */
  reachBonus?: number;
}

/** Times in seconds; distances in pixels of the stage, 960 x 640. */
export interface FighterStats {
  maxHealth: number;
  maxStamina: number;
  damage: number;
  windup: number;
  swing: number;
  recover: number;
  /** After a blow that met nobody. */
  whiffRecover: number;
  parriedStagger: number;
  hitstun: number;
  reach: number;
  moveSpeed: number;
  /** 0..0.9 */
  parry: number;
}

export interface BoutResult {
  winner: 'player' | 'foe';
  reason: 'struck-down' | 'yielded' | 'conceded' | 'fled';
  /** The deciding blow against the life that was left, 1..4. */
  overkill: number;
  /** What each has lost, as parts of their whole life. */
  winnerHurtFrac: number;
  loserHurtFrac: number;
  /** The deciding blow followed a parry. */
  riposte: boolean;
  /** Only where the player let a beaten foe live. */
  spared?: true;
}

/** How far a bout has come, for whoever returns to it: the life left to both, what has been used up, and the end, once decided. */
export interface BoutStanding {
  player: number;
  foe: number;
  firstStrikeSpent: boolean;
  leapUsed: boolean;
  /** The foe is beaten, and waits for the player's word. */
  pending?: BoutResult;
  result?: BoutResult;
}

/** Before whom the player stands when beaten. */
export interface DuelContext {
  temper: 'honorable' | 'common' | 'outlaw';
  honor: number;
  renown: number;
  infamy: number;
  lawman?: true;
  /** Mon on the player's head, where a lawman stands. */
  bounty?: number;
}

export type WoundOutcome = 'unhurt' | 'wounded' | 'grievous' | 'slain';

export interface DuelConsequence {
  playerBlow: WoundOutcome;
  foeBlow: WoundOutcome;
  /** The foe's word on a beaten player. */
  foeVerdict?: 'jailed' | 'spared' | 'beheaded';
}

/**
 * A duel of the head that has begun, or what it has left to decide. It is kept until it is settled, so that a reload
 * goes on with it. Duelists and rounds are found again by season and year.
 */
export type OpenDuel = { standing?: BoutStanding } & (
  | { kind: 'steel'; foeId: string }
  | { kind: 'spar'; foeId: string; health: number }
  | { kind: 'arranged'; choice: string }
  /** At the end of a way past the guards: with the mark of a contract, found in this health, or with the emperor. */
  | { kind: 'mark'; contractId: string; health: number }
  | { kind: 'emperor'; foeId: string }
  | { kind: 'formal' | 'verdict'; duelistId: string }
  /** Of the grand tournament: one that can be entered, and one that is fought. */
  | { kind: 'round' | 'bout'; round: number }
);
