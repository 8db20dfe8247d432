/*
 * Lays out the screen for visiting another player, in three blocks. The left one shows the
 * player's card with the like mark, the way back and the friend button. The middle one holds the
 * two buttons to the neighbouring friends, built by one helper. The right one is a board with
 * three lines of news and a strip to show more. The blocks let touches through, so the plain
 * images that serve as buttons set mouseEnabled themselves.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { BRIGHT_ON_PAPER } from '../../commonUI/text';
import { iconButton } from '../iconButton';

/**
 * The size of the level and VIP badges. The numbers on them are placed by this size, so a change
 * here moves their centres.
 */
const badge = { width: 34, height: 34 } as const;
/**
 * Each label sets its own x and y after the spread, and those win. To be centred on a badge of 34,
 * a label of 18 starts 8 further right and down: the badge at 20, 104 has its number at 28, 112,
 * and the one at 98, 104 has it at 106, 112.
 */
const onBadge = { y: 87, width: 18, align: 'center', fontSize: 18, bold: true, color: '#ffffff' } as const;
/**
 * Has no width, so a heading is as wide as its text. The values beside it start at a fixed x, 252
 * and 232, and a longer heading would run into them.
 */
const heading = { fontSize: 20, color: '#8a5f3c' } as const;
/**
 * One line of the board. The shared text style is spread first, so the fields after it win where
 * both set the same one. There is no y here, as the three lines set 18, 46 and 74, which is 28
 * apart. The last one ends at 94, just above the strip at 100, so a fourth line would not fit.
 * Without word wrap a long text stays in its own line instead of running into the next. All three
 * start hidden and have to be made visible once they have something to show.
 */
const news = {
  ...BRIGHT_ON_PAPER,
  x: 22,
  width: 420,
  height: 20,
  wordWrap: false,
  valign: 'middle',
  visible: false,
} as const;

/**
 * The button to a friend's home. It shows the friend's head, and its skin points to the previous or the next friend.
 */
const wayTo = <const Box extends string, const Head extends string>(
  box: Box,
  head: Head,
  skin: string,
  x: number,
) =>
  ({
    type: 'Box',
    props: { var: box, x, width: 147, height: 127, mouseEnabled: true },
    child: [
      { type: 'Image', props: { skin, width: 147, height: 127 } },
      {
        type: 'Image',
        props: { var: head, skin: 'main/friendHome/jiazai122.png', x: 23, y: 4, width: 101, height: 99 },
      },
    ],
  }) as const;

/** The controls over another player's home. */
export const FriendHomeMainUIUI = {
  type: 'View',
  props: { width: 1334, height: 750, mouseThrough: true },
  child: [
    {
      type: 'Box',
      props: { var: 'mcLeftView', width: 480, height: 750, mouseThrough: true },
      child: [
        {
          type: 'Image',
          props: {
            skin: 'main/friendHome/card.png',
            x: 66,
            y: 12,
            width: 390,
            height: 118,
            sizeGrid: '26,26,26,26',
          },
        },
        { type: 'Image', props: { skin: 'main/headRing.png', x: 16, y: 12, width: 120, height: 120 } },
        { type: 'Image', props: { var: 'imgHead', x: 22, y: 18, width: 108, height: 108 } },
        { type: 'Image', props: { var: 'imgFrame', x: 5, y: 1, width: 141, height: 141 } },
        { type: 'Image', props: { skin: 'main/friendHome/level.png', x: 20, y: 104, ...badge } },
        { type: 'Label', props: { var: 'txtLevel', ...onBadge, x: 28, y: 112 } },
        { type: 'Image', props: { skin: 'main/friendHome/vip.png', x: 98, y: 104, ...badge } },
        { type: 'Label', props: { var: 'txtVipLvl', ...onBadge, x: 106, y: 112 } },
        {
          type: 'Image',
          props: {
            skin: 'main/friendHome/namePlate.png',
            x: 156,
            y: 22,
            width: 170,
            height: 40,
            sizeGrid: '0,20,0,20',
          },
        },
        {
          type: 'Label',
          props: {
            var: 'txtName',
            x: 166,
            y: 32,
            width: 149,
            height: 21,
            align: 'center',
            overflow: 'hidden',
            fontSize: 20,
            color: '#b94866',
          },
        },
        { type: 'Label', props: { ...heading, text: '爱心等级：', x: 156, y: 72 } },
        {
          type: 'Label',
          props: { var: 'txtLoveLvl', x: 252, y: 72, width: 57, fontSize: 20, bold: true },
        },
        { type: 'Label', props: { ...heading, text: '点赞数：', x: 156, y: 98 } },
        {
          type: 'Label',
          props: { var: 'txtLikeNum', x: 232, y: 98, width: 89, fontSize: 20, bold: true },
        },
        {
          type: 'Image',
          props: {
            var: 'mcLike',
            skin: 'main/friendHome/imgUnlike.png',
            x: 380,
            y: 50,
            width: 44,
            height: 45,
            mouseEnabled: true,
          },
        },
        {
          type: 'Image',
          props: {
            var: 'btnBack',
            skin: 'main/friendHome/btnBack.png',
            x: 12,
            y: 156,
            width: 85,
            height: 85,
            mouseEnabled: true,
          },
        },
        iconButton('btnFriend', 55, 296, {
          width: 85,
          height: 85,
          isScale: false,
          sysOpen: 5,
          redPoint: '1101',
        }),
      ],
    },
    {
      type: 'Box',
      props: {
        var: 'mcCenterView',
        x: 667,
        y: 616,
        width: 320,
        height: 127,
        anchorX: 0.5,
        mouseThrough: true,
      },
      child: [
        wayTo('mcPre', 'mcPreHead', 'main/friendHome/pre.png', 0),
        wayTo('mcNext', 'mcNextHead', 'main/friendHome/next.png', 173),
      ],
    },
    {
      type: 'Box',
      props: { var: 'mcRightView', x: 1334, y: 590, width: 475, height: 160, anchorX: 1, mouseThrough: true },
      child: [
        {
          type: 'Image',
          props: {
            var: 'imgBoard',
            skin: 'main/friendHome/board.png',
            width: 463,
            height: 152,
            sizeGrid: '26,26,26,26',
          },
        },
        { type: 'HTMLDivElement', props: { var: 'txtInfo_0', ...news, y: 18 } },
        { type: 'HTMLDivElement', props: { var: 'txtInfo_1', ...news, y: 46 } },
        { type: 'HTMLDivElement', props: { var: 'txtInfo_2', ...news, y: 74 } },
        {
          type: 'Image',
          props: {
            var: 'mcShowMoreInfo',
            skin: 'main/friendHome/more.png',
            y: 100,
            width: 463,
            height: 51,
            mouseEnabled: true,
          },
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
