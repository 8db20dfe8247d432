/*
 * Describes the loading screen: a background with a figure, a logo, a panel for tips, and a line
 * of text over a long progress bar. A flower spins on the bar by itself, apart from any progress.
 * imgRole has no skin, and txtTips and txt have no text, so these are left for the code that runs
 * the screen.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The fill lies 6 pixels inside its track, at 70 + 6 = 76 and 674 + 6 = 680. The flower is
 * anchored by its middle and starts on the left end of the fill, at half its height: 680 + 20 / 2
 * = 690. Moving the bar means moving the flower as well. It turns once in 30 frames, half a
 * second, and 360 degrees looks like 0, so a repeat is smooth.
 */
export const LoadingUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    // On narrower screens, these extend the sky and the meadow.
    { type: 'Rect', props: { x: -200, right: -200, y: -500, height: 501, fillColor: '#a9e1f7' } },
    { type: 'Rect', props: { x: -200, right: -200, y: 749, height: 500, fillColor: '#88c55e' } },
    {
      type: 'Image',
      props: { var: 'imgBg', skin: 'unpack/loading/bg.png', centerX: 0, centerY: 0, flanked: true },
    },
    { type: 'Image', props: { var: 'imgRole', right: 60, bottom: 76, scaleX: 0.88, scaleY: 0.88 } },
    { type: 'Image', props: { skin: 'loading/logo.png', x: 76, y: 60, width: 460, height: 150 } },
    {
      type: 'Image',
      props: { skin: 'loading/tipsBg.png', x: 76, y: 380, width: 482, height: 130, sizeGrid: '30,30,30,30' },
    },
    {
      type: 'Label',
      props: {
        var: 'txtTips',
        x: 106,
        y: 404,
        width: 422,
        height: 82,
        fontSize: 30,
        bold: true,
        color: '#805329',
        align: 'center',
        valign: 'middle',
        wordWrap: true,
        leading: 8,
      },
    },
    {
      type: 'Image',
      props: {
        skin: 'loading/textBg.png',
        centerX: 0,
        y: 622,
        width: 420,
        height: 38,
        sizeGrid: '0,19,0,19',
      },
    },
    { type: 'Label', props: { var: 'txt', centerX: 0, y: 631, fontSize: 20, color: '#805329' } },
    {
      type: 'Image',
      props: {
        skin: 'loading/loadBarBg.png',
        x: 70,
        y: 674,
        width: 1194,
        height: 32,
        sizeGrid: '0,16,0,16',
      },
    },
    {
      type: 'Image',
      props: {
        var: 'imgProgress',
        skin: 'loading/loadBar.png',
        x: 76,
        y: 680,
        width: 1182,
        height: 20,
        sizeGrid: '0,10,0,10',
      },
    },
    {
      type: 'Image',
      props: {
        var: 'imgFlower',
        skin: 'loading/flower.png',
        x: 76,
        y: 690,
        width: 32,
        height: 32,
        anchorX: 0.5,
        anchorY: 0.5,
      },
      compId: 1,
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      action: 2,
      nodes: [
        {
          target: 1,
          keyframes: {
            rotation: [
              { index: 0, value: 0, tween: true },
              { index: 30, value: 360 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
