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
import { readSetting, writeSetting } from '../../rules/core/settings-store';
import { createFader, type Fader, fadeTo } from './fader';
import { playNote, startDrone } from './instruments';
import { emptyShelf, takeRecording } from './recordings';
import { storedVolume, storeVolume } from './sound-settings';
import { buildWorkshop, type Stage, setStage, type Workshop } from './stage';

export const DEFAULT_MUSIC_VOLUME = 0.6;
const ON_KEY = 'talvo.audio.on';
const VOLUME_KEY = 'talvo.audio.vol';

const MUSIC_FADE_S = 1.4;
const SWITCH_FADE_S = 0.4;
const VOLUME_FADE_S = 0.1;
const HIDING_FADE_S = 0.05;
const MUSIC_TICK_MS = 25;
/** Only what would overdrive the loudspeaker is held back: the recordings are balanced already. */
const GUARD: DynamicsCompressorOptions = { threshold: -2, knee: 0, ratio: 20, attack: 0.002, release: 0.2 };

/** One rendition of a theme. At most one of them is not fading out. */
interface MusicLayer {
  request: MusicThemeRequest;
  out: Fader;
  fadingOut: boolean;
  recording: AudioBufferSourceNode | null;
  live: { players: LivePlayers; stage: Stage; drone: AudioScheduledSourceNode[] } | null;
}

interface Sound {
  context: AudioContext;
  master: Fader;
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
let layersBuilt = 0;

export const musicEngine = {
  /** The sound itself waits until the page stands: nothing of it may hold up the first picture. */
  init(): void {
    if (!listening) {
      listening = true;
      for (const gesture of ['pointerdown', 'keydown', 'touchstart']) {
        addEventListener(gesture, musicEngine.unlock, { passive: true });
      }
      document.addEventListener('visibilitychange', () => balance(isHidden() ? HIDING_FADE_S : SWITCH_FADE_S));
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
    balance(SWITCH_FADE_S);
    playWanted();
  },

  getVolume(): number {
    volume ??= storedVolume(VOLUME_KEY, DEFAULT_MUSIC_VOLUME);
    return volume;
  },

  setVolume(wanted: number): void {
    volume = storeVolume(VOLUME_KEY, wanted);
    balance(VOLUME_FADE_S);
  },
};

export type MusicEngine = typeof musicEngine;

const isHidden = (): boolean => document.visibilityState === 'hidden';
const isHeard = (): boolean => musicEngine.isMusicEnabled() && !isHidden();

function openSound(): void {
  if (sound || !musicEngine.isMusicEnabled() || typeof AudioContext === 'undefined') return;
  try {
    const context = new AudioContext({ latencyHint: 'playback' });
    const guard = new DynamicsCompressorNode(context, GUARD);
    guard.connect(context.destination);
    sound = { context, master: createFader(context, guard), workshop: null, ticking: undefined };
  } catch {
    // Tried again with the next theme.
    return;
  }
  sound.context.addEventListener('statechange', followSound);
  balance(SWITCH_FADE_S);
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

const liveLayer = (): MusicLayer | null => layers.find(({ fadingOut }) => !fadingOut) ?? null;

function playWanted(): void {
  const wanted = stack.at(-1);
  if (!wanted || sound?.context.state !== 'running' || !musicEngine.isMusicEnabled()) return;
  const playing = liveLayer();
  if (!playing || musicLayerKey(playing.request) !== musicLayerKey(wanted)) changeTo(wanted, sound);
}

function changeTo(request: MusicThemeRequest, { context, master }: Sound): void {
  fadeOutMusicLayers();
  const out = createFader(context, master.node);
  const layer: MusicLayer = { request, out, fadingOut: false, recording: null, live: null };
  const serial = layersBuilt++;
  const key = musicFileKey(request);
  const buffer = takeRecording(shelf, context, key, () => onMusicFileReady(key));
  if (buffer) {
    layer.recording = new AudioBufferSourceNode(context, { buffer, loop: true });
    layer.recording.connect(out.node);
    layer.recording.start();
  } else layer.live = seatPlayers(request, serial, out.node);
  fadeTo(out, themeSettings(request).gain, MUSIC_FADE_S);
  layers.push(layer);
}

function seatPlayers(request: MusicThemeRequest, serial: number, out: AudioNode): MusicLayer['live'] {
  if (!sound) return null;
  const { context } = sound;
  sound.workshop ??= buildWorkshop(context);
  const stage = setStage(context, sound.workshop, out);
  const { root, drone } = themeSettings(request);
  return {
    players: gatherPlayers(request, serial, context.currentTime),
    stage,
    drone: startDrone(stage, root, drone),
  };
}

/** Live players make way for the recording of what they play. */
function onMusicFileReady(key: string): void {
  const wanted = stack.at(-1);
  const playing = liveLayer();
  if (!sound || !wanted || !playing?.live) return;
  if (musicFileKey(wanted) === key && playing.request.theme === wanted.theme) changeTo(wanted, sound);
}

function fadeOutMusicLayers(): void {
  for (const layer of layers) {
    if (layer.fadingOut) continue;
    layer.fadingOut = true;
    fadeTo(layer.out, 0, MUSIC_FADE_S);
  }
}

function disposeMusicLayer({ out, recording, live }: MusicLayer): void {
  recording?.stop();
  for (const source of live?.drone ?? []) source.stop();
  out.node.disconnect();
}

function musicSchedulerTick(): void {
  if (!sound) return;
  const now = sound.context.currentTime;
  for (const { fadingOut, live } of layers) {
    if (!live || fadingOut) continue;
    for (const note of notesDue(live.players, now)) playNote(live.stage, note);
  }
  const silent = layers.findIndex(({ fadingOut, out }) => fadingOut && now > out.end);
  if (silent >= 0) disposeMusicLayer(layers.splice(silent, 1)[0]!);
}
