import type { BaseModule } from '#core/base/BaseModule';
import * as pathConfig from '#core/res/pathConfig';
import { SoundManager } from '#core/sound/SoundManager';
import { Events } from '#engine/Events';
import { Ease, Tween } from '#engine/Tween';

const DURATION = 300;

const leaving = new Set<BaseModule>();

/** Plays the sound of a window that pops up. */
export function playBubble(): void {
  SoundManager.instance.playSound(pathConfig.getSoundUrl('bubble'));
}

/** Whether a screen has been closed, but is still shrinking. */
export function isClosing(screen: BaseModule): boolean {
  return leaving.has(screen);
}

export function closingScreens(): BaseModule[] {
  return [...leaving];
}

/** Lets a screen grow to its full size, and then calls its `popupOver`. */
export function grow(screen: BaseModule, fromScale: number, fromAlpha: number): void {
  screen.scale(fromScale).alpha = fromAlpha;
  Tween.to<BaseModule>(screen, { scaleX: 1, scaleY: 1, alpha: 1 }, DURATION, Ease.backOut, () =>
    screen.popupOver(),
  );
}

/** Shrinks a screen, and then closes it. From now on the screen ignores taps. */
export function shrink(screen: BaseModule, toAlpha: number, close: () => void): void {
  if (leaving.has(screen)) return;
  leaving.add(screen);
  screen.cancelWaits();
  const { mouseEnabled } = screen;
  screen.mouseEnabled = false;
  screen.once(Events.CLOSE, leaving, () => {
    leaving.delete(screen);
    screen.mouseEnabled = mouseEnabled;
  });
  Tween.clearAll(screen);
  Tween.to<BaseModule>(screen, { scaleX: 0, scaleY: 0, alpha: toAlpha }, DURATION, Ease.strongOut, close);
}
