/*
 * Describes a gallery page that shows how text is drawn: styles, wrapping, alignment, clipping and
 * rich text. Fixed samples have their text here. The measures label, the two HTML elements and the
 * clock box start without content and are reached by their var.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/**
 * One text serves the three alignment samples and the clipped one, so that they differ only in
 * their props. It mixes Chinese, Latin words, a number with a comma, brackets and curly quotes,
 * which gives line breaking different cases to handle.
 */
const STORY =
  '“给好友浇水”是每天的任务，完成后可以领取 12,580 花蜜（最多 3 次）。Ask your friends for help！还有：玫瑰、郁金香、向日葵……';

/**
 * The three wrapped copies of STORY start 82 apart and have no height or clipping, so a longer
 * text would run into the copy below. In the third card the label has the same box as the Rect
 * behind it, which makes its bounds visible. Its padding leaves 62 - 16 = 46 of height, too little
 * for three lines of size 18. The next three labels lie on one another on purpose: the same box
 * with different align and valign puts their words in two corners and the middle.
 */
export const TextsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('字体和样式', 20, 20, 420, 310, [
      { type: 'Label', props: { x: 24, y: 56, text: '小雨点 Lv.12 花园 12,580', fontSize: 22 } },
      { type: 'Label', props: { x: 24, y: 92, text: '粗体 Bold 640/1000', fontSize: 22, bold: true } },
      {
        type: 'Label',
        props: {
          x: 24,
          y: 128,
          text: '斜体 Italic 下划线',
          fontSize: 22,
          italic: true,
          underline: true,
          color: '#33789f',
        },
      },
      {
        type: 'Label',
        props: {
          x: 24,
          y: 168,
          text: '描边文字 Outline',
          fontSize: 30,
          color: '#ffffff',
          stroke: 5,
          strokeColor: '#b94866',
        },
      },
      { type: 'Label', props: { x: 24, y: 216, text: '小字也清楚：花蜜 ×3 · 清晨 06:30', fontSize: 14 } },
      { type: 'Label', props: { x: 24, y: 246, text: '系统字体补上的：😀 ★ → ♥', fontSize: 22 } },
    ]),
    card('换行：左、中、右', 457, 20, 420, 310, [
      { type: 'Label', props: { x: 24, y: 50, width: 372, text: STORY, fontSize: 16, wordWrap: true } },
      {
        type: 'Label',
        props: { x: 24, y: 132, width: 372, text: STORY, fontSize: 16, wordWrap: true, align: 'center' },
      },
      {
        type: 'Label',
        props: { x: 24, y: 214, width: 372, text: STORY, fontSize: 16, wordWrap: true, align: 'right' },
      },
    ]),
    card('放不下的省去，框内对齐', 894, 20, 420, 310, [
      {
        type: 'Rect',
        props: { x: 20, y: 50, width: 380, height: 62, fillColor: '#fbe9c8' },
      },
      {
        type: 'Label',
        props: {
          x: 20,
          y: 50,
          width: 380,
          height: 62,
          padding: '8,12,8,12',
          text: STORY,
          fontSize: 18,
          wordWrap: true,
          overflow: 'hidden',
        },
      },
      { type: 'Rect', props: { x: 20, y: 130, width: 380, height: 70, fillColor: '#fbe9c8' } },
      { type: 'Label', props: { x: 20, y: 130, width: 380, height: 70, text: '左上' } },
      {
        type: 'Label',
        props: { x: 20, y: 130, width: 380, height: 70, text: '正中', align: 'center', valign: 'middle' },
      },
      {
        type: 'Label',
        props: { x: 20, y: 130, width: 380, height: 70, text: '右下', align: 'right', valign: 'bottom' },
      },
      {
        type: 'Label',
        props: { var: 'txtMeasures', x: 24, y: 220, width: 372, wordWrap: true, fontSize: 18 },
      },
    ]),
    card('多彩文字', 20, 350, 637, 310, [
      { type: 'HTMLDivElement', props: { var: 'htmlStory', x: 24, y: 56, width: 590, fontSize: 20 } },
      {
        type: 'HTMLDivElement',
        props: { var: 'htmlPlayer', x: 24, y: 230, width: 590, fontSize: 20, align: 'center' },
      },
    ]),
    card('每一帧都变的文字', 677, 350, 637, 310, [
      { type: 'Box', props: { var: 'boxClocks', x: 24, y: 56 } },
    ]),
  ],
} as const satisfies ViewDescription;
