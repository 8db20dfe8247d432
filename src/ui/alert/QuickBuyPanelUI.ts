/*
 * Lays out the window for buying an item: its picture, name and owned amount on a card to the
 * left, and the price, quantity and total in rows to the right. The fields with a `var` hold no
 * values here, so the code that uses the window must fill them and keep the total in step with the
 * quantity. The constants shared by the rows keep their columns aligned.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { board, closeButton } from '../commonUI/windowParts';

/**
 * The background of the quantity field. The grid keeps 20 at the top and bottom and 26 at the
 * sides unstretched, so a height of 52 leaves 12 to stretch.
 */
const well = { skin: 'alert/well.png', height: 52, sizeGrid: '20,26,20,26' } as const;
/**
 * Right-aligned, so that the headings end on one line: 296 + 80 = 376, which is 16 before the
 * coins at 392.
 */
const heading = { width: 80, align: 'right', fontSize: 24 } as const;
/**
 * One size for the coin of the price and that of the total. Both start at 392 and end at 432, 8
 * before their amounts at 440.
 */
const coin = { width: 40, height: 40 } as const;

/**
 * `imgBg`, `ico` and `imgSuit` share the middle of the card, 38 + 240 / 2 = 158. `imgSuit` is a
 * taller picture for the same spot and starts hidden, so code that shows it has to hide `ico`, or
 * both are seen. The quantity takes digits only, six at most, so 999999 is the largest entry. That
 * filter still lets through an empty field and 0, and knows nothing of a purchase limit. The input
 * comes after its background because later children are drawn on top.
 */
export const QuickBuyPanelUI = {
  type: 'View',
  props: { width: 800, height: 510 },
  child: [
    ...board('alert/titleBuy.png', 260),
    {
      type: 'Image',
      props: { skin: 'alert/card.png', x: 38, y: 62, width: 240, height: 316, sizeGrid: '26,26,26,26' },
    },
    { type: 'Image', props: { var: 'imgBg', x: 83, y: 84, width: 150, height: 150 } },
    {
      type: 'Image',
      props: { var: 'ico', x: 158, y: 159, width: 120, height: 120, anchorX: 0.5, anchorY: 0.5 },
    },
    {
      type: 'Image',
      props: {
        var: 'imgSuit',
        x: 158,
        y: 166,
        width: 134,
        height: 201,
        anchorX: 0.5,
        anchorY: 0.5,
        visible: false,
      },
    },
    {
      type: 'Label',
      props: {
        var: 'txtName',
        x: 50,
        y: 266,
        width: 216,
        height: 60,
        align: 'center',
        valign: 'middle',
        wordWrap: true,
        fontSize: 25,
        color: '#b94866',
      },
    },
    {
      type: 'Label',
      props: { var: 'txtHave', x: 50, y: 334, width: 216, align: 'center', fontSize: 22, color: '#8a5f3c' },
    },
    {
      type: 'Label',
      props: {
        var: 'txtIntro',
        x: 306,
        y: 64,
        width: 450,
        height: 96,
        valign: 'middle',
        wordWrap: true,
        overflow: 'hidden',
        fontSize: 23,
        leading: 8,
      },
    },
    { type: 'Image', props: { skin: 'alert/line.png', x: 306, y: 168, width: 450, height: 6 } },
    { type: 'Label', props: { ...heading, x: 296, y: 196, text: '单价' } },
    { type: 'Image', props: { var: 'imgToken', ...coin, x: 392, y: 188 } },
    { type: 'Label', props: { var: 'txtPrice', x: 440, y: 195, fontSize: 26, bold: true } },
    {
      type: 'Label',
      props: {
        var: 'txtLimit',
        x: 540,
        y: 197,
        width: 216,
        align: 'right',
        fontSize: 21,
        color: '#b56c14',
      },
    },
    { type: 'Label', props: { ...heading, x: 296, y: 258, text: '数量' } },
    { type: 'VelaButton', props: { var: 'btnReduce', skin: 'alert/btn_reduce.png', x: 420, y: 272 } },
    { type: 'Image', props: { ...well, x: 454, y: 246, width: 150 } },
    {
      type: 'TextInput',
      props: {
        var: 'txtNum',
        type: 'number',
        x: 462,
        y: 250,
        width: 134,
        height: 42,
        align: 'center',
        fontSize: 27,
        bold: true,
        restrict: '0-9',
        maxChars: 6,
        color: '#6b4432',
      },
    },
    { type: 'VelaButton', props: { var: 'btnAdd', skin: 'alert/btn_add.png', x: 638, y: 272 } },
    textButton('btnMax', 'commonBtn/btn_l_y.png', 'alert/max.png', {
      x: 714,
      y: 272,
      width: 84,
      height: 54,
      fontX: 13,
      fontY: 11,
    }),
    { type: 'Label', props: { ...heading, x: 296, y: 328, text: '合计' } },
    { type: 'Image', props: { var: 'imgTotal', ...coin, x: 392, y: 320 } },
    { type: 'Label', props: { var: 'txtTotal', x: 440, y: 326, fontSize: 30, bold: true } },
    textButton('btnCancel', 'commonBtn/btn_l_p.png', 'alert/cancel.png', { x: 275, y: 434 }),
    textButton('btnSure', 'commonBtn/btn_l_green.png', 'alert/sure.png', { x: 525, y: 434 }),
    closeButton,
  ],
} as const satisfies ViewDescription;
