/*
 * Lays out the window for advertising a party: the announcement above, two cards to choose the
 * audience, and the price beside the send button.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../../commonUI/controls';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground, popupWindow } from '../../commonUI/windowParts';

/**
 * As wide as the window, so each line is centred in it. The sentence with the wide gap relies on
 * this: txtTime is centred over the gap, and a much longer time would run into the words.
 */
const LINE = { ...CENTRED, width: 800 } as const;

/**
 * Takes only the props of ground and adds var and children of its own. The card and its radio mark
 * have separate names, so the mark can change while the card takes the tap. clipY 2 cuts the
 * mark's picture into two frames, one above the other. The cards at 50 and 410 span 50 to 750,
 * like the rose ground.
 */
const choice = <const Card extends string, const Mark extends string>(
  card: Card,
  mark: Mark,
  text: string,
  x: number,
) =>
  ({
    type: 'Image',
    props: { ...ground('paper', { x, y: 366, width: 340, height: 96 }).props, var: card },
    child: [
      {
        type: 'Clip',
        props: { var: mark, skin: 'party/radio.png', clipY: 2, x: 56, y: 24, width: 44, height: 44 },
      },
      words(text, { x: 122, y: 31, fontSize: 28 }),
    ],
  }) as const;

/** Its texts are samples. */
export const AdvPanelUI = {
  type: 'View',
  props: { width: 800, height: 600 },
  child: [
    ...popupWindow('宣传派对'),
    ground('rose', { x: 50, y: 64, width: 700, height: 286 }),
    label('txtname', { ...LINE, y: 96, text: '花园茶会', fontSize: 36, bold: true }),
    words('将在                  举行', { ...LINE, y: 164, fontSize: 28 }),
    label('txtTime', { ...LINE, y: 166, text: '20:00', fontSize: 26, color: INK.bad }),
    words('我们的Slogen：', { ...LINE, y: 232, color: INK.soft }),
    label('txtSlogen', { ...LINE, y: 274, text: '带上一朵花，来换一杯茶', fontSize: 28 }),
    choice('imgFriend', 'clip_0', '好友宣传', 50),
    choice('imgSrv', 'clip_1', '全服宣传', 410),
    label('txtPrice', { x: 170, y: 506, width: 190, align: 'right', text: '100 仙豆', fontSize: 26 }),
    button('btnSend', '发送', 'yellow', { x: 480, y: 522 }),
  ],
} as const satisfies ViewDescription;
