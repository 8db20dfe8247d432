import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';

interface Point {
  x: number;
  y: number;
}

/** Where the home's interface puts what the player gets. */
export const BAG: Point = { x: 66, y: 350 };

const MANY = 5;
/** How far the bow rises over both its ends. */
const RISE = 70;
const BETWEEN = 60;
const DURATION = 700;

/** Lets an item's picture fly over the stage, or a row of them when there are several. */
export function flyItem(id: number, count: number, from: Point, to: Point): void {
  const pictures = count > 1 ? MANY : 1;
  for (let i = 0; i < pictures; i++) flyProduct(ItemsInfo.getItemIconUrl(id), i * BETWEEN, from, to);
}

/** Tosses a picture in a bow. */
function flyProduct(skin: string, delay: number, from: Point, to: Point): void {
  const icon = new Image(skin);
  icon.anchorX = 0.5;
  icon.anchorY = 0.5;
  LayerManager.upMainLayer.addChild(icon.pos(from.x, from.y));
  const end = { x: to.x, scaleX: 0.5, scaleY: 0.5 };
  Tween.to<Sprite>(icon, end, DURATION, Ease.sineInOut, () => icon.dispose(), delay);
  const fall = () => Tween.to<Sprite>(icon, { y: to.y }, DURATION / 2, Ease.quadIn);
  Tween.to<Sprite>(icon, { y: Math.min(from.y, to.y) - RISE }, DURATION / 2, Ease.quadOut, fall, delay);
}
