/*
 * Lays out the level rewards as one scrolling column beside a picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { ground } from '../../commonUI/windowParts';
import { FRAME, picture } from '../parts';
import { LvRewardRenderUI } from '../render/LvRewardRenderUI';

/**
 * The list is as wide as its row, 676. Four rows with their gaps take 464 of the height of 480, so
 * the top 16 of a fifth row show that there is more below.
 */
export const LvRewardPanelUI = {
  type: 'View',
  props: FRAME,
  child: [
    picture('titleLevel', { x: 36, y: 36, width: 270, height: 60 }),
    ground('inset', { x: 36, y: 96, width: 700, height: 496 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 48,
        y: 104,
        width: 676,
        height: 480,
        repeatX: 1,
        spaceY: 4,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: LvRewardRenderUI } }],
    },
    {
      type: 'Image',
      props: { skin: 'unpack/activity/lvshowImg.png', x: 748, y: 56, width: 296, height: 536 },
    },
    picture('sayLevel', { x: 762, y: 70, width: 268, height: 112 }),
  ],
} as const satisfies ViewDescription;
