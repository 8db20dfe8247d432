/*
 * Takes one player through opening two areas in sequence, using `MapExpand` without `setUp`, so no
 * pictures or buttons exist. The order matters, since each opened area changes what the next
 * request may open.
 */
import { expect, test } from 'vitest';
import * as xls from '#core/xls/xls';
import { control, enterAs } from '../../../tests/inPage';
import { MapExpand } from './MapExpand';

test('an area can be opened once its tasks are done, and makes the next areas available', async () => {
  const uid = 5951;
  await enterAs(uid);
  await xls.load('extensionBase');
  const expansion = new MapExpand(1, []);
  expect(expansion.expandable).toEqual([105]);
  // The refusal leaves the list of open areas unchanged, so 105 is still offered.
  await expect(expansion.reqSrvMapExpand(105)).rejects.toMatchObject({ id: 1208002 });
  expect(expansion.getRandomExpandId()).toBe(105);

  const done = Object.fromEntries(Array.from({ length: 7 }, (_, index) => [5001 + index, true]));
  await control('player', { uid, tasks: { done } });
  await expect(expansion.reqSrvMapExpand(201)).rejects.toMatchObject({ id: 1102003 });
  await expansion.reqSrvMapExpand(105);
  expect(expansion.findNextCanExpandArea(201)).toEqual([202, 304, 101, 106]);
  const box = await expansion.reqSrvMapExpand(201);
  expect(box.map((item) => item.id)).toContain(9900002);
  // This second instance has its own list without 201, so it asks again for an opened area and
  // gets no items.
  expect(await new MapExpand(1, [105]).reqSrvMapExpand(201)).toEqual([]);
  expect(expansion.expandable).toEqual([202, 304, 101, 106]);
});
