/*
 * Describes an outfit card that can show a dressed figure, an invitation to save the current
 * outfit, or a lock with its condition. These share the middle of the card, so code must hide
 * those that do not apply.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card, nameLine } from '../clothTab/rackParts';
import { CENTRED, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * Puts both buttons in one column at x 254, so just the height differs.
 */
const smallButton = <const Name extends string>(name: Name, skin: string, y: number) =>
  ({
    type: 'VelaButton',
    props: { var: name, sound: 'normal', skin, x: 254, y, width: 48, height: 48, isScale: true },
  }) as const;

/**
 * Captions are children of their icons and hide with them. Both centre on the icon's 38: -62 + 100
 * and -92 + 130. The figure and the name ignore the mouse, leaving touches to the card.
 */
export const DapeiRenderUI = {
  type: 'Box',
  props: { width: 289, height: 292 },
  child: [
    card,
    { type: 'Image', props: { var: 'imgHalo', centerX: 0, y: 20, width: 216, height: 216 } },
    { type: 'Image', props: { var: 'imgShadow', skin: 'clothChange/shadow.png', centerX: 0, y: 218 } },
    { type: 'Box', props: { var: 'imgRole', x: 144, y: 132, mouseEnabled: false } },
    {
      type: 'Image',
      props: { var: 'imgAdd', skin: 'clothChange/add.png', centerX: 0, y: 76, width: 76, height: 76 },
      child: [words('保存当前搭配', { ...CENTRED, x: -62, y: 84, width: 200 })],
    },
    {
      type: 'Image',
      props: { var: 'imgLock', skin: 'clothChange/lock.png', centerX: 0, y: 76, width: 76, height: 76 },
      child: [label('txtCondition', { ...CENTRED, x: -92, y: 84, width: 260 })],
    },
    {
      type: 'Box',
      props: { var: 'boxName', x: 10, y: 240, width: 269, height: 44, mouseEnabled: false },
      child: [ground('cream', { width: 269, height: 44 }), nameLine({ y: 7, fontSize: 24 })],
    },
    smallButton('btnEdit', 'clothChange/edit.png', 261),
    smallButton('btnDelete', 'clothChange/delete.png', 34),
  ],
} as const satisfies ViewDescription;
