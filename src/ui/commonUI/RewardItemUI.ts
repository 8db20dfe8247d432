/*
 * Builds the item cell that the shared lists and single cells use. The factor changes the count
 * and the name but leaves the frame, the icon and the cell's size alone, so cells with different
 * letters still take the same space.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The icon's `x` of 76 is half of this.
 */
const WIDTH = 152;
/**
 * The count's right and bottom edges stay fixed while its letters grow. At a factor of 1.4, `y` is
 * 130 - 42 = 88, and the width 116 / 1.4 ≈ 83 is scaled back to 116.
 */
const COUNT = { left: 18, right: 134, bottom: 130, height: 30 };

/** The cell for an item and its count. `scale` enlarges the letters, for places that show the cell small. */
export const itemWithLetters = (scale: number) =>
  ({
    type: 'Box',
    props: { width: WIDTH, height: 172 },
    child: [
      {
        type: 'Image',
        props: { var: 'imgBg', skin: 'commonRes/iconType_1.png', x: 8, y: 4, width: 136, height: 136 },
      },
      {
        type: 'Image',
        props: {
          var: 'ico',
          x: 76,
          y: 68,
          width: 130,
          height: 130,
          anchorX: 0.5,
          anchorY: 0.5,
          scaleX: 0.8,
          scaleY: 0.8,
        },
      },
      {
        type: 'FontClip',
        props: {
          var: 'num',
          skin: 'commonRes/font_num.png',
          sheet: '0123456789/abcdefghijklmnopqrst+-~',
          x: COUNT.left,
          y: COUNT.bottom - COUNT.height * scale,
          width: (COUNT.right - COUNT.left) / scale,
          scaleX: scale,
          scaleY: scale,
          spaceX: -4,
          align: 'right',
        },
      },
      {
        type: 'Label',
        props: {
          var: 'txtName',
          y: 144,
          width: WIDTH,
          fontSize: 20 * scale,
          align: 'center',
          color: '#6b4432',
          visible: false,
        },
      },
    ],
  }) as const satisfies ViewDescription;

/**
 * The cell with letters of normal size: the name is 20 high and the count starts at y = 100.
 */
export const RewardItemUI = itemWithLetters(1);
