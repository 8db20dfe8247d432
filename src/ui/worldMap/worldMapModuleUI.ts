/*
 * Lays out the world map from one table of positions. `place` and `lock` both read `PLACES`, so
 * moving an entry moves the place together with its lock. The locks lie in a separate box of the
 * same size and origin as the one with the places, which keeps their coordinates equal. That box
 * takes no taps, so a lock does not stop a tap meant for its place.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { LockUI } from './LockUI';

const WIDTH = 250;
const HEIGHT = 216;
/** How far the buildings stick out above a place. */
const RISE = 44;

/** Where each place floats in the sky; the last one is the player's own home. */
export const PLACES = {
  17: [140, 58],
  14: [934, 50],
  16: [1050, 284],
  13: [34, 280],
  18: [906, 514],
  11: [180, 512],
  12: [546, 526],
  15: [536, 44],
  9999: [541, 286],
} as const;

/**
 * The ids are literal numbers, so a call with an id that is not in the table does not compile.
 */
type Place = keyof typeof PLACES;

/** A place to travel to, with its name. */
const place = <const Id extends Place>(id: Id) => {
  const [x, y] = PLACES[id];
  return {
    type: 'Box',
    props: { var: `map_${id}`, name: `map_${id}`, x, y, width: WIDTH, height: HEIGHT, mouseEnabled: true },
    child: [
      {
        type: 'Image',
        props: { skin: `worldMap/place_${id}.png`, y: -RISE, width: WIDTH, height: 190 + RISE },
      },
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

/**
 * Home, 9999, is excluded by type, so it cannot be given a lock.
 */
const lock = <const Id extends Exclude<Place, 9999>>(id: Id) => {
  const [x, y] = PLACES[id];
  // The offset of 58 centres the lock, 135 wide, on a place 250 wide. Place 17 at 140, 58 gets its
  // lock at 198, 120.
  return { type: 'Lock', props: { var: `lock_${id}`, runtime: LockUI, x: x + 58, y: y + 62 } } as const;
};

/** The world map, with buttons to each map and to the player's home. */
export const worldMapModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'unpack/worldMap/trails.png', width: 1334, height: 750 } },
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
