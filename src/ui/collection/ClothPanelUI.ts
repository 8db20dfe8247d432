/*
 * Lays out the page of suits with five style tabs, a progress line and two views that share one
 * place. The list is visible at first and the detail is hidden; as both sit at x 104, y 188,
 * showing one calls for hiding the other. Names count from 1 but places from 0, so `tab_1` and
 * `red_1` take index 0.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { albumPage, albumTab, ornament, PAGE, progressBar, tabPlace } from './albumParts';
import { ClothDetailUI } from './ClothDetailUI';
import { ClothListUI } from './ClothListUI';

/**
 * Takes x from `tabPlace` to stay on its tab, and ignores the mouse so that it does not catch
 * clicks meant for the tab.
 */
const dot = <const Name extends string>(name: Name, index: number) =>
  picture(name, { skin: 'commonRes/red.png', x: tabPlace(index).x + 133, y: 23, mouseEnabled: false });

/** The suits by their style. */
export const ClothPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('服装'),
    albumTab('tab_1', 'collection/cloth/style1.png', 0),
    albumTab('tab_2', 'collection/cloth/style2.png', 1),
    albumTab('tab_3', 'collection/cloth/style3.png', 2),
    albumTab('tab_4', 'collection/cloth/style4.png', 3),
    albumTab('tab_5', 'collection/cloth/style5.png', 4),
    dot('red_1', 0),
    dot('red_2', 1),
    dot('red_3', 2),
    dot('red_4', 3),
    dot('red_5', 4),
    words('每集齐一套服装，都能领取一份奖励', { x: 116, y: 136, color: INK.soft }),
    ornament('collection/收集进度.png', { x: 812, y: 132, width: 116, height: 34 }),
    ...progressBar('imgPro', 'imgProgress', { x: 938, y: 138, width: 313 }),
    label('txtProgress', { ...CENTRED, x: 938, y: 138, width: 313, height: 22, fontSize: 20 }),
    { type: 'Box', props: { var: 'listView', x: 104, y: 188, runtime: ClothListUI } },
    { type: 'Box', props: { var: 'detailView', x: 104, y: 188, visible: false, runtime: ClothDetailUI } },
  ],
} as const satisfies ViewDescription;
