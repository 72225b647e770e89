/*
 * Runs dayOfWedding for three households of growing size and four kinds of match, and checks how
 * many guests come and that no line is blank or still holds a template mark.
 */
import { expect, it } from 'vitest';
import { sampleNpc, samplePerson, sampleState } from './sample-house';
import { dayOfWedding } from './wedding';

it('tells of whoever has come, however the match was made', () => {
  const bride = sampleNpc({ parentIds: ['mother', 'father'] });
  const kin = ['mother', 'father'].map((id) => sampleNpc({ id, age: 50, bond: 0 }));
  const friend = sampleNpc({ id: 'friend', name: 'Maki Goro' });
  for (const npcs of [[bride], [bride, kin[0]!], [bride, ...kin, friend]]) {
    const children = npcs.length > 2 ? [samplePerson({ id: 'son', name: 'Sato Ren', ageYears: 9 })] : [];
    const state = sampleState({ npcs, children });
    for (const match of ['courted', 'introduced', 'arranged', 'command'] as const) {
      const { guests, room, cups, word } = dayOfWedding(state, bride, match);
      // A decree leaves the son out, since its guests are npcs alone: the household of four gives
      // 3 + 1 = 4 guests when courted, 3 by command.
      expect(guests).toHaveLength(npcs.length - 1 + (match === 'command' ? 0 : children.length));
      expect([...room, cups, word].filter((text) => !text || /[{}]|undefined/.test(text))).toEqual([]);
    }
  }
});
