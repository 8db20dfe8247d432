/*
 * Lays out a short outlined message on a stretchable background.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * The box has no width of its own. The picture is tied to all four edges, so it follows whatever
 * width the box is given.
 */
export const FloatingWordsUI = {
  type: 'Box',
  props: { height: 60 },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/words.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '26,30,26,30' },
    },
    {
      type: 'Label',
      props: {
        var: 'txt',
        centerX: 0,
        centerY: 0,
        fontSize: 28,
        leading: 8,
        align: 'center',
        color: '#ffffff',
        stroke: 4,
        strokeColor: '#8a4a2a',
      },
    },
  ],
} as const satisfies ViewDescription;
