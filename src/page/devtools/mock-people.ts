/** Those who play the scenes of this page, and their luck. Nobody of them is in any game. */
import { makeSeededRng } from '../../rules/base/rng';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import { makeStandInNpc } from '../../rules/people/npc-factory';
import type { Gender, Npc, NpcRole } from '../../rules/records/people';
import type { SceneFigure } from '../../rules/records/scenes';

/** A fresh page always plays the same games. */
export const previewRng = makeSeededRng(20260717);

export const PREVIEW_DAY = 40;

export const PREVIEW_PLAYER: SceneFigure = {
  id: 'preview',
  name: 'Kurosawa Jūrō',
  gender: 'male',
  role: 'talvo',
  spriteKey: heroSpriteKey({ id: 'preview', gender: 'male', ageYears: 30 }, 0),
  modelIndex: 0,
  sash: true,
};

export function mockNpc(id: string, name: string, role: NpcRole, gender: Gender = 'male'): Npc {
  return { ...makeStandInNpc(id, name, role, 20, 44), gender };
}

/** For a section of the page: `marker` is what a script finds the button by, as `data-marker="value"`. */
export function launcher(label: string, marker: string, value: string | number, start: () => void): HTMLButtonElement {
  const button = document.createElement('button');
  button.className = 'ghost';
  button.textContent = label;
  button.dataset[marker] = String(value);
  button.onclick = () => {
    document.body.classList.add('ingame');
    start();
  };
  return button;
}
