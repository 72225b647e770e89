/** A hand in the purse of people who watch theirs well, or not at all. */
import { html, render } from 'lit-html';
import {
  createPickpocket,
  pickpocketTier,
  resolvePickpocketStage,
  summarizePickpocket,
} from '../../rules/crime/pickpocket';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { NpcRole } from '../../rules/records/people';
import { openPickpocketScene } from '../skill/stealth/lift-scene';
import { npcFigure } from '../stage/cast';
import { chosenSkill } from './preview-choice';

/**
 * The figure handed to chosenSkill when a lift is created.
 */
const SKILL = 45;
/**
 * The marks differ in role, in kenjutsu and in the place where they are met, from 18 for the
 * traveller on the road to 70 for the samurai.
 */
const MARKS: readonly (readonly [name: string, role: NpcRole, kenjutsu: number, place: 'street' | 'road'])[] = [
  ['Omiya Tokubei', 'merchant', 20, 'street'],
  ['Kuroda Genba', 'samurai', 70, 'street'],
  ['the traveller', 'merchant', 18, 'road'],
];

export function mountLifts(root: HTMLElement): void {
  // Makes a new mark and a new lift at each click, so a second try does not begin where the first
  // one ended.
  const begin = ([name, role, kenjutsu, place]: (typeof MARKS)[number]) => {
    const mark = makeStandInNpc(`preview-${name}`, name, role, kenjutsu, 40);
    // This one object is shared by the scene, the stages and the closing text.
    const lift = createPickpocket(chosenSkill(SKILL), mark);
    document.body.classList.add('ingame');
    openPickpocketScene({
      title: `Rob ${name}`,
      place,
      day: 70,
      mark: npcFigure(mark),
      lift,
      // The scene reports a position and the rules resolve the stage for it; no generator is
      // passed here.
      act: (position) => resolvePickpocketStage(lift, position),
      // The tier is summed up from the lift itself, so it covers the stages resolved until then.
      onEnd: () => ({
        heading: 'Preview',
        lines: [`${pickpocketTier(summarizePickpocket(lift))} · scene preview, nothing saved.`],
      }),
      // There is nothing to hand back, since the lift lives no longer than its scene.
      onClose() {},
    });
  };
  render(
    html`<h2>Purses</h2>
      <div class="launchers">
        ${MARKS.map((mark) => html`<button class="ghost" data-lift=${mark[1]} @click=${() => begin(mark)}>${mark[0]}</button>`)}
      </div>`,
    root,
  );
}
