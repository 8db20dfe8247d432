import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';

/** A way to get an item. */
export const WayToGetUI = {
  type: 'Box',
  props: { width: 364, height: 54 },
  child: [
    { type: 'Image', props: { skin: 'alert/way.png', width: 364, height: 50, sizeGrid: '18,18,18,18' } },
    {
      type: 'Label',
      props: {
        var: 'txt',
        x: 18,
        width: 240,
        height: 50,
        valign: 'middle',
        overflow: 'hidden',
        fontSize: 21,
      },
    },
    textButton('btnGo', 'commonBtn/btn_s_y.png', 'alert/goSmall.png', {
      name: 'btnGo',
      x: 312,
      y: 25,
      width: 88,
      height: 42,
      fontX: 16,
      fontY: 6,
    }),
  ],
} as const satisfies ViewDescription;
