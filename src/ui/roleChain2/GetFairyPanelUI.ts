/*
 * Lays out a popup with a picture on a lilac ground at the left, a name and several lines of text
 * beside it, and one green button underneath.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { label } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';

/**
 * The 120 square of the picture sits 18 inside its 156 ground on all sides, so move the two
 * together.
 */
export const GetFairyPanelUI = {
  type: 'View',
  props: { width: 500, height: 340 },
  child: [
    ...popupWindow('获取途径'),
    ground('lilac', { x: 44, y: 66, width: 156, height: 156 }),
    { type: 'Image', props: { var: 'img', x: 62, y: 84, width: 120, height: 120 } },
    label('txtName', { x: 230, y: 78, fontSize: 28 }),
    label('txtGetWay', { x: 230, y: 128, leading: 8 }),
    button('btnGo', '确定', 'green', { x: 250, y: 270, sound: 'normal' }),
  ],
} as const satisfies ViewDescription;
