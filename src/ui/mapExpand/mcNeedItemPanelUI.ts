/*
 * Describes a row with two lines of text at the left, and a mark and a button at the right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Both texts end at x = 30 + 430 = 460, which keeps them clear of imgOk at 530.
 */
export const mcNeedItemPanelUI = {
  type: 'View',
  props: { width: 666, height: 111 },
  child: [
    ground('cream', { x: 0, y: 0, width: 666, height: 111 }),
    label('txtTitle', { x: 30, y: 22, width: 430, fontSize: 26 }),
    label('txtReq', { x: 30, y: 62, width: 430, fontSize: 24 }),
    { type: 'Image', props: { var: 'imgOk', skin: 'expandUI/enough.png', x: 530, y: 24 } },
    button('btnGo', '前往', 'blue', { x: 558, y: 56 }),
  ],
} as const satisfies ViewDescription;
