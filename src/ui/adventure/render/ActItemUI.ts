/*
 * Describes one card as two layers of equal size: the picture with its title and badge, and above
 * it the lock with its condition. The layers are separate named boxes, so code can show or hide
 * either without touching the other. The role picture and the title get their skins from code.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { lock } from '../parts';

/**
 * Every layer takes its size from here, but the lock's x does not: 133 + 64 / 2 = 165 is the
 * middle of 330 and must be changed with the width.
 */
const CARD = { width: 330, height: 490 } as const;

/** The cover of a secret chronicle. */
export const ActItemUI = {
  type: 'Box',
  props: CARD,
  child: [
    {
      type: 'Box',
      props: { ...CARD, var: 'boxMain' },
      child: [
        ground('lilac', CARD),
        picture('imgRole', { x: 15, y: 15, width: 300, height: 418 }),
        picture('imgTitle', { ...MIDDLE, x: 165, y: 458 }),
        picture('imgNew', { skin: 'adventure/badge.png', x: 258, y: 4, width: 68, height: 68 }),
      ],
    },
    {
      type: 'Box',
      props: { ...CARD, var: 'boxLock' },
      child: [
        lock({ x: 133, y: 180 }),
        label('txtUnlock', {
          ...outlined('grey', 28),
          ...CENTRED,
          y: 250,
          width: 330,
          height: 84,
          leading: 8,
        }),
      ],
    },
  ],
} as const satisfies ViewDescription;
