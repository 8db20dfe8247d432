/*
 * Lays out a street picture with six picture buttons in two rows, and the screen's head on top of
 * them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { SCENE } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { screenHead } from '../commonUI/windowParts';

const [FAR, NEAR] = [250, 560];

/**
 * `name` serves as both the picture's file name and the `var`, so renaming a button also needs a
 * renamed picture. `more` is spread after `look` and before the position: it can replace the look,
 * but not `x`, `y` or `var`.
 */
const front = <const Name extends string>(name: Name, x: number, y: number, more: Place = {}) => {
  const look = { skin: `shoppingMall/${name}.png`, width: 300, height: 290, isScale: true, sound: 'normal' };
  return { type: 'VelaButton', props: { ...look, ...more, x, y, var: name } } as const;
};

/** Six shops along two lanes. */
export const ShoppingMallModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'unpack/shoppingMall/street.png', ...SCENE } },
    front('btnTreeShop', 350, FAR),
    front('btnFriendshipShop', 750, FAR),
    front('btnActivityShop', 1150, FAR, { gray: true }),
    front('btnClothShop', 190, NEAR, { sysOpen: 9 }),
    front('btnPlantShop', 590, NEAR),
    front('btnFairyShop', 990, NEAR),
    ...screenHead('商业街', 'btnClose'),
  ],
} as const satisfies ViewDescription;
