/*
 * Lays out the badge picker: a large preview on the left, and on the right a list of emblems above
 * a list of boards. Both lists come from choices(), so their cells have the same child names and
 * differ in size and in the direction they run. The preview uses the same badge() helper as the
 * other family screens, which stacks the emblem on its board.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { picture } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { scrollTrack } from '../commonUI/scrollTrack';
import { words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { badge } from '../family/parts';

/**
 * Builds a list of square cells, with the mint ground first so that it lies behind the icon. The
 * icon keeps a margin of 8 on each side: a cell of 156 holds an icon of 140, one of 82 an icon of
 * 66. The name comes after the spread of `place`, so `place` cannot replace it.
 */
const choices = <const Name extends string>(name: Name, size: number, place: Place) =>
  ({
    type: 'List',
    props: { ...place, var: name, selectEnable: true },
    child: [
      {
        type: 'Box',
        props: { renderType: 'render', width: size, height: size },
        child: [
          picture('select', {
            skin: 'commonUI/ground_mint.png',
            sizeGrid: '24,24,24,24',
            width: size,
            height: size,
          }),
          picture('ico', { x: 8, y: 8, width: size - 16, height: size - 16 }),
        ],
      },
    ],
  }) as const;

/** Emblems and boards to choose from. */
export const FamilyBadgeUI = {
  type: 'View',
  props: { width: 980, height: 600 },
  child: [
    ...popupWindow('家族徽章'),
    ground('inset', { x: 44, y: 66, width: 330, height: 410 }),
    words('徽章预览', { x: 44, y: 90, width: 330, align: 'center', fontSize: 26 }),
    ...badge('imgBorad', 209, 284, 220),
    words('徽章样式', { x: 414, y: 66, fontSize: 26 }),
    ground('inset', { x: 406, y: 102, width: 530, height: 236 }),
    choices('badgeList', 156, {
      x: 418,
      y: 112,
      width: 492,
      height: 216,
      repeatX: 3,
      spaceX: 8,
      spaceY: 4,
      vScrollBarSkin: '',
    }),
    scrollTrack('imgTrack', 'imgBar', { x: 912, y: 116, height: 208 }),
    words('底图颜色', { x: 414, y: 352, fontSize: 26 }),
    choices('boardList', 82, {
      x: 406,
      y: 392,
      width: 532,
      height: 82,
      repeatY: 1,
      spaceX: 7,
      hScrollBarSkin: '',
    }),
    button('btnCancel', '取消', 'pink', { x: 370, y: 530 }),
    button('btnSure', '确定', 'green', { x: 610, y: 530 }),
  ],
} as const satisfies ViewDescription;
