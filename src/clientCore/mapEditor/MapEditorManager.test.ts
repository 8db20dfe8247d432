import { expect, test } from 'vitest';
import { pb } from '#pb';
import { EDIT_OPT, MapEditorManager } from './MapEditorManager';

test('each item is sent once, packed ones first, with moves told from new ones', () => {
  const [a, b, c, d] = [10001, 100000002, 100000003, 100000004];
  const editor = MapEditorManager.getInstance();
  editor.setUp();
  const record = (getTime: number, opt: number) => editor.recordOpt(new pb.mapItem({ getTime, opt }));
  record(a, EDIT_OPT.ADD);
  record(b, EDIT_OPT.ADD);
  record(c, EDIT_OPT.ADD);
  record(d, EDIT_OPT.PACK);
  record(b, EDIT_OPT.PACK);
  expect(editor.parseOptInfoArr((getTime) => getTime > a).map(({ getTime, opt }) => [getTime, opt])).toEqual([
    [d, EDIT_OPT.PACK],
    [b, EDIT_OPT.PACK],
    [0, EDIT_OPT.ADD],
    [c, EDIT_OPT.MOVE],
  ]);
});
