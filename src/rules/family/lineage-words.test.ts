import { describe, expect, it } from 'vitest';
import { closeLineageRecord, recordAdoption, recordLineageMember } from './lineage';
import { isWrittenDown, lifeSpanText, lineageParents, lineageRelationText } from './lineage-words';
import { samplePerson, sampleState } from './sample-house';

describe('the house book', () => {
  it('tells a life by what is known of it', () => {
    const child = samplePerson({ id: 'child-1' });
    const state = sampleState({ day: 1200, children: [child] });
    const record = recordLineageMember(state, child, 'child');
    expect(lifeSpanText(record)).toBe('—');
    record.bornDay = 0;
    expect(lifeSpanText(record)).toBe('Born Year 1');
    closeLineageRecord(state, child, { status: 'dead', cause: 'old age' });
    expect(lifeSpanText(record)).toBe('Year 1 – Year 11');
    expect(lineageRelationText(record)).toBe('child · the honored dead');
  });

  it('knows adoptive parents from others, and guesses at nobody', () => {
    const child = samplePerson({ id: 'adopt-1' });
    const state = sampleState({ children: [child] });
    const head = recordLineageMember(state, state.person, 'head');
    const record = recordAdoption(state, child, [state.person]);
    expect(lineageParents(state, record)).toEqual({ slots: [head, null], adoptive: true });
    expect(lineageParents(state, head)).toEqual({ slots: [null, null], adoptive: false });
  });

  it('has no face and no gifts for whoever left only a name', () => {
    const state = sampleState();
    const lover = recordLineageMember(state, samplePerson({ id: 'affair-1' }), 'kin', { status: 'retired' });
    expect(isWrittenDown(state, lover)).toBe(false);
    expect(isWrittenDown(state, recordLineageMember(state, state.person, 'head'))).toBe(true);
  });
});
