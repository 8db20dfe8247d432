/*
 * Shows five ways to lay out many items: a long list, a belt, a plain scrolled field, pages and an
 * arc. Apart from the field, each one gets its handlers first and its array last, so that the
 * handlers are in place when cells are drawn.
 */
import { ListPanel } from '#core/list/ListPanel';
import { VelaArc2 } from '#core/list/VelaArc2';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import type { Label } from '#engine/Label';
import { FlowerCardUI, ListsUI } from '#ui/gallery/ListsUI';
import type { Section } from '../main';

const FLOWERS = ['tulip', 'rose', 'clover', 'cherry', 'butterfly'];

class FlowerCard extends viewOf(FlowerCardUI) {}

class Lists extends viewOf(ListsUI) {
  constructor() {
    super();
    this.fillList();
    this.fillBelt();
    this.fillField();
    this.fillPages();
    this.fillArc();
  }

  private fillList(): void {
    const { list, txtList } = this;
    // A row is drawn from its index alone, so text and colour are both set every time, whichever
    // item the row showed before.
    list.renderHandler = (row, index) => {
      row.txtName.text = `第 ${list.array[index]} 位朋友`;
      row.ground.fillColor = list.selectedIndex === index ? '#ffe99a' : '#fbe9c8';
    };
    list.mouseHandler = (event, index, part) => {
      txtList.text = `${event.type} ${index} ${part}`;
    };
    list.array = Array.from({ length: 1000 }, (_, index) => index + 1);
    // Shows how many cells the list has made, to compare with its 1000 items.
    txtList.text = `${list.cells.length} 个格子`;
  }

  private fillBelt(): void {
    const { belt } = this;
    belt.hScrollBarSkin = '';
    belt.scrollBar!.elasticDistance = 60;
    belt.renderHandler = (cell, index) => {
      cell.getChildByName<Label>('txt')!.text = index;
    };
    // The entries are all undefined. The array merely gives the number of cells, and the handler
    // writes the index.
    belt.array = Array.from({ length: 60 });
  }

  private fillField(): void {
    for (let index = 0; index < 60; index++) {
      const flower = this.field.addChild(new Image(`parts/${FLOWERS[index % FLOWERS.length]}.png`));
      flower.size(56, 56);
      // Twelve to a row, 64 apart: index 25 lands in column 1 of row 2, at 64, 128.
      flower.pos((index % 12) * 64, Math.floor(index / 12) * 64);
    }
  }

  private fillPages(): void {
    const pages = this.boxPages.addChild(new ListPanel<FlowerCard>(0, 0, 808, 120));
    pages.hScrollBarSkin = '';
    pages.itemRender = FlowerCard;
    pages.repeatX = 7;
    pages.repeatY = 1;
    pages.spaceX = 18;
    pages.renderHandler = (cell, index) => {
      cell.txtNumber.text = index + 1;
    };
    pages.array = Array.from({ length: 20 });
    // Both numbers are shown one higher, as pages count from 0: page 0 with a totalPage of 2 reads
    // "1 / 3".
    pages.scrollEnd = (page) => {
      this.txtPage.text = `${page + 1} / ${pages.totalPage + 1}`;
    };
    // Called by hand to write the label before anyone has scrolled.
    pages.scrollEnd(0);
  }

  private fillArc(): void {
    const arc = new VelaArc2<FlowerCard>(300, 540, 1, 0.6, 100);
    this.boxArc.addChild(arc.list);
    arc.vScrollBarSkin = '';
    arc.itemRender = FlowerCard;
    arc.renderHandler = (cell, index) => {
      cell.txtNumber.text = index + 1;
    };
    arc.showHandler = (index) => {
      this.txtArc.text = `选了 ${index + 1}`;
    };
    arc.array = Array.from({ length: 12 });
    // Chosen after the array is set, so that there is an item with index 3.
    arc.showIndex = 3;
    // Just the arc's list is a child of this view, not the arc itself, so the arc is disposed
    // separately when the view leaves the stage.
    this.on(Events.UNDISPLAY, arc, arc.dispose);
  }
}

export default { title: '列表', make: () => new Lists() } satisfies Section;
