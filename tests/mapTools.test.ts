/*
 * Works two developer tools by mouse and keyboard and compares what they print or download with
 * the server's tables and files. Each test enters through developer, which binds the debug keys
 * that open the tools. Gestures go through drag, which takes stage coordinates and turns them into
 * page coordinates. Listeners for console lines and downloads are set before the tap that causes
 * the output.
 */
import { readFile } from 'node:fs/promises';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { row } from '#server/core/tables';
import type { GridFile } from '../src/modules/mapDrawLine/gridFile';
import type { Player } from './Player';
import { Playground } from './Playground';

let playground: Playground;
beforeAll(async () => {
  playground = await Playground.open();
});
afterAll(() => playground.close());

async function developer(uid: number): Promise<Player> {
  const player = await playground.enter(uid);
  await player.page.evaluate(() => window.game.bindDebugKeys());
  return player;
}

type Point = [x: number, y: number];

/** Drags from the first point of the stage to the last. Waits until the node at the first point takes taps. */
async function drag({ page }: Player, ...points: Point[]): Promise<void> {
  // A single point makes a plain click: the button goes down and up at the same place. Later
  // points only move the mouse while the button is held.
  for (const [index, point] of points.entries()) {
    const { x, y } = await page.evaluate((each) => window.game.stage.toPage(...each), point);
    await page.mouse.move(x, y);
    if (index > 0) continue;
    await page.waitForFunction((place) => window.game.takesTap(place), { x, y });
    await page.mouse.down();
  }
  await page.mouse.up();
}

test('the footprint tool prints the marks and the places of the plain and the mirrored picture', async () => {
  const TOOL = 'mapItemsEdit.MapItemsEditModule';
  const player = await developer(1001);
  const { offsetPos, reverseOffsetPos, blockPosArr } = row('manageBuildingId', 300001)!;
  // Joins the marks in the format that the tool prints: marks 1/2 and 3/4 become "1/2;3/4".
  const stored = blockPosArr.map(({ v1, v2 }: { v1: number; v2: number }) => `${v1}/${v2}`).join(';');
  const printed: string[] = [];
  // Must listen before the first save. Other console lines are dropped, and the order of the rest
  // is kept for the final comparison.
  player.page.on(
    'console',
    (line) => /^(翻转位置|位置|占位信息)：/.test(line.text()) && printed.push(line.text()),
  );
  const tap = async (...names: string[]) => {
    for (const name of names) await player.tap(`${TOOL}.${name}`);
  };

  await player.page.keyboard.press('Shift+D');
  await player.write(`${TOOL}.txtInputID`, '300001');
  await tap('btnChange', 'btnReverse');
  await player.settle();
  // A click at x 667 + 156 = 823. It adds the mark 0/-4, which is expected after the stored ones.
  await drag(player, [667 + 4 * 39, 375]);
  await tap('btnEdit');
  // Moves the picture by 10 and -6 while it is mirrored, so only the mirrored place differs from
  // the table.
  await drag(player, [667, 350], [677, 344]);
  await tap('btnSave', 'btnReverse', 'btnChange', 'btnSave', 'btnClose');
  await player.waitForModules();
  expect(printed).toEqual([
    `翻转位置：${reverseOffsetPos.x + 10}/${reverseOffsetPos.y - 6}`,
    `位置：${offsetPos.x}/${offsetPos.y}`,
    `占位信息：${stored};0/-4`,
  ]);
});

test('the grid tool saves the cell that was painted, and a picture of the whole map', async () => {
  const TOOL = 'mapDrawLine.MapDrawLineModule';
  const player = await developer(1002);
  const { page } = player;
  const file = async (path: string) => (await fetch(new URL(`/files/res/${path}`, page.url()))).json();
  // Two files are downloaded by one save, so each wait picks its own by name.
  const download = async (name: string) =>
    readFile(await (await page.waitForEvent('download', (each) => each.suggestedFilename() === name)).path());

  await page.keyboard.press('Shift+S');
  await player.tap(`${TOOL}.mapList[0]`);
  await player.waitFor(`${TOOL}.mcTypeCon`);
  await player.tap(`${TOOL}.txtInputType`);
  await page.keyboard.press('Control+A');
  await page.keyboard.type('-5');
  // A press without a move paints nothing.
  await drag(player, [700, 500]);
  // Each key is held during its drag and released before the next. 500 to 461 is 39, the width of
  // one column.
  for (const key of ['Control', 'Space']) {
    await page.keyboard.down(key);
    await drag(player, [500, 400], [461, 400]);
    await page.keyboard.up(key);
  }
  // The surface has moved one column to the left.
  await drag(player, [300, 300], [39 * 9 + 26, 45 * 6 + 22]);
  // Both waits start before the tap, because an event that has already fired would not be seen.
  const saved = Promise.all([download('mapGrid.json'), download('map.png')]);
  await player.tap(`${TOOL}.btnSave`);

  const [grids, picture] = await saved;
  const [[home, ...others], [oldHome, ...oldOthers]]: GridFile[] = [
    JSON.parse(String(grids)),
    await file('json/mapGrid.json'),
  ];
  // Lists only cells that differ from the served file. A cell that the old grid does not have
  // counts as 0, so an enlarged grid adds nothing by itself.
  const painted = home.gridInfo.flatMap((codes, row) =>
    codes.flatMap((code, col) => (code === (oldHome.gridInfo[row]?.[col] ?? 0) ? [] : [{ row, col, code }])),
  );
  // The drag ended at x 377 and y 292. 377 / 39 gives column 9, plus the one the surface moved is
  // 10; 292 / 45 gives row 6.
  expect(painted).toEqual([{ row: 6, col: 10, code: -5 }]);
  expect(others).toEqual(oldOthers);
  // A PNG file holds its width at byte 16 and its height at byte 20, both big-endian.
  expect([picture.readUInt32BE(16), picture.readUInt32BE(20)]).toEqual(
    (await file('map/map_1/data.json')).size,
  );

  // The panel closed after saving. A tap on its edge opens it again.
  await player.settle();
  await drag(player, [900, 12]);
  await player.tap(`${TOOL}.mcShowMapExpand`);
  await drag(player, [540, 120], [560, 120]);
  await player.waitForText(`${TOOL}.mcOperateCon.markers.304.txtPosX`, /^x:553$/);
});
