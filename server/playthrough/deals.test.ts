import { expect, test } from 'vitest';
import type { ExploreMap } from '#rules/adventureMission';
import { ELF_ENERGY } from '#rules/elfEnergy';
import { FRUITS } from '#rules/familyActivity';
import { kindOf } from '#rules/item';
import { row, tableRows } from '../core/tables';
import { goodsLevel } from '../gardens/goodsLevel';
import { allDeals, obtainable, unexplainedColumns, unknownItems } from './deals';

const deals = allDeals();
const items = obtainable(deals);

test('every column that counts items is known to take them, to give them, or to do neither', () => {
  const advice =
    'tell in MEANINGS of deals.ts whether these take or give, or in NO_DEALS that they do neither';
  expect(unexplainedColumns(), advice).toEqual([]);
});

test('every item that a table names is described', () => {
  expect(unknownItems()).toEqual([]);
});

test('all that something costs can be had without paying', () => {
  const lacking = deals.flatMap(({ where, takes }) =>
    takes.filter((id) => where && !items.has(id)).map((id) => `${where} takes ${id}`),
  );
  expect(lacking).toEqual([]);
});

/** A suit is gathered piece by piece, and may look forward to the next goods by so many levels. */
const SUITS_AHEAD = 2;

test('nobody is asked for goods that can only be had at a later level', () => {
  const early = deals.flatMap(({ where, takes, level }) => {
    const latest = level && level + (where.startsWith('clothTemple') ? SUITS_AHEAD : 0);
    return takes
      .filter((id) => latest && goodsLevel(id) > latest)
      .map((id) => `${where}, level ${level}, asks for ${id}, level ${goodsLevel(id)}`);
  });
  expect(early).toEqual([]);
});

test('so can every partner, in each of its forms', () => {
  const leads = tableRows('newPlayer')!.map(({ role: [lead] }) => lead);
  const partners = tableRows('characterId')!.filter(({ mutexId }) => !leads.includes(mutexId));
  expect(partners.map(({ characterId }) => characterId).filter((id) => !items.has(id))).toEqual([]);
});

/** Experience of the player, of the pet and as a VIP, and the tally of fruits that were picked in the family's garden. */
const COUNT_BY_THEMSELVES = [9900007, 9900016, 9900017, ...FRUITS];

test('whatever a bag fills with is of use', () => {
  const used = new Set(deals.flatMap(({ takes }) => takes));
  const useless = tableRows('itemBag')!.filter(
    ({ itemId, event }) =>
      items.has(itemId) && !event && !used.has(itemId) && !COUNT_BY_THEMSELVES.includes(itemId),
  );
  expect(useless.map(({ name }) => name)).toEqual([]);
});

/** By the row of `moduleOpen`, the deals that are made on its screen. */
const DEALS_OF_SCREEN: Record<number, RegExp> = {
  2: /^stageBase [12]/,
  3: /^exploreBase/,
  13: /^orderBase/,
  15: /^(flowerPlant|manageBuildingFormula|castHouse|server\/gardens)/,
  23: /^shop/,
  24: /^godTree/,
  25: /^taskData/,
  33: /^(signin|levelReward)/,
  43: /^CommonShopData/,
  47: /^mapObject/,
  51: /^CommonShopData/,
  52: /^babyReward/,
  55: /^godTree/,
  56: /^stageBase [34]/,
  62: /^CommonShopData/,
  64: /^delivery/,
  69: /^shop/,
  72: /^signin/,
  73: /^levelReward/,
  74: /^taskData 7/,
  75: /^stageBase 2/,
  77: /^(castHouse|server\/gardens)/,
  78: /^taskData [34]/,
};
/** The ways to the artisan house tell where a thing is used. */
const ARTISAN_HOUSE = 66;
const CURRENCY = 99;

test('the ways that the tip of a thing names lead to where it is given', () => {
  const misleading = [...tableRows('itemBag')!, ...tableRows('materialBag')!]
    .filter(({ itemId }) => itemId !== ELF_ENERGY && kindOf(itemId) !== CURRENCY)
    .flatMap(({ itemId, channelType }) => {
      const sources = deals.filter(({ gives }) => gives.includes(itemId));
      const isTrue = (screen: number) =>
        !screen ||
        screen === ARTISAN_HOUSE ||
        sources.some(({ where }) => DEALS_OF_SCREEN[screen]?.test(where));
      return (channelType as string[])
        .filter((way) => !isTrue(Number(way.split('/')[1])))
        .map((way) => `${itemId} ${way}`);
    });
  const advice = 'mend these in channelType, or tell in DEALS_OF_SCREEN which deals are made on that screen';
  expect(misleading, advice).toEqual([]);
});

/** Where the panel of a role's wish leads, whatever it asks for. */
const PRODUCTION = 15;

test('the panel of a wish, and that of a task, lead to where the goods are had', () => {
  const screenOf = (where: string) => {
    const [table, id] = where.split(' ');
    if (table === 'characterTask') return PRODUCTION;
    return table === 'taskData' ? row(table, Number(id))!.system_interface : 0;
  };
  const misleading = deals.flatMap(({ where, takes }) => {
    const screen = screenOf(where);
    const isGiven = (id: number) =>
      deals.some((deal) => deal.gives.includes(id) && DEALS_OF_SCREEN[screen]?.test(deal.where));
    return takes.filter((id) => screen && !isGiven(id)).map((id) => `${where} asks for ${id}`);
  });
  expect(misleading).toEqual([]);
});

test('half the power that opens an exploration map finds something there', () => {
  const barren = (tableRows('exploreBase') as ExploreMap[]).filter(({ stageRequire, exploreReward }) =>
    exploreReward.every(({ v3: threshold }) => threshold > row('stageBase', stageRequire)!.combat / 2),
  );
  expect(barren.map(({ id }) => id)).toEqual([]);
});
