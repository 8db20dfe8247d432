/*
 * Stacks the layers of a story from back to front: two background pictures, the characters, the
 * texts, a black and a white cover, and the buttons. The order matters, since later children are
 * drawn on top: the covers hide the scene and its texts, while the buttons stay visible above
 * them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { TalkDialogUI } from './panel/TalkDialogUI';

/**
 * Wider than the view, so that the covers also reach past its sides on a broader stage: (2000 -
 * 1334) / 2 = 333 on each side.
 */
const cover = { width: 2000, height: 750, centerX: 0 } as const;
/**
 * The common size and sound of the log and skip buttons. They stand 118 apart, which leaves a gap
 * of 26 between them.
 */
const word = { width: 92, height: 74, sound: 'normal' } as const;

/** The screen that plays stories. */
export const AnimateMovieModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { var: 'mcBgImg1', centerX: 0, centerY: 0, flanked: true } },
    { type: 'Image', props: { var: 'mcBgImg2', centerX: 0, centerY: 0, flanked: true } },
    { type: 'Box', props: { var: 'mcNpcContainer' } },
    { type: 'View', props: { runtime: TalkDialogUI, var: 'mcTalkDialog' } },
    { type: 'Rect', props: { ...cover, var: 'bg_black', fillColor: '#000000' } },
    { type: 'Rect', props: { ...cover, var: 'bg_white', fillColor: '#ffffff' } },
    {
      type: 'Box',
      props: { var: 'btnAuto', x: 1172, y: 16, width: 146, height: 52 },
      child: [
        { type: 'Image', props: { skin: 'animateMovie/btn_auto.png', width: 146, height: 52 } },
        {
          type: 'Image',
          props: { var: 'imgAuto', skin: 'animateMovie/img_auto.png', x: 10, y: 6, width: 40, height: 40 },
        },
      ],
    },
    {
      type: 'VelaButton',
      props: { var: 'btnClose', skin: 'commonBtn/btn_l_y_back.png', x: 60, y: 40, sound: 'normal' },
    },
    {
      type: 'VelaButton',
      props: { ...word, var: 'btnShowLog', skin: 'animateMovie/btn_log.png', x: 1129, y: 695 },
    },
    {
      type: 'VelaButton',
      props: { ...word, var: 'btnSkip', skin: 'animateMovie/btn_skip.png', x: 1247, y: 695 },
    },
  ],
} as const satisfies ViewDescription;
