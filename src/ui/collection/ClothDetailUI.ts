import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { itemList } from '../commonUI/items';
import { scrollTrack } from '../commonUI/scrollTrack';
import { INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { arrow, ornament, rewardBox } from './albumParts';
import { ClothPartRenderUI } from './ClothPartRenderUI';

/** One suit: a doll that wears it, its pieces, and its reward. */
export const ClothDetailUI = {
  type: 'Box',
  props: { width: 1156, height: 516 },
  child: [
    ornament('collection/cloth/stage.png', { width: 470, height: 516 }),
    { type: 'Box', props: { var: 'boxDoll', x: 235, y: 342 } },
    arrow('btnPrev', 'left', { x: 46, y: 258 }),
    arrow('btnNext', 'right', { x: 424, y: 258 }),
    label('txtName', { x: 498, y: 2, fontSize: 34 }),
    label('txtDes', { x: 498, y: 48, width: 650, fontSize: 21, leading: 2, wordWrap: true, color: INK.soft }),
    ground('inset', { x: 492, y: 100, width: 664, height: 332 }),
    {
      type: 'List',
      props: {
        var: 'listPart',
        x: 506,
        y: 110,
        width: 608,
        height: 312,
        repeatX: 4,
        spaceX: 8,
        spaceY: 8,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ClothPartRenderUI } }],
    },
    scrollTrack('scrollBg', 'imgScrollBar', { x: 1128, y: 110, height: 312 }),
    button('btnWant', '想要', 'green', { x: 586, y: 480, height: 64 }),
    ornament('collection/cloth/集齐奖励.png', { x: 930, y: 464, width: 116, height: 34 }),
    rewardBox('clipRwd', { x: 1050, y: 428 }),
    {
      type: 'Box',
      props: {
        var: 'boxTips',
        right: 110,
        y: 418,
        width: 280,
        height: 104,
        visible: false,
        mouseEnabled: true,
      },
      child: [
        ground('cream', { left: 0, right: 0, top: 0, bottom: 0 }),
        itemList('listRwd', { x: 14, y: 8 }, 0.6),
        button('btnGet', '领取', 'yellow', { right: 16, y: 52, width: 140, height: 60 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
