/*
 * Describes the damage statistics: a window with one half for the player's side and one for the
 * enemy's, headings above and a versus picture between them. The heads themselves are not part of
 * the description.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { FILL, shade } from '../parts';

/**
 * Places in boxHeads need the window's offset of 59, 38 added: the halves begin there at 95 and
 * 699, both at y 94.
 */
const HALF = { y: 56, width: 540, height: 520 };
/**
 * Each heading adds its own x, 8 inside the left edge of its half.
 */
const HEADING = { y: 70, width: 120, align: 'center' };

/** The heads are placed in `boxHeads`, which is as large as the stage's middle. */
export const BattleStatPanelUI = {
  type: 'View',
  props: FILL,
  child: [
    shade,
    {
      type: 'Box',
      props: { var: 'boxHeads', centerX: 0, y: 40, width: 1334, height: 750 },
      child: [
        {
          type: 'Box',
          props: { x: 59, y: 38, width: 1216, height: 612 },
          child: [
            ...popupWindow('伤害统计'),
            ground('sky', { ...HALF, x: 36 }),
            ground('rose', { ...HALF, x: 640 }),
            words('我方', { ...HEADING, ...outlined('blue', 30), x: 44 }),
            words('敌方', { ...HEADING, ...outlined('pink', 30), x: 648 }),
            {
              type: 'Image',
              props: { skin: 'battle/battleResult/versus.png', centerX: 0, y: 268, width: 96, height: 96 },
            },
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
