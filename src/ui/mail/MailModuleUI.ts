/*
 * Lays out the mail window: two tabs on the left, the lists on the right, and the buttons for all
 * mails below. The two lists take the same place and draw their rows from MainItemUI and
 * LetterItemUI. The picture for an empty box comes after the lists, so it is drawn over them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, popupWindow } from '../commonUI/windowParts';
import { LetterItemUI } from './item/LetterItemUI';
import { MainItemUI } from './item/MainItemUI';

/**
 * Shared by both lists, so they cover each other exactly. The width must match the 850 of the row
 * views. A row takes 96 + 12 = 108, so 486 shows four rows and half of the fifth.
 */
const LIST = { x: 186, y: 70, width: 850, height: 486, repeatX: 1, spaceY: 12, vScrollBarSkin: '' } as const;
/**
 * Has no y, as each tab sets its own: 70 and 150, which leaves 12 between them.
 */
const TAB = { x: 36, width: 132, height: 68 } as const;

/**
 * Neither list starts hidden here, so the code that uses the window has to choose which one is
 * seen.
 */
export const MailModuleUI = {
  type: 'View',
  props: { width: 1086, height: 681 },
  child: [
    ...popupWindow('邮件'),
    ground('inset', { x: 174, y: 58, width: 874, height: 510 }),
    {
      type: 'Image',
      props: { ...TAB, var: 'tab1', skin: 'mail/yeqian5.png', y: 70 },
      child: [
        words('邮件', { ...CENTRED, width: TAB.width, height: 62, fontSize: 26, bold: true }),
        { type: 'VelaButton', props: { x: 122, y: 8, width: 26, height: 26, redPoint: '4501,4502' } },
      ],
    },
    {
      // Hidden, as there are no parties yet to be invited to.
      type: 'Image',
      props: { ...TAB, var: 'tab2', skin: 'mail/yeqian6.png', y: 150, visible: false },
      child: [
        words('邀请函', { ...CENTRED, width: TAB.width, height: 62, fontSize: 26, bold: true }),
        { type: 'VelaButton', props: { x: 122, y: 8, width: 26, height: 26, redPoint: '4503' } },
      ],
    },
    { type: 'Image', props: { skin: 'mail/dove.png', x: 52, y: 400, width: 100, height: 100 } },
    ground('paper', { x: 40, y: 510, width: 124, height: 56 }),
    label('txCount', { ...CENTRED, x: 40, y: 510, width: 124, height: 52, fontSize: 24 }),
    {
      type: 'List',
      props: { ...LIST, var: 'mailList' },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: MainItemUI } }],
    },
    {
      type: 'List',
      props: { ...LIST, var: 'letterList' },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: LetterItemUI } }],
    },
    {
      type: 'Image',
      props: { var: 'imgNoMail', skin: 'mail/empty.png', x: 521, y: 190, width: 180, height: 180 },
      child: [
        words('信箱空空的，过些时候再来看看吧', {
          ...CENTRED,
          x: -160,
          y: 196,
          width: 500,
          fontSize: 24,
          color: INK.soft,
        }),
      ],
    },
    // The player may have just tapped the button of a mail where the first of these is.
    button('btnTotalGet', '一键领取', 'yellow', { x: 480, y: 612 }),
    button('btnTotalDelete', '一键删除', 'pink', { x: 742, y: 612 }),
  ],
} as const satisfies ViewDescription;
