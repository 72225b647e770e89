import { expect, it } from 'vitest';
import { SHADOW_CONTRACTS } from '../../data/undertakings/shadow-contracts';
import { availableShadowContracts, completeShadowContract, newShinobiRecord } from './shadow-contracts';

const contract = (id: string) => SHADOW_CONTRACTS.find((row) => row.id === id)!;

it('promotes a member of the network with the third contract, and pays no contract twice', () => {
  const record = newShinobiRecord();
  expect(completeShadowContract(record, contract('sh-ledger'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-ledger'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-orders'))).toBeNull();
  expect(completeShadowContract(record, contract('sh-clerk'))).toBeNull();
  expect(record).toMatchObject({ rank: 1, kills: 1, completed: 2, done: ['sh-ledger', 'sh-clerk'] });
  expect(completeShadowContract(record, contract('sh-signal'))).toBe(2);
  expect(availableShadowContracts(record).map(({ id }) => id)).toContain('sh-orders');
  expect(availableShadowContracts(record).map(({ id }) => id)).not.toContain('sh-ledger');
});

it('counts on from the killings of a member who joined before contracts were counted', () => {
  const record = { rank: 2, kills: 7, done: [] };
  expect(completeShadowContract(record, contract('sh-signal'))).toBe(3);
});
