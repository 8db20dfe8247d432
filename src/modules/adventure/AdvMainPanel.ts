/*
 * Shows one story chapter at a time, either as a map of its stages or, once all its stage rewards
 * are taken, as a readable plot. `init` picks the chapter, and `show` draws what is known, asks
 * the server for an update and draws again. Page turns, reconnects and stage updates all run
 * `show` through `refresh`, so `draw` must be able to run repeatedly and with no chapters at all.
 * Battles and rewards are not handled here: taps on the last stage are sent out as events.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import type { ChapterInfo } from '#clientCore/adventure/ChapterInfo';
import { STAGE_STATU } from '#clientCore/adventure/StageInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import { EventManager } from '#core/event/EventManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Sprite } from '#engine/Sprite';
import { timer } from '#engine/timer';
import { CHAPTERS } from '#rules/stage';
import type { AdvMainPanelUI } from '#ui/adventure/panel/AdvMainPanelUI';
import { AdvPlotItemUI } from '#ui/adventure/render/AdvPlotItemUI';
import { EV_CLICK_STAGE, EV_CLOSE_ADV_MODULE, EV_OPEN_FIGHT_INFO_PANEL } from './events';
import { MapControl } from './MapControl';

/**
 * `margins` is added to the text height of each plot item, and `gap` is the space between two
 * items.
 */
const PLOT = { margins: 40, gap: 5 };
const PlotItem = viewOf(AdvPlotItemUI);

const pictureOf = (kind: string, id: number) => `res/adventure/${kind}/${id}.png`;

/** The main story, one chapter per page. Its listeners and timers end when the view closes. */
export class AdvMainPanel {
  private readonly adventure = AdventureManager.instance;
  private readonly map: MapControl;
  /** The index of the chapter on the page; undefined until the server has listed the chapters. */
  private index?: number;
  /**
   * A one-time request from `init`, used up by the first `show` that gets its reply.
   */
  private needOpenFight = false;
  /** The id of the chapter whose plot `panelPlot` contains. */
  private summarised?: number;

  constructor(private readonly view: ViewOf<typeof AdvMainPanelUI>) {
    this.map = new MapControl(view.mapCon);
    view.imgClover.skin = ItemsInfo.getItemIconUrl(MoneyManager.HEALTH_ID);
    view.onClick(view.btnLeft, () => this.onPageChange(-1));
    view.onClick(view.btnRight, () => this.onPageChange(1));
    view.onClick(view.btnEnter, () => this.clickBoss());
    view.onClick(view.imgRewardDetail, () => this.clickBoss());
    view.onClick(view.btnExplore, () => this.onExplore());
    view.onEvent('reconnected', this.refresh);
    // Several stages are often announced at once. Waiting one frame makes one request for all of them.
    view.onEvent(globalEvent.ADVENTURE_STAGE_INFO_UPDATE, () => timer.frameOnce(1, view, this.refresh));
  }

  /**
   * A missing or unknown `chapterId` falls back to the newest chapter. That is undefined if the
   * list is still empty, and `draw` then tries again.
   */
  init(chapterId?: number, needOpenFight = false): void {
    const index = this.chapters.findIndex(({ id }) => id === chapterId);
    this.index = index < 0 ? this.newest() : index;
    this.needOpenFight = needOpenFight;
  }

  /** Draws the known state at once, and the current one after the server's reply. */
  async show(): Promise<void> {
    this.draw();
    await this.view.wait(this.adventure.updateAllByType(CHAPTERS.MAIN_STORY));
    this.draw();
    // Looked up after the reply, because the player may have turned the page and the stage states
    // may have changed.
    const stage = this.chapter?.stageInfos[this.chapter.nowStageIdx];
    // The view may have been hidden during the wait, and then the fight panel must not open over
    // something else.
    if (this.needOpenFight && stage && this.view.visible) EventManager.event(EV_OPEN_FIGHT_INFO_PANEL, stage);
    this.needOpenFight = false;
    timer.frameOnce(2, this.view, guide.reportState, ['adventureModuleOpen']);
  }

  getMissionObj(index: number): Sprite | undefined {
    return this.map.getStageObjByID(index);
  }

  /**
   * An arrow function in a field keeps `this` when passed as a listener, and is the same function
   * on each use. Fields are set before the constructor body runs, so the listeners there can
   * already take it.
   */
  private readonly refresh = () => void this.show();

  private get chapters(): ChapterInfo[] {
    return this.adventure.getAllChapterInfos();
  }

  /** Undefined until the server has listed the chapters. */
  private get chapter(): ChapterInfo | undefined {
    return this.index === undefined ? undefined : this.chapters[this.index];
  }

  /**
   * Picks the chapter after the last completed one. With 5 chapters and index 2 the last
   * completed, the result is 3. With none completed, -1 + 1 gives 0; with all completed, 5 is
   * limited to 4.
   */
  private newest(): number | undefined {
    const { chapters } = this;
    if (chapters.length === 0) return undefined;
    return Math.min(chapters.findLastIndex((each) => each.isAllStageComplete) + 1, chapters.length - 1);
  }

  // ---- drawing

  private draw(): void {
    // Fills the index only if it is still undefined, so a redraw never takes the player off a
    // chosen page.
    this.index ??= this.newest();
    const { view, chapter, chapters, index = 0 } = this;
    view.boxChapter.visible = chapter !== undefined;
    view.txtEmpty.visible = !chapter;
    view.btnLeft.visible = index > 0;
    // With no chapters this compares 0 with -1, so the button is hidden as well.
    view.btnRight.visible = index < chapters.length - 1;
    // Exploring depends on the first chapter's boss stage, whichever chapter is on the page.
    view.btnExplore.disabled = !chapters[0]?.bossStageStatu;
    if (!chapter) return;
    view.txtTitle.text = `第${StringUtils.num2Chinese(index + 1)}章`;
    view.txtName.text = chapter.xlsData.name;
    view.imgBoss.skin = pictureOf('bossImg', chapter.bossId);

    const isTold = chapter.getAllStageReward;
    view.boxPlay.visible = view.boxBoss.visible = !isTold;
    view.panelPlot.visible = view.boxBlotImg.visible = isTold;
    if (isTold) this.setupPlot(chapter);
    else this.drawStages(chapter);
  }

  private drawStages(chapter: ChapterInfo): void {
    const { view } = this;
    const { id, stageInfos, nowStageIdx, xlsData } = chapter;
    const current = stageInfos[nowStageIdx];
    // The check for undefined matters: in a chapter without stages both sides would be undefined
    // and so equal.
    const isBossNext = current !== undefined && current === stageInfos.at(-1);
    this.map.setMap(chapter);
    view.imgBgLeft.skin = pictureOf('bgLeft', id);
    view.imgBgRight.skin = pictureOf('bgRight', id);
    view.imgBgRight.gray = view.imgBoss.gray = view.btnEnter.disabled = !isBossNext;
    // Cost and tips belong to a stage still to be played, so they go when `nowStageIdx` points to
    // none.
    view.boxCost.visible = view.imgTips.visible = view.txtTips.visible = current !== undefined;
    view.txtNeed.text = current?.xlsData?.vim ?? '';
    view.txtTips.text = isBossNext ? '完成之后可以探索' : '请先完成所有章节关卡';
    view.imgFinalIcon.skin = xlsData.disRwd ? ItemsInfo.getItemIconUrl(xlsData.disRwd) : '';
    view.txtFinalRwd.text = xlsData.disRwd ? ItemsInfo.getItemName(xlsData.disRwd) : '';
    this.drawChest(chapter.bossStageStatu);
  }

  /**
   * Hidden until the last stage is completed, lit while its reward waits, and gray in any other
   * state.
   */
  private drawChest(state: number): void {
    const { view } = this;
    const isWaiting = state === STAGE_STATU.COMPLETE;
    view.boxBossRwd.visible = state !== STAGE_STATU.NO_COMPLETE;
    view.imgLight.visible = view.imgRewardDetail.visible = isWaiting;
    view.clipBossRwd.index = isWaiting ? 0 : 1;
    view.clipBossRwd.gray = !isWaiting;
    if (isWaiting) view.aniLight.play(undefined, true);
    else view.aniLight.stop();
  }

  private setupPlot(chapter: ChapterInfo): void {
    const { panelPlot, imgPlotBg, imgBoss } = this.view;
    this.map.clearMap();
    // `drawStages` may have left the picture gray for another chapter.
    imgBoss.gray = false;
    // The redraw after the server's reply must not scroll the list back while the player reads.
    if (this.summarised === chapter.id) return;
    this.summarised = chapter.id;
    imgPlotBg.skin = pictureOf('plotBg', chapter.id);
    // Iterates over a copy, because disposing an item takes it out of the list of children.
    for (const item of [...panelPlot.content.children]) item.dispose();
    let top = 0;
    for (const plot of chapter.plots) {
      const item = new PlotItem();
      item.txt.text = plot;
      // The text decides the height, but never makes the item smaller than its design. A text
      // height of 100.4 gives 100 + 40 = 140, and the next item then starts 145 further down.
      item.height = Math.max(item.height, Math.floor(item.txt.textHeight) + PLOT.margins);
      panelPlot.addChild(item.pos(0, top));
      top += item.height + PLOT.gap;
    }
    // The scroll bar still has the position from the previous chapter's plot.
    panelPlot.scrollBar!.value = 0;
  }

  // ---- taps

  private onPageChange(step: number): void {
    const index = (this.index ?? 0) + step;
    // Steps past either end find no chapter and are ignored.
    if (!this.chapters[index]) return;
    this.index = index;
    this.refresh();
  }

  /**
   * Handles taps on the challenge button and on the chest, which both belong to the chapter's last stage.
   * `AdventureModule` starts the battle or claims the reward, depending on that stage's state.
   */
  private clickBoss(): void {
    // Needs a chapter with at least one stage, as neither is checked here.
    EventManager.event(EV_CLICK_STAGE, this.chapter!.stageInfos.at(-1)!);
  }

  private onExplore(): void {
    EventManager.event(EV_CLOSE_ADV_MODULE);
    void ModuleManager.open('adventureMission.AdventureMissionModule');
  }
}
