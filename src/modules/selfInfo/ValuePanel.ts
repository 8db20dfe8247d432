import { viewOf } from '#core/view/viewOf';
import { Ease, Tween } from '#engine/Tween';
import { ValuePanelUI } from '#ui/selfInfo/ValuePanelUI';
import type { Value } from './values';

const POP_TIME = 200;

/** Explains one kind of points. */
export class ValuePanel extends viewOf(ValuePanelUI) {
  /** Opens the panel with an animation that starts at the point `at` of the stage. */
  show(
    { type, title, about = '', point, lv, currLvPoint, currLvTotalPoint }: Value,
    at: { x: number; y: number },
  ): void {
    this.imgIcon.skin = `selfInfo/icon_${type}.png`;
    this.txtPoint.text = `${title}点数:${point}`;
    this.txtLv.text = `${title}等级:${lv}`;
    this.txtPer.text = `(${currLvPoint}/${currLvTotalPoint})`;
    this.txtDes.text = about;
    const { x, y } = this.parent!.globalToLocal(at.x, at.y);
    Tween.clearAll(this);
    this.pos(x, y).scale(0).visible = true;
    Tween.to<ValuePanel>(this, { scaleX: 1, scaleY: 1 }, POP_TIME, Ease.backOut);
  }
}
