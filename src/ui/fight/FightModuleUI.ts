/*
 * Lays out the battle's controls in three groups: counters in the middle, speed and auto at the
 * left, and skip, pause and the prayer bar at the right. Empty parts of the view let clicks
 * through to what lies behind. centerBox is moved by -118 so that its plate, 360 wide at x 605,
 * has its middle at 667, half of the view's 1334. The bar's back and marks are all placed from
 * ANIMA and ANIMA_WIDTH, so they stay in step when either changes.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined, words } from '../commonUI/text';

/** The width of the full bar for prayer points. */
export const ANIMA_WIDTH = 368;
/**
 * Top left corner of the bar, inside the right group. The back starts 4 before it on both axes and
 * is 8 larger, which leaves a rim of 4 all round.
 */
const ANIMA = { x: 22, y: 662 };
/** The y of the right group. It is so low that the prayers stay below the feet of the enemy's lowest row. */
const RIGHT_Y = 62;

/**
 * Makes x and y the middle of a picture, so a button and the sign on it line up whatever their
 * sizes.
 */
const CENTRE = { anchorX: 0.5, anchorY: 0.5 } as const;
/**
 * The side groups are as tall as the stage, so they must let clicks through where they are empty.
 */
const GROUP = { mouseThrough: true, height: 750 } as const;
/**
 * The group already lies RIGHT_Y down, so it is taken off here: 52 - 62 is -10 in the group, which
 * is 52 on the stage. Moving the group thus leaves these buttons where they are. spMask uses the
 * same y to stay on btnJump.
 */
const ROUND = { y: 52 - RIGHT_Y, width: 84, height: 84, isScale: true, sound: 'normal' } as const;
/**
 * Without wrapping, a counter stays on its one line even when its text outgrows the width.
 */
const COUNTER = { y: 15, height: 36, fontSize: 29, align: 'center', wordWrap: false } as const;

/**
 * Marks a share of the bar, given in percent: 25 lands at 22 + 368 * 25 / 100 = 114, 50 at 206 and
 * 75 at 298. The line is 2 wide and starts at -1, so it is centred on that point, with the sign to
 * its left and the number to its right.
 */
const mark = (anima: number) =>
  ({
    type: 'Box',
    props: { x: ANIMA.x + (ANIMA_WIDTH * anima) / 100, y: ANIMA.y },
    child: [
      { type: 'Image', props: { skin: 'fight/line.png', x: -1, y: 1, width: 2, height: 18 } },
      { type: 'Image', props: { skin: 'fight/anima.png', x: -21, width: 20, height: 20 } },
      words(String(anima), { ...outlined('blue', 20), stroke: 4, x: 3 }),
    ],
  }) as const;

/** The interface of a battle. Its groups stay at the edges and in the middle of the stage, at any width. */
export const FightModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'centerBox', x: -118 },
      child: [
        { type: 'Image', props: { skin: 'fight/zs_1.png', x: 605, y: 6, width: 360, height: 56 } },
        { type: 'HTMLDivElement', props: { ...COUNTER, var: 'htmlBout', x: 637, width: 150 } },
        { type: 'HTMLDivElement', props: { ...COUNTER, var: 'htmlWave', x: 805, width: 130 } },
      ],
    },
    {
      type: 'Box',
      props: { ...GROUP, var: 'leftBox', x: 20, width: 200 },
      child: [
        {
          type: 'Image',
          props: {
            ...CENTRE,
            var: 'btnRate',
            skin: 'fight/btn_rate.png',
            x: 46,
            y: 696,
            width: 84,
            height: 84,
          },
        },
        { type: 'Image', props: { ...CENTRE, var: 'imgRate', skin: 'fight/x1.png', x: 46, y: 695 } },
        {
          type: 'Image',
          props: {
            ...CENTRE,
            var: 'btnAuto',
            skin: 'fight/btn_auto.png',
            x: 142,
            y: 696,
            width: 84,
            height: 84,
          },
        },
        { type: 'Image', props: { ...CENTRE, var: 'imgAuto', skin: 'fight/AUTO.png', x: 142, y: 695 } },
      ],
    },
    {
      type: 'Box',
      props: { ...GROUP, var: 'rightBox', right: 0, y: RIGHT_Y, width: 424 },
      child: [
        {
          type: 'VelaButton',
          props: { ...ROUND, var: 'btnJump', skin: 'fight/btn_jump.png', x: 270 },
        },
        {
          type: 'Pie',
          props: {
            var: 'spMask',
            x: 270,
            y: ROUND.y,
            radius: 39,
            startAngle: -90,
            endAngle: 270,
            fillColor: '#000000',
            alpha: 0.5,
          },
        },
        {
          type: 'VelaButton',
          props: { ...ROUND, var: 'btnPause', skin: 'fight/btn_pause.png', x: 366 },
        },
        {
          type: 'Image',
          props: {
            skin: 'fight/animaBack.png',
            x: ANIMA.x - 4,
            y: ANIMA.y - 4,
            width: ANIMA_WIDTH + 8,
            height: 28,
          },
        },
        {
          type: 'Image',
          props: { ...ANIMA, var: 'animaBar', skin: 'fight/animaBar.png', height: 20, sizeGrid: '0,10,0,10' },
        },
        mark(25),
        mark(50),
        mark(75),
      ],
    },
  ],
} as const satisfies ViewDescription;
