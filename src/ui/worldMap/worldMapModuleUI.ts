import type { ViewDescription } from '#engine/view/ViewDescription';
import { LockUI } from './LockUI';

const WIDTH = 250;
const HEIGHT = 216;

/** Where each place floats in the sky; the last one is the player's own home. */
const PLACES = {
  17: [150, 34],
  14: [924, 30],
  16: [1044, 262],
  13: [44, 258],
  18: [900, 508],
  11: [190, 506],
  12: [546, 526],
  15: [540, 4],
  9999: [530, 252],
} as const;

type Place = keyof typeof PLACES;

/** A place to travel to, with its name. */
const place = <const Id extends Place>(id: Id) => {
  const [x, y] = PLACES[id];
  return {
    type: 'Box',
    props: { var: `map_${id}`, name: `map_${id}`, x, y, width: WIDTH, height: HEIGHT, mouseEnabled: true },
    child: [
      { type: 'Image', props: { skin: `worldMap/place_${id}.png`, width: WIDTH, height: 190 } },
      {
        type: 'Image',
        props: {
          skin: 'worldMap/namePlate.png',
          x: 45,
          y: 168,
          width: 160,
          height: 44,
          sizeGrid: '0,20,0,20',
        },
      },
      { type: 'Image', props: { skin: `worldMap/name_${id}.png`, x: 60, y: 173, width: 130, height: 32 } },
    ],
  } as const;
};

const lock = <const Id extends Exclude<Place, 9999>>(id: Id) => {
  const [x, y] = PLACES[id];
  return { type: 'Lock', props: { var: `lock_${id}`, runtime: LockUI, x: x + 58, y: y + 62 } } as const;
};

/** The world, with a way to each of its maps and one home. */
export const worldMapModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Box',
      props: { var: 'mapCon', width: 1334, height: 750 },
      child: [
        place(17),
        place(14),
        place(16),
        place(13),
        place(18),
        place(11),
        place(12),
        place(15),
        place(9999),
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcLockCon', width: 1334, height: 750, mouseThrough: true, mouseEnabled: false },
      child: [lock(11), lock(12), lock(13), lock(14), lock(15), lock(16), lock(17), lock(18)],
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnClose',
        skin: 'commonBtn/btn_l_y_home.png',
        x: 60,
        y: 40,
        width: 72,
        height: 72,
        sound: 'normal',
      },
    },
  ],
} as const satisfies ViewDescription;
