/*
 * Describes one small map tile: a base with the map's name, elements and rewards, then a selection
 * frame, a lock layer and a layer for a team that is exploring there. The layers share the tile's
 * size and are drawn in that order, so the states cover the base without changing it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { decor, lock } from '../adventure/parts';
import { listOf, picture } from '../commonUI/nodes';
import { CENTRED, label, outlined, words } from '../commonUI/text';
import { ABOVE_MAP, skinOf } from './parts';

/**
 * The height follows the strip above the map, which holds the tiles, while the offsets inside the
 * tile are fixed numbers.
 */
export const SMALL_MAP = { width: 180, height: ABOVE_MAP.height } as const;

/** A small icon: an item that the map yields, or an element that it requires. */
const iconOf = (side: number) =>
  ({
    type: 'Box',
    props: { width: side, height: side },
    child: [picture('img', { width: side, height: side })],
  }) as const satisfies ViewDescription;
/**
 * Three of these with gaps of 4 take 3 * 36 + 2 * 4 = 116, so the row runs from x 12 to 128.
 */
const MapRewardUI = iconOf(36);

/**
 * The band for the lock text and the exploring text. It spans y 76 to 106 and so covers most of
 * the reward row, which spans 70 to 106. Both texts use the same band, so the lock and flag layers
 * should not be visible together.
 */
const NOTE = { ...CENTRED, y: 76, width: SMALL_MAP.width, height: 30 } as const;

export const MiniMapRenderUI = {
  type: 'Box',
  props: SMALL_MAP,
  child: [
    {
      type: 'Box',
      props: { ...SMALL_MAP, var: 'boxMain' },
      child: [
        picture('imgMap', SMALL_MAP),
        label('txtName', { ...outlined('green', 22), x: 12, y: 9 }),
        listOf('listAttr', iconOf(30), { x: 12, y: 38, repeatX: 3 }),
        listOf('listReward', MapRewardUI, { x: 12, y: 70, repeatX: 3, spaceX: 4 }),
      ],
    },
    picture('imgSelect', { ...SMALL_MAP, skin: skinOf('chosen') }),
    {
      type: 'Box',
      props: { ...SMALL_MAP, var: 'boxLock' },
      child: [
        lock({ x: 124, y: 24, width: 48, height: 48 }),
        decor(skinOf('note'), { x: 6, y: NOTE.y, width: 168, height: 30 }),
        label('txtLock', { ...NOTE, fontSize: 20 }),
      ],
    },
    {
      type: 'Box',
      props: { ...SMALL_MAP, var: 'boxFlag' },
      child: [
        decor(skinOf('flag'), { x: 126, y: 12, width: 48, height: 66 }),
        label('txtTeam', { ...outlined('pink', 22), ...CENTRED, x: 134, y: 18, width: 34, height: 30 }),
        decor(skinOf('note'), { x: 6, y: NOTE.y, width: 168, height: 30 }),
        words('正在探索', { ...NOTE, fontSize: 20 }),
      ],
    },
  ],
} as const satisfies ViewDescription;
