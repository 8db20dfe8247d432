/*
 * Describes a full-screen view of one fairy: its picture and two type icons at the left, its name
 * and three skills at the right. The skills are three fixed boxes that each mount
 * FairySkillRenderUI, not a list, so a fairy with fewer skills needs the spare boxes hidden. The
 * pictures without a skin get one at run time.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FairySkillRenderUI } from '../render/FairySkillRenderUI';

/**
 * The x comes from boxSkills, so a skill needs just its y. The steps of 150 leave a gap of 10
 * between rows 140 high, and the last ends at 476 + 140 = 616, within the ground that ends at 632.
 */
const skill = <const Name extends string>(name: Name, y: number) =>
  ({ type: 'Box', props: { var: name, runtime: FairySkillRenderUI, y } }) as const;

/** No part takes taps, so each tap reaches the mask. */
export const FairyDetailPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    ground('window', { x: 100, y: 56, width: 1134, height: 610 }),
    ground('lilac', { x: 134, y: 90, width: 526, height: 542 }),
    { type: 'Image', props: { skin: 'rewardDetail/podium.png', x: 452, y: 322, width: 180, height: 60 } },
    { type: 'Image', props: { var: 'imgRole', x: 126, y: 98, width: 350, height: 525 } },
    { type: 'Image', props: { var: 'imgAttr', x: 468, y: 430, width: 68, height: 68 } },
    { type: 'Image', props: { var: 'imgBattleType', x: 548, y: 430, width: 68, height: 68 } },
    words('可解锁', { x: 696, y: 108, fontSize: 24, color: INK.soft }),
    label('txtName', { x: 786, y: 96, fontSize: 38 }),
    ground('inset', { x: 676, y: 160, width: 518, height: 472 }),
    {
      type: 'Box',
      props: { var: 'boxSkills', x: 690 },
      child: [skill('skill_0', 176), skill('skill_1', 326), skill('skill_2', 476)],
    },
    { type: 'Image', props: { skin: 'rewardDetail/clickAnyWhere.png', centerX: 0, bottom: 30 } },
  ],
} as const satisfies ViewDescription;
