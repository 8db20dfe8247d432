/*
 * Lays out the badge page: four tabs, a progress line with a chest, and a scrolling list whose
 * cells are `BadgeListRenderUI`. The red dot on the first tab takes the ids of the other three
 * together, so an id added to one of those belongs in the first as well. The animation `ani1`
 * swings the chest 20 degrees to each side within 60 frames, one second, and ends upright where it
 * began.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { scrollTrack } from '../commonUI/scrollTrack';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { albumPage, albumTab, ornament, PAGE, progressBar, redDot, tabPlace, through } from './albumParts';
import { BadgeListRenderUI } from './BadgeListRenderUI';

/**
 * The `compId` of the chest and the target of `ani1`. Both use this constant because a mismatch
 * would leave the chest still.
 */
const CHEST = 1;
/**
 * Passed to `scrollTrack` and also added to its height: 432 + 56 = 488, the height of the list
 * beside it.
 */
const THUMB = 56;
/**
 * Takes x from the tab's own place, so a dot follows its tab when `tabPlace` changes. The y is the
 * same for the four dots.
 */
const dotAt = (index: number) => ({ x: tabPlace(index).x + 146, y: 36 });

/** The badges by their type, and the chest that their points open. */
export const BadgePanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('徽章'),
    albumTab('tab_0', 'collection/badge/全部徽章.png', 0),
    albumTab('tab_1', 'collection/badge/角色徽章.png', 1),
    albumTab('tab_2', 'collection/badge/经营徽章.png', 2),
    albumTab('tab_3', 'collection/badge/冒险徽章.png', 3),
    redDot('red_0', '701,702,703', dotAt(0)),
    redDot('red_1', '703', dotAt(1)),
    redDot('red_2', '702', dotAt(2)),
    redDot('red_3', '701', dotAt(3)),
    words('领取徽章得到成就点数，攒够点数就能打开宝箱', { x: 116, y: 142, color: INK.soft }),
    ornament('collection/收集进度.png', { x: 690, y: 138, width: 116, height: 34 }),
    ...progressBar('imgBar', 'imgProgress', { x: 816, y: 144, width: 313 }),
    label('txtProgress', { ...CENTRED, x: 816, y: 144, width: 313, height: 22, fontSize: 20 }),
    {
      type: 'Clip',
      compId: CHEST,
      props: {
        var: 'clip_rwd',
        skin: 'collection/badge/chest.png',
        clipY: 2,
        index: 1,
        x: 1190,
        y: 152,
        width: 88,
        height: 84,
        anchorX: 0.5,
        anchorY: 0.5,
      },
    },
    ground('inset', { x: 104, y: 198, width: 1156, height: 508 }),
    {
      type: 'List',
      props: {
        var: 'list',
        x: 114,
        y: 208,
        width: 1112,
        height: 488,
        repeatX: 1,
        spaceY: 13,
        vScrollBarSkin: '',
      },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: BadgeListRenderUI } }],
    },
    scrollTrack('boxScroll', 'imgScroll', { x: 1234, y: 208, height: 432 + THUMB, visible: false }, THUMB),
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        { target: CHEST, keyframes: { rotation: through([0, 0], [15, 20], [30, 0], [45, -20], [60, 0]) } },
      ],
    },
  ],
} as const satisfies ViewDescription;
