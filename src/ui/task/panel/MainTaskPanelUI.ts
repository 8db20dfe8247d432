/*
 * Lays out the main task page: the task list, and below it a card with a greeting and a line of
 * advice.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { FOOT, PAGE, taskList } from './pageParts';

/**
 * `txtEmpty` lies over the list and starts visible with its text already set, so it has to be
 * hidden while there are tasks.
 */
export const MainTaskPanelUI = {
  type: 'Box',
  props: PAGE,
  child: [
    ...taskList('mcMainTaskList'),
    label('txtEmpty', {
      ...CENTRED,
      text: '眼下的任务都完成啦，去花园里歇一歇吧',
      y: 210,
      width: PAGE.width,
      fontSize: 26,
    }),
    ground('mint', FOOT),
    { type: 'Image', props: { skin: 'task/notebook.png', x: 28, y: 480, width: 86, height: 86 } },
    words('花园主人，今天想先做哪一件？', { x: 134, y: 490, fontSize: 26, bold: true }),
    label('txtAdvice', { x: 134, y: 532, fontSize: 20, color: INK.soft }),
    { type: 'Image', props: { skin: 'task/flowers.png', x: 856, y: 480, width: 86, height: 86 } },
  ],
} as const satisfies ViewDescription;
