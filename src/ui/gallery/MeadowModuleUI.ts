import type { ViewDescription } from '#engine/view/ViewDescription';

export const MeadowModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'gallery/title.png', centerX: 0, y: 24, width: 420, height: 76 } },
    {
      type: 'Label',
      props: {
        var: 'txtTitle',
        centerX: 0,
        y: 40,
        fontSize: 30,
        bold: true,
        color: '#ffffff',
        stroke: 4,
        strokeColor: '#b94866',
      },
    },
    {
      type: 'Image',
      props: {
        skin: 'gallery/card.png',
        centerX: 0,
        y: 200,
        width: 720,
        height: 220,
        sizeGrid: '30,30,30,30',
      },
    },
    {
      type: 'Label',
      props: {
        text: '全屏的画面会盖住花园，\n关上最后一个画面，花园就回来了。',
        centerX: 0,
        y: 262,
        fontSize: 28,
        leading: 16,
        align: 'center',
        color: '#6b4432',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnPopup',
        skin: 'gallery/green.png',
        fontSkin: 'gallery/btn_popup.png',
        fontX: 45,
        fontY: 16,
        x: 547,
        y: 560,
        width: 220,
        height: 76,
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnNext',
        skin: 'gallery/blue.png',
        fontSkin: 'gallery/btn_next.png',
        fontX: 45,
        fontY: 16,
        x: 787,
        y: 560,
        width: 220,
        height: 76,
      },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', skin: 'gallery/back.png', x: 60, y: 40, width: 64, height: 64 },
    },
  ],
} as const satisfies ViewDescription;
