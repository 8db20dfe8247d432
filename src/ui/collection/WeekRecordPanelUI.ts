/*
 * Shows a tall sheet through a scrolling panel, with three lines of text laid over it. The lines
 * are siblings of the panel, not children of the sheet, so they stay in place when it scrolls. The
 * animation `ani1` fades the lines in one after another, then the button and the thanks. It finds
 * its nodes by `compId`, so each target must match one.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { albumPage, ornament, PAGE, through } from './albumParts';

/**
 * The visible part of the sheet. The sheet is 3 × 563 = 1689 high, so the thanks at y = 1550 come
 * into view only after scrolling.
 */
const WINDOW = { width: 1006, height: 563 } as const;
/**
 * The panel's corner on the page. Nodes beside the panel must add it themselves, while those
 * inside count from the panel.
 */
const [LEFT, TOP] = [179, 130];
/**
 * These ids follow 1 to 3, which `line` gives to the texts. Another line would take 4 and clash
 * with `NEXT`.
 */
const [NEXT, THANKS] = [4, 5];
/** The number of frames in which a text fades in, and the frames in which the rest follows. */
const FADE = 30;
/**
 * The last line is done at frame 3 × 30 = 90, so this starts at 95. A change to `FADE` or to the
 * number of lines must move these frames too.
 */
const AFTERWARDS = through([0, 0], [95, 0], [105, 1]);

/**
 * Gives 260, 360 and 460 for the three lines.
 */
const lineY = (index: number) => TOP + 130 + index * 100;

/**
 * The width of 858 with 74 on each side makes up the panel's 1006, so the text is centred over the
 * sheet.
 */
const line = <const Name extends string>(name: Name, index: number) =>
  ({
    type: 'HTMLDivElement',
    compId: index + 1,
    props: {
      var: name,
      x: LEFT + 74,
      y: lineY(index),
      width: 858,
      fontSize: 24,
      wordWrap: false,
      align: 'center',
    },
  }) as const;

const rising = (index: number) => ({
  target: index + 1,
  keyframes: {
    alpha: through([index * FADE, 0], [(index + 1) * FADE, 1]),
    y: through([index * FADE, lineY(index) + 10], [(index + 1) * FADE, lineY(index)]),
  },
});

/** Last week's report on a tall sheet, of which a third shows at a time. */
export const WeekRecordPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('花园周报'),
    {
      type: 'Panel',
      props: { ...WINDOW, var: 'box', x: LEFT, y: TOP },
      child: [
        {
          type: 'Image',
          props: { ...WINDOW, var: 'imgBg', skin: 'unpack/collection/weekBg.png', height: 3 * WINDOW.height },
          child: [
            {
              ...picture('imgThanks', {
                skin: 'collection/event/thanks.png',
                x: 263,
                y: 1550,
                width: 480,
                height: 48,
              }),
              compId: THANKS,
            },
          ],
        },
      ],
    },
    ornament('collection/event/frame.png', {
      x: LEFT - 12,
      y: TOP - 12,
      width: WINDOW.width + 24,
      height: WINDOW.height + 24,
      sizeGrid: '40,40,40,40',
    }),
    line('txt_0', 0),
    line('txt_1', 1),
    line('txt_2', 2),
    {
      type: 'VelaButton',
      compId: NEXT,
      props: {
        var: 'btnNext',
        skin: 'collection/event/down.png',
        x: 682,
        y: 610,
        width: 64,
        height: 64,
        visible: false,
      },
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 40,
      nodes: [
        rising(0),
        rising(1),
        rising(2),
        {
          target: NEXT,
          keyframes: {
            alpha: AFTERWARDS,
            mouseEnabled: [
              { index: 0, value: false },
              { index: 95, value: true },
            ],
          },
        },
        { target: THANKS, keyframes: { alpha: AFTERWARDS } },
      ],
    },
  ],
} as const satisfies ViewDescription;
