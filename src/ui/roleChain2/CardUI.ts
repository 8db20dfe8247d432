import type { ViewDescription } from '#engine/view/ViewDescription';
import { starRow } from '../commonUI/starRow';
import { CENTRED, label, outlined } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

const CARD = { width: 260, height: 364 } as const;
const INSIDE = { x: 16, y: 20, width: 228, height: 324 } as const;
const LINE = { ...outlined('pink', 24), ...CENTRED, width: 260 } as const;
const SKILL = { x: 176, width: 60, height: 60 } as const;

export const CardUI = {
  type: 'Box',
  props: { ...CARD, y: 200, anchorX: 0.5, anchorY: 0.5 },
  child: [
    {
      type: 'Box',
      props: { var: 'boxView' },
      child: [
        {
          type: 'Box',
          props: { var: 'boxArt' },
          child: [
            { type: 'Image', props: { ...INSIDE, var: 'imgFrameBg' } },
            { type: 'Image', props: { ...INSIDE, var: 'imgRoleRect' } },
            { type: 'Image', props: { ...CARD, var: 'imgFrame' } },
          ],
        },
        label('txtLv', { ...LINE, x: 20, y: 18, width: 80 }),
        starRow('listStar', { x: 60, y: 256 }, 0.7),
        label('txtName', { ...LINE, y: 286 }),
        label('txtFight', { ...LINE, y: 318, fontSize: 20 }),
        {
          type: 'Image',
          props: { var: 'boxFairy', skin: 'roleChain2/head.png', x: 85, y: 184, width: 90, height: 90 },
          child: [
            { type: 'Image', props: { var: 'imgFairy', x: 11, y: 11, width: 68, height: 68 } },
            label('imgNotHave', { ...LINE, text: '未拥有', y: 66, width: 90, fontSize: 20 }),
          ],
        },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxDetail', visible: false },
      child: [
        ground('cream', CARD),
        { type: 'Image', props: { var: 'imgAttr', x: 24, y: 18, width: 52, height: 52 } },
        { type: 'Image', props: { var: 'imgBattleType', x: 84, y: 22, width: 44, height: 44 } },
        label('boxNum', { x: 26, y: 88, leading: 12 }),
        { type: 'Image', props: { ...SKILL, var: 'imgIcon_0', y: 196 } },
        { type: 'Image', props: { ...SKILL, var: 'imgIcon_1', y: 270 } },
      ],
    },
    { type: 'Image', props: { skin: 'roleChain2/turn.png', x: 202, y: 14, width: 44, height: 44 } },
    {
      type: 'Image',
      props: { var: 'imgRed', skin: 'roleChain2/red.png', x: 240, y: -6, width: 26, height: 26 },
    },
  ],
} as const satisfies ViewDescription;
