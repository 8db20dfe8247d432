import { getJsonPath, getMapPath } from '#core/res/pathConfig';
import * as res from '#core/res/res';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { List } from '#engine/List';
import { pngOf } from '#engine/pngOf';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { ItemRenderUI } from '#ui/mapDrawLine/ItemRenderUI';
import { MapDrawLineUI } from '#ui/mapDrawLine/MapDrawLineUI';
import { DrawLineControl } from './DrawLineControl';
import { type GridFile, gridFor, putGrid } from './gridFile';
import { MapExpandItem } from './MapExpandItem';
import { SaveFile } from './SaveFile';

/** The ids of the maps to choose from: the home and the family's map. */
const MAPS = [1, 2];
/** The panel counts as hidden if its y is smaller than `edge`. */
const PANEL = { hidden: -80, edge: -10, slideTime: 200 };
/** Browsers block a download that starts right after another one. */
const PICTURE_DELAY = 500;

/**
 * A tool for developers: paints the placement grid of a map, and offers the grid file and a picture of it as downloads.
 */
export class MapDrawLineModule extends viewOf(MapDrawLineUI) {
  override isPromptlyClose = true;
  /** The array that the maps themselves read, so a saved grid applies when a map is entered again. */
  private readonly gridFile: GridFile = res.get(getJsonPath('mapGrid')) ?? [];
  private readonly surface = new DrawLineControl(this, this.mcOperateCon);
  private mapID = 0;

  override init(): void {
    this.addPreLoad(xls.load('extensionBase'));
  }

  override onPreloadOver(): void {
    const list = this.mapList as Sprite as List<ViewOf<typeof ItemRenderUI>>;
    list.itemRender = viewOf(ItemRenderUI);
    this.bindList(list, {
      render: (cell, id: number) => {
        cell.itemName.text = id;
      },
      onTap: (id) => this.loadMap(id),
    }).array = MAPS;
  }

  override addEventListeners(): void {
    for (const [code, swatch] of [this.mcCannotPut, this.mcLand, this.mcWater, this.mcSky].entries())
      this.onClick(swatch, () => this.chooseCode(code));
    this.onClick(this.btnSave, this.save);
    this.onClick(this.mcShowMapExpand, this.layMarkers);
    this.onClick(this.btnResetMap, () => this.surface.resetMap());
    // The panel contains these buttons, so a click on one of them slides the panel too.
    this.onClick(this.mcTypeCon, this.slidePanel);
    this.txtInputType.on(Events.INPUT, this, this.readCode);
    this.onClick(this.btnClose, this.destroy);
  }

  /** Disposes of the thousands of cells at once, without waiting for garbage collection. */
  protected override closeOver(): void {
    this.surface.showBlocks([]);
  }

  private async loadMap(id: number): Promise<void> {
    await this.wait(res.load(getMapPath(id)));
    this.mapID = id;
    this.mcTypeCon.visible = true;
    this.surface.loadUI(getMapPath(id));
    this.surface.showBlocks(gridFor(this.gridFile, id, this.mcOperateCon.width, this.mcOperateCon.height));
  }

  private chooseCode(code: number): void {
    this.txtInputType.text = code;
    this.readCode();
  }

  private readCode(): void {
    this.surface.setDrawType(Number.parseInt(this.txtInputType.text, 10) || 0);
  }

  private slidePanel(): void {
    Tween.to<Sprite>(
      this.mcTypeCon,
      { y: this.mcTypeCon.y < PANEL.edge ? 0 : PANEL.hidden },
      PANEL.slideTime,
    );
  }

  private layMarkers(): void {
    const { markerLayer } = this.surface;
    if (markerLayer.children.length > 0) return;
    for (const area of xls.get('extensionBase').getValues()) markerLayer.addChild(new MapExpandItem(area));
  }

  private save(): void {
    const grid = this.surface.getOperateMapGridInfo();
    // Without cells, the map's picture has failed to load. Saving now would empty the map's grid.
    if (grid.length === 0) return;
    putGrid(this.gridFile, this.mapID, grid);
    SaveFile.saveFile('mapGrid.json', JSON.stringify(this.gridFile));
    timer.once(PICTURE_DELAY, this, this.savePicture);
  }

  private async savePicture(): Promise<void> {
    SaveFile.saveFile('map.png', await pngOf(this.mcOperateCon));
  }
}
