/** The number of light beams. The light looks the same after a turn by one of them, so the loop is that short. */
const BEAMS = 12;

/** Turns the light behind a prize without end. */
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
