/**
 * The plain background of a tool for developers. It is larger than its view, covers any page, and catches every press.
 */
export const toolBackdrop = {
  type: 'Rect',
  props: { x: -600, y: -400, width: 2534, height: 1550, fillColor: '#b9b9b9', mouseEnabled: true },
} as const;
