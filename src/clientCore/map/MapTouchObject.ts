/*
 * Turns a table row into an object on the map that reacts to taps. `init` stores the row, waits
 * for the picture if the row names one, and then `equip` adds the bean and the red dot. Until
 * then, a tap can open a screen but reaches no bean.
 */
import { ModuleManager } from '#clientCore/frame/ModuleManager';
import * as res from '#core/res/res';
import { RedPoint } from '#core/util/RedPoint';
import type * as xls from '#core/xls/xls';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';
import type { MapBean, MapBeans } from './MapBean';

type Row = xls.Row<'mapTouchObj'>;

const TOUCH = { OPEN_MODULE: 1, BEAN: 3 } as const;

/**
 * The key is the part after the first dot: `a.B` gives `B`. Without a dot, `indexOf` returns -1,
 * so the slice starts at 0 and keeps the whole name. An unknown key gives undefined.
 */
export function makeBean(beans: MapBeans, name: string): MapBean | undefined {
  const Bean = beans[name.slice(name.indexOf('.') + 1)];
  return Bean && new Bean();
}

/** A fixed object on a map. A tap opens a screen or calls the object's bean (see `MapBean`). */
export class MapTouchObject extends Sprite {
  mapObjXlsInfo?: Row;
  mapImg?: Image;
  mapBean?: MapBean;
  private redDot?: Image;

  constructor(private readonly beans: MapBeans) {
    super();
  }

  init(row: Row): void {
    this.mapObjXlsInfo = row;
    if (row.uiName) void this.loadImg(`res/mapObj/${row.uiName}.png`);
    else this.equip(row);
  }

  async loadImg(path: string): Promise<void> {
    await res.load(path);
    // `destroy` clears the row, so an object removed during the load gets no picture or bean
    // afterwards.
    if (!this.mapObjXlsInfo) return;
    this.mapImg = this.addChild(new Image(path));
    this.size(this.mapImg.width, this.mapImg.height);
    this.equip(this.mapObjXlsInfo);
  }

  /** Taps on transparent parts of the picture go to the items behind it. */
  override hitsSelf(x: number, y: number): boolean {
    return super.hitsSelf(x, y) && (!this.mapImg || this.mapImg.isFilledAt(x - this.mapImg.x, y));
  }

  touch(): void {
    const row = this.mapObjXlsInfo;
    if (row?.type === TOUCH.OPEN_MODULE) void ModuleManager.openUnchecked(row.moduleName);
    else this.mapBean?.touch?.();
  }

  /**
   * If `defaultRedPoint` is 0, the bean handles the change. Otherwise the dot is updated, if
   * `equip` made one.
   */
  redPointChange(): void {
    if (this.mapObjXlsInfo!.defaultRedPoint === 0) this.mapBean?.redPointChange?.();
    else if (this.redDot) this.redDot.visible = RedPoint.checkShow([this.mapObjXlsInfo!.redPointID]);
  }

  destroy(): void {
    this.mapBean?.destory?.();
    this.mapObjXlsInfo = undefined;
    this.dispose();
  }

  private equip(row: Row): void {
    if (row.type === TOUCH.BEAN) {
      this.mapBean = makeBean(this.beans, row.moduleName);
      this.mapBean?.start(this);
    }
    if (row.redPointID > 0 && row.defaultRedPoint > 0) {
      const { x, y } = row.redPointPos;
      this.redDot = this.addChild(new Image('commonRes/red.png').pos(x, y));
      // The dot is over a transparent part of the picture.
      this.redDot.mouseEnabled = true;
      // Sets the dot's first state now, without waiting for a change.
      this.redPointChange();
    }
  }
}
