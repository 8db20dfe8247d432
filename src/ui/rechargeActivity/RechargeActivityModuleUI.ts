/*
 * Describes the recharge activity window as plain data: a popup frame, a picture, five pairs of
 * tab buttons and the empty box boxPanelCon. That box is 958 by 568, the size that PANEL gives the
 * activity panels, so a panel fills it exactly.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { popupWindow } from '../commonUI/windowParts';

/**
 * No y is given here, so the description itself does not spread the five tabs into rows.
 */
const LOOK = { x: 96, width: 192, height: 82 } as const;

/** Both pictures of a tab: selected, and not selected. */
function tab<const Index extends number>(index: Index, redPoint?: string) {
  // Without a red point the keys are left out altogether, as for tab 5, rather than set to
  // undefined.
  const red = redPoint ? { redPoint, redX: 168, redY: -2 } : {};
  // The literal types of Kind and Index survive into the names, so tab(1) yields exactly
  // btnTabShow_1 and btnTabHide_1.
  const look = <const Kind extends string>(kind: Kind) =>
    ({
      type: 'VelaButton',
      props: {
        ...LOOK,
        ...red,
        var: `btnTab${kind}_${index}`,
        skin: `rechargeActivity/tab${kind}_${index}.png`,
      },
    }) as const;
  // Both pictures take the same x and size and therefore cover each other; one of them has to be
  // hidden.
  return [look('Show'), look('Hide')] as const;
}

export const RechargeActivityModuleUI = {
  type: 'View',
  props: { width: 1230, height: 660 },
  child: [
    ...popupWindow('充值活动'),
    {
      type: 'Image',
      props: { skin: 'rechargeActivity/flowers.png', x: 52, y: 508, width: 160, height: 116 },
    },
    {
      type: 'Box',
      props: { x: 34, y: 66 },
      child: [...tab(1, '5302'), ...tab(2, '5303'), ...tab(3, '5304'), ...tab(4, '5305'), ...tab(5)],
    },
    { type: 'Box', props: { var: 'boxPanelCon', x: 236, y: 56, width: 958, height: 568 } },
  ],
} as const satisfies ViewDescription;
