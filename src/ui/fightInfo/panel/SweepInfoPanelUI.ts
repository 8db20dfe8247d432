/*
 * Shows the results of quick battles: a level bar above, a scrolling list of rewards below. The
 * bar's picture is cut by imgMask, so progress can be shown by changing the mask without squeezing
 * the picture. The list builds its rows from SweepRwdRenderUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';
import { popupWindow } from '../../commonUI/windowParts';
import { SweepRwdRenderUI } from '../render/SweepRwdRenderUI';

/**
 * Shared by back, bar, mask and txtExp, so the full mask uncovers exactly the whole bar.
 */
const BAR = { width: 561, height: 50 } as const;
/**
 * Takes the first two parts by position, so this depends on the order in which popupWindow returns
 * them.
 */
const [paper, heading] = popupWindow('快速挑战');

export const SweepInfoPanelUI = {
  type: 'View',
  props: { width: 644, height: 540 },
  child: [
    paper,
    heading,
    { type: 'Image', props: { ...BAR, skin: 'fightInfo/barBack.png', x: 41, y: 62 } },
    {
      type: 'Image',
      props: { ...BAR, skin: 'fightInfo/bar.png', x: 41, y: 62 },
      child: [{ type: 'Rect', props: { ...BAR, var: 'imgMask', renderType: 'mask', fillColor: '#ffffff' } }],
    },
    label('txtLv', { ...outlined('green'), x: 62, y: 62, height: 50, valign: 'middle' }),
    label('txtExp', { ...outlined('green'), ...CENTRED, ...BAR, x: 41, y: 62 }),
    {
      type: 'List',
      props: { var: 'list', x: 36, y: 130, width: 572, height: 293, repeatX: 1, vScrollBarSkin: '' },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: SweepRwdRenderUI } }],
    },
    { type: 'Image', props: { skin: 'fightInfo/done.png', centerX: 0, y: 440, width: 320, height: 68 } },
  ],
} as const satisfies ViewDescription;
