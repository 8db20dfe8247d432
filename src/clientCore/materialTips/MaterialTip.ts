import type { Sprite } from '#engine/Sprite';
import { MaterialTipsPanel } from './MaterialTipsPanel';

/** The card that shows where a material comes from. There is only one. It appears at the upper left of its parent. */
export class MaterialTip {
  private static instance?: MaterialTip;
  private readonly card = Object.assign(new MaterialTipsPanel(), { anchorX: 1.3, anchorY: 1, y: 80 });

  static get ins(): MaterialTip {
    MaterialTip.instance ??= new MaterialTip();
    return MaterialTip.instance;
  }

  show(parent: Sprite | null | undefined, id: number): void {
    if (!parent) return;
    this.card.setItemId(id);
    parent.addChild(this.card).x = parent.width / 2;
  }

  hide(): void {
    this.card.removeSelf();
  }
}
