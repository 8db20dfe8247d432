/** The plain ground of a developers' tool. It reaches past its view over any page, and takes every press. */
export const toolBackdrop = {
  type: 'Rect',
  props: { x: -600, y: -400, width: 2534, height: 1550, fillColor: '#b9b9b9', mouseEnabled: true },
} as const;
