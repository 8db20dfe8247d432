import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** A line of the chronicle, with sample texts. */
export const ListRenderUI = {
  type: 'Box',
  props: { width: 660, height: 104 },
  child: [
    ground('paper', { width: 660, height: 104 }),
    ground('rose', { x: 16, y: 22, width: 160, height: 58 }),
    words('2019.01.07', { ...CENTRED, x: 16, y: 22, width: 160, height: 54 }),
    words('第一次登陆LumeriaH5', { x: 200, y: 20, fontSize: 24, bold: true }),
    words('第', { x: 200, y: 58, color: INK.soft }),
    words('123456', { ...CENTRED, x: 224, y: 58, width: 96, color: INK.bad }),
    words('位', { x: 322, y: 58, color: INK.soft }),
    words('登陆的玩家', { x: 344, y: 58, color: INK.soft }),
  ],
} as const satisfies ViewDescription;
