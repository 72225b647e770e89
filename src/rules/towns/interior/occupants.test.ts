/*
 * Checks who is picked as keeper, how residents decide the tier of their house, and where
 * occupants are put. People are made by one small helper and the layouts by the real builder, so
 * the expected points depend on the furnishing as well. The store is shared between tests and only
 * read.
 */
import { describe, expect, it } from 'vitest';
import { createFounderNpc } from '../../people/npc-factory';
import { makeSchedule } from '../../people/schedules';
import type { Npc, NpcRole } from '../../records/people';
import { buildInteriorLayout } from './layout';
import { houseTierForResidents, pickInteriorKeeper, placeInteriorOccupants } from './occupants';

/**
 * The id is passed as the fourth argument too, and everybody shares one household and home.
 */
const person = (id: string, role: NpcRole = 'peasant', age = 30): Npc =>
  createFounderNpc(id, role, 'male', id, age, 'household', 'house-0');

describe('who keeps a building', () => {
  it('is the one whose role suits it best', () => {
    // The samurai comes first in the list but the lord's role ranks higher for a manor; between
    // two lords the earlier wins.
    const people = [person('a', 'samurai'), person('b', 'lord'), person('c', 'lord')];
    expect(pickInteriorKeeper('manor', people)?.id).toBe('b');
    expect(pickInteriorKeeper('house', people)).toBeUndefined();
    expect(pickInteriorKeeper('shrine', people)).toBeUndefined();
  });

  it('is whoever belongs there, and no guest of a better suited trade', () => {
    const guest = person('guest', 'merchant');
    // Having the inn in every slot of his schedule makes the peasant one of its own people, and
    // those are searched before guests are considered.
    const innkeeper = { ...person('host', 'peasant'), schedule: makeSchedule('inn', 'inn', 'inn', 'inn') };
    expect(pickInteriorKeeper('inn', [guest, innkeeper])?.id).toBe('host');
    expect(pickInteriorKeeper('inn', [guest])?.id).toBe('guest');
  });
});

it.each<[NpcRole[], string]>([
  [[], 'modest'],
  [['peasant', 'peasant'], 'hut'],
  [['peasant', 'merchant'], 'modest'],
  [['peasant', 'samurai', 'merchant'], 'fine'],
])('residents %o live in a %s house', (roles, tier) => {
  expect(houseTierForResidents(roles.map((role) => ({ role })))).toBe(tier);
});

describe('where people stand', () => {
  const store = buildInteriorLayout(3, 'v1', 'store', 'store', { name: 'General Store' });

  it('is a place of their own while there are enough, then close beside another', () => {
    const merchant = person('owner', 'merchant');
    const customers = ['a', 'b', 'c', 'd', 'e'].map((id) => person(id, 'monk'));
    const places = placeInteriorOccupants(store, [merchant, ...customers]);
    // The keeper's anchor, which takes up none of the spots for customers.
    expect(places.get('owner')).toEqual({ x: 192, y: 76 });
    const taken = customers.map(({ id }) => JSON.stringify(places.get(id)));
    expect(new Set(taken).size).toBe(5);
    // Ids are sorted before spots are given out, so neither the order of arrival nor the missing
    // merchant moves anybody.
    expect(placeInteriorOccupants(store, [...customers].reverse())).toEqual(
      new Map(customers.map(({ id }) => [id, places.get(id)])),
    );
  });

  it('is a crib for infants while there is one', () => {
    const house = buildInteriorLayout(3, 'v1', 'house-1', 'house', { name: 'A house', tier: 'hut', cribs: 1 });
    const crib = house.props.find((prop) => prop.kind === 'crib')!;
    // Cribs go by the order of the list, not by age: the older child gets the only one, at its
    // middle, half of 30 by 24 from the corner. The other stands exactly on an anchor, as nobody
    // shares it.
    const places = placeInteriorOccupants(house, [person('first', 'peasant', 1), person('second', 'peasant', 0)]);
    expect(places.get('first')).toEqual({ x: crib.x + 15, y: crib.y + 12 });
    expect(house.anchors.map((anchor) => anchor.pos)).toContainEqual(places.get('second'));
  });
});
