/** The way past a watch, for whoever sends the head of the house there. */
import type { OutcomeTier } from '../../rules/records/people';
import type { GameState } from '../../rules/state';
import type { CastleTask } from '../../rules/undertakings/shadow-network';
import { conclude } from '../shell/conclude';
import { closeModals } from '../shell/modals';
import { showToast } from '../shell/notices';
import type { Infiltration } from '../skill/stealth/castle-scene';
import { headFigure } from '../stage/cast';

type Night = Pick<Infiltration, 'title' | 'subtitle' | 'objective' | 'turnsBack' | 'mark'>;

/** The castle is fetched before `begin` takes anything from the head. Null from it: nothing happens. */
export async function stealIn(
  state: GameState,
  night: Night,
  begin: () => CastleTask | null,
  onDone: (tier: OutcomeTier) => void,
): Promise<void> {
  let openInfiltrationScene: typeof import('../skill/stealth/castle-scene').openInfiltrationScene;
  try {
    ({ openInfiltrationScene } = await import('../skill/stealth/castle-scene'));
  } catch {
    showToast('The way there could not be fetched. Nothing has been spent.');
    return;
  }
  const task = begin();
  if (!task) return;
  conclude();
  closeModals();
  openInfiltrationScene({ ...night, ...task, figure: headFigure(state), onDone });
}
