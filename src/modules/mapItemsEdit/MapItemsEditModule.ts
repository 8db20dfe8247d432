import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { dragFreely } from '#core/component/dragFreely';
import { getBuildingPath, getSeedPath } from '#core/res/pathConfig';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import type { Label } from '#engine/Label';
import type { SpriteEvent } from '#engine/PointerInput';
import type { Sprite } from '#engine/Sprite';
import { mapItemsEditModuleUI } from '#ui/mapItemsEdit/mapItemsEditModuleUI';
import { MapEditBlock } from './MapEditBlock';

/**
 * The cells that an item may cover, as rows and columns counted from the item's own cell. A footprint in the table
 * lists its cells in this order.
 */
// biome-ignore format: a line for each ring and wing
const PATCH = [
  [0, 0],
  [-1, 0], [-1, 1], [0, 1], [1, 0], [0, -1], [-1, -1],
  [-2, 0], [-2, 1], [-1, 2], [0, 2], [1, 2], [1, 1], [2, 0], [1, -1], [1, -2], [0, -2], [-1, -2], [-2, -1],
  [0, 3], [-1, 3], [0, 4],
  [0, -3], [-1, -3], [0, -4],
];

/**
 * Functions that return the path of an item's picture, by the item's type: workshop, flower, decoration, family
 * building.
 */
const PICTURES: Record<number, ((id: number) => string) | undefined> = {
  1: getBuildingPath,
  2: getSeedPath,
  3: (id) => ItemsInfo.getItemUIUrl(id),
  5: getBuildingPath,
};

const RULE = '-'.repeat(59);

/**
 * A tool for developers: marks the cells under a map item, places its picture, and prints both for the item's table.
 */
export class MapItemsEditModule extends viewOf(mapItemsEditModuleUI) {
  private readonly _mcMapBlocksArr = PATCH.map(([row, col]) =>
    this.mcCon.addChild(new MapEditBlock(row, col)),
  );
  private _curBuildID = 0;
  /** The picture's position after the next mirroring; undefined until an item is chosen. */
  private otherPos?: { x: number; y: number };

  override init(): void {
    this.addPreLoad(xls.load('manageBuildingId'));
  }

  override addEventListeners(): void {
    this.onClick(this.btnClose, this.destroy);
    this.onClick(this.btnChange, this.onChangeClick);
    this.onClick(this.btnEdit, () => this.setDragMode(this.mcCon.mouseEnabled !== false));
    this.onClick(this.btnReverse, this.onReverseClick);
    this.onClick(this.btnSave, this.onSaveClick);
    for (const block of this._mcMapBlocksArr) this.onClick(block, () => block.changeState());
    this.mcBuildImg.on(Events.MOUSE_DOWN, this, this.dragPicture);
    this.txtInputID.on(Events.FOCUS, this, this.emptyInput);
  }

  private get isMirrored(): boolean {
    return this.mcBuildImg.scaleX < 0;
  }

  private get marked(): MapEditBlock[] {
    return this._mcMapBlocksArr.filter((block) => block.oc);
  }

  private emptyInput(): void {
    this.txtInputID.text = '';
  }

  private dragPicture(press: SpriteEvent): void {
    dragFreely(this, this.mcBuildImg, press);
  }

  private setDragMode(isDragging: boolean): void {
    this.mcCon.mouseEnabled = !isDragging;
    caption(this.btnEdit).text = isDragging ? '退出' : '拖动地图';
  }

  private onChangeClick(): void {
    const id = Number.parseInt(this.txtInputID.text, 10);
    const item = xls.get('manageBuildingId').get(id);
    if (!item || id === this._curBuildID) return;
    this._curBuildID = id;
    this.mcBuildImg.skin = PICTURES[item.type]?.(id) ?? this.mcBuildImg.skin;
    this.btnReverse.visible = item.reverseFlag === 1;
    this.otherPos = item.reverseOffsetPos;
    this.setDragMode(false);
    this.show(false, item.offsetPos, item.blockPosArr);
  }

  private onReverseClick(): void {
    const place = this.otherPos;
    if (!place) return;
    this.otherPos = { x: this.mcBuildImg.x, y: this.mcBuildImg.y };
    const mirroredMarks = this.marked.map(({ row, col }) => ({ v1: row, v2: -col }));
    this.show(!this.isMirrored, place, mirroredMarks);
  }

  private show(
    isMirrored: boolean,
    { x, y }: { x: number; y: number },
    footprint: readonly xls.pair[],
  ): void {
    this.mcBuildImg.scale(isMirrored ? -1 : 1, 1).pos(x, y);
    this.txtReverse.text = isMirrored ? '翻' : '没翻';
    caption(this.btnReverse).text = isMirrored ? '还原' : '翻转';
    const blocks = this._mcMapBlocksArr;
    for (const block of blocks) block.reset();
    for (const { v1, v2 } of footprint)
      blocks.find(({ row, col }) => row === v1 && col === v2)?.changeState();
  }

  /**
   * Prints the picture's position. Prints the footprint only if the picture is not mirrored, as the table has no other
   * one.
   */
  private onSaveClick(): void {
    const place = `${this.mcBuildImg.x}/${this.mcBuildImg.y}`;
    const footprint = this.marked.map(({ row, col }) => `${row}/${col}`).join(';');
    const lines = this.isMirrored ? [`翻转位置：${place}`] : [`位置：${place}`, `占位信息：${footprint}`];
    for (const line of [RULE, ...lines, RULE]) console.log(line);
  }
}

const caption = (button: Sprite) => button.getChildByName<Label>('caption')!;
