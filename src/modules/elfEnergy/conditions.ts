import { FlowerPetInfo } from '#clientCore/flowerPet/FlowerPetInfo';
import { BROWN, demandText } from '#clientCore/produce/demands';
import { TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { StringUtils } from '#core/util/StringUtils';
import * as xls from '#core/xls/xls';
import { UNLOCK_BY } from '#rules/elfEnergy';

export interface Condition {
  html: string;
  isMet: boolean;
  /** The row of `moduleOpen` for the screen where the player can meet the condition. */
  moduleOpenId?: number;
}

const PET_CARD_SCREEN = 52;
const PET_CARDS: Record<number, string | undefined> = {
  1: '获得奇妙Mossel后自动解锁',
  2: '获得闪亮Mossel后自动解锁',
  3: '获得闪耀Mossel后自动解锁',
};

/** The conditions of an orb as text. Empty if the orb needs an item. */
export function conditionsOf({ unlock, currency }: xls.Row<'elfEnergy'>): Condition[] {
  if (unlock.v1 === UNLOCK_BY.PET_CARD) return [petCardCondition(unlock.v2)];
  return unlock.v1 === UNLOCK_BY.TASKS ? currency.map(taskCondition) : [];
}

function petCardCondition(card: number): Condition {
  const text = PET_CARDS[card];
  return {
    html: StringUtils.getColorText(text ?? '', BROWN),
    isMet: text !== undefined && FlowerPetInfo.petType >= card,
    moduleOpenId: PET_CARD_SCREEN,
  };
}

/** Returns the condition that a task is finished. Finished tasks are no longer in the task list. */
function taskCondition(taskId: number): Condition {
  const row = xls.get('taskData').get(taskId);
  const task = TaskManager.getTaskById(taskId);
  const asked = row?.task_condition.v3 ?? 1;
  return {
    html: demandText(row?.task_target || `${taskId}无任务目标`, task?.step ?? asked, asked),
    isMet: !task || task.state === TASK_STATE.COMPLETE,
  };
}
