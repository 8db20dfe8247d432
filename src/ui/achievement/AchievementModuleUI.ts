/*
 * Lays out a window of 1086 by 610 with three tabs and three pages. The pages view1, view2 and
 * view3 all take their place from PAGE, so they overlap, and code has to show one at a time
 * through their var names. Two of them hold a list whose rows come from another description. The
 * scroll track at the right stands outside the pages, so hiding a page does not hide it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { AchieveRenderUI } from './AchieveRenderUI';
import { ListRenderUI } from './ListRenderUI';

/**
 * Both lists end at the page's right edge: 282 + 660 and 152 + 790 each give 942. A new width here
 * means new list widths, and those must equal the widths of the rows.
 */
const PAGE = { x: 50, y: 130, width: 942, height: 428 } as const;
const SCROLLS = { height: PAGE.height, repeatX: 1, spaceY: 4, vScrollBarSkin: '' } as const;
/**
 * Both pictures of a tab end at 120 (62 + 58 and 69 + 51), so the bottom edge stays put when the
 * covering one is hidden.
 */
const TAB = { y: 62, width: 160, height: 58 } as const;
const GROUP = { width: 140, height: 64 } as const;
/**
 * The fill is 138 of 230 wide, or 60 percent, which agrees with the text 60/100.
 */
const BAR = { x: 730, y: 64, height: 24, sizeGrid: '0,12,0,12' } as const;

/** A tab as it looks when selected. While another tab is selected, the picture `face` covers it. */
const tab = <const Name extends string>(face: Name, text: string, x: number) =>
  [
    { type: 'Image', props: { ...TAB, skin: 'achievement/tabChosen.png', x, y: 69, height: 51 } },
    { type: 'Image', props: { ...TAB, var: face, skin: 'achievement/tab.png', x } },
    words(text, { ...TAB, ...CENTRED, x, y: 66, fontSize: 24, mouseEnabled: false }),
  ] as const;

/**
 * The const type parameters keep both names as literal types, so the exact field names survive in
 * the type of the whole view.
 */
const group = <const Tab extends string, const Text extends string>(
  tab: Tab,
  name: Text,
  text: string,
  y: number,
) =>
  ({
    type: 'Image',
    props: { ...GROUP, var: tab, skin: 'achievement/di_yeqian1.png', y },
    child: [label(name, { ...CENTRED, text, width: GROUP.width, height: 58, fontSize: 26, bold: true })],
  }) as const;

export const AchievementModuleUI = {
  type: 'View',
  props: { width: 1086, height: 610 },
  child: [
    ...popupWindow('成就'),
    ...tab('tab1', '大纪事', 60),
    ...tab('tab2', '成就', 226),
    ...tab('tab3', '收藏', 392),
    words('Lv:', { x: 596, y: 62, fontSize: 26, bold: true }),
    { type: 'Box', props: { var: 'spLv', x: 642, y: 54 } },
    { type: 'Image', props: { ...BAR, skin: 'achievement/barBack.png', width: 230 } },
    { type: 'Image', props: { ...BAR, skin: 'achievement/bar.png', width: 138 } },
    words('60/100', { ...outlined('green', 18), ...CENTRED, x: BAR.x, y: 62, width: 230, height: 28 }),
    { type: 'Image', props: { skin: 'achievement/chest.png', x: 966, y: 48, width: 68, height: 61 } },
    ground('inset', { x: 38, y: 118, width: 1010, height: 452 }),
    {
      type: 'Box',
      props: { ...PAGE, var: 'view1' },
      child: [
        ground('mint', { width: 272, height: PAGE.height }),
        { type: 'Image', props: { skin: 'achievement/diary.png', x: 36, y: 110, width: 200, height: 200 } },
        {
          type: 'List',
          props: { ...SCROLLS, var: 'eventList', x: 282, width: 660 },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: ListRenderUI } }],
        },
      ],
    },
    {
      type: 'Box',
      props: { ...PAGE, var: 'view2' },
      child: [
        group('imgAe1', 'txAe1', '冒 险', 8),
        group('imgAe2', 'txAe2', '经 营', 84),
        {
          type: 'List',
          props: { ...SCROLLS, var: 'achieveList', x: 152, width: 790 },
          child: [{ type: 'Box', props: { renderType: 'render', runtime: AchieveRenderUI } }],
        },
      ],
    },
    { type: 'Panel', props: { ...PAGE, var: 'view3', vScrollBarSkin: '' } },
    {
      type: 'Box',
      props: { var: 'imgBarBG', x: 1000, y: 114, width: 36, height: 460 },
      child: [
        {
          type: 'Image',
          props: {
            skin: 'commonUI/scrollTrack.png',
            sizeGrid: '10,0,10,0',
            x: 11,
            y: 20,
            width: 14,
            height: 420,
          },
        },
        {
          type: 'Image',
          props: { var: 'imgScrollBar', skin: 'achievement/thumb.png', x: -2, y: 10, width: 40, height: 40 },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
