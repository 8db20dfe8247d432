/*
 * Describes a square cell with a picture, a line of text below it, and marks over its corners. The
 * count is aligned right and ends at x = 40 + 80 = 120, so longer numbers grow to the left.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, label, outlined } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * Fits itemList in mapEditorUI, which is 128 high: seven cells with gaps of 8 take 7 * 128 + 6 * 8
 * = 944, its exact width.
 */
const SIZE = { width: 128, height: 128 } as const;

/** An object that can be placed, in the editor's list. */
export const buildingRenderUI = {
  type: 'Box',
  props: { ...SIZE, mouseEnabled: true },
  child: [
    ground('paper', SIZE),
    { type: 'Image', props: { var: 'mcItem', x: 22, y: 8, width: 84, height: 84 } },
    label('txtNum', { ...CENTRED, x: 4, y: 92, width: 120, height: 26, fontSize: 18, overflow: 'hidden' }),
    {
      type: 'Box',
      props: { var: 'boxNum', x: 40, y: 66 },
      child: [label('txtCount', { ...outlined('yellow', 20), width: 80, align: 'right' })],
    },
    {
      type: 'Clip',
      props: { var: 'mcTypeImg', skin: 'mapEditor/putType.png', clipY: 3, x: 5, y: 5, width: 32, height: 32 },
    },
    {
      type: 'Image',
      props: { var: 'imgSelct', skin: 'mapEditor/tick.png', x: 88, y: 5, width: 34, height: 34 },
    },
  ],
} as const satisfies ViewDescription;
