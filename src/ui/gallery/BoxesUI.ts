/*
 * Lays out a gallery page on containers and transforms: rows, columns, edge anchoring, rotation
 * and scaling, a partial view and a cached box. Six cards stand in a grid of three by two, 437
 * apart across, which leaves 17 between cards 420 wide. Nodes with a var are the ones other code
 * can reach and change; belt and cached are described without children.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/**
 * Has no var, since the same tiles appear in several boxes and a name would repeat.
 */
const tile = (width: number, height: number, fillColor: string) =>
  ({ type: 'Rect', props: { width, height, fillColor } }) as const;
/**
 * The sizes differ in both directions so that each alignment can be seen. In a row the tallest is
 * 60, so 'middle' puts the 30 high tile at y 15 and the 44 high one at y 8. A row is 50 + 40 + 60
 * + 2 * 10 = 170 wide, which lets the second column start at x 240 and end at 410.
 */
const tiles = [tile(50, 30, '#8fd05a'), tile(40, 60, '#ffc94d'), tile(60, 44, '#ff9db5')] as const;

/**
 * In the fourth column the violet square has layoutEnabled false, so the VBox leaves it at its own
 * x 30 and y 0, over the first tile. In frame the green strip gets its width from its edges: 360 -
 * 14 - 14 = 332, at y 220 - 12 - 44 = 164, and it follows when frame is resized. anchorX is a
 * share of the width while pivotX is in pixels, and the negative scaleX mirrors its tulip.
 */
export const BoxesUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('横排：上、中、下', 20, 20, 420, 310, [
      { type: 'HBox', props: { x: 30, y: 56, space: 10, align: 'top' }, child: tiles },
      { type: 'HBox', props: { x: 30, y: 136, space: 10, align: 'middle' }, child: tiles },
      { type: 'HBox', props: { x: 30, y: 216, space: 10, align: 'bottom' }, child: tiles },
      { type: 'HBox', props: { var: 'row', x: 240, y: 136, space: 10, align: 'middle' }, child: tiles },
    ]),
    card('竖排：左、中、右', 457, 20, 420, 310, [
      { type: 'VBox', props: { x: 30, y: 56, space: 10, align: 'left' }, child: tiles },
      { type: 'VBox', props: { x: 130, y: 56, space: 10, align: 'center' }, child: tiles },
      { type: 'VBox', props: { x: 230, y: 56, space: 10, align: 'right' }, child: tiles },
      {
        type: 'VBox',
        props: { x: 320, y: 56, space: 10 },
        child: [
          ...tiles,
          {
            type: 'Rect',
            props: { width: 30, height: 30, x: 30, layoutEnabled: false, fillColor: '#a07fdb' },
          },
        ],
      },
    ]),
    card('贴边与居中，跟着变大变小', 894, 20, 420, 310, [
      {
        type: 'Box',
        props: { var: 'frame', x: 30, y: 60, width: 360, height: 220 },
        child: [
          {
            type: 'Image',
            props: { skin: 'parts/inset.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '30,30,30,30' },
          },
          { type: 'Image', props: { skin: 'parts/close.png', right: 10, top: 10 } },
          { type: 'Image', props: { skin: 'parts/tulip.png', centerX: 0, centerY: 0 } },
          {
            type: 'Image',
            props: {
              skin: 'parts/green.png',
              left: 14,
              right: 14,
              bottom: 12,
              height: 44,
              sizeGrid: '0,30,0,30',
            },
          },
        ],
      },
    ]),
    card('旋转、倾斜、缩放，围着锚点', 20, 350, 420, 310, [
      {
        type: 'Rect',
        props: {
          x: 110,
          y: 120,
          width: 90,
          height: 60,
          anchorX: 0.5,
          anchorY: 0.5,
          rotation: 30,
          fillColor: '#8ad0f2',
        },
      },
      { type: 'Rect', props: { x: 280, y: 90, width: 90, height: 60, skewX: 20, fillColor: '#c3a5f0' } },
      {
        type: 'Image',
        props: { var: 'spinning', skin: 'parts/tulip.png', x: 110, y: 230, anchorX: 0.5, anchorY: 0.5 },
      },
      {
        type: 'Image',
        props: {
          skin: 'parts/tulip.png',
          x: 250,
          y: 230,
          anchorX: 0.5,
          anchorY: 0.5,
          scaleX: -1.2,
          scaleY: 0.7,
        },
      },
      {
        type: 'Image',
        props: { skin: 'parts/tulip.png', x: 350, y: 230, pivotX: 42, pivotY: 42, alpha: 0.4 },
      },
    ]),
    card('只露出一部分，点击也一样', 457, 350, 420, 310, [
      {
        type: 'Box',
        props: { var: 'window', x: 60, y: 70, width: 300, height: 160 },
        child: [{ type: 'HBox', props: { var: 'belt', space: 12 } }],
      },
      {
        type: 'Label',
        props: {
          var: 'txtTapped',
          x: 60,
          y: 256,
          width: 300,
          align: 'center',
          fontSize: 20,
          text: '点一朵花',
        },
      },
    ]),
    card('整体缓存成一张图', 894, 350, 420, 310, [
      { type: 'Box', props: { var: 'cached', x: 30, y: 60, cacheAs: 'bitmap' } },
    ]),
  ],
} as const satisfies ViewDescription;
