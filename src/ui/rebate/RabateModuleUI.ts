/*
 * Lays out the rebate offer: a figure on a stage at the left, the days left at the top, and a row
 * of reward cards with a picture under each. The cards come from a list but the pictures are fixed
 * nodes, so their positions have to agree.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { popupWindow } from '../commonUI/windowParts';
import { RebateRenderUI } from './render/RebateRenderUI';

/**
 * The pitch is the card width plus the list gap, 256 + 6 = 262, so the pictures start at 380, 642
 * and 904. Change it whenever the card width or spaceX changes.
 */
const CARDS = { x: 380, pitch: 262 };
/**
 * The claim and buy buttons share this place, so they are alternatives. 770 is the middle of the
 * card row, which runs from 380 to 1160.
 */
const BUTTON = { x: 770, y: 590, width: 260 } as const;

/** The suit or fairy that comes with a reward, below the card of that reward. */
const showpiece = <const Name extends string>(name: Name, index: number) =>
  ({
    type: 'Image',
    props: {
      var: name,
      x: CARDS.x + CARDS.pitch * index,
      y: 424,
      width: 256,
      height: 120,
    },
  }) as const;

export const RabateModuleUI = {
  type: 'View',
  props: { width: 1196, height: 656 },
  child: [
    ...popupWindow('返利礼包'),
    { type: 'Image', props: { skin: 'unpack/rebate/stage.png', x: 36, y: 56, width: 330, height: 564 } },
    {
      type: 'Image',
      props: { var: 'imgSuit', skin: 'unpack/rebate/woman.png', x: 41, y: 110, width: 320, height: 480 },
    },
    { type: 'Image', props: { skin: 'rebate/badge.png', x: 46, y: 66, width: 100, height: 100 } },
    { type: 'Image', props: { skin: 'rebate/threeDays.png', x: 380, y: 58, width: 540, height: 62 } },
    words('活动剩余', { x: 962, y: 80, fontSize: 24 }),
    label('txtDay', { ...CENTRED, x: 1060, y: 68, width: 90, height: 48, fontSize: 32, color: INK.bad }),
    {
      type: 'List',
      props: { var: 'list', x: CARDS.x, y: 130, repeatY: 1, spaceX: 6 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: RebateRenderUI } }],
    },
    showpiece('btnDetail_0', 0),
    showpiece('btnDetail_1', 1),
    showpiece('btnDetail_2', 2),
    textButton('btnGetRwd', 'commonBtn/btn_l_g.png', 'rebate/t_tomorrow.png', BUTTON),
    textButton('btnBuy', 'commonBtn/btn_l_y.png', 'rebate/30lijigoumai.png', BUTTON),
  ],
} as const satisfies ViewDescription;
