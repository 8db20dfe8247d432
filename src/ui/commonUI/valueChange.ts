/** The `compId` of the box with the values that an upgrade changes. */
export const VALUES = 1;
const RISE = 22;

/** The values drift upwards while they fade out or in. */
const drift = <const Name extends string>(name: Name, fromY: number, fromAlpha: number) =>
  ({
    name,
    frameRate: 24,
    nodes: [
      {
        target: VALUES,
        keyframes: {
          y: [
            { index: 0, value: fromY, tween: true, tweenMethod: 'quadInOut' },
            { index: 10, value: fromY - RISE },
          ],
          alpha: [
            { index: 0, value: fromAlpha, tween: true },
            { index: 10, value: 1 - fromAlpha },
          ],
        },
      },
    ],
  }) as const;

/** `ani1` fades the old values out, `ani2` fades the new ones in. */
export const valueChange = [drift('ani1', 0, 1), drift('ani2', RISE, 0)] as const;
