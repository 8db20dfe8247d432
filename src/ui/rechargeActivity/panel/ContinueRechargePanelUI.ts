/*
 * Describes a panel with five day cards in a row, and below them the rewards of a day with a
 * button to collect them. The cards differ by their number alone, which gives their names, skins
 * and positions. The lower part exists once, so its list, button and stamp have to be filled again
 * whenever another day is chosen.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { itemList } from '../../commonUI/items';
import { textButton } from '../../commonUI/textButton';
import { ground } from '../../commonUI/windowParts';
import { heading, PANEL } from './parts';

/**
 * A card is 182 wide, so this step leaves a gap of 8. Day 1 starts at x 8, and day 5 at 8 + 4 *
 * 190 = 768, which ends at 950 within the 958 of the panel.
 */
const PITCH = 190;

/** A day's card, with a text and a lock for a day that has not come yet. */
const day = <const Day extends number>(number: Day) =>
  ({
    type: 'Image',
    props: {
      var: `btnDay_${number}`,
      skin: `rechargeActivity/lock_${number}_1.png`,
      x: 8 + (number - 1) * PITCH,
      y: 146,
      width: 182,
      height: 230,
    },
    child: [
      {
        type: 'Image',
        props: {
          var: `imgDay_${number}`,
          skin: `rechargeActivity/lockWord_${number}.png`,
          x: 16,
          y: 176,
          width: 150,
          height: 40,
        },
      },
      {
        type: 'Image',
        props: {
          var: `imgLock_${number}`,
          skin: 'rechargeActivity/lock.png',
          x: 122,
          y: 120,
          width: 52,
          height: 52,
        },
      },
    ],
  }) as const;

/**
 * The stamp mcRewardGetState has its middle at 747 + 75 = 822 and 470 + 46 = 516, the very point
 * given to btnGetReward. The two stand in one place, so show one or the other.
 */
export const ContinueRechargePanelUI = {
  type: 'Box',
  props: PANEL,
  child: [
    ...heading('sequence', '单笔充值'),
    { type: 'Box', props: { mouseThrough: true }, child: [day(1), day(2), day(3), day(4), day(5)] },
    ground('inset', { y: 388, width: 958, height: 180 }),
    itemList('rewardDetailList', { x: 20, y: 404 }, 0.88),
    { type: 'Image', props: { skin: 'rechargeActivity/daily.png', x: 702, y: 402, width: 240, height: 72 } },
    textButton('btnGetReward', 'commonBtn/btn_l_y.png', 'commonBtn/s_y_Reward.png', { x: 822, y: 516 }),
    {
      type: 'Image',
      props: {
        var: 'mcRewardGetState',
        skin: 'rechargeActivity/taken.png',
        x: 747,
        y: 470,
        width: 150,
        height: 92,
      },
    },
  ],
} as const satisfies ViewDescription;
