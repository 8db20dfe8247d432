import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { closeButtonAt } from '../commonUI/windowParts';

/** The benefits of rainbow time, and how much of it is left. */
export const RainbowInfoUI = {
  type: 'View',
  props: { width: 571, height: 321.5 },
  child: [
    {
      type: 'Image',
      props: { skin: 'main/rainbowPanel.png', width: 571, height: 321, sizeGrid: '40,40,40,40' },
    },
    {
      type: 'Image',
      props: { skin: 'main/btnRainbow.png', x: 46, y: 74, width: 132, height: 132, scaleX: 1.1, scaleY: 1.1 },
    },
    {
      type: 'Label',
      props: { text: '彩虹时间内生产产出翻倍', x: 206, y: 88, width: 330, align: 'center', fontSize: 26 },
    },
    {
      type: 'Label',
      props: {
        var: 'txTime',
        text: '00:00:00',
        x: 206,
        y: 138,
        width: 330,
        align: 'center',
        fontSize: 38,
        bold: true,
        color: '#b94866',
      },
    },
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { x: 371, y: 240 }),
    closeButtonAt({ x: 556, y: 16 }),
  ],
} as const satisfies ViewDescription;
