/** Spoken greetings and battle cries. */
import { type Greeter, type GreetingMemory, nextGreeting, type SpokenClip } from '../../rules/audio/voices';
import { readSetting, writeSetting } from '../../rules/base/settings-store';
import { storedVolume, storeVolume } from './sound-settings';

const ON_KEY = 'talvo.voices.on';
const VOLUME_KEY = 'talvo.voices.vol';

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
  const clip = new Audio(`./voices/${voice}/${category}-${line}.mp3`);
  clip.volume = volume;
  clip.addEventListener('ended', () => done(clip));
  clip.play().catch(() => done(clip));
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
