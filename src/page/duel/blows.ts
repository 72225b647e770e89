/** What is seen of each thing that happens in a bout: sparks, blood, dust, and the shaking of the ground. */
import type { BoutEvent, DuelFighter } from '../../rules/combat/duel-bout';
import { behead } from './beheading';
import { type Body, LEAP_S, spread } from './body';
import { emitBloodBurst, emitBloodDrops, emitDust, emitGround, emitSparks } from './flecks';
import { beginInkMoment } from './ink-moment';
import type { DuelShow } from './show';
import { lineY, openGash } from './tells';

/** `light` is the length of the flash in seconds. */
function jolt(show: DuelShow, shake: number, light: number): void {
  if (show.isCalm) return;
  // The larger value wins, so a weak jolt never cuts a strong one short: a shake of 4 leaves a
  // running 7 alone.
  show.shake = Math.max(show.shake, shake);
  show.flash = Math.max(show.flash, light);
}

const BOUND_S = 0.2;
/** Nobody turns pale whom no blade got through to. */
const FELT = 0.06;

/**
 * Here `by` is the one whose guard stopped the blade and `of` the one who struck.
 */
function meetBlades(show: DuelShow, by: Body, of: Body, isParry: boolean): void {
  const { flecks, clash } = show;
  // Time stands still in this moment: they must be where the blades can meet.
  show.boundT = BOUND_S;
  // Bound fighters need 152 between them: if they stand 100 apart, each is drawn back by 26.
  const apart = spread(by.fighter, of.fighter, true);
  for (const body of [by, of]) {
    body.x = body.fighter.x - apart * body.fighter.dir;
    // The feet are set along with the body, past the usual gradual catching up, because the sparks
    // below are placed by them.
    body.feet.x = body.x;
  }
  // Without a guard the line of the incoming cut decides where the blade is caught.
  by.caughtOn = by.fighter.guard ?? of.fighter.line;
  by.caughtT = BOUND_S;
  const x = (by.feet.x + of.feet.x) / 2;
  const y = lineY(by, by.fighter.guard ?? of.fighter.line);
  emitSparks(flecks, x, y);
  emitGround(flecks, by.feet.x, by.feet.y, -by.fighter.dir, 5);
  // A parry shakes the attacker, a block the one who blocked. Starting at 0.06 skips the pale
  // blink but keeps most of the trembling.
  (isParry ? of : by).struckFor = FELT;
  jolt(show, isParry ? 7 : 4, isParry ? 0.14 : 0.07);
  if (isParry) Object.assign(clash, { x, y, age: 0, scale: by.feet.scale });
}

function strike(show: DuelShow, by: Body, of: Body, isFatal: boolean): void {
  const { flecks, gash, ink } = show;
  const { dir, isPlayer } = of.fighter;
  const { isBloodless } = show.bout;
  const x = of.feet.x + 8 * dir;
  // The height comes from the struck body, the line from the attacker's cut.
  const y = lineY(of, by.fighter.line);
  emitBloodDrops(flecks, x, y, dir, of.feet.y, isBloodless ? 12 : 40);
  if (!isBloodless) emitBloodBurst(flecks, x, y, dir, of.feet.y, 14);
  // Zero starts both the pale blink and the full trembling.
  of.struckFor = 0;
  openGash(gash, by, of, !isBloodless);
  jolt(show, 8, 0.12);
  if (!isFatal) return;
  // A fatal blow bursts even in a bloodless bout, only with 12 instead of 24.
  emitBloodBurst(flecks, x, y, dir, of.feet.y, isBloodless ? 12 : 24);
  // The ink moment differs by who was struck: 'fall' for the player, 'blow' for the foe. A calm
  // show leaves it out.
  if (!show.isCalm) beginInkMoment(ink, isPlayer ? 'fall' : 'blow', by, of);
}

export function showEvent(show: DuelShow, event: BoutEvent): void {
  const { player, foe, flecks } = show;
  const bodyOf = (fighter: DuelFighter) => (fighter.isPlayer ? player : foe);
  switch (event.kind) {
    case 'whiff': {
      const { dir, p, line } = event.by;
      const by = bodyOf(event.by);
      // The dust rises at 0.7 of the reach in front of the one who missed, at the height of his
      // cut.
      emitDust(flecks, by.feet.x + 0.7 * p.reach * dir, lineY(by, line), dir);
      break;
    }
    case 'parry':
    case 'block':
      meetBlades(show, bodyOf(event.by), bodyOf(event.of), event.kind === 'parry');
      break;
    case 'hit':
      strike(show, bodyOf(event.by), bodyOf(event.of), event.fatal);
      break;
    case 'parting': {
      const of = bodyOf(event.of);
      emitBloodDrops(flecks, of.feet.x, lineY(of, 'mid'), event.of.dir, of.feet.y);
      of.struckFor = 0;
      jolt(show, 6, 0.08);
      break;
    }
    case 'step': {
      const { feet } = bodyOf(event.by);
      emitGround(flecks, feet.x, feet.y, event.by.dir, 10);
      break;
    }
    case 'leap':
      // Only the player leaps; moveBody counts this time down, and the height of the leap is read
      // from it.
      player.leapT = LEAP_S;
      emitGround(flecks, player.feet.x, player.feet.y, 1, 16);
      jolt(show, 5, 0.1);
      break;
    case 'mercy-asked':
      jolt(show, 9, 0.22);
      break;
    case 'decided':
      if (event.reason === 'struck-down') jolt(show, 10, 0.24);
      break;
    case 'beheaded':
      // This is always the foe, and his body must already have its feet placed, because the neck
      // is worked out from them once.
      show.beheading = behead(flecks, foe);
      if (!show.isCalm) beginInkMoment(show.ink, 'death', player, foe);
      jolt(show, 16, 0.5);
      break;
    // Events of other kinds show nothing here.
    default:
  }
}
