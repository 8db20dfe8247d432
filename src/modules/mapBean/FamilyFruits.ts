import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { type ViewOf, viewOf } from '#core/view/viewOf';
import * as xls from '#core/xls/xls';
import type { Sprite } from '#engine/Sprite';
import type { pb } from '#pb';
import { placeOverFruit } from '#rules/familyActivity';
import { MapItemsUI } from '#ui/familyPickItem/MapItemsUI';

interface Fruit {
  view: ViewOf<typeof MapItemsUI>;
  /** Whether the fruit has been requested. Reset when the avatar moves away from it. */
  pickFlag: boolean;
}

/** The avatar picks a fruit if its feet are this close to the fruit's middle. */
const REACH = 50;
const TURN = 3;

export const fruitAt = (posId: number) => xls.get('familyPick').get(posId)?.itemId ?? 0;

/** The fruits on the family's map, one at each position. */
export class FamilyFruits {
  private readonly fruits = new Map<number, Fruit>();

  constructor(private readonly layer: Sprite) {}

  add(items: readonly pb.PickItem[]): void {
    for (const { posId, pos } of items) {
      const view = this.fruits.get(posId)?.view ?? this.layer.addChild(new (viewOf(MapItemsUI))());
      view.name = `fruit${posId}`;
      view.imgIcon.skin = ItemsInfo.getItemIconUrl(fruitAt(posId));
      view.pos(pos!.x, pos!.y);
      if (!this.fruits.has(posId)) this.fruits.set(posId, { view, pickFlag: false });
    }
  }

  remove(posId: number): void {
    this.fruits.get(posId)?.view.dispose();
    this.fruits.delete(posId);
  }

  clear(): void {
    for (const posId of this.fruits.keys()) this.remove(posId);
  }

  /** Returns the ids of the positions whose fruits an avatar at this place has just come close to. */
  reachedFrom({ x, y }: { x: number; y: number }): number[] {
    const reached: number[] = [];
    for (const [posId, fruit] of this.fruits) {
      const place = placeOverFruit(fruit.view);
      const distance = Math.hypot(place.x - x, place.y - y);
      if (distance > REACH) fruit.pickFlag = false;
      if (distance >= REACH || fruit.pickFlag) continue;
      fruit.pickFlag = true;
      reached.push(posId);
    }
    return reached;
  }

  turnGlows(): void {
    for (const { view } of this.fruits.values()) view.imgBg.rotation += TURN;
  }
}
