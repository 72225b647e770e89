/** The lasting works on the estate: ordered and paid for, left to settle, and opened once the head has inspected them. */
import { ESTATE_IMPROVEMENTS, type EstateImprovement } from '../../data/holdings/estate-improvements';
import { moreDays } from '../base/calendar';
import type { EstateImprovementId } from '../records/province';
import type { GameState } from '../state';
import { ensureLife, isAtEstate } from './life-record';

/** What each level of the workshop takes off every price. */
const WORKSHOP_SAVING = 0.1;
/** A hand less sure than this finds faults in the joints. */
const SOUND_JOINTS = 0.45;

export const findImprovement = (id: EstateImprovementId): EstateImprovement =>
  ESTATE_IMPROVEMENTS.find((improvement) => improvement.id === id)!;

export const levelOf = (state: Pick<GameState, 'life'>, id: EstateImprovementId): number =>
  ensureLife(state).levels[id] ?? 0;

/** Mon for the next level. */
export function estateImprovementCost(state: Pick<GameState, 'life'>, id: EstateImprovementId): number {
  const tenths = 10 - 10 * WORKSHOP_SAVING * levelOf(state, 'workshop');
  return Math.ceil((findImprovement(id).cost * (1 + levelOf(state, id)) * tenths) / 10);
}

export function estateImprovementBlocker(state: GameState, id: EstateImprovementId): string | null {
  const { needs, topLevel } = findImprovement(id);
  if (!isAtEstate(state)) return 'Visit your estate in person.';
  if (!state.homestead?.tier) return 'Build a cottage first.';
  if (ensureLife(state).project) return 'Finish the current project first.';
  if (levelOf(state, id) >= topLevel) return 'This improvement is complete.';
  if (needs && levelOf(state, needs) < 1) return `Build ${findImprovement(needs).name} first.`;
  if (state.coin < estateImprovementCost(state, id)) return 'The household cannot afford this project yet.';
  return null;
}

/** What to tell the player, also when it is refused. */
export function startEstateImprovement(state: GameState, id: EstateImprovementId): string {
  const refusal = estateImprovementBlocker(state, id);
  if (refusal) return refusal;
  const { name, days } = findImprovement(id);
  state.coin -= estateImprovementCost(state, id);
  ensureLife(state).project = { kind: id, due: state.day + days };
  return `Work begins on ${name}. Inspect the work on site before opening it.`;
}

/** With the score of the inspection, 0 to 1. */
export function finishEstateImprovement(state: GameState, quality: number): string {
  const life = ensureLife(state);
  const { project, levels } = life;
  if (!project || !isAtEstate(state)) return 'Visit the work site.';
  const left = project.due - state.day;
  if (left > 0) return `The materials need ${moreDays(left)} to settle.`;
  if (quality < SOUND_JOINTS) return 'The joints need another careful pass. No further materials are charged.';
  levels[project.kind] = levelOf(state, project.kind) + 1;
  delete life.project;
  const { name } = findImprovement(project.kind);
  return `${name} opens at level ${levels[project.kind]}. The estate has gained a lasting improvement.`;
}
