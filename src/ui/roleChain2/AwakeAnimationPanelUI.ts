/*
 * Describes the full-screen scene of an awakening in two stages. boxAni holds the figure, the
 * sprite and a flash; boxInfo, hidden at first, holds the result card with two buttons. The
 * animations at the end reach their nodes by compId and are played by name, so the order between
 * them and the switch to boxInfo are up to the code that plays them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { MIDDLE } from '../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { frames } from './frames';

/**
 * The anchor in the middle makes the scale of 0.85 shrink the figure around its own centre. At x
 * 667 and y 375 it stands in the middle of the 1334 by 750 screen; the result stage puts it at x
 * 420 instead.
 */
const FIGURE = { ...MIDDLE, y: 375, scaleX: 0.85, scaleY: 0.85 } as const;
/**
 * The middle is -333 + 1000 = 667, that of the screen. The picture reaches 333 past each side, so
 * it still covers a wider display.
 */
const WIDEST = { x: -333, width: 2000, height: 750 } as const;
/**
 * The middle of the card is 780 + 225 = 1005, which the pieces on it use as their x; the two
 * buttons stand 100 to either side.
 */
const CARD = { ...CENTRED, x: 780, width: 450 } as const;
/**
 * Each number ties a compId to the targets of the animations. They must stay different within this
 * view, or an animation would move the wrong node.
 */
const [ROLE, SPRITE, FLASH, RAYS] = [1, 2, 3, 4];
/**
 * Used for both axes, so the sprite keeps its proportions. From frame 25 to 65 at 24 frames a
 * second it shrinks from 1.5 to 0.1 in about 1.7 seconds, while its alpha falls to 0 over the same
 * frames.
 */
const SHRINKING = frames({ 25: 1.5, 65: 0.1 });

/**
 * ani1 fades the figure out in 85 / 60, about 1.4 seconds, and ani4 brings it back in 15 / 24,
 * about 0.6. ani2 must switch the flash on itself, since it starts hidden, and switches it off at
 * frame 13 once its alpha is 0. In ani3 the keyframe at 25 is written out because it carries a
 * label, which marks where the shrinking begins. shine turns the rays once in 1200 / 24 = 50
 * seconds and ends at 360, which looks like 0, so a repeat shows no jump.
 */
export const AwakeAnimationPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { ...WIDEST, var: 'imgNight', skin: 'roleChain2/night.png' } },
    {
      type: 'Box',
      props: { var: 'boxAni' },
      child: [
        { type: 'Image', compId: ROLE, props: { ...FIGURE, var: 'imgAniRole', x: 667 } },
        { type: 'SkeletonPlayer', props: { var: 'sk', x: 667, y: 375, visible: false } },
        {
          type: 'Box',
          compId: SPRITE,
          props: { x: 667, y: 405 },
          child: [
            { type: 'Image', props: { ...MIDDLE, skin: 'roleChain2/halo.png' } },
            { type: 'Image', props: { ...MIDDLE, skin: 'roleChain2/head.png' } },
            { type: 'Image', props: { ...MIDDLE, var: 'imgFairy', width: 84, height: 84 } },
          ],
        },
        { type: 'Image', compId: FLASH, props: { ...WIDEST, skin: 'roleChain2/flash.png', visible: false } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxInfo', visible: false },
      child: [
        {
          type: 'Image',
          compId: RAYS,
          props: { ...MIDDLE, skin: 'roleChain2/rays.png', x: 420, y: 340, scaleX: 2.2, scaleY: 2.2 },
        },
        { type: 'Image', props: { ...MIDDLE, skin: 'roleChain2/dais.png', x: 420, y: 676 } },
        { type: 'Image', props: { ...FIGURE, var: 'imgRole', x: 420 } },
        ground('window', { x: 780, y: 90, width: 450, height: 580 }),
        { type: 'Image', props: { skin: 'commonUI/ribbon.png', x: 835, y: 60, width: 340, height: 72 } },
        words('觉醒成功', { ...outlined('pink', 28), ...CARD, y: 65, height: 48 }),
        { type: 'Image', props: { ...MIDDLE, var: 'imgName', x: 1005, y: 172 } },
        label('txtForm', { ...CARD, y: 208, fontSize: 24 }),
        { type: 'Image', props: { var: 'imgAttr', x: 826, y: 144, width: 58, height: 58 } },
        { type: 'Image', props: { var: 'imgBattleTyle', x: 1130, y: 150, width: 48, height: 48 } },
        ground('lilac', { x: 816, y: 250, width: 378, height: 300 }),
        { type: 'Image', props: { ...MIDDLE, skin: 'roleChain2/halo.png', x: 1005, y: 400 } },
        { type: 'SkeletonPlayer', props: { var: 'skRole', x: 1005, y: 520 } },
        button('btnClose', '返回', 'blue', { x: 905, y: 602, sound: '' }),
        button('btnSee', '查看', 'yellow', { x: 1105, y: 602, sound: '' }),
      ],
    },
  ],
  animations: [
    { name: 'ani1', frameRate: 60, nodes: [{ target: ROLE, keyframes: { alpha: frames({ 0: 1, 85: 0 }) } }] },
    {
      name: 'ani2',
      frameRate: 24,
      nodes: [
        {
          target: FLASH,
          keyframes: { visible: frames({ 0: true, 13: false }), alpha: frames({ 0: 0, 3: 1, 5: 1, 13: 0 }) },
        },
      ],
    },
    {
      name: 'ani3',
      frameRate: 24,
      nodes: [
        {
          target: SPRITE,
          keyframes: {
            y: [...frames({ 0: 405 }), { index: 25, value: 375, label: 'start' }],
            scaleX: SHRINKING,
            scaleY: SHRINKING,
            alpha: frames({ 25: 1, 65: 0 }),
          },
        },
      ],
    },
    { name: 'ani4', frameRate: 24, nodes: [{ target: ROLE, keyframes: { alpha: frames({ 0: 0, 15: 1 }) } }] },
    {
      name: 'shine',
      frameRate: 24,
      action: 2,
      nodes: [{ target: RAYS, keyframes: { rotation: frames({ 0: 0, 1200: 360 }) } }],
    },
  ],
} as const satisfies ViewDescription;
