/*
 * Lays out the controls for sending out a team: an hour setting between two step buttons, a power
 * gauge, the start button, and a box at the upper right for the reward preview or a warning. The
 * bottom parts are placed from the shared map areas, so they line up with the other panels of this
 * screen. `boxLimit` starts empty and gives code a place on the gauge for its marks.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { listOf, picture } from '../commonUI/nodes';
import { CENTRED, INK, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { BELOW_MAP, gauge, MAP_WINDOW, SCREEN, skinOf, title } from './parts';

/**
 * Length of the gauge, exported for code that places marks along it. `boxLimit` starts at the same
 * x as the bar, so a mark halfway along has x 271.
 */
export const POWER_BAR = 542;
/**
 * Origin of the gauge and, 10 lower, of `boxLimit`. Move it here so that the marks stay with the
 * bar, which ends at 524 + 542 = 1066.
 */
const BAR = { x: 524, y: BELOW_MAP.y + 58 } as const;
/**
 * As wide as the preview and at the same origin. It is drawn later, so it hides the preview's top
 * 112 if both are visible.
 */
const WARNING = { width: 182, height: 112 } as const;

/**
 * One line of the preview. Five lines take 5 * 56 + 4 * 3 = 292 and end at y 342, inside the box's
 * 355; a sixth would spill out.
 */
export const rewardRenderUI = {
  type: 'Box',
  props: { width: 152, height: 56 },
  child: [
    picture('imgBg', { width: 56, height: 56 }),
    picture('imgIcon', { x: 5, y: 4, width: 46, height: 46 }),
    label('txtNum', { x: 64, height: 54, valign: 'middle', bold: true }),
  ],
} as const satisfies ViewDescription;

/**
 * Here x and y give the button's middle. At 338 it ends at 364 and at 478 it starts at 452, 2
 * clear of the hour field, which spans 366 to 450. The y of 674 is that field's middle.
 */
const step = <const Name extends string>(name: Name, skin: string, x: number) =>
  ({
    type: 'VelaButton',
    props: {
      var: name,
      skin: skinOf(skin),
      x,
      y: 674,
      width: 52,
      height: 52,
      isScale: true,
      sound: 'normal',
    },
  }) as const;

/** The settings and the forecast of a waiting team. Taps beside the parts reach the team's places below. */
export const PreparePanelUI = {
  type: 'View',
  props: SCREEN,
  child: [
    ground('inset', BELOW_MAP),
    title('探索时间', { x: 408, y: 616 }),
    step('btnDown', 'less', 338),
    ground('paper', { x: 366, y: 648, width: 84, height: 52 }),
    label('txtHour', { ...CENTRED, x: 370, y: 648, width: 30, height: 50, fontSize: 28, bold: true }),
    title('小时', { x: 421, y: 675 }),
    step('btnUp', 'more', 478),
    ...gauge('imgProgress', { ...BAR, width: POWER_BAR }),
    label('txtPower', {
      ...CENTRED,
      x: 1110,
      y: BELOW_MAP.y + 12,
      width: 156,
      fontSize: 20,
      color: INK.good,
    }),
    { type: 'Box', props: { var: 'boxLimit', x: BAR.x, y: BAR.y + 10 } },
    button('btnGo', '出发', 'green', { x: 1188, y: 672, width: 156, sound: 'sure' }),
    {
      type: 'Box',
      props: { var: 'boxPreview', x: 1083, y: MAP_WINDOW.y + 8 },
      child: [
        ground('cream', { width: 182, height: 355 }),
        title('掉落预览', { x: 91, y: 28 }),
        listOf('listReward', rewardRenderUI, { x: 16, y: 50, repeatX: 1, spaceY: 3 }),
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxTooWeak', x: 1083, y: MAP_WINDOW.y + 8 },
      child: [
        ground('cream', WARNING),
        label('txtTooWeak', { ...WARNING, ...CENTRED, fontSize: 20, leading: 6, color: INK.bad }),
      ],
    },
  ],
} as const satisfies ViewDescription;
