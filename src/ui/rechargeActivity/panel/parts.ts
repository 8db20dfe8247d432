/*
 * Holds what the activity panels have in common: their size, a heading made per activity, and one
 * list of steps. The heading puts its phrase into the description text and its banner name into
 * the skin path. The steps are a constant, so the panels that spread them share the same node
 * objects, and a change to one would show in all of them.
 */
import { scrollTrack } from '../../commonUI/scrollTrack';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * The ground of the steps ends at 138 + 430 = 568, so a new height here needs a new height there.
 */
export const PANEL = { width: 958, height: 568 } as const;

/**
 * The units start 3 lower than the numbers because their font is smaller, which keeps both on
 * about the same middle line.
 */
const TIME = { y: 34, fontSize: 24 } as const;
/**
 * The slot is as wide as the distance to the unit: the days start at 440 and their unit at 480.
 * Centred digits therefore never move the unit, whether there is one or two.
 */
const NUMBER = { y: 31, width: 40, align: 'center', fontSize: 28, color: INK.bad } as const;

/** The top of an activity's panel: a banner with the title, the remaining time and a description. */
export const heading = (banner: string, content: string) =>
  [
    { type: 'Image', props: { skin: `unpack/rechargeActivity/${banner}.png`, width: 958, height: 132 } },
    words('活动时间:', { ...TIME, x: 330 }),
    label('txtDay', { ...NUMBER, x: 440 }),
    words('天', { ...TIME, x: 480 }),
    label('txtHour', { ...NUMBER, x: 506 }),
    words('小时', { ...TIME, x: 546 }),
    label('txtMinute', { ...NUMBER, x: 596 }),
    words('分', { ...TIME, x: 636 }),
    label('txtActivityContent', {
      x: 32,
      y: 88,
      text: `活动内容：活动时间内，${content}到指定数额，即可领取相应奖励`,
    }),
  ] as const;

/** The steps of an activity, one below the other. */
export const steps = [
  ground('inset', { y: 138, width: 958, height: 430 }),
  {
    type: 'List',
    props: {
      var: 'rewardList',
      x: 10,
      y: 148,
      width: 916,
      height: 410,
      repeatX: 1,
      spaceY: 3,
      vScrollBarSkin: '',
    },
  },
  scrollTrack('boxScroll', 'imgScroll', { x: 932, y: 156, height: 394 }),
] as const;
