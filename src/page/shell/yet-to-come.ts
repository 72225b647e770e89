/**
 * What other parts of the game will bring. Each thing has its real name here and does the least that is
 * honest; it leaves this file when it gets its own.
 */
import { readSetting, writeSetting } from '../../rules/core/settings-store';
import type { Quest } from '../../rules/records/undertakings';
import type { RoadActor } from '../../rules/records/world';
import type { GameState } from '../../rules/state';
import { showToast } from './notices';

export function openBastardChoice(): void {}
export function openBirthNaming(): void {}
export function openConquestJudgment(): void {}
export function runCombatEncounter(): void {}
export function openTestGrounds(): void {}
export function openSite(_siteId: string): void {}
export function openRoadActorMeeting(_actor: RoadActor): void {}
export function startBeastHunt(_actor: RoadActor, _hunted: boolean): void {}
export function startBanditAmbush(_actor: RoadActor): void {}
export function openQuestFoeConfrontation(_quest: Quest): void {}
export function openIronSandPanning(): void {}

/** Those whom the head should see here, by id. */
export const questContacts = (_state: GameState): ReadonlySet<string> => new Set();

export const openEstateModal = (): void => showToast('The steward has gone to town.');
export const openFieldsModal = (): void => showToast('The fields are resting.');
export const openDomainCouncil = (): void => showToast('Nobody is here to be commanded today.');
export function enterExplorationScene(): void {}
export function enterFieldBattleScene(): void {}
/** Nobody is called to an army that cannot be joined. */
export const canTakeTheField = (): boolean => false;

export interface MusicOptions {
  season?: string;
  kind?: string;
  seed?: string;
}

/** Silent, but it keeps what the player wants of it. */
export const musicEngine = {
  setBase(_theme: 'menu' | 'village' | 'worldmap' | 'battle', _options?: MusicOptions): void {},
  isMusicEnabled: (): boolean => readSetting('talvo.audio.on') !== '0',
  setMusicEnabled: (on: boolean): void => void writeSetting('talvo.audio.on', on ? '1' : '0'),
  getVolume: (): number => storedVolume('talvo.audio.vol', 0.6),
  setVolume: (volume: number): void => void writeSetting('talvo.audio.vol', String(volume)),
};

export function stopVoice(): void {}
export const voicesEnabled = (): boolean => readSetting('talvo.voices.on') !== '0';
export const setVoicesEnabled = (on: boolean): void => void writeSetting('talvo.voices.on', on ? '1' : '0');
export const voicesVolume = (): number => storedVolume('talvo.voices.vol', 0.75);
export const setVoicesVolume = (volume: number): void => void writeSetting('talvo.voices.vol', String(volume));
export const effectsVolume = (): number => storedVolume('talvo.effects.vol', 0.65);
export const setEffectsVolume = (volume: number): void => void writeSetting('talvo.effects.vol', String(volume));

function storedVolume(key: string, ordinary: number): number {
  const volume = Number.parseFloat(readSetting(key) ?? '');
  return Number.isFinite(volume) ? Math.min(1, Math.max(0, volume)) : ordinary;
}
