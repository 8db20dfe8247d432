/*
 * Puts the editor's controls around an item that is selected elsewhere. A chosen tab sets
 * `_curShowType`, from which the list entries are built, and a tap on an entry goes to the
 * `onSelect` callback. The grid colours, the marked entry and the place of the edit panel are read
 * from `selected` whenever they are drawn, so this class keeps no copy of the selection. It also
 * finds the nodes that the player guide wants to highlight.
 */
import { LayerManager } from '#clientCore/frame/LayerManager';
import { registerNodeFinder } from '#clientCore/guide/nodeFinders';
import { MapInfo } from '#clientCore/map/MapInfo';
import { MapItemsInfoManager } from '#clientCore/map/MapItemsInfoManager';
import { MapManager } from '#clientCore/map/MapManager';
import { globalEvent } from '#core/event/globalEvent';
import * as guide from '#core/guide/guide';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { timer } from '#engine/timer';
import { ITEM_KIND } from '#rules/map';
import { LAND } from '#rules/mapGround';
import { mapEditorUI } from '#ui/mapEditor/mapEditorUI';
import type { buildingRenderUI } from '#ui/mapEditor/render/buildingRenderUI';
import { EditorTab } from './EditorTab';
import { type ListEntry, listEntries } from './listEntries';
import type { MapOperateItem } from './MapOperateItem';

/** Distance in pixels from the selected item down to its buttons. */
const BELOW_ITEM = 100;

/**
 * The upper limit is applied last, so it wins if the range is narrower than two margins.
 */
const clamp = (value: number, margin: number, end: number) => Math.min(Math.max(value, margin), end - margin);

/**
 * The editor's lists, placement grid and the buttons below the selected item. There is one view, which is hidden and
 * shown again.
 */
export class MapEditorView extends viewOf(mapEditorUI) {
  private _curShowType: number = EditorTab.WORKSHOPS;
  private readonly tabs = this.bindTabs([this.mcTab_0, this.mcTab_1, this.mcTab_2], this.onTabChosen);
  private readonly entries = this.bindList(this.itemList, {
    render: this.itemsRender,
    keyOf: ({ id }) => id,
    onTap: (entry: ListEntry) => this.onSelect(entry),
  });

  constructor(
    private readonly selected: MapOperateItem,
    private readonly onSelect: (entry: ListEntry) => void,
  ) {
    super();
    this.onClick(this.btnShowGrid, () => this.showGrid(true));
    this.onClick(this.btnHideGrid, () => this.showGrid(false));
    this.onEvent(globalEvent.NEW_PLAYER_GUIDE_SHOW_MASK_UI, this.findGuideHoleInfo);
    // The part 'hand' gives the picture of the selected item, no part gives the whole view, and
    // any other part gives undefined.
    registerNodeFinder('mapEditor', (part) =>
      part === 'hand' ? selected._mcOperateUI.img : part ? undefined : this,
    );
  }

  override fitStage(): void {
    this.width = stage.width;
  }

  /** Shows the editor. Without its lists, the player can only place the selected item. */
  show(withLists: boolean): void {
    const { isSelfHome } = MapInfo;
    this.boxBottom.visible = this.boxRight.visible = withLists;
    this.btnShop.visible = this.mcHomeTab.visible = isSelfHome;
    this.mcFamilyTab.visible = !isSelfHome;
    // The view is reused, so this also sets which of the two grid buttons is visible.
    this.showGrid(false);
    LayerManager.uiLayer.addChild(this);
  }

  hide(): void {
    this.showGrid(false);
    this.removeSelf();
  }

  // ---- the lists

  showInfoByIndex(tab: number): void {
    // Must be set before the tab is selected: `onTabChosen` takes a tab that differs from
    // `_curShowType` for a tap and would report it to the guide.
    this._curShowType = tab;
    this.tabs.select(tab);
  }

  refreshItemList(): void {
    this.entries.array = listEntries(this._curShowType);
    this.imgNone.visible = this.entries.length === 0;
  }

  private onTabChosen(tab: number): void {
    const isTapped = tab !== this._curShowType;
    this._curShowType = tab;
    this.refreshItemList();
    // Only a choice of tab returns to the top. `refreshItemList` alone does not ask for a scroll.
    this.entries.scrollTo(0);
    if (isTapped) guide.reportAction('clickMapEditTab');
  }

  private itemsRender(
    cell: ViewOf<typeof buildingRenderUI>,
    { id, name, icon, num, putType }: ListEntry,
  ): void {
    cell.mcItem.skin = icon;
    cell.txtNum.text = name;
    // An entry without a number hides its counter, while a number of 0 still shows "x0".
    cell.boxNum.visible = num !== undefined;
    cell.txtCount.text = `x${num ?? 0}`;
    cell.mcTypeImg.index = putType - 1;
    cell.imgSelct.visible = id === this.selected.getOperateMapItemInfo()?.id;
  }

  // ---- the grid

  /** Colours the cells of the grid. The colour shows whether the selected item can be placed there. */
  refreshGrid(): void {
    // The visible hide button doubles as the flag for a shown grid, so a hidden grid is not
    // recoloured. Without a selected item, the colours are those for `LAND`.
    if (this.btnHideGrid.visible)
      MapManager.refreshGridState(this.selected.getOperateMapItemInfo()?.putType ?? LAND);
  }

  private showGrid(isShown: boolean): void {
    this.btnShowGrid.visible = !isShown;
    this.btnHideGrid.visible = isShown;
    // Comes after the buttons are switched, because `refreshGrid` reads them, and before the layer
    // appears, so that it does not show old colours.
    this.refreshGrid();
    MapManager.setGridLayerVisible(isShown);
  }

  // ---- the buttons of the selected item

  showEditBox(isShown: boolean): void {
    this.mcEditPanel.visible = isShown;
    // Clearing first stops the panel from following when it is hidden, and avoids a second loop
    // when it is shown twice.
    timer.clear(this, this.displayEditBox);
    if (!isShown) return;
    // An item must be selected before the panel is shown, otherwise this throws.
    this.btnReverse.visible = this.selected.getOperateMapItemInfo()!.canReverse;
    // Places the panel at once, since the loop would leave it at its old position until a later
    // frame.
    this.displayEditBox();
    timer.frameLoop(1, this, this.displayEditBox);
  }

  /** Moves the buttons below the item, but keeps them inside the stage. */
  private displayEditBox(): void {
    const { x, y } = MapManager.toStage(this.selected.x, this.selected.y);
    const { width, height } = this.mcEditPanel;
    // Half the panel's size is the margin. On a stage 750 high, a panel 80 high for an item at y =
    // 700 would go to 800, but is held at 710.
    this.mcEditPanel.pos(clamp(x, width / 2, stage.width), clamp(y + BELOW_ITEM, height / 2, stage.height));
  }

  // ---- the guide

  get isGuided(): boolean {
    return guide.currentStep().moduleName === 'mapEdit';
  }

  private findGuideHoleInfo(): void {
    const { objectName } = guide.currentStep();
    if (!this.isGuided || !objectName) return;
    if (objectName === 'btnSure') timer.frameOnce(2, this, guide.highlight, [this.btnSure]);
    else
      for (const target of this.guideTargets(objectName))
        if (target instanceof Sprite) guide.highlight(target);
  }

  private guideTargets(objectName: string): unknown[] {
    if (objectName === 'tabDec') return [this.mcTab_2];
    if (objectName === 'firstDec') return [this.entries.getCell(0)];
    // `filter` makes a new array, so sorting does not reorder the manager's own list.
    const flowers = MapItemsInfoManager.instance
      .getAllMapItems()
      .filter(({ mapItemInfo }) => mapItemInfo.type === ITEM_KIND.FLOWER)
      .sort((one, other) => one.mapItemInfo.getTime - other.mapItemInfo.getTime);
    // The flower with the highest `getTime`: of 10, 20 and 30, the one with 30. Without flowers,
    // `slice` gives an empty list.
    if (objectName === 'seedling') return flowers.slice(-1);
    // Any other name is read as a property of this view.
    if (objectName !== 'watering') return [this[objectName as keyof this]];
    return flowers
      .filter(({ mapItemInfo }) => mapItemInfo.flowerNeedWater > 0)
      .map(({ mcReward }) => mcReward);
  }
}
