/*
 * Lays out the screen for raising a character: the figure and its name plate in the middle, a box
 * for the roles at the left, and a window with three tabs at the right. The pages `level`, `star`
 * and `bless` lie on the same spot and none starts hidden, so the code must show the one that fits
 * the tab. `boxRoles` and `spTri` are empty here and get their contents from code.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button, tab } from '../commonUI/controls';
import { starRow } from '../commonUI/starRow';
import { CENTRED, label } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';
import { BlessPanelUI } from './BlessPanelUI';
import { LevelPanelUI } from './LevelPanelUI';
import { StarPanelUI } from './StarPanelUI';

/**
 * Also gives `mcGuide1` its place and size, so that hidden box keeps covering the window if the
 * window moves.
 */
const WINDOW = { x: 806, y: 74, width: 520, height: 668 } as const;
/**
 * The pages start 32 below the window's top. With a height of 604 they end at 710, again 32 before
 * its bottom at 742.
 */
const PAGE = { x: 840, y: 106 } as const;
/**
 * The still picture and the skeleton stand at the same x and scale. The skeleton replaces y with
 * 376 after the spread.
 */
const FIGURE = { x: 500, y: 350, scaleX: 0.7, scaleY: 0.7 } as const;
/**
 * A lock sits 112 to the right of its tab's x: 986 + 112 = 1098 and 1146 + 112 = 1258. With the
 * mouse off, the lock does not take the click meant for the tab.
 */
const LOCK = { skin: 'foster/lock.png', y: 26, width: 40, height: 40, mouseEnabled: false } as const;

export const FosterModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'foster/pedestal.png', x: 320, y: 548, width: 360, height: 84 } },
    { type: 'Image', props: { ...FIGURE, var: 'imgRole', anchorX: 0.5, anchorY: 0.5 } },
    { type: 'SkeletonPlayer', props: { ...FIGURE, var: 'sk', y: 376 } },
    { type: 'Box', props: { var: 'boxRoles', x: 4, y: 130 } },
    ground('cream', { x: 280, y: 630, width: 440, height: 104 }),
    {
      type: 'Clip',
      props: { var: 'clipRank', skin: 'foster/rank.png', clipY: 4, x: 290, y: 654, width: 84, height: 52 },
    },
    label('txName', { ...CENTRED, x: 370, y: 640, width: 260, height: 40, fontSize: 26 }),
    starRow('listStar', { x: 400, y: 682 }),
    { type: 'Image', props: { var: 'imgAttrIcon', x: 640, y: 660, width: 58, height: 58 } },
    { type: 'Image', props: { var: 'imgCareer', x: 672, y: 638, width: 40, height: 40 } },
    {
      type: 'Image',
      props: { var: 'imgTri', skin: 'foster/triangle.png', x: 668, y: 110, width: 128, height: 128 },
      child: [{ type: 'Box', props: { var: 'spTri', x: 64, y: 68, alpha: 0.45 } }],
    },
    button('btnChange', '神祈', 'pink', { x: 728, y: 560, width: 136, height: 64, sound: 'normal' }),
    tab('tab_1', '升级', { x: 826, y: 20 }),
    tab('tab_2', '升星', { x: 986, y: 20 }),
    tab('tab_3', '祝福', { x: 1146, y: 20 }),
    { type: 'Image', props: { ...LOCK, var: 'lockStar', x: 1098 } },
    { type: 'Image', props: { ...LOCK, var: 'lockBless', x: 1258 } },
    ground('window', WINDOW),
    { type: 'Box', props: { ...PAGE, var: 'level', runtime: LevelPanelUI } },
    { type: 'Box', props: { ...PAGE, var: 'star', runtime: StarPanelUI } },
    { type: 'Box', props: { ...PAGE, var: 'bless', runtime: BlessPanelUI } },
    { type: 'Box', props: { ...WINDOW, var: 'mcGuide1', visible: false } },
    { type: 'Box', props: { var: 'mcGuide2', x: 832, y: 582, width: 127, height: 131, visible: false } },
    ...screenHead('培养', 'btnBack'),
  ],
} as const satisfies ViewDescription;
