/*
 * Lets the player choose how many of one material to sell. show sets the id, on which the stack,
 * the price and the sale depend, and then places the box; hide resets the id and ends the timer
 * and the tween. Changes of the count pass through setCount, which keeps it within the stack and
 * updates the price and both buttons.
 */
import { sellItem } from '#clientCore/alert/sellItem';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MaterialBagManager } from '#clientCore/data/MaterialBagManager';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { ScienceTreeManager } from '#clientCore/scienceTree/ScienceTreeManager';
import { setActionKey } from '#core/component/busy';
import { viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import { Events } from '#engine/Events';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { timer } from '#engine/timer';
import { materialProceeds } from '#rules/warehouse';
import { SellPanelUI } from '#ui/backpack/panel/SellPanelUI';

const FINGER_GAP = 22;
const FOOT_GAP = 10;
const GOODS_WIDTH = 108;
const POP_TIME = 300;
const REPEAT_TIME = 100;

/**
 * If most is below least, least wins. An empty stack therefore gives a count of 1, with both
 * buttons disabled.
 */
const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** The box for selling part of a stack. */
export class SellPanel extends viewOf(SellPanelUI) {
  /** The id of the material; 0 while the box is closed. */
  id = 0;
  private count = 1;

  constructor() {
    super();
    this.visible = false;
    this.imgBean.skin = ItemsInfo.getItemIconUrl(MoneyManager.FAIRY_BEAN_MONEY_ID);
    this.onDeliberateClick(this.btnSell, this.onSell);
    this.btnAdd.on(Events.MOUSE_DOWN, this, this.startSteps, [1]);
    this.btnReduce.on(Events.MOUSE_DOWN, this, this.startSteps, [-1]);
    // Leaving the button counts as a release, or the count would go on changing after the finger
    // has slid off.
    for (const button of [this.btnAdd, this.btnReduce])
      for (const type of [Events.MOUSE_UP, Events.MOUSE_OUT]) button.on(type, this, this.stopSteps);
  }

  /**
   * Opens at the bottom of the stage, so that a tap meant for goods cannot sell any. If the box would cover the given
   * point, it opens to the side of that point. Half of the stack is chosen at first.
   */
  show(id: number, { x, y }: { x: number; y: number }): void {
    // Ends the timer and the tween of the goods shown before, which would otherwise act on the new
    // ones.
    this.hide();
    this.id = id;
    setActionKey(this.btnSell, id);
    this.txName.text = ItemsInfo.getItemName(id);
    this.txDesc.text = ItemsInfo.getItemCaptions(id);
    this.goodsIco.skin = ItemsInfo.getItemIconUrl(id);
    // Needs the id set above, as stack reads it. A stack of 5 starts at 3, and a stack of 1 at 1.
    this.setCount(Math.ceil(this.stack / 2));

    const top = stage.height - FOOT_GAP - this.height;
    // On a stage 750 high, a box of 300 has its top at 440. A tap at y = 400 leaves it in line
    // with the finger, since 422 is above the top; a tap at 430 gives 452 and moves it aside by
    // half its width plus 108.
    const aside = y + FINGER_GAP <= top ? 0 : this.width / 2 + GOODS_WIDTH;
    // The box moves towards the middle of the stage: right from the left half, left from the right
    // half.
    const place = this.parent!.globalToLocal(x < stage.width / 2 ? x + aside : x - aside, top);
    this.pos(place.x, place.y).scale(0).visible = true;
    this.fitStage();
    Tween.to<SellPanel>(this, { scaleX: 1, scaleY: 1 }, POP_TIME, Ease.backOut);
  }

  /** Keeps both sides of the box on the stage. */
  override fitStage(): void {
    const { x, y } = this.parent!.localToGlobal(this.x, this.y);
    // x is the middle of the box. On a stage 1000 wide, a box of 400 stays between 200 and 800.
    this.x = this.parent!.globalToLocal(clamp(x, this.width / 2, stage.width - this.width / 2), y).x;
  }

  hide(): void {
    this.id = 0;
    this.visible = false;
    this.stopSteps();
    Tween.clearAll(this);
  }

  private get stack(): number {
    return MaterialBagManager.getItemNum(this.id);
  }

  private setCount(wanted: number): void {
    const { id, stack } = this;
    this.count = clamp(wanted, 1, stack);
    const worth = this.count * (xls.get('materialBag').get(id)?.sell ?? 0);
    this.txNum.text = `x${this.count}`;
    this.txPrice.text = materialProceeds(id, worth, (effect) => ScienceTreeManager.ins.increment(effect));
    this.btnAdd.disabled = this.count >= stack;
    this.btnReduce.disabled = this.count <= 1;
  }

  private startSteps(step: number): void {
    // The loop is set before the first step, so that takeStep can clear it if that step already
    // reaches a limit.
    timer.loop(REPEAT_TIME, this, this.takeStep, [step]);
    this.takeStep(step);
  }

  private takeStep(step: number): void {
    this.setCount(this.count + step);
    // Tested after the step, so that moving away from a limit goes on: at 5 of 5, a step of -1
    // gives 4, and both buttons are enabled.
    if (this.btnAdd.disabled || this.btnReduce.disabled) this.stopSteps();
  }

  private stopSteps(): void {
    timer.clear(this, this.takeStep);
  }

  private async onSell(): Promise<void> {
    const { id } = this;
    try {
      // The stack may have shrunk since the count was chosen, so the count is limited once more.
      await sellItem(id, Math.min(this.count, this.stack));
    } finally {
      // Other goods may have been selected during the sale, and their box must stay open. The box
      // also closes if the sale fails.
      if (this.id === id) this.hide();
    }
  }
}
