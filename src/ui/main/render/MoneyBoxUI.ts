import type { ViewDescription } from '#engine/view/ViewDescription';

/** The player's amount of a currency, and a button to get more. */
export const MoneyBoxUI = {
  type: 'View',
  props: { width: 200, height: 50, mouseThrough: true },
  child: [
    {
      type: 'Image',
      props: {
        skin: 'main/plate.png',
        x: 20,
        y: 5,
        width: 158,
        height: 42,
        sizeGrid: '0,20,0,20',
        mouseEnabled: true,
      },
    },
    {
      type: 'Image',
      props: {
        var: 'imgIIcon',
        x: 25,
        y: 25,
        width: 140,
        height: 140,
        anchorX: 0.5,
        anchorY: 0.5,
        scaleX: 0.3,
        scaleY: 0.3,
      },
    },
    {
      type: 'Label',
      props: {
        var: 'txt',
        x: 45,
        y: 14,
        width: 102,
        height: 24,
        align: 'center',
        overflow: 'hidden',
        fontSize: 21,
        bold: true,
      },
    },
    {
      type: 'Image',
      props: {
        var: 'btnAdd',
        name: 'btnAdd',
        skin: 'main/btnAdd.png',
        x: 145,
        y: 9,
        width: 32,
        height: 32,
        mouseEnabled: true,
      },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnRed', x: 174, y: 13, width: 25, height: 27, redPoint: '5001' },
    },
  ],
} as const satisfies ViewDescription;
