/*
 * Describes a plain login screen in two layers. The first has a field for a numeric account, a
 * list of gateways and a button to enter. The second, boxSrvList, starts hidden, covers the whole
 * view with a half-transparent shade and offers a list of servers with a button of its own. It is
 * the last child, so it lies above the first layer once it is shown.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { field } from '../login2/field';

/**
 * The template for the rows of both lists, so a change here shows in the gateways and the servers
 * alike. It is as wide as the lists, 300. At 48 high, six rows fit into the 298 of listGate (288)
 * and nine into the 440 of serverList (432).
 */
const row = {
  type: 'Box',
  props: { renderType: 'render', width: 300, height: 48 },
  child: [
    {
      type: 'Label',
      props: { var: 'txt', width: 300, height: 48, align: 'center', valign: 'middle', fontSize: 26 },
    },
  ],
} as const;

/**
 * Only the words of a button. The names btnEnterGame and btnSure belong to the Boxes around it,
 * which have the same size of 300 by 60, so the label itself needs no var and can serve both.
 */
const enter = {
  type: 'Label',
  props: {
    width: 300,
    height: 60,
    align: 'center',
    valign: 'middle',
    fontSize: 30,
    color: '#b94866',
    text: '点击进入游戏',
  },
} as const;

/** Where developers choose a gateway and a server of the internal network. */
export const LoginUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    { type: 'Image', props: { skin: 'res/bg/module/bg3.png', centerX: 0, centerY: 0, flanked: true } },
    { type: 'Image', props: { skin: 'login2/LOGO.png', right: 20, y: 20, scaleX: 0.7, scaleY: 0.7 } },
    {
      type: 'Image',
      props: { skin: 'login2/card.png', x: 437, y: 190, width: 460, height: 500, sizeGrid: '40,40,40,40' },
    },
    {
      type: 'Box',
      props: { var: 'boxId', x: 437, y: 226, width: 460, height: 50 },
      child: [
        ...field(
          'txtId',
          '账号：',
          { x: 30, y: 0, labelWidth: 90, width: 280 },
          { restrict: '0-9', maxChars: 9, prompt: '请输入账号' },
        ),
      ],
    },
    {
      type: 'List',
      props: {
        var: 'listGate',
        x: 517,
        y: 300,
        width: 300,
        height: 298,
        repeatX: 1,
        selectEnable: true,
        vScrollBarSkin: '',
      },
      child: [row],
    },
    {
      type: 'Box',
      props: { var: 'btnEnterGame', x: 517, y: 612, width: 300, height: 60 },
      child: [enter],
    },
    { type: 'Label', props: { var: 'txVersion', right: 16, bottom: 14, fontSize: 16 } },
    {
      type: 'Box',
      props: { var: 'boxSrvList', left: 0, right: 0, top: 0, bottom: 0, mouseEnabled: true, visible: false },
      child: [
        { type: 'Rect', props: { left: 0, right: 0, top: 0, bottom: 0, fillColor: '#000000', alpha: 0.5 } },
        {
          type: 'Image',
          props: {
            skin: 'login2/card.png',
            centerX: 0,
            y: 110,
            width: 460,
            height: 590,
            sizeGrid: '40,40,40,40',
          },
        },
        {
          type: 'List',
          props: {
            var: 'serverList',
            centerX: 0,
            y: 146,
            width: 300,
            height: 440,
            repeatX: 1,
            selectEnable: true,
            vScrollBarSkin: '',
          },
          child: [row],
        },
        {
          type: 'Box',
          props: { var: 'btnSure', centerX: 0, y: 606, width: 300, height: 60 },
          child: [enter],
        },
      ],
    },
  ],
} as const satisfies ViewDescription;
