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
import { buildWorkshop, type Drone, playNote, type Stage, startDrone, type Workshop } from './instruments';
import { GESTURES, guardLoudspeaker } from './loudspeaker';
import { emptyShelf, takeRecording } from './recordings';
import { storedVolume, storeVolume } from './sound-settings';

const DEFAULT_MUSIC_VOLUME = 0.6;
const ON_KEY = 'talvo.audio.on';
const VOLUME_KEY = 'talvo.audio.vol';

/** Seconds of each fade: from theme to theme, when music is switched on or off, when it is made louder, when the page is hidden. */
const MUSIC_FADE_S = 1.4;
const SWITCH_S = 0.4;
const VOLUME_S = 0.1;
const HIDE_S = 0.06;
/** A theme that has faded out is taken down a moment later. */
const REST_S = 0.3;
const MUSIC_TICK_MS = 25;

/** One rendition of a theme. At most one of them is not on its way out. */
interface MusicLayer {
  request: MusicThemeRequest;
  out: GainNode;
  /** When a theme that is fading out can be taken down, in seconds of the audio clock. */
  endsAt: number | null;
  recording: AudioBufferSourceNode | null;
  live: { players: LivePlayers; stage: Stage; drone: Drone } | null;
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

export const musicEngine = {
  /** The sound itself waits until the page stands: nothing of it may hold up the first picture. */
  init(): void {
    if (!listening) {
      listening = true;
      for (const gesture of GESTURES) addEventListener(gesture, musicEngine.unlock, { passive: true });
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

interface Fade {
  from: number;
  to: number;
  begins: number;
  ends: number;
}

/** Not every browser tells how loud a node is in the middle of a fade. */
const fades = new WeakMap<GainNode, Fade>();

function loudnessOf(node: GainNode, now: number): number {
  const fade = fades.get(node);
  if (!fade) return node.gain.value;
  const { from, to, begins, ends } = fade;
  return from + (to - from) * Math.min(1, (now - begins) / (ends - begins));
}

/** Evenly, from wherever another fade is cut short. */
function fadeTo(node: GainNode, to: number, seconds: number): void {
  const { gain, context } = node;
  const begins = context.currentTime;
  const ends = begins + seconds;
  const from = loudnessOf(node, begins);
  gain.cancelScheduledValues(begins);
  gain.setValueAtTime(from, begins);
  gain.linearRampToValueAtTime(to, ends);
  fades.set(node, { from, to, begins, ends });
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

/** Goes over to the theme that is wanted. Live players begin at once, and make way for the recording when it has `arrived`. */
function playWanted(arrived = false): void {
  const wanted = stack.at(-1);
  if (!wanted || sound?.context.state !== 'running' || !musicEngine.isMusicEnabled()) return;
  const playing = liveLayer();
  const goesOn = playing !== null && musicLayerKey(playing.request) === musicLayerKey(wanted);
  if (goesOn && (playing.recording || !arrived)) return;
  const recording = takeRecording(shelf, sound.context, musicFileKey(wanted), () => playWanted(true));
  if (recording || !goesOn) changeTo(wanted, recording, sound);
}

function changeTo(request: MusicThemeRequest, buffer: AudioBuffer | null, { context, master }: Sound): void {
  fadeOutMusicLayers();
  const out = new GainNode(context, { gain: 0 });
  out.connect(master);
  const layer: MusicLayer = { request, out, endsAt: null, recording: null, live: null };
  if (buffer) {
    layer.recording = new AudioBufferSourceNode(context, { buffer, loop: true });
    layer.recording.connect(out);
    layer.recording.start();
  } else layer.live = seatPlayers(request, out);
  fadeTo(out, themeSettings(request).gain, MUSIC_FADE_S);
  layers.push(layer);
}

function seatPlayers(request: MusicThemeRequest, out: GainNode): MusicLayer['live'] {
  if (!sound) return null;
  const { context } = sound;
  sound.workshop ??= buildWorkshop(context);
  const stage = { context, workshop: sound.workshop, out };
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
    const now = layer.out.context.currentTime;
    layer.endsAt = now + MUSIC_FADE_S + REST_S;
    fadeTo(layer.out, 0, MUSIC_FADE_S);
    const drone = layer.live?.drone.held.gain;
    drone?.cancelScheduledValues(now);
    drone?.setTargetAtTime(0, now, MUSIC_FADE_S / 3);
  }
}

function disposeMusicLayer({ out, recording, live }: MusicLayer): void {
  recording?.stop();
  for (const source of live?.drone.sources ?? []) source.stop();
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
