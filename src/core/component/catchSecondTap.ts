import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** Milliseconds within which a tap still belongs to the one before, and how far from it in stage pixels. */
const DOUBLE_TAP = { time: 300, distance: 30 };

export const SHIELD = 'secondTapShield';

/** For what goes at once when it is tapped: for a moment, the place under the finger takes taps and does nothing. */
export function catchSecondTap(): void {
  const { time, distance } = DOUBLE_TAP;
  const { x, y } = stage.pointer;
  const shield = new Sprite().pos(x - distance, y - distance).size(2 * distance, 2 * distance);
  shield.name = SHIELD;
  shield.mouseEnabled = true;
  stage.addChild(shield);
  setTimeout(() => shield.dispose(), time);
}
