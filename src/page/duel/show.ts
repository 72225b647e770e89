/** What the picture of a duel keeps besides the bout: two bodies, the eye on them, and all that flies, flashes and spills. */
import { type ArenaLayout, CHAMBER, DUEL_ARENAS, type DuelPlace } from '../../data/combat/duel-arenas';
import type { SeasonName } from '../../rules/base/calendar';
import type { DuelBout, DuelFighter } from '../../rules/combat/duel-bout';
import { prefersReducedMotion } from '../shell/page-mode';
import { STAGE } from '../stage/size';
import { type ArenaLife, createArenaLife } from './arena-life';
import { lightOn } from './arena-picture';
import { type Beheading, moveBeheading } from './beheading';
import { type Body, createBody, dress, moveBody, spread, standOn } from './body';
import { createCamera, type DuelCamera, follow, scrollAlong, seenAt } from './camera';
import type { InkBlot } from './curtain';
import { createFlecks, type Flecks, moveFlecks } from './flecks';
import { createInkMoment, type InkMoment } from './ink-moment';
import { createPetals, movePetals, type Petals } from './petals';
import { type Clash, createClash, createGash, type Gash } from './tells';
import { layOut, openWardrobe } from './wardrobe';

export interface DuelShow {
  readonly bout: DuelBout;
  readonly place: DuelPlace;
  readonly layout: ArenaLayout;
  readonly season: SeasonName;
  readonly dayFraction: number;
  readonly player: Body;
  readonly foe: Body;
  readonly camera: DuelCamera;
  readonly flecks: Flecks;
  readonly petals: Petals;
  readonly life: ArenaLife;
  readonly clash: Clash;
  readonly gash: Gash;
  readonly ink: InkMoment;
  readonly blots: InkBlot[];
  /** For eyes that bear neither shaking nor flashes. */
  readonly isCalm: boolean;
  beheading: Beheading | undefined;
  /** Seconds of the fight left in which the blades lie against each other. */
  boundT: number;
  /** Pixels. */
  shake: number;
  /** Seconds left of the light that a blow throws over everything. */
  flash: number;
  /** 0 while there is a fight, 1 when all is decided and only the picture speaks. */
  hush: number;
}

export function createShow(bout: DuelBout, season: SeasonName, dayFraction: number, place: DuelPlace): DuelShow {
  const { arena } = bout;
  const layout: ArenaLayout = place === 'chamber' ? CHAMBER : DUEL_ARENAS[arena];
  const light = lightOn(arena, dayFraction);
  const bodyOf = (fighter: DuelFighter) => createBody(openWardrobe(fighter, layout, light));
  return {
    bout,
    place,
    layout,
    season,
    dayFraction,
    player: bodyOf(bout.player),
    foe: bodyOf(bout.foe),
    camera: createCamera((bout.player.x + bout.foe.x - STAGE.width) / 2),
    flecks: createFlecks(layout, bout.isBloodless),
    petals: createPetals(season, place === 'dojo' || place === 'chamber'),
    life: createArenaLife(place, season, dayFraction),
    clash: createClash(),
    gash: createGash(),
    ink: createInkMoment(),
    blots: [],
    isCalm: prefersReducedMotion(),
    beheading: undefined,
    boundT: 0,
    shake: 0,
    flash: 0,
    hush: 0,
  };
}

/** Ink spills from whoever lost, or from where he ran away: it must get everywhere. */
function spillInk({ bout, player, foe, camera, blots }: DuelShow): void {
  const { fighter, feet } = bout.result?.winner === 'player' ? foe : player;
  const [x, y] = seenAt(camera, fighter.x, feet.y - 40 * feet.scale);
  const around = (middle: number) => middle + 120 * (Math.random() - 0.5);
  for (let n = 0; n < 9; n++) {
    const [r, turn] = [6 + 22 * Math.random(), 6 * Math.random()];
    blots.push({ x: around(x), y: around(y), r, turn, pace: 480 + 420 * Math.random() });
  }
}

const SHAKE_FADES = 26;
const HUSH_PACE = 7;

function movePeople(show: DuelShow, step: number, dt: number, passed: number, displayScale: number): void {
  const { bout, player, foe, layout, camera } = show;
  const { phase } = bout;
  const apart = phase === 'beat' ? 0 : spread(bout.player, bout.foe, show.boundT > 0);
  const hasFled = bout.result?.reason === 'fled';
  for (const body of [player, foe]) {
    body.isAway = hasFled && body === player;
    moveBody(body, apart, step, passed);
    standOn(body, layout);
    dress(body);
  }
  if (hasFled || phase === 'wipe' || phase === 'result') return;
  scrollAlong(camera, player.x, foe.x);
  follow(camera, player.x, foe.x, phase, displayScale, dt);
}

/** One frame of `dt` true seconds, 0 in a pause; what no pause stops follows `passed`. */
export function moveShow(show: DuelShow, dt: number, passed: number, displayScale: number): void {
  const { bout, player, foe, flecks, clash, gash, ink, blots, beheading } = show;
  const { phase } = bout;
  // In a pause the last step of the bout is still there.
  const step = dt > 0 ? bout.step : 0;
  movePeople(show, step, dt, passed, displayScale);
  moveFlecks(flecks, step);
  movePetals(show.petals, show.camera.height, passed);
  show.boundT -= step;
  clash.age += step;
  gash.age += passed;
  ink.age += dt;
  show.shake = Math.max(0, show.shake - SHAKE_FADES * passed);
  show.flash = Math.max(0, show.flash - passed);
  if (phase !== 'entry' && phase !== 'fight') show.hush += (1 - show.hush) * (1 - Math.exp(-HUSH_PACE * dt));
  if (beheading) moveBeheading(beheading, foe, flecks, bout.beheadedFor ?? 0, dt, step);
  if (phase === 'wipe' && blots.length === 0) spillInk(show);
  for (const blot of blots) blot.r += blot.pace * dt;
  // One picture a frame, while both still bow.
  if (phase === 'entry') layOut(player.wardrobe) || layOut(foe.wardrobe);
}
