import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';

/** Something that the player can only take note of. Its height follows the text. */
export const NoticeBoxUI = {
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
