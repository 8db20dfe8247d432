import type { ViewDescription } from '#engine/view/ViewDescription';

/** An item that the shops now sell. */
export const SystemOpenItemUI = {
  type: 'Box',
  props: { width: 150, height: 168 },
  child: [
    { type: 'Image', props: { skin: 'alert/card.png', width: 150, height: 168, sizeGrid: '26,26,26,26' } },
    {
      type: 'Label',
      props: { var: 'txtKind', y: 10, width: 150, align: 'center', fontSize: 20, color: '#b94866' },
    },
    {
      type: 'Image',
      props: { var: 'ico', x: 75, y: 82, width: 92, height: 92, anchorX: 0.5, anchorY: 0.5 },
    },
    {
      type: 'Label',
      props: { var: 'txtName', x: 4, y: 134, width: 142, align: 'center', fontSize: 20, overflow: 'hidden' },
    },
  ],
} as const satisfies ViewDescription;
