import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';

/** A question. Its height follows the text. */
export const SmallAlertUI = {
  type: 'View',
  props: { width: 560, height: 300 },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/bg.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '40,40,40,40' },
    },
    { type: 'Image', props: { skin: 'alert/title.png', centerX: 0, top: -26, width: 260, height: 64 } },
    {
      type: 'Label',
      props: {
        var: 'txt',
        centerX: 0,
        centerY: -26,
        width: 440,
        fontSize: 27,
        leading: 12,
        wordWrap: true,
        align: 'center',
        color: '#6b4432',
      },
    },
    textButton('btnCancel', 'commonBtn/btn_l_p.png', 'alert/cancel.png', {
      centerX: -115,
      bottom: 34,
    }),
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { centerX: 115, bottom: 34 }),
    { type: 'VelaButton', props: { var: 'btnClose', skin: 'commonBtn/btn_close.png', right: -16, top: -16 } },
  ],
} as const satisfies ViewDescription;
