import { expect, test } from 'vitest';
import type { ExploreMap } from '#rules/adventureMission';
import { row, tableRows } from '../core/tables';
import { allDeals, obtainable, unexplainedColumns } from './deals';

const deals = allDeals();
const items = obtainable(deals);

test('every column that counts items is known to take them, to give them, or to do neither', () => {
  expect(unexplainedColumns()).toEqual([]);
});

test('all that something costs can be had without paying', () => {
  const lacking = deals.flatMap(({ where, takes }) =>
    takes.filter((id) => where && !items.has(id)).map((id) => `${where} takes ${id}`),
  );
  expect(lacking).toEqual([]);
});

test('so can every partner, in each of its forms', () => {
  const leads = tableRows('newPlayer')!.map(({ role: [lead] }) => lead);
  const partners = tableRows('characterId')!.filter(({ mutexId }) => !leads.includes(mutexId));
  expect(partners.map(({ characterId }) => characterId).filter((id) => !items.has(id))).toEqual([]);
});

test('half the power that opens an exploration map finds something there', () => {
  const barren = (tableRows('exploreBase') as ExploreMap[]).filter(({ stageRequire, exploreReward }) =>
    exploreReward.every(({ v3: threshold }) => threshold > row('stageBase', stageRequire)!.combat / 2),
  );
  expect(barren.map(({ id }) => id)).toEqual([]);
});
