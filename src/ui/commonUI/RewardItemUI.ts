import type { ViewDescription } from '#engine/view/ViewDescription';

/** The cell for an item and how many of it. */
export const RewardItemUI = {
  type: 'Box',
  props: { width: 152, height: 172 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgBg', skin: 'commonRes/iconType_1.png', x: 8, y: 4, width: 136, height: 136 },
    },
    {
      type: 'Image',
      props: {
        var: 'ico',
        x: 76,
        y: 68,
        width: 130,
        height: 130,
        anchorX: 0.5,
        anchorY: 0.5,
        scaleX: 0.8,
        scaleY: 0.8,
      },
    },
    {
      type: 'FontClip',
      props: {
        var: 'num',
        skin: 'commonRes/font_num.png',
        sheet: '0123456789/abcdefghijklmnopqrst+-~',
        x: 12,
        y: 100,
        width: 122,
        spaceX: -4,
        align: 'right',
      },
    },
    {
      type: 'Label',
      props: {
        var: 'txtName',
        y: 144,
        width: 152,
        fontSize: 20,
        align: 'center',
        color: '#6b4432',
        visible: false,
      },
    },
  ],
} as const satisfies ViewDescription;
