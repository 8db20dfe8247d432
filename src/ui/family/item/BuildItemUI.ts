import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, INK, label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/** The card of a base building. */
export const BuildItemUI = {
  type: 'View',
  props: { width: 227, height: 430 },
  child: [
    {
      type: 'Box',
      props: { var: 'box', width: 227, height: 400 },
      child: [
        ground('paper', { width: 227, height: 400 }),
        ground('glade', { x: 12, y: 76, width: 203, height: 240 }),
        { type: 'Image', props: { skin: 'family/level.png', x: 12, y: 14, width: 54, height: 54 } },
        label('txLv', { ...CENTRED, ...outlined('yellow', 24), x: 12, y: 14, width: 54, height: 52 }),
        label('txName', { ...CENTRED, x: 66, y: 14, width: 146, height: 54, fontSize: 28 }),
        picture('imgIco', { ...MIDDLE, x: 114, y: 196, width: 190, height: 190 }),
        picture('imgZ', { skin: 'family/crown.png', x: 164, y: 82, width: 44, height: 44 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxBar', x: 36, y: 330 },
      child: [
        {
          type: 'Image',
          props: { skin: 'family/barBack.png', y: 32, width: 156, height: 21, sizeGrid: '0,10,0,10' },
        },
        picture('imgBar', {
          skin: 'family/bar.png',
          x: 4,
          y: 36,
          width: 148,
          height: 13,
          sizeGrid: '0,6,0,6',
        }),
        {
          type: 'HTMLDivElement',
          props: {
            var: 'htmlExp',
            x: -22,
            width: 200,
            fontSize: 20,
            align: 'center',
            stroke: 5,
            strokeColor: INK.plain,
          },
        },
      ],
    },
    picture('imgLock', { skin: 'commonUI/mcLock.png', x: 86, y: 328 }),
    {
      type: 'Box',
      props: { var: 'boxMax', x: 16, y: 330 },
      child: [
        ground('rose', { width: 195, height: 52 }),
        label('txLockDesc', { ...CENTRED, width: 195, height: 52, fontSize: 20 }),
      ],
    },
    picture('imgSel', { skin: 'family/selected.png', x: 93, y: 390, width: 40, height: 40 }),
  ],
} as const satisfies ViewDescription;
