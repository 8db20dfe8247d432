/*
 * Lays out one suit as a cell of 282 by 581, which the list in ShowPanelUI repeats. The lock's two
 * lines of text and boxProess use the same strip near the foot, from about y 492, so they can be
 * read only when one of them is hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, outlined, words } from '../../commonUI/text';

/**
 * Width of the bar when full; half the pieces would make it 108. The back is 222 wide and starts
 * at -3, which leaves a rim of 3 at both ends.
 */
export const BAR_WIDTH = 216;

/**
 * As wide as the cell, so the text is centred in it without an x of its own.
 */
const LINE = { width: 282, align: 'center' } as const;

/** A suit in its alcove. */
export const TailorItemUI = {
  type: 'View',
  props: { width: 282, height: 581 },
  child: [
    { type: 'Image', props: { skin: 'familyTailor/alcove.png', width: 282, height: 581 } },
    picture('ico', { ...MIDDLE, x: 144, y: 272, width: 256, height: 384 }),
    { type: 'Image', props: { skin: 'familyTailor/pennant.png', x: 6, y: 10, width: 48, height: 168 } },
    label('txName', { ...outlined('pink', 24), ...CENTRED, x: 6, y: 16, width: 48, height: 136, leading: 5 }),
    picture('imgLock', { skin: 'familyTailor/lock.png', ...MIDDLE, x: 141, y: 440, width: 72, height: 72 }),
    label('txCloth', { ...LINE, text: '集齐前一套服装且', y: 492, color: INK.bad }),
    label('txLock', { ...LINE, y: 522, color: INK.bad }),
    {
      type: 'Box',
      props: { var: 'boxProess', x: 33, y: 494 },
      child: [
        words('收集进度', {}),
        label('txProgress', { width: BAR_WIDTH, align: 'right' }),
        { type: 'Image', props: { skin: 'familyTailor/barBack.png', x: -3, y: 32, width: 222, height: 22 } },
        picture('imgBar', {
          skin: 'familyTailor/bar.png',
          y: 35,
          width: BAR_WIDTH,
          height: 16,
          sizeGrid: '0,8,0,8',
        }),
      ],
    },
    picture('imgSuc', { ...MIDDLE, x: 141, y: 520 }),
    picture('imgRed', { skin: 'commonRes/red.png', x: 244, y: 14 }),
  ],
} as const satisfies ViewDescription;
