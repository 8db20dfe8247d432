import type { ViewDescription } from '#engine/view/ViewDescription';

/** A blueprint, shown as its decoration. */
export const WorkShopItemUI = {
  type: 'Box',
  props: { width: 195, height: 183 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxCard', x: 20, y: 15, width: 155, height: 155 },
      child: [
        {
          type: 'Image',
          props: { var: 'imgBg', skin: 'workShop/bg4.png', width: 155, height: 155 },
          child: [
            { type: 'Image', props: { var: 'imgIcon', centerX: 0, centerY: 0, width: 100, height: 100 } },
          ],
        },
        { type: 'Image', props: { var: 'imgRed', skin: 'commonRes/red.png', x: 132, y: 0 } },
      ],
    },
    {
      type: 'Image',
      props: { var: 'imgArrow', skin: 'workShop/chosen.png', x: 80, y: 159, width: 36, height: 22 },
    },
  ],
} as const satisfies ViewDescription;
