/*
 * Lays out a small window with a line of text above a progress bar, both named so that code can
 * update them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { board } from '../commonUI/windowParts';

/**
 * The filling lies 5 inside its back on every side: 48 + 5 = 53 and 543 - 10 = 533, so 533 is the
 * width of a full bar.
 */
export const DownloadPanelUI = {
  type: 'View',
  props: { width: 640, height: 220 },
  child: [
    ...board('alert/titleDownload.png', 260),
    {
      type: 'Label',
      props: { var: 'txProgress', y: 70, width: 640, align: 'center', fontSize: 26 },
    },
    {
      type: 'Image',
      props: { skin: 'alert/barBack.png', x: 48, y: 124, width: 543, height: 34, sizeGrid: '0,17,0,17' },
    },
    {
      type: 'Image',
      props: {
        var: 'imgProgress',
        skin: 'alert/bar.png',
        x: 53,
        y: 129,
        width: 533,
        height: 24,
        sizeGrid: '0,12,0,12',
      },
    },
  ],
} as const satisfies ViewDescription;
