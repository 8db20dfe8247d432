/*
 * Describes one card: the suit's picture with a rarity badge over its top left corner, and below
 * it the name beside a small reward box.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';
import { ornament, rewardBox } from './albumParts';

/**
 * Sizes both the box and its card art. The picture is 240 wide at x = 6, which leaves 6 on each
 * side.
 */
const SIZE = { width: 252, height: 488 } as const;

/** A suit's card. */
export const SuitRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ornament('collection/cloth/card.png', SIZE),
    picture('imgSuit', { x: 6, y: 36, width: 240, height: 360 }),
    {
      type: 'Clip',
      props: {
        var: 'clipRare',
        skin: 'collection/cloth/rare.png',
        clipY: 5,
        x: 16,
        y: 16,
        width: 68,
        height: 34,
      },
    },
    label('txtName', { ...CENTRED, x: 12, y: 412, width: 160, height: 60, fontSize: 26 }),
    rewardBox('clipRwd', { x: 170, y: 408, scaleX: 0.7, scaleY: 0.7 }),
  ],
} as const satisfies ViewDescription;
