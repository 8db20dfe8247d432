import { ScreenKit } from '#core/base/ScreenKit';
import { EventManager } from '#core/event/EventManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { fieldsIn } from '#engine/TextInput';
import { inputField } from '#engine/text/inputField';

/** By place, what was being written there. */
const drafts = new Map<string, string>();

/** What was being written when a new connection closed its screen stands there again when the player comes back. */
export function keepDrafts(): void {
  EventManager.on('screens_lost', keepDrafts, () => {
    for (const field of fieldsIn(stage))
      if (field.isTyped && field.type === 'text') drafts.set(placeOf(field), field.text);
  });
  inputField.onReady = (field) => {
    const place = drafts.size > 0 ? placeOf(field) : '';
    const draft = drafts.get(place);
    drafts.delete(place);
    if (draft) field.take(draft);
  };
}

/** The way to a field from the outermost screen that it lies in, which is the same at each opening. */
function placeOf(field: Sprite): string {
  const steps: (string | number)[] = [];
  let place = '';
  for (let node = field; node.parent; node = node.parent) {
    const isScreen = node instanceof ScreenKit;
    steps.push(isScreen ? node.constructor.name : node.parent.children.indexOf(node));
    if (isScreen) place = steps.join();
  }
  return place;
}
