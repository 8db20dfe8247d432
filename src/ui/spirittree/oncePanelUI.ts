/*
 * Shows a single reward, with its picture on the left and its name in a narrow column on the
 * right, while a skeleton animation is drawn over it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Both parts are centred on the screen: 437 + 460 + 437 = 1334, and the animation stands at 667,
 * 375. `txtDecomp` is wider than its box, so x is -170 to keep its middle at 230.
 */
export const oncePanelUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxMain', x: 437, y: 110, width: 460, height: 560 },
      child: [
        ground('window', { width: 460, height: 480 }),
        ground('lilac', { x: 36, y: 36, width: 300, height: 408 }),
        ground('cream', { x: 348, y: 36, width: 76, height: 408 }),
        { type: 'Image', props: { var: 'mcItemImg', x: 66, y: 120, width: 240, height: 240 } },
        label('txtName', { ...CENTRED, x: 348, y: 36, width: 76, height: 408, fontSize: 34 }),
        label('txtDecomp', { ...CENTRED, ...outlined('green', 30), x: -170, y: 500, width: 800 }),
      ],
    },
    {
      type: 'SkeletonPlayer',
      props: {
        var: 'aniKing',
        x: 667,
        y: 375,
        scaleX: 2,
        scaleY: 2,
        url: 'unpack/spirittree/getSpiritKing.sk',
      },
    },
  ],
} as const satisfies ViewDescription;
