/*
 * Describes the chat window: five channel tabs on top, messages in the middle and an input bar at
 * the bottom. spView and chatPanel start at the same height, the first as an empty holder for
 * other content. The input bar lives in boxBase, so it can be hidden or moved as one. txEmpty and
 * boxNewMessage start hidden until code shows them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { CENTRED, INK, label } from '../commonUI/text';
import { closeButtonAt, ground } from '../commonUI/windowParts';

/**
 * Tabs are 112 wide and 114 apart, which leaves a gap of 2. Place 4 starts at 22 + 456 = 478 and
 * ends at 590, within the window's 614.
 */
const tabPlace = (place: number) => ({ x: 22 + place * 114, y: 8, width: 112 });

/**
 * In boxBase, boxFlower overlaps btnSend and neither starts hidden, so code decides which is seen.
 * imgChat takes over the props of a ground to add a var, which lets code reach that background.
 */
export const ChatMainUI = {
  type: 'View',
  props: { width: 642, height: 754 },
  child: [
    tab('tab1', '全服', tabPlace(0)),
    tab('tab2', '本服', tabPlace(1)),
    tab('tab3', '家族', tabPlace(2)),
    tab('tab4', '私聊 ', tabPlace(3)),
    tab('tab5', '系统', tabPlace(4)),
    ground('window', { y: 58, width: 614, height: 696 }),
    { type: 'Box', props: { var: 'spView', x: 16, y: 80 } },
    label('txEmpty', { ...CENTRED, y: 180, wordWrap: true, color: INK.soft, visible: false }),
    { type: 'Panel', props: { var: 'chatPanel', x: 34, y: 80, width: 546, height: 580, vScrollBarSkin: '' } },
    {
      type: 'Box',
      props: { var: 'boxBase', y: 668, width: 614, height: 64 },
      child: [
        {
          type: 'Image',
          props: { ...ground('inset', { x: 26, y: 4, width: 364, height: 56 }).props, var: 'imgChat' },
        },
        {
          type: 'TextInput',
          props: {
            var: 'inputChat',
            x: 42,
            y: 10,
            width: 334,
            height: 44,
            fontSize: 22,
            maxChars: 50,
            prompt: '点击输入... ...',
            promptColor: '#8a5f3c',
          },
        },
        {
          type: 'VelaButton',
          props: {
            var: 'btnFace',
            skin: 'chat/face.png',
            x: 424,
            y: 32,
            width: 54,
            height: 54,
            isScale: true,
          },
        },
        button('btnSend', '发送', 'green', { x: 526, y: 33, width: 130, height: 58 }),
        {
          type: 'Box',
          props: { var: 'boxFlower', x: 460, y: 6, width: 132, height: 52 },
          child: [
            ground('cream', { width: 132, height: 52 }),
            { type: 'Image', props: { var: 'imgFlower', x: 6, y: 5, width: 42, height: 42 } },
            label('txFlowerCnt', { x: 54, height: 52, valign: 'middle' }),
            button('btnBuyFlower', '+', 'yellow', { x: 104, y: 27, width: 60, height: 50 }),
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxNewMessage', x: 197, y: 616, width: 220, height: 48, visible: false },
      child: [
        ground('mint', { width: 220, height: 48 }),
        label('txtNewMessage', { ...CENTRED, width: 220, height: 48 }),
      ],
    },
    closeButtonAt({ x: 622, y: 377 }),
  ],
} as const satisfies ViewDescription;
