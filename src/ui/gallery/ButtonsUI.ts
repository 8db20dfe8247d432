/*
 * Lays out a gallery page on buttons and input: plain, disabled and selected buttons, toggles, a
 * stretched skin, game buttons, tap areas, dragging, keys and the wheel. Cards hold the samples,
 * and those that respond or report carry a var for the code that drives the page. Samples without
 * a var, such as the disabled button, show a state that is fully set here. The second toggle
 * starts selected, so both of its looks are visible before anything is pressed.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { button } from './button';
import { card } from './card';

/**
 * Ten corners as x,y pairs, from 10 to 190 across and 9 to 181 down, so the star fits its 200 by
 * 200 box. The tap area and the drawn star both use it; with separate lists the two could drift
 * apart.
 */
const STAR = '100,9,125,70,190,75,140,117,156,181,100,146,44,181,60,117,10,75,75,70';

/**
 * A child with renderType 'hit' is not drawn but decides where its parent can be tapped: 5,5 lies
 * inside the star's box yet outside the star, so it misses. The ball repeats its radius 55 in both
 * circles, and the two must stay equal. In the last card btnUnder comes before the pink box and so
 * lies beneath it; mouseThrough on that box is what lets a tap reach the button, and moving the
 * button after it would defeat the sample. The red point of btnRed sits near the top right corner,
 * at 132 of 150.
 */
export const ButtonsUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('普通按钮：三种样子', 20, 20, 420, 310, [
      button('btnPlain', '按一下', 40, 66, 'blue'),
      {
        type: 'Button',
        props: {
          skin: 'parts/blue.png',
          x: 220,
          y: 66,
          label: '不能按',
          labelSize: 24,
          labelColors: '#ffffff',
          disabled: true,
        },
      },
      {
        type: 'Button',
        props: {
          skin: 'parts/blue.png',
          x: 40,
          y: 156,
          label: '选中了',
          labelSize: 24,
          labelColors: '#ffffff,#ffffff,#ffe99a',
          selected: true,
        },
      },
      { type: 'Label', props: { var: 'txtCount', x: 222, y: 176, fontSize: 20, text: '还没有按' } },
    ]),
    card('开关', 457, 20, 420, 146, [
      {
        type: 'Button',
        props: {
          var: 'btnToggle',
          skin: 'parts/tab.png',
          stateNum: 2,
          toggle: true,
          x: 40,
          y: 70,
          width: 140,
          height: 54,
          label: '关着',
          labelSize: 22,
          labelColors: '#8a5f3c,#8a5f3c,#8a4a12',
        },
      },
      {
        type: 'Button',
        props: {
          skin: 'parts/tab.png',
          stateNum: 2,
          toggle: true,
          selected: true,
          x: 220,
          y: 70,
          width: 140,
          height: 54,
          label: '开着',
          labelSize: 22,
          labelColors: '#8a5f3c,#8a5f3c,#8a4a12',
        },
      },
    ]),
    card('拉长的按钮', 457, 184, 420, 146, [
      {
        type: 'Button',
        props: {
          skin: 'parts/pink.png',
          stateNum: 1,
          x: 40,
          y: 58,
          width: 330,
          height: 60,
          sizeGrid: '0,30,0,30',
          label: '文字靠左，有边距',
          labelSize: 22,
          labelColors: '#ffffff,#ffe99a',
          labelAlign: 'left',
          labelPadding: '0,0,4,28',
        },
      },
    ]),
    card('游戏按钮：会缩小，有红点、锁和文字图', 894, 20, 420, 310, [
      {
        type: 'VelaButton',
        props: {
          skin: 'parts/yellow.png',
          stateNum: 3,
          x: 115,
          y: 100,
          fontSkin: 'parts/s_start.png',
          fontX: 42,
          fontY: 14,
          isScale: true,
          sound: 'normal',
        },
      },
      {
        type: 'VelaButton',
        props: {
          var: 'btnRed',
          skin: 'parts/greenRed.png',
          width: 150,
          height: 66,
          x: 300,
          y: 100,
          fontSkin: 'parts/s_claim.png',
          fontX: 42,
          fontY: 14,
          isScale: true,
          redX: 132,
          redY: -6,
        },
      },
      { type: 'VelaButton', props: { skin: 'parts/close.png', x: 70, y: 220, isScale: true } },
      {
        type: 'VelaButton',
        props: {
          var: 'btnLocked',
          skin: 'parts/greenWide.png',
          x: 240,
          y: 220,
          width: 220,
          height: 66,
          sysOpen: 1,
          sizeGrid: '0,30,0,30',
        },
      },
    ]),
    card('点击区域：图形说了算', 20, 350, 420, 310, [
      {
        type: 'Box',
        props: { var: 'star', x: 40, y: 60, width: 200, height: 200 },
        child: [
          { type: 'Poly', props: { renderType: 'hit', points: STAR } },
          {
            type: 'Poly',
            props: {
              var: 'starShape',
              points: STAR,
              fillColor: '#ffe99a',
              lineColor: '#b56c14',
              lineWidth: 3,
            },
          },
        ],
      },
      {
        type: 'Box',
        props: { var: 'ball', x: 270, y: 90, width: 120, height: 120 },
        child: [
          { type: 'Circle', props: { renderType: 'hit', x: 60, y: 60, radius: 55 } },
          {
            type: 'Circle',
            props: {
              var: 'ballShape',
              x: 60,
              y: 60,
              radius: 55,
              fillColor: '#c9eefc',
              lineColor: '#33789f',
              lineWidth: 3,
            },
          },
        ],
      },
    ]),
    card('拖一拖：几根手指都行', 457, 350, 420, 310, [
      { type: 'Image', props: { var: 'drag1', skin: 'parts/tulip.png', x: 60, y: 80 } },
      { type: 'Image', props: { var: 'drag2', skin: 'parts/rose.png', x: 170, y: 140 } },
      { type: 'Image', props: { var: 'drag3', skin: 'parts/clover.png', x: 280, y: 80 } },
    ]),
    card('键盘、滚轮、穿透', 894, 350, 420, 310, [
      { type: 'Label', props: { var: 'txtKey', x: 30, y: 66, fontSize: 22, text: '按任意键' } },
      { type: 'Label', props: { var: 'txtWheel', x: 30, y: 106, fontSize: 22, text: '在这里滚一滚' } },
      button('btnUnder', '点得到', 120, 180, 'blue'),
      {
        type: 'Box',
        props: { x: 60, y: 150, width: 300, height: 130, mouseThrough: true },
        child: [{ type: 'Rect', props: { width: 300, height: 130, fillColor: '#ff9db5', alpha: 0.3 } }],
      },
    ]),
  ],
} as const satisfies ViewDescription;
