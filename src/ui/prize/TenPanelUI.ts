/*
 * Builds the results view for a group of prizes: a strip that unrolls, an empty box above it for
 * the prize cells, two title skeletons and a closing hint. Playing ani1 opens the strip from
 * height 1 to 410 in 17 frames. The parent box scales by 1.2, so the strip ends 492 high on the
 * stage.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE } from '../commonUI/nodes';

/**
 * Both skeletons play at this point, and zi is drawn over aniWind because it comes later.
 */
const TITLE = { x: 667, y: 132 } as const;
/**
 * Ties the strip to its height track in ani1.
 */
const STRIP = 1;

/** A strip across the stage for up to three rows of prizes. Taps beside it go to the mask. */
export const TenPanelUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { x: 667, y: 408, scaleX: 1.2, scaleY: 1.2, mouseThrough: true },
      child: [
        {
          type: 'Image',
          compId: STRIP,
          props: { ...MIDDLE, var: 'imgBg', skin: 'spirittree/strip.png', height: 1, mouseEnabled: true },
        },
        { type: 'Box', props: { ...MIDDLE, var: 'boxCon', y: 6 } },
      ],
    },
    { type: 'SkeletonPlayer', props: { ...TITLE, var: 'aniWind', url: 'unpack/spirittree/chibang.sk' } },
    { type: 'SkeletonPlayer', props: { ...TITLE, var: 'zi', url: 'unpack/spirittree/zi.sk' } },
    {
      type: 'Image',
      props: { ...MIDDLE, var: 'imgClose', skin: 'spirittree/clickClose.png', x: 667, y: 696 },
    },
  ],
  animations: [
    {
      name: 'ani1',
      frameRate: 60,
      nodes: [
        {
          target: STRIP,
          keyframes: {
            height: [
              { index: 0, value: 1, tween: true, tweenMethod: 'cubicInOut' },
              { index: 17, value: 410 },
            ],
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
