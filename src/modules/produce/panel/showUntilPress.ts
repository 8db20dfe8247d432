import { BC } from '#core/event/BC';
import { Events } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';

/** Shows a part of a dialog until the next press anywhere. */
export function showUntilPress(dialog: Sprite, part: Sprite): void {
  part.visible = true;
  BC.addOnceEvent(dialog, stage, Events.MOUSE_DOWN, dialog, () => {
    part.visible = false;
  });
}
