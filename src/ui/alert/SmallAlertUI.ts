import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { board, closeButton } from '../commonUI/windowParts';

/** A question. Its height follows the text. */
export const SmallAlertUI = {
  type: 'View',
  props: { width: 560, height: 300 },
  child: [
    ...board('alert/title.png', 260),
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
    closeButton,
  ],
} as const satisfies ViewDescription;
