/** Plays the theme that is wanted, recorded or live, and fades from each to the next. */
import type { MusicTheme } from '../../data/music';
import { gatherPlayers, type LivePlayers, notesDue } from '../../rules/audio/live-players';
import {
  type MusicStack,
  type MusicThemeOptions,
  type MusicThemeRequest,
  musicFileKey,
  musicLayerKey,
  popOverlayTheme,
  setBaseTheme,
  themeSettings,
} from '../../rules/audio/programme';
import { readSetting, writeSetting } from '../../rules/base/settings-store';
import { playNote, startDrone } from './instruments';
import { guardLoudspeaker } from './loudspeaker';
import { emptyShelf, takeRecording } from './recordings';
import { storedVolume, storeVolume } from './sound-settings';
import { buildWorkshop, type Stage, setStage, type Workshop } from './stage';

const DEFAULT_MUSIC_VOLUME = 0.6;
const ON_KEY = 'talvo.audio.on';
const VOLUME_KEY = 'talvo.audio.vol';

/** Seconds of each fade. A theme enters faster than the last one leaves, so that no hole opens between them. */
const ENTER_S = 1;
const LEAVE_S = 1.8;
const SWITCH_S = 0.4;
const VOLUME_S = 0.1;
const HIDE_S = 0.06;
/** A fade that slows down as it nears its end never clicks, wherever another one cuts it short. */
const FADE_STEEPNESS = 6;
const MUSIC_TICK_MS = 25;
const PATIENCE_MS = 1500;

/** One rendition of a theme. At most one of them is not on its way out. */
interface MusicLayer {
  request: MusicThemeRequest;
  out: GainNode;
  /** When a theme that is fading out will be silent, in seconds of the audio clock. */
  endsAt: number | null;
  recording: AudioBufferSourceNode | null;
  live: { players: LivePlayers; stage: Stage; drone: AudioScheduledSourceNode[] } | null;
}

interface Sound {
  context: AudioContext;
  master: GainNode;
  /** Built when the first theme is played live. */
  workshop: Workshop | null;
  ticking: ReturnType<typeof setInterval> | undefined;
}

const shelf = emptyShelf();
const stack: MusicStack = [];
const layers: MusicLayer[] = [];
let sound: Sound | null = null;
let enabled: boolean | null = null;
let volume: number | null = null;
let listening = false;
let playersGathered = 0;
let waiting: ReturnType<typeof setTimeout> | undefined;

export const musicEngine = {
  /** The sound itself waits until the page stands: nothing of it may hold up the first picture. */
  init(): void {
    if (!listening) {
      listening = true;
      for (const gesture of ['pointerdown', 'keydown', 'touchstart']) {
        addEventListener(gesture, musicEngine.unlock, { passive: true });
      }
      document.addEventListener('visibilitychange', () => balance(isHidden() ? HIDE_S : SWITCH_S));
      addEventListener('load', openSound);
    }
    if (document.readyState === 'complete') openSound();
  },

  /** Browsers let a page be heard once the player has touched it. */
  unlock(): void {
    openSound();
    wake();
  },

  setBase(theme: MusicTheme, opts: MusicThemeOptions = {}): void {
    musicEngine.init();
    setBaseTheme(stack, { theme, opts });
    playWanted();
  },

  /** Lies over the scene's own theme until it is popped. */
  pushOverlay(theme: MusicTheme, opts: MusicThemeOptions = {}): void {
    musicEngine.init();
    stack.push({ theme, opts });
    playWanted();
  },

  popOverlay(): void {
    popOverlayTheme(stack);
    playWanted();
  },

  stop(): void {
    stack.length = 0;
    fadeOutMusicLayers();
  },

  /** Whether a recording or the live players are heard now. */
  activeMode(): 'file' | 'proc' | null {
    const layer = liveLayer();
    return layer && (layer.recording ? 'file' : 'proc');
  },

  isMusicEnabled(): boolean {
    enabled ??= readSetting(ON_KEY) !== '0';
    return enabled;
  },

  setMusicEnabled(on: boolean): void {
    enabled = on;
    writeSetting(ON_KEY, on ? '1' : '0');
    if (on) musicEngine.init();
    else fadeOutMusicLayers();
    balance(SWITCH_S);
    playWanted();
  },

  getVolume(): number {
    volume ??= storedVolume(VOLUME_KEY, DEFAULT_MUSIC_VOLUME);
    return volume;
  },

  setVolume(wanted: number): void {
    volume = storeVolume(VOLUME_KEY, wanted);
    balance(VOLUME_S);
  },
};

const isHidden = (): boolean => document.visibilityState === 'hidden';
const isHeard = (): boolean => musicEngine.isMusicEnabled() && !isHidden();

function fadeTo({ gain, context }: GainNode, level: number, seconds: number): void {
  gain.setTargetAtTime(level, context.currentTime, seconds / FADE_STEEPNESS);
}

function openSound(): void {
  if (sound || !musicEngine.isMusicEnabled() || typeof AudioContext === 'undefined') return;
  try {
    const context = new AudioContext({ latencyHint: 'playback' });
    const master = new GainNode(context, { gain: 0 });
    master.connect(guardLoudspeaker(context));
    sound = { context, master, workshop: null, ticking: undefined };
  } catch {
    // Tried again with the next theme.
    return;
  }
  sound.context.addEventListener('statechange', followSound);
  balance(SWITCH_S);
}

/** The clock of a sleeping context stands still, and so do all who play by it. */
function followSound(): void {
  if (!sound) return;
  clearInterval(sound.ticking);
  if (sound.context.state !== 'running') return;
  sound.ticking = setInterval(musicSchedulerTick, MUSIC_TICK_MS);
  playWanted();
}

function wake(): void {
  // A refusal means that the player has not touched the page yet.
  if (sound && isHeard() && sound.context.state !== 'running') sound.context.resume().catch(() => {});
}

/** Brings the whole to the loudness it should have now; what is not heard is put to sleep. */
function balance(seconds: number): void {
  if (!sound) return;
  fadeTo(sound.master, isHeard() ? musicEngine.getVolume() : 0, seconds);
  if (isHeard()) wake();
  else setTimeout(sleep, 1000 * seconds + 100);
}

function sleep(): void {
  if (!sound || isHeard()) return;
  sound.context.suspend().catch(() => {});
  if (!musicEngine.isMusicEnabled()) for (const layer of layers.splice(0)) disposeMusicLayer(layer);
}

const liveLayer = (): MusicLayer | null => layers.find(({ endsAt }) => endsAt === null) ?? null;

/**
 * Goes over to the theme that is wanted. Its recording is given a moment to arrive, while the last theme plays on;
 * after that live players begin, and make way for it when it comes.
 */
function playWanted(occasion: 'asked' | 'settled' | 'late' = 'asked'): void {
  const wanted = stack.at(-1);
  if (!wanted || sound?.context.state !== 'running' || !musicEngine.isMusicEnabled()) return;
  const playing = liveLayer();
  const goesOn = playing !== null && musicLayerKey(playing.request) === musicLayerKey(wanted);
  if (goesOn && (playing.recording || occasion !== 'settled')) return;
  const key = musicFileKey(wanted);
  const recording = takeRecording(shelf, sound.context, key, () => playWanted('settled'));
  if (recording) changeTo(wanted, recording, sound);
  else if (goesOn) return;
  else if (occasion === 'late' || !shelf.coming.has(key)) changeTo(wanted, null, sound);
  else {
    clearTimeout(waiting);
    waiting = setTimeout(playWanted, PATIENCE_MS, 'late');
  }
}

function changeTo(request: MusicThemeRequest, buffer: AudioBuffer | null, { context, master }: Sound): void {
  clearTimeout(waiting);
  fadeOutMusicLayers();
  const out = new GainNode(context, { gain: 0 });
  out.connect(master);
  const layer: MusicLayer = { request, out, endsAt: null, recording: null, live: null };
  if (buffer) {
    layer.recording = new AudioBufferSourceNode(context, { buffer, loop: true });
    layer.recording.connect(out);
    layer.recording.start();
  } else layer.live = seatPlayers(request, out);
  fadeTo(out, themeSettings(request).gain, ENTER_S);
  layers.push(layer);
}

function seatPlayers(request: MusicThemeRequest, out: AudioNode): MusicLayer['live'] {
  if (!sound) return null;
  const { context } = sound;
  sound.workshop ??= buildWorkshop(context);
  const stage = setStage(context, sound.workshop, out);
  const { root, drone } = themeSettings(request);
  return {
    players: gatherPlayers(request, playersGathered++, context.currentTime),
    stage,
    drone: startDrone(stage, root, drone),
  };
}

function fadeOutMusicLayers(): void {
  for (const layer of layers) {
    if (layer.endsAt !== null) continue;
    layer.endsAt = layer.out.context.currentTime + LEAVE_S;
    fadeTo(layer.out, 0, LEAVE_S);
  }
}

function disposeMusicLayer({ out, recording, live }: MusicLayer): void {
  recording?.stop();
  for (const source of live?.drone ?? []) source.stop();
  out.disconnect();
}

function musicSchedulerTick(): void {
  if (!sound) return;
  const now = sound.context.currentTime;
  for (const { endsAt, live } of layers) {
    if (!live || endsAt !== null) continue;
    for (const note of notesDue(live.players, now)) playNote(live.stage, note);
  }
  const silent = layers.findIndex(({ endsAt }) => endsAt !== null && now > endsAt);
  if (silent >= 0) disposeMusicLayer(layers.splice(silent, 1)[0]!);
}
