import type { ViewDescription } from '#engine/view/ViewDescription';

export const SeedDialogUI = {
  type: 'View',
  props: { width: 480, height: 300 },
  child: [
    {
      type: 'Image',
      props: { skin: 'gallery/window.png', width: 480, height: 300, sizeGrid: '40,40,40,40' },
    },
    { type: 'Image', props: { skin: 'gallery/flower.png', x: 44, y: 60, width: 100, height: 100 } },
    {
      type: 'Label',
      props: {
        var: 'txt',
        x: 166,
        y: 56,
        width: 270,
        height: 110,
        fontSize: 24,
        leading: 10,
        wordWrap: true,
        valign: 'middle',
        color: '#6b4432',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnSure',
        skin: 'gallery/green.png',
        fontSkin: 'gallery/btn_sure.png',
        fontX: 45,
        fontY: 16,
        x: 240,
        y: 228,
        width: 220,
        height: 76,
      },
    },
  ],
} as const satisfies ViewDescription;
