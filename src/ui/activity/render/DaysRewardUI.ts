/*
 * Lays out one reward for a total of sign-in days.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { itemList } from '../../commonUI/items';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { stamp } from '../parts';

/**
 * Three of these with gaps of 6 take 408 in listDay, from 58 to 466, which ends just above
 * boxResign at 470.
 */
const SIZE = { width: 332, height: 132 } as const;

/**
 * The button btnGet and the stamp imgGet share a place, so one should show at a time.
 */
export const DaysRewardUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('rose', SIZE),
    words('累计签到', { x: 20, y: 12 }),
    label('txtDay', { x: 108, y: 9, width: 66, align: 'center', fontSize: 26, color: INK.bad }),
    words('奖励', { x: 174, y: 12 }),
    itemList('list', { x: 14, y: 40, repeatX: 2 }, 0.56),
    button('btnGet', '领取', 'yellow', { x: 256, y: 82, width: 120, height: 56 }),
    stamp('imgGet', { x: 256, y: 80 }),
  ],
} as const satisfies ViewDescription;
