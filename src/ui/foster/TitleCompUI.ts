/*
 * Lays out the head of the page: the power figure, and below it either a count or a level with an
 * experience bar. boxPray and boxExp overlap, so just one of them is readable at a time. The bar
 * is revealed through a mask, with its text drawn on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { WIDTH } from './parts';

/**
 * The full width of the mask imgProgress as well as of the bar; a mask 177 wide would show the
 * left half.
 */
export const EXP_BAR_WIDTH = 354;
const BAR = { width: EXP_BAR_WIDTH, height: 22 } as const;

export const TitleCompUI = {
  type: 'Box',
  props: { width: WIDTH, height: 110 },
  child: [
    words('战斗力', { ...outlined('pink', 26), x: 4, y: 0 }),
    {
      type: 'FontClip',
      props: { var: 'spPower', skin: 'foster/power.png', sheet: '0123456789,', x: 98, y: -6, spaceX: -3 },
    },
    {
      type: 'Box',
      props: { var: 'boxPray', x: 6, y: 40 },
      child: [words('持有神祈', {}), label('txtPray', { x: 100, bold: true })],
    },
    {
      type: 'Box',
      props: { var: 'boxExp', y: 35 },
      child: [
        words('Lv', { ...outlined('green', 22), x: 4, y: 12 }),
        label('txLv', { ...outlined('green', 28), x: 34, y: 7 }),
        { type: 'Image', props: { skin: 'foster/barBack.png', x: 92, y: 10, width: 360, height: 28 } },
        {
          type: 'Image',
          props: { ...BAR, skin: 'foster/bar.png', x: 95, y: 13 },
          child: [{ type: 'Rect', props: { ...BAR, var: 'imgProgress', renderType: 'mask' } }],
        },
        label('txProgress', { ...BAR, ...CENTRED, ...outlined('green', 20), stroke: 4, x: 95, y: 13 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
