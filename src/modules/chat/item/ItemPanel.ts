/*
 * Stacks the messages of a conversation in a scrolling panel and reports the number of unread ones
 * by an event. Cells that are no longer needed stay in the panel, hidden, and are reused for lines
 * of the same kind. Adding a cell only extends `contentHeight`; `fit` has to follow, because it
 * gives the new height to the panel and its bar and decides which cells are visible.
 */
import { LocalInfo } from '#clientCore/data/LocalInfo';
import { serverTime } from '#core/net/serverClock';
import { Events } from '#engine/Events';
import type { Panel } from '#engine/Panel';
import type { ScrollBar } from '#engine/ScrollBar';
import type { pb } from '#pb';
import { ItemGrid } from './ItemGrid';
import { ItemSystemGrid } from './ItemSystemGrid';
import { TimeGrid } from './TimeGrid';

type Cell = ItemGrid | ItemSystemGrid | TimeGrid;

const GAP = 4;
/** The time is shown after a pause of this many seconds between messages. */
const PAUSE = 180;
const CULL_MARGIN = 300;
/** A new message scrolls the list to the end if the player has scrolled beyond this share of its height. */
const FOLLOWS_FROM = 0.9;
const NEAR_BOTTOM = 5;

/** The messages of a channel or of a private conversation, the oldest at the top. */
export class ItemPanel {
  static readonly SHOW_NEW_MESSAGE_TIPS = 'SHOW_NEW_MESSAGE_TIPS';
  private cells: Cell[] = [];
  /**
   * Hidden cells that `append` takes from before it creates new ones.
   */
  private readonly spare: Cell[] = [];
  private readonly bar: ScrollBar;
  private contentHeight = 0;
  private culledAt = 0;
  private unread = 0;
  /**
   * Stays set until the next message, so after an own message `resizeH` also keeps the end in
   * view.
   */
  private lastWasOwn = false;

  constructor(private readonly panel: Panel) {
    this.bar = panel.vScrollBar!;
    this.bar.rollRatio = 0.92;
    this.bar.mouseWheelEnable = false;
    this.bar.on(Events.CHANGE, this, () => this.checkInRect(false));
    this.bar.on(Events.END, this, this.onScrollBarChange);
  }

  /** Replaces all messages, and scrolls to the newest. */
  generateItems(lines: readonly pb.chat_msg_t[]): void {
    // `append` numbers the names from 0 again, so a spare cell must not keep one that a shown cell
    // will get.
    for (const cell of this.cells) Object.assign(cell, { name: '', visible: false });
    this.spare.push(...this.cells);
    this.cells = [];
    this.contentHeight = 0;
    for (const [index, line] of lines.entries()) {
      // The first line is compared with the present: if it is 200 seconds old, it gets a time
      // above it, at 100 seconds it does not.
      const gap = index > 0 ? line.sendTime - lines[index - 1].sendTime : serverTime() - line.sendTime;
      if (gap > PAUSE) this.append(TimeGrid, line);
      this.creItemByData(line);
    }
    this.bar.stopScroll();
    this.fit(true);
  }

  /** Adds older messages at the top. The messages in view stay in place. */
  showOlder(lines: readonly pb.chat_msg_t[]): void {
    // Older lines change only what lies above, so the distance from the bottom is kept. At 50 in a
    // content of 1000 it is 950; when the content grows to 1600, the bar goes to 650.
    const fromBottom = this.contentHeight - this.bar.value;
    this.generateItems(lines);
    this.bar.value = this.contentHeight - fromBottom;
  }

  addOneNewMessage(line: pb.chat_msg_t): void {
    this.lastWasOwn = line.sendUid === LocalInfo.uid;
    // Read before `fit` raises the bar's maximum, which would make the player's position look
    // further from the end.
    const follows = this.follows;
    this.panel.autoScroll(() => {
      this.creItemByData(line);
      this.fit(follows);
    });
    if (this.bar.value < this.bar.max) this.report(this.unread + 1);
  }

  showAllNewMsg(): void {
    this.fit(true);
  }

  resizeH(height: number): void {
    const follows = this.follows;
    this.panel.height = height;
    this.fit(follows);
  }

  private get follows(): boolean {
    const { value, max } = this.bar;
    // If everything fits in the panel, the maximum is 0 and there is no share to compute.
    return this.lastWasOwn || (max > 0 && value / max > FOLLOWS_FROM);
  }

  private creItemByData(line: pb.chat_msg_t): void {
    this.append(line.sendUid === 0 ? ItemSystemGrid : ItemGrid, line);
  }

  private append(Kind: new () => Cell, line: pb.chat_msg_t): void {
    const index = this.spare.findIndex((cell) => cell instanceof Kind);
    const cell = index < 0 ? this.panel.addChild(new Kind()) : this.spare.splice(index, 1)[0];
    cell.init(line, this.panel.width);
    cell.name = String(this.cells.length);
    cell.y = this.contentHeight;
    this.contentHeight += cell.height + GAP;
    this.cells.push(cell);
  }

  private fit(toBottom: boolean): void {
    const { panel, bar, contentHeight } = this;
    panel.content.size(panel.width, contentHeight);
    const max = Math.max(0, contentHeight - panel.height);
    bar.setScroll(0, max, toBottom ? max : bar.value);
    if (toBottom) this.report(0);
    this.checkInRect(true);
  }

  private checkInRect(isForce: boolean): void {
    const top = this.bar.value;
    // Cells are kept visible up to 300 beyond both edges, so a scroll of less than 300 since the
    // last pass cannot bring a hidden one into view. `fit` forces the pass, since cells or height
    // have changed.
    if (!isForce && Math.abs(top - this.culledAt) < CULL_MARGIN) return;
    this.culledAt = top;
    for (const cell of this.cells)
      cell.visible = Math.abs(cell.y - top) < CULL_MARGIN + (top >= cell.y ? cell.height : this.panel.height);
  }

  private onScrollBarChange(): void {
    // Stopping within 5 of the end is enough to count everything as read.
    if (this.bar.value >= this.bar.max - NEAR_BOTTOM) this.report(0);
  }

  private report(unread: number): void {
    this.unread = unread;
    this.panel.event(ItemPanel.SHOW_NEW_MESSAGE_TIPS, unread);
  }
}
