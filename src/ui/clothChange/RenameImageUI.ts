/*
 * Lays out a 600 by 340 dialog that asks for an outfit's new name, with one text input between the
 * prompt and the two buttons. It holds data only, with no handlers.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * Shared by the inset ground and the text input, so that both cover the same rectangle. 130 + 340
 * + 130 = 600 keeps it in the middle of the dialog.
 */
const FIELD = { x: 130, y: 126, width: 340, height: 68 } as const;

export const RenameImageUI = {
  type: 'Dialog',
  props: { width: 600, height: 340 },
  child: [
    ...popupWindow('搭配改名'),
    words('这个搭配的新名字是', { ...CENTRED, y: 72, width: 600, fontSize: 28 }),
    ground('inset', FIELD),
    { type: 'TextInput', props: { ...FIELD, ...CENTRED, var: 'txtInput', fontSize: 28, color: INK.plain } },
    button('btnCancle', '取消', 'pink', { x: 190, y: 264, sound: 'error' }),
    button('btnSure', '确定', 'green', { x: 410, y: 264, sound: 'sure' }),
  ],
} as const satisfies ViewDescription;
