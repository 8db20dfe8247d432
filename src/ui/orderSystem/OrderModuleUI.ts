/*
 * Lays out the order board on the left and a paper side panel on the right. boxTasks and boxSide
 * are empty holders to be filled at run time. The two notes lie over the area of boxSide and start
 * hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, stepButton } from '../commonUI/controls';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** The note beside the board while it has no order to show. */
const NOTE = { x: 728, y: 150, width: 460, height: 260 } as const;
/**
 * Starts 20 below the sign, which is 130 high, and ends at 260, the height of the note.
 */
const NOTE_TEXT = { ...CENTRED, y: 150, width: 460, height: 110, fontSize: 26, leading: 14 } as const;
/**
 * The fixed size and centerX give both notes the same heading, whatever the size of the picture.
 */
const noteSign = (skin: string) =>
  ({ type: 'Image', props: { skin, centerX: 0, width: 130, height: 130 } }) as const;

/**
 * refreshThreeStar starts with alpha 0 and also invisible, so both must change before it is seen.
 * It spans the board's width of 712 and ignores the mouse, so the orders below it can still be
 * tapped.
 */
export const OrderModuleUI = {
  type: 'View',
  props: { width: 1188, height: 580 },
  child: [
    ground('inset', { x: 0, y: 0, width: 712, height: 506 }),
    { type: 'Box', props: { var: 'boxTasks' } },
    words('今日交付', { x: 14, y: 528, fontSize: 24 }),
    label('countText', { ...CENTRED, x: 116, y: 522, width: 100, height: 38, fontSize: 26 }),
    stepButton('addCount', 'add', { x: 250, y: 544 }),
    button('refreshAll', '全部刷新', 'blue', { x: 618, y: 546, height: 62, sound: 'sure' }),
    ground('paper', { x: 728, y: 0, width: 460, height: 576 }),
    { type: 'Box', props: { var: 'boxSide', x: 728, y: 6 } },
    {
      type: 'Box',
      props: { ...NOTE, var: 'enough', visible: false },
      child: [noteSign('orderSystem/rest.png'), label('txtEnough', NOTE_TEXT)],
    },
    {
      type: 'Box',
      props: { ...NOTE, var: 'havenot', visible: false },
      child: [noteSign('orderSystem/none.png'), words('暂时没有订单', NOTE_TEXT)],
    },
    label('refreshThreeStar', {
      ...outlined('yellow', 44),
      ...CENTRED,
      text: '三星订单来啦！',
      width: 712,
      height: 60,
      alpha: 0,
      visible: false,
      mouseEnabled: false,
    }),
  ],
} as const satisfies ViewDescription;
