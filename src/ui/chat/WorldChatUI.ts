/*
 * Describes the dialog for a message to all servers: a text area, a character count, the cost and
 * a send button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Input stops at 40 characters, so a count shown in txCnt should use the same limit. txCnt ends at
 * 666, level with the text area. The cost reads 1 until code sets it.
 */
export const WorldChatUI = {
  type: 'Dialog',
  props: { width: 736, height: 478 },
  child: [
    ...popupWindow('全服消息'),
    words('所有花园主人都能看到这条消息哦', { ...CENTRED, y: 66, width: 736, color: INK.soft }),
    ground('inset', { x: 48, y: 108, width: 640, height: 220 }),
    {
      type: 'TextArea',
      props: {
        var: 'inputChat',
        x: 70,
        y: 126,
        width: 596,
        height: 160,
        fontSize: 26,
        maxChars: 40,
        prompt: '点击输入...',
        promptColor: INK.soft,
      },
    },
    label('txCnt', { x: 546, y: 290, width: 120, align: 'right' }),
    words('消耗:', { x: 60, y: 380, fontSize: 26 }),
    { type: 'Image', props: { var: 'imgFlower', x: 128, y: 368, width: 50, height: 50 } },
    label('txCost', { x: 186, y: 380, fontSize: 26, text: '1' }),
    button('btnSend', '发送', 'green', { x: 368, y: 396 }),
  ],
} as const satisfies ViewDescription;
