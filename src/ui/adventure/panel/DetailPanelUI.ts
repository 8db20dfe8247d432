/*
 * Lays out a dialog with a tall picture on the left and a scrolling column of stage rows on the
 * right. The picture has no skin here, so code has to supply one. Later children are drawn on top,
 * which is why the counter box follows the picture that it covers. The heading ribbon and the
 * closing hint reach beyond the dialog's 580 height on purpose of their y values, -30 and 604.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { countBox, decor } from '../parts';
import { DetailItemUI } from '../render/DetailItemUI';

/**
 * As tall as the inset beside it: both run from y 44 to 546. The picture ends at x 398, which
 * leaves 14 before the inset at 412.
 */
export const HOST_PICTURE = { width: 360, height: 502 } as const;

/** The stages of a chronicle or a trial. A tap beside it closes it. */
export const DetailPanelUI = {
  type: 'Dialog',
  props: { width: 1000, height: 580 },
  child: [
    ground('window', { width: 1000, height: 580 }),
    picture('imgRole', { ...HOST_PICTURE, x: 38, y: 44 }),
    ground('inset', { x: 412, y: 44, width: 554, height: 502 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 424,
        y: 56,
        width: 530,
        height: 478,
        repeatX: 1,
        spaceY: 6,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: DetailItemUI } }],
    },
    countBox('今日剩余次数', { x: 58, y: 476, width: 320 }),
    {
      ...decor('commonUI/ribbon.png', { x: 330, y: -30, width: 340, height: 72 }),
      child: [label('txtHeading', { ...outlined('pink', 28), ...CENTRED, y: 5, width: 340, height: 48 })],
    },
    words('点击空白处关闭', { ...CENTRED, ...outlined('pink', 24), y: 604, width: 1000 }),
  ],
} as const satisfies ViewDescription;
