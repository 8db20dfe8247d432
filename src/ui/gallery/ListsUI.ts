/*
 * Describes a gallery page of scrolling lists, a panel and empty boxes, together with the
 * descriptions of two repeated pieces. A list names its cell by a child with renderType render.
 * That child either points to another description through runtime, as the friends list does with
 * FriendRowUI, or holds the cell's parts inline, as the belt does. The boxes for the pages and the
 * arc have no children here, so they show nothing until code fills them.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/** A row that a list makes for each item in view. */
export const FriendRowUI = {
  type: 'Box',
  props: { width: 372, height: 52 },
  child: [
    { type: 'Rect', props: { var: 'ground', width: 372, height: 48, fillColor: '#fbe9c8' } },
    { type: 'Label', props: { var: 'txtName', x: 14, y: 14, fontSize: 20 } },
    { type: 'Rect', props: { name: 'btnWater', x: 290, y: 8, width: 70, height: 32, fillColor: '#8fd05a' } },
    { type: 'Label', props: { x: 305, y: 15, text: '浇水', fontSize: 18, color: '#ffffff' } },
  ],
} as const satisfies ViewDescription;

/** A card of the carousel and of the pages. */
export const FlowerCardUI = {
  type: 'Box',
  props: { width: 100, height: 100 },
  child: [
    {
      type: 'Circle',
      props: { x: 50, y: 50, radius: 48, fillColor: '#ffd0db', lineColor: '#ee7393', lineWidth: 3 },
    },
    {
      type: 'Label',
      props: { var: 'txtNumber', width: 100, height: 100, align: 'center', valign: 'middle', fontSize: 28 },
    },
  ],
} as const satisfies ViewDescription;

/**
 * Cell sizes and list sizes go together. A friend row is 52 high with a ground of 48, which leaves
 * a stripe of 4 between rows, and a list 320 high shows six whole rows (312) and part of a
 * seventh. The belt fits its two rows exactly: 63 + 6 + 63 = 132. Four of its columns need 4 * 90
 * + 3 * 6 = 378, so the fourth is cut slightly at a width of 372.
 */
export const ListsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('一千位朋友，十来个格子', 20, 20, 420, 420, [
      {
        type: 'List',
        props: {
          var: 'list',
          x: 24,
          y: 50,
          width: 372,
          height: 320,
          vScrollBarSkin: 'bar',
          selectEnable: true,
        },
        child: [{ type: 'Box', props: { renderType: 'render', runtime: FriendRowUI } }],
      },
      { type: 'Label', props: { var: 'txtList', x: 24, y: 384, fontSize: 17 } },
    ]),
    card('横着走的两行', 457, 20, 420, 200, [
      {
        type: 'List',
        props: { var: 'belt', x: 24, y: 50, width: 372, height: 132, repeatY: 2, spaceX: 6, spaceY: 6 },
        child: [
          {
            type: 'Box',
            props: { renderType: 'render', width: 90, height: 63 },
            child: [
              { type: 'Rect', props: { width: 90, height: 63, fillColor: '#c6ee8f' } },
              { type: 'Label', props: { name: 'txt', x: 10, y: 20, fontSize: 22 } },
            ],
          },
        ],
      },
    ]),
    card('面板里的东西可以拖', 457, 240, 420, 200, [
      {
        type: 'Panel',
        props: {
          var: 'field',
          x: 24,
          y: 50,
          width: 372,
          height: 132,
          vScrollBarSkin: 'bar',
          hScrollBarSkin: '',
        },
      },
    ]),
    card('翻页', 20, 460, 857, 200, [
      { type: 'Label', props: { var: 'txtPage', x: 760, y: 14, fontSize: 18 } },
      { type: 'Box', props: { var: 'boxPages', x: 24, y: 56 } },
    ]),
    card('圆弧列表', 894, 20, 420, 640, [
      { type: 'Box', props: { var: 'boxArc', x: 60, y: 50 } },
      { type: 'Label', props: { var: 'txtArc', x: 250, y: 600, fontSize: 18 } },
    ]),
  ],
} as const satisfies ViewDescription;
