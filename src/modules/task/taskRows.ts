import { type ItemCell, showItem } from '#clientCore/alert/itemViews';
import { TASK_STATE } from '#clientCore/task/TaskManager';
import { bindList } from '#core/component/bindList';
import * as pathConfig from '#core/res/pathConfig';
import type { ViewOf } from '#core/view/viewOf';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import type { DailyTaskRenderUI } from '#ui/task/render/DailyTaskRenderUI';
import type { MainTaskRenderUI } from '#ui/task/render/MainTaskRenderUI';
import { rowOf } from './tasks';

/** The id for activity points among the rewards of a row. */
export const ACTIVITY = -1;

const PULL_LIMIT = 50;
/** Where the count in an item cell ends, and how much it is enlarged in the small cells of a row. */
const COUNT = { right: 134, bottom: 134, scale: 1.5 };

const BUTTONS: Record<number, { skin: string; fontSkin: string }> = {
  [TASK_STATE.INIT]: { skin: 'commonBtn/btn_l_g.png', fontSkin: 'commonBtn/T_y_jiequrenwu.png' },
  [TASK_STATE.ACCEPT]: { skin: 'commonBtn/btn_l_b.png', fontSkin: 'commonBtn/s_y_completed.png' },
  [TASK_STATE.COMPLETE]: { skin: 'commonBtn/btn_l_y.png', fontSkin: 'commonBtn/s_y_Reward.png' },
};

type Row = ViewOf<typeof MainTaskRenderUI> | ViewOf<typeof DailyTaskRenderUI>;

/** Turns a tab's empty list into a list of task rows. */
export function listOfRows<Cell extends Sprite>(empty: Sprite, rowClass: new () => Cell): List<Cell> {
  const list = empty as List<Cell>;
  list.itemRender = rowClass;
  list.scrollBar!.elasticDistance = PULL_LIMIT;
  return list;
}

/** Fills the parts that the rows of both tabs have in common. */
export function showTask(
  row: Row,
  { taskid, state, step }: pb.Task,
  rewards: { id: number; cnt: number }[],
): void {
  const { npc_icon, task_content, task_condition } = rowOf(taskid);
  row.imgRole.skin = pathConfig.getRoleIcon(npc_icon);
  const { txtTaskInfo } = row;
  txtTaskInfo.text = `·${task_content}·`;
  txtTaskInfo.scale(Math.min(1, txtTaskInfo.width / txtTaskInfo.textWidth));
  row.imgMask.x = row.imgProBg.width * (Math.min(step / task_condition.v3, 1) - 1);
  row.imgFull.visible = step >= task_condition.v3;
  Object.assign(row.btnGo, BUTTONS[state]);
  Object.assign(row.btnGo.createFontImg(), { name: 'caption', centerX: 0, centerY: -3 });
  bindList(row.listRwd, { render: showReward }).array = rewards;
}

function showReward(cell: ItemCell, { id, cnt }: { id: number; cnt: number }): void {
  if (id === ACTIVITY) {
    cell.ico.skin = 'task/actIcon.png';
    cell.imgBg.skin = 'commonRes/iconType_1.png';
    cell.num.value = String(cnt);
  } else {
    showItem(cell, id, cnt, { tip: false });
  }
  Object.assign(cell.num, { anchorX: 1, anchorY: 1 }).scale(COUNT.scale).pos(COUNT.right, COUNT.bottom);
}
