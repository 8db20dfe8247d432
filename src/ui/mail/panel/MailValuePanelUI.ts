/*
 * Lays out the window of a single mail, with its title and text on paper and its reward below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { CENTRED, label } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The paper takes the props of a ground and adds a var to them. A long text wraps at 710 and grows
 * downwards inside the panel, which stays 188 high. The reward parts share one box, so they can be
 * hidden together; it has no x or y, so they use the window's coordinates.
 */
export const MailValuePanelUI = {
  type: 'View',
  props: { width: 862, height: 601 },
  child: [
    ...popupWindow('来信'),
    {
      type: 'Image',
      props: { ...ground('paper', { x: 40, y: 56, width: 782, height: 270 }).props, var: 'imgPaper' },
    },
    label('txTitle', { ...CENTRED, x: 40, y: 74, width: 782, fontSize: 28, bold: true }),
    {
      type: 'Panel',
      props: { var: 'boxValue', x: 76, y: 120, width: 710, height: 188, vScrollBarSkin: '' },
      child: [label('txValue', { width: 710, wordWrap: true, leading: 9 })],
    },
    {
      type: 'Box',
      props: { var: 'boxReward' },
      child: [
        ground('inset', { x: 40, y: 330, width: 782, height: 166 }),
        itemList('list', { y: 340, height: 172, hScrollBarSkin: '' }, 0.85),
        button('btnGet', '领取', 'yellow', { x: 431, y: 536 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
