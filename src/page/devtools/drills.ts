/** Opens the drills of the dojo, and the work of a yard. */
import { html, render } from 'lit-html';
import type { SceneFigure } from '../../rules/records/scenes';
import { openBambooScene } from '../skill/drills/bamboo-scene';
import { openHeaveScene } from '../skill/drills/heave-scene';
import { openWaterfallScene } from '../skill/drills/waterfall-scene';
import { chosenFigure } from './preview-choice';

/**
 * Shared by the drills, which have nothing to tidy away on closing.
 */
const onClose = (): void => {};

/**
 * Takes its arguments in two steps: the toughness is fixed when the table below is built, the
 * figure arrives at the click. So bamboo(2) is a function still waiting for its figure.
 */
const bamboo = (toughness: number) => (figure: SceneFigure) =>
  openBambooScene({
    title: 'Tameshigiri — Bamboo Cutting',
    toughness,
    figure,
    // This scene expects bare lines at its end, where the heaving scene expects a heading with
    // them.
    onEnd: (count) => [`${count} would be told to the master.`],
    onClose,
  });

/**
 * Already has the shape the table wants, since its reps and difficulty are fixed here.
 */
const labour = (figure: SceneFigure) =>
  openHeaveScene({
    title: 'The Work',
    subtitle: 'Put your back into it',
    reps: 6,
    difficulty: 35,
    figure,
    // Three decimals keep close results apart: 0.8567 is told as 0.857.
    onEnd: (mean) => ({ heading: 'It is done', lines: [`The mean is ${mean.toFixed(3)}.`] }),
    onClose,
  });

/**
 * The key is also the text of the button, and the buttons appear in the order written here.
 */
const DRILLS: Readonly<Record<string, (figure: SceneFigure) => void>> = {
  'Bamboo cutting (thin · novice)': bamboo(1),
  'Bamboo cutting (thick · 2 slashes)': bamboo(2),
  'Bamboo cutting (thickest · 3 slashes)': bamboo(3),
  'Hold-breath drill (constitution)': (figure) =>
    openWaterfallScene({ title: 'Takigyō — the Breath Drill', rounds: 6, figure, onEnd: () => [], onClose }),
  'Warehouse labour': labour,
};

export function mountDrills(place: HTMLElement): void {
  // Returns the click handler. The figure is asked for inside it, so a choice changed after the
  // page was drawn still counts for the next drill.
  const begin = (drill: (figure: SceneFigure) => void) => (): void => {
    document.body.classList.add('ingame');
    drill(chosenFigure());
  };
  render(
    html`<h2>Drills</h2>
      <div class="launchers">
        ${Object.entries(DRILLS).map(([name, drill]) => html`<button class="ghost" @click=${begin(drill)}>${name}</button>`)}
      </div>`,
    place,
  );
}
