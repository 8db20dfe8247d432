/*
 * Builds the frame of the clothes shop: a place for the figure, two switches for single clothes
 * and suits, a button for changing clothes, and the screen head. The suit switch starts hidden.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { roundButton } from '../clothTab/rackParts';
import type { Place } from '../commonUI/Place';
import { CENTRED, words } from '../commonUI/text';
import { screenHead } from '../commonUI/windowParts';

/**
 * place is spread after the default size and so can override it, while var comes last and keeps
 * the given name. With a height of 58, the second switch at 62 ends at 120, the height of boxTab.
 */
const pill = <const Name extends string>(name: Name, text: string, place: Place) =>
  ({
    type: 'Clip',
    props: { skin: 'sellStore/clip_cloth.png', clipY: 2, width: 100, height: 58, ...place, var: name },
    child: [words(text, { ...CENTRED, width: 100, height: 52, fontSize: 24 })],
  }) as const;

export const SellStoreUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Box', props: { var: 'boxDoll', x: 280, y: 432 } },
    {
      type: 'Box',
      props: { var: 'boxTab', x: 8, y: 218, width: 100, height: 120, mouseThrough: true },
      child: [pill('tab_cloth', '散件', {}), pill('tab_suit', '套装', { y: 62, visible: false })],
    },
    roundButton('btnClothChange', 'sellStore/changeCloth.png', { x: 58, y: 156, sysOpen: 2 }),
    ...screenHead('服装商店', 'btnClose'),
  ],
} as const satisfies ViewDescription;
