/*
 * Draws the player's own card, larger than a partner's and without the empty and locked states.
 * Portrait, level, name, stars and fighting power have the same `var` names as in RoleRenderUI, so
 * a rename in one layout should be weighed against the other.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { starRow } from '../../commonUI/starRow';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The portrait leaves 18 free at both sides: 18 + 228 + 18 = 264. `txtFight` starts at 134 because
 * its caption, three characters of 24 from x 54, ends near 126.
 */
export const RoleSelfRenderUI = {
  type: 'Box',
  props: { width: 264, height: 500 },
  child: [
    ground('window', { width: 264, height: 500 }),
    { type: 'Image', props: { var: 'imgRoleRect', x: 18, y: 18, width: 228, height: 319 } },
    { type: 'Image', props: { var: 'imgAttr', x: 2, y: 2, width: 58, height: 58 } },
    { type: 'Image', props: { var: 'imgBattleType', x: 12, y: 62, width: 40, height: 40 } },
    label('txtLv', { ...outlined('pink'), x: 134, y: 28, width: 100, align: 'right' }),
    label('txtName', { ...CENTRED, x: 22, y: 348, width: 220, height: 34, fontSize: 26, overflow: 'hidden' }),
    starRow('listStar', { x: 47, y: 388 }, 0.85),
    words('战斗力', { x: 54, y: 434, fontSize: 24, color: INK.soft }),
    label('txtFight', { x: 134, y: 434, fontSize: 24, color: INK.good }),
  ],
} as const satisfies ViewDescription;
