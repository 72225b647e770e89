/** An escort played on the stage: day by day, until the carts arrive or are lost. */
import { html } from 'lit-html';
import type { CaravanOrder, CaravanRole } from '../../../data/undertakings/caravan';
import { CARAVAN_GROUND_GLYPHS, CARAVAN_POSTS, type CaravanGroundId } from '../../../data/undertakings/caravan-road';
import { NEAREST_BLOW } from '../../../rules/audio/combat-hearing';
import { seasonName } from '../../../rules/base/calendar';
import type { SceneFigure, SceneResultText } from '../../../rules/records/scenes';
import * as rules from '../../../rules/undertakings/caravan';
import * as tale from '../../../rules/undertakings/caravan-tale';
import { createCombatSound } from '../../audio/combat-sound';
import { NATURE } from '../../audio/nature';
import { ROOM_SOUNDS } from '../../audio/room-sounds';
import { numberOf } from '../../kit/page-keys';
import { holdTaps, TAP_GUARD_MS } from '../../kit/presses';
import type { SceneHandle } from '../../shell/contract';
import { picturesOf, stagePerson } from '../../stage/cast';
import * as effects from '../../stage/effects';
import { openStage, stagePoint } from '../../stage/frame';
import { answerButtons, stageBoard } from '../../stage/panels';
import { armedPictures } from './blades';
import { CLASH, CLASH_POSES } from './clash-picture';
import { boardAt } from './halt-picture';
import * as journeys from './journey';
import { drawJourney, type JourneyCast } from './journey-picture';
import { ROAD_PICTURES } from './road-picture';
import { TRAIN_PICTURES } from './train-picture';

/**
 * Plays an escort as a chain of phases: departure, then for each day a fork if there is a choice
 * of ways, an order and the day itself, with a strike and a clash when the train is attacked.
 * `draw` moves the clock on, and when a phase has run out, `goOn` reads the next one from the
 * caravan's state. Buttons, number keys and the boards in the picture all end in `choose`, which
 * has the scene's callbacks change the caravan. The `journey` holds what is being shown, and
 * `enter` must come after its texts are set, because it lays out the panel from them.
 */
interface CaravanScene {
  title: string;
  subtitle?: string | undefined;
  /**
   * Read once, for the season of what drifts through the air; a long journey keeps the season in
   * which it was opened.
   */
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

const extra = (role: SceneFigure['role'], id: string): SceneFigure => ({ name: '', gender: 'male', role, id });
/** Fixed ids give them the same bodies on every road. */
const MERCHANT = extra('merchant', 'caravan-merchant');
const GUARDS = ['a', 'b', 'c'].map((one) => extra('samurai', `caravan-guard-${one}`));
const OUTRIDER = extra('talvo', 'caravan-outrider');
const BANDITS = ['bandit-m', 'bandit-m2', 'bandit-m3'].map((spriteKey) => ({ ...extra('peasant', ''), spriteKey }));

/**
 * Made once on opening and used both for the list of pictures and for drawing, so the bodies that
 * are loaded are the ones that appear.
 */
const castOf = (you: SceneFigure): JourneyCast => ({
  you: stagePerson(you),
  merchant: stagePerson(MERCHANT),
  guards: GUARDS.map((guard) => stagePerson(guard)),
  outrider: stagePerson(OUTRIDER),
  bandits: BANDITS.map((bandit) => stagePerson(bandit)),
  atTheFire: [you, GUARDS[0]!, GUARDS[1]!, MERCHANT].map((figure) => stagePerson(figure, '-sit')),
});

/**
 * `slice(0, undefined)` keeps the whole list, so in command all three guards get their blade
 * pictures, and in another role just the first.
 */
function picturesFor(
  { you, merchant, guards, outrider, bandits, atTheFire }: JourneyCast,
  role: CaravanRole,
): string[] {
  const walking = [you, merchant, outrider, ...guards, ...bandits];
  return [
    ...ROAD_PICTURES,
    ...TRAIN_PICTURES,
    ...picturesOf([...walking, ...atTheFire]),
    ...walking.map(({ keys: [key] }) => `characters/${key}-walk.png`),
    // Without command, only one of them ever draws: the one who comes along on a raid.
    ...armedPictures([you, ...guards.slice(0, role === 'command' ? undefined : 1), ...bandits], CLASH_POSES),
  ];
}

/**
 * At the full `PACE`. The countdown runs with the speed of the train, so at half the pace a step
 * is heard every 0.84 seconds.
 */
const SECONDS_PER_STEP = 0.42;
/** Oxen, axles, and the land on both sides. */
const ROAD_AIR = [ROOM_SOUNDS.hoof, ROOM_SOUNDS.beam, ROOM_SOUNDS.snort, NATURE.leaves, NATURE.sparrows];

export function openCaravanScene(scene: CaravanScene): SceneHandle {
  const { title, subtitle, caravan } = scene;
  const { role } = caravan;
  // The first entry becomes the line of the opening board and the second its tale. Without a
  // subtitle the role's opening moves up into the line, and the tale stays empty.
  const opening = subtitle ? [subtitle, tale.CARAVAN_OPENINGS[role]] : [tale.CARAVAN_OPENINGS[role]];
  const cast = castOf(scene.you);
  const drift = effects.createDrift(seasonName(scene.day), false, 14);
  const sound = createCombatSound();
  const journey = journeys.beginJourney(caravan);
  /** What has been heard of the fight. */
  let heard: 'nothing' | 'blades' | 'all' = 'nothing';
  let untilStep = 0;

  function arrange(): void {
    const { phase, told, choices, place: ground } = journey;
    const news = journeys.newsOf(journey);
    // `cargo` comes after the spread, so the meter follows `cargoSeen`. The rules settle a strike
    // before its clash is played, and the caravan's own figures are ahead of the picture by then.
    const is = { ...journeys.sharesOf(caravan), cargo: journeys.cargoSeen(journey) / rules.FULL_CARGO };
    const isSetOut = phase !== 'departure';
    const board = stageBoard({
      glyph: news?.glyph ?? (journeys.isOrdered(journey, 'sortie') ? '夜' : CARAVAN_GROUND_GLYPHS[ground]),
      heading: news?.heading ?? (isSetOut ? tale.dayLine(caravan, journeys.todayOf(journey), ground) : title),
      line: news?.line ?? (isSetOut ? tale.bandLine(caravan) : opening[0]!),
      isRed: news?.isRed ?? false,
      told: isSetOut ? told : (opening[1] ?? ''),
      meters: [
        { name: 'Cargo', share: is.cargo, tone: is.cargo < 0.35 ? 'danger' : 'warm' },
        { name: 'Days in hand', share: is.slack, tone: 'cool' },
        { name: 'The men', share: is.vigor, tone: 'green' },
        { name: 'The shadow', share: is.bold, tone: 'danger' },
      ],
    });
    frame.below(html`
      ${board}
      <div class="parley-approaches" data-caravan-btns @click=${pressed} @pointerover=${pointAt} @pointerout=${pointAt}>${answerButtons('caravan', choices)}</div>
      <p class="hint parley-hint">Read the road, give the order — 1-5 or tap.</p>
    `);
  }

  function enter(phase: journeys.Phase, choices: tale.CaravanChoice[] = []): void {
    // The old choices go with the old phase: without new ones the list is empty, and neither key
    // nor tap finds anything to choose. `inPhase` starts again at 0, since the timing of the clash
    // and the guard on the number keys count from it.
    Object.assign(journey, { phase, choices, inPhase: 0, pointed: -1 });
    heard = 'nothing';
    arrange();
    // A double click on the way to take must not give the order for it, too.
    if (phase === 'order') holdTaps(frame.canvas.closest('.parley-frame')!.querySelector('[data-caravan-btns]')!);
  }

  // A single way is taken without asking. Ground that is already chosen must not be chosen again,
  // so that case goes straight to the order.
  function beginDay(): void {
    const ways = rules.caravanGroundOptions(caravan);
    // A closed page may have left the train on its way, with no order given yet.
    if (caravan.terrain) awaitOrder(caravan.terrain);
    else if (ways.length > 1) enter('fork', tale.routeChoices(caravan));
    else takeWay(ways[0]!);
  }

  function takeWay(way: CaravanGroundId): void {
    // Before `awaitOrder`, because the order choices are read from the caravan and should find it
    // on its new ground.
    scene.chooseGround(way);
    awaitOrder(way);
  }

  function awaitOrder(way: CaravanGroundId): void {
    journeys.moveTo(journey, way);
    enter('order', tale.orderChoices(caravan));
  }

  function giveOrder(order: CaravanOrder): void {
    // The rules decide the whole day here, before any of it is seen; the phase that follows only
    // plays the result back.
    const day = scene.giveOrder(order);
    journey.day = day;
    journey.crossed.push(day.terrain);
    journey.told = tale.tellDay(caravan, day);
    if (day.sortie?.result === 'rout') journey.gold = 0.2;
    if (day.sortie?.result === 'repulsed') journey.red = 0.2;
    enter('day');
  }

  function meetStrike(id: string): void {
    // The picture needs the cover itself, the rules take its id. The lookup relies on the cover
    // choices carrying ids from this role's own list.
    journey.cover = rules.caravanCoverOrders(role).find((order) => order.id === id)!.cover;
    journey.strike = scene.meetStrike(id);
    enter('clash');
  }

  function choose(choice: tale.CaravanChoice | undefined): void {
    // `choice` is undefined when a click hits no button or board, since the search then gives -1,
    // or when a number has no answer behind it.
    if (!choice || choice.disabled || !frame.isPlaying()) return;
    // The id is what follows the first colon: "a:b" gives "b".
    const id = choice.value.slice(choice.value.indexOf(':') + 1);
    if (journey.phase === 'fork') takeWay(id as CaravanGroundId);
    else if (journey.phase === 'order') giveOrder(id as CaravanOrder);
    else meetStrike(id);
  }

  // Matches the button to the choices by its value, not its position; the listeners sit on the
  // container, so the target may also be something inside a button, or the gap between two.
  function choiceUnder({ target }: Event): number {
    const value = (target as Element).closest<HTMLElement>('[data-caravan]')?.dataset.caravan;
    return journey.choices.findIndex((choice) => choice.value === value);
  }

  const pressed = (event: Event) => choose(journey.choices[choiceUnder(event)]);

  function pointAt(event: Event): void {
    journey.pointed = event.type === 'pointerover' ? choiceUnder(event) : -1;
  }

  /** The boards at a fork can be chosen themselves. */
  const boardUnder = (event: MouseEvent): number =>
    journey.phase === 'fork' ? boardAt(stagePoint(event, frame.canvas)) : -1;

  function goOn(): void {
    // An unanswered strike comes first, whatever the status says, so no new day begins over it. As
    // only the caravan is asked, a journey taken up again with a strike pending also leads to the
    // alarm.
    if (caravan.strike) raiseAlarm();
    else if (caravan.status === 'ongoing') beginDay();
    else end();
  }

  function raiseAlarm(): void {
    sound.play('drum', NEAREST_BLOW);
    sound.play('draw', NEAREST_BLOW);
    enter('strike', tale.coverChoices(caravan));
  }

  function end(): void {
    enter('over');
    // One summary serves the settlement and the tale, so both speak of the same ending; the tale's
    // lines stand before those of the settlement.
    const summary = rules.caravanSummary(caravan);
    const { heading, lines } = scene.settle(summary);
    const seal = role === 'command' ? '令' : '護';
    const all = [...tale.tellJourney(summary), ...lines];
    frame.showResult({ scene: 'caravan', seal, heading, title, lines: all }, () => scene.onClose?.());
  }

  /** The blades meet, and then it is decided. */
  function playClash(strike: rules.CaravanStrikeResult): void {
    const { band, dir } = strike;
    // This runs on every frame of the clash, and `heard` lets each sound through once: the blades
    // at 0.62 seconds, the outcome when it is fought out.
    if (heard === 'nothing' && journey.inPhase >= CLASH.blow) {
      heard = 'blades';
      sound.play('swing', NEAREST_BLOW);
      sound.play('block', NEAREST_BLOW);
    }
    // Tale, meters and flashes wait for this moment, or the panel would give the outcome away
    // while the blades are still crossing.
    if (heard !== 'blades' || !journeys.isFoughtOut(journey)) return;
    heard = 'all';
    journey.told = tale.tellStrike(strike);
    arrange();
    const isCostly = band === 'scrap' || band === 'overrun';
    const [x, y] = CARAVAN_POSTS[dir];
    sound.play(isCostly ? 'hit' : 'down', NEAREST_BLOW);
    if (isCostly) {
      journey.red = 0.25;
      journey.shake = band === 'overrun' ? 9 : 6;
      journey.sparks.push(...effects.burstSparks(x, y - 70, 14, '#e04a3a'));
    } else {
      journey.gold = 0.18;
      journey.sparks.push(...effects.burstSparks(x, y - 80, 12, '#c9a227'));
    }
  }

  function hearSteps(dt: number): void {
    const pace = journey.pace / journeys.PACE;
    untilStep -= dt * pace;
    // Below a fifth of the pace nothing is heard. A step that falls due meanwhile stays due, and
    // sounds as soon as the train is fast enough again.
    if (pace < 0.2 || untilStep > 0 || !frame.isPlaying()) return;
    untilStep = SECONDS_PER_STEP;
    sound.play('step', 0.25 * NEAREST_BLOW);
  }

  const frame = openStage({
    kind: 'parley',
    title,
    loading: 'Loading the Road',
    pictures: picturesFor(cast, role),
    music: 'parley',
    air: ROAD_AIR,
    longestFrame: 0.033,
    draw(ctx, dt, played, fit) {
      // The phase clock goes first, so that the clash and the check for the end see the time of
      // this frame. `playClash` stands before `goOn`, so an outcome due now is told before the
      // phase is left.
      journeys.playOn(journey, played);
      if (journey.phase === 'clash' && journey.strike) playClash(journey.strike);
      if (journeys.restOf(journey) <= 0) goOn();
      journeys.moveJourney(journey, dt);
      effects.moveDrift(drift, dt);
      hearSteps(dt);
      drawJourney(ctx, journey, cast, drift, title, opening, fit);
    },
    onKey(event) {
      const number = numberOf(event);
      if (number < 1 || number > 5) return false;
      // Nor does whoever presses the key of the way twice give the order unread.
      const isRead = journey.phase !== 'order' || journey.inPhase * 1000 > TAP_GUARD_MS;
      // A key held down chooses nothing more, or one long press would run through several phases.
      if (!event.repeat && isRead) choose(journey.choices[number - 1]);
      return true;
    },
    onLeave: () => sound.stop(),
  });
  const { canvas } = frame;
  canvas.addEventListener('click', (event) => choose(journey.choices[boardUnder(event)]));
  canvas.addEventListener('pointermove', (event) => {
    // The boards stand in the order of the choices, so the index of a board is also that of its
    // choice. Outside the fork it is -1, which marks nothing.
    journey.pointed = boardUnder(event);
    canvas.style.cursor = journey.pointed >= 0 ? 'pointer' : '';
  });
  // Only after `openStage`, because the panel is put below `frame`, which does not exist earlier.
  arrange();
  return frame;
}
