/** The scenes of skill: talks, drills, work for pay, and what is played in taverns and in the dark. */
import { html, render } from 'lit-html';
import type { CaravanRole } from '../../data/undertakings/caravan';
import type { CaravanGroundId } from '../../data/undertakings/caravan-road';
import { createPickpocket, resolvePickpocketStage } from '../../rules/crime/pickpocket';
import { beginContest } from '../../rules/games/drinking';
import { createGomoku } from '../../rules/games/gomoku';
import { gomokuAiMove } from '../../rules/games/gomoku-opponent';
import { actAtCourt, courtFavourReward, createCourtAudience } from '../../rules/lords/audience';
import type { SceneFigure } from '../../rules/records/scenes';
import * as caravans from '../../rules/undertakings/caravan';
import { npcPortraitUrl } from '../shell/faces';
import { openCaravanScene } from '../skill/caravan/caravan-scene';
import { openBambooScene } from '../skill/drills/bamboo-scene';
import { openHeaveScene } from '../skill/drills/heave-scene';
import { openWaterfallScene } from '../skill/drills/waterfall-scene';
import { openChohanScene } from '../skill/games/dice-den-scene';
import { openDrinkingScene } from '../skill/games/drinking-scene';
import { openGomokuScene } from '../skill/games/gomoku-scene';
import { openInfiltrationScene } from '../skill/stealth/castle-scene';
import { openPickpocketScene } from '../skill/stealth/lift-scene';
import { openCourtAudienceScene } from '../skill/talk/court-scene';
import { npcFigure } from '../stage/cast';
import { spar } from './duels';
import { launcher, mockNpc, PREVIEW_DAY, PREVIEW_PLAYER, previewRng } from './mock-people';
import { contestOfWits, parleyButtons } from './parleys';
import { nothing } from './preview-stage';

const NOT_SAVED = 'Scene preview — nothing saved.';

/**
 * The same list goes to the rules and to the scene, so the id of a courtier picked in the scene is
 * one the audience knows.
 */
const COURTIERS: readonly (SceneFigure & { id: string })[] = [
  { id: 'a', name: 'the Minister of the Right', role: 'officer', gender: 'male' },
  { id: 'b', name: 'the Grand Councillor', role: 'samurai', gender: 'male' },
  { id: 'c', name: 'a Lady of the Wardrobe', role: 'lady', gender: 'female' },
  { id: 'd', name: 'the Lord Chamberlain', role: 'monk', gender: 'male' },
];

function openPreviewCourt(): void {
  // Made anew for each opening, and then shared: the scene shows this object, `act` works on it,
  // and the reward is read from it at the end.
  const court = createCourtAudience(previewRng, 60, COURTIERS, null);
  openCourtAudienceScene({
    emperor: { id: 'emperor', name: 'the Emperor', gender: 'male', role: 'emperor' },
    courtiers: COURTIERS,
    court,
    act: (action, courtierId) => actAtCourt(court, action, courtierId, previewRng),
    onEnd: ({ won, favor, target }) => ({
      heading: won ? 'The room is yours' : 'A fair showing',
      lines: [`preview — worked to ${favor}/${target} · would earn ${courtFavourReward(court)} favour`],
    }),
    onClose: nothing,
  });
}

/**
 * Returns the handler for one thickness; the value goes to the scene unchanged, and the buttons
 * offer 1 to 3.
 */
const cutBamboo = (toughness: number) => () =>
  openBambooScene({
    title: 'Tameshigiri — Bamboo Cutting',
    toughness,
    figure: PREVIEW_PLAYER,
    onEnd: (count) => [`Scene preview — you felled ${count}. Nothing saved.`],
    onClose: nothing,
  });

/**
 * The `void` operator drops whatever the scene returns, so the function keeps to its declared
 * type.
 */
const holdBreath = (): void =>
  void openWaterfallScene({
    title: 'Takigyō — the Breath Drill',
    rounds: 6,
    figure: PREVIEW_PLAYER,
    onEnd: () => [],
    onClose: nothing,
  });

const labour = (): void =>
  void openHeaveScene({
    title: 'The Work',
    subtitle: 'Put your back into it',
    reps: 6,
    difficulty: 35,
    figure: PREVIEW_PLAYER,
    // The score runs as a fraction: 0.6 or more counts as finished. Cutting off instead of
    // rounding keeps the two lines in step, as 0.599 reads 'Half a job' with 59% and not 60%.
    onEnd: (score) => ({
      heading: score >= 0.6 ? 'A job finished' : 'Half a job',
      lines: [`Scene preview — quality ${Math.trunc(100 * score)}%. Nothing saved.`],
    }),
    onClose: nothing,
  });

interface Escort {
  title: string;
  subtitle: string;
  role: CaravanRole;
  difficulty: number;
  days: number;
  /** All the way. */
  ground?: CaravanGroundId;
  /** With almost nothing left to lose. */
  isHunted?: boolean;
}

/**
 * The order matters: create the caravan, weaken it if hunted, build the route, then force the
 * ground. All the callbacks below work on this one caravan object, which the scene shows as well.
 */
function escort({ title, subtitle, role, difficulty, days, ground, isHunted }: Escort): void {
  const caravan = caravans.createCaravan(role, { skill: 58, difficulty, days });
  if (isHunted) {
    // Overwrites the values made from skill and difficulty, so for a hunted train those two no
    // longer decide cargo, skill, vigour or the band's boldness and strength.
    Object.assign(caravan, { cargo: 8, skill: 0, vigor: 1 });
    Object.assign(caravan.band, { bold: 10, strength: 6 });
  }
  caravans.buildCaravanRoute(caravan, previewRng);
  // Can only follow buildCaravanRoute, since it replaces the options of the stages on the built
  // route. With a single option each, every stage offers the same ground.
  if (ground) for (const stage of caravan.stages) stage.options = [ground];
  openCaravanScene({
    title,
    subtitle,
    day: PREVIEW_DAY,
    you: PREVIEW_PLAYER,
    caravan,
    chooseGround: (chosen) => caravans.chooseCaravanGround(caravan, chosen),
    giveOrder: (order) => caravans.giveCaravanOrder(caravan, order, previewRng),
    meetStrike: (cover) => caravans.resolveCaravanStrike(caravan, cover, previewRng),
    // The presence of `ground` marks a terrain check, for which only the quality is reported and
    // not whether the train arrived.
    settle: ({ arrived, quality }) =>
      ground
        ? { heading: 'Preview', lines: [`quality ${quality.toFixed(2)} · terrain check.`] }
        : {
            heading: arrived ? 'Preview — arrived' : 'Preview — the train is lost',
            lines: [`quality ${quality.toFixed(2)} · this is a scene preview, nothing saved.`],
          },
  });
}

/**
 * Also the base for the hunted escort and for previewCaravan, which spread it and change a few
 * fields; a change here reaches all three.
 */
const GUARD: Escort = {
  title: 'Caravan Escort',
  subtitle: 'Preview · guard on the road',
  role: 'guard',
  difficulty: 56,
  days: 7,
};
const COMMAND: Escort = {
  title: "Command the Lord's Escort",
  subtitle: 'Preview · command on the road',
  role: 'command',
  difficulty: 62,
  days: 6,
};

/** For scripted checks: a road that leads over one kind of ground all the way. */
export const previewCaravan = (ground: CaravanGroundId): void =>
  escort({ ...GUARD, title: `Terrain check — ${ground}`, subtitle: 'Preview · grounding audit', ground });

/**
 * Each press makes a new board for an opponent of the given strength. The scene and the opponent's
 * move both use that one board, so the reply is worked out from the position on screen.
 */
const openPreviewGomoku = (strength: number) => () => {
  const patron = mockNpc('preview-patron', 'the patron', 'merchant');
  const g = createGomoku(strength);
  openGomokuScene({
    title: `Gomoku — opponent ${strength}`,
    you: PREVIEW_PLAYER.name,
    them: 'The patron',
    face: () => npcPortraitUrl(patron),
    g,
    aiMove: () => gomokuAiMove(g, previewRng),
    // A draw is asked about first, because `won` alone cannot tell a draw from a loss.
    onEnd: ({ won, draw }) => ({ heading: draw ? 'A draw' : won ? 'You win' : 'You lose', lines: [NOT_SAVED] }),
  });
};

function drink(): void {
  const foeName = 'the village toper';
  openDrinkingScene({
    title: `Drinking contest — ${foeName}`,
    foeName,
    contest: beginContest(0.6),
    you: PREVIEW_PLAYER,
    them: { name: foeName, gender: 'male', role: 'peasant', id: 'preview-toper' },
    onEnd: nothing,
  });
}

function throwDice(): void {
  // The purse lives as long as one opening of the den: it carries over from throw to throw and is
  // back at 500 when the button is pressed again.
  let coin = 500;
  openChohanScene({
    title: 'Chō-han',
    coin,
    stakes: [50, 100, 200],
    format: (amount) => `${amount} mon`,
    roll(stake, side) {
      const d1 = previewRng.int(1, 6);
      const d2 = previewRng.int(1, 6);
      // 'cho' wins on an even sum and the other side on an odd one. With 3 and 5 the sum is 8, so
      // a stake of 100 on 'cho' turns 500 into 600, and on the other side into 400.
      const won = (side === 'cho') === ((d1 + d2) % 2 === 0);
      coin += won ? stake : -stake;
      // The scene was given only the opening number, so it learns of the changed purse through
      // coinAfter.
      return { d1, d2, won, coinAfter: coin };
    },
  });
}

/**
 * The seed is fixed here and does not come from previewRng, so it is the same at every press
 * whatever was played before. The figure is a copy without the sash; PREVIEW_PLAYER itself is left
 * as it is.
 */
const slipIn = (): void =>
  void openInfiltrationScene({
    title: 'Slip in — the mark',
    subtitle: 'Past the watch',
    ward: 45,
    seed: 20260728,
    figure: { ...PREVIEW_PLAYER, sash: false },
    onDone: nothing,
  });

function liftPurse(): void {
  // `stats` replaces the whole block of the made person and is not merged with it, so only these
  // three skills exist on the mark. Together with the bond they are fixed to keep the lift equally
  // hard each time.
  const mark = {
    ...mockNpc('npc-merchant', 'a fat merchant', 'merchant'),
    stats: { kenjutsu: 20, charisma: 40, politics: 30 },
    bond: 40,
  };
  // Holds the progress of the lift between stages; `act` must go on with this same object that the
  // scene shows.
  const lift = createPickpocket(45, mark);
  openPickpocketScene({
    title: 'The Lift',
    subtitle: 'Slip the purse without a sound',
    day: PREVIEW_DAY,
    mark: npcFigure(mark),
    lift,
    act: (position) => resolvePickpocketStage(lift, position),
    onEnd: () => ({ heading: 'The deed done', lines: [NOT_SAVED] }),
    onClose: nothing,
  });
}

/**
 * Takes a function and not a finished list, so the buttons are made when the section is mounted
 * and not while the module loads.
 */
const section = (heading: string, buttons: () => HTMLButtonElement[]) => (root: HTMLElement) =>
  render(html`<h2>${heading}</h2><div class="launchers">${buttons()}</div>`, root);

export const mountParleys = section('Parleys', () => [
  ...parleyButtons(),
  launcher('Attend court — Work the Room (scene)', 'court', '', openPreviewCourt),
]);

/**
 * The number after each marker is what a script looks for, and the number given to cutBamboo is
 * what is played; they are written separately and have to be kept equal.
 */
export const mountTraining = section('Training scenes', () => [
  launcher('Contest of wits (mental)', 'p', 'wits', contestOfWits),
  launcher('Bamboo cutting (thin · novice)', 'bamboo', 1, cutBamboo(1)),
  launcher('Bamboo cutting (thick · 2 slashes)', 'bamboo', 2, cutBamboo(2)),
  launcher('Bamboo cutting (thickest · 3 slashes)', 'bamboo', 3, cutBamboo(3)),
  launcher('Kenjutsu spar (duel, legacy)', 'd', 'spar', spar),
  launcher('Hold-breath drill (constitution)', 'hb', '', holdBreath),
]);

/**
 * The 35 in the marker repeats the difficulty inside `labour` and does not set it. The hunted
 * escort is GUARD with one flag added, so it has the same title and length.
 */
export const mountDuties = section('Duties and jobs', () => [
  launcher('Task — warehouse labour (easy)', 'task', 35, labour),
  launcher('Caravan — guard the train (shadow on the road)', 'caravan', 'guard', () => escort(GUARD)),
  launcher('Caravan — command the detail (formations + sorties)', 'caravan', 'command', () => escort(COMMAND)),
  launcher('Caravan — hunted, with a last bale', 'caravan', 'hunted', () => escort({ ...GUARD, isHunted: true })),
]);

/**
 * Strength stands three times in each gomoku line: in the label, in the marker and in the game.
 * Likewise the 45 of the infiltration marker only repeats the ward set in slipIn.
 */
export const mountTavernGames = section('Tavern games', () => [
  launcher('Gomoku vs weak (0.4)', 'g', 0.4, openPreviewGomoku(0.4)),
  launcher('Gomoku vs shrewd (0.7)', 'g', 0.7, openPreviewGomoku(0.7)),
  launcher('Gomoku vs master (0.95)', 'g', 0.95, openPreviewGomoku(0.95)),
  launcher('Drinking contest (mash)', 'drink', '', drink),
  launcher('Chō-han (dice · den)', 'chohan', '', throwDice),
  launcher('Infiltration (shinobi stealth)', 'infil', 45, slipIn),
  launcher('Cutpurse — the lift (pickpocket)', 'cutpurse', '', liftPurse),
]);
