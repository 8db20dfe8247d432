/** The paper that a window is written on, as large as the window. */
export const paper = {
  type: 'Image',
  props: { skin: 'alert/bg.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '40,40,40,40' },
} as const;

/** The same with a title over its upper edge. */
export const board = (title: string, titleWidth: number) =>
  [
    paper,
    { type: 'Image', props: { skin: title, centerX: 0, y: -26, width: titleWidth, height: 64 } },
  ] as const;

/** Lies over a window's upper right corner. */
export const closeButton = {
  type: 'VelaButton',
  props: { var: 'btnClose', skin: 'commonBtn/btn_close.png', right: -16, top: -16 },
} as const;
