/*
 * Describes the start panel of the linking game, built on the shared start window with this game's
 * title, host, words and pictures. The guide picture and the target bubble come after the window's
 * parts, so they lie above them. The bubble's icon and words count from its corner and share one
 * top and height.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, words } from '../commonUI/text';
import { SKETCH, START_PANEL, startWindow } from '../miniGame/parts';
import { HOST } from './LinkGameModuleUI';

export const LinkStartPanelUI = {
  type: 'View',
  props: START_PANEL,
  child: [
    ...startWindow(
      'linkGame/title.png',
      HOST,
      ['合格的花茶材料需要', '耐心仔细的收集'],
      ['linkGame/gg1.png', 'linkGame/gg2.png'],
    ),
    { type: 'Image', props: { ...SKETCH, var: 'imgGuide', skin: 'linkGame/guide1.png' } },
    {
      type: 'Image',
      props: { var: 'imgTarget', skin: 'linkGame/bubble.png', x: 628, y: 64, width: 164, height: 96 },
      child: [
        { type: 'Image', props: { skin: 'linkGame/104.png', x: 6, y: 12, width: 58, height: 58 } },
        words('进阶目标', { ...CENTRED, x: 62, y: 12, width: 94, height: 58, color: INK.bad }),
      ],
    },
  ],
} as const satisfies ViewDescription;
