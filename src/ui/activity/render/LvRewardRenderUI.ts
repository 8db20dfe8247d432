/*
 * Lays out one level's row with three rewards, a fourth on a lilac ground, and the claim controls
 * at the right.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { label } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { picture, stamp } from '../parts';
import { SevenRewardRenderUI } from './SevenRewardRenderUI';

const SIZE = { width: 676, height: 112 } as const;
/**
 * Both buttons and the stamp share this place, so code must choose which one shows. The stamp
 * takes just x and y, since a width or height passed to it would replace its own size.
 */
const CLAIM = { x: 600, y: 57, width: 128, height: 58, sound: 'sure' } as const;

/**
 * The cover of a claimed reward ends at 144 * 0.56, about 81, so it fits the step of 84 between
 * slots.
 */
const slot = <const Name extends string>(name: Name, x: number) =>
  ({
    type: 'Box',
    props: { var: name, x, y: 15, scaleX: 0.56, scaleY: 0.56, runtime: SevenRewardRenderUI },
  }) as const;

export const LvRewardRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    label('txtLv', { x: 18, width: 150, height: 108, valign: 'middle', fontSize: 24 }),
    ground('lilac', { x: 426, y: 8, width: 98, height: 96 }),
    {
      type: 'Box',
      props: { var: 'boxReward', x: 168 },
      child: [slot('slot1', 0), slot('slot2', 84), slot('slot3', 168), slot('slotCard', 264)],
    },
    picture('seasonCard', { x: 420, y: 2, width: 56, height: 26 }),
    button('imgVipGet', '季卡领取', 'pink', CLAIM),
    button('imgGet', '领取', 'yellow', CLAIM),
    stamp('imgHave', { x: CLAIM.x, y: CLAIM.y }),
  ],
} as const satisfies ViewDescription;
