/*
 * Fills the chronicles tab with pages of three chapters and opens the tapped chapter's stages in a
 * dialog above it. `show` loads the progress, takes the chronicle rows from the chapter table and
 * picks the page; the cells and the dialog then look up the loaded progress by chapter id. A stage
 * stored by `init` makes `show` start at its chapter and, if asked, open the dialog and offer the
 * battle. `init` has to come before `show`, which is the only reader of what it stores.
 */
import { AdventureManager } from '#clientCore/adventure/AdventureManager';
import { CountBox } from '#clientCore/adventure/CountBox';
import type { StageInfo } from '#clientCore/adventure/StageInfo';
import { DialogMgr } from '#clientCore/frame/DialogMgr';
import { EventManager } from '#core/event/EventManager';
import { getAdventureAct } from '#core/res/pathConfig';
import { DisplayUtil } from '#core/util/DisplayUtil';
import type { ViewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { BY_STAGE, CHAPTERS } from '#rules/stage';
import type { AdvMwlPanelUI } from '#ui/adventure/panel/AdvMwlPanelUI';
import type { ActItemUI } from '#ui/adventure/render/ActItemUI';
import { EV_OPEN_FIGHT_INFO_PANEL } from './events';
import { MwlDetailPanel } from './MwlDetailPanel';

type Chapter = xls.Row<'chapterBase'>;

const PAGE = 3;

/** The secret chronicles, three per page. Its listeners and timers end when the view closes. */
export class AdvMwlPanel {
  private readonly adventure = AdventureManager.instance;
  private readonly counts: CountBox;
  private detail?: MwlDetailPanel;
  private chapters: Chapter[] = [];
  /** Index of the first chapter on the page. */
  private first = 0;
  /**
   * Cleared just before the battle is offered, so that a later refresh does not offer it again.
   */
  private comeBackTo?: { stage: StageInfo; needOpenFight: boolean };

  constructor(private readonly view: ViewOf<typeof AdvMwlPanelUI>) {
    this.counts = new CountBox(view, {
      counts: () => this.adventure.getMwlCntInfo(),
      buy: () => this.adventure.buyMwlTimes(),
    });
    view.bindList(view.list, {
      render: (cell, chapter: Chapter) => this.drawChapter(cell, chapter),
      onTap: ({ chapter_id }) => this.openChapter(chapter_id),
    });
    // A hidden tab can skip the refresh, because `AdventureModule` calls `show` whenever it
    // switches to this tab.
    view.onStale(() => view.visible && this.show());
    // The buttons go to multiples of three, even from a page that began elsewhere: from 4, left
    // leads to 3 and right to 6.
    view.onClick(view.btnLeft, () => this.showFrom((Math.ceil(this.first / PAGE) - 1) * PAGE));
    view.onClick(view.btnRight, () => this.showFrom((Math.floor(this.first / PAGE) + 1) * PAGE));
  }

  init(stage: StageInfo, needOpenFight: boolean): void {
    this.comeBackTo = { stage, needOpenFight };
  }

  async show(): Promise<void> {
    // A stage of a chronicle may require a stage of the main story.
    await this.view.wait(this.adventure.updateAllByType(CHAPTERS.MAIN_STORY));
    await this.view.wait(this.adventure.updateAllByType(CHAPTERS.CHRONICLES));
    const rows = xls.get('chapterBase').getValues();
    this.chapters = rows.filter(({ chapter_id }) => AdventureManager.checkIsMWLChapter(chapter_id));
    this.counts.updateView();
    const { stage, needOpenFight } = this.comeBackTo ?? {};
    // Without a stage to come back to this is -1, and the page stays where the player left it.
    // Otherwise the page begins at the chapter itself: index 4 of nine shows 4, 5 and 6.
    const marked = this.chapters.findIndex(({ chapter_id }) => chapter_id === stage?.chatperId);
    this.showFrom(marked < 0 ? this.first : marked);
    // The player may have changed tabs during the loads. The dialog must not open then, and the
    // stage is kept for the next `show`.
    if (!stage || !needOpenFight || !this.view.visible) return;
    this.comeBackTo = undefined;
    this.openChapter(stage.chatperId!);
    EventManager.event(EV_OPEN_FIGHT_INFO_PANEL, stage);
  }

  private showFrom(first: number): void {
    const { view, chapters } = this;
    this.first = first;
    // The last page also repeats chapters of the page before, so that it is full.
    view.list.array = chapters.slice(0, first + PAGE).slice(-PAGE);
    view.btnLeft.visible = first > 0;
    // With eight chapters, a page from 5 or from 6 shows 5, 6 and 7, and the right button is
    // hidden on both.
    view.btnRight.visible = first + PAGE < chapters.length;
  }

  private drawChapter(cell: ViewOf<typeof ActItemUI>, chapter: Chapter): void {
    const { role, title } = getAdventureAct(chapter.chapter_id);
    // A chapter without progress info counts as locked. `openChapter` makes the same test, so a
    // tap on a dark cell does nothing.
    const isOpen = this.adventure.getOneMwlChapterInfo(chapter.chapter_id) !== null;
    cell.imgRole.skin = role;
    cell.imgTitle.skin = title;
    cell.boxMain.filters = isOpen ? null : DisplayUtil.darkFilter;
    cell.boxLock.visible = !isOpen;
    cell.txtUnlock.text = lockTextOf(chapter);
  }

  private openChapter(id: number): void {
    const chapter = this.adventure.getOneMwlChapterInfo(id);
    if (!chapter || this.detail?.displayed) return;
    this.detail ??= new MwlDetailPanel();
    this.detail.show(chapter);
    DialogMgr.ins.openOver(this.view, this.detail);
  }
}

/**
 * Only the first requirement is told. Its `v1` is the kind: for `BY_STAGE`, `v2` is the id of a
 * stage, whose title is looked up; for other kinds `v2` is printed as a level, so 20 gives "20解锁"
 * on the second line.
 */
function lockTextOf({ require: [first] }: Chapter): string {
  if (!first) return '未解锁';
  if (first.v1 !== BY_STAGE) return `等级达到\n${first.v2}解锁`;
  return `完成关卡\n${xls.get('stageBase').get(first.v2)?.stageTitle ?? ''}解锁`;
}
