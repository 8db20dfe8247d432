/*
 * Describes the screen of a flower-linking game, with goals and a host figure on the left and the
 * board on the right. The board is a stack of layers in boxAll: blocks at the bottom, then
 * animation, the chain, the growth bubble and flying pieces. Child order decides which layer
 * covers which.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { BY_ITS_MIDDLE, counter, hint } from '../miniGame/parts';
import { TargetRenderUI } from './TargetRenderUI';

/**
 * Part of the path of the host's skeleton. The start panel imports it too, so both show the same
 * figure.
 */
export const HOST = 1410002;
/**
 * The counter, the hint and the board share this x. The board is anchored by its middle, so it
 * stays centred under them at any width.
 */
const MIDDLE = 821;
const FILL = { left: 0, right: 0, top: 0, bottom: 0 } as const;
/**
 * For layers that cover the blocks: without mouseEnabled false they would catch the presses meant
 * for boxContain below.
 */
const NO_INPUT = { ...FILL, mouseEnabled: false } as const;

/**
 * Hidden at first. The dark ground comes first, then the lines, then the chosen flowers, so the
 * lines run beneath the flowers they join.
 */
const chain = {
  type: 'Box',
  props: { ...NO_INPUT, var: 'boxLink', visible: false },
  child: [
    { type: 'Image', props: { ...FILL, skin: 'linkGame/black.png', sizeGrid: '20,20,20,20' } },
    { type: 'Box', props: { ...FILL, var: 'boxLineCon' } },
    { type: 'Box', props: { ...FILL, var: 'boxSelectCon' } },
  ],
} as const;

/** The speech bubble above the player's finger. Its lower part is empty, to leave room for the finger. */
const growthBubble = {
  type: 'Box',
  props: { var: 'boxDetail', width: 190, height: 150, anchorX: 0.5, anchorY: 1, visible: false },
  child: [
    { type: 'Image', props: { skin: 'linkGame/bubble.png', width: 190, height: 126 } },
    { type: 'Image', props: { ...BY_ITS_MIDDLE, var: 'imgDetail', x: 58, y: 54, scaleX: 0.7, scaleY: 0.7 } },
    label('txtDetailNum', { ...outlined('pink', 40), ...CENTRED, x: 108, y: 24, width: 72, height: 60 }),
  ],
} as const;

/**
 * The board's size is a whole number of cells: with CELL at 145, a width of 725 holds five and a
 * height of 580 holds four. The window ground reaches beyond it through negative edges, which
 * gives a border without shifting the cells.
 */
export const LinkGameModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxTargets', x: 100, y: 96, width: 304, height: 400 },
      child: [ground('window', FILL)],
    },
    words('通过目标', { ...CENTRED, x: 100, y: 120, width: 304, height: 40, fontSize: 28 }),
    {
      type: 'List',
      props: { var: 'listTarget', x: 130, y: 160, repeatX: 1 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: TargetRenderUI } }],
    },
    {
      type: 'SkeletonPlayer',
      props: {
        var: 'skHost',
        url: `res/itemUI/roleAni/${HOST}.sk`,
        x: 252,
        y: 630,
        scaleX: 0.33,
        scaleY: 0.33,
      },
    },
    counter('txtTime', '剩余次数', MIDDLE),
    hint('连接相邻的相同颜色的花朵进行收集。收集满指定数量的花朵可以为对应属性的花灵注入能量', MIDDLE),
    {
      type: 'Box',
      props: { var: 'boxAll', x: MIDDLE, y: 98, width: 725, height: 580, anchorX: 0.5 },
      child: [
        ground('window', { left: -28, right: -28, top: -28, bottom: -32 }),
        { type: 'Box', props: { ...FILL, var: 'boxContain' } },
        { type: 'Box', props: { ...NO_INPUT, var: 'boxAnimate' } },
        chain,
        growthBubble,
        { type: 'Box', props: { ...NO_INPUT, var: 'boxFly' } },
      ],
    },
    ...screenHead('连连花语', 'btnClose'),
  ],
} as const satisfies ViewDescription;
