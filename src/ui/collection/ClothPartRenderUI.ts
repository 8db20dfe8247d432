/*
 * Describes the cell for one piece of a suit: icon, star row and name from top to bottom. The
 * stars are placed by `centerX` and need no fixed x.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Four cells and their gaps fill the list in `ClothDetailUI` exactly: 4 × 146 + 3 × 8 = 608.
 */
const SIZE = { width: 146, height: 152 } as const;

/** A piece of a suit, with a star for each grade of its quality. */
export const ClothPartRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    picture('imgIcon', { x: 29, y: 8, width: 88, height: 88 }),
    {
      type: 'List',
      props: { var: 'listStar', centerX: 0, y: 94, repeatY: 1 },
      child: [
        {
          type: 'Image',
          props: { renderType: 'render', skin: 'collection/cloth/star.png', width: 22, height: 22 },
        },
      ],
    },
    label('txtName', { ...CENTRED, y: 116, width: SIZE.width, height: 26, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;
