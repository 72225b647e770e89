/**
 * What other parts of the game will bring. Each thing has its real name here and does the least that is
 * honest; it leaves this file when it gets its own.
 */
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
