/*
 * Describes a dialog whose scrolling list repeats one row per attribute bonus: icon, name, value,
 * an up arrow and the amount added. The named nodes hold no data here; the code that opens the
 * dialog fills them. The list lies 10 inside the inset on each side.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { picture } from '../commonUI/nodes';
import { INK, label } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { ornament } from './albumParts';

/**
 * Shared by the list's width, the cell and its paper, so they stay equal. With `spaceY` 8 a row
 * takes 64, so a height of 230 shows three rows and part of a fourth.
 */
const ROW = { width: 448, height: 56 } as const;
/**
 * Each label is as tall as the row, and `valign` centres its text, so a label needs no `y`.
 */
const IN_ROW = { height: ROW.height, valign: 'middle', fontSize: 24 } as const;

/** The bonuses that collected sets give to the attributes of the player's own figure. */
export const RoleRewardPanelUI = {
  type: 'Dialog',
  props: { width: 540, height: 430 },
  child: [
    ...popupWindow('获得奖励'),
    ground('inset', { x: 36, y: 60, width: 468, height: 250 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 46,
        y: 70,
        width: ROW.width,
        height: 230,
        repeatX: 1,
        spaceY: 8,
        vScrollBarSkin: '',
      },
      child: [
        {
          type: 'Box',
          props: { ...ROW, renderType: 'render' },
          child: [
            ground('paper', ROW),
            picture('imgIcon', { x: 20, y: 9, width: 38, height: 38 }),
            label('txtName', { ...IN_ROW, x: 70 }),
            label('txtValue', { ...IN_ROW, x: 140, width: 120, align: 'right' }),
            ornament('collection/role/up.png', { x: 286, y: 11, width: 32, height: 34 }),
            label('txtAdd', { ...IN_ROW, x: 338, color: INK.good }),
          ],
        },
      ],
    },
    button('btnSure', '确定', 'green', { x: 270, y: 360 }),
  ],
} as const satisfies ViewDescription;
