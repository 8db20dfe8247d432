import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { closeButton } from '../commonUI/windowParts';
import { notice } from './notice';

/** A question. Its height follows the text. */
export const SmallAlertUI = {
  type: 'View',
  props: { width: 560, height: 300 },
  child: [
    ...notice,
    textButton('btnCancel', 'commonBtn/btn_l_p.png', 'alert/cancel.png', {
      centerX: -115,
      bottom: 34,
    }),
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { centerX: 115, bottom: 34 }),
    closeButton,
  ],
} as const satisfies ViewDescription;
