/** A text field with a label before it. */
export function field<const Name extends string>(
  name: Name,
  label: string,
  place: { readonly x: number; readonly y: number; readonly labelWidth: number; readonly width: number },
  input: {
    readonly type?: 'password';
    readonly restrict?: string;
    readonly maxChars?: number;
    readonly prompt?: string;
    readonly text?: string;
  },
) {
  const { x, y, labelWidth, width } = place;
  // The gap of 10 keeps the label, which is aligned to the right, off the input.
  const inputX = x + labelWidth + 10;
  // Gives three nodes, to be spread into the child list of a parent. The input is inset by 18 on
  // each side, so a width of 300 leaves 264 for text. The options are spread first, so they cannot
  // replace the name or place.
  return [
    {
      type: 'Label',
      props: {
        x,
        y,
        width: labelWidth,
        height: 50,
        align: 'right',
        valign: 'middle',
        fontSize: 25,
        text: label,
      },
    },
    {
      type: 'Image',
      props: { skin: 'login2/well.png', x: inputX, y, width, height: 50, sizeGrid: '20,24,20,24' },
    },
    {
      type: 'TextInput',
      props: {
        ...input,
        var: name,
        x: inputX + 18,
        y: y + 3,
        width: width - 36,
        height: 44,
        fontSize: 25,
        color: '#6b4432',
      },
    },
  ] as const;
}
