import type { ViewDescription } from '#engine/view/ViewDescription';

/** The bubble above an object on a map, which shows what the player can do there. */
export const MapRewardItemUI = {
  type: 'Box',
  props: { width: 74, height: 83 },
  child: [
    { type: 'Image', props: { var: 'mcBg', skin: 'commonUI/bg1.png', width: 74, height: 83 } },
    {
      type: 'Image',
      props: { var: 'mcRewardImg', x: 37, y: 36, anchorX: 0.5, anchorY: 0.5, skin: 'commonUI/icon_coin.png' },
    },
    {
      type: 'Image',
      props: { var: 'mcNumBg', x: 6, y: 46, skin: 'commonUI/numBg1.png', width: 63, height: 29 },
    },
    {
      type: 'Label',
      props: {
        var: 'txtNum',
        x: 6,
        y: 50,
        width: 63,
        height: 22,
        align: 'center',
        fontSize: 20,
        bold: true,
        text: 'x99',
      },
    },
  ],
} as const satisfies ViewDescription;
