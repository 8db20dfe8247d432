/*
 * Builds the personal tab from top to bottom: portrait, nickname, level and experience bar, then
 * rows of facts, a list of three values and a line about the server. Row grounds and titles come
 * from helpers, while the changing texts are separate labels laid over them from the same
 * constants. A row and its label therefore have to move together.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { PANEL } from './panel';
import { ValueRenderUI } from './ValueRenderUI';

/**
 * Anchored at the centre, so the plate, portrait and frame stay concentric although they are 152,
 * 146 and 160 wide.
 */
const HEAD = { x: 116, y: 112, anchorX: 0.5, anchorY: 0.5 } as const;
/**
 * Shared by the bar, its mask and the experience text. The bar lies 3 inside its 336 by 28 back on
 * every side. The mask starts at full size, so the whole bar shows until the mask changes.
 */
const BAR = { width: 330, height: 22 } as const;
/**
 * Titles and values both take this height and alignment, which keeps them on one line.
 */
const ROW = { height: 52, valign: 'middle' } as const;
/**
 * A row is 318 wide, so the left column ends at 354 and the right one starts 12 further on.
 */
const [LEFT, RIGHT] = [36, 366];
/**
 * Rows are 52 high and start 58 apart, which leaves gaps of 6.
 */
const [FIRST, SECOND, THIRD] = [198, 256, 314];
/**
 * Distance from a row's left edge to its value; the title starts at 20, so a long title would run
 * into the value.
 */
const TO_VALUE = 80;

/**
 * The width 648 used for the third row spans both columns: 318 + 12 + 318. When lockedRow gets no
 * width it passes undefined, so the default here still applies. Its wrapper has no position, so
 * the row and the lock both use panel coordinates.
 */
const row = (title: string, x: number, y: number, width = 318) =>
  ({
    type: 'Box',
    props: { x, y },
    child: [ground('cream', { height: ROW.height, width }), words(title, { ...ROW, x: 20, color: INK.soft })],
  }) as const;

/** A row for something that the game does not have yet. */
const lockedRow = (title: string, x: number, y: number, width?: number) =>
  ({
    type: 'Box',
    props: { alpha: 0.5 },
    child: [
      row(title, x, y, width),
      {
        type: 'Image',
        props: { skin: 'commonUI/mcLock.png', x: x + 124, y: y + 7, scaleX: 0.66, scaleY: 0.66 },
      },
    ],
  }) as const;

/**
 * Callers add y as the row's top plus 26, half of the row height.
 */
const ROW_BUTTON = { x: 622, width: 110, height: 44 } as const;

/**
 * btnHomeHot and btnVisit share one place, so only one should show at a time. The nickname field
 * starts as not editable and takes at most 7 characters. The list's three tiles of 208 with gaps
 * of 12 fill 648, as wide as the long row.
 */
export const personTabUI = {
  type: 'View',
  props: PANEL,
  child: [
    { type: 'Image', props: { ...HEAD, skin: 'selfInfo/headPlate.png', width: 152, height: 152 } },
    { type: 'Image', props: { ...HEAD, var: 'imgHead', width: 146, height: 146 } },
    { type: 'Image', props: { ...HEAD, var: 'imgFrame', width: 160, height: 160 } },
    {
      type: 'Image',
      props: { var: 'imgChangeHead', skin: 'selfInfo/change.png', x: 148, y: 142, width: 44, height: 44 },
    },
    ground('inset', { x: 216, y: 46, width: 300, height: 58 }),
    {
      type: 'TextInput',
      props: {
        var: 'txtNick',
        x: 236,
        y: 52,
        width: 266,
        height: 46,
        fontSize: 30,
        color: INK.plain,
        maxChars: 7,
        editable: false,
      },
    },
    {
      type: 'Image',
      props: { var: 'imgChangeNick', skin: 'selfInfo/edit.png', x: 528, y: 46, width: 58, height: 58 },
    },
    words('等级', { x: 222, y: 132, color: INK.soft }),
    label('txtLv', { x: 274, y: 126, fontSize: 32 }),
    { type: 'Image', props: { skin: 'selfInfo/barBack.png', x: 344, y: 129, width: 336, height: 28 } },
    {
      type: 'Image',
      props: { ...BAR, var: 'imgPro', skin: 'selfInfo/bar.png', x: 347, y: 132 },
      child: [{ type: 'Rect', props: { ...BAR, var: 'imgProMask', renderType: 'mask' } }],
    },
    label('txtExp', { ...CENTRED, ...BAR, x: 347, y: 132, fontSize: 20 }),

    row('ID', LEFT, FIRST),
    label('txtId', { ...ROW, x: LEFT + TO_VALUE, y: FIRST }),
    lockedRow('称号', RIGHT, FIRST),
    row('家族', LEFT, SECOND),
    label('txtFamilyName', { ...ROW, x: LEFT + TO_VALUE, y: SECOND }),
    row('成就', RIGHT, SECOND),
    label('txtAchievimentNum', { ...ROW, x: RIGHT + TO_VALUE, y: SECOND }),
    button('btnAchievement', '查看', 'yellow', { ...ROW_BUTTON, y: SECOND + 26 }),
    lockedRow('家园人气', LEFT, THIRD, 648),
    button('btnHomeHot', '未开放', 'grey', { ...ROW_BUTTON, y: THIRD + 26 }),
    button('btnVisit', '拜访', 'green', { ...ROW_BUTTON, y: THIRD + 26 }),

    {
      type: 'List',
      props: { var: 'list', x: LEFT, y: 372, repeatX: 3, spaceX: 12 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ValueRenderUI } }],
    },
    label('txtServerInfo', { ...CENTRED, y: 462, width: PANEL.width, fontSize: 19, color: INK.soft }),
  ],
} as const satisfies ViewDescription;
