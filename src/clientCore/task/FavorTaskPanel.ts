/*
 * Shows one cell for each favour task that `FavorTaskMgr` holds and hides itself when there are
 * none. Both update events of the manager lead to `updateView`, which reads the whole task map
 * again. The cells work on the manager's own task objects, so a change to a task's server record
 * needs only a redraw. A tap opens the task's panel through the manager and then clears its "new"
 * mark, here and on the server.
 */
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as net from '#core/net/net';
import * as pathConfig from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { pb } from '#pb';
import type { TaskNpcItemUI } from '#ui/main/item/TaskNpcItemUI';
import { FavorTaskPanelUI } from '#ui/main/panel/FavorTaskPanelUI';
import type { FavorTaskInfo } from './FavorTaskInfo';
import { FavorTaskMgr } from './FavorTaskMgr';

/**
 * Belongs together with `PAGE`: 261 pixels for 3 cells make 87 pixels per cell.
 */
const IN_VIEW = 3;
/** Distance in pixels by which an arrow button scrolls the list: the height of all visible cells. */
const PAGE = 261;
const SCROLL_TIME = 200;
const [UP, DOWN] = [-1, 1];
const NEW = 1;

/** List of the characters with a favour task, in the home's interface. */
export class FavorTaskPanel extends viewOf(FavorTaskPanelUI) {
  private readonly tasks = this.bindList(this.list, { render: this.showTask, onTap: this.openTask });

  constructor() {
    super();
    this.onClick(this.btnTop, () => this.onArrow(UP));
    this.onClick(this.btnBottom, () => this.onArrow(DOWN));
    EventManager.on(globalEvent.UPDATE_FAVORTASK, this, this.updateView);
    EventManager.on(globalEvent.UPDATE_FAVORTASK_ITEM, this, this.updateView);
    registerNodeFinder('favours', (part) => (part ? undefined : this));
    // The events only announce changes, so tasks that arrived earlier must be drawn here.
    this.updateView();
  }

  private updateView(): void {
    const tasks = FavorTaskMgr.ins.taskMap.getValues();
    this.visible = tasks.length > 0;
    for (const part of [this.imgBlack, this.btnTop, this.btnBottom]) part.visible = tasks.length > IN_VIEW;
    this.tasks.array = tasks;
  }

  private showTask({ ico, spMask, imgTip }: ViewOf<typeof TaskNpcItemUI>, task: FavorTaskInfo): void {
    ico.skin = pathConfig.getRoleIcon(task.roleId);
    // Moves down by the share of the level that is still missing. For task 1 of 4, progress is
    // 0.25 and the offset is three quarters of the height; for the last task it is 0.
    spMask.y = (1 - task.progress) * spMask.height;
    const mark = task.checkFinish() ? 'yes1' : 'gantan1';
    // The "new" mark takes precedence over the mark for a finished or unfinished task.
    imgTip.skin = `main/icon_${task.svrData.flag === NEW ? 'new' : mark}.png`;
  }

  private openTask(task: FavorTaskInfo): void {
    FavorTaskMgr.ins.handlerTask(task.roleId);
    this.deleteFlag(task);
  }

  /** Removes the "new" mark from a task that the player has opened. */
  private deleteFlag({ svrData, roleId, taskId }: FavorTaskInfo): void {
    // Ensures that the server is told once, not at every tap.
    if (svrData.flag !== NEW) return;
    svrData.flag = 0;
    this.list.refresh();
    net.send(new pb.cs_delete_favor_task_flag({ roleid: roleId, taskid: taskId }));
  }

  /** Scrolls by one page, up (-1) or down (1). */
  private onArrow(way: number): void {
    const bar = this.list.scrollBar!;
    // Stays within the ends of the list. With a `max` of 174, one page down from 0 stops at 174
    // instead of 261, and one page up from there stops at 0 instead of -87.
    bar.tweenTo(Math.min(Math.max(bar.goal + way * PAGE, 0), bar.max), SCROLL_TIME);
  }
}
