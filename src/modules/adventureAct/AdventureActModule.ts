/*
 * Shows the trials and the vault as cards and opens the panel of the one that is tapped. The
 * preload fetches tables and records, then `layoutBtn` draws the cards, and `popupOver` opens the
 * chapter given to `init`, if any. `openDetailPanel` leads to one of two dialogs, each made at its
 * first use and kept. When the data is stale, `catchUp` loads the records again before it redraws
 * the cards and the attempts.
 */
import { AdventureActManager } from '#clientCore/adventure/AdventureActManager';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { UIManager } from '#clientCore/main/UIManager';
import { offClick } from '#core/component/onClick';
import { serverTime } from '#core/net/serverClock';
import * as res from '#core/res/res';
import { StringUtils } from '#core/util/StringUtils';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { isOpenAt } from '#rules/opening';
import { VAULT_CHAPTER } from '#rules/stage';
import type { ActRenderUI } from '#ui/adventureAct/ActRenderUI';
import { AdventureActModuleUI } from '#ui/adventureAct/AdventureActModuleUI';
import { ActDetailPanel } from './ActDetailPanel';
import { MoneyFightInfo } from './MoneyFightInfo';

type Chapter = xls.Row<'chapterBase'>;

/**
 * Rows of `chapterBase` with this `activity` belong on this screen.
 */
const TRIAL_OR_VAULT = 1;
const { FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, HEALTH_ID } = MoneyManager;

/** The trials and the gold vault. Those that are open now come first. */
export class AdventureActModule extends viewOf(AdventureActModuleUI) {
  private readonly trials = AdventureActManager.instance;
  private firstChapter?: number;
  private detail?: ActDetailPanel;
  private vault?: MoneyFightInfo;

  /** If a chapter is given, its panel opens at once, even on a day when the chapter cannot be played. */
  override init(chapterId?: number): void {
    this.firstChapter = chapterId;
    this.addPreLoad(this.trials.loadXml());
    this.addPreLoad(this.trials.reqAllActChatperInfo());
    this.addPreLoad(xls.load('monsterBase'));
    this.addPreLoad(res.load(['atlas/adventure.atlas', 'atlas/fightInfo.atlas']));
  }

  override onPreloadOver(): void {
    UIManager.setMoneyIds([0, FAIRY_BEAN_MONEY_ID, LEAF_MONEY_ID, HEALTH_ID]);
    UIManager.showCoinBox(this);
    this.onClick(this.btnClose, this.destroy);
    this.layoutBtn();
  }

  override addEventListeners(): void {
    this.onStale(this.catchUp);
  }

  override popupOver(): void {
    if (this.firstChapter) void this.openDetailPanel(this.firstChapter);
  }

  protected override closeOver(): void {
    // The records are held by the shared manager and would outlast this screen. `init` requests
    // them again at the next opening.
    this.trials.clearActInfos();
  }

  private async catchUp(): Promise<void> {
    await this.wait(this.trials.reqAllActChatperInfo());
    // The cards are sorted again too, since a chapter may have opened or closed in the meantime.
    this.layoutBtn();
    this.detail?.showCounts();
    this.vault?.showCounts();
  }

  private layoutBtn(): void {
    // One moment serves for all chapters, so they are compared at the same time of day.
    const now = serverTime();
    // Open chapters count as 1 and closed ones as 0, in descending order. The sort is stable, so
    // each group keeps the order of the table: closed, open, closed, open becomes 2, 4, 1, 3.
    const chapters = xls
      .get('chapterBase')
      .getValues()
      .filter(({ activity }) => activity === TRIAL_OR_VAULT)
      .map((chapter) => ({ chapter, isOpen: isOpenAt(chapter, now) }))
      .sort((one, other) => Number(other.isOpen) - Number(one.isOpen));
    // There are six cells. Those without a chapter are hidden, and chapters past the sixth are not
    // drawn.
    const cells = [this.mc_0, this.mc_1, this.mc_2, this.mc_3, this.mc_4, this.mc_5];
    for (const [index, cell] of cells.entries()) {
      cell.visible = index < chapters.length;
      if (cell.visible) this.setRender(cell, chapters[index].chapter, chapters[index].isOpen);
    }
  }

  private setRender(cell: ViewOf<typeof ActRenderUI>, chapter: Chapter, isOpen: boolean): void {
    const { chapter_id: id, name, disRwd, openingday, openingtime } = chapter;
    cell.txtName.text = name;
    cell.img.skin = `res/adventure/actDungeon/${id}.png`;
    cell.img.gray = !isOpen;
    cell.imgRwd.skin = ItemsInfo.getItemIconUrl(disRwd);
    // A closed chapter shows exactly one of the two locks: its hours if it has any, otherwise its
    // days.
    cell.boxLockTime.visible = !isOpen && openingtime.length > 0;
    cell.boxLockDay.visible = !isOpen && openingtime.length === 0;
    // A window stored as "a_b" is shown as "a-b", each on its own line under the heading.
    cell.txtTime.text = ['开启时间', ...openingtime.map((window) => window.replace('_', '-'))].join('\n');
    cell.txtDay.text = openingday.length > 0 ? `${weekdays(openingday)}开启` : '暂未开启';
    // The order can change at a refresh, so a cell that now holds a closed chapter must lose the
    // handler it had for an open one.
    if (isOpen) this.onClick(cell, () => this.openDetailPanel(id));
    else offClick(cell, this);
  }

  private async openDetailPanel(chapterId: number): Promise<void> {
    // The vault opens without this wait, because `MoneyFightInfo` requests the record itself.
    if (chapterId !== VAULT_CHAPTER) await this.wait(this.trials.reqOneActInfo(chapterId));
    // The player may have opened another chapter while this one's record was loading.
    if (this.detail?.displayed || this.vault?.displayed) return;
    if (chapterId === VAULT_CHAPTER) {
      this.vault ??= new MoneyFightInfo();
      // Opened before `show`, which closes the dialog again if the record does not load. The trial
      // panel is filled first instead, as its record is already requested above.
      DialogMgr.ins.openOver(this, this.vault);
      void this.vault.show();
    } else {
      this.detail ??= new ActDetailPanel();
      this.detail.show(this.trials.getOneActChapterInfo(chapterId)!);
      DialogMgr.ins.openOver(this, this.detail);
    }
  }
}

/**
 * [6, 7] gives "周六、周日": the digit 7 is first written 七, but Sunday is 周日. `replace` changes the
 * first match only, which is enough while 7 occurs once.
 */
function weekdays(days: readonly number[]): string {
  return days
    .map((day) => `周${StringUtils.num2Chinese(day)}`)
    .join('、')
    .replace('七', '日');
}
