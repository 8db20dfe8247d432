/*
 * Combines the shared level parts with a list of costs and an upgrade button. The four current and
 * next values sit in a box with the id VALUES, beside the imported valueChange animations. The
 * preview comes last so that it covers the rest, and it starts hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { VALUES, valueChange } from '../../commonUI/valueChange';
import { popupWindow } from '../../commonUI/windowParts';
import { UpgradeItemRenderUI } from '../item/UpgradeItemRenderUI';
import { comparison, current, demand, next, portrait, preview, WIDTH } from './levelParts';

/**
 * Row 0 holds the time and row 1 the yield, in the captions as in the values. The preview repeats
 * both captions.
 */
const TIME = '收货时间间隔：';
const YIELDS = '产品产出上限：';

/** Upgrades a workshop by one level. */
export const UpgradePanelUI = {
  type: 'Dialog',
  props: { width: WIDTH, height: 596 },
  child: [
    ...popupWindow('小屋升级'),
    ...portrait('txtName'),
    ...comparison(TIME, YIELDS),
    {
      type: 'Box',
      compId: VALUES,
      props: { mouseEnabled: false },
      child: [current('txTime', 0), current('txLimit', 1), next('txNextTime', 0), next('txNextLimit', 1)],
    },
    ...demand('imgLv', 'txTarget'),
    { type: 'Image', props: { var: 'imgItem', x: 56, y: 400, width: 40, height: 44 } },
    {
      type: 'List',
      props: { var: 'list', x: 98, y: 380, repeatY: 1 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: UpgradeItemRenderUI } }],
    },
    button('btnUpgrade', '升级', 'green', { x: WIDTH / 2, y: 536 }),
    preview(TIME, YIELDS),
  ],
  animations: valueChange,
} as const satisfies ViewDescription;
