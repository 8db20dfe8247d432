// `alert.ts` exports these functions too. They have their own file for code that `alert.ts` itself imports.
import { FloatingWords } from './FloatingWords';
import { type AlertOptions, type CallBack, SmallAlert } from './SmallAlert';
import { SystemOpenPanel } from './SystemOpenPanel';

/** Shows a short message that rises and fades out. Waits until level-up panels are closed. */
export function showFWords(text: string): void {
  if (text) SystemOpenPanel.afterClosed(() => FloatingWords.show(text));
}

/**
 * Opens a dialog with a question. If the function for yes returns a promise, the dialog stays open until the promise
 * settles.
 */
export function showSmall(text: string, options: AlertOptions = {}): SmallAlert {
  const box = new SmallAlert(text, options);
  box.show();
  return box;
}

/**
 * Announces a new level, a new feature and new goods in the shops. Pass 0 or an empty list for those that do not apply.
 * The second function of `callBack` runs when the player closes the panel.
 */
export function showSystemOpen(
  id: number,
  items: readonly number[],
  level: number,
  callBack: CallBack,
): void {
  new SystemOpenPanel(id, items, level, callBack).show();
}
