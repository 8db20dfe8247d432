/*
 * Plays a short animation on the alert layer: the item rises from a given point with its count,
 * then stays, gets a stamp, shows a rainbow or flies to the warehouse icon. `show` awaits these
 * parts in turn, and its promise resolves when the item is off the stage and back in the pool.
 */
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { MoneyManager } from '#clientCore/data/MoneyManager';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { SoundManager } from '#core/sound/SoundManager';
import { viewOf } from '#core/view/viewOf';
import { Events } from '#engine/Events';
import type { Point } from '#engine/Point';
import type { Sprite } from '#engine/Sprite';
import { SkeletonPlayer } from '#engine/skeleton/SkeletonPlayer';
import { Ease, Tween } from '#engine/Tween';
import { SpecialItemUI } from '#ui/alert/SpecialItemUI';
import { WAREHOUSE_ICON } from './flyProduct';

/** Kinds of the animation's second part, which starts after the item has risen. */
export const EFFECT = { NONE: 1, STAMP: 2, RAINBOW: 3, TO_BAG: 4 } as const;

const RISE = 60;
const DURATION = 1000;
const FLIGHT = 700;

/** Animation of a rare item that the player has found. */
export class SpecialItem extends viewOf(SpecialItemUI) {
  private static readonly pool: SpecialItem[] = [];

  static async show(id: number, count: number, { x, y }: Point, effect: number): Promise<void> {
    // An item is in the pool only while it is idle, so animations that overlap get separate
    // instances.
    const item = SpecialItem.pool.pop() ?? new SpecialItem();
    item.ico.skin = ItemsInfo.getItemIconUrl(id);
    item.txtNum.text = `+${count}`;
    item.imgStamp.alpha = 0;
    // A reused item still has the state of its last run, for example scale 0.5 at the warehouse
    // icon after a flight.
    item.scale(1).pos(x, y);
    LayerManager.alertLayer.addChild(item);
    item.aniLoop.play(0, true);
    SoundManager.instance.playBtnSound('rareItem');
    await Tween.run<Sprite>(item, { y: y - RISE }, DURATION, Ease.quadOut);
    // Health ends after the rise, whatever effect the caller asks for.
    await item.end(id === MoneyManager.HEALTH_ID ? EFFECT.NONE : effect);
    item.aniLoop.stop();
    item.removeSelf();
    SpecialItem.pool.push(item);
  }

  private end(effect: number): Promise<void> | undefined {
    if (effect === EFFECT.NONE) return undefined;
    if (effect === EFFECT.STAMP) return this.stamp();
    if (effect === EFFECT.RAINBOW) return this.playRainbow();
    // `TO_BAG` ends up here, and so does any value not handled above.
    return Tween.run<Sprite>(this, { ...WAREHOUSE_ICON, scaleX: 0.5, scaleY: 0.5 }, FLIGHT, Ease.quadInOut);
  }

  private stamp(): Promise<void> {
    return new Promise((resolve) => {
      this.aniStamp.once(Events.COMPLETE, this, resolve);
      this.aniStamp.play();
    });
  }

  private playRainbow(): Promise<void> {
    const rainbow = this.addChild(new SkeletonPlayer());
    rainbow.pos(this.width / 2, this.height / 2);
    return new Promise((resolve) => {
      // Listen before `play`, so that the end cannot be missed. The rainbow is disposed of first,
      // because this item goes back to the pool and would otherwise keep it as a child.
      rainbow.once(Events.COMPLETE, this, () => {
        rainbow.dispose();
        resolve();
      });
      rainbow.url = 'res/animate/product/Rainbow.sk';
      rainbow.play(0, false);
    });
  }
}
