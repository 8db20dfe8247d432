import type { ViewDescription } from '#engine/view/ViewDescription';

/** Shows the level at which a place opens. */
export const LockUI = {
  type: 'View',
  props: { width: 135, height: 86 },
  child: [
    {
      type: 'Image',
      props: { skin: 'worldMap/lockPlate.png', y: 50, width: 135, height: 36, sizeGrid: '0,16,0,16' },
    },
    { type: 'Image', props: { skin: 'worldMap/lock.png', x: 40, width: 55, height: 55 } },
    {
      type: 'Label',
      props: { var: 'txtLockInfo', x: 8, y: 58, width: 119, align: 'center', fontSize: 20, color: '#ffffff' },
    },
  ],
} as const satisfies ViewDescription;
