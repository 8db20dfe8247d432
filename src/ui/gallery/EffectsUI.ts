/*
 * Lays out a gallery page on drawing effects: shapes, masks, filters, blend modes and snapshots.
 * Shapes and blend modes are complete as described, while masks, most filters and snapshots rely
 * on code that reaches their nodes by var. Of the roses just the gray one has its effect set here;
 * the others start as plain pictures. photos starts as an empty row, and its card is 857 wide, the
 * width of two cards and the gap of 17 between them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/**
 * A 'mask' child limits what its parent shows, in the parent's own coordinates: spot at 90,55 is
 * the middle of a 180 by 110 picture. clock starts as the quarter from twelve to three o'clock,
 * and its radius 105 almost reaches the corners, about 105.5 away. progress at width 87 would show
 * half of the bar. The scene must precede the blended circles, which mix with what is already
 * drawn. 'lighter' and 'screen' use one colour for comparison: red 122 over 200 is capped at 255
 * by the first and gives about 226 by the second.
 */
export const EffectsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('图形', 20, 20, 420, 310, [
      {
        type: 'Rect',
        props: {
          x: 30,
          y: 60,
          width: 80,
          height: 60,
          fillColor: '#8fd05a',
          lineColor: '#44802c',
          lineWidth: 3,
        },
      },
      {
        type: 'Circle',
        props: { x: 180, y: 90, radius: 34, fillColor: '#8ad0f2', lineColor: '#33789f', lineWidth: 3 },
      },
      {
        type: 'Pie',
        props: {
          x: 290,
          y: 90,
          radius: 40,
          startAngle: -90,
          endAngle: 150,
          fillColor: '#ffc94d',
          lineColor: '#b56c14',
          lineWidth: 3,
        },
      },
      {
        type: 'Poly',
        props: {
          x: 30,
          y: 160,
          points: '45,0,90,80,0,80',
          fillColor: '#ff9db5',
          lineColor: '#b94866',
          lineWidth: 3,
        },
      },
      { type: 'Line', props: { x: 150, y: 240, toX: 90, toY: -70, lineColor: '#6c4ea3', lineWidth: 6 } },
      { type: 'Circle', props: { x: 310, y: 200, radius: 34, lineColor: '#80766a', lineWidth: 6 } },
    ]),
    card('遮罩会动', 457, 20, 420, 310, [
      {
        type: 'Image',
        props: { skin: 'parts/scene.png', x: 20, y: 56, width: 180, height: 110 },
        child: [{ type: 'Circle', props: { var: 'spot', renderType: 'mask', x: 90, y: 55, radius: 45 } }],
      },
      {
        type: 'Image',
        props: { skin: 'parts/scene.png', x: 220, y: 56, width: 180, height: 110 },
        child: [
          {
            type: 'Pie',
            props: {
              var: 'clock',
              renderType: 'mask',
              x: 90,
              y: 55,
              radius: 105,
              startAngle: -90,
              endAngle: 0,
            },
          },
        ],
      },
      {
        type: 'Image',
        props: { skin: 'parts/scene.png', x: 20, y: 180, width: 180, height: 110 },
        child: [
          {
            type: 'Image',
            props: {
              var: 'cutout',
              renderType: 'mask',
              skin: 'parts/tulip.png',
              x: 40,
              y: 0,
              scaleX: 1.3,
              scaleY: 1.3,
            },
          },
        ],
      },
      {
        type: 'Image',
        props: { skin: 'parts/barBack.png', x: 220, y: 210, width: 180, height: 22, sizeGrid: '0,10,0,10' },
      },
      {
        type: 'Image',
        props: { skin: 'parts/bar.png', x: 223, y: 213, width: 174, height: 16, sizeGrid: '0,8,0,8' },
        child: [{ type: 'Rect', props: { var: 'progress', renderType: 'mask', width: 174, height: 16 } }],
      },
    ]),
    card('滤镜', 894, 20, 420, 310, [
      { type: 'Image', props: { var: 'blurred', skin: 'parts/rose.png', x: 20, y: 60 } },
      { type: 'Image', props: { var: 'glowing', skin: 'parts/rose.png', x: 120, y: 60 } },
      { type: 'Image', props: { skin: 'parts/rose.png', x: 220, y: 60, gray: true } },
      { type: 'Image', props: { var: 'dark', skin: 'parts/rose.png', x: 320, y: 60 } },
      { type: 'Image', props: { var: 'flat', skin: 'parts/rose.png', x: 20, y: 180 } },
      { type: 'Image', props: { var: 'strong', skin: 'parts/rose.png', x: 120, y: 180 } },
      { type: 'Image', props: { var: 'stacked', skin: 'parts/rose.png', x: 220, y: 180 } },
      {
        type: 'Label',
        props: { x: 24, y: 146, fontSize: 15, text: '模糊　　　　发光　　　　灰色　　　　变暗' },
      },
      { type: 'Label', props: { x: 24, y: 266, fontSize: 15, text: '无对比　　　强对比　　　灰加发光' } },
    ]),
    card('混合：变亮、正片叠底、滤色', 20, 350, 420, 310, [
      {
        type: 'Box',
        props: { var: 'blending', x: 30, y: 60, width: 360, height: 220 },
        child: [
          { type: 'Image', props: { skin: 'parts/scene.png', width: 360, height: 220 } },
          {
            type: 'Circle',
            props: { x: 70, y: 110, radius: 45, fillColor: '#7a3a1a', blendMode: 'lighter' },
          },
          {
            type: 'Circle',
            props: { x: 180, y: 110, radius: 45, fillColor: '#e08a4a', blendMode: 'multiply' },
          },
          {
            type: 'Circle',
            props: { x: 290, y: 110, radius: 45, fillColor: '#7a3a1a', blendMode: 'screen' },
          },
        ],
      },
    ]),
    card('拍照：整个舞台，模糊的舞台，一个节点', 457, 350, 857, 310, [
      { type: 'HBox', props: { var: 'photos', x: 24, y: 64, space: 16 } },
    ]),
  ],
} as const satisfies ViewDescription;
