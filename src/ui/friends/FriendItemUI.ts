/*
 * Lays out one row of a friend list: head, names and profile values at the left, and at the right
 * a stack of five boxes of buttons. The boxes share one place and start hidden, so the code that
 * fills a row has to show the one its list needs. Action buttons carry the same text as var and
 * name, which serves both direct access and taps found by name. The extra visit buttons have a
 * name but no var, because boxList already holds the var btnVisit.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from '../commonUI/controls';
import { picture } from '../commonUI/nodes';
import { INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** The x where the buttons of a row begin. */
const BUTTONS_X = 668;

/**
 * Gives the props shared by the image buttons. Places 0, 1 and 2 stand at x 48, 146 and 244, so
 * buttons 84 wide leave 14 between them; place 3 would be at 342, outside the 300 wide box. A box
 * with two buttons uses places 1 and 2, which keeps them at the right. When actionButton gets no
 * sound it passes undefined, and the default 'normal' still applies.
 */
const round = (skin: string, place: number, sound = 'normal') =>
  ({
    skin: `friends/${skin}.png`,
    x: 48 + place * 98,
    y: 54,
    width: 84,
    height: 88,
    isScale: true,
    sound,
  }) as const;

/** A button for an action on the row's player, in one of three places. */
const actionButton = <const Name extends string>(name: Name, skin: string, place: number, sound?: string) =>
  ({ type: 'VelaButton', props: { ...round(skin, place, sound), var: name, name } }) as const;

/** Another button that visits the player's home. Taps find it by its name, which is the same as that of `btnVisit`. */
const visitToo = (place: number) =>
  ({ type: 'VelaButton', props: { ...round('visit', place), name: 'btnVisit' } }) as const;

/**
 * Spread into all five boxes, which differ in var and children alone. It ends at 668 + 300 = 968,
 * inside the 976 wide row. mouseThrough lets a tap between the buttons pass to what lies beneath.
 */
const box = { x: BUTTONS_X, width: 300, height: 111, mouseThrough: true, visible: false } as const;

/** One of the values in a player's profile. */
const virtue = <const Name extends string>(name: Name, skin: string, text: string, x: number, y: number) =>
  [
    { type: 'Image', props: { skin: `friends/${skin}.png`, x, y, width: 32, height: 32 } },
    words(text, { x: x + 38, y: y + 6, fontSize: 19, color: INK.soft }),
    label(name, { x: x + 80, y: y + 5, fontSize: 21, color: '#b94866' }),
  ] as const;

/** A player in one of the lists. Each list shows another of the boxes at the right. */
export const FriendItemUI = {
  type: 'View',
  props: { width: 976, height: 111 },
  child: [
    ground('paper', { width: 976, height: 111 }),
    { type: 'Image', props: { skin: 'friends/headPlate.png', x: 14, y: 7, width: 94, height: 94 } },
    picture('imgHead', { name: 'imgHead', x: 19, y: 10, width: 84, height: 84, mouseEnabled: true }),
    picture('vipBg', { skin: 'friends/vip.png', x: 66, y: 76, width: 52, height: 28 }),
    {
      type: 'FontClip',
      props: {
        var: 'vipLevel',
        skin: 'friends/vipDigits.png',
        sheet: '0123456789',
        x: 88,
        y: 79,
        width: 28,
        height: 22,
        align: 'center',
        spaceX: -3,
      },
    },
    picture('imgWoman', { skin: 'friends/woman.png', x: 126, y: 13, width: 30, height: 30 }),
    picture('imgMan', { skin: 'friends/man.png', x: 126, y: 13, width: 30, height: 30 }),
    label('txName', { x: 162, y: 14, width: 196, overflow: 'hidden', fontSize: 26, color: '#b94866' }),
    label('txLev', { x: 128, y: 50, fontSize: 21, color: '#b56c14' }),
    words('家族：', { x: 128, y: 77, fontSize: 19, color: INK.soft }),
    label('txFamily', { x: 182, y: 77, width: 176, overflow: 'hidden', fontSize: 19 }),
    ...virtue('txtLoveNum', 'love', '爱心', 368, 16),
    ...virtue('txtWisdomNum', 'wisdom', '智慧', 368, 58),
    ...virtue('txtBeautyNum', 'beauty', '美丽', 512, 16),
    ...virtue('txtFriendShip', 'friendShip', '友情', 512, 58),
    {
      type: 'Box',
      props: { ...box, var: 'boxDelete' },
      child: [
        label('txLine', { y: 40, width: 100, align: 'center', fontSize: 24 }),
        button('btnDelete', '删除', 'pink', { name: 'btnDelete', x: 206, y: 54, width: 150 }),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxList' },
      child: [
        actionButton('btnGive', 'icon_zengsongtili', 0),
        actionButton('btnChat', 'chat', 1),
        actionButton('btnVisit', 'visit', 2),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxAdd' },
      child: [visitToo(1), actionButton('btnAdd', 'add', 2)],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxApply' },
      child: [
        visitToo(0),
        actionButton('btnRej', 'refuse', 1, 'error'),
        actionButton('btnAgree', 'agree', 2, 'sure'),
      ],
    },
    {
      type: 'Box',
      props: { ...box, var: 'boxBlackList' },
      child: [button('btnCancelBlock', '移出黑名单', 'blue', { name: 'btnCancelBlock', x: 190, y: 54 })],
    },
  ],
} as const satisfies ViewDescription;
