/** Black sand from the streams, where every blade begins. */
import { addMaterial, findMaterial } from '../holdings/materials';
import type { GameState } from '../state';

export const IRON_SAND = 'mat-iron-sand';
const LEAST_SCORE = 0.35;
const RICH_SCORE = 0.8;

interface PanResult {
  qty: number;
  note: string;
}

/** `score`, from 0 to 1, tells how steady the hands were. */
export function panIronSand(state: Pick<GameState, 'materials'>, score: number): PanResult {
  if (score < LEAST_SCORE) {
    return { qty: 0, note: 'You crouch and swirl the pan for a long while — only grit and cold water.' };
  }
  const qty = score >= RICH_SCORE ? 2 : 1;
  addMaterial(state, IRON_SAND, qty);
  return { qty, note: `Black sand settles heavy in the pan — you gather ${qty}× ${findMaterial(IRON_SAND)!.name}.` };
}
