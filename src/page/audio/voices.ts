/** Spoken greetings and battle cries. */
import { type Greeter, type GreetingMemory, nextGreeting, type SpokenClip } from '../../rules/audio/voices';
import { readSetting, writeSetting } from '../../rules/base/settings-store';
import { GESTURES } from './loudspeaker';
import { storedVolume, storeVolume } from './sound-settings';

const ON_KEY = 'talvo.voices.on';
const VOLUME_KEY = 'talvo.voices.vol';

/** One for a greeting, two for cries. Some browsers let a clip be heard later only if it was there at a touch. */
const mouths = [new Audio(), new Audio(), new Audio()];

function openMouths(): void {
  if (navigator.userActivation?.isActive === false) return;
  for (const gesture of GESTURES) removeEventListener(gesture, openMouths);
  for (const mouth of mouths) if (mouth.paused) mouth.load();
}
for (const gesture of GESTURES) addEventListener(gesture, openMouths, { passive: true });

const greetings: GreetingMemory = new Map();
let currentVoiceClip: HTMLAudioElement | null = null;

export const voicesEnabled = (): boolean => readSetting(ON_KEY) !== '0';
export const voicesVolume = (): number => storedVolume(VOLUME_KEY, 0.75);

export function setVoicesEnabled(on: boolean): void {
  writeSetting(ON_KEY, on ? '1' : '0');
  if (!on) stopVoice();
}

export function setVoicesVolume(wanted: number): void {
  const volume = storeVolume(VOLUME_KEY, wanted);
  if (currentVoiceClip) currentVoiceClip.volume = volume;
}

export function stopVoice(): void {
  if (currentVoiceClip) silence(currentVoiceClip);
  currentVoiceClip = null;
}

/** Also lets go of the file. */
export function silence(clip: HTMLAudioElement): void {
  clip.pause();
  clip.removeAttribute('src');
}

/** `done` is called when the clip has ended or cannot be played. */
export function speak(
  { voice, category, line }: SpokenClip,
  volume: number,
  done: (clip: HTMLAudioElement) => void,
): HTMLAudioElement {
  const clip = mouths.find(({ paused }) => paused) ?? new Audio();
  clip.src = `./voices/${voice}/${category}-${line}.mp3`;
  clip.volume = volume;
  clip.onended = () => done(clip);
  clip.play().catch(({ name }: DOMException) => {
    // Whoever was interrupted may be saying something else by now.
    if (name === 'AbortError') return;
    // Without its file it would count as playing for good.
    clip.pause();
    done(clip);
  });
  return clip;
}

export function playNpcGreeting(npc: Greeter): void {
  if (!voicesEnabled()) return;
  const greeting = nextGreeting(greetings, npc, performance.now());
  if (!greeting) return;
  stopVoice();
  currentVoiceClip = speak(greeting, voicesVolume(), (clip) => {
    if (currentVoiceClip === clip) currentVoiceClip = null;
  });
  document.addEventListener('visibilitychange', stopVoice, { once: true });
}
