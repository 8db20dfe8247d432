/*
 * Lays out the details of a prayer: a table of seven attribute rows above three skills. The
 * headings reuse COLUMNS and FIGURE from the row, so they follow it when a column moves.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { AttrItemUI, COLUMNS, FIGURE } from './AttrItemUI';

/** The height of the window without the descriptions of the skills. */
export const BARE_HEIGHT = 467;
/**
 * Left edge of the rows; 49 + 476 leaves 49 on the right too.
 */
const LEFT = 49;
const HEADING = { ...FIGURE, y: 58, color: INK.soft } as const;

/**
 * slot starts at 1 and becomes part of the names, such as skillIco1.
 */
const skill = <const Slot extends number>(slot: Slot) => {
  // Gives 59, 220 and 381 for the three slots.
  const x = LEFT + 10 + (slot - 1) * 161;
  // The name is 12 wider than the description on both sides, so they share a middle. The
  // description has no height and grows downwards.
  return [
    { type: 'Image', props: { var: `skillIco${slot}`, x: x + 34, y: 328, width: 64, height: 64 } },
    label(`txSkill${slot}`, { ...CENTRED, x: x - 12, y: 396, width: 157, fontSize: 20, color: INK.good }),
    label(`txDesc${slot}`, { x, y: 426, width: 133, fontSize: 18, leading: 2, wordWrap: true }),
  ] as const;
};

/**
 * Seven rows of 23 with six gaps of 8 take 209 and fit the inset ground.
 */
export const AttrUIUI = {
  type: 'Dialog',
  props: { width: 574, height: BARE_HEIGHT },
  child: [
    ...popupWindow('神祈详情'),
    words('总值', { ...HEADING, x: LEFT + COLUMNS.total }),
    words('星级', { ...HEADING, x: LEFT + COLUMNS.stars }),
    words('神祈', { ...HEADING, x: LEFT + COLUMNS.prayers }),
    ground('inset', { x: 40, y: 84, width: 494, height: 236 }),
    {
      type: 'List',
      props: { var: 'attrList', x: LEFT, y: 98, repeatX: 1, repeatY: 7, spaceY: 8 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: AttrItemUI } }],
    },
    ...skill(1),
    ...skill(2),
    ...skill(3),
  ],
} as const satisfies ViewDescription;
