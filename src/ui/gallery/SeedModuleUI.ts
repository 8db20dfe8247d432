import type { ViewDescription } from '#engine/view/ViewDescription';

export const SeedModuleUI = {
  type: 'View',
  props: { width: 640, height: 460 },
  child: [
    {
      type: 'Image',
      props: { skin: 'gallery/window.png', y: 30, width: 640, height: 430, sizeGrid: '40,40,40,40' },
    },
    { type: 'Image', props: { skin: 'gallery/title.png', centerX: 0, width: 340, height: 76 } },
    {
      type: 'Label',
      props: {
        text: '小种子',
        centerX: 0,
        y: 15,
        fontSize: 30,
        bold: true,
        color: '#ffffff',
        stroke: 4,
        strokeColor: '#b94866',
      },
    },
    { type: 'Image', props: { skin: 'gallery/seed.png', x: 70, y: 140, width: 150, height: 150 } },
    {
      type: 'Label',
      props: {
        var: 'txt',
        x: 250,
        y: 150,
        width: 330,
        height: 130,
        fontSize: 26,
        leading: 12,
        wordWrap: true,
        valign: 'middle',
        color: '#6b4432',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnAsk',
        skin: 'gallery/yellow.png',
        fontSkin: 'gallery/btn_ask.png',
        fontX: 45,
        fontY: 16,
        x: 320,
        y: 380,
        width: 220,
        height: 76,
      },
    },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', skin: 'gallery/close.png', x: 618, y: 46, width: 60, height: 60 },
    },
  ],
} as const satisfies ViewDescription;
