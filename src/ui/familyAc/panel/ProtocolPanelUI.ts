/*
 * Shows the founding rules as one wrapped text on a titled sheet, with a button to accept and one
 * to refuse.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { words } from '../../commonUI/text';
import { ground, titledPaper } from '../../commonUI/windowParts';

/**
 * Joined with line breaks, one term to a line. At size 24 the width of 744 holds 31 full-width
 * characters, and the longest term has 27. Two more lines would run past the inset.
 */
const TERMS = [
  '一、创建家族的花园主人将成为族长，负责照看每一位族员。',
  '二、家族的名称与宣言人人可见，请使用友善、文明的文字。',
  '三、家族名称创建后不能更改，创建所用的神叶不予退还。',
  '四、族长离开家族之前，需要先把族长之位交给其他族员。',
  '五、家族只剩族长一人时可以解散，所有建筑将随之清除。',
  '六、愿大家互相帮助，让生命之树枝繁叶茂。',
];

/** The rules that a founder has to accept. */
export const ProtocolPanelUI = {
  type: 'Dialog',
  props: { width: 900, height: 570 },
  child: [
    ...titledPaper('家族公约'),
    ground('inset', { x: 48, y: 70, width: 804, height: 370 }),
    words(TERMS.join('\n'), { x: 80, y: 112, width: 744, fontSize: 24, leading: 24, wordWrap: true }),
    button('btnAgree', '同意', 'green', { x: 290, y: 496, width: 266 }),
    button('btnClose', '拒绝', 'pink', { x: 610, y: 496, width: 266 }),
  ],
} as const satisfies ViewDescription;
