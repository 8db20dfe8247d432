import type { PropertyValue } from '#engine/view/ViewDescription';

const SIZE = 84;

/**
 * A picture that works as a button, and shrinks towards its middle when pressed. `name` is both its field and its skin.
 */
export function iconButton<const Name extends string>(
  name: Name,
  x: number,
  y: number,
  more: Readonly<Record<string, PropertyValue>> = {},
) {
  const look = { skin: `main/${name}.png`, width: SIZE, height: SIZE, isScale: true, sound: 'normal' };
  const { width } = { ...look, ...more };
  const props = { ...look, x, y, redX: Number(width) - 24, redY: 2, ...more };
  return { type: 'VelaButton', props: { ...props, var: name } } as const;
}
