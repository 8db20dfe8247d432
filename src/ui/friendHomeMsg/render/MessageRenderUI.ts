import type { ViewDescription } from '#engine/view/ViewDescription';

/** What one visitor did. */
export const MessageRenderUI = {
  type: 'View',
  props: { width: 646, height: 63 },
  child: [
    {
      type: 'Image',
      props: { skin: 'friendHomeMsg/row.png', width: 646, height: 63, sizeGrid: '24,24,24,24' },
    },
    { type: 'Image', props: { skin: 'friendHomeMsg/visit.png', x: 22, y: 10, width: 40, height: 40 } },
    {
      type: 'HTMLDivElement',
      props: { var: 'txtMsg', x: 78, y: 16, width: 474, height: 30, stroke: 1, strokeColor: '#6b4432' },
    },
  ],
} as const satisfies ViewDescription;
