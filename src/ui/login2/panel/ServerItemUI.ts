import type { ViewDescription } from '#engine/view/ViewDescription';

/** One server. */
export const ServerItemUI = {
  type: 'View',
  props: { width: 266, height: 53 },
  child: [
    {
      type: 'Image',
      props: { var: 'imgBG', skin: 'selectServer/rect1.png', width: 266, height: 53, sizeGrid: '0,26,0,26' },
    },
    { type: 'Image', props: { skin: 'selectServer/leaf.png', x: 1, y: 0, width: 22, height: 22 } },
    { type: 'Image', props: { skin: 'selectServer/petal.png', x: 244, y: 30, width: 22, height: 22 } },
    {
      type: 'Image',
      props: { var: 'imgCir', skin: 'selectServer/yuan_new_!.png', x: 14, y: 16, width: 20, height: 20 },
    },
    {
      type: 'Label',
      props: { var: 'txID', x: 40, width: 74, height: 53, align: 'center', valign: 'middle', fontSize: 21 },
    },
    {
      type: 'Label',
      props: {
        var: 'txName',
        x: 118,
        width: 112,
        height: 53,
        align: 'center',
        valign: 'middle',
        fontSize: 22,
        overflow: 'hidden',
      },
    },
    {
      type: 'Image',
      props: {
        var: 'imgBm',
        skin: 'selectServer/bz.png',
        x: 224,
        y: -8,
        width: 46,
        height: 34,
        visible: false,
      },
    },
  ],
} as const satisfies ViewDescription;
