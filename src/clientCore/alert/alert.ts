import type { GoodsInfo } from '#clientCore/data/GoodsInfo';
import { ItemsInfo } from '#clientCore/data/ItemsInfo';
import * as xls from '#core/xls/xls';
import { Label } from '#engine/Label';
import type { Point } from '#engine/Point';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { Ease, Tween } from '#engine/Tween';
import { LayerManager } from '../frame/LayerManager';

const RISE = 100;
const DURATION = 1500;

/** Shows a line of text that rises over everything and fades. */
export function showFWords(text: string): void {
  if (!text) return;
  const words = new Label(text);
  words.name = 'words';
  words.fontSize = 30;
  words.bold = true;
  words.color = '#ffffff';
  words.stroke = 5;
  words.strokeColor = '#6b4432';
  words.anchorX = 0.5;
  words.anchorY = 0.5;
  words.pos(stage.width / 2, stage.height / 2);
  LayerManager.alertLayer.addChild(words);
  const end = { y: words.y - RISE, alpha: 0.7 };
  Tween.to<Sprite>(words, end, DURATION, Ease.quadOut, () => words.dispose());
}

/** What runs when an alert has been answered: the first function on yes, the second on no or when it closes. */
export interface CallBack {
  caller: unknown;
  funArr: ((...args: any[]) => unknown)[];
}

/** Tells what the player got. */
export function showReward(goods: readonly GoodsInfo[], title = '获得'): void {
  for (const { itemID, itemNum } of goods) {
    showFWords(`${title} ${ItemsInfo.getItemName(itemID)} x${itemNum}`);
  }
}

/** Tells of a rare find at that point of the stage. */
export function showSpecialItem(id: number, count: number, _point: Point, _kind: number): void {
  showFWords(`${ItemsInfo.getItemName(id)} +${count}`);
}

/** Tells of a new level, of a feature that has opened, and of what the shops sell now; 0 stands for none. */
export function showSystemOpen(
  id: number,
  items: readonly number[],
  level: number,
  callBack: CallBack,
): void {
  if (level > 0) showFWords(`升到${level}级啦！`);
  if (id > 0) showFWords(`${xls.get('systemTable').get(id)!.name}开启啦！`);
  for (const item of items) showFWords(`商店上新：${ItemsInfo.getItemName(item)}`);
  callBack.funArr[1].call(callBack.caller);
}

/** Tells how far something has risen. */
export function showUpgradeNotice(_decoration: number, [from, to]: readonly [number, number]): void {
  showFWords(`${from}级 → ${to}级`);
}
