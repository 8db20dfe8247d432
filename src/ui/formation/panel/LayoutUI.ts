/*
 * Lays out the pop-up for changing places in the team: six numbered seats on a field at the left
 * and three skill slots at the right. `boxFigures` is empty here and comes last, after the seats,
 * so what is put in it lies over the pads.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { praySlot } from '../render/PraySkillItemUI';
import { titled } from './titled';

/**
 * The `const` type parameter keeps the number literal, so the type of `var` is `box1` and not just
 * a string. The pad fills the lower 68 of the 130, which leaves 62 above it.
 */
const seat = <const Seat extends number>(number: Seat, x: number, y: number) =>
  ({
    type: 'Box',
    props: { var: `box${number}`, x, y, width: 170, height: 130 },
    child: [
      { type: 'Image', props: { skin: 'formation/pad.png', y: 62, width: 170, height: 68 } },
      words(String(number), { ...outlined('green', 30), ...CENTRED, x: 130, y: 92, width: 40 }),
    ],
  }) as const;

/**
 * Seats 4 to 6 repeat the places of 1 to 3, moved 310 to the left: seat 2 is at x 600, seat 5 at
 * 290. Move such a pair together to keep the two groups alike.
 */
export const LayoutUI = {
  type: 'View',
  props: { width: 1081, height: 662 },
  child: [
    ...titled('调整站位'),
    ground('mint', { x: 36, y: 56, width: 820, height: 570 }),
    seat(1, 470, 170),
    seat(2, 600, 315),
    seat(3, 440, 460),
    seat(4, 160, 170),
    seat(5, 290, 315),
    seat(6, 130, 460),
    ground('inset', { x: 872, y: 56, width: 172, height: 570 }),
    words('神祈技能', { ...CENTRED, x: 872, y: 92, width: 172, fontSize: 26 }),
    praySlot('item0', 898, 156),
    praySlot('item1', 898, 310),
    praySlot('item2', 898, 464),
    { type: 'Box', props: { var: 'boxFigures' } },
  ],
} as const satisfies ViewDescription;
