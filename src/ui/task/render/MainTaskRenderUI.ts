/*
 * A main task's row; its name and text sit higher than in a daily row, at 10 and 41, to make room
 * for `txtTarget` at 64.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { ROW, rowParts, TEXT_X } from './rowParts';

export const MainTaskRenderUI = {
  type: 'Box',
  props: ROW,
  child: [
    ...rowParts(10, 41),
    label('txtTarget', { x: TEXT_X, y: 64, fontSize: 20, color: INK.good }),
    { type: 'Image', props: { var: 'imgIcon', skin: 'task/main.png', x: 20, y: 84, width: 70, height: 32 } },
  ],
} as const satisfies ViewDescription;
