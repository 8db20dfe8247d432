/*
 * Describes a flower's cell. The icon and `imgNo` cover the same rectangle, so one can take the
 * other's place; the selection frame and the new mark come last and lie on top.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { picture } from '../commonUI/nodes';
import { CENTRED, label } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Four cells and their gaps fill the list in `GardenPanelUI`: 4 × 142 + 3 × 8 = 592.
 */
const SIZE = { width: 142, height: 152 } as const;

/** A flower of the encyclopedia. */
export const GardenListRenderUI = {
  type: 'Box',
  props: SIZE,
  child: [
    ground('paper', SIZE),
    picture('imgIcon', { x: 16, y: 6, width: 110, height: 110 }),
    picture('imgNo', { skin: 'collection/garden/wenhao.png', x: 16, y: 6, width: 110, height: 110 }),
    label('txtName', { ...CENTRED, y: 114, width: SIZE.width, height: 28, fontSize: 20 }),
    picture('imgSelect', { ...SIZE, skin: 'collection/garden/select.png' }),
    picture('imgNew', { skin: 'collection/garden/new.png', x: 80, y: 6, width: 58, height: 28 }),
  ],
} as const satisfies ViewDescription;
