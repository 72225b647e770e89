/** The picture of a journey at any of its moments. */
import { caravanGroundOptions, caravanScoutedDirection } from '../../../rules/undertakings/caravan';
import { bandLine, dayLine } from '../../../rules/undertakings/caravan-tale';
import * as effects from '../../stage/effects';
import type { StagePerson } from '../../stage/people';
import { type StageFit, wordScale, wordsOnPaper } from '../../stage/size';
import { drawNarration, drawOpeningBand } from '../../stage/words';
import * as clash from './clash-picture';
import * as halt from './halt-picture';
import { cargoSeen, isOrdered, type Journey, newsOf, PACE, THEIR_FIRE, todayOf } from './journey';
import * as hud from './road-hud';
import * as road from './road-picture';
import * as train from './train-picture';

type Ctx = CanvasRenderingContext2D;

/**
 * The camp has four seats: halt.drawCamp takes the first four of `atTheFire` and leaves out the
 * rest.
 */
export interface JourneyCast extends train.RoadCast {
  /** Sitting. */
  atTheFire: readonly StagePerson[];
}

/**
 * While mist passes, both places are drawn: the old one over the whole stage at the roll where
 * moveTo froze it, then the new one clipped to the right of the seam. The old one must come first
 * or it would cover the new.
 */
function drawLand(ctx: Ctx, { place, left, rolled }: Journey): void {
  if (left) {
    road.drawPlace(ctx, left.place, left.rolled);
    road.drawNextPlace(ctx, place, rolled, left.t);
  } else road.drawPlace(ctx, place, rolled);
}

function drawRaidNight(ctx: Ctx, { day, inPhase, clock }: Journey, cast: JourneyCast): void {
  // The roll stays 0 whatever the train has done, because THEIR_FIRE is a fixed point of the stage
  // and fits the painted fire only while the picture does not slide.
  road.drawPlace(ctx, 'nightcamp', 0);
  halt.drawFireGlow(ctx, THEIR_FIRE.x, THEIR_FIRE.y, clock);
  if (day?.sortie) clash.drawRaid(ctx, cast, day.sortie, inPhase, road.PLACE_LIGHT.nightcamp);
}

function drawCampNight(ctx: Ctx, journey: Journey, cast: JourneyCast): void {
  const { caravan, place, rolled, columnX: x, clock } = journey;
  drawLand(ctx, journey);
  // This multiplies whatever is already on the canvas, so it has to come after the land and before
  // the carts and men, which get their night colours from CAMP_LIGHT.
  if (place !== 'waystation') halt.drawNightSky(ctx);
  train.drawCarts(ctx, caravan.cargo, { rolled, isMoving: false, x, light: halt.CAMP_LIGHT, clock });
  halt.drawCamp(ctx, cast.atTheFire, clock);
}

function drawRoad(ctx: Ctx, journey: Journey, cast: JourneyCast): void {
  const { caravan, phase, inPhase, clock, place, left, rolled, pace, columnX: x, cover, strike } = journey;
  const { band, role } = caravan;
  const light = road.PLACE_LIGHT[place];
  // The pace eases towards 0, so a bare test for more than 0 would keep the train in motion too
  // long. The limit is 46 / 6, about 7.7 pixels a second.
  const gait: train.Gait = { rolled, isMoving: pace > PACE / 6, x, light, clock };
  const isFought = phase === 'strike' || phase === 'clash';
  const isScouted = isOrdered(journey, 'scout');
  drawLand(ctx, journey);
  // During the mist `place` is already the next one, so a band placed by it would stand on the old
  // ground that is still in sight.
  if (!left && !isFought && !band.broken) {
    train.drawShadowBand(ctx, cast, place, band.strength, band.bold, gait);
    if (isScouted) train.drawTheirFires(ctx, place, band.strength, inPhase, clock);
  }
  if (phase === 'fork') halt.drawSignpost(ctx, caravanGroundOptions(caravan), journey.pointed, clock);
  if (gait.isMoving) train.drawWheelDust(ctx, gait, pace / PACE);
  // cargoSeen keeps the load as it was before the attack until the clash is decided, so the carts
  // do not give the outcome away.
  train.drawTrain(ctx, cast, cargoSeen(journey), gait);
  if (isScouted) train.drawOutrider(ctx, cast, inPhase, gait);
  if (phase === 'clash' && strike) {
    clash.drawClash(ctx, cast, role, cover, strike, inPhase, light);
    // drawClash gets the cast, role and cover itself; going on would draw the guards a second
    // time.
    return;
  }
  train.drawGuards(ctx, cast, role, cover, gait, phase === 'strike');
  if (phase !== 'strike') return;
  const from = caravanScoutedDirection(caravan);
  // Relies on caravan.strike being set whenever a scouted direction is known.
  if (from) clash.drawScoutedStrike(ctx, cast, from, caravan.strike!.strength, clock, light);
  road.drawAlarm(ctx, clock);
}

function drawWayAhead(ctx: Ctx, journey: Journey, { scale, above }: StageFit): void {
  const { caravan, phase, crossed, shown, clock } = journey;
  const { band, stages, stage, terrain } = caravan;
  const days = stages.map(({ options }, i) => {
    // A null in `crossed` falls through to the terrain, but on the current stage only. With
    // crossed [null, 'forest'], stage 2 and terrain 'ford', day 0 has nothing taken, day 1 the
    // forest and day 2 the ford.
    const taken = crossed[i] ?? (i === stage ? terrain : null);
    return taken ? { options, taken } : { options };
  });
  ctx.save();
  ctx.translate(0, above);
  hud.drawRouteStrip(ctx, days, todayOf(journey), clock, scale);
  ctx.restore();
  if (wordsOnPaper()) return;
  const news = newsOf(journey);
  // At a fork the large panels would run into the signpost: at scale 1.5 the band's panel ends at
  // 12 + 170 * 1.5 = 267, below the boards' top at 232.
  if (!hud.bannerHidesBand(scale) || (!news && phase !== 'fork')) {
    const isNear = band.bold >= 7 && !band.broken;
    const line = bandLine(caravan);
    hud.drawBandPanel(ctx, { line, shownBold: shown.bold, isNear, isBroken: band.broken }, scale);
    hud.drawDayLabel(ctx, dayLine(caravan, todayOf(journey), journey.place), scale);
  }
  if (news) hud.drawStrikeBanner(ctx, news, scale);
}

export function drawJourney(
  ctx: Ctx,
  journey: Journey,
  cast: JourneyCast,
  drift: readonly effects.Mote[],
  title: string,
  opening: readonly string[],
  fit: StageFit,
): void {
  const { scale } = fit;
  const { caravan, phase, inPhase, clock, shake, shown, told } = journey;
  const isRaid = isOrdered(journey, 'sortie');
  ctx.save();
  ctx.translate(effects.jolt(shake), 0);
  // isOrdered holds only in the phase 'day', so the other phases, departure and end included, go
  // to drawRoad.
  if (isRaid) drawRaidNight(ctx, journey, cast);
  else if (isOrdered(journey, 'camp')) drawCampNight(ctx, journey, cast);
  else drawRoad(ctx, journey, cast);
  effects.drawSparks(ctx, journey.sparks);
  if (!isRaid) effects.drawDrift(ctx, drift);
  // Night falls over the scene but under the strip, panels and narration drawn later, which stay
  // readable when `dark` is 1.
  road.drawNightfall(ctx, journey.dark);
  effects.drawFrameEdges(ctx);
  effects.drawFlashes(ctx, journey.red, journey.gold);
  if (phase !== 'departure' && phase !== 'over') drawWayAhead(ctx, journey, fit);
  if (!wordsOnPaper()) {
    hud.drawTrainPanel(ctx, { ...shown, title, isOngoing: caravan.status === 'ongoing' }, clock, scale);
    if (phase !== 'departure') drawNarration(ctx, told, 630, wordScale(scale, 1.5));
  }
  if (phase === 'departure') drawOpeningBand(ctx, title, opening, inPhase, wordScale(scale));
  ctx.restore();
}
