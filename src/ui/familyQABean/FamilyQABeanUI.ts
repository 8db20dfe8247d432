/*
 * Describes the banner as plain data: the shared plate first, then two boxes that each pair a head
 * count with one button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { BANNER, bannerPlate, figure } from '../family/banner';

/**
 * Both boxes give their button this same place, so it stays put when one box replaces the other.
 */
const BUTTON = { x: 352, y: 94, width: 124, height: 58 } as const;

/** The quiz's banner. One of its two boxes shows at a time. */
export const FamilyQABeanUI = {
  type: 'View',
  props: BANNER,
  child: [
    ...bannerPlate('familyQABean'),
    {
      type: 'Box',
      props: { var: 'boxJoin' },
      child: [
        ...figure('本轮开始倒计时：', 'txtTime', 26, 68),
        ...figure('参与人数：', 'txtNum1', 26, 100),
        button('btnWatch', '参加', 'green', BUTTON),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxWatch' },
      child: [...figure('参与人数：', 'txtNum2', 80, 84), button('btnJoin', '观战', 'blue', BUTTON)],
    },
  ],
} as const satisfies ViewDescription;
