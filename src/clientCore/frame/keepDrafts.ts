import { ScreenKit } from '#core/base/ScreenKit';
import { EventManager } from '#core/event/EventManager';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/stage';
import { fieldsIn } from '#engine/TextInput';
import { inputField } from '#engine/text/inputField';

/** Unfinished texts by the path of their input field, see `pathOf`. */
const drafts = new Map<string, string>();

/**
 * Keeps the text in input fields when a lost connection closes their screens. When the player opens such a screen
 * again, the text is back.
 */
export function keepDrafts(): void {
  EventManager.on('reconnect_closes_screens', keepDrafts, () => {
    for (const field of fieldsIn(stage))
      if (field.isTyped && field.type === 'text') drafts.set(pathOf(field), field.text);
  });
  inputField.onReady = (field) => {
    const place = drafts.size > 0 ? pathOf(field) : '';
    const draft = drafts.get(place);
    drafts.delete(place);
    if (draft) field.storeTyped(draft);
  };
}

/** Returns the path to a field from its outermost screen. The path is the same each time the screen opens. */
function pathOf(field: Sprite): string {
  const steps: (string | number)[] = [];
  let place = '';
  for (let node = field; node.parent; node = node.parent) {
    const isScreen = node instanceof ScreenKit;
    steps.push(isScreen ? node.constructor.name : node.parent.children.indexOf(node));
    if (isScreen) place = steps.join();
  }
  return place;
}
