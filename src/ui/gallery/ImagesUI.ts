/*
 * Lays out a gallery page of pictures as plain data, with no logic of its own. Each card call
 * wraps its parts in a Box holding a background and a title, so the x and y of a part count from
 * the corner of its card, not from the view. The parts come after the background and title in the
 * child list, so they lie above them. Nodes with a var carry a name by which other code can find
 * them, while the rest are fixed samples. The closing as const satisfies checks the shape against
 * ViewDescription and still keeps the literal names and types.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/**
 * Cards stand in three columns at x 20, 457 and 894: each is 420 wide, so 20 + 420 = 440 leaves a
 * gap of 17 before 457, and 894 + 420 = 1314 leaves 20 at the right. The samples depend on shared
 * numbers. An orange Rect repeats the box of each bubble, so a mirrored picture that shifted would
 * leave its outline. The two lines in the last card cross at 210, 170, exactly where the node late
 * is anchored by its middle. Each FontClip value may use only characters that its sheet lists, as
 * 12:45 and +80% do.
 */
export const ImagesUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('图片：原样与拉伸', 20, 20, 420, 310, [
      { type: 'Image', props: { skin: 'res/itemIcon/seed/3.png', x: 30, y: 60 } },
      { type: 'Image', props: { var: 'stretched', skin: 'res/itemIcon/seed/3.png', x: 150, y: 60 } },
      { type: 'Image', props: { skin: 'parts/orange.png', x: 30, y: 190 } },
      { type: 'Image', props: { var: 'stretchedButton', skin: 'parts/orange.png', x: 210, y: 170 } },
    ]),
    card('九宫格：边角不变', 457, 20, 420, 310, [
      {
        type: 'Image',
        props: { skin: 'parts/window.png', x: 24, y: 56, width: 100, height: 100, sizeGrid: '40,40,40,40' },
      },
      {
        type: 'Image',
        props: {
          skin: 'parts/window.png',
          x: 140,
          y: 56,
          width: 250,
          height: 100,
          sizeGrid: '40,40,40,40',
        },
      },
      {
        type: 'Image',
        props: { skin: 'parts/green.png', x: 24, y: 164, width: 366, height: 50, sizeGrid: '0,30,0,30' },
      },
      {
        type: 'Image',
        props: { var: 'repeated', skin: 'parts/clover.png', x: 24, y: 218, sizeGrid: '0,0,0,0,1' },
      },
    ]),
    card('翻转：位置不变', 894, 20, 420, 310, [
      { type: 'Rect', props: { x: 40, y: 60, width: 150, height: 80, lineColor: '#f0a32b', lineWidth: 2 } },
      {
        type: 'Image',
        props: { skin: 'parts/bubble.png', x: 40, y: 60, width: 150, height: 80, sizeGrid: '30,20,30,60' },
      },
      { type: 'Rect', props: { x: 230, y: 60, width: 150, height: 80, lineColor: '#f0a32b', lineWidth: 2 } },
      {
        type: 'Image',
        props: {
          skin: 'parts/bubble.png',
          x: 230,
          y: 60,
          width: 150,
          height: 80,
          sizeGrid: '30,20,30,60',
          mirrored: true,
        },
      },
      { type: 'Image', props: { skin: 'parts/butterfly.png', x: 60, y: 180 } },
      { type: 'Image', props: { skin: 'parts/butterfly.png', x: 170, y: 180, mirrored: true } },
      { type: 'Image', props: { skin: 'parts/butterfly.png', x: 364, y: 180, scaleX: -1 } },
    ]),
    card('图集切片', 20, 350, 420, 310, [
      { type: 'Clip', props: { skin: 'parts/faces.png', clipX: 4, x: 30, y: 60, width: 80, height: 80 } },
      {
        type: 'Clip',
        props: { skin: 'parts/faces.png', clipX: 4, index: 1, x: 120, y: 60, width: 80, height: 80 },
      },
      {
        type: 'Clip',
        props: { skin: 'parts/faces.png', clipX: 4, index: 2, x: 210, y: 60, width: 80, height: 80 },
      },
      {
        type: 'Clip',
        props: { skin: 'parts/faces.png', clipX: 4, index: 3, x: 300, y: 60, width: 80, height: 80 },
      },
      {
        type: 'Clip',
        props: { var: 'clip', skin: 'parts/faces.png', clipX: 4, x: 150, y: 160, width: 120, height: 120 },
      },
    ]),
    card('图片数字', 457, 350, 420, 310, [
      {
        type: 'FontClip',
        props: {
          var: 'number',
          skin: 'parts/digits.png',
          sheet: '0123456789+-x/,.:%',
          value: '0',
          x: 30,
          y: 70,
          width: 360,
          align: 'center',
        },
      },
      {
        type: 'FontClip',
        props: {
          skin: 'parts/digits.png',
          sheet: '0123456789+-x/,.:%',
          value: '12:45',
          x: 30,
          y: 150,
          spaceX: -4,
        },
      },
      {
        type: 'FontClip',
        props: {
          skin: 'parts/digits.png',
          sheet: '0123456789+-x/,.:%',
          value: '+80%',
          x: 30,
          y: 220,
          width: 360,
          align: 'right',
        },
      },
    ]),
    card('晚到的图片也对齐', 894, 350, 420, 310, [
      { type: 'Line', props: { x: 210, y: 56, toX: 0, toY: 230, lineColor: '#f0d3a4', lineWidth: 2 } },
      { type: 'Line', props: { x: 40, y: 170, toX: 340, toY: 0, lineColor: '#f0d3a4', lineWidth: 2 } },
      { type: 'Image', props: { var: 'late', x: 210, y: 170, anchorX: 0.5, anchorY: 0.5 } },
      { type: 'Image', props: { var: 'corner', right: 20, bottom: 20 } },
    ]),
  ],
} as const satisfies ViewDescription;
