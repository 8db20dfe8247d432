/*
 * Describes the left half of the members' tab, which MemberPanelUI mounts through the runtime of
 * its `detail` box. The upper part shows the selected member over the glade, the lower part the
 * family's name and declaration. btnExpel and btnDissolve have the same place and size, so the
 * code that drives the panel has to show one at a time. The limit of 36 characters in inputMini
 * has to agree with the one in CreateFamilyUI.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';
import { badge, field } from '../parts';

/**
 * Spread ahead of x and y, so each button that uses it keeps its own position.
 */
const SMALL = { width: 100, height: 50 };

/** The selected member, and the family's name and declaration. */
export const DetailPanelUI = {
  type: 'View',
  props: { width: 338, height: 542 },
  child: [
    ground('glade', { width: 338, height: 303 }),
    { type: 'Panel', props: { var: 'sp', y: 4, width: 338, height: 295 } },
    ...badge('imgBoard', 48, 48, 72),
    button('btnAppoint', '任命', 'blue', { ...SMALL, x: 280, y: 214 }),
    button('btnExpel', '开除', 'pink', { ...SMALL, x: 280, y: 268 }),
    button('btnDissolve', '解散', 'pink', { ...SMALL, x: 280, y: 268 }),
    ground('cream', { y: 308, width: 338, height: 48 }),
    label('txMemberName', { ...CENTRED, y: 308, width: 338, height: 48 }),
    words('名称', { x: 10, y: 368, color: INK.soft }),
    label('txFamilyName', { x: 76, y: 368 }),
    words('宣言', { x: 10, y: 410, color: INK.soft }),
    button('btnChange', '编辑', 'yellow', { ...SMALL, x: 288, y: 420 }),
    ...field(
      'TextArea',
      'inputMini',
      { y: 448, width: 338, height: 94 },
      { padding: '10,14,10,14', leading: 5, maxChars: 36 },
    ),
  ],
} as const satisfies ViewDescription;
