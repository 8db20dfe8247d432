/** A button with a text of its own. */
export const button = <const Name extends string>(
  name: Name,
  label: string,
  x: number,
  y: number,
  colour = 'yellow',
) =>
  ({
    type: 'Button',
    props: { var: name, skin: `parts/${colour}.png`, x, y, label, labelSize: 24, labelColors: '#ffffff' },
  }) as const;
