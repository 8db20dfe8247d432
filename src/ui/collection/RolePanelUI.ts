/*
 * Lays out the page of character sets: a large picture, a side panel with title, progress and
 * reward, and a row of `CgIconRenderUI` cells to choose from. The picture's box keeps its full
 * size of 1750 by 750 and is scaled by 0.55 to about 962 by 412, which fits the paper of 986 by
 * 436. The row is 800 wide and so shows four cells of 200.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { albumPage, arrow, ornament, PAGE, progressBar, rewardBox } from './albumParts';
import { CgIconRenderUI } from './CgIconRenderUI';

/**
 * Spans the side panel, so its texts are centred on it. It is spread first to let a text override
 * it: the title takes x 1106 and width 142, which leaves 12 free on both sides.
 */
const SIDE = { ...CENTRED, x: 1094, width: 166 } as const;

/** The sets of characters, each with the picture that they share. */
export const RolePanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('角色'),
    ground('paper', { x: 100, y: 120, width: 986, height: 436 }),
    {
      type: 'Box',
      props: { var: 'boxImgCon', x: 112, y: 131, width: 1750, height: 750, scaleX: 0.55, scaleY: 0.55 },
    },
    ornament('collection/role/tape.png', { x: 84, y: 146, width: 110, height: 32, rotation: -28 }),
    ornament('collection/role/tape.png', { x: 984, y: 548, width: 110, height: 32, rotation: -28 }),
    ground('rose', { x: 1094, y: 120, width: 166, height: 436 }),
    label('txtTitle', {
      ...SIDE,
      x: 1106,
      y: 144,
      width: 142,
      height: 110,
      fontSize: 30,
      leading: 8,
      wordWrap: true,
    }),
    words('收集进度:', { ...SIDE, y: 286, height: 30 }),
    ...progressBar('imgBar', 'imgMask', { x: 1121, y: 326, width: 112 }),
    label('txtProgress', { ...SIDE, y: 326, height: 22, fontSize: 20 }),
    rewardBox('btnRwd', { x: 1129, y: 402 }),
    words('属性奖励', { ...SIDE, y: 498, height: 30, fontSize: 20 }),
    arrow('btnPre', 'left', { x: 220, y: 640 }),
    arrow('btnNext', 'right', { x: 1144, y: 640 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 282,
        y: 560,
        width: 800,
        height: 150,
        repeatY: 1,
        hScrollBarSkin: '',
        selectEnable: true,
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: CgIconRenderUI } }],
    },
  ],
} as const satisfies ViewDescription;
