import type { ViewDescription } from '#engine/view/ViewDescription';
import { popupWindow } from '../../commonUI/windowParts';
import { comparison, current, demand, next, portrait, preview, WIDTH } from './levelParts';

const TIME = '花朵成熟时间：';
const YIELDS = '花朵收获上限：';

/** Shows the levels of a flower kind, and the harvests that the next one needs. */
export const FlowerUpgradePanelUI = {
  type: 'Dialog',
  props: { width: WIDTH, height: 414 },
  child: [
    ...popupWindow('花朵等级'),
    ...portrait('txtFlowerName'),
    ...comparison(TIME, YIELDS),
    current('txtCurTime', 0),
    current('txtCurNum', 1),
    next('txtNextTime', 0),
    next('txtNextNum', 1),
    ...demand('imgOk', 'txtNeedPlantNum'),
    preview(TIME, YIELDS),
  ],
} as const satisfies ViewDescription;
