/*
 * Lays out the screen of a role, with its figure in the middle and a side panel under four tabs,
 * and describes the animation that folds the panel away. Nodes that move carry a compId, and the
 * tracks of showChildPanel find them by that number. The role then grows and slides to the right,
 * the controls around it fade, and the tabs and the panel leave the screen. Nodes without a
 * compId, such as giftComp and boxRoles, stay where they are.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { frames } from './frames';
import { HeartUI } from './HeartUI';

/**
 * The still picture and the skeleton share this scale, so one can stand in for the other. The box
 * around them grows to 1.4, which brings them to 0.7 * 1.4 = 0.98, almost full size.
 */
const FIGURE = { scaleX: 0.7, scaleY: 0.7 } as const;
/**
 * The tabs are placed 120 apart, the same as their width, so they touch without overlapping: 16,
 * 136, 256, 376. The lock at 224 to 256 covers the right end of the second one.
 */
const TAB = { y: 20, width: 120 } as const;
/**
 * The numbers tie a node to its track in the animation, so they must differ from one another. They
 * also reach boxes that have no var, such as SIDE and TABS.
 */
const [ROLE, NAME, NEAR_ROLE, TABS, SIDE, FOLD, TALK] = [1, 2, 3, 4, 5, 6, 7];
/**
 * Used for both scaleX and scaleY, so the figure keeps its proportions while it grows. At 60
 * frames a second the growth takes a quarter of a second and ends 5 frames before the role stops
 * moving.
 */
const GROWING = frames({ 0: 1, 15: 1.4 });

/**
 * The value at frame 0 of a track repeats the one in the layout, such as x 530 for ROLE and 814
 * for SIDE. Change both together, or the node jumps when the animation starts. NEAR_ROLE also
 * turns invisible at frame 8, since at alpha 0 alone its arrows could still take clicks. SIDE is
 * past the right edge of 1334 by frame 15, at 1400, and is switched off at frame 20. The skin of
 * FOLD changes in one step at frame 15, when the button has reached its new place.
 */
export const RoleChain2ModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      compId: ROLE,
      props: { x: 530, y: 320, mouseEnabled: false },
      child: [
        {
          type: 'Image',
          props: { skin: 'roleChain2/halo.png', x: -270, y: -280, width: 540, height: 540, alpha: 0.7 },
        },
        { type: 'Image', props: { skin: 'roleChain2/dais.png', x: -200, y: 196 } },
        { type: 'Image', props: { ...FIGURE, var: 'imgRole', anchorX: 0.5, anchorY: 0.5 } },
        { type: 'SkeletonPlayer', props: { ...FIGURE, var: 'spBone', y: 26 } },
      ],
    },
    { type: 'Image', compId: NAME, props: { var: 'imgName', x: 530, y: 600, anchorX: 0.5, anchorY: 0.5 } },
    { type: 'Box', props: { var: 'boxRoles', x: 4, y: 130 } },
    {
      type: 'Box',
      compId: NEAR_ROLE,
      props: { mouseThrough: true },
      child: [
        { type: 'Box', props: { var: 'imgRoleVoice', x: 360, y: 100, width: 340, height: 450 } },
        { type: 'VelaButton', props: { var: 'btnLeft', skin: 'roleChain2/left.png', x: 322, y: 330 } },
        { type: 'VelaButton', props: { var: 'btnRight', skin: 'roleChain2/right.png', x: 738, y: 330 } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'giftComp', x: 386, y: 642, width: 290, height: 90 },
      child: [
        { type: 'Box', props: { var: 'heart', runtime: HeartUI } },
        button('btnGift', '赠礼', 'pink', { x: 196, y: 42, height: 62 }),
      ],
    },
    {
      type: 'Box',
      compId: TABS,
      props: { x: 814, mouseThrough: true },
      child: [
        tab('imgTab_0', '约会', { ...TAB, x: 16 }),
        tab('imgTab_1', '羁绊', { ...TAB, x: 136, disabled: true }),
        tab('imgTab_2', '觉醒', { ...TAB, x: 256 }),
        tab('imgTab_3', '情报', { ...TAB, x: 376 }),
        { type: 'Image', props: { skin: 'roleChain2/lock.png', x: 224, y: 24, width: 32, height: 32 } },
      ],
    },
    {
      type: 'Box',
      compId: SIDE,
      props: { x: 814, y: 74, mouseThrough: true },
      child: [
        ground('window', { width: 512, height: 668 }),
        { type: 'Box', props: { var: 'boxChildCon', x: 26, y: 34 } },
      ],
    },
    {
      type: 'VelaButton',
      compId: FOLD,
      props: { var: 'btnChild', skin: 'roleChain2/contract.png', x: 802, y: 150, sound: 'bubble' },
    },
    {
      type: 'Box',
      compId: TALK,
      props: { var: 'boxTalk', x: 150, y: 96, visible: false, mouseEnabled: false },
      child: [
        { type: 'Image', props: { ...ground('cream', { width: 275 }).props, var: 'imgTalk' } },
        { type: 'Image', props: { skin: 'roleChain2/tail.png', x: 269, y: 20 } },
        label('txtTalk', { x: 20, y: 20, width: 235, wordWrap: true }),
      ],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 380, y: 634, width: 300, height: 100, visible: false } },
    { type: 'Box', props: { var: 'mcGuide2', x: 1100, y: 110, width: 200, height: 600, visible: false } },
    ...screenHead('羁绊', 'btnClose'),
  ],
  animations: [
    {
      // Played forward, it moves the panels away to make room for the role.
      name: 'showChildPanel',
      frameRate: 60,
      nodes: [
        {
          target: ROLE,
          keyframes: {
            x: frames({ 0: 530, 20: 940 }),
            y: frames({ 0: 320, 20: 350 }),
            scaleX: GROWING,
            scaleY: GROWING,
          },
        },
        { target: NAME, keyframes: { x: frames({ 0: 530, 20: 1236 }), y: frames({ 0: 600, 20: 610 }) } },
        { target: TALK, keyframes: { x: frames({ 0: 150, 20: 440 }) } },
        {
          target: NEAR_ROLE,
          keyframes: { alpha: frames({ 0: 1, 8: 0 }), visible: frames({ 0: true, 8: false }) },
        },
        { target: TABS, keyframes: { y: frames({ 0: 0, 15: 750 }) } },
        {
          target: SIDE,
          keyframes: { x: frames({ 0: 814, 15: 1400, 20: 1670 }), visible: frames({ 0: true, 20: false }) },
        },
        {
          target: FOLD,
          keyframes: {
            x: frames({ 0: 802, 15: 1296 }),
            skin: frames({ 0: 'roleChain2/contract.png', 15: 'roleChain2/expand.png' }),
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
