/*
 * Lays out the tip that opens for another player, with a figure on a card, four lines of text and
 * a row of five picture buttons. The root takes the mouse itself, so taps on the tip stay with it.
 * boxPerson has no size and serves as a point on the middle line of the card, at 20 + 65 = 85,
 * from which a figure is placed.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';

/**
 * place counts from 0, left to right.
 */
const button = <const Name extends string>(name: Name, skin: string, place: number) => {
  // The step of 82 is a button of 76 and a gap of 6. x and y mean the middle of a button: place 4
  // gives 38 + 328 = 366, whose right edge is 404, the width of boxButtons. A sixth button needs a
  // wider box.
  const props = { skin, x: 38 + place * 82, y: 42, width: 76, height: 84, sound: 'sure', isScale: true };
  // The name is added here, under "as const", so that var keeps its literal type.
  return { type: 'VelaButton', props: { ...props, var: name } } as const;
};

/** Information about another player, with buttons for chat, friendship and the like. */
export const UserInfoTipUI = {
  type: 'Box',
  props: { width: 440, height: 318, mouseEnabled: true },
  child: [
    {
      type: 'Image',
      props: { skin: 'person/tip.png', width: 440, height: 318, sizeGrid: '30,30,30,30' },
    },
    { type: 'Image', props: { skin: 'person/card.png', x: 20, y: 20, width: 130, height: 178 } },
    { type: 'Box', props: { var: 'boxPerson', x: 85, y: 106, width: 0, height: 0 } },
    {
      type: 'Label',
      props: {
        var: 'txtName',
        x: 168,
        y: 30,
        width: 250,
        overflow: 'hidden',
        fontSize: 28,
        color: '#b94866',
      },
    },
    { type: 'Label', props: { var: 'txtLevel', x: 168, y: 78, fontSize: 23, color: '#b56c14', bold: true } },
    { type: 'Label', props: { var: 'txtFamily', x: 168, y: 118, fontSize: 21, color: '#6b4432' } },
    { type: 'Label', props: { var: 'txtId', x: 168, y: 154, fontSize: 21, color: '#8a5f3c' } },
    {
      type: 'Box',
      props: { var: 'boxButtons', centerX: 0, y: 212, width: 404, height: 84 },
      child: [
        button('btnInfo', 'person/info.png', 0),
        button('btnChat', 'person/chat.png', 1),
        button('btnAddFriend', 'person/addFriend.png', 2),
        button('btnBlock', 'person/block.png', 3),
        button('btnInvite', 'person/invite.png', 4),
      ],
    },
  ],
} as const satisfies ViewDescription;
