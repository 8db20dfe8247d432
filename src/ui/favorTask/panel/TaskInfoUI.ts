/*
 * Puts the shared errand for goods into a view, with TaskItemUI as its row.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { GOODS_WINDOW, goodsErrand } from '../../commonUI/errandParts';
import { TaskItemUI } from '../item/TaskItemUI';

export const TaskInfoUI = {
  type: 'View',
  props: GOODS_WINDOW,
  child: goodsErrand('好感任务', 'rose', TaskItemUI),
} as const satisfies ViewDescription;
