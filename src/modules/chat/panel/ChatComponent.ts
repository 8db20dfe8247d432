/*
 * Lets the player choose a kind, then a group of it, then an item from a grid of pages.
 * `leftSelect` waits for the server before the grid changes its kind; `bottomSelect` then takes
 * the rows of a group, adds the cells that are lacking and lays out the pages. A tapped item works
 * through the shared model, whose events come back here to redraw the cells or to record the item
 * as recent.
 */
import { ChatModel } from '#clientCore/chat/ChatModel';
import { ChatSCommand } from '#clientCore/chat/ChatSCommand';
import { BC } from '#core/event/BC';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { ComponentType } from '#rules/chat';
import { ChatComponentUI } from '#ui/chat/ChatComponentUI';
import { type Component, cardSkin } from '../component';
import { BubbleItem } from '../item/BubbleItem';
import { FaceItem } from '../item/FaceItem';
import { QuickChatItem } from '../item/QuickChatItem';

type Cell = FaceItem | BubbleItem | QuickChatItem;

/**
 * Columns times rows make a page: 10 faces, 3 bubbles or 9 phrases.
 */
const KINDS = [
  { id: ComponentType.FACE, name: '表情', Item: FaceItem, columns: 5, rows: 2, gapX: 15, gapY: 16 },
  { id: ComponentType.BUBBLE, name: '气泡框', Item: BubbleItem, columns: 3, rows: 1, gapX: 15, gapY: 0 },
  {
    id: ComponentType.QUICK_CHAT,
    name: '快捷聊天',
    Item: QuickChatItem,
    columns: 3,
    rows: 3,
    gapX: 0,
    gapY: 0,
  },
];
type Kind = (typeof KINDS)[number];

const RECENT = '最近';
const MARGIN = 7;
const DOT = 20;
const model = ChatModel.ins;

/** The picker of faces, bubbles and phrases. */
export class ChatComponent extends viewOf(ChatComponentUI) {
  /**
   * Cells of the current kind, shared by its groups. Another kind needs another class and layout,
   * so they are disposed when the kind changes.
   */
  private readonly cells: Cell[] = [];
  /** The kind that the player tapped last. Undefined if its request failed, so that another tap sends it again. */
  private wanted?: Kind;
  /** The kind that the grid shows. It changes when the server has replied. */
  private kind = KINDS[0];
  private group = '';
  private rows: Component[] = [];
  private page = 0;
  private dots: Image[] = [];
  private readonly bar = this.grid.hScrollBar!;
  private readonly kinds = this.bindList(this.leftList, {
    render: (cell, kind: Kind) => {
      // Goes by the tapped kind and not by the shown one, so the mark moves before the server has
      // replied.
      cell.bg.skin = cardSkin(kind === this.wanted);
      cell.txName.text = kind.name;
    },
    onTap: (kind) => void this.leftSelect(kind),
  });
  private readonly groups = this.bindList(this.bottomList, {
    render: (cell, group: string) => {
      cell.bg.skin = cardSkin(group === this.group);
      cell.txName.text = group;
    },
    onTap: (group) => {
      if (group !== this.group) this.bottomSelect(group);
    },
  });

  override init(): void {
    BC.addEvent(this, model, ChatModel.REFRESH_PAENL, this, this.refresh);
    BC.addEvent(this, model, ChatModel.CACHE_RECENT, this, this.cacheRecent);
    this.bar.mouseWheelEnable = false;
    this.bar.on(Events.END, this, this.onScrollBarEnd);
    void this.leftSelect(KINDS.find(({ id }) => id === ComponentType.QUICK_CHAT)!);
  }

  private async leftSelect(kind: Kind): Promise<void> {
    if (kind === this.wanted) return;
    this.wanted = kind;
    // Fills the list on the first call, and redraws the mark on later ones.
    this.kinds.array = KINDS;
    try {
      await this.wait(ChatSCommand.ins.getChatComponentInfo(kind.id));
    } catch (error) {
      // The failure of an older request must not undo a newer tap.
      if (kind === this.wanted) this.wanted = undefined;
      throw error;
    }
    // Another kind was tapped during the wait, and its own call fills the grid.
    if (kind !== this.wanted) return;
    // Set before the lines below, since groups, cells and pages are all worked out from it.
    this.kind = kind;
    for (const cell of this.cells.splice(0)) cell.dispose();
    this.listGroups();
    this.groups.scrollTo(0);
    this.bottomSelect(this.groups.array[0]);
  }

  private listGroups(): void {
    const { id } = this.kind;
    const names = model.xlsMap[id].toArray().map(([name]) => String(name));
    this.groups.array = model.lately[id] ? [RECENT, ...names] : names;
  }

  private bottomSelect(group: string): void {
    const { id, columns, rows } = this.kind;
    this.group = group;
    this.groups.refresh();
    // Recent items are stored as ids; those without a row in the table are left out.
    this.rows =
      group === RECENT
        ? (model.lately[id] ?? []).flatMap((each) => xls.get('chatType').get(each) ?? [])
        : model.xlsMap[id].get(group)!;
    // The number of cells only grows within a kind; `refresh` hides those that the group does not
    // need.
    while (this.cells.length < this.rows.length) this.addCell();
    this.refresh();
    this.showPages(Math.max(1, Math.ceil(this.rows.length / (columns * rows))));
  }

  private addCell(): void {
    const { Item, columns, rows, gapX, gapY } = this.kind;
    const cell = this.grid.addChild(new Item());
    const index = this.cells.push(cell) - 1;
    cell.name = String(index);
    // Pages lie side by side, each filled row by row. With 5 columns and 2 rows, cell 13 is on
    // page 1, in row 0 and column 3, all counted from 0.
    const pageX = Math.floor(index / (columns * rows)) * this.grid.width;
    const row = Math.floor(index / columns) % rows;
    cell.pos(MARGIN + pageX + (index % columns) * (cell.width + gapX), MARGIN + row * (cell.height + gapY));
    this.onClick(cell, () => this.comSelect(cell));
  }

  private refresh(): void {
    for (const [index, cell] of this.cells.entries()) {
      cell.visible = index < this.rows.length;
      if (cell.visible) cell.setData(this.rows[index]);
    }
  }

  private showPages(count: number): void {
    const { grid, bar } = this;
    grid.content.size(count * grid.width, grid.height);
    // Ends a scroll that is still under way, so that it cannot carry the new group away from its
    // first page.
    bar.stopScroll();
    bar.setScroll(0, (count - 1) * grid.width, 0);
    for (const dot of this.dots) dot.dispose();
    // Three dots stand at -30, -10 and 10, around the origin of `pageList`.
    this.dots = Array.from({ length: count }, (_, index) =>
      this.pageList
        .addChild(new Image('chat/page.png'))
        .pos((index - count / 2) * DOT, 0)
        .size(DOT - 2, DOT - 2),
    );
    this.markPage(0);
  }

  private markPage(page: number): void {
    this.page = page;
    for (const [index, dot] of this.dots.entries()) dot.gray = index !== page;
  }

  private onScrollBarEnd(): void {
    const { width } = this.grid;
    // A swipe turns one page at most, and only beyond half a width. With pages 500 wide, on page
    // 1, a stop at 760 goes on to page 2, while a stop at 740 slides back to 500.
    const moved = this.bar.value - this.page * width;
    if (Math.abs(moved) > width / 2) this.markPage(this.page + Math.sign(moved));
    this.bar.tweenTo(this.page * width);
  }

  /** The first tap selects a bubble, the second one uses it. */
  private comSelect(cell: Cell): void {
    if (cell instanceof BubbleItem && !cell.imgSelect.visible) {
      // Takes the mark from any other bubble, and therefore has to come before this one is marked.
      this.refresh();
      cell.imgSelect.visible = true;
    } else cell.act();
  }

  private cacheRecent(kind: number, { chatId }: Component): void {
    // While the recent group is on view nothing is recorded, so its items keep their places.
    if (this.group === RECENT) return;
    // Read before the model records the item, because only the first one adds the recent group to
    // the list. Later ones need no redraw: that group is not on view and reads the model when it
    // is selected.
    const isFirst = !model.lately[kind];
    model.cacheRecent(kind, chatId);
    if (!isFirst) return;
    this.listGroups();
    this.bottomSelect(this.group);
  }
}
