/*
 * Shows the main and the daily tasks as two tabs and keeps both lists current while the screen is
 * open. Both lists are filled once the preloads are over and again after each task state change,
 * so switching tabs only changes what is visible. A go request opens the target screen and then
 * leaves through the same path as the close button. The guide gets its target buttons from the
 * main panel.
 */
import { ToolTip } from '#clientCore/alert/ToolTip';
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { productionCardOf } from '#clientCore/data/producerOf';
import { BC } from '#core/event/BC';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { TaskModuleUI } from '#ui/task/TaskModuleUI';
import { TaskDailyPanel } from './TaskDailyPanel';
import { TaskEvent } from './TaskEvent';
import { TaskMainPanel } from './TaskMainPanel';

/**
 * The values follow the order of the tabs given to `bindTabs`.
 */
const TAB = { MAIN: 0, DAIRY: 1 } as const;
const DAILY_FROM_LEVEL = 8;

/** The main, branch and daily tasks. The screen can be opened with the number of a tab. */
export class TaskModule extends viewOf(TaskModuleUI) {
  private readonly mainPanel = new TaskMainPanel(this.mcMainTaskPanel);
  private readonly dailyPanel = new TaskDailyPanel(this.mcDiaryTalkPanel);
  private readonly tabs = this.bindTabs([this.mcMainTab, this.mcDailyTab], this.showTab, {
    look: (tab, chosen) => {
      // The tab is taken out first, so that the index of `mcBg` is read without it. The chosen tab
      // then goes just in front of the background, and the other one behind it.
      tab.removeSelf();
      this.addChildAt(tab, chosen ? this.children.indexOf(this.mcBg) + 1 : 0);
    },
  });
  private isLeaving = false;

  override init(tab?: number): void {
    this.isLeaving = false;
    this.tabs.select(tab ?? TAB.MAIN);
  }

  override isAt(tab: number = TAB.MAIN): boolean {
    return tab === this.tabs.index;
  }

  override onPreloadOver(): void {
    this.showTasks();
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.onClose);
    this.onEvent(globalEvent.TASK_STATE_CHANGE, this.showTasks);
    this.onEvent(TaskEvent.GO_TASK_MODULE, this.onGo);
    // The release is caught on the whole stage, so letting go anywhere hides the tips.
    BC.addEvent(this, stage, Events.MOUSE_UP, this.dailyPanel, this.dailyPanel.onHideTips);
    guide.provideTargets(this, 'taskModule', (name) => this.findGuideHoleInfo(name));
  }

  override popupOver(): void {
    guide.reportState('taskModuleOpen');
  }

  private showTab(tab: number): void {
    const isMain = tab === TAB.MAIN;
    this.mcMainTaskPanel.visible = isMain;
    this.mcDiaryTalkPanel.visible = !isMain;
    this.tabMain.skin = isMain ? 'task/tabTask1.png' : 'task/tabTask.png';
    this.tabDairy.skin = isMain ? 'task/tabDaily.png' : 'task/tabDaily1.png';
    this.dailyPanel.onHideTips();
  }

  private showTasks(): void {
    // At level 7 the daily tab is hidden, and from level 8 it shows.
    this.mcDailyTab.visible = LocalInfo.userLv >= DAILY_FROM_LEVEL;
    this.mainPanel.showTaskList();
    this.dailyPanel.showTaskList();
  }

  private onGo(moduleId: number, target: number): void {
    ToolTip.gotoMod(moduleId, productionCardOf(target));
    this.onClose();
  }

  private onClose(): void {
    // `onGo` ends here too, and a second call would report the click and destroy the screen again.
    if (this.isLeaving) return;
    this.isLeaving = true;
    guide.reportAction('clickTaskCloseBtn');
    this.destroy();
  }

  private findGuideHoleInfo(name: string): guide.GuideTarget | undefined {
    if (name === 'btnGo') return this.mainPanel.getBtnGetReward(0);
    // Step data of 2 picks row 2, while missing or non-numeric data gives NaN and falls back to
    // row 0.
    if (name === 'btnReward') return this.mainPanel.getBtnGetReward(Number(guide.currentStep().data) || 0);
    return undefined;
  }
}
