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

test('for every table column with item counts, it is known whether it takes or gives items', () => {
  const advice = 'add these to MEANINGS in deals.ts if they take or give items, otherwise to NO_DEALS';
  expect(unexplainedColumns(), advice).toEqual([]);
});

test('every item that a table names is described', () => {
  expect(unknownItems()).toEqual([]);
});

test('all items that something costs can be obtained without paying money', () => {
  const lacking = deals.flatMap(({ where, takes }) =>
    takes.filter((id) => where && !items.has(id)).map((id) => `${where} takes ${id}`),
  );
  expect(lacking).toEqual([]);
});

/**
 * Number of levels by which the temple may offer a piece of clothing before players can get all goods that it costs.
 * Players collect the pieces of a suit one by one, over several levels.
 */
const SUITS_AHEAD = 2;

test('nothing asks for goods that players can only get at a later level', () => {
  const early = deals.flatMap(({ where, takes, level }) => {
    const latest = level && level + (where.startsWith('clothTemple') ? SUITS_AHEAD : 0);
    return takes
      .filter((id) => latest && goodsLevel(id) > latest)
      .map((id) => `${where}, level ${level}, asks for ${id}, level ${goodsLevel(id)}`);
  });
  expect(early).toEqual([]);
});

test('every partner and each of its forms can be obtained without paying money', () => {
  const leads = tableRows('newPlayer')!.map(({ role: [lead] }) => lead);
  const partners = tableRows('characterId')!.filter(({ mutexId }) => !leads.includes(mutexId));
  expect(partners.map(({ characterId }) => characterId).filter((id) => !items.has(id))).toEqual([]);
});

/**
 * Items that are only counters: experience of the player, the pet and the VIP level, and fruits picked for the
 * family.
 */
const COUNT_BY_THEMSELVES = [9900007, 9900016, 9900017, ...FRUITS];

test('every item in the bag has a use', () => {
  const used = new Set(deals.flatMap(({ takes }) => takes));
  const useless = tableRows('itemBag')!.filter(
    ({ itemId, event }) =>
      items.has(itemId) && !event && !used.has(itemId) && !COUNT_BY_THEMSELVES.includes(itemId),
  );
  expect(useless.map(({ name }) => name)).toEqual([]);
});

/**
 * For each screen, by its id in `moduleOpen`: a pattern for the `where` of the deals (exchanges of items) that players
 * make there.
 */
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
/** Id of the artisan house's screen. Links to it show where an item is used, not where it is given. */
const ARTISAN_HOUSE = 66;
const CURRENCY = 99;

test("the links in an item's tip lead to screens where it is given", () => {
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
  const advice = 'correct these in channelType, or add the deals of that screen to DEALS_OF_SCREEN';
  expect(misleading, advice).toEqual([]);
});

/** Id of the screen for producing goods. The panel of a role's wish always links to it. */
const PRODUCTION = 15;

test('the panels of wishes and tasks link to screens where the goods are given', () => {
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

test('a team with half the power of the stage that opens an exploration map finds something there', () => {
  const barren = (tableRows('exploreBase') as ExploreMap[]).filter(({ stageRequire, exploreReward }) =>
    exploreReward.every(({ v3: threshold }) => threshold > row('stageBase', stageRequire)!.combat / 2),
  );
  expect(barren.map(({ id }) => id)).toEqual([]);
});
