/*
 * Lays out one role card as a tree of images and labels, which code reaches through their var
 * names. Children run from back to front: frame background, portrait, frame, ornaments, then texts
 * and the selection mark. Of the images, only imgSelect names a skin here.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { starRow } from '../commonUI/starRow';
import { CENTRED, INK, label, outlined } from '../commonUI/text';

/**
 * The background spreads this and then overrides the place and size, so it lies 7 inside the frame
 * at the left, top and right, and 11 at the bottom.
 */
const CARD = { x: 18, y: 20, width: 234, height: 464, sizeGrid: '40,40,40,40' } as const;
/**
 * Runs from 30 to 240, so its middle, 135, is also the middle of the 270 wide card.
 */
const LINE = { ...CENTRED, x: 30, width: 210 } as const;

export const RoleRenderUI = {
  type: 'Box',
  props: { width: 270, height: 500 },
  child: [
    { type: 'Image', props: { ...CARD, var: 'imgFrameBg', x: 25, y: 27, width: 220, height: 446 } },
    { type: 'Image', props: { var: 'imgRoleRect', x: 25, y: 27, width: 220, height: 308 } },
    { type: 'Image', props: { ...CARD, var: 'imgFrame' } },
    { type: 'Image', props: { var: 'imgDeco_0', x: 14, y: 310, width: 48, height: 48 } },
    { type: 'Image', props: { var: 'imgDeco_1', x: 256, y: 310, width: 48, height: 48, scaleX: -1 } },
    { type: 'Image', props: { var: 'imgArrtBg', x: 12, y: 12, width: 62, height: 62 } },
    { type: 'Image', props: { var: 'imgAttr', x: 17, y: 17, width: 52, height: 52 } },
    { type: 'Image', props: { var: 'imgBattleType', x: 24, y: 76, width: 40, height: 40 } },
    label('txtLv', { ...outlined('blue', 24), x: 123, y: 34, width: 104, align: 'right' }),
    label('txtName', { ...LINE, y: 352, height: 32, fontSize: 24 }),
    starRow('listStar', { x: 50, y: 390 }, 0.85),
    label('txtFight', { ...LINE, y: 432, height: 30, color: INK.soft }),
    {
      type: 'Image',
      props: { var: 'imgSelect', skin: 'selectRole/chosen.png', x: 9, y: 11, width: 252, height: 482 },
    },
  ],
} as const satisfies ViewDescription;
