import { label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

export const ROW = { width: 360, height: 125 };
/** The width of the bar for a fighter who has dealt all of a side's damage. */
export const BAR_WIDTH = 210;

/** A fighter's portrait at one end of a row, and the damage beside it. */
export function hurtRow(side: 'left' | 'right', barSkin: string) {
  const at = (distance: number) => ({ [side]: distance });
  return [
    ground('paper', { y: 8, width: ROW.width, height: 109 }),
    {
      type: 'Image',
      props: { ...at(8), var: 'frame', skin: 'commonRes2/frame1.png', y: 10, width: 104, height: 104 },
    },
    { type: 'Image', props: { ...at(20), var: 'ico', y: 22, width: 80, height: 80 } },
    label('txLv', { ...at(8), ...outlined('yellow', 22), y: 86, width: 44, align: 'center' }),
    { type: 'Image', props: { ...at(122), var: 'imgAttrIco', y: 26, width: 34, height: 34 } },
    label('txDamage', {
      ...at(196),
      y: 28,
      width: 138,
      fontSize: 26,
      align: side === 'left' ? 'right' : 'left',
    }),
    {
      type: 'Image',
      props: { ...at(121), skin: 'battleResult/track.png', y: 72, width: BAR_WIDTH + 4, height: 24 },
    },
    {
      type: 'Image',
      props: { ...at(123), var: 'bar', skin: barSkin, y: 74, height: 20, sizeGrid: '0,10,0,10' },
    },
  ] as const;
}
