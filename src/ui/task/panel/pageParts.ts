/*
 * Holds the sizes and the list that both task pages share.
 */
import { ground } from '../../commonUI/windowParts';

/**
 * `FOOT` ends exactly at this height, 464 + 120 = 584, so change the two together.
 */
export const PAGE = { width: 970, height: 584 } as const;
/** The card under the list. */
export const FOOT = { y: 464, width: PAGE.width, height: 120 } as const;

export const taskList = <const Name extends string>(name: Name) =>
  [
    ground('inset', { width: PAGE.width, height: 459 }),
    {
      type: 'List',
      props: { var: name, x: 10, y: 10, width: 950, height: 439, repeatX: 1, spaceY: 2, vScrollBarSkin: '' },
    },
  ] as const;
