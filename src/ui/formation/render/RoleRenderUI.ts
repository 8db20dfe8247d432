/*
 * Draws one partner slot of the team row in its three states: filled, empty and locked. `boxInfo`,
 * `imgAdd` and `boxLock` overlap and none of them starts hidden, so the code that fills the slot
 * has to set which one shows. The portrait and frame pictures lie outside `boxInfo` and need their
 * own handling when a slot has no partner.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { starRow } from '../../commonUI/starRow';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';

/**
 * The outer frame, with 6 free at the left and right and 8 above and below.
 */
const CARD = { x: 6, y: 8, width: 214, height: 460, sizeGrid: '40,40,40,40' } as const;
/**
 * Takes `sizeGrid` over from the frame and replaces its place and size, so the background stays
 * within the frame's edges.
 */
const INSIDE = { ...CARD, x: 18, y: 19, width: 190, height: 433 } as const;
/**
 * Text lines share the x and width of the inner area, 18 to 208, and so stay centred on the card.
 * `imgDeco_1` uses another trick: `scaleX: -1` flips it about x 222, so it covers 176 to 222 and
 * mirrors `imgDeco_0`, which covers 4 to 50.
 */
const LINE = { ...CENTRED, x: 18, width: 190, height: 34, fontSize: 26 } as const;

/** A partner slot, which the team screen shows at 0.8. */
export const RoleRenderUI = {
  type: 'Box',
  props: { width: 226, height: 476 },
  child: [
    { type: 'Image', props: { ...INSIDE, skin: 'formation/slot.png' } },
    { type: 'Image', props: { ...INSIDE, var: 'imgFrameBg' } },
    { type: 'Image', props: { var: 'imgRoleRect', x: 17, y: 21, width: 192, height: 269 } },
    { type: 'Image', props: { ...CARD, var: 'imgFrame' } },
    {
      type: 'Box',
      props: { var: 'boxInfo' },
      child: [
        { type: 'Image', props: { var: 'imgDeco_0', x: 4, y: 272, width: 46, height: 46 } },
        { type: 'Image', props: { var: 'imgDeco_1', x: 222, y: 272, width: 46, height: 46, scaleX: -1 } },
        { type: 'Image', props: { var: 'imgArrtBg', x: 2, y: 2, width: 62, height: 62 } },
        { type: 'Image', props: { var: 'imgAttr', x: 7, y: 7, width: 52, height: 52 } },
        { type: 'Image', props: { var: 'imgBattleType', x: 13, y: 66, width: 42, height: 42 } },
        label('txtLv', { ...outlined('blue', 28), x: 93, y: 24, width: 100, align: 'right' }),
        label('txtName', { ...LINE, y: 318, fontSize: 28, overflow: 'hidden' }),
        starRow('listStar', { x: 28, y: 362 }, 0.85),
        label('txtFight', { ...LINE, y: 406, color: INK.soft }),
      ],
    },
    {
      type: 'Image',
      props: { var: 'imgAdd', skin: 'formation/add.png', x: 63, y: 184, width: 100, height: 100 },
    },
    {
      type: 'Box',
      props: { var: 'boxLock' },
      child: [
        { type: 'Image', props: { skin: 'formation/lock.png', x: 68, y: 140, width: 90, height: 90 } },
        label('txtUnlock', { ...LINE, y: 246, color: INK.soft }),
        words('开启', { ...LINE, y: 280, color: INK.soft }),
      ],
    },
  ],
} as const satisfies ViewDescription;
