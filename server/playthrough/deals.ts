import { readdirSync, readFileSync } from 'node:fs';
import { RARE_KIND } from '#rules/production';
import type { Row, Tables } from '#rules/tables';
import { type Pair, row, rowsNamed, tableRows } from '../core/tables';
import { isItem } from '../item';

/** Lowest id of all items. */
const LEAST_ID = 100_000;

/** An exchange of items. A player who has all items in `takes` can get the items in `gives`. */
interface Deal {
  /**
   * Where the deal is defined: table and row, or source file. Empty for boxes, because players need not be able to get
   * every box.
   */
  where: string;
  takes: number[];
  gives: number[];
  /** Player level from which the deal is offered, if the table has one. */
  level?: number;
}

type Columns = { takes?: string; gives?: string };

/**
 * Columns that contain items, and whether the player pays (`takes`) or gets (`gives`) them. Each row of a table is
 * one deal, or several if the table has several entries here.
 */
const MEANINGS: Record<string, Columns | Columns[]> = {
  CommonShopData: { takes: 'cost', gives: 'itemId' },
  awakeBase: { takes: 'needCurrency', gives: 'rroleID' },
  awakeStrengthen: { takes: 'needCurrency' },
  babyReward: { gives: 'reward' },
  castHouse: [{ takes: 'paperId materials', gives: 'buildingId' }, { gives: 'paperId' }],
  characterStarNeed: { takes: 'starNeed' },
  characterTask: { takes: 'taskGoods', gives: 'taskReward' },
  chatType: { takes: 'chatPrice' },
  clothStore: { takes: 'cost require', gives: 'clothId' },
  clothTemple: { takes: 'materials', gives: 'clothId' },
  collectAchievement: { gives: 'achi_f_Reward achi_m_Reward' },
  collectReward: { gives: 'f_reward m_reward' },
  collectSuits: { gives: 'itemReward' },
  dateStage: [{ gives: 'stageReward' }, { takes: 'resetRequire' }],
  delivery: { takes: 'foundationContent', gives: 'itemReward' },
  exploreBase: { gives: 'exploreReward' },
  extensionBase: { gives: 'building box' },
  family: [
    { takes: 'createCost genDonate advDonate specialDonate' },
    { gives: 'pickGain primaryAward advancedAward specialAward luckyFind' },
  ],
  familyAnswerAward: { gives: 'reward' },
  familyClothStore: { takes: 'materials pay', gives: 'clothId' },
  familyOrder: { takes: 'foundationContent', gives: 'itemReward' },
  familyPick: { gives: 'itemId' },
  familyShop: { takes: 'cost', gives: 'itemId' },
  flowerPlant: { takes: 'plantExpend', gives: 'outputItem' },
  global: [
    { takes: 'blessCostItem blessAddAttr creationCost treeBottom energyCost retroactive' },
    { gives: 'friendSpeedupCoin friendPraiseCoin friendGivePower RewardNum AddRewardNum' },
    { gives: 'sevenDaysSign fifteenDaysSign twentyfiveDaysSign' },
  ],
  godTree: { gives: 'item itemMale repeatReward' },
  goldStage: { gives: 'successReward clearReward extraReward' },
  levelReward: { gives: 'reward rewardMale' },
  manageBuildingFormula: { takes: 'material', gives: 'outputItem' },
  manageBuildingUpdate: { takes: 'item' },
  mapObject: { gives: 'reward' },
  miniGameBase: {
    gives: 'poorReward normalReward goodReward poorRewardMale normalRewardMale goodRewardMale',
  },
  newPlayer: { gives: 'role' },
  newbieChallengeReward: { takes: 'require', gives: 'rewardFemale rewardMale' },
  orderBase: { gives: 'itemReward' },
  randomTask: { takes: 'taskGoods', gives: 'taskReward' },
  scienceTree: { takes: 'itemNeed' },
  scienceTreeUnlock: { takes: 'itemNeed' },
  shop: { takes: 'sell', gives: 'itemId' },
  signin: { gives: 'femaleAward maleAward' },
  stageBase: { gives: 'firstpass firstpassMale stageReward stageRewardMale' },
  taskData: { gives: 'm_others_award f_others_award' },
  wareHouse: { takes: 'necessities' },
};

/**
 * Table columns that contain items but belong to no `Deal`: the items are paid for with real money, given only once, or
 * only mentioned.
 */
const NO_DEALS = [
  /^(recharge\w+|vipReward|growPlan|magicPasswdExchange)\./,
  /^levelReward\.addReward$/,
  /^newPlayer\.(test|guide)Item$/,
  /^itemBag\.repeatReward$/,
  /^(taskData\.task_condition|clothTemple\.openRequire|userHead\.require)$/,
];

const levelIn = (conditions: readonly Pair[], ofPlayer = 1) =>
  Math.max(1, ...conditions.filter(({ v1 }) => v1 === ofPlayer).map(({ v2 }) => v2));

/** Lowest player levels at which a role's favour can reach the limit of its first, second and third favour level. */
const FAVOUR_FILLED = [10, 10, 13];

function levelOfFavour({ taskId }: Row<'characterTask'>): number {
  const levels = tableRows('characterId').flatMap(({ relationShip }) =>
    relationShip.findIndex(({ v2: first, v3: tasks }) => taskId >= first && taskId < first + tasks),
  );
  return FAVOUR_FILLED[Math.max(...levels)];
}

const LEVELS: { [Name in keyof Tables]?: (line: Row<Name>) => number } = {
  characterTask: levelOfFavour,
  clothTemple: ({ openRequire }) => levelIn(openRequire),
  familyClothStore: ({ openRequire }) => levelIn(openRequire, 2),
  randomTask: ({ eventId }) => row('random', eventId)!.precondition,
};

const fileAt = (path: string) => new URL(`../../${path}`, import.meta.url);

function itemsIn(cell: unknown): number[] {
  if (typeof cell === 'number') return isItem(cell) ? [cell] : [];
  return typeof cell === 'object' ? Object.values(cell ?? {}).flatMap(itemsIn) : [];
}

function dealsOfTables(): Deal[] {
  return Object.entries(MEANINGS).flatMap(([name, meanings]) =>
    [meanings].flat().flatMap(({ takes = '', gives = '' }) =>
      rowsNamed(name)!.map((line) => {
        const itemsOf = (columns: string) => columns.split(' ').flatMap((column) => itemsIn(line[column]));
        const level = (LEVELS as Record<string, (row: object) => number>)[name]?.(line);
        return {
          where: `${name} ${Object.values(line)[0]}`,
          takes: itemsOf(takes),
          gives: itemsOf(gives),
          level,
        };
      }),
    ),
  );
}

/** Returns the item that a task makes the player plant, make or buy, by the kind of its condition. */
const WANTED_BY_TASK: Record<number, (target: number) => number | undefined> = {
  1800: (item) => item,
  1801: (decoration) => decoration,
  2007: (flower) => row('flowerPlant', flower)?.outputItem,
};
const BY_LEVEL = 1;

function dealsOfTasks(): Deal[] {
  return tableRows('taskData').flatMap(({ task_id, need_type, task_condition: { v1: kind, v2: target } }) => {
    const wanted = WANTED_BY_TASK[kind]?.(target);
    const level = need_type.v1 === BY_LEVEL ? need_type.v2 : undefined;
    return wanted ? [{ where: `taskData ${task_id}`, takes: [wanted], gives: [], level }] : [];
  });
}

/**
 * Deals without a table of their own: opening boxes for their content, and growing common flowers, which sometimes
 * give a rare one.
 */
function dealsOfThings(): Deal[] {
  const boxes = tableRows('itemBag').filter(({ rewards = [] }) => rewards.length > 0);
  return [
    ...boxes.map(({ itemId, rewards }) => ({ where: '', takes: [itemId], gives: itemsIn(rewards) })),
    ...tableRows('flowerPlant')!.map(({ flowerId, outputItem }) => ({
      where: `flowerPlant ${flowerId}`,
      takes: [outputItem],
      gives: [outputItem + RARE_KIND],
    })),
  ];
}

/** Deals in the source code. Finds calls of `take` and `give` with an item id or the name of a constant. */
function dealsOfCode(): Deal[] {
  const sources = ['server', 'rules'].flatMap((folder) =>
    readdirSync(fileAt(folder), { recursive: true, encoding: 'utf8' })
      .filter((file) => /^(?!playthrough|gm\.).*(?<!\.test)\.ts$/.test(file))
      .map((file) => ({
        file: `${folder}/${file}`,
        text: readFileSync(fileAt(`${folder}/${file}`), 'utf8'),
      })),
  );
  const constants = new Map(
    sources.flatMap(({ text }) =>
      [...text.matchAll(/const (\w+) = (\d+);/g)].map(([, name, id]) => [name, id]),
    ),
  );
  const named = (text: string, pattern: RegExp) =>
    [...text.matchAll(pattern)].flatMap(([, name]) => itemsIn(Number(constants.get(name) ?? name)));
  return sources.flatMap(({ file: where, text }) => [
    { where, takes: named(text, /\btake\(world, player, \[\s*{\s*id: (\w+)/g), gives: [] },
    { where, takes: [], gives: named(text, /(?<!advanced.*)\bgive\(world, player, \[\s*{\s*id: (\w+)/g) },
    { where, takes: [], gives: named(text, /{ id: (\d+), percent/g) },
  ]);
}

/** All deals that are open to a player who pays no money. */
export const allDeals = (): Deal[] => [
  ...dealsOfTables(),
  ...dealsOfTasks(),
  ...dealsOfThings(),
  ...dealsOfCode(),
];

/** Ids of all items that a player who starts with nothing can get. */
export function obtainable(deals: readonly Deal[]): Set<number> {
  const items = new Set<number>();
  for (let known = -1; known < items.size; ) {
    known = items.size;
    for (const { takes, gives } of deals)
      if (takes.every((id) => items.has(id))) for (const id of gives) items.add(id);
  }
  return items;
}

const explained = Object.entries(MEANINGS).flatMap(([name, meanings]) =>
  [meanings]
    .flat()
    .flatMap(({ takes, gives }) => `${takes} ${gives}`.split(' ').map((column) => `${name}.${column}`)),
);

/** The cells of all tables, each with the name of its column. */
const cells = [...new Set(readdirSync(fileAt('res/config/xls')).map((file) => file.split('.')[0]))].flatMap(
  (name) =>
    rowsNamed(name)!.flatMap((line) =>
      Object.entries(line).flatMap(([column, cell]) =>
        [cell].flat().map((each) => ({ column: `${name}.${column}`, cell: each as unknown })),
      ),
    ),
);
/** Columns that contain items with amounts. */
const counting = new Set(
  cells
    .filter(({ cell }) => typeof cell === 'object' && itemsIn(cell).length > 0)
    .map(({ column }) => column),
);

/** Columns with items that are neither in `MEANINGS` nor in `NO_DEALS`. */
export const unexplainedColumns = (): string[] =>
  [...counting].filter(
    (column) =>
      column !== 'itemBag.rewards' &&
      !explained.includes(column) &&
      !NO_DEALS.some((other) => other.test(column)),
  );

/** Ids in item columns that belong to no known item. */
export function unknownItems(): string[] {
  const columns = new Set([...counting, ...explained]);
  return cells
    .filter(({ column, cell }) => columns.has(column) && itemsIn(cell).length === 0)
    .flatMap(({ column, cell }) =>
      [typeof cell === 'object' ? Object.values(cell ?? {}) : cell]
        .flat()
        .filter((id) => Number(id) >= LEAST_ID)
        .map((id) => `${column} ${id}`),
    );
}
