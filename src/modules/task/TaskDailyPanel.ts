/*
 * Drives the daily tab. `showTaskList` is the refresh: it rereads the task manager, sorts the
 * rows, then places the chests and sizes the bar from the same activity info. Taps on rows and
 * chests ask the task manager to act or jump to where the task is done; they do not redraw
 * anything themselves, so the new state appears when `showTaskList` runs again.
 */
import { showItems } from '#clientCore/alert/itemViews';
import { toItems } from '#clientCore/data/rewardsOf';
import { type ActiveInfo, TASK_STATE, TaskManager } from '#clientCore/task/TaskManager';
import { bindList } from '#core/component/bindList';
import { onClick } from '#core/component/onClick';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import { Tween } from '#engine/Tween';
import type { pb } from '#pb';
import type { DailyTaskPanelUI } from '#ui/task/panel/DailyTaskPanelUI';
import { ActiveRenderUI } from '#ui/task/render/ActiveRenderUI';
import { DailyTaskRender } from './DailyTaskRender';
import { listOfRows } from './taskRows';
import { goTo, sortTasks } from './tasks';

type Stage = ActiveInfo['rwdInfo'][number];
type Chest = ViewOf<typeof ActiveRenderUI>;

const ActiveRender = viewOf(ActiveRenderUI);
const CHEST_LOOKS = 3;
const BAR_TIME = 500;
const TIP = { cell: 93, gap: 30, margin: 16, narrowest: 232 };

/**
 * With 60 points, a stage at 60 is ready until its reward is taken, and a stage at 80 is not.
 */
const isReady = (stage: Stage, points: number) => !stage.hasRewarded && points >= stage.point;

/** The tab with the daily tasks, and the chests that their activity points open. */
export class TaskDailyPanel {
  /** The chests of the daily tasks, one for each stage of progress. */
  private readonly chests: Chest[] = [];
  private readonly list: List<DailyTaskRender, pb.Task>;
  private isBarDrawn = false;

  constructor(private readonly ui: ViewOf<typeof DailyTaskPanelUI>) {
    this.list = bindList(listOfRows(ui.mcDiaryTaskList, DailyTaskRender), {
      render: (cell, task: pb.Task) => cell.show(task),
      keyOf: ({ taskid }) => taskid,
      taps: {
        // `DailyTaskRender` shows the button for accepted and completed tasks only, so the jump
        // serves the accepted ones and a completed task is handed in.
        btnGo: ({ taskid, state }) =>
          state === TASK_STATE.COMPLETE ? TaskManager.playAction(taskid, 'end', false) : goTo(taskid),
      },
      // A task in `INIT` has no button, so a tap on its row accepts it. In other states the tap
      // does nothing.
      onTap: ({ taskid, state }) =>
        state === TASK_STATE.INIT ? TaskManager.playAction(taskid, 'start', false) : undefined,
    });
  }

  showTaskList(): void {
    this.list.array = sortTasks(TaskManager.getDailyTaskInfo());
    const info = TaskManager.getActiveTaskInfo().length > 0 ? TaskManager.activeInfo : undefined;
    this.ui.mcActivePanel.visible = info !== undefined;
    if (!info) return;
    this.ui.txtActive.text = `${info.now}/${info.total}`;
    this.showChests(info);
    // Points can exceed the total: 120 of 100 gives a share of 1, which keeps the fill within its
    // background.
    this.showBar(Math.min(info.now / info.total, 1));
  }

  onHideTips(): void {
    this.ui.boxTips.visible = false;
  }

  private showChests({ now, total, rwdInfo }: ActiveInfo): void {
    const { imgProBg: bar } = this.ui;
    // Chests are made only when there are more stages than before, and then kept. If 5 chests meet
    // 3 stages, the loop hides the last two.
    while (this.chests.length < rwdInfo.length) this.chests.push(this.makeChest(this.chests.length));
    for (const [index, chest] of this.chests.entries()) {
      const stage = rwdInfo[index];
      chest.visible = stage !== undefined;
      if (!stage) continue;
      // A chest sits where the bar reaches its points. For a bar at x 100 with width 400, a stage
      // at 30 of 120 lands at 100 + 400 × 30 / 120 = 200.
      chest.pos(bar.x + (bar.width * stage.point) / total, bar.y);
      chest.txtPoint.text = stage.point;
      chest.imgBox.index = stage.hasRewarded ? 1 : 0;
      // A ready chest that is already playing is left alone, so a refresh does not restart its
      // animation.
      if (!isReady(stage, now)) chest.ani.gotoAndStop(0);
      else if (!chest.ani.playing) chest.ani.play(0, true);
    }
  }

  private makeChest(index: number): Chest {
    const chest = this.ui.mcActivePanel.addChild(new ActiveRender());
    chest.name = `chest${index}`;
    // The skins are numbered from 1 to `CHEST_LOOKS`, so the fourth chest and later ones reuse the
    // third look.
    chest.imgBox.skin = `task/clip_treasure${Math.min(index + 1, CHEST_LOOKS)}.png`;
    // The handlers keep the index and not the stage, so each press reads the current activity
    // info.
    chest.on(Events.MOUSE_DOWN, this, () => this.onShowTips(chest, index));
    chest.on(Events.MOUSE_OUT, this, this.onHideTips);
    onClick(chest, this, () => this.onActiveRewardClick(index));
    return chest;
  }

  private showBar(share: number): void {
    const { imgProgress, imgProBg } = this.ui;
    const width = share * imgProBg.width;
    imgProgress.visible = share > 0;
    // An earlier tween may still be running and would compete for the width. The first draw then
    // sets the width directly, and later ones slide to it.
    Tween.clearAll(imgProgress);
    if (this.isBarDrawn) Tween.to(imgProgress, { width }, BAR_TIME);
    else imgProgress.width = width;
    this.isBarDrawn = true;
  }

  private onActiveRewardClick(index: number): Promise<void> | undefined {
    // A chest exists only after `showTaskList` has found activity info, which is what the `!`
    // relies on.
    const { now, rwdInfo } = TaskManager.activeInfo!;
    return isReady(rwdInfo[index], now) ? TaskManager.getActiveReward(rwdInfo[index].taskid) : undefined;
  }

  private onShowTips(chest: Chest, index: number): void {
    const { boxTips, listTip, imgTipsBg, txtPoint, mcActivePanel } = this.ui;
    const { point, rewards } = TaskManager.activeInfo!.rwdInfo[index];
    boxTips.visible = true;
    boxTips.x = mcActivePanel.x + chest.x;
    txtPoint.text = `活跃度到达${point}领取`;
    listTip.repeatX = rewards.length;
    showItems(listTip, toItems(rewards), { showName: true, tip: false });
    // Shifts the list left by half its scaled width to centre it on the origin of its parent: a
    // width of 300 at scale 0.5 gives -75.
    listTip.x = (-listTip.width * listTip.scaleX) / 2;
    // There is one gap fewer than there are cells. Three rewards need 3 × 123 - 30 + 16 = 355; a
    // single one needs 109 and is raised to 232.
    imgTipsBg.width = Math.max(rewards.length * (TIP.cell + TIP.gap) - TIP.gap + TIP.margin, TIP.narrowest);
  }
}
