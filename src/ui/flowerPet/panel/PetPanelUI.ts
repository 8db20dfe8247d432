import type { ViewDescription } from '#engine/view/ViewDescription';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { CENTRED, label, outlined } from '../../commonUI/text';

/** The pet with its level and its speech bubble, or the suit that comes with the year card. */
export const PetPanelUI = {
  type: 'View',
  props: { width: 454, height: 540 },
  child: [
    { type: 'Box', props: { var: 'boxSuit' }, child: [picture('imgSuit', { x: -60, y: 10 })] },
    {
      type: 'Box',
      props: { var: 'boxOther' },
      child: [
        picture('imgBG', {
          skin: 'unpack/flowerPet/light.png',
          y: 30,
          width: 454,
          height: 454,
          mouseEnabled: true,
        }),
        { type: 'Box', props: { var: 'petSp', x: 227, y: 290, scaleX: 1.3, scaleY: 1.3 } },
        {
          type: 'Box',
          props: { var: 'boxBar', y: 478 },
          child: [
            picture('imgTrack', { skin: 'flowerPet/track.png', x: 57, y: 13, width: 370, height: 30 }),
            picture('imgBar', { skin: 'flowerPet/bar.png', sizeGrid: '0,11,0,11', x: 61, y: 17, height: 22 }),
            picture('imgLevel', { skin: 'flowerPet/level.png', y: -6, width: 68, height: 68 }),
            label('txLv', { ...CENTRED, ...outlined('green', 30), y: -6, width: 68, height: 66 }),
            picture('imgStar', { ...MIDDLE, skin: 'flowerPet/star.png', y: 27, width: 44, height: 44 }),
          ],
        },
        {
          type: 'Box',
          props: { var: 'boxTalk', x: 27, mouseEnabled: false },
          child: [
            picture('imgBubble', { skin: 'flowerPet/bubble.png', width: 400, height: 108 }),
            label('txDesc', { ...CENTRED, x: 22, y: 8, width: 356, height: 76, wordWrap: true, leading: 6 }),
          ],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
