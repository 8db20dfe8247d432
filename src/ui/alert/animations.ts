/** How many beams the light has: turned by one of them, it looks the same. */
const BEAMS = 12;

/** The light behind a prize turns for ever. */
export function turning<const Target extends number>(target: Target) {
  return {
    target,
    keyframes: {
      rotation: [
        { index: 0, value: 0, tween: true },
        { index: 60, value: 360 / BEAMS },
      ],
    },
  } as const;
}
