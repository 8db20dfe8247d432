/*
 * Describes the line-up screen: a list of element pairs at the left, and a field with six seats,
 * the total power and three pray skill slots at the right. Seats and slots are placed here by size
 * and position, and their contents come from SeatUI and PrayItemUI through runtime. Figures go
 * into boxFigures, which follows the seats and slots and so lies above them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { listOf, picture } from '../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { PrayItemUI } from './item/PrayItemUI';
import { SeatUI } from './item/SeatUI';

/**
 * Sizes of the seats by row, growing towards the front. SeatUI has no size of its own and depends
 * on the one given here.
 */
const [TOP, MIDDLE, BOTTOM] = [
  { width: 178, height: 144 },
  { width: 186, height: 158 },
  { width: 203, height: 187 },
] as const;

/** Space between the title and the heads of the upper row. */
const HEADROOM = 40;

/**
 * Takes y without the headroom and adds it, so box1 at 86 lands at 126. The lowest seat, box3,
 * ends at 308 + 40 + 187 = 535, just inside the box's height of 536.
 */
const seat = <const Name extends string>(
  name: Name,
  x: number,
  y: number,
  size: typeof TOP | typeof MIDDLE | typeof BOTTOM,
) => ({ type: 'Box', props: { ...size, var: name, x, y: y + HEADROOM, runtime: SeatUI } }) as const;

/**
 * These y values are final, with no headroom added. A step of 130 leaves 10 between slots 120
 * high, and 835 centres them under their heading.
 */
const praySlot = <const Name extends string>(name: Name, y: number) =>
  ({ type: 'Box', props: { var: name, x: 835, y, runtime: PrayItemUI } }) as const;

/** The first element is strong against the second. */
const ElementUI = {
  type: 'Box',
  props: { width: 120, height: 44 },
  child: [
    picture('imgStrong', { width: 44, height: 44 }),
    { type: 'Image', props: { skin: 'battleArray/beats.png', x: 46, y: 8, width: 28, height: 28 } },
    picture('imgWeak', { x: 76, width: 44, height: 44 }),
  ],
} as const satisfies ViewDescription;

/**
 * Taken apart because the two go to different parents: the heading moves with the box, while the
 * back button belongs to the view and comes last, above the rest.
 */
const [heading, back] = screenHead('阵容', 'btnClose');

/**
 * mcGuide1 lies over the seats, so it has the mouse switched off to let taps reach them.
 */
export const BattleArrayModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    ground('paper', { x: 10, y: 160, width: 144, height: 314 }),
    words('属性克制', { ...CENTRED, x: 10, y: 180, width: 144 }),
    listOf('listElements', ElementUI, { x: 22, y: 216, repeatX: 1, spaceY: 4 }),
    {
      type: 'Box',
      props: { var: 'box', x: 162, y: 98, width: 1010, height: 536 },
      child: [
        ground('window', { y: 20, width: 1010, height: 516 }),
        { type: 'Image', props: { skin: 'battleArray/field.png', x: 22, y: 42, width: 782, height: 468 } },
        { type: 'Box', props: { x: 224, y: -6 }, child: [heading] },
        words('总战斗力', { ...outlined('yellow', 24), ...CENTRED, x: 620, y: 92, width: 170 }),
        {
          type: 'FontClip',
          props: {
            var: 'fightClip',
            skin: 'battleArray/power.png',
            sheet: '0123456789',
            align: 'center',
            spaceX: -3,
            x: 620,
            y: 124,
            width: 170,
          },
        },
        words('神祈技能', { ...CENTRED, x: 815, y: 78, width: 160, fontSize: 24 }),
        label('txtLimit', { ...outlined('green', 20), x: 384, y: 478, width: 408, align: 'right' }),
        seat('box1', 370, 86, TOP),
        seat('box4', 162, 85, TOP),
        seat('box2', 458, 193, MIDDLE),
        seat('box5', 237, 191, MIDDLE),
        seat('box3', 339, 308, BOTTOM),
        seat('box6', 107, 305, BOTTOM),
        praySlot('praySkill1', 105),
        praySlot('praySkill2', 235),
        praySlot('praySkill3', 365),
        { type: 'Box', props: { var: 'boxFigures' } },
      ],
    },
    { type: 'Box', props: { var: 'mcGuide1', x: 262, y: 62, width: 560, height: 470, mouseEnabled: false } },
    back,
  ],
} as const satisfies ViewDescription;
