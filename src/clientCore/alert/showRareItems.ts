import { Point } from '#engine/Point';
import { stage } from '#engine/stage';
import * as alert from './alert';
import { EFFECT } from './SpecialItem';

/** Shows an animation for each rare item that the player has found. All of them start at the point `from`. */
export function showRareItems(
  finds: readonly { id: number; cnt: number }[],
  effect: number = EFFECT.STAMP,
  from = new Point(stage.width / 2, stage.height / 2),
): void {
  for (const { id, cnt } of finds) alert.showSpecialItem(id, cnt, from, effect);
}
