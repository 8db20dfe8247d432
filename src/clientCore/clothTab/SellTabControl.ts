import { bindList } from '#core/component/bindList';
import { ignoreDoubleTap } from '#core/component/busy';
import { onClick } from '#core/component/onClick';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Image } from '#engine/Image';
import { List } from '#engine/List';
import type { Panel } from '#engine/Panel';
import type { Sprite } from '#engine/Sprite';
import { ClothTabButtonChildUI } from '#ui/clothTab/ClothTabButtonChildUI';
import { ClothTabButtonUI } from '#ui/clothTab/ClothTabButtonUI';
import { type TabGroup, UI_NAME_DIC } from './clothTabs';

const CHILD_W = 163;
const CHILD_H = 70;
const SCROLL_TIME = 100;

const ParentButton = viewOf(ClothTabButtonUI);
type ChildButton = ViewOf<typeof ClothTabButtonChildUI>;

interface Branch {
  parent: number;
  children: readonly number[];
  button: ViewOf<typeof ClothTabButtonUI>;
  /** The group's kinds of clothing. The list is visible while the group is open. */
  list: List<ChildButton, number>;
}

const pictureOf = (part: 'clip' | 'par' | 'icon', kind: number) =>
  `clothTab/${part}_${UI_NAME_DIC[kind]}.png`;

/** Column of tabs beside a list of clothes. Each group opens to show its kinds of clothing. */
export class SellTabControl {
  private readonly branches: Branch[];
  private selected = -1;

  /**
   * Calls `handler` for every new selection, including the first one. `operation` is the name of the action that is
   * reported to the guide at each tap on a tab.
   */
  constructor(
    private readonly box: Panel,
    groups: readonly TabGroup[],
    first: number,
    private readonly operation: string,
    private readonly handler: (kind: number) => void,
  ) {
    box.vScrollBarSkin = '';
    this.branches = groups.map((group) => this.makeBranch(group));
    const home = this.branchOf(first);
    if (home) home.list.visible = home.children.length > 0;
    this.sureSelect(first);
    this.setLayout();
  }

  /** Returns the button of a group, or the button of a kind in that group. */
  getClothListCell(parent: number, child?: number): Sprite | undefined {
    const branch = this.branchOf(parent);
    if (child === undefined) return branch?.button;
    return branch?.list.getCell(branch.children.indexOf(child)) ?? undefined;
  }

  private makeBranch([parent, children]: TabGroup): Branch {
    const button = this.box.addChild(new ParentButton());
    button.name = String(parent);
    button.imgIcon.skin = pictureOf('par', parent);
    button.imgTxt.skin = pictureOf('clip', parent);
    const branch = { parent, children, button, list: this.box.addChild(this.makeList(children)) };
    branch.list.name = `under${parent}`;
    onClick(button, this, () => this.onParentSelect(branch));
    return branch;
  }

  private makeList(kinds: readonly number[]): Branch['list'] {
    const list = bindList(new List<ChildButton>(), {
      render: (cell, kind: number) => {
        cell.imgTxt.skin = pictureOf('clip', kind);
        cell.imgIcon.skin = pictureOf('icon', kind);
        cell.imgSelect.visible = cell.imgIcon.visible = kind === this.selected;
        cell.imgNoSelect.visible = kind !== this.selected;
        cell.imgSplit.visible = kind !== kinds.at(-1);
      },
      onTap: (kind) => this.sureSelect(kind),
    });
    const size = { width: CHILD_W, height: CHILD_H * kinds.length };
    list.addChild(Object.assign(new Image('clothTab/di_tabtab.png'), { sizeGrid: '30,30,30,30' }, size));
    const x = (this.box.width - CHILD_W) / 2;
    Object.assign(list, size, { x, repeatX: 1, visible: false, itemRender: viewOf(ClothTabButtonChildUI) });
    list.array = kinds;
    return list;
  }

  private branchOf(kind: number): Branch | undefined {
    return this.branches.find(({ parent, children }) => parent === kind || children.includes(kind));
  }

  private onParentSelect(branch: Branch): void {
    ignoreDoubleTap();
    if (branch.children.length === 0) {
      this.sureSelect(branch.parent);
    } else if (branch.list.visible) {
      branch.list.visible = false;
      this.setLayout();
    } else {
      const before = this.branchOf(this.selected);
      if (before) before.list.visible = false;
      branch.list.visible = true;
      this.setLayout(branch);
      this.sureSelect(branch.children[0]);
    }
  }

  private sureSelect(kind: number): void {
    if (kind !== this.selected) {
      this.selected = kind;
      const chosen = this.branchOf(kind);
      for (const branch of this.branches) {
        branch.list.refresh();
        branch.button.imgBg.skin = branch === chosen ? 'clothTab/mainTab_on.png' : 'clothTab/mainTab.png';
      }
      this.handler(kind);
    }
    guide.reportAction(this.operation);
  }

  /** Places the buttons and open lists below each other. Then scrolls `top` to the upper edge, as far as possible. */
  private setLayout(top?: Branch): void {
    const { box } = this;
    let y = 0;
    for (const { button, list } of this.branches) {
      button.y = y;
      button.imgArrow.visible = list.visible;
      list.y = y + button.height;
      y = list.y + (list.visible ? list.height : 0);
    }
    const bar = box.vScrollBar!;
    bar.stopScroll();
    box.content.size(box.width, y);
    bar.setScroll(0, y - box.height, bar.value);
    if (top) bar.tweenTo(top.button.y, SCROLL_TIME);
  }
}
