/*
 * Lays out the prayer screen, with the paintings in boxForms, a name plate with arrows below them,
 * and a column on the right for attributes, skills, the suit and the action button. The column is
 * placed by COLUMN and MIDDLE, and heading and total build its repeated parts. Pictures without a
 * skin, such as the skills and imgProcess, stay blank until one is set.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

/**
 * Ends at 1328, just inside the screen's width of 1334.
 */
const COLUMN = { x: 1078, width: 250 } as const;
/**
 * Comes to 1203. The parts of the column are centred on it, though the grounds and the attribute
 * rows have an x of their own that must be moved by hand.
 */
const MIDDLE = COLUMN.x + COLUMN.width / 2;
/**
 * The three icons stand at MIDDLE - 81, - 25 and + 31. That is a step of 56, so there are gaps of
 * 6 and the second icon is centred.
 */
const SKILL = { y: 236, width: 50, height: 50 } as const;
/**
 * Used for both boxNeedPet and mcGuide1, so that the guide marks just the area of the sprite.
 */
const SPRITE_BOX = { x: MIDDLE - 100, y: 470, width: 200, height: 160 } as const;

/**
 * Spreads the whole COLUMN for its x and width, so a heading is centred in the column and only its
 * height is chosen.
 */
const heading = (text: string, y: number) => words(text, { ...COLUMN, ...CENTRED, y, color: INK.soft });

/**
 * Returns an icon and its figure as a pair to be spread into the child list. The attribute number
 * picks the icon, so 2 loads exAttr_2.png. Both parts are 34 high, and rows 36 apart leave a gap
 * of 2.
 */
const total = <const Name extends string>(name: Name, attribute: number, y: number) =>
  [
    {
      type: 'Image',
      props: { skin: `commonRes/exAttr_${attribute}.png`, x: 1126, y, width: 34, height: 34 },
    },
    label(name, { x: 1172, y, height: 34, valign: 'middle', fontSize: 24 }),
  ] as const;

/**
 * Later children lie over earlier ones, so boxForms comes first and the head last. In boxNeedPet,
 * btnCost and imgBot share the centre 100, 96. imgNoPray overlaps a corner of btnCost and ignores
 * the mouse, so a tap there still reaches it. mcGuide2 ignores the mouse for the same reason,
 * while mcGuide1 starts hidden.
 */
export const PrayUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    // Reaches from the edge of the widest screen to behind the column.
    { type: 'Box', props: { var: 'boxForms', x: -145 } },
    ground('cream', { x: 367, y: 660, width: 360, height: 76 }),
    { type: 'Image', props: { var: 'imgAttrIco', x: 382, y: 670, width: 54, height: 54 } },
    { type: 'Image', props: { var: 'imgCareer', x: 666, y: 675, width: 44, height: 44 } },
    label('txName', { ...CENTRED, x: 437, y: 660, width: 220, height: 74, fontSize: 28 }),
    { type: 'VelaButton', props: { var: 'btnLeft', skin: 'pray/left.png', x: 312, y: 698, isScale: true } },
    { type: 'VelaButton', props: { var: 'btnRight', skin: 'pray/right.png', x: 782, y: 698, isScale: true } },

    ground('window', { ...COLUMN, y: 12, height: 728 }),
    heading('属性', 44),
    ...total('txHp', 1, 76),
    ...total('txAtk', 2, 112),
    ...total('txDef', 3, 148),
    ground('sky', { x: 1106, y: 194, width: 194, height: 108 }),
    heading('技能', 204),
    { type: 'Image', props: { ...SKILL, var: 'skill1', x: MIDDLE - 81 } },
    { type: 'Image', props: { ...SKILL, var: 'skill2', x: MIDDLE - 25 } },
    { type: 'Image', props: { ...SKILL, var: 'skill3', x: MIDDLE + 31 } },
    {
      type: 'VelaButton',
      props: { var: 'btnOpen', skin: 'pray/details.png', x: 1074, y: 152, isScale: true },
    },
    ground('rose', { x: 1106, y: 310, width: 194, height: 154 }),
    heading('神祈套装', 320),
    { type: 'Image', props: { skin: 'pray/suit.png', x: MIDDLE - 28, y: 346, width: 56, height: 56 } },
    button('btnBuy', '购买', 'yellow', { x: MIDDLE, y: 428, width: 140, height: 54 }),
    {
      type: 'Box',
      props: { ...SPRITE_BOX, var: 'boxNeedPet' },
      child: [
        words('精灵王', { ...CENTRED, width: 200, y: 4, color: INK.soft }),
        { type: 'Image', props: { var: 'imgBot', x: 38, y: 34, width: 124, height: 124 } },
        { type: 'Image', props: { var: 'btnCost', x: 56, y: 52, width: 88, height: 88 } },
        {
          type: 'Image',
          props: {
            var: 'imgNoPray',
            skin: 'pray/locked.png',
            x: 126,
            y: 112,
            width: 44,
            height: 44,
            mouseEnabled: false,
          },
        },
      ],
    },
    { type: 'Box', props: { ...SPRITE_BOX, var: 'mcGuide1', visible: false } },
    { type: 'Box', props: { var: 'mcGuide2', x: 460, y: 120, width: 230, height: 510, mouseEnabled: false } },
    {
      type: 'VelaButton',
      props: {
        var: 'btnProcess',
        skin: 'commonBtn/btn_l_g.png',
        sizeGrid: '0,30,0,30',
        x: MIDDLE,
        y: 674,
        width: 180,
        height: 70,
        isScale: true,
        sound: 'sure',
      },
      child: [{ type: 'Image', props: { var: 'imgProcess', centerX: 0, y: 13 } }],
    },
    ...screenHead('神祈', 'btnClose'),
  ],
} as const satisfies ViewDescription;
