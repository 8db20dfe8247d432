/*
 * Lays out a window with two side tabs and an empty boxPage for the page of the chosen tab. A page
 * of 970 by 554, the size of MemberPanelUI and BuildPanelUI, reaches 1125, 628 and so stays inside
 * the inset, which ends at 1144, 640.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../../commonUI/nodes';
import { words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * The child list is added after the spread of the picture, so icon and caption move with the tab.
 */
const sideTab = <const Name extends string>(name: Name, text: string, skin: string, y: number) =>
  ({
    ...picture(name, { skin: 'family/tab2.png', x: 28, y, width: 108, height: 120 }),
    child: [
      { type: 'Image', props: { skin, x: 22, y: 14, width: 64, height: 64 } },
      words(text, { y: 82, width: 108, align: 'center', fontSize: 20 }),
    ],
  }) as const;

/** The window of members and buildings. */
export const FamilyInfoUI = {
  type: 'View',
  props: { width: 1177, height: 673 },
  child: [
    ...popupWindow('家族信息'),
    ground('inset', { x: 140, y: 62, width: 1004, height: 578 }),
    sideTab('tab1', '成员列表', 'family/members.png', 76),
    sideTab('tab2', '家族建筑', 'family/buildings.png', 206),
    { type: 'Box', props: { var: 'boxPage', x: 155, y: 74 } },
  ],
} as const satisfies ViewDescription;
