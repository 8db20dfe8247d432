import type { ViewDescription } from '#engine/view/ViewDescription';

/** The button below a mini-game's demonstration. */
export const GameGuideUI = {
  type: 'View',
  props: { width: 254, height: 750 },
  child: [
    {
      type: 'VelaButton',
      props: {
        var: 'btnStart',
        x: 127,
        y: 678,
        width: 254,
        height: 67,
        skin: 'commonBtn/btn_l_y3.png',
        sizeGrid: '0,52,0,59',
        fontSkin: 'commonBtn/s_y_begin.png',
        fontX: 72,
        fontY: 21,
        stateNum: 1,
      },
    },
  ],
} as const satisfies ViewDescription;
