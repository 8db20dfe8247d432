/*
 * Describes the dialog for awakening an orb. The inset holds both the list of conditions and
 * `boxRwd`, which is drawn over the list. The list has no height, and is centred on the inset
 * instead: 540 / 2 + 56 = 326 = 238 + 176 / 2.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemCell } from '../../commonUI/items';
import { label } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * One row of the list. `imgMark` and `btnGo` overlap at its right end, so only one should be
 * visible. Rows are 12 apart: two take 2 * 64 + 12 = 140 and fit the inset's 176, but three would
 * need 216.
 */
const ConditionUI = {
  type: 'Box',
  props: { width: 600, height: 64 },
  child: [
    ground('paper', { width: 600, height: 64 }),
    {
      type: 'HTMLDivElement',
      props: { var: 'txtCondition', x: 24, width: 440, height: 64, valign: 'middle', fontSize: 22 },
    },
    { type: 'Image', props: { var: 'imgMark', x: 530, y: 10, width: 40, height: 44 } },
    button('btnGo', '前往', 'blue', { x: 530, y: 32, width: 110, height: 50 }),
  ],
} as const satisfies ViewDescription;

/** The benefits of an orb, and the conditions for awakening it. */
export const UnlockPanelUI = {
  type: 'Dialog',
  props: { width: 700, height: 540 },
  child: [
    ...popupWindow('自然花精灵'),
    { type: 'Image', props: { skin: 'elfEnergy/sleeper.png', x: 70, y: 56, width: 170, height: 170 } },
    label('txtLimit', { x: 280, y: 100, fontSize: 24 }),
    label('txtSpeed', { x: 280, y: 154, fontSize: 24 }),
    ground('inset', { x: 36, y: 238, width: 628, height: 176 }),
    {
      type: 'List',
      props: { var: 'list', x: 50, centerY: 56, repeatX: 1, spaceY: 12 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: ConditionUI } }],
    },
    itemCell('boxRwd', { x: 282, y: 248 }, 0.9),
    button('btnAwake', '唤醒', 'yellow', { x: 350, y: 468 }),
  ],
} as const satisfies ViewDescription;
