/*
 * Describes the layer that guides a new player: a way home, a frame around a target, a talk bubble
 * with a speaker on either side, and a bobbing arrow. The root and the larger boxes let the mouse
 * through, so the game below stays usable between their parts, and mcArrow ignores the mouse
 * altogether. The animation finds its picture by compId 1, so that number and the target must stay
 * equal. It moves the picture inside mcArrow and not the box, which leaves the position of mcArrow
 * free to be set. At 24 frames a second the picture sinks by 10 in ten frames, rises in ten and
 * rests for four, which makes one second.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';

/**
 * Both speakers use the same picture. The left one is mirrored by scaleX -1 and therefore extends
 * to the left of its x, from 326 to 46, while the right one runs from 548 to 828. Together they
 * are centred on 437, the middle of the bubble.
 */
const FIGURE = { skin: 'newPlayerGuide/npc1.png', width: 280, height: 330 } as const;

/** The parts of the guide above the stage. The pieces of its mask are created in code. */
export const newPlayerGuideUI = {
  type: 'View',
  props: { mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'mcBack', visible: false, mouseThrough: true },
      child: [
        {
          type: 'VelaButton',
          props: { var: 'btnBackHome', skin: 'commonBtn/btn_l_y_home.png', x: 60, y: 40, sound: 'normal' },
        },
      ],
    },
    {
      type: 'Image',
      props: { var: 'mcRoundMask', skin: 'newPlayerGuide/roundRect.png', sizeGrid: '19,20,21,19' },
    },
    {
      type: 'Box',
      props: { var: 'mcTalkCon', mouseThrough: true },
      child: [
        { type: 'Image', props: { skin: 'newPlayerGuide/bg.png', x: 211, y: 134, width: 452, height: 170 } },
        { type: 'Image', props: { ...FIGURE, var: 'mcLeftNpc', x: 326, scaleX: -1 } },
        { type: 'Image', props: { ...FIGURE, var: 'mcRightNpc', x: 548 } },
        { type: 'Image', props: { var: 'imgContinue', skin: 'newPlayerGuide/continue.png', x: 484, y: 262 } },
        label('txtNpcWord', {
          x: 276,
          y: 194,
          width: 324,
          height: 64,
          fontSize: 24,
          leading: 6,
          wordWrap: true,
          overflow: 'hidden',
        }),
        label('txtNpcName', { ...outlined('pink', 24), ...CENTRED, x: 366, y: 140, width: 142, height: 34 }),
        {
          type: 'VelaButton',
          props: {
            var: 'btnSkip',
            skin: 'commonBtn/btn_l_y.png',
            sizeGrid: '0,30,0,30',
            y: 322,
            width: 124,
            height: 44,
            sound: 'normal',
            isScale: true,
          },
          child: [
            { type: 'Image', props: { skin: 'newPlayerGuide/T_y_tiaoguoyindao.png', centerX: 0, y: 6 } },
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcArrow', width: 50, mouseEnabled: false },
      child: [
        { type: 'Image', props: { skin: 'newPlayerGuide/arrowTips.png', width: 50, height: 50 }, compId: 1 },
      ],
    },
  ],
  animations: [
    {
      name: 'aniArrow',
      frameRate: 24,
      action: 0,
      nodes: [
        {
          target: 1,
          keyframes: {
            y: [
              { index: 0, value: 0, tween: true },
              { index: 10, value: 10, tween: true },
              { index: 20, value: 0 },
              { index: 24, value: 0 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
