import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import { LayerManager } from '#clientCore/frame/LayerManager';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Ease, Tween } from '#engine/Tween';

interface Point {
  x: number;
  y: number;
}

/** Stage position of the warehouse icon at home, where collected items fly to. */
export const WAREHOUSE_ICON: Point = { x: 66, y: 350 };

const MAX_PICTURES = 5;
/** Height in pixels by which the flight path rises above the higher one of its two ends. */
const RISE = 70;
const DELAY_BETWEEN = 60;
const DURATION = 700;

/** Lets the picture of an item fly across the stage. If the count is above 1, several pictures follow each other. */
export function flyItem(id: number, count: number, from: Point, to: Point): void {
  const pictures = count > 1 ? MAX_PICTURES : 1;
  for (let i = 0; i < pictures; i++) flyProduct(ItemsInfo.getItemIconUrl(id), i * DELAY_BETWEEN, from, to);
}

/** Lets one picture fly along a curve. */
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
