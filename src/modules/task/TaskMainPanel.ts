import { TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { SystemOpenManager } from '#clientCore/unlock/SystemOpenManager';
import { bindList } from '#core/component/bindList';
import * as guide from '#core/guide/guide';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { List } from '#engine/List';
import type { pb } from '#pb';
import type { MainTaskPanelUI } from '#ui/task/panel/MainTaskPanelUI';
import { MainTaskRender } from './MainTaskRender';
import { listOfRows } from './taskRows';
import { goTo, sortTasks } from './tasks';

/** Whether the next main task may need a higher level. When all features are unlocked, it never does. */
const mayWaitForLevel = () =>
  xls
    .get('systemTable')
    .getValues()
    .some(({ id }) => !SystemOpenManager.ins.getIsOpen(id));

/** The tab with the current main task and the branch tasks. */
export class TaskMainPanel {
  private readonly list: List<MainTaskRender, pb.Task>;

  constructor(private readonly ui: ViewOf<typeof MainTaskPanelUI>) {
    this.list = bindList(listOfRows(ui.mcMainTaskList, MainTaskRender), {
      render: (cell, task: pb.Task) => cell.show(task),
      keyOf: ({ taskid }) => taskid,
      taps: { btnGo: (task) => this.advance(task) },
      onTap: (task) => (task.state === TASK_STATE.INIT ? this.advance(task) : undefined),
    });
    this.list.scrollBar!.touchScrollEnable = !guide.isRunning();
  }

  showTaskList(): void {
    const current = TaskManager.getMainTalkInfo().slice(0, 1);
    const tasks = [...current, ...TaskManager.getBranchTalkInfo()];
    this.list.array = sortTasks(tasks.filter(({ state }) => state !== TASK_STATE.REWARDED));
    this.ui.txtEmpty.visible = this.list.length === 0;
    this.ui.txtAdvice.text =
      current.length > 0 || mayWaitForLevel()
        ? '主线任务经验最多。暂时没有主线时，先做支线，升级后它就会继续。'
        : '主线任务已经全部完成啦！日常任务每天都会有新的。';
  }

  /**
   * Returns the button in a task's row, for the guide. If `taskId` is 0, it is the button in the first row. From then
   * on, the player cannot scroll the list.
   */
  getBtnGetReward(taskId: number): guide.GuideTarget | undefined {
    const { list } = this;
    Object.assign(list.scrollBar!, { touchScrollEnable: false, mouseWheelEnable: false });
    const index = taskId === 0 ? 0 : list.array.findIndex(({ taskid }) => taskid === taskId);
    if (index < 0) return undefined;
    list.scrollTo(index);
    const cell = list.getCell(index);
    return cell ? { cell, guideRealTarget: cell.btnGo } : undefined;
  }

  private async advance({ taskid, state }: pb.Task): Promise<void> {
    if (state === TASK_STATE.INIT) {
      const accepted = TaskManager.playAction(taskid, 'start', false);
      guide.reportAction('clickTaskModuleAcceptTask');
      await accepted;
    } else if (state === TASK_STATE.ACCEPT) {
      goTo(taskid);
      guide.reportAction('clickGonowBtn');
    } else {
      await TaskManager.playAction(taskid, 'end', false);
    }
  }
}
