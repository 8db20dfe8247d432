import { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** Milliseconds within which a tap still belongs to the one before. */
const DOUBLE_TAP = 300;

/** For a button that goes at once when it is tapped: for a moment, its place takes taps and does nothing. */
export function catchSecondTap(button: Sprite): void {
  const from = button.localToGlobal(0, 0);
  const to = button.localToGlobal(button.width, button.height);
  const shield = stage.addChild(new Sprite().pos(from.x, from.y).size(to.x - from.x, to.y - from.y));
  shield.mouseEnabled = true;
  setTimeout(() => shield.dispose(), DOUBLE_TAP);
}
