/*
 * Describes one skill of a fairy with its icon, name and wrapped description, as mounted three
 * times by FairyDetailPanelUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * imgRight has no x because it belongs beside a name of varying length, so it must be placed after
 * txtName is set. The description ends at 472, which leaves the same margin of 18 as before the
 * icon.
 */
export const FairySkillRenderUI = {
  type: 'Box',
  props: { width: 490, height: 140 },
  child: [
    ground('paper', { width: 490, height: 140 }),
    { type: 'Image', props: { var: 'imgIcon', x: 18, y: 24, width: 92, height: 92 } },
    label('txtName', { x: 126, y: 14, fontSize: 25 }),
    {
      type: 'Image',
      props: { var: 'imgRight', skin: 'rewardDetail/sprig.png', y: 12, width: 32, height: 32 },
    },
    label('txtDes', { x: 126, y: 52, width: 346, fontSize: 19, leading: 5, wordWrap: true, color: INK.soft }),
  ],
} as const satisfies ViewDescription;
