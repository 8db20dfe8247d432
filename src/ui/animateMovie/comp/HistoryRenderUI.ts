import type { ViewDescription } from '#engine/view/ViewDescription';

/** A line of a story's log. */
export const HistoryRenderUI = {
  type: 'Box',
  props: { width: 848 },
  child: [
    { type: 'Image', props: { skin: 'animateMovie/img_said.png', x: 2, y: 7, width: 24, height: 24 } },
    { type: 'Label', props: { var: 'txtTitle', x: 34, y: 6, width: 150, fontSize: 24, color: '#fb606e' } },
    {
      type: 'Label',
      props: {
        var: 'txtContent',
        x: 34,
        y: 37,
        width: 814,
        fontSize: 24,
        leading: 5,
        wordWrap: true,
        color: '#805329',
      },
    },
  ],
} as const satisfies ViewDescription;
