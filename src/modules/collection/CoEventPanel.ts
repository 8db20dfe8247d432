/*
 * Shows the chronicle's entries by tab, and leads to last week's report and to the history page.
 * `show` selects the first tab, requests the events and then draws the entries again.
 * `showEntries` reads the tab's index when it runs, so a late reply fills the tab that is open by
 * then. Entries still to come have their own text colour and no mark of completion.
 */
import type { CoBigEventInfo } from '#clientCore/collection/CoBigEventInfo';
import { CollectManager } from '#clientCore/collection/CollectManager';
import { canScroll, followScroll } from '#core/component/followScroll';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import type { Clip } from '#engine/Clip';
import type { Sprite } from '#engine/Sprite';
import { CO_TYPE } from '#rules/collection';
import type { EventListRenderUI } from '#ui/collection/EventListRenderUI';
import { EventPanelUI } from '#ui/collection/EventPanelUI';
import { INK } from '#ui/commonUI/text';
import { CoPanel } from './CoPanel';
import { TAB_LOOK } from './frames';
import { PANEL, turnTo } from './PANEL';

const NOT_YET = '#b09a80';

/** The chronicle: the great events of the player's game with their dates, and those that are still to come. */
export class CoEventPanel extends CoPanel<ViewOf<typeof EventPanelUI>> {
  private readonly tabs = this.ui.bindTabs(
    [this.ui.btn_1, this.ui.btn_2, this.ui.btn_3, this.ui.btn_4],
    () => this.showEntries(),
    { look: showTab },
  );
  private readonly list = this.ui.bindList(this.ui.list, { render: showEntry });

  constructor() {
    super(new (viewOf(EventPanelUI))());
    const { ui } = this;
    followScroll(this.list, ui.boxScroll, ui.scrollBar);
    ui.onClick(ui.btnLastWeek, () => turnTo(PANEL.WEEKLY_RECORD));
    ui.onClick(ui.btnHistory, () => turnTo(PANEL.HISTORY));
  }

  /** The player may open another tab while the entries are loading. */
  override async show(): Promise<void> {
    this.tabs.select(0);
    await this.ui.wait(CollectManager.instance.reqInfo(CO_TYPE.EVENT));
    this.showEntries();
  }

  private showEntries(): void {
    // Tab indexes start at 0 and event types at 1, so the second tab asks for type 2.
    this.list.array = CollectManager.instance.getCoEventInfoByType(this.tabs.index + 1);
    // Tabs may hold lists of different lengths, so the need for a scroll bar is judged anew after
    // each fill.
    this.ui.boxScroll.visible = canScroll(this.list);
  }
}

/**
 * A tab here is a container with two clips. The common look is applied to `ground`, and the
 * caption changes its frame along with it. Both children must keep these names, as a tab without
 * `caption` would throw here.
 */
function showTab(tab: Sprite, chosen: boolean): void {
  TAB_LOOK.look(tab.getChildByName<Clip>('ground')!, chosen);
  tab.getChildByName<Clip>('caption')!.index = chosen ? 1 : 0;
}

function showEntry(cell: ViewOf<typeof EventListRenderUI>, entry: CoBigEventInfo): void {
  cell.txtDetail.text = entry.text;
  cell.txtDetail.color = entry.isAchieved ? INK.plain : NOT_YET;
  cell.boxComplete.visible = entry.isAchieved;
  cell.txtTime.text = entry.finishDate;
}
