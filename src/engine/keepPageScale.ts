/** The event that only Safari sends for a pinch, with fingers or on a trackpad. */
type GestureEvent = UIEvent & { scale: number; clientX: number; clientY: number };

/**
 * Keeps a pinch from scaling the page, because it should zoom the game. For a pinch on a trackpad, browsers send wheel
 * events. Safari does not, so this function sends them instead.
 */
export function keepPageScale(canvas: HTMLCanvasElement): void {
  let fingers = 0;
  let scale = 1;
  window.addEventListener('wheel', (native) => native.ctrlKey && native.preventDefault(), { passive: false });
  for (const type of ['touchstart', 'touchend', 'touchcancel'] as const)
    window.addEventListener(type, ({ touches }) => (fingers = touches.length), { passive: true });
  for (const type of ['gesturestart', 'gesturechange'])
    window.addEventListener(type, (native) => {
      const { scale: reached, clientX, clientY } = native as GestureEvent;
      native.preventDefault();
      const deltaY = type === 'gesturestart' ? 0 : scale - reached;
      scale = reached;
      if (fingers === 0 && deltaY !== 0)
        canvas.dispatchEvent(new WheelEvent('wheel', { clientX, clientY, deltaY }));
    });
}
