/** The drawing of the whole line. It is made once for a reading of the book; only faces near the window are asked for. */
import { html, nothing, render, svg, type TemplateResult } from 'lit-html';
import { type ChartLine, type ChartPlace, familyChart } from '../../rules/family/family-chart';
import { lineOfHeads } from '../../rules/family/line-of-heads';
import { isWrittenDown, lifeSpanText, lineagePerson, UNKNOWN_YEARS } from '../../rules/family/lineage-words';
import { familyNameOf } from '../../rules/people/npc-stats';
import type { GameState } from '../../rules/state';
import { bloodBadge } from '../people/marks';
import { likenessOf, tablet } from './lineage-marks';
import { hear } from './sounds';
import { walkFamilyTree } from './tree-walk';

export interface FamilyTree {
  element: HTMLElement;
  /** Brings somebody to the middle, once the drawing lies on the page. */
  show(id: string): void;
  close(): void;
}

/** How far outside of the window, in pixels, faces are already painted. */
const NEAR = '320px';

/** `seek` is told who was pressed. */
export function drawFamilyTree(state: GameState, seek: (id: string) => void): FamilyTree {
  const element = document.createElement('div');
  element.className = 'tree-frame';
  render(treeOf(state), element);
  const tree = element.querySelector<HTMLElement>('.tree')!;
  const closing = new AbortController();
  const zooms = [...element.querySelectorAll<HTMLButtonElement>('[data-zoom]')];
  const turnTo = walkFamilyTree(tree, zooms, ({ dataset }) => seek(dataset.focus!), closing.signal);
  const faces = paintNearWindow(state, tree);
  let isShown = false;
  return {
    element,
    show(id) {
      const person = tree.querySelector<HTMLElement>(`.kin[data-focus="${CSS.escape(id)}"]`);
      if (!isShown) {
        hear('unroll');
        if (fitsLarge(tree)) zooms.at(-1)!.click();
      }
      if (person) turnTo(person, isShown ? undefined : 'instant');
      isShown = true;
    },
    close() {
      closing.abort();
      faces.disconnect();
    },
  };
}

/** One place at full size, and the margins of the drawing. */
const LARGE = { width: 152, height: 196, across: 140, down: 40 };

/** A young house is seen whole with its faces large. */
function fitsLarge({ style, clientWidth, clientHeight }: HTMLElement): boolean {
  const [columns, generations] = ['--columns', '--generations'].map((name) => Number(style.getPropertyValue(name)));
  const { width, height, across, down } = LARGE;
  return columns! * width + across <= clientWidth && generations! * height + down <= clientHeight;
}

/** They stay watched: a face finished while a sheet lay over the drawing is hung when the drawing comes back. */
function paintNearWindow(state: GameState, tree: HTMLElement): IntersectionObserver {
  const painter = new IntersectionObserver(
    (entries) => {
      for (const { isIntersecting, target } of entries) {
        if (!isIntersecting) continue;
        const record = state.lineage[(target as HTMLElement).dataset.focus!]!;
        const face = likenessOf(state, lineagePerson(state, record), record);
        render(
          face ? html`<img src=${face} alt="" draggable="false" />` : tablet(record),
          target.querySelector<HTMLElement>('.face')!,
        );
      }
    },
    { root: tree, rootMargin: NEAR },
  );
  for (const person of tree.querySelectorAll('.kin')) painter.observe(person);
  return painter;
}

function treeOf(state: GameState): TemplateResult {
  const heads = new Set(lineOfHeads(state).map(({ id }) => id));
  // A bare name that nobody married has no place in the line.
  const store = Object.fromEntries(
    Object.entries(state.lineage).filter(([, record]) => isWrittenDown(state, record) || record.spouseIds.length > 0),
  );
  const { places, couples, lines, columns, generations } = familyChart(store, heads);
  const middles = new Set(places.map(({ x, y }) => `${x + 0.5},${y}`));
  const pathTo = (ofHeads: boolean): string =>
    lines.flatMap((line) => (heads.has(line.childId) === ofHeads ? descent(line, middles) : [])).join('');
  const wed = couples.map(({ x, y, width }) => `M${x} ${y + MIDDLE}h${width}`).join('');
  return html`<div
      class="tree"
      data-size="half"
      role="group"
      aria-label="The line of ${familyNameOf(state.person)}"
      style="--columns:${columns};--generations:${generations}"
    >
      <div class="tree-ground">
        <svg viewBox="0 0 ${columns} ${generations}" preserveAspectRatio="none" aria-hidden="true">
          ${svg`<path d=${pathTo(false) + wed} /><path class="heads" d=${pathTo(true)} />`}
        </svg>
        ${places.map((place) => kin(state, place, heads.has(place.record.id)))}
      </div>
    </div>
    <p class="tree-tools">
      <button data-zoom="-1" aria-label="Show more of the line">−</button>
      <button data-zoom="1" aria-label="Show the faces larger">+</button>
    </p>`;
}

/** In generations: the middle of a face, the end of the words below it, and the top of the next row. */
const MIDDLE = 0.38;
const BELOW = 0.95;
const TOP = 1.1;

/** Between two faces it begins beside them; below a single one it keeps clear of the name, and of the couple's own children. */
function descent({ from, y, to }: ChartLine, middles: ReadonlySet<string>): string {
  const [start, across] = middles.has(`${from},${y}`) ? [BELOW, 1.05] : [MIDDLE, 1];
  return `M${from} ${y + start}V${y + across}H${to}V${y + TOP}`;
}

function kin(state: GameState, { record, x, y }: ChartPlace, isHead: boolean): TemplateResult {
  const { id, name, status } = record;
  const person = lineagePerson(state, record);
  const years = lifeSpanText(record);
  const given = name.split(' ').at(-1);
  const family = name.slice(0, name.length - given!.length);
  const married = familyNameOf(record) === familyNameOf(state.person) ? nothing : html`<i>${family}</i>`;
  return html`<button
    class="kin ${status} ${isHead ? 'head' : ''}"
    data-focus=${id}
    tabindex="-1"
    style="--x:${x};--y:${y}"
    title=${years === UNKNOWN_YEARS ? name : `${name} — ${years}`}
  >
    <span class="face"></span>
    <b>${married}${given}</b>
    ${isWrittenDown(state, record) ? html`<small>${bloodBadge(person)} Lv ${person.level ?? 1}</small>` : nothing}
    <small>${years === UNKNOWN_YEARS ? nothing : years}</small>
  </button>`;
}
