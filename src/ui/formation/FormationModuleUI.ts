/*
 * Lays out the team screen: the player's own card at the left, a row of five partner slots, three
 * skill slots at the right and two buttons below. The cards and skill slots are separate layouts
 * joined in through `runtime`, and the screen's code fills them by their `var` names.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { praySlot } from './render/PraySkillItemUI';
import { RoleRenderUI } from './render/RoleRenderUI';
import { RoleSelfRenderUI } from './render/RoleSelfRenderUI';

/**
 * Both boxes are empty and start hidden. They lie 173 apart, the step of the partner row: (226 -
 * 10) * 0.8 is about 173.
 */
const OVER_A_CARD = { width: 174, height: 372, visible: false } as const;
/**
 * Shared by the two lower buttons, which then differ in `x`, text, colour and `sysOpen`.
 */
const FOOT = { y: 676, width: 220, height: 80, sound: 'normal' } as const;

/**
 * The partner row is (5 * 226 - 4 * 10) * 0.8 = 872 wide, so from x 282 it ends at 1154, just
 * before the skill window at 1160. A wider card, gap or scale would run under that window.
 */
export const FormationModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { var: 'roleSelf', x: 14, y: 116, runtime: RoleSelfRenderUI } },
    {
      type: 'List',
      props: { var: 'list', x: 282, y: 176, scaleX: 0.8, scaleY: 0.8, repeatX: 5, repeatY: 1, spaceX: -10 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: RoleRenderUI } }],
    },
    { type: 'Box', props: { ...OVER_A_CARD, var: 'mcGuide1', x: 285, y: 160 } },
    { type: 'Box', props: { ...OVER_A_CARD, var: 'mcGuide2', x: 458, y: 200 } },
    ground('window', { x: 1160, y: 116, width: 164, height: 500 }),
    words('神祈技能', { ...CENTRED, x: 1160, y: 146, width: 164, fontSize: 26 }),
    praySlot('item0', 1182, 196),
    praySlot('item1', 1182, 330),
    praySlot('item2', 1182, 464),
    button('btnFoster', '养成', 'yellow', { ...FOOT, x: 578, sysOpen: 11 }),
    button('btnFormation', '阵容', 'green', { ...FOOT, x: 858, sysOpen: 14 }),
    ...screenHead('队伍', 'btnBack'),
  ],
} as const satisfies ViewDescription;
