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
import { drawFieldMap, drawPain } from './hud';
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
/** Loudness. */
const DRUM = 0.5;
const NEXT_ORDER = { advance: 'hold', hold: 'follow', follow: 'advance' } as const;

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
    const question = 'Withdraw from the field? Casualties and wounds will remain.';
    const leaves = await askPlayer(question, { seal: '退' });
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

  const fight = (dt: number) => {
    const events = stepFieldBattle(battle, hands.read(player, toField), dt);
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

  const stopFrames = runFrames(
    'battlefield',
    (dt) => {
      view.fit();
      picture.time += dt;
      if (cover.active() || isPaused()) hands.release();
      else if (dt > 0) fight(dt);
      // In a pause, too: whoever was walking comes to a stand.
      followSteps(battle, picture.strides, dt);

      drawField(ctx, picture, dt, encounter);
      const { w, h } = picture.view;
      const { scale } = view;
      ctx.save();
      ctx.scale(1 / scale, 1 / scale);
      drawPain(ctx, w * scale, h * scale, player);
      strength.show();
      if (!encounter) drawFieldMap(ctx, w * scale, battle);
      cover.cover(ctx, dt, w * scale, h * scale);
      ctx.restore();
      if (isEnded || battle.status === 'fighting') return;
      isEnded = true;
      options.onSave();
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
      // The blow that decides the fight rings out over its result.
      if (battle.status === 'fighting') sound.stop();
    },
  };
}
