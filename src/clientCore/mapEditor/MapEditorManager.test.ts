import { expect, test } from 'vitest';
import { pb } from '#pb';
import { ITEM_OPT } from '#rules/map';
import { MapEditorManager } from './MapEditorManager';

test('each item is sent once, packed ones first, with moves told from new ones', () => {
  const [a, b, c, d] = [10001, 100000002, 100000003, 100000004];
  const editor = MapEditorManager.getInstance();
  editor.setUp();
  const record = (getTime: number, opt: number) => editor.recordOpt(new pb.mapItem({ getTime, opt }));
  record(a, ITEM_OPT.PLACE);
  record(b, ITEM_OPT.PLACE);
  record(c, ITEM_OPT.PLACE);
  record(d, ITEM_OPT.PACK);
  record(b, ITEM_OPT.PACK);
  expect(editor.parseOptInfoArr((getTime) => getTime > a).map(({ getTime, opt }) => [getTime, opt])).toEqual([
    [d, ITEM_OPT.PACK],
    [b, ITEM_OPT.PACK],
    [0, ITEM_OPT.PLACE],
    [c, ITEM_OPT.MOVE],
  ]);
});
