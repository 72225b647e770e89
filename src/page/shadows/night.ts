/** A night past the watch: of a contract, or in the imperial palace. It is played as the game holds it, and settled once. */
import type { ShadowContract } from '../../data/undertakings/shadow-contracts';
import { findNpcAnywhere } from '../../rules/people/npc-lookup';
import type { OutcomeTier } from '../../rules/records/people';
import type { OpenNight, PalaceRun } from '../../rules/records/undertakings';
import type { GameState } from '../../rules/state';
import { ofSovereign } from '../../rules/undertakings/imperial-commission';
import {
  completeArchiveRun,
  enterLastChamber,
  finishPalaceEscape,
  turnedBack,
} from '../../rules/undertakings/imperial-palace';
import {
  beginKilling,
  contractById,
  hasSlippedThrough,
  markOf,
  settleObjectiveContract,
} from '../../rules/undertakings/shadow-network';
import { spendDays } from '../shell/clock';
import { conclude } from '../shell/conclude';
import { showLevelGain } from '../shell/experience';
import { afterNews } from '../shell/matters';
import { saveGame, saveStep } from '../shell/saves';
import { openInfiltrationScene } from '../skill/enter';
import type { Infiltration } from '../skill/stealth/castle-scene';
import { headFigure, npcFigure } from '../stage/cast';
import { openShadowBoard } from './board';
import { openConspiracyWindow } from './commission-window';

/**
 * Carries one night from its record in the game state to its settlement. playNight turns the
 * record into an errand, which supplies the scene's wording and aim as well as the step that
 * settles it. The infiltration scene writes progress and outcome back into the same record, so a
 * reload can take the night up again. Once it is over, the errand hands the outcome to the rules
 * and opens what follows.
 */
interface Errand extends Pick<Infiltration, 'title' | 'subtitle' | 'objective' | 'turnsBack' | 'mark'> {
  settle(state: GameState, tier: OutcomeTier): void;
}

export function playNight(state: GameState, night: OpenNight): void {
  const errand = night.kind === 'contract' ? contractNight(night.contractId) : palaceNight(state, night.kind);
  const settle = (tier: OutcomeTier): void => {
    // The record goes first because settling ends in a save; were it still there, a reload could
    // settle the same night again.
    delete state.night;
    errand?.settle(state, tier);
  };
  // A tier already on the record means the scene was over before the settlement came, so it is
  // settled without being played again. An unknown contract has no errand, and its night is merely
  // dropped.
  if (!errand || night.tier) {
    settle(night.tier ?? 'failure');
    return;
  }
  const { ward, seed, standing } = night;
  openInfiltrationScene({
    ...errand,
    ward,
    seed,
    standing,
    figure: headFigure(state),
    // The reached standing is saved with the record and handed to the scene when the night is
    // opened again.
    onStand(standing) {
      night.standing = standing;
      saveStep();
    },
    onEnd(tier) {
      night.tier = tier;
      saveGame();
    },
    onDone: settle,
  });
}

const UNHURT = 100;

function contractNight(id: string): Errand | undefined {
  const contract = contractById(id);
  if (!contract) return undefined;
  // A leading article in the mark's name is swapped for the figure's label: "a guard" becomes "the
  // guard", while a name without one stays as it is.
  const { mark, blurb, objective } = contract;
  return {
    title: `Slip in — ${mark}`,
    subtitle: objective ? blurb : `Past the watch, to where ${mark} rests.`,
    objective,
    mark: { ...npcFigure(markOf(contract, UNHURT)), name: mark.replace(/^an? /, 'the ') },
    settle: (state, tier) => (objective ? reportBack(state, contract, tier) : goToTheMark(state, contract, tier)),
  };
}

/** The clock takes up the duel as soon as nothing is open. */
function goToTheMark(state: GameState, contract: ShadowContract, tier: OutcomeTier): void {
  beginKilling(state, contract, tier);
  conclude();
}

function reportBack(state: GameState, contract: ShadowContract, tier: OutcomeTier): void {
  const told = showLevelGain(() => settleObjectiveContract(state, contract, tier));
  // An empty answer from the rules ends it here: no journal line, no day spent, no board.
  if (!told) return;
  conclude({ journal: [told], toast: told });
  spendDays(1);
  afterNews(openShadowBoard);
}

const WATCHED = 'Pass the imperial watch without raising the alarm.';

const PALACE: Readonly<Record<PalaceRun, Errand>> = {
  archive: {
    title: 'The imperial archive',
    subtitle: WATCHED,
    objective: 'documents',
    settle: comeBack(completeArchiveRun),
  },
  approach: {
    title: 'Beyond the last screen',
    subtitle: WATCHED,
    turnsBack: true,
    // Only a successful approach skips the conspiracy window and goes on to the last chamber; any
    // other outcome returns like the other runs, with the rule told false.
    settle(state, tier) {
      if (!hasSlippedThrough(tier)) {
        comeBack(turnedBack)(state, tier);
        return;
      }
      enterLastChamber(state);
      conclude();
    },
  },
  escape: {
    title: 'The palace escape',
    subtitle: 'Reach the outer gate. The watch is searching for you.',
    objective: 'escape',
    settle: comeBack(finishPalaceEscape),
  },
};

function palaceNight(state: GameState, run: PalaceRun): Errand {
  const sovereign = findNpcAnywhere(state, state.imperialConspiracy?.emperorId ?? '');
  const mark = sovereign && { ...npcFigure(sovereign), name: ofSovereign(state, 'the emperor') };
  return { ...PALACE[run], mark };
}

/**
 * Makes a settle step from a rule that wants only success or failure. The rule runs before
 * conclude does, so the save already holds its changes.
 */
function comeBack(told: (state: GameState, isDone: boolean) => string): Errand['settle'] {
  return (state, tier) => {
    conclude({ journal: [showLevelGain(() => told(state, hasSlippedThrough(tier)))] });
    openConspiracyWindow();
  };
}
