/**
 * A fight in the open, played: `runFieldSkirmish(canvas, state, battle, options)` steps the battle in every frame, shows
 * it, and lets the player fight in it. The battle is the game's own record and is changed in place, so whoever keeps it in
 * the state and saves in `onSave` finds the fight again after a reload. `onEnd` is called once, when `battle.status` is no
 * longer 'fighting' - also for a battle that was over before; whoever began the fight ends the scene and settles it there.
 *
 * On a canvas inside a `.field-skirmish` box it is an encounter: no troops to command, no small map, a closer view. For
 * that one there is `openEncounter` beside this, which brings the whole dialog along.
 */
import { stepFieldBattle } from '../../rules/combat/field-step';
import { fieldUnitSpritePaths, troopPictures } from '../../rules/looks/field-sprites';
import { heroSpriteKey } from '../../rules/looks/sprite-keys';
import type { FieldBattle } from '../../rules/records/combat';
import type { GameState } from '../../rules/state';
import { createCombatSound } from '../audio/combat-sound';
import { runFrames } from '../kit/frames';
import { createRevealOverlay } from '../kit/loading-cover';
import type { SceneHandle } from '../shell/contract';
import { askPlayer } from '../shell/modals';
import { drawField, openFieldPicture, paintField, showBlow } from './field-picture';
import { fitView } from './fitted-view';
import { groundPictures } from './ground';
import { takeUpArms } from './hands';
import { drawFieldEnd, drawFieldMap, drawFieldStart, drawPain } from './hud';
import { battlegroundOf } from './place';
import { openStrengthBand } from './strength';
import { followSteps } from './strides';

interface SkirmishOptions {
  onSave(): void;
  onEnd(): void;
  /** While true nobody moves, and nothing that is pressed counts. */
  isPaused(): boolean;
}

const SAVED_EVERY_S = 2;
/** Whoever has just come sees whom he faces before anybody moves. */
const PROLOGUE_S = 1.4;
/** Before its end, when the words begin to fade. */
const WORDS_GO_S = 0.3;
const EPILOGUE_S = 1.8;
/** Loudness. */
const DRUM = 0.5;
const NEXT_ORDER = { advance: 'hold', hold: 'follow', follow: 'advance' } as const;
/** The map is for those who see less than this share of the field. */
const OVERLOOKED = 0.8;

/** Asked anew: the step before may have ended it. */
const isOver = ({ status }: FieldBattle): boolean => status !== 'fighting';

export function runFieldSkirmish(
  canvas: HTMLCanvasElement,
  state: GameState,
  battle: FieldBattle,
  options: SkirmishOptions,
): SceneHandle {
  const ctx = canvas.getContext('2d');
  if (!ctx) throw new Error('2D canvas context unavailable');
  const player = battle.units.find(({ kind }) => kind === 'player');
  if (!player) throw new Error(`nobody to fight as in ${battle.id}`);
  const encounter = canvas.closest('.field-skirmish') !== null;
  const { person, heroModel } = state;
  const heroKey = heroSpriteKey(person, heroModel);
  const place = battlegroundOf(state, battle, encounter && state.scene !== 'village');
  const picture = openFieldPicture(battle, player, place, heroKey, state.house.mon);
  const sound = createCombatSound();
  const cover = createRevealOverlay();

  let isAsked = false;
  let isEnded = false;
  let sinceSaved = 0;
  const isPaused = () => isAsked || isEnded || options.isPaused();

  const nextOrder = () => {
    if (isPaused()) return;
    battle.order = NEXT_ORDER[battle.order];
    if (battle.order === 'hold') {
      for (const unit of battle.units) if (unit.side === 'ally') [unit.homeX, unit.homeY] = [unit.x, unit.y];
    }
    hands.showOrder(battle.order);
    picture.called = picture.time;
    sound.play('drum', DRUM);
    options.onSave();
  };
  const withdraw = async () => {
    if (isPaused()) return;
    isAsked = true;
    // Who fights for himself alone has nobody else to lose.
    const price = encounter ? 'Your wounds' : 'Casualties and wounds';
    const leaves = await askPlayer(`Withdraw from the field? ${price} will remain.`, { seal: '退' });
    isAsked = false;
    if (!leaves || isEnded || battle.status !== 'fighting') return;
    battle.status = 'retreated';
    options.onSave();
  };
  const hands = takeUpArms(canvas, battle.order, { isPaused, order: encounter ? null : nextOrder, withdraw });

  const strength = openStrengthBand(canvas, battle, player, encounter);
  const view = fitView(ctx, picture.view, encounter ? 'encounter' : 'battle', (scale) => {
    picture.thumbs = hands.roomTaken() / scale;
    if (picture.ground) paintField(picture);
  });

  const toField = ({ x, y }: { x: number; y: number }) => ({
    x: picture.view.x + x / view.scale,
    y: picture.view.y + y / view.scale,
  });

  /** The last blow was seen to fall. */
  let isFoughtOut = false;
  const fight = (dt: number) => {
    if (isOver(battle)) return;
    const events = stepFieldBattle(battle, hands.read(player, toField), dt);
    isFoughtOut = isOver(battle);
    followSteps(battle, picture.strides, dt);
    for (const event of events) {
      const unit = battle.units.find(({ id }) => id === event.unitId);
      sound.event(event, unit, Math.hypot(event.x - player.x, event.y - player.y));
      showBlow(picture, event);
    }
    sinceSaved += dt;
    if (sinceSaved <= SAVED_EVERY_S) return;
    sinceSaved = 0;
    options.onSave();
  };

  /** Seconds until the first step. */
  let prologue = isOver(battle) ? 0 : PROLOGUE_S;
  const { wins, losses } = state.duelRecord;
  /** Whoever has never fought reads first how it is done: nobody moves before the first key. */
  let isAwaited = wins + losses === 0;
  const takeBreath = (dt: number) => {
    if (prologue === PROLOGUE_S) sound.play('drum', DRUM);
    const { x, y, attack, block, dodge } = hands.read(player, toField);
    if (x || y || attack || block || dodge) isAwaited = false;
    // The words stay until then.
    prologue = isAwaited ? Math.max(prologue - dt, WORDS_GO_S) : prologue - dt;
  };

  /** Seconds until the scene is left; none while the fight goes on. */
  let epilogue: number | null = null;
  const end = () => {
    options.onSave();
    // Who has been beaten sees it; who leaves, or comes back to a field that was decided, does not wait.
    epilogue = isFoughtOut ? EPILOGUE_S : 0;
    if (isFoughtOut) sound.play('drum', DRUM);
  };

  const stopFrames = runFrames(
    'battlefield',
    (dt) => {
      view.fit();
      picture.time += dt;
      if (cover.active() || isPaused() || epilogue !== null) hands.release();
      else if (prologue > 0) takeBreath(dt);
      else if (dt > 0) fight(dt);

      drawField(ctx, picture, dt, encounter);
      const { w, h } = picture.view;
      const { scale } = view;
      ctx.save();
      ctx.scale(1 / scale, 1 / scale);
      drawPain(ctx, w * scale, h * scale, player);
      strength.show();
      if (!encounter && w < OVERLOOKED * battle.w) drawFieldMap(ctx, w * scale, battle);
      if (prologue > 0) drawFieldStart(ctx, w * scale, h * scale, battle, encounter, prologue, isAwaited);
      if (epilogue !== null && isFoughtOut) drawFieldEnd(ctx, w * scale, h * scale, battle, encounter, epilogue);
      cover.cover(ctx, dt, w * scale, h * scale);
      ctx.restore();
      if (isEnded || battle.status === 'fighting') return;
      if (epilogue === null) end();
      else {
        epilogue -= dt;
        followSteps(battle, picture.strides, dt);
      }
      if (epilogue! > 0) return;
      isEnded = true;
      options.onEnd();
    },
    view.remeasure,
  );

  const pictures = new Set([
    ...groundPictures(place),
    ...fieldUnitSpritePaths(battle.units, heroKey),
    ...(encounter ? [] : troopPictures()),
  ]);
  followSteps(battle, picture.strides, 0);
  cover.begin([...pictures], () => paintField(picture), encounter ? 'Steel is drawn' : 'Your troops take the field');

  return {
    stop() {
      stopFrames();
      view.stop();
      hands.stop();
      strength.stop();
      sound.stop();
    },
  };
}
