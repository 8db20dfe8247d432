/*
 * Lays out the family screen, with the way back on the left and the family's plate and buttons on
 * the right. The touches between the controls pass through to the map. The constants and the local
 * button helper keep the parts of the plate and the buttons alike.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { iconButton } from '../iconButton';

/**
 * Used for both layers of the emblem, so the badge lies exactly over the board. The pictures keep
 * their size of 340 and are drawn at 340 * 0.3 = 102, around the middle of a box of 140 by 152.
 */
const emblem = {
  x: 70,
  y: 76,
  anchorX: 0.5,
  anchorY: 0.5,
  width: 340,
  height: 340,
  scaleX: 0.3,
  scaleY: 0.3,
} as const;
/**
 * Sits above a value with the same centre: 236 + 80 / 2 = 276.
 */
const heading = { width: 80, align: 'center', fontSize: 20, color: '#ffe9b8' } as const;
/**
 * Is 10 narrower than a heading, so it has to start 5 further right to share its centre: 241 + 70
 * / 2 = 276.
 */
const value = { width: 70, align: 'center', fontSize: 20, bold: true, color: '#ffffff' } as const;

/**
 * Takes the skin from the name, so a new button needs a picture of the same name in main/family,
 * as btnShop has btnShop.png. What is passed in more is spread last and wins over the skin and
 * size. The buttons stand 108 apart, three in the column and four in the row below. The lock
 * picture comes after btnActivity, so it is drawn over that disabled button.
 */
const button = <const Name extends string>(
  name: Name,
  x: number,
  y: number,
  more: Parameters<typeof iconButton>[3] = {},
) => iconButton(name, x, y, { skin: `main/family/${name}.png`, width: 97, height: 102, ...more });

/** The controls over the family's map. */
export const FamilyMainUIUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'mcLeftView', width: 200, height: 750, mouseThrough: true },
      child: [
        {
          type: 'VelaButton',
          props: {
            var: 'btnBack',
            skin: 'commonBtn/btn_l_y_home.png',
            x: 60,
            y: 54,
            width: 88,
            height: 88,
            sound: 'normal',
          },
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcRightView', x: 1334, width: 481, height: 750, anchorX: 1, mouseThrough: true },
      child: [
        {
          type: 'Image',
          props: {
            skin: 'main/family/plate.png',
            x: 84,
            y: 62,
            width: 385,
            height: 124,
            sizeGrid: '26,26,26,26',
          },
        },
        {
          type: 'Box',
          props: { x: 76, y: 48, width: 140, height: 152 },
          child: [
            { type: 'Image', props: { var: 'imgBoard', ...emblem } },
            { type: 'Image', props: { var: 'imgBadge', ...emblem } },
          ],
        },
        { type: 'Image', props: { skin: 'main/family/level.png', x: 212, y: 70, width: 44, height: 44 } },
        {
          type: 'Label',
          props: {
            var: 'txtLv',
            x: 219,
            y: 79,
            width: 30,
            align: 'center',
            fontSize: 26,
            bold: true,
            color: '#ffffff',
            stroke: 3,
            strokeColor: '#b56c14',
          },
        },
        {
          type: 'Label',
          props: {
            var: 'txtName',
            x: 268,
            y: 82,
            width: 160,
            height: 21,
            align: 'center',
            overflow: 'hidden',
            fontSize: 20,
            color: '#b94866',
          },
        },
        {
          type: 'Image',
          props: {
            skin: 'main/family/values.png',
            x: 216,
            y: 118,
            width: 234,
            height: 56,
            sizeGrid: '18,18,18,18',
          },
        },
        { type: 'Label', props: { ...heading, text: '活跃度', x: 236, y: 124 } },
        { type: 'Label', props: { var: 'txtLiveness', ...value, x: 241, y: 146 } },
        { type: 'Label', props: { ...heading, text: '在线人数', x: 350, y: 124 } },
        { type: 'HTMLDivElement', props: { var: 'htmlLine', x: 355, y: 146 } },
        button('btnTailor', 420, 328),
        button('btnShop', 420, 436),
        button('btnEdit', 420, 544),
        button('btnActivity', 96, 668, { disabled: true }),
        { type: 'Image', props: { skin: 'commonUI/mcLock.png', x: 68, y: 636, width: 56, height: 56 } },
        button('btnOrder', 204, 668),
        button('btnDonate', 312, 668, { redPoint: '801' }),
        button('btnInfo', 420, 668),
      ],
    },
  ],
} as const satisfies ViewDescription;
