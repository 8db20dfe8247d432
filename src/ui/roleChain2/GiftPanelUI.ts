/*
 * Lays out a gift panel with two alternative contents on the same paper. boxGift holds a heart, a
 * line of text under it and a sideways list of gifts; boxTask holds a notice that a task must be
 * done first. Both put their title in the same place, so one has to be hidden when the other is
 * shown, and the layout starts with boxTask hidden. The close button comes last, which keeps it
 * above whichever box is visible.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, outlined, words } from '../commonUI/text';
import { closeButton, ground, paper } from '../commonUI/windowParts';
import { HeartUI } from './HeartUI';

/**
 * The size of a gift cell, used for the cell, its ground and the width of its centred texts. The
 * list is as high as one cell. With gaps of 6, three cells take 3 * 132 + 2 * 6 = 408 of its 438,
 * so a strip of the fourth shows that there is more to scroll to. A change of height here needs
 * the same change in the list.
 */
const GIFT = { width: 132, height: 166 } as const;

/**
 * txtEmpty lies in the list's area and starts visible, so it has to be hidden when there are gifts
 * to show.
 */
export const GiftPanelUI = {
  type: 'View',
  props: { width: 640, height: 240 },
  child: [
    paper,
    {
      type: 'Box',
      props: { var: 'boxGift' },
      child: [
        words('赠礼', { ...outlined('pink', 30), ...CENTRED, x: 26, y: 30, width: 140 }),
        { type: 'Box', props: { var: 'spFavor', x: 48, y: 80, runtime: HeartUI } },
        label('txtExp', { ...CENTRED, x: 22, y: 172, width: 148, fontSize: 20 }),
        label('txtEmpty', { ...CENTRED, text: '还没有礼物，去Fayen商城看看吧', x: 174, y: 106, width: 438 }),
        {
          type: 'List',
          props: {
            var: 'list',
            x: 174,
            y: 38,
            width: 438,
            height: 166,
            repeatY: 1,
            spaceX: 6,
            hScrollBarSkin: '',
          },
          child: [
            {
              type: 'Box',
              props: { ...GIFT, renderType: 'render' },
              child: [
                ground('rose', GIFT),
                { type: 'Image', props: { var: 'img', x: 22, y: 10, width: 88, height: 88 } },
                label('txtName', { ...CENTRED, y: 104, width: GIFT.width, fontSize: 20 }),
                label('txtNum', { ...CENTRED, y: 130, width: GIFT.width, fontSize: 20, color: INK.soft }),
              ],
            },
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxTask', visible: false },
      child: [
        words('好感任务', { ...outlined('pink', 30), ...CENTRED, x: 26, y: 30, width: 140 }),
        { type: 'Image', props: { skin: 'commonUI/story.png', x: 46, y: 88 } },
        ground('rose', { x: 174, y: 38, width: 438, height: 166 }),
        words('精灵有件心事想告诉你', { fontSize: 26, x: 200, y: 62 }),
        words('完成好感任务后，才能继续赠礼', { color: INK.soft, x: 200, y: 102 }),
        button('btnTask', '进行中', 'grey', { x: 526, y: 166, width: 140, height: 54, disabled: true }),
      ],
    },
    closeButton,
  ],
} as const satisfies ViewDescription;
