import { button } from './controls';
import { costLine } from './items';
import { CENTRED, words } from './text';
import { popupWindow } from './windowParts';

/** A window of that width and 420 high, which sells missing goods for leaves. They lie between 122 and 250 down. */
export const shortageWindow = (width: number) =>
  [
    ...popupWindow('材料不足'),
    words('还差这些材料，要用神叶补齐吗？', { ...CENTRED, y: 66, width, height: 36, fontSize: 24 }),
    costLine('cost', { x: width / 2 - 90, y: 256 }),
    button('btnOk', '购买', 'yellow', { x: width / 2, y: 352 }),
  ] as const;
