/**
 * A test with a choice before it: the player sees how it can be gone about, then plays it out, by talk or by breath and
 * legs. It lies over the dialog that asked for it; whoever thinks better of it is back there, and nothing has happened.
 */
import { html, nothing, type TemplateResult } from 'lit-html';
import { TIER_LABELS } from '../../data/events/outcome-labels';
import { headEffectiveStat } from '../../rules/holdings/stat-bonus';
import type { ParleyMatter } from '../../rules/people/parley-tale';
import type { CheckResult } from '../../rules/records/house';
import type { Npc, SkillKey } from '../../rules/records/people';
import type { SceneResultText } from '../../rules/records/scenes';
import { checkFromScore, isTalkedOut, scoreOfTalk } from '../../rules/venues/approach';
import { conclude } from '../shell/conclude';
import { runningGame } from '../shell/live';
import { closeModals, openOver, removeModal } from '../shell/modals';
import { sitDown } from '../shell/sittings';
import { openActivity, runJobParley } from '../skill/enter';

interface Approach {
  id: string;
  label: string;
  detail: string;
  /** Added to the head's skill. */
  modifier?: number;
  /** Why it cannot be chosen. */
  disabled?: string | null;
}

export interface ApproachCheckOptions {
  /** As which deed the game holds it, where something hangs on it. */
  sitting?: 'prayer' | 'protection' | 'flight' | 'liaison';
  title: string;
  seal?: string;
  /** The situation; a talk repeats it below its title. */
  flavor: string;
  stakes?: string;
  stat: SkillKey;
  difficulty: number;
  /** Whom a talk is with; a stranger when absent. */
  against?: Npc | null;
  /** Where somebody runs in open country; through streets when absent. */
  isOnRoad?: boolean;
  /** What is talked about, where it is told in words of its own. */
  about?: ParleyMatter;
  approaches?: readonly Approach[];
  /** Once, at the end of play: changes the game and returns what is read of it. */
  apply(result: CheckResult, approachId: string): string;
  /** After the player's Continue, if the head lives. */
  onDone?(): void;
}

const PROCEED: Approach = { id: 'proceed', label: 'Begin', detail: '' };

export function openApproachCheck(options: ApproachCheckOptions): void {
  const { title, seal, flavor, stakes, approaches } = options;
  const ways = approaches ?? [PROCEED];
  const choose = (way: Approach): void => {
    removeModal(modal);
    const terms = { approachId: way.id, npcId: options.against?.id };
    if (options.sitting) sitDown(runningGame(), options.sitting, terms, options.onDone);
    else playApproach(options, way.id);
  };
  const modal = openOver(
    title,
    html`<p class="event-prompt">${flavor}</p>
      ${stakes ? html`<p class="hint after">${stakes}</p>` : nothing}
      <div class="event-choices">${ways.map((way, index) => wayButton(way, index, choose))}</div>`,
    { ...(seal && { seal }) },
  );
}

function wayButton(way: Approach, index: number, choose: (way: Approach) => void): TemplateResult {
  const { label, detail, disabled } = way;
  const told = disabled || detail.replaceAll('to the roll', 'to your approach');
  return html`<button class="event-choice" data-live-approach=${index} ?disabled=${!!disabled} @click=${() => choose(way)}>
    <span class="choice-label">${label}</span>${told ? html`<span class="choice-detail">${told}</span>` : nothing}
  </button>`;
}

export function playApproach(options: ApproachCheckOptions, id: string): void {
  const { title, flavor, stat, difficulty, against, isOnRoad, about, approaches, apply, onDone } = options;
  const help = approaches?.find((way) => way.id === id)?.modifier ?? 0;
  const settle = (score: number): SceneResultText => {
    const result = checkFromScore(score, difficulty);
    const lines = [apply(result, id)];
    conclude();
    return { heading: TIER_LABELS[result.tier], lines };
  };
  const onClose = (): void => {
    // The fate of the house comes before whatever asked for this.
    if (runningGame().person.alive) onDone?.();
    else closeModals();
  };
  if (isTalkedOut(stat)) {
    const settleTalk = (summary: Parameters<typeof scoreOfTalk>[0]): SceneResultText => settle(scoreOfTalk(summary));
    runJobParley({
      title,
      subtitle: flavor,
      stat,
      difficulty: difficulty - help,
      against,
      about,
      settle: settleTalk,
      onClose,
    });
    return;
  }
  const state = runningGame();
  const skill = headEffectiveStat(state, stat) + help + 50 - difficulty;
  openActivity({
    kind: stat === 'constitution' ? (isOnRoad ? 'flight' : 'escape') : 'breath',
    title,
    skill,
    day: state.day,
    onEnd: settle,
    onClose,
  });
}
