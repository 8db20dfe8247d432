import { expect, test } from 'vitest';
import { Events } from '#engine/Events';
import { Panel } from '#engine/Panel';
import { CLOTH_GROUPS, DAPEI } from './clothTabs';
import { SellTabControl } from './SellTabControl';

const [CLOTHES, FACE, JEWELLERY] = CLOTH_GROUPS.map(([parent]) => parent);
const [SKIRT, HAIR, EYEBROW, HAND_TOOL] = [12, 4, 102, 1];

test.each([
  ['nothing', [], [SKIRT], [CLOTHES]],
  ['the open group', [CLOTHES], [SKIRT], []],
  ['the open group twice', [CLOTHES, CLOTHES], [SKIRT, HAIR], [CLOTHES]],
  ['another group', [JEWELLERY], [SKIRT, HAND_TOOL], [JEWELLERY]],
  ['a plain tab twice and a group', [DAPEI, DAPEI, FACE], [SKIRT, DAPEI, EYEBROW], [CLOTHES, FACE]],
])('tapping %s', (_, taps, expected, open) => {
  const box = new Panel().size(173, 600);
  const selections: number[] = [];
  const tabs = new SellTabControl(box, [...CLOTH_GROUPS, [DAPEI, []]], SKIRT, '', (kind) =>
    selections.push(kind),
  );
  for (const parent of taps) tabs.getClothListCell(parent)!.event(Events.CLICK);
  expect(selections).toEqual(expected);
  expect([CLOTHES, FACE, JEWELLERY].filter((group) => box.getChildByName(`under${group}`)!.visible)).toEqual(
    open,
  );
  box.dispose();
});
