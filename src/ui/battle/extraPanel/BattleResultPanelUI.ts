/*
 * Describes the panel that ends a battle, for victory and defeat alike. The stars, the list of
 * fighters and the three buttons are common to both results, while boxWin and boxLose hold the
 * title and the lower part of each. These two boxes lie on top of each other, so the code that
 * fills the panel has to show just one.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { INK, label, outlined, words } from '../../commonUI/text';
import { ground, paper } from '../../commonUI/windowParts';
import { FILL, shade, share } from '../parts';

/**
 * Given to the window and to both result boxes, so coordinates in the boxes are the window's own.
 */
const WINDOW = { width: 860, height: 540 };
/**
 * The inset strip at the bottom. The defeat text takes the same rectangle and is centred in it;
 * the reward list, 200 + 4 * 152 = 808, ends before its right edge at 824.
 */
const LOWER = { x: 36, y: 322, width: 788, height: 110 };

/**
 * The title rises 176 above the window and ends 44 inside it. With the window at 186, its top is
 * 10 below the top of the view.
 */
const title = (skin: string) =>
  ({ type: 'Image', props: { skin, centerX: 0, y: -176, width: 560, height: 220 } }) as const;

/**
 * Stars of different size stand on one line, because y is 122 less the side: a side of 70 gives 52
 * and a side of 84 gives 38, and both end at 122.
 */
const star = <const Name extends string>(name: Name, centerX: number, side: number) =>
  ({
    type: 'Image',
    props: {
      var: name,
      skin: 'battle/battleResult/star.png',
      centerX,
      y: 122 - side,
      width: side,
      height: side,
    },
  }) as const;

/**
 * listRole sets no repeatX. Four cells with their gaps take 4 * 188 + 3 * 12 = 788, the width of
 * the strip below.
 */
export const BattleResultPanelUI = {
  type: 'View',
  props: FILL,
  child: [
    shade,
    {
      type: 'Box',
      props: { ...WINDOW, centerX: 0, y: 186 },
      child: [
        paper,
        ground('inset', LOWER),
        {
          type: 'Box',
          props: { ...WINDOW, var: 'boxWin' },
          child: [
            title('battle/battleResult/won.png'),
            words('获得奖励', { x: 66, y: 363, fontSize: 26 }),
            {
              type: 'List',
              props: { var: 'listRwd', x: 200, y: 337, repeatX: 4, repeatY: 1 },
              child: [
                {
                  type: 'Box',
                  props: { renderType: 'render', width: 152, height: 80 },
                  child: [
                    { type: 'Image', props: { var: 'img', name: 'img', y: 4, width: 72, height: 72 } },
                    label('txt', { name: 'txt', x: 74, y: 42, fontSize: 24 }),
                  ],
                },
              ],
            },
          ],
        },
        {
          type: 'Box',
          props: { ...WINDOW, var: 'boxLose' },
          child: [
            title('battle/battleResult/lost.png'),
            words('别灰心！培养好精灵，再把行动点留给关键的一击吧。', {
              ...LOWER,
              fontSize: 26,
              align: 'center',
              valign: 'middle',
            }),
          ],
        },
        star('imgStar_1', -90, 70),
        star('imgStar_2', 0, 84),
        star('imgStar_3', 90, 70),
        {
          type: 'List',
          props: { var: 'listRole', centerX: 0, y: 132, repeatY: 1, spaceX: 12 },
          child: [
            {
              type: 'Box',
              props: { renderType: 'render', width: 188, height: 178 },
              child: [
                ground('paper', { width: 188, height: 178 }),
                { type: 'Image', props: { var: 'img', x: 46, y: 12, width: 96, height: 96 } },
                { type: 'Image', props: { var: 'imgAttr', x: 12, y: 12, width: 36, height: 36 } },
                words('Lv', { ...outlined('yellow', 18), x: 120, y: 86 }),
                label('txtlv', { ...outlined('yellow', 22), x: 144, y: 82 }),
                ...share('battle/battleResult/expBar.png', 16, 114, 156),
                label('txtExp', { y: 141, width: 188, align: 'center', color: INK.good }),
              ],
            },
          ],
        },
        button('btnRecord', '伤害统计', 'blue', { x: 200, y: 480 }),
        button('btnRestart', '再次挑战', 'green', { x: 430, y: 480 }),
        button('btnExit', '退出战斗', 'pink', { x: 660, y: 480 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
