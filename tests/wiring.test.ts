// Checks that names match between client, server and tables: each request has a handler, each event is sent, and so on.
// The compiler checks the names of screens that code opens.
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { loadFeatures } from '#server/core/loadFeatures';
import { row, rowsNamed, tableRows } from '#server/core/tables';
import { redPoints } from '#server/redPoint';
import { isKindKnown } from '#server/task';

const fileAt = (path: string) => new URL(`../${path}`, import.meta.url);

function sourceOf(folder: string): string {
  return readdirSync(fileAt(folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test)\.ts$/.test(file))
    .map((file) => readFileSync(fileAt(`${folder}/${file}`), 'utf8'))
    .join('\n');
}

const client = sourceOf('src');
const server = sourceOf('server');

/**
 * Returns all matches of the pattern's first group. Without any, the code has changed and the pattern is out of date.
 */
function found(source: string, pattern: RegExp): string[] {
  const names = [...new Set([...source.matchAll(pattern)].map(([, name]) => name))];
  expect(names, String(pattern)).not.toEqual([]);
  return names;
}

const without = (names: string[], ...others: string[][]) =>
  names.filter((name) => !others.flat().includes(name)).sort();

const requests = () => found(client, /\bpb\.cs_(\w+)/g);

test('every request of the client is answered', async () => {
  const answered = (await loadFeatures()).flatMap(({ handlers, entry }) =>
    Object.keys({ ...handlers, ...entry }),
  );
  expect(without(requests(), answered)).toEqual([]);
});

test('the server sends every message that the client listens to', () => {
  /** Messages from operators of the game. Only the control API for tests sends them. */
  const operators = ['gm_notify_user', 'notify_error', 'user_akick_status', 'user_shutup_status'];
  const heard = found(client, /\(\s*pb\.sc_(\w+),/g);
  expect(without(heard, found(server, /new pb\.sc_(\w+)/g), requests())).toEqual(operators);
});

test('the server can set the red point of every button, and the table littleRed has it', async () => {
  await loadFeatures();
  /** The red point for party invitations, which do not exist. */
  const neverLit = ['4503'];
  const shown = found(client, /\bredPoint: '([\d,]+)'/g).flatMap((ids) => ids.split(','));
  const lit = redPoints().map(String);
  const asked = tableRows('littleRed').map(({ id }) => String(id));
  expect(without([...new Set(shown)], lit), 'not set by the `redPoint` of any feature').toEqual(neverLit);
  expect(without(lit, asked), 'not in littleRed').toEqual([]);
});

test('the `sysOpen` of every button is a row of systemTable', () => {
  const rows = tableRows('systemTable').map(({ id }) => String(id));
  expect(without(found(client, /\bsysOpen: (\d+)/g), rows)).toEqual([]);
});

test('the server knows every kind of task condition', async () => {
  await loadFeatures();
  const kinds = new Set(tableRows('taskData').map((task) => task.task_condition.v1));
  const advice =
    'count an action for it in COUNTED of server/task.ts, or say in its feature how to `measure` it';
  expect(
    [...kinds].filter((kind) => !isKindKnown(kind)),
    advice,
  ).toEqual([]);
});

test('every event with a listener is sent by some code', () => {
  const constants = new Map(
    [...client.matchAll(/\b([A-Z][A-Z\d_]+)(?::| =) '(\w+)'/g)].map(([, name, value]) => [name, value]),
  );
  const eventsAfter = (call: RegExp) =>
    found(client, new RegExp(String.raw`(?:${call.source})\s*(?:\w+\.)?('\w+'|[A-Z][A-Z\d_]+\b)`, 'g')).map(
      (name) => constants.get(name) ?? name.replaceAll("'", ''),
    );
  const heard = eventsAfter(
    /\bonEvent\(|\bnextEvent\(|\son\(|EventManager\.on(?:ce)?\(|\(\w+, EventManager,/,
  );
  const [nativeEvents] = found(client, /type NativeEvent =([^;]+);/g);
  expect(without(heard, eventsAfter(/EventManager\.event\(/), found(nativeEvents, /'(\w+)'/g))).toEqual([]);
});

test('the client has every name that the guide points at or waits for', () => {
  /** Steps whose target is set by code in `GuideStepControl`, not by a name. */
  const ownCode = ['alert', 'codeControl', 'joyStick', 'mapExpand', 'specialHandler'];
  const names = tableRows('newPlayerGuide').flatMap((step) => [
    step.moduleName,
    step.showMaskBehavior,
    step.operationBehavior,
  ]);
  const missing = [...new Set(names)].filter((name) => name && !client.includes(`'${name}'`));
  expect(without(missing)).toEqual(ownCode);
});

function hasScreen(moduleId: number): boolean {
  const [namespace, screen] = (row('moduleOpen', moduleId)?.name ?? '').split('.');
  const index = fileAt(`src/modules/${namespace}/index.ts`);
  return (
    existsSync(index) && new RegExp(String.raw`export {[^}]*\b${screen}\b`).test(readFileSync(index, 'utf8'))
  );
}

test('every row of moduleOpen names a screen', () => {
  /**
   * Rows without a screen: the family's badges, which open under another name, and the rebate pack, which never opens.
   */
  const leadNowhere = [41, 67];
  const ids: number[] = tableRows('moduleOpen').map(({ id }) => id);
  expect(ids.filter((id) => !hasScreen(id))).toEqual(leadNowhere);
});

/** Other texts that may lead to a page, by the name of the page in `moduleOpen`. */
const ALSO_CALLED: Record<string, RegExp> = {
  仓库: /^出售材料$/,
  充值与VIP: /^灵豆商店$/,
  家族: /^裁缝小屋$/,
  活动抽奖: /^星夜祈愿$/,
  生产: /^种植|制作$/,
  羁绊: /^赠送礼物$/,
  Fayen商城: /^商城$/,
  'Fayen驿站（快递）': /^精灵驿站$/,
  Mossel: /^花宠/,
};

test('every link that shows where to get an item opens the page that its text names', () => {
  const tables = new Set(readdirSync(fileAt('res/config/xls')).map((name) => name.split('.')[0]));
  const ways: string[] = [...tables].flatMap((name) =>
    rowsNamed(name)!.flatMap(({ channelType = [] }) => channelType as string | string[]),
  );
  const lost = [...new Set(ways)].filter((way) => {
    const [words, moduleId] = way.split('/');
    // Without an id, there is only a text and no button.
    if (!moduleId) return false;
    const { desc = '' } = row('moduleOpen', Number(moduleId)) ?? {};
    return !hasScreen(Number(moduleId)) || !(words.includes(desc) || ALSO_CALLED[desc]?.test(words));
  });
  const advice = 'name the row of moduleOpen that opens that page, or give it one';
  expect(lost, advice).toEqual([]);
});

test('all tasks of one kind lead to the same page', () => {
  /** Players can reach a level on any page. */
  const LEVEL = 1000;
  /**
   * Harvests of flowers and of workshops are one kind of task. For these, a target below the first item id tells which.
   */
  const FIRST_ITEM = 101;
  const pages = new Map<string, Set<number>>();
  for (const { task_condition, system_interface } of tableRows('taskData')) {
    const { v1: kind, v2: target } = task_condition;
    if (system_interface === 0 || kind === LEVEL) continue;
    expect(hasScreen(system_interface), String(system_interface)).toBe(true);
    const isHarvest = [1804, 1809].includes(kind) && target < FIRST_ITEM;
    const name = isHarvest ? `${kind} of ${target}` : String(kind);
    pages.set(name, (pages.get(name) ?? new Set()).add(system_interface));
  }
  expect([...pages].filter(([, { size }]) => size > 1)).toEqual([]);
});
