/*
 * Shows the tasks for the next expansion as rows, and enables the expand button once none of them
 * is still open. The server's count of opened areas selects a table row, which gives the task ids,
 * and `redraw` turns these and the state in `TaskManager` into the list and the button. It runs
 * again after a task changes, after a reconnection and after the debug key. Both ways onward, to a
 * task's screen or to the expansion itself, close this screen first.
 */
import * as alert from '#clientCore/alert/alert';
import { screenParameterOf } from '#clientCore/alert/ToolTip';
import { productionCardOf } from '#clientCore/data/producerOf';
import { hasDebugKeys } from '#clientCore/debug/hasDebugKeys';
import { FamilyMgr } from '#clientCore/family/FamilyMgr';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { current } from '#clientCore/map/current';
import { TaskManager } from '#clientCore/task/TaskManager';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import * as net from '#core/net/net';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { pb } from '#pb';
import { mapExpandUI } from '#ui/mapExpand/mapExpandUI';
import { mcNeedItemPanelUI } from '#ui/mapExpand/mcNeedItemPanelUI';

type TaskCell = ViewOf<typeof mcNeedItemPanelUI>;

/** The rows whose `btnGo` the guide points at, by the name that the guide uses for the button. */
const GUIDE_ROWS: Record<string, number> = { goBuySeedBtn: 0, goClothTempleBtn: 1 };

/**
 * Lists the tasks that the player must finish before the next expansion of the home. The screen can be opened with the
 * id of the area. Without it, the expansion opens the first available area.
 */
export class MapExpandModule extends viewOf(mapExpandUI) {
  /**
   * Stays undefined if no id was given and the current map offers none. The expand button then
   * only closes the screen.
   */
  private _mapExpandID?: number;
  /** Whether a developer skips the tasks. Only a server for developers allows that. */
  private _isDebug = false;
  /** The ids of those tasks. Empty until the server has sent which expansion comes next. */
  private taskIds: number[] = [];
  private readonly tasks = this.bindList(withTaskCells(this.list), {
    render: showTask,
    taps: { btnGo: (taskId: number) => this.goTo(taskId) },
  });

  override init(areaId?: number): void {
    super.init(areaId);
    // With `||`, an id of 0 counts as no id, just like undefined.
    this._mapExpandID = areaId || current.map?.mapExpend?.getRandomExpandId();
    this.taskIds = [];
    // Draws the empty list first, so the expand button is disabled while the request for the tasks
    // is under way.
    this.redraw();
    this.addPreLoad(this.loadTasks());
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnExpand, this.onExpandClick);
    this.onEvent(globalEvent.TASK_STATE_CHANGE, this.redraw);
    this.onEvent('reconnected', this.catchUp);
    if (hasDebugKeys()) BC.addEvent(this, stage, Events.KEY_DOWN, this, this.onKeyDown);
    guide.provideTargets(this, 'mapExpandModule', (name) => this.findGuideHoleInfo(name));
  }

  override onPreloadOver(): void {
    this.redraw();
  }

  override popupOver(): void {
    guide.reportState('mapExpandModuleOpen');
  }

  /**
   * A failed request is turned into null and keeps the ids from before, so the screen still opens.
   * The table is read one row past the count: after 2 opened areas, row 3 lists the tasks. If
   * there is no such row, the list becomes empty and the button stays disabled.
   */
  private async loadTasks(): Promise<void> {
    const reply = await net.sendAndWait(new pb.cs_map_open_area_cnt()).catch(() => null);
    if (reply) this.taskIds = xls.get('extensionConsume').get(reply.cnt + 1)?.Currency ?? [];
  }

  /**
   * Asks for the count again, since `taskIds` may be empty or out of date after a lost connection.
   */
  private async catchUp(): Promise<void> {
    await this.wait(this.loadTasks());
    this.redraw();
  }

  private redraw(): void {
    const { taskIds } = this;
    this.tasks.array = taskIds;
    // A task counts as finished when `TaskManager` no longer returns it. The length check is
    // needed because `some` is false for an empty list, which would enable the button before the
    // tasks are known.
    const isDone = taskIds.length > 0 && !taskIds.some((id) => TaskManager.getExpandTaskById(id));
    this.btnExpand.disabled = !isDone && !this._isDebug;
  }

  private onKeyDown({ code }: KeyboardEvent): void {
    // `code` names the physical key, so the keyboard layout doesn't matter. The flag stays set
    // once the key has been pressed.
    if (code !== 'KeyD') return;
    this._isDebug = true;
    this.redraw();
  }

  /**
   * Closes this screen, then opens the place where the task can be done. A task whose
   * `system_interface` has no row in `moduleOpen` just closes the screen. The family's screen goes
   * through `FamilyMgr`, because a player without a family gets a message instead.
   */
  private goTo(taskId: number): void {
    this.destroy();
    guide.reportAction('clickGoBtn');
    const { system_interface, task_condition } = xls.get('taskData').get(taskId)!;
    const place = xls.get('moduleOpen').get(system_interface);
    if (!place) return;
    if (place.name !== 'family.FamilyModule')
      void ModuleManager.openUnchecked(
        place.name,
        screenParameterOf(place, productionCardOf(task_condition.v2)),
      );
    else if (FamilyMgr.ins.checkInFamily()) void FamilyMgr.ins.openFamily();
    else alert.showSmall('还没有家族', { btnType: alert.Btn_Type.ONLY_SURE });
  }

  private onExpandClick(): void {
    guide.reportAction('clickMapExpandModuleSureBtn');
    this.isPromptlyClose = true;
    this.destroy();
    if (this._mapExpandID) void current.map?.mapExpend?.startExpand(this._mapExpandID, this._isDebug);
  }

  /**
   * For `goClothTempleBtn`, takes the cell of row 1 and names its `btnGo` as the real target.
   * Gives undefined for a name that is not in `GUIDE_ROWS`, or while that row has no cell yet.
   */
  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === '') return null;
    const cell = name in GUIDE_ROWS ? this.tasks.getCell(GUIDE_ROWS[name]) : undefined;
    return cell ? { cell, guideRealTarget: cell.btnGo } : undefined;
  }
}

/**
 * Sets the cell class on the list from the layout. This is called in the field's initializer, so
 * `itemRender` is in place before `bindList` receives the list.
 */
function withTaskCells(empty: Sprite): List<TaskCell> {
  const list = empty as List<TaskCell>;
  list.itemRender = viewOf(mcNeedItemPanelUI);
  return list;
}

function showTask(cell: TaskCell, taskId: number): void {
  const { task_content, task_condition } = xls.get('taskData').get(taskId)!;
  // A finished task has no entry here, so its step falls back to the required number. With `v3` at
  // 5, an open task at step 2 shows "2/5" and a finished one shows "5/5".
  const open = TaskManager.getExpandTaskById(taskId);
  cell.txtTitle.text = task_content;
  cell.txtReq.text = `${open?.step ?? task_condition.v3}/${task_condition.v3}`;
  cell.imgOk.visible = !open;
  cell.btnGo.visible = !!open;
}
