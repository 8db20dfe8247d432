/*
 * Checks how files are loaded, how tables keep their rows and how paths are built, with a replaced
 * `fetch` in place of a server. Each test that needs files passes a record of path and content to
 * `mockFiles`, and afterwards the real `fetch` comes back. Loaded content is not reset between
 * tests, so they use different paths and tables.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as xls from '../xls/xls';
import { LoadScript, setScripts } from './LoadScript';
import * as pathConfig from './pathConfig';
import * as res from './res';

/**
 * Contents are sent as JSON text, so a file that is read as text keeps its quotes: 'c' arrives as
 * '"c"'. A path that is not in the record gets a 404.
 */
function mockFiles(files: Record<string, unknown>) {
  return vi.spyOn(window, 'fetch').mockImplementation(async (url) => {
    const path = String(url).replace('/files/', '');
    return path in files ? new Response(JSON.stringify(files[path])) : new Response(null, { status: 404 });
  });
}

afterEach(() => {
  vi.restoreAllMocks();
});

test('reads files as their extensions say, also those in a list', async () => {
  const fetched = mockFiles({
    'list.json': ['a.json', 'b.sk', 'c.txt'],
    'a.json': [1],
    'b.sk': {},
    'c.txt': 'c',
    plain: 1,
    'd.json': 2,
  });
  // Empty lists and empty paths are filtered out before a request is made.
  await res.load([]);
  await res.load('');
  expect(fetched).not.toHaveBeenCalled();
  await res.loadByJson('list.json');
  expect(['a.json', 'b.sk', 'c.txt', 'gone.json'].map(res.get)).toEqual([[1], {}, '"c"', null]);
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  await res.load('plain');
  expect(res.get('plain')).toBe('1');
  expect(warn).toHaveBeenCalledWith('Not recognize the resources suffix', 'plain');
  // With `cache` off, the file is fetched but not kept, so `get` returns null.
  await res.load('d.json', 'json', false);
  expect(res.get('d.json')).toBe(null);
});

test('keeps the rows of a table in the order of the file, even with numbers as keys', async () => {
  const tips = [
    { tipId: 30, text: 'a' },
    { tipId: 4, text: 'b' },
    { tipId: 'x', text: 'c' },
    { tipId: '30', text: 'd' },
  ];
  // 30 and '30' are the same key: the last row replaces the first but keeps its place. A plain
  // object would list 4 before 30.
  mockFiles({ [pathConfig.getXlsJsonPath('suits')]: tips, [pathConfig.getXlsJsonPath('npcBase')]: [] });
  expect(xls.get('suits')).toBe(null);
  await Promise.all([xls.load('suits'), xls.load('npcBase')]);
  const index = xls.get('suits');
  expect(index.getValues()).toEqual([tips[3], tips[1], tips[2]]);
  expect(index.get(4)).toBe(index.get('4'));
  expect(xls.get('suits')).toBe(index);
  expect(xls.get('npcBase').length).toBe(0);
});

test('builds paths that depend on levels, types or tables', async () => {
  mockFiles({
    [pathConfig.getXlsJsonPath('chatType')]: [{ chatId: 58, f_chatPic: 10001, m_chatPic: 20001 }],
  });
  // The chat paths read this table, so it has to be loaded first. A first argument of 1 picks
  // `f_chatPic`, 2 picks `m_chatPic`, and an id without a row, such as 59, gives an empty path.
  await xls.load('chatType');
  expect([
    pathConfig.getBuildingPath(7, 9),
    pathConfig.getBuildingPath(7),
    pathConfig.getSkillIcon(1620000),
    pathConfig.getSkillIcon(1620001),
    pathConfig.getNoticeImg(''),
    pathConfig.getPetAnimate(0, 2),
    pathConfig.getPetAnimate(2, 9),
    pathConfig.getChatEmoji(1, 58),
    pathConfig.getChatBubble(2, 58),
    pathConfig.getChatBubble(2, 59),
    ...[0, 1, 4].map((step) => pathConfig.getBadgeIcon(3, step).bg),
  ]).toEqual([
    'res/itemUI/building/7/5.png',
    'res/itemUI/building/7/1.png',
    'res/battle/skillIcon/1620000.png',
    'res/itemIcon/pray/1620001.png',
    '',
    'res/animate/pet/mossel2.sk',
    'res/animate/pet/mossel5.sk',
    'res/chat/emoji/10001.png',
    'res/chat/bubbles/20001.png',
    '',
    'res/collection/badge/lv1.png',
    'res/collection/badge/lv1.png',
    'res/collection/badge/lv3.png',
  ]);
});

test('loading a missing script fails', async () => {
  setScripts({ bag: async () => ({ BagModule: 1 }) });
  expect(await LoadScript('bag')).toEqual({ BagModule: 1 });
  await expect(LoadScript('gone')).rejects.toThrow('nothing loaded');
});
