/*
 * Describes a small message box with a wrapped, centred text and a single restart button. The text
 * is empty here, so code must set it through txt.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The button's caption is a separate picture, fontSkin, placed by fontX and fontY; a new button
 * size needs new offsets.
 */
export const RestartBoxUI = {
  type: 'View',
  props: { width: 520, height: 320 },
  child: [
    {
      type: 'Image',
      props: { skin: 'channel/board.png', width: 520, height: 320, sizeGrid: '40,40,40,40' },
    },
    {
      type: 'Label',
      props: {
        var: 'txt',
        x: 50,
        y: 50,
        width: 420,
        height: 140,
        fontSize: 26,
        leading: 10,
        wordWrap: true,
        align: 'center',
        valign: 'middle',
        color: '#6b4432',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnRestart',
        skin: 'channel/btnRestart.png',
        fontSkin: 'channel/txtRestart.png',
        fontX: 37,
        fontY: 16,
        x: 260,
        y: 248,
        width: 220,
        height: 76,
      },
    },
  ],
} as const satisfies ViewDescription;
