/*
 * Describes a game's start panel as plain data: the shared start window gets a title picture, the
 * trainer's number, two spoken lines and three rule pictures, and a sketch and the close button
 * follow it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { closeButton } from '../commonUI/windowParts';
import { SKETCH, START_PANEL, startWindow } from '../miniGame/parts';

/**
 * Exported so that other code can refer to the same trainer as this panel.
 */
export const TRAINER = 1410006;

export const secretTrainingStartPanelUI = {
  type: 'View',
  props: START_PANEL,
  child: [
    ...startWindow(
      'secretTrainingGame/title.png',
      TRAINER,
      ['左一下，右一下', '跟上我的节奏'],
      ['secretTrainingGame/rule1.png', 'secretTrainingGame/rule2.png', 'secretTrainingGame/rule3.png'],
    ),
    { type: 'Image', props: { ...SKETCH, skin: 'secretTrainingGame/sketch.png' } },
    closeButton,
  ],
} as const satisfies ViewDescription;
