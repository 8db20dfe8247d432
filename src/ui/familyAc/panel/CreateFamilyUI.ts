import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { MIDDLE, picture } from '../../commonUI/nodes';
import { label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';
import { badge, field } from '../../family/parts';

/** Name, declaration and badge of a new family. */
export const CreateFamilyUI = {
  type: 'Dialog',
  props: { width: 893, height: 520 },
  child: [
    ...popupWindow('创建家族'),
    ground('inset', { x: 44, y: 66, width: 330, height: 412 }),
    words('家族徽章', { x: 44, y: 90, width: 330, align: 'center', fontSize: 26 }),
    ...badge('imgBoard', 209, 254, 200),
    button('btnChange', '更换徽章', 'blue', { x: 209, y: 420 }),
    words('家族宣言', { x: 414, y: 74, fontSize: 26 }),
    ...field(
      'TextArea',
      'inputMint',
      { x: 414, y: 112, width: 430, height: 96 },
      {
        prompt: '请在此输入您的家族宣言，上限为36个字符',
        padding: '12,16,12,16',
        leading: 5,
        maxChars: 36,
      },
    ),
    words('家族名称', { x: 414, y: 230, fontSize: 26 }),
    ...field(
      'TextInput',
      'inputName',
      { x: 414, y: 266, width: 430, height: 52 },
      { prompt: '请输入家族名称（最多7字）', align: 'center', maxChars: 7 },
    ),
    button('btnCreate', '创建家族', 'yellow', { x: 629, y: 390, width: 200 }),
    words('消耗', { x: 552, y: 442 }),
    picture('imgIco', { ...MIDDLE, x: 626, y: 454, width: 40, height: 40 }),
    label('txCost', { x: 652, y: 442 }),
  ],
} as const satisfies ViewDescription;
