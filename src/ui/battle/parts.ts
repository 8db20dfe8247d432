export const FILL = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** Darkens the battle behind a panel, and catches the taps beside the panel. */
export const shade = {
  type: 'Image',
  props: { ...FILL, skin: 'battle/dark.png', sizeGrid: '4,4,4,4', mouseEnabled: true },
} as const;

/** A bar that is filled by the horizontal scale of `imgPer`. */
export const share = (skin: string, x: number, y: number, width: number) =>
  [
    {
      type: 'Image',
      props: { skin: 'battle/battleResult/track.png', x, y, width, height: 22, sizeGrid: '0,10,0,10' },
    },
    {
      type: 'Image',
      props: { var: 'imgPer', skin, x: x + 2, y: y + 2, width: width - 4, height: 18, sizeGrid: '0,9,0,9' },
    },
  ] as const;
