import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { notice } from './notice';

/** A message that the player can only confirm. Its height follows the text. */
export const NoticeBoxUI = {
  type: 'View',
  props: { width: 560, height: 300 },
  child: [
    ...notice,
    {
      type: 'Label',
      props: {
        var: 'txtHint',
        centerX: 0,
        bottom: 118,
        width: 440,
        align: 'center',
        fontSize: 22,
        color: '#b56c14',
      },
    },
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { centerX: 0, bottom: 34 }),
  ],
} as const satisfies ViewDescription;
