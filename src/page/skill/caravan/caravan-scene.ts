/** An escort played on the stage: from the town where the carts are loaded, day by day, to the one that waits for them. */
import { html } from 'lit-html';
import { CARAVAN_COVERS, CARAVAN_GROUNDS, type CaravanOrder } from '../../../data/undertakings/caravan';
import { CARAVAN_GROUND_GLYPHS, CARAVAN_POSTS, type CaravanGroundId } from '../../../data/undertakings/caravan-road';
import { NEAREST_BLOW } from '../../../rules/audio/combat-hearing';
import { seasonName } from '../../../rules/base/calendar';
import type { SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import * as rules from '../../../rules/undertakings/caravan';
import * as tale from '../../../rules/undertakings/caravan-tale';
import { createCombatSound } from '../../audio/combat-sound';
import type { SceneHandle } from '../../shell/contract';
import { armedPictures } from '../../stage/blades';
import { picturesOf, stagePerson } from '../../stage/cast';
import * as effects from '../../stage/effects';
import { openStage, stagePoint } from '../../stage/frame';
import { answerButtons, type BoardNews, stageBoard } from '../../stage/panels';
import { type StageFit, wordScale, wordsOnPaper } from '../../stage/size';
import { drawNarration, drawOpeningBand } from '../../stage/words';
import * as clash from './clash-picture';
import * as halt from './halt-picture';
import * as hud from './road-hud';
import * as road from './road-picture';
import * as train from './train-picture';

export interface CaravanScene {
  title: string;
  subtitle?: string | undefined;
  day: number;
  you: SceneFigure;
  /** With its road laid out. */
  caravan: rules.CaravanState;
  /** Each changes the caravan by the rules. */
  chooseGround(ground: CaravanGroundId): void;
  giveOrder(order: CaravanOrder): rules.CaravanDayResult;
  meetStrike(cover: string): rules.CaravanStrikeResult;
  /** Once, when the journey has ended. */
  settle(summary: rules.CaravanSummary): SceneResultText;
  /** Once, after the result has been read. */
  onClose?: (() => void) | undefined;
}

type Phase = 'departure' | 'fork' | 'order' | 'day' | 'strike' | 'clash' | 'arrival' | 'over';

const LENGTHS: Readonly<Partial<Record<Phase, number>>> = { departure: 1.9, day: 1.6, clash: 2.1, arrival: 2 };
const RAID_S = 2.6;
/** Within it the night falls at a day's end, and it grows light again. */
const DUSK_S = 0.35;
const CHANGE_S = 0.9;
/** Pixels in a second. */
const PACE = 46;
/** After a new place has come into sight they go on for so long. */
const SETTLING_IN_S = 1;
const SECONDS_PER_STEP = 0.42;

/** Fixed ids give them the same bodies on every road. */
const MERCHANT: SceneFigure = { name: '', gender: 'male', role: 'merchant', id: 'caravan-merchant' };
const GUARDS = ['a', 'b', 'c'].map(
  (one): SceneFigure => ({ name: '', gender: 'male', role: 'samurai', id: `caravan-guard-${one}` }),
);
const OUTRIDER: SceneFigure = { name: '', gender: 'male', role: 'talvo', id: 'caravan-outrider' };
const BANDITS = ['bandit-m', 'bandit-m2', 'bandit-m3'].map(
  (spriteKey): SceneFigure => ({ name: '', gender: 'male', role: 'peasant', spriteKey }),
);

export function openCaravanScene(scene: CaravanScene): SceneHandle {
  const { title, subtitle, caravan } = scene;
  const { role, band } = caravan;
  const opening = subtitle ? [subtitle, tale.CARAVAN_OPENINGS[role]] : [tale.CARAVAN_OPENINGS[role]];
  const cast: train.RoadCast = {
    you: stagePerson(scene.you),
    merchant: stagePerson(MERCHANT),
    guards: GUARDS.map((guard) => stagePerson(guard)),
    outrider: stagePerson(OUTRIDER),
    bandits: BANDITS.map((bandit) => stagePerson(bandit)),
  };
  const atTheFire = [scene.you, GUARDS[0]!, GUARDS[1]!, MERCHANT].map((figure) => stagePerson(figure, '-sit'));
  const season = seasonName(scene.day);
  const drift = effects.createDrift(season, false, 14);
  const sound = createCombatSound();

  let phase: Phase = 'departure';
  let inPhase = 0;
  let clock = 0;
  let place: road.RoadPlace = 'departure';
  /** The place that mist takes away, and how far that has come. */
  let left: { place: road.RoadPlace; rolled: number; t: number } | null = null;
  let rolled = 0;
  let pace = 0;
  let columnX = 0;
  let dark = 0;
  let untilStep = 0;
  let sparks: effects.Spark[] = [];
  let [red, gold, shake] = [0, 0, 0];
  let day: rules.CaravanDayResult | null = null;
  let strike: rules.CaravanStrikeResult | null = null;
  /** What has been heard of the fight. */
  let heard = 0;
  let told = '';
  let cover = CARAVAN_COVERS[role].at(-1)!.cover;
  let choices: tale.CaravanChoice[] = [];
  let pointed = -1;
  const crossed: CaravanGroundId[] = [];
  const shown = { cargo: 1, slack: 0, vigor: 0, bold: 0 };

  const shares = () => ({
    cargo: caravan.cargo / rules.FULL_CARGO,
    slack: caravan.slack / rules.MOST_SLACK,
    vigor: caravan.vigor / rules.MOST_VIGOR,
    bold: band.bold / rules.MOST_BOLD,
  });
  Object.assign(shown, shares());

  const ground = (): CaravanGroundId => (place in CARAVAN_GROUNDS ? (place as CaravanGroundId) : 'road');
  /** The rules are a day ahead while one is still seen. */
  const today = (): number => (phase === 'fork' || phase === 'order' ? caravan.stage : Math.max(0, crossed.length - 1));
  const isNear = (): boolean => band.bold >= 7 && !band.broken;
  const isRaid = (): boolean => phase === 'day' && day?.order === 'sortie';
  const isCamp = (): boolean => phase === 'day' && day?.order === 'camp';

  function news(): tale.CaravanNews | null {
    if (phase === 'strike') return tale.alarmNews(caravan);
    return phase === 'clash' && strike ? tale.clashNews(strike) : null;
  }

  function arrange(): void {
    const is = shares();
    const happens = news();
    const board: BoardNews = {
      glyph: happens?.glyph ?? (isRaid() ? '夜' : CARAVAN_GROUND_GLYPHS[ground()]),
      heading: happens?.heading ?? (phase === 'departure' ? title : tale.dayLine(caravan, today(), ground())),
      line: happens?.line ?? (phase === 'departure' ? opening.at(-1)! : tale.bandLine(caravan)),
      isRed: happens?.isRed ?? false,
      told,
      meters: [
        { name: 'Cargo', share: is.cargo, tone: is.cargo < 0.35 ? 'danger' : 'warm' },
        { name: 'Days in hand', share: is.slack, tone: 'cool' },
        { name: 'The men', share: is.vigor, tone: 'green' },
        { name: 'The shadow', share: is.bold, tone: 'danger' },
      ],
    };
    frame.below(html`
      ${stageBoard(board)}
      <div class="parley-approaches" data-caravan-btns @click=${pressed} @pointerover=${pointAt} @pointerout=${pointAt}>${answerButtons('caravan', choices)}</div>
      <p class="hint parley-hint">Read the road, give the order — 1-5 or tap.</p>
    `);
  }

  function enter(next: Phase, offered: tale.CaravanChoice[] = []): void {
    phase = next;
    inPhase = 0;
    heard = 0;
    choices = offered;
    pointed = -1;
    arrange();
  }

  function moveTo(next: road.RoadPlace): void {
    // What changes in the dark needs no mist.
    left = dark > 0.5 || next === place ? null : { place, rolled, t: 0 };
    place = next;
    rolled = 0;
  }

  function beginDay(): void {
    const ways = rules.caravanGroundOptions(caravan);
    if (ways.length > 1) enter('fork', tale.routeChoices(caravan));
    else takeWay(ways[0]!);
  }

  function takeWay(way: CaravanGroundId): void {
    scene.chooseGround(way);
    moveTo(way);
    enter('order', tale.orderChoices(caravan));
  }

  function giveOrder(order: CaravanOrder): void {
    day = scene.giveOrder(order);
    crossed.push(day.terrain);
    told = tale.tellDay(caravan, day);
    if (day.sortie?.result === 'rout') gold = 0.2;
    if (day.sortie?.result === 'repulsed') red = 0.2;
    enter('day');
  }

  function meetStrike(id: string): void {
    cover = CARAVAN_COVERS[role].find((order) => order.id === id)!.cover;
    strike = scene.meetStrike(id);
    told = tale.tellStrike(strike);
    enter('clash');
  }

  function choose(value: string): void {
    if (!frame.isPlaying() || !choices.some((choice) => choice.value === value && !choice.disabled)) return;
    const id = value.slice(value.indexOf(':') + 1);
    if (phase === 'fork') takeWay(id as CaravanGroundId);
    else if (phase === 'order') giveOrder(id as CaravanOrder);
    else meetStrike(id);
  }

  const buttonAt = ({ target }: Event) => (target as Element).closest<HTMLElement>('[data-caravan]');

  function pressed(event: Event): void {
    const button = buttonAt(event);
    if (button) choose(button.dataset.caravan!);
  }

  function pointAt(event: Event): void {
    const value = event.type === 'pointerover' ? buttonAt(event)?.dataset.caravan : undefined;
    pointed = choices.findIndex((choice) => choice.value === value);
  }

  /** The boards at the fork can be chosen themselves. */
  function boardUnder(event: MouseEvent): number {
    return phase === 'fork' ? halt.boardAt(stagePoint(event, frame.canvas)) : -1;
  }

  /** Whether the night falls at the end of this phase. */
  const endsInNight = (): boolean =>
    phase === 'clash' ? caravan.status === 'ongoing' : phase === 'day' && !caravan.strike;

  const lengthNow = (): number => (isRaid() ? RAID_S : (LENGTHS[phase] ?? Number.POSITIVE_INFINITY));

  function play(played: number): void {
    inPhase += played;
    const rest = lengthNow() - inPhase;
    const falls = endsInNight() && rest < DUSK_S;
    dark = falls ? Math.min(1, dark + played / DUSK_S) : Math.max(0, dark - played / (1.6 * DUSK_S));
    if (phase === 'clash' && strike) hearClash(strike);
    if (rest > 0) return;
    if (phase === 'arrival') end();
    else if (caravan.strike) raiseAlarm();
    else if (caravan.status === 'ongoing') beginDay();
    else if (caravan.status === 'arrived') arrive();
    else end();
  }

  function raiseAlarm(): void {
    sound.play('drum', NEAREST_BLOW);
    sound.play('draw', NEAREST_BLOW);
    enter('strike', tale.coverChoices(caravan));
  }

  function arrive(): void {
    moveTo('arrival');
    columnX = -150;
    enter('arrival');
  }

  function end(): void {
    enter('over');
    const summary = rules.caravanSummary(caravan);
    const { heading, lines } = scene.settle(summary);
    const seal = role === 'command' ? '令' : '護';
    const all = [...tale.tellJourney(summary), ...lines];
    frame.showResult({ scene: 'caravan', seal, heading, title, lines: all }, () => scene.onClose?.());
  }

  /** The blades meet, and it is decided. */
  function hearClash({ band: outcome, dir }: rules.CaravanStrikeResult): void {
    const isCostly = outcome === 'scrap' || outcome === 'overrun';
    if (heard === 0 && inPhase >= clash.CLASH.blow) {
      heard = 1;
      sound.play('swing', NEAREST_BLOW);
      sound.play('block', NEAREST_BLOW);
    }
    if (heard !== 1 || inPhase < clash.CLASH.decided - 0.15) return;
    heard = 2;
    sound.play(isCostly ? 'hit' : 'down', NEAREST_BLOW);
    const [x, y] = CARAVAN_POSTS[dir];
    if (isCostly) {
      [red, shake] = [0.25, outcome === 'overrun' ? 9 : 6];
      sparks.push(...effects.burstSparks(x, y - 70, 14, '#e04a3a'));
    } else {
      gold = 0.18;
      sparks.push(...effects.burstSparks(x, y - 80, 12, '#c9a227'));
    }
  }

  /** Who walks now, and how fast. */
  function wantedPace(): number {
    if (phase === 'departure') return inPhase > 1.1 ? PACE : 0;
    if (phase === 'order') return inPhase < SETTLING_IN_S ? PACE : 0;
    if (phase === 'arrival') return columnX < -10 ? 1.6 * PACE : 0;
    if (phase !== 'day' || isRaid() || isCamp()) return 0;
    return day?.order === 'push' ? 1.7 * PACE : PACE;
  }

  function move(dt: number): void {
    clock += dt;
    sparks = effects.moveSparks(sparks, dt);
    effects.moveDrift(drift, dt);
    red = Math.max(0, red - dt);
    gold = Math.max(0, gold - dt);
    shake = Math.max(0, shake - 22 * dt);
    const near = 1 - 0.88 ** (60 * dt);
    const is = shares();
    for (const key of ['cargo', 'slack', 'vigor', 'bold'] as const) shown[key] += (is[key] - shown[key]) * near;
    if (left) {
      left.t += dt / CHANGE_S;
      if (left.t >= 1) left = null;
    }
    pace += (wantedPace() - pace) * (1 - 0.9 ** (60 * dt));
    rolled += pace * dt;
    if (phase === 'arrival') columnX = Math.min(0, columnX + pace * dt);
    else columnX += (road.columnAt(place, rolled) - columnX) * near;
    walk(dt);
  }

  function walk(dt: number): void {
    untilStep -= (dt * pace) / PACE;
    if (pace < 8 || untilStep > 0 || !frame.isPlaying()) return;
    untilStep = SECONDS_PER_STEP;
    sound.play('step', 0.25 * NEAREST_BLOW);
  }

  function drawLand(ctx: CanvasRenderingContext2D): void {
    const at = phase === 'arrival' || phase === 'over' ? 60 : rolled;
    if (left) {
      road.drawPlace(ctx, left.place, left.rolled);
      road.drawNextPlace(ctx, place, at, left.t);
    } else road.drawPlace(ctx, place, at);
  }

  function drawRaidNight(ctx: CanvasRenderingContext2D, sortie: rules.CaravanSortieResult): void {
    road.drawPlace(ctx, 'nightcamp', 0);
    halt.drawFireGlow(ctx, 612, 452, clock);
    clash.drawRaid(ctx, cast, sortie, inPhase, road.PLACE_LIGHT.nightcamp);
  }

  function drawCampNight(ctx: CanvasRenderingContext2D): void {
    drawLand(ctx);
    if (place !== 'waystation') halt.drawNightSky(ctx);
    train.drawTrain(ctx, cast, caravan.cargo, {
      rolled,
      isMoving: false,
      x: columnX,
      light: halt.CAMP_LIGHT,
      clock,
    });
    halt.drawCamp(ctx, atTheFire, clock);
  }

  function drawRoad(ctx: CanvasRenderingContext2D): void {
    drawLand(ctx);
    const light = road.PLACE_LIGHT[place];
    const gait: train.Gait = { rolled, isMoving: pace > 8, x: columnX, light, clock };
    const isFought = phase === 'strike' || phase === 'clash';
    const isOnTheRoad = place in CARAVAN_GROUNDS && !left;
    if (isOnTheRoad && !isFought && !band.broken) {
      train.drawShadowBand(ctx, cast, ground(), band.strength, band.bold, gait);
    }
    const isScouted = phase === 'day' && day?.order === 'scout';
    if (isScouted && !band.broken) train.drawTheirFires(ctx, ground(), band.strength, inPhase, clock);
    if (phase === 'fork') halt.drawSignpost(ctx, rules.caravanGroundOptions(caravan), pointed, clock);
    if (gait.isMoving) train.drawWheelDust(ctx, gait, pace / PACE);
    train.drawTrain(ctx, cast, caravan.cargo, gait);
    if (isScouted) train.drawOutrider(ctx, cast, inPhase, gait);
    if (phase === 'clash' && strike) {
      clash.drawClash(ctx, cast, role, cover, strike, inPhase, light);
      return;
    }
    train.drawGuards(ctx, cast, role, cover, gait, phase === 'strike');
    if (phase !== 'strike') return;
    const from = rules.caravanScoutedDirection(caravan);
    if (from) clash.drawScoutedStrike(ctx, cast, from, caravan.strike!.strength, clock, light);
    road.drawAlarm(ctx, clock);
  }

  function drawWords(ctx: CanvasRenderingContext2D, { scale }: StageFit): void {
    const small = wordsOnPaper();
    const happens = news();
    const isOnTheRoad = phase !== 'departure' && phase !== 'arrival' && phase !== 'over';
    const isCrowded = hud.bannerHidesBand(scale) && (happens !== null || phase === 'fork');
    if (isOnTheRoad) {
      const days = caravan.stages.map(({ options }, i) => {
        const taken = crossed[i] ?? (i === caravan.stage ? caravan.terrain : null);
        return taken ? { options, taken } : { options };
      });
      hud.drawRouteStrip(ctx, days, today(), clock, scale);
      if (!small && !isCrowded) {
        const { broken: isBroken } = band;
        const line = tale.bandLine(caravan);
        hud.drawBandPanel(ctx, { line, shownBold: shown.bold, isNear: isNear(), isBroken }, scale);
      }
      if (!small && happens) hud.drawStrikeBanner(ctx, happens, scale);
    }
    if (small) {
      if (phase === 'departure') drawOpeningBand(ctx, title, opening, inPhase, wordScale(scale));
      return;
    }
    const standing = { ...shown, title, isOngoing: caravan.status === 'ongoing' };
    hud.drawTrainPanel(ctx, standing, clock, scale);
    if (isOnTheRoad && !isCrowded) hud.drawDayLabel(ctx, tale.dayLine(caravan, today(), ground()), scale);
    if (phase === 'departure') drawOpeningBand(ctx, title, opening, inPhase, wordScale(scale));
    else drawNarration(ctx, told, 630, wordScale(scale, 1.5));
  }

  const people = [cast.you, cast.merchant, cast.outrider, ...cast.guards, ...cast.bandits];
  const fighting = [cast.you, ...(role === 'command' ? cast.guards : cast.guards.slice(0, 1)), ...cast.bandits];
  const frame = openStage({
    kind: 'parley',
    title,
    loading: 'Loading the Road',
    pictures: [
      ...road.ROAD_PICTURES,
      ...train.TRAIN_PICTURES,
      ...picturesOf([...people, ...atTheFire]),
      ...people.map(({ keys: [key] }) => `characters/${key}-walk.png`),
      ...armedPictures(fighting, clash.CLASH_POSES),
    ],
    music: 'parley',
    longestFrame: 0.033,
    draw(ctx, dt, played, fit) {
      play(played);
      move(dt);
      ctx.save();
      if (shake > 0) ctx.translate(Math.round((Math.random() - 0.5) * shake), 0);
      if (isRaid()) drawRaidNight(ctx, day!.sortie!);
      else if (isCamp()) drawCampNight(ctx);
      else drawRoad(ctx);
      effects.drawSparks(ctx, sparks);
      if (!isRaid()) effects.drawDrift(ctx, drift);
      road.drawNightfall(ctx, dark);
      effects.drawFrameEdges(ctx);
      effects.drawFlashes(ctx, red, gold);
      drawWords(ctx, fit);
      ctx.restore();
    },
    onKey({ key, repeat }) {
      if (!/^[1-5]$/.test(key)) return false;
      const choice = choices[Number(key) - 1];
      if (choice && !repeat) choose(choice.value);
      return true;
    },
    onLeave: () => sound.stop(),
  });
  frame.canvas.addEventListener('click', (event) => {
    const choice = choices[boardUnder(event)];
    if (choice) choose(choice.value);
  });
  frame.canvas.addEventListener('pointermove', (event) => {
    if (phase === 'fork') pointed = boardUnder(event);
    frame.canvas.style.cursor = pointed >= 0 ? 'pointer' : '';
  });
  arrange();
  return frame;
}
