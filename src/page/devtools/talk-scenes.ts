/** Parleys with people of a young province. */
import { html, render } from 'lit-html';

import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { Npc, NpcRole } from '../../rules/records/people';
import type { ParleySummary, SceneResultText } from '../../rules/records/scenes';
import type { GameState } from '../../rules/state';
import { type Parley, playParley, runJobParley } from '../skill/talk/parley';
import { chosenOdds, chosenOther } from './preview-choice';
import { beginPreviewLife } from './preview-life';

/**
 * A row of the launcher. The picked fields go to the parley as they are, while the other three
 * only steer somebody() in finding whom to talk with.
 */
interface Talk extends Pick<Parley, 'mode' | 'title' | 'subtitle' | 'setting'> {
  with: NpcRole;
  gender?: Npc['gender'];
  /**
   * Left out, it counts as 30 in somebody().
   */
  bond?: number;
}

const TALKS: readonly Talk[] = [
  {
    mode: 'talk',
    title: 'Talk of horses',
    subtitle: 'horses — a subject dear to them.',
    setting: 'street',
    with: 'peasant',
  },
  { mode: 'talk', title: 'A walk by the river', setting: 'riverbank', with: 'merchant', bond: 66 },
  { mode: 'tea', title: 'Tea at the Crane', setting: 'teahouse', with: 'samurai' },
  { mode: 'court', title: 'Courting', setting: 'teahouse', with: 'lady', gender: 'female', bond: 70 },
  { mode: 'contest', title: 'Contest — Strategy', setting: 'teahouse', with: 'monk' },
  { mode: 'contest', title: 'A petition', setting: 'court', with: 'lord' },
];

/** So that a talk is surely won, or surely lost. */
const SKILLS = { even: 45, easy: 250, hard: -250 } as const;

/**
 * The degree is a share, shown as a whole number of 100: 0.456 reads as 46.
 */
const told = ({ won, degree, rounds }: ParleySummary): SceneResultText => ({
  heading: won ? 'They are won over' : 'They have heard enough',
  lines: [`It took ${rounds} rounds, and went ${Math.round(100 * degree)} of 100.`],
});

/**
 * A person picked on the preview page goes before the role and gender the talk asks for; of the
 * talk, only the bond is then kept. With nobody picked, a villager of the life just begun is
 * sought.
 */
function somebody(state: GameState, { with: usualRole, gender: usualGender, bond = 30 }: Talk): Npc {
  const chosen = chosenOther();
  if (chosen) {
    const { name, role, gender } = chosen;
    // Gender and bond stand after the spread, so they replace whatever the factory gave.
    return { ...makeStandInNpc(`preview-${role}-${gender}`, name, role, 40, 40), gender, bond };
  }
  const everybody = Object.values(state.villages).flatMap(({ npcs }) => npcs);
  // Only adults fit, and gender counts only where the talk names one.
  const isFitting = (npc: Npc) =>
    npc.role === usualRole && npc.age >= 18 && (!usualGender || npc.gender === usualGender);
  // Three tries, each looser: a fitting person under 40, then a fitting one of any age, then the
  // first villager whatever their role. The last try relies on the province having at least one
  // villager.
  const npc = everybody.find((one) => isFitting(one) && one.age < 40) ?? everybody.find(isFitting) ?? everybody[0]!;
  // This writes on the villager's own record within the state, not on a copy.
  npc.bond = bond;
  return npc;
}

export function mountTalks(root: HTMLElement): void {
  const begin = (talk: Talk) => {
    // The life must begin first, since somebody() looks through its villages.
    const state = beginPreviewLife();
    // The talk is spread first, so that person, skill and settling are added on top. The odds
    // choose the skill: 'easy' gives 250, 'hard' gives -250.
    playParley({ ...talk, npc: somebody(state, talk), skill: SKILLS[chosenOdds()], settle: told });
  };
  const beginJob = () => {
    // The state it returns is not used, as this job takes no person from the villages.
    beginPreviewLife();
    runJobParley({
      title: 'Settle a Debt',
      subtitle: 'A merchant who has moved house twice since the loan.',
      stat: 'politics',
      difficulty: 45,
      settle: told,
    });
  };
  render(
    html`<h2><i class="bm-kanji">談</i> Parleys</h2>
      <div class="launchers">
        ${TALKS.map(
          (talk) => html`<button class="ghost" data-parley="${talk.mode}-${talk.setting}" @click=${() => begin(talk)}>
            ${talk.title}
          </button>`,
        )}
        <button class="ghost" data-parley="job" @click=${beginJob}>A job of words</button>
      </div>`,
    root,
  );
}
