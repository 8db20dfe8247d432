/*
 * Fills the shared start window of the mini-games with the card game's title, host, two spoken
 * lines and three rule pictures, then lays a sketch over it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { SKETCH, START_PANEL, startWindow } from '../miniGame/parts';
import { HOST } from './CardGameModuleUI';

export const CardStartPanelUI = {
  type: 'View',
  props: START_PANEL,
  child: [
    ...startWindow(
      'cardGame/title.png',
      HOST,
      ['合格的魔法师更要', '注重实践'],
      ['cardGame/rule1.png', 'cardGame/rule2.png', 'cardGame/rule3.png'],
    ),
    { type: 'Image', props: { ...SKETCH, skin: 'cardGame/sketch.png' } },
  ],
} as const satisfies ViewDescription;
