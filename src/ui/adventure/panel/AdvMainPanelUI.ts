/*
 * Lays out a chapter of the adventure. The box boxPlay holds the map on the left page and a
 * background on the right one, while panelPlot and boxBlotImg cover the same area with a text and
 * a picture, so these are two states to switch between. The boss and its controls come later and
 * are drawn over both. The text txtEmpty lies outside boxChapter, so it can show while the chapter
 * is hidden. The animation aniLight turns the rays behind the reward chest.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { MAP } from '../maps/road';
import { arrow, decor } from '../parts';

/**
 * Spread into mapCon too, which gives it the size of the map layouts, so points on the road need
 * no conversion there.
 */
const LEFT_PAGE = { ...MAP, x: 166, y: 120 } as const;
/**
 * Starts at 874, leaving 8 after the left page, which ends at 166 + 700 = 866.
 */
export const RIGHT_PAGE = { x: 874, y: 120, width: 400, height: MAP.height } as const;
/**
 * Placed at 556, the picture ends at 1274, the same right edge as RIGHT_PAGE.
 */
export const PLOT_PICTURE = { width: 718, height: MAP.height } as const;
/**
 * The middle of the right page, 874 + 200 = 1074. Boss parts are placed from it by half their
 * width, as with imgBoss at 1074 - 160 for a width of 320, so they move along with the page.
 */
const BOSS_X = RIGHT_PAGE.x + RIGHT_PAGE.width / 2;
/**
 * Links the node imgLight to the animation: its compId and the target in aniLight must be the same
 * number, or the rays would not turn.
 */
const GLOW = 1;

/**
 * The view is as large as the screen and lies over the tabs of AdventureModuleUI, so mouseThrough
 * is needed for taps on its empty parts to reach them. In the lower right, boxBossRwd overlaps
 * boxCost and imgTips, so the reward and the challenge controls are not meant to show together.
 * The rays turn from 0 to 360 degrees in 180 frames, about 5.5 seconds at a rate of 33, and end as
 * they began, so a repeat shows no jump.
 */
export const AdvMainPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    label('txtEmpty', {
      ...CENTRED,
      x: 166,
      y: 380,
      width: 1108,
      fontSize: 26,
      text: '冒险地图还在路上，稍后再来看看吧~',
    }),
    {
      type: 'Box',
      props: { var: 'boxChapter', mouseThrough: true },
      child: [
        {
          type: 'Box',
          props: { var: 'boxPlay' },
          child: [
            picture('imgBgLeft', LEFT_PAGE),
            picture('imgBgRight', RIGHT_PAGE),
            { type: 'Box', props: { ...LEFT_PAGE, var: 'mapCon' } },
          ],
        },
        {
          type: 'Panel',
          props: { var: 'panelPlot', x: 186, y: 164, width: 360, height: 542, vScrollBarSkin: '' },
        },
        {
          type: 'Box',
          props: { var: 'boxBlotImg', x: 556, y: RIGHT_PAGE.y },
          child: [picture('imgPlotBg', PLOT_PICTURE)],
        },
        picture('imgBoss', { x: BOSS_X - 160, y: 222, width: 320, height: 320 }),
        {
          type: 'Box',
          props: { var: 'boxBoss', mouseThrough: true },
          child: [
            {
              type: 'Box',
              props: { var: 'boxChpRwd', x: BOSS_X - 170, y: 136 },
              child: [
                ground('cream', { width: 340, height: 84 }),
                picture('imgFinalIcon', { x: 16, y: 6, width: 70, height: 70 }),
                words('章节奖励', { x: 98, y: 13, fontSize: 19, color: INK.soft }),
                label('txtFinalRwd', { x: 98, y: 40, fontSize: 24, bold: true }),
              ],
            },
            picture('imgTips', {
              skin: 'commonUI/ground_paper.png',
              sizeGrid: '24,24,24,24',
              x: BOSS_X - 140,
              y: 550,
              width: 280,
              height: 50,
            }),
            label('txtTips', { ...CENTRED, x: BOSS_X - 140, y: 550, width: 280, height: 48 }),
            {
              type: 'Box',
              props: { var: 'boxCost', x: BOSS_X - 186, y: 622 },
              child: [
                ground('paper', { width: 182, height: 54 }),
                words('消耗   ：', { x: 18, height: 52, valign: 'middle' }),
                picture('imgClover', { x: 100, y: 8, width: 36, height: 36 }),
                label('txtNeed', { x: 138, height: 52, valign: 'middle', bold: true }),
              ],
            },
            button('btnEnter', '挑战', 'yellow', { x: BOSS_X + 98, y: 652 }),
            {
              type: 'Box',
              props: { var: 'boxBossRwd', x: BOSS_X - 184, y: 520 },
              child: [
                {
                  ...picture('imgLight', {
                    ...MIDDLE,
                    skin: 'adventure/rays.png',
                    x: 90,
                    y: 76,
                    width: 220,
                    height: 220,
                  }),
                  compId: GLOW,
                },
                {
                  type: 'Clip',
                  props: {
                    var: 'clipBossRwd',
                    skin: 'adventure/chestLarge.png',
                    clipX: 2,
                    x: 20,
                    width: 140,
                    height: 140,
                  },
                },
                picture('imgRewardDetail', { skin: 'adventure/claim.png', x: 10, width: 160, height: 174 }),
              ],
            },
          ],
        },
        {
          ...decor('adventure/heading.png', { x: 166, y: 88, width: 460, height: 72 }),
          child: [
            label('txtTitle', { ...outlined('green', 24), ...CENTRED, x: 56, y: 5, width: 100, height: 48 }),
            label('txtName', { ...outlined('green', 28), ...CENTRED, x: 156, y: 5, width: 240, height: 48 }),
          ],
        },
      ],
    },
    arrow('btnLeft', 'left', { x: 142, y: 420, visible: false }),
    arrow('btnRight', 'right', { x: 1294, y: 420, visible: false }),
    {
      type: 'VelaButton',
      props: {
        var: 'btnExplore',
        skin: 'adventure/explore.png',
        x: 72,
        y: 664,
        width: 112,
        height: 112,
        isScale: true,
        sysOpen: 21,
        redX: 84,
        redY: 6,
        redPoint: '301',
      },
    },
  ],
  animations: [
    {
      name: 'aniLight',
      frameRate: 33,
      nodes: [
        {
          target: GLOW,
          keyframes: {
            rotation: [
              { index: 0, value: 0, tween: true },
              { index: 180, value: 360 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
