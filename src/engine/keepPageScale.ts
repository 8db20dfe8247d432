/** What Safari tells of a pinch, on a trackpad as well as by fingers. */
type GestureEvent = UIEvent & { scale: number; clientX: number; clientY: number };

/**
 * A pinch is meant for what lies on the stage and never scales the page. From a trackpad it comes as turns of the
 * wheel, which Safari alone does not send.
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
