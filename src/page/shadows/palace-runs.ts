/** The ways through the imperial palace: to its archive, to the last chamber, and out again. */

import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { GameState } from '../../rules/state';
import { ofSovereign } from '../../rules/undertakings/imperial-commission';
import {
  beginPalaceRun,
  completeArchiveRun,
  enterLastChamber,
  finishPalaceEscape,
  type PalaceRun,
  palaceRunNow,
  turnedBack,
} from '../../rules/undertakings/imperial-palace';
import { hasSlippedThrough } from '../../rules/undertakings/shadow-network';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { showToast } from '../shell/notices';
import type { Infiltration } from '../skill/stealth/castle-scene';
import { npcFigure } from '../stage/cast';
import { stealIn } from './castle-task';

const WATCHED = 'Pass the imperial watch without raising the alarm.';

const NIGHTS: Readonly<Record<PalaceRun, Pick<Infiltration, 'title' | 'subtitle' | 'objective' | 'turnsBack'>>> = {
  archive: { title: 'The imperial archive', subtitle: WATCHED, objective: 'documents' },
  approach: { title: 'Beyond the last screen', subtitle: WATCHED, turnsBack: true },
  escape: {
    title: 'The palace escape',
    subtitle: 'Reach the outer gate. The watch is searching for you.',
    objective: 'escape',
  },
};

/** `goOn` is told that a run has been settled; after the last chamber there is a duel first. */
export async function startPalaceRun(state: GameState, wantsToKill: boolean, goOn: () => void): Promise<void> {
  const run = palaceRunNow(state, wantsToKill);
  if (!run) return;
  const begin = () => {
    const task = beginPalaceRun(state, run);
    if (!task) showToast('Rest before attempting the palace.');
    return task;
  };
  const sovereign = findNpcAnywhere(state, state.imperialConspiracy!.emperorId);
  const mark = sovereign && { ...npcFigure(sovereign), name: ofSovereign(state, 'the emperor') };
  await stealIn(state, { ...NIGHTS[run], mark }, begin, (tier) => comeBack(state, run, hasSlippedThrough(tier), goOn));
}

function comeBack(state: GameState, run: PalaceRun, isDone: boolean, goOn: () => void): void {
  if (run === 'approach' && isDone) {
    // The clock takes up the duel as soon as nothing is open.
    enterLastChamber(state);
    conclude();
    return;
  }
  const settle = { archive: completeArchiveRun, approach: turnedBack, escape: finishPalaceEscape }[run];
  conclude({ journal: [showLevelGain(() => settle(state, isDone))] });
  goOn();
}
