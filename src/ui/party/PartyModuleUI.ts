/*
 * Lays out the party screen, with the host on the left, two large boards to hold or join a party
 * on the right, and a box for the player's own party below them. signBoard builds both boards, so
 * they differ only in name, picture, text and height on the screen. Its polygon limits the touch
 * area to the visible shape by cutting 24 off each corner of 420 by 190. The points are written
 * out, so a change of the board's size needs new ones.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground, screenHead } from '../commonUI/windowParts';

/** A board with cut corners. */
const signBoard = <const Name extends string>(name: Name, picture: string, text: string, y: number) =>
  ({
    type: 'Image',
    props: { var: name, skin: 'party/sign.png', sizeGrid: '40,40,40,40', x: 760, y, width: 420, height: 190 },
    child: [
      {
        type: 'Poly',
        props: { renderType: 'hit', points: '24,0,396,0,420,24,420,166,396,190,24,190,0,166,0,24' },
      },
      { type: 'Image', props: { skin: picture, x: 44, y: 36, width: 116, height: 116 } },
      words(text, { ...CENTRED, x: 170, width: 210, height: 186, fontSize: 40, bold: true }),
    ],
  }) as const;

/**
 * btnGo starts grey with the text for a party that has not begun. The boards and boxMy share x 760
 * and a width of 420.
 */
export const PartyModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'party/balloon.png', x: 96, y: 150, width: 130, height: 130 } },
    { type: 'Image', props: { skin: 'party/confetti.png', x: 540, y: 120, width: 130, height: 130 } },
    {
      type: 'Image',
      props: { var: 'imgNpc', skin: 'party/host.png', x: 210, y: 96, width: 360, height: 540 },
    },
    button('btnGo', '派对尚未开始', 'grey', { x: 390, y: 676, width: 260 }),
    signBoard('btnOpen', 'party/cake.png', '举办派对', 140),
    signBoard('btnJoin', 'party/teapot.png', '参加派对', 360),
    {
      type: 'Box',
      props: { var: 'boxMy', x: 760, y: 570 },
      child: [
        ground('cream', { width: 420, height: 160 }),
        label('txtName', { x: 28, y: 22, text: '花园茶会', fontSize: 26, bold: true }),
        label('txtTime', { x: 250, y: 26, text: '周六 20:00', color: INK.soft }),
        button('btnAdv', '宣传', 'yellow', { x: 114, y: 108 }),
        button('btnEdit', '前往布置', 'green', { x: 306, y: 108 }),
      ],
    },
    ...screenHead('派对', 'btnClose'),
  ],
} as const satisfies ViewDescription;
