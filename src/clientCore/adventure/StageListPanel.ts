import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { bindList } from '#core/component/bindList';
import { getAdventureAct } from '#core/res/pathConfig';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { DetailPanelUI } from '#ui/adventure/panel/DetailPanelUI';
import { type DetailItemUI, REWARD_ICON } from '#ui/adventure/render/DetailItemUI';
import { AdventureManager } from './AdventureManager';
import type { ChapterInfo } from './ChapterInfo';
import { STAGE_STATU, type StageInfo } from './StageInfo';

/** X position where a row of reward icons ends. Rows with more icons begin further left. */
const REWARDS_END = 503;

/**
 * Panel with the stages of a chronicle or a trial. For each stage, it shows the rewards and how to unlock the stage.
 */
export abstract class StageListPanel extends viewOf(DetailPanelUI) {
  override sideClose = true;
  private readonly stages = this.bindList(this.list, {
    render: (cell, stage: StageInfo) => this.drawStage(cell, stage),
    onTap: (stage) => this.checkStageOpen(stage) && this.choose(stage),
  });

  show(chapter: ChapterInfo): void {
    this.txtHeading.text = chapter.xlsData.name;
    this.imgRole.skin = getAdventureAct(chapter.id).role;
    this.stages.array = chapter.stageInfos;
    this.stages.scrollTo(0);
  }

  /** Called when the player taps an unlocked stage. */
  protected abstract choose(stage: StageInfo): unknown;

  private checkStageOpen({ xlsData }: StageInfo): boolean {
    const required = xlsData!.require;
    if (required === 0) return true;
    const before =
      this.stages.array.find(({ id }) => id === required) ??
      AdventureManager.instance.getOneStageInfo(required);
    return before?.isPassed ?? false;
  }

  private drawStage(cell: ViewOf<typeof DetailItemUI>, stage: StageInfo): void {
    const { name, desc, require } = stage.xlsData!;
    cell.txtTitle.text = name;
    cell.txtDes.text = desc;
    cell.imgGet.visible = stage.state === STAGE_STATU.REWARDED;
    cell.boxLock.visible = !this.checkStageOpen(stage);
    const required = xls.get('stageBase').get(require);
    cell.txtUnlock.text = required ? `（完成关卡${required.stageTitle}解锁）` : '';

    const items = [...new Set(stage.runRewards.map(({ v1: id }) => id))];
    const icons = bindList(cell.listRwd, {
      render: ({ ico }, id: number) => (ico.skin = ItemsInfo.getItemIconUrl(id)),
    });
    icons.repeatX = items.length;
    icons.x = REWARDS_END - items.length * REWARD_ICON;
    icons.array = items;
  }
}
