/*
 * Describes a row of the list of applications, with the player's details on the left and the two
 * answers on the right. The letter V is fixed, and `txVip` holds only what follows it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { picture } from '../../commonUI/nodes';
import { INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

/**
 * Both pictures lie on the same spot, so the code that fills the row has to hide the one that
 * doesn't apply.
 */
const SEX = { x: 108, y: 34, width: 42, height: 42 };

/** A player who wants to join. */
export const ApplyItemUI = {
  type: 'View',
  props: { width: 666, height: 111 },
  child: [
    ground('paper', { y: 3, width: 666, height: 105 }),
    ground('lilac', { x: 18, y: 30, width: 76, height: 50 }),
    words('V', { x: 32, y: 44 }),
    label('txVip', { x: 50, y: 44, width: 30, align: 'center' }),
    picture('imgMan', { ...SEX, skin: 'family/man.png' }),
    picture('imgWoman', { ...SEX, skin: 'family/woman.png' }),
    label('txName', { x: 164, y: 24, fontSize: 26 }),
    label('txLv', { x: 164, y: 62, color: INK.soft }),
    button('agree', '同意', 'green', { x: 458, y: 57, width: 120, height: 60 }),
    button('deny', '拒绝', 'pink', { x: 588, y: 57, width: 120, height: 60 }),
  ],
} as const satisfies ViewDescription;
