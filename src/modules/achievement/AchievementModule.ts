/*
 * Shows three pages, one at a time, that scroll with one shared thumb. Choosing a tab runs
 * `showTab`, which picks the visible page and, through the `scrollBar` getter, the bar that the
 * thumb now stands for. A drag writes only the bar's value; `onSlideHandler` turns that value into
 * a thumb position, on a change event or after a tab switch. The collection grid is built on
 * demand and gives its cells back when the window closes.
 */
import { BC } from '#core/event/BC';
import { showTexWord } from '#core/util/showTexWord';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { SpriteEvent } from '#engine/PointerInput';
import type { ScrollBar } from '#engine/ScrollBar';
import { stage } from '#engine/stage';
import { AchievementModuleUI } from '#ui/achievement/AchievementModuleUI';
import { ItemPanel } from './ItemPanel';

/**
 * Positions in `scrollBars`, `tabs` and the list of views in `showTab`, which must all keep this
 * order.
 */
const [CHRONICLE, ACHIEVE, COLLECTION] = [0, 1, 2];
const ADVENTURE = 0;
const SAMPLE = { level: '200', events: 100, achievements: 50, collected: 50 };
const DIGIT_SPACING = -7;
const THUMB = { top: 10, way: 400 };

/**
 * A `whole` of 0 or less gives 0, so a page with nothing to scroll leaves the thumb at the top
 * instead of dividing by zero.
 */
const share = (part: number, whole: number) => (whole > 0 ? Math.min(Math.max(part / whole, 0), 1) : 0);

/**
 * A prototype of the achievement screen, with a chronicle, achievements and a collection. It shows only sample data.
 */
export class AchievementModule extends viewOf(AchievementModuleUI) {
  private readonly scrollBars = [this.eventList, this.achieveList, this.view3].map((page) => page.scrollBar!);
  private readonly tabs = this.bindTabs([this.tab1, this.tab2, this.tab3], this.showTab, {
    look: (face, chosen) => (face.visible = !chosen),
  });
  private readonly groups = this.bindTabs([this.imgAe1, this.imgAe2], () => {}, {
    look: (tab, chosen, index) => {
      tab.skin = chosen ? 'achievement/di_yeqian2.png' : 'achievement/di_yeqian1.png';
      [this.txAe1, this.txAe2][index].color = chosen ? '#fffdef' : '#805329';
    },
  });
  private grid?: ItemPanel;
  /** The distance from the top of the thumb to the finger that drags it; undefined while no finger does. */
  private grip?: number;

  override init(): void {
    this.eventList.array = new Array(SAMPLE.events).fill(null);
    this.achieveList.array = new Array(SAMPLE.achievements).fill(null);
    this.tabs.select(CHRONICLE);
    showTexWord(this.spLv, 'achievement', SAMPLE.level, DIGIT_SPACING);
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    for (const bar of this.scrollBars) BC.addEvent(this, bar, Events.CHANGE, this, this.onSlideHandler);
    BC.addEvent(this, this.imgScrollBar, Events.MOUSE_DOWN, this, this.onMouseDown);
    // Move and release are heard on the stage, so a drag goes on when the pointer slips off the
    // thumb.
    BC.addEvent(this, stage, Events.MOUSE_MOVE, this, this.onMouseMove);
    BC.addEvent(this, stage, Events.MOUSE_UP, this, this.onMouseUp);
  }

  protected override closeOver(): void {
    this.grid?.dispose();
    this.grid = undefined;
  }

  /** The scroll bar of the open tab. All tabs share one thumb, `imgScrollBar`, which moves it. */
  private get scrollBar(): ScrollBar {
    return this.scrollBars[this.tabs.index];
  }

  private showTab(tab: number): void {
    for (const [index, view] of [this.view1, this.view2, this.view3].entries()) view.visible = index === tab;
    if (tab === ACHIEVE) this.groups.select(ADVENTURE);
    if (tab === COLLECTION) this.grid ??= this.makeGrid();
    // The thumb still stands where the previous page's bar had put it.
    this.onSlideHandler();
  }

  private makeGrid(): ItemPanel {
    const grid = new ItemPanel(this.view3);
    for (let id = 0; id < SAMPLE.collected; id++) grid.add(id);
    grid.setScrollMax();
    return grid;
  }

  private onSlideHandler(): void {
    this.imgScrollBar.y = THUMB.top + THUMB.way * share(this.scrollBar.value, this.scrollBar.max);
  }

  private onMouseDown({ stageX, stageY }: SpriteEvent): void {
    this.grip = this.imgScrollBar.globalToLocal(stageX, stageY).y;
  }

  private onMouseMove({ stageX, stageY }: SpriteEvent): void {
    if (this.grip === undefined) return;
    // Subtracting the grip keeps the thumb from jumping to the pointer. With the pointer at 250 on
    // the track and a grip of 40, y is 210, so the bar goes to (210 - 10) / 400, half its maximum.
    const y = this.imgBarBG.globalToLocal(stageX, stageY).y - this.grip;
    this.scrollBar.value = this.scrollBar.max * share(y - THUMB.top, THUMB.way);
  }

  private onMouseUp(): void {
    this.grip = undefined;
  }
}
