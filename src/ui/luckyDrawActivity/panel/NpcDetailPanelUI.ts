/*
 * Lays out a full picture of a role with two skill cards on its right side. One helper builds both
 * cards, so they differ only in their number and y.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The number becomes part of each var, so 1 gives imgSkill1, txtSkillName1 and txtSkillIntro1, and
 * the const type parameter keeps those names exact in the type. A card is 176 high, so the one at
 * 262 ends at 438, 18 above the second.
 */
const skill = <const Which extends 1 | 2>(which: Which, y: number) =>
  ({
    type: 'Box',
    props: { x: 570, y, width: 540, height: 176 },
    child: [
      ground('cream', { width: 540, height: 176 }),
      { type: 'Image', props: { var: `imgSkill${which}`, x: 24, y: 34, width: 106, height: 106 } },
      label(`txtSkillName${which}`, { x: 150, y: 24, fontSize: 28 }),
      label(`txtSkillIntro${which}`, {
        x: 150,
        y: 68,
        width: 366,
        height: 86,
        leading: 7,
        color: INK.soft,
        wordWrap: true,
        overflow: 'hidden',
      }),
    ],
  }) as const;

/** A role of the showcase with its two skills. */
export const NpcDetailPanelUI = {
  type: 'View',
  props: { width: 1132, height: 750 },
  child: [
    { type: 'Image', props: { var: 'imgNpc', x: -88, width: 1308, height: 750 } },
    skill(1, 262),
    skill(2, 456),
    { type: 'Image', props: { skin: 'luckyDrawActivity/clickAnyWhere.png', centerX: 0, bottom: 30 } },
  ],
} as const satisfies ViewDescription;
