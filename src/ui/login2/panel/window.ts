/** The board and the title that the windows of the login lie on. */
export function window(title: string, width: number, height: number) {
  return [
    { type: 'Image', props: { skin: 'alert/bg.png', width, height, sizeGrid: '40,40,40,40' } },
    { type: 'Image', props: { skin: title, centerX: 0, y: -26, width: 300, height: 64 } },
  ] as const;
}
