import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { board } from '../commonUI/windowParts';

/** Something that the player can only take note of. Its height follows the text. */
export const NoticeBoxUI = {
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
      },
    },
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
