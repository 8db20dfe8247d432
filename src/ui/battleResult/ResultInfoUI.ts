import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { EnemyHurtItemUI } from './item/EnemyHurtItemUI';
import { ROW } from './item/hurtRow';
import { MyHurtItemUI } from './item/MyHurtItemUI';

export const ROWS_IN_VIEW = 4;
/** How much further right each row is than the row below. */
export const SLANT = 45;

const HALF = { y: 44, width: 540, height: 556 };
const LIST = {
  y: 94,
  width: ROW.width + SLANT * (ROWS_IN_VIEW - 1),
  height: ROW.height * ROWS_IN_VIEW,
  repeatX: 1,
  vScrollBarSkin: '',
};
const HEADING = { y: 55, width: HALF.width, align: 'center' };

/**
 * The damage of both sides. The view is so low that its corner does not touch the clovers, which are shown above a lost
 * battle.
 */
export const ResultInfoUI = {
  type: 'Dialog',
  props: { width: 1180, height: 622 },
  child: [
    ...popupWindow('伤害统计'),
    ground('sky', { ...HALF, x: 36 }),
    ground('rose', { ...HALF, x: 604 }),
    words('我方', { ...HEADING, ...outlined('blue', 30), x: 36 }),
    words('敌方', { ...HEADING, ...outlined('pink', 30), x: 604 }),
    {
      type: 'List',
      props: { ...LIST, var: 'myList', x: 54 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: MyHurtItemUI } }],
    },
    {
      type: 'List',
      props: { ...LIST, var: 'enemyList', x: 631 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: EnemyHurtItemUI } }],
    },
    { type: 'Image', props: { skin: 'battleResult/versus.png', centerX: 0, y: 296, width: 96, height: 96 } },
  ],
} as const satisfies ViewDescription;
