/** What the days have brought and nobody has answered yet, the oldest first. Types only. */
import type { CrimeEncounter } from './combat';

export interface WaitingNews {
  /** Their ids. */
  events: string[];
  crimeEncounters: CrimeEncounter[];
  patronNotices: string[];
}
