/*
 * Describes the shop's screen, with an empty `boxShelves` to hold the cards; its width of 740
 * equals that of a card's shelf picture.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { ground } from '../commonUI/windowParts';

/**
 * The tabs are plain images, so they are set to take the mouse. They repeat every 148: at y = 130,
 * 278 and 426.
 */
const TAB = { x: 1186, width: 124, height: 124, mouseEnabled: true } as const;
/**
 * Each line lies midway between two tabs: 254 + 9 = 263, and 269 + 9 = 278.
 */
const LINE = { skin: 'commonShop/line.png', x: 1202, width: 92, height: 6 } as const;

/** The keeper, the shelves and their tabs. */
export const CommonShopModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    picture('imgNpc', { y: 130 }),
    ground('window', { x: 384, y: 92, width: 804, height: 642 }),
    { type: 'Box', props: { var: 'boxShelves', x: 416, y: 122, width: 740, height: 582 } },
    picture('mcTab_0', { ...TAB, y: 130 }),
    picture('mcLine_1', { ...LINE, y: 263 }),
    picture('mcTab_1', { ...TAB, y: 278 }),
    picture('mcLine_2', { ...LINE, y: 411 }),
    picture('mcTab_2', { ...TAB, y: 426 }),
    picture('imgHeading', { x: 104, y: 6, width: 340, height: 72 }),
    {
      type: 'VelaButton',
      props: { var: 'btnClose', sound: 'normal', skin: 'commonUI/back.png', x: 60, y: 40, isScale: true },
    },
  ],
} as const satisfies ViewDescription;
