import { Point } from '#engine/Point';
import { stage } from '#engine/stage';
import * as alert from './alert';
import { EFFECT } from './SpecialItem';

/** Tells of rare finds, one over the other, at that point of the stage. */
export function showFinds(
  finds: readonly { id: number; cnt: number }[],
  effect: number = EFFECT.STAMP,
  from = new Point(stage.width / 2, stage.height / 2),
): void {
  for (const { id, cnt } of finds) alert.showSpecialItem(id, cnt, from, effect);
}
