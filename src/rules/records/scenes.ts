/** What scenes of skill are told, and what they hand back. Types only. */
import type { Gender, NpcRole } from './people';

/** Somebody as a scene draws them. */
export interface SceneFigure {
  name: string;
  gender: Gender;
  /** The player stands there as a talvo. */
  role: NpcRole;
  /** Gives them the same look each time. */
  id?: string;
  /** A picture of their own. */
  spriteKey?: string;
  /** The red sash of the player and their spouse. */
  sash?: boolean;
  modelIndex?: number;
}

/** What is read when a scene has ended: a paragraph for each line. */
export interface SceneResultText {
  heading: string;
  lines: string[];
}

/** How a talk ended. */
export interface ParleySummary {
  won: boolean;
  /** How clearly, 0..1. */
  degree: number;
  rounds: number;
  /** Lost, and the other side is put out. */
  alarmed: boolean;
}
