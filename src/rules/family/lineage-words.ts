/** Reading the house's memory: who stands behind a record, and how a life is told in a line. */
import { yearOfDay } from '../base/calendar';
import { inWords } from '../base/words';
import type { LineageRecord, Person } from '../records/people';
import type { GameState } from '../state';
import { householdPersonById } from './line-of-heads';
import { getLineageRecord, personFromLineageRecord } from './lineage';

/** As long as the house still holds them: alive they change from day to day. */
function liveLineageMember(state: GameState, id: string): Person | undefined {
  return householdPersonById(state, id) ?? state.retainers.find((retainer) => retainer.id === id);
}

export function lineagePerson(state: GameState, record: LineageRecord): Person {
  return liveLineageMember(state, record.id) ?? personFromLineageRecord(record);
}

/** Of the others only the name stayed: neither blood nor face nor years may be made up for them. */
export function isWrittenDown(state: GameState, { id, snapshot }: LineageRecord): boolean {
  return snapshot !== null || liveLineageMember(state, id) !== undefined;
}

type ParentSlots = readonly [LineageRecord | null, LineageRecord | null];

/** By birth, or else by adoption. Nobody is guessed at. */
export function lineageParents(
  state: GameState,
  record: LineageRecord | null,
): { slots: ParentSlots; adoptive: boolean } {
  const ids = record?.parentIds ?? record?.adoptiveParentIds;
  const slotOf = (id?: string): LineageRecord | null => (id && getLineageRecord(state, id)) || null;
  return { slots: [slotOf(ids?.[0]), slotOf(ids?.[1])], adoptive: !!ids && !record?.parentIds };
}

export const UNKNOWN_YEARS = '—';

/** "Year 27 – Year 88"; a dash for what nobody wrote down. */
export function lifeSpanText({ status, bornDay, diedDay, retiredDay }: LineageRecord): string {
  const yearText = (day: number | null): string => (day === null ? UNKNOWN_YEARS : `Year ${yearOfDay(day)}`);
  if (status === 'living') return bornDay === null ? UNKNOWN_YEARS : `Born ${yearText(bornDay)}`;
  const end = diedDay ?? retiredDay;
  return bornDay === null && end === null ? UNKNOWN_YEARS : `${yearText(bornDay)} – ${yearText(end)}`;
}

export function lineageRelationText({ relation, status }: LineageRecord): string {
  if (status === 'dead') return `${relation} · the honored dead`;
  return status === 'retired' ? `${relation} · retired from the story` : relation;
}

/** Those of whom only the name was kept, and nobody to whom they belonged. */
export function honoredDead(state: Pick<GameState, 'lineage'>): LineageRecord[] {
  return Object.values(state.lineage).filter(({ status, snapshot }) => status === 'dead' && !snapshot);
}

/** A long line is counted. */
export const generationsText = (count: number): string => `${count > 10 ? count : inWords(count)} generations`;
