/*
 * Describes the login screen as a fixed background with a set of layers over it. The layers for
 * loading, starting, signing in, the second form and the choice of server all start hidden, so at
 * first only the scenery, the logo, the version texts and the notice button can be seen. Whatever
 * drives the screen must show the layer it needs and hide the one before. boxSign and boxInsterior
 * take the same place and would cover each other. The loading bar, imgPro, starts with width 0 and
 * has room for 1099 - 2 * 8 = 1083.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { outlined } from '../commonUI/text';
import { textButton } from '../commonUI/textButton';
import { field } from './field';

/**
 * The column for the fields of both forms; each field adds only its own y. With the gap of 10 that
 * field() puts after the label, the input starts at 50 + 150 + 10 = 210 and ends at 510. That
 * leaves 50 free on the right of the 560 wide card, as much as on the left.
 */
const PLACE = { x: 50, labelWidth: 150, width: 300 } as const;
/**
 * Both forms take the same account number, at most nine digits, so the limits are kept together.
 * The age field has limits of its own, three digits, and starts with 18 filled in.
 */
const ACCOUNT = { restrict: '0-9', maxChars: 9, prompt: '请输入账号...' } as const;
/**
 * The look that the buttons of the forms share; each one adds its own place. At 170 wide and 110
 * to either side of the middle, the two buttons of boxSign leave 2 * (110 - 85) = 50 between them,
 * so a width of 220 would make them touch.
 */
const button = { width: 170, height: 66, fontX: 26, fontY: 12, sound: 'sure' } as const;

/**
 * The background of both forms. It is held to all four sides, so it takes the size of the Box it
 * is put in. It has to be the first child, because later children are drawn over earlier ones and
 * it would otherwise hide the fields.
 */
const card = {
  type: 'Image',
  props: { skin: 'login2/card.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '40,40,40,40' },
} as const;

/** A picture that asks the player to tap the screen. */
const invitation = (name: string) =>
  ({
    type: 'Box',
    props: { name, centerX: 0, bottom: 96, width: 560, height: 52 },
    child: [
      { type: 'Image', props: { skin: 'login2/strip.png', width: 560, height: 52 } },
      {
        type: 'Label',
        props: {
          width: 560,
          height: 52,
          align: 'center',
          valign: 'middle',
          ...outlined('pink', 30),
          text: '点击画面开始',
        },
      },
    ],
  }) as const;

/** Health advice for players, at the bottom of the screen. */
const wishes = [
  { type: 'Image', props: { skin: 'login2/idnum.png', centerX: 0, bottom: 46, width: 700, height: 24 } },
  { type: 'Image', props: { skin: 'login2/idnum2.png', centerX: 0, bottom: 18, width: 700, height: 24 } },
] as const;

/**
 * Stretches a layer over the whole view, so the bottom distances inside it count from the lower
 * edge of the screen: 96 for the invitation, 46 and 18 for the two lines of advice. boxStart and
 * boxServer both use it, and both hold an invitation called txTips. That is set as name and not as
 * var, since it does not stand for one single picture in the view. A search for it should start
 * from the layer that is meant.
 */
const wholeScreen = { left: 0, right: 0, top: 0, bottom: 0, visible: false } as const;

/** The first screen of the game. It is as wide as the stage. */
export const LoginModuleUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    // On narrower screens, these extend the sky and the meadow.
    { type: 'Rect', props: { x: -200, right: -200, y: -500, height: 501, fillColor: '#9fd8f5' } },
    { type: 'Rect', props: { x: -200, right: -200, y: 749, height: 500, fillColor: '#8ccf5f' } },
    { type: 'SkeletonPlayer', props: { var: 'ani', centerX: 0, centerY: 0 } },
    {
      type: 'Image',
      props: { var: 'imgLogo', skin: 'login2/LOGO.png', centerX: 0, y: 24, scaleX: 0.9, scaleY: 0.9 },
    },

    {
      type: 'Box',
      props: { var: 'boxLoad', centerX: 0, bottom: 40, width: 1099, height: 90, visible: false },
      child: [
        {
          type: 'Label',
          props: {
            var: 'txTip',
            width: 1099,
            align: 'center',
            fontSize: 24,
            color: '#ffffff',
            stroke: 5,
            strokeColor: '#4c8a3a',
          },
        },
        {
          type: 'Image',
          props: { skin: 'login2/barBack.png', y: 46, width: 1099, height: 34, sizeGrid: '0,17,0,17' },
        },
        {
          type: 'Image',
          props: {
            var: 'imgPro',
            skin: 'login2/bar.png',
            x: 8,
            y: 53,
            width: 0,
            height: 20,
            sizeGrid: '0,10,0,10',
          },
        },
        {
          type: 'Label',
          props: {
            var: 'txPro',
            y: 46,
            width: 1099,
            height: 34,
            align: 'center',
            valign: 'middle',
            fontSize: 21,
            bold: true,
            color: '#6b4432',
          },
        },
      ],
    },

    {
      type: 'Box',
      props: { ...wholeScreen, var: 'boxStart' },
      child: [
        invitation('txTips'),
        ...wishes,
        {
          type: 'VelaButton',
          props: {
            var: 'btnChange',
            skin: 'login2/btnChange.png',
            right: 22,
            bottom: 146,
            width: 84,
            height: 84,
            isScale: true,
            sound: 'normal',
          },
        },
      ],
    },

    {
      type: 'Box',
      props: { var: 'boxSign', centerX: 0, y: 380, width: 560, height: 290, visible: false },
      child: [
        card,
        ...field('inputZh', 'Velmora号：', { ...PLACE, y: 42 }, ACCOUNT),
        ...field('inputPw', '密码：', { ...PLACE, y: 110 }, { type: 'password', prompt: '请输入密码...' }),
        textButton('btnRegister', 'commonBtn/btn_l_y.png', 'login2/register.png', {
          ...button,
          centerX: -110,
          bottom: 34,
        }),
        textButton('btnLogin', 'commonBtn/btn_l_green.png', 'login2/login.png', {
          ...button,
          centerX: 110,
          bottom: 34,
        }),
      ],
    },

    {
      type: 'Box',
      props: { var: 'boxInsterior', centerX: 0, y: 380, width: 560, height: 290, visible: false },
      child: [
        card,
        ...field('inputInZh', 'Velmora号：', { ...PLACE, y: 42 }, ACCOUNT),
        ...field(
          'inputAge',
          '年龄：',
          { ...PLACE, y: 110 },
          { restrict: '0-9', maxChars: 3, prompt: '请输入年龄...', text: '18' },
        ),
        textButton('btnInLogin', 'commonBtn/btn_l_green.png', 'login2/login.png', {
          ...button,
          centerX: 0,
          bottom: 34,
        }),
      ],
    },

    {
      type: 'Box',
      props: { ...wholeScreen, var: 'boxServer' },
      child: [
        {
          type: 'Box',
          props: { var: 'imgServer', centerX: 0, bottom: 166, width: 470, height: 66 },
          child: [
            {
              type: 'Image',
              props: { skin: 'login2/server.png', width: 470, height: 66, sizeGrid: '0,33,0,33' },
            },
            { type: 'Image', props: { skin: 'login2/star.png', x: -12, y: -6, width: 76, height: 76 } },
            {
              type: 'Label',
              props: {
                var: 'txStatus',
                x: 72,
                y: 12,
                width: 42,
                height: 42,
                align: 'center',
                valign: 'middle',
                fontSize: 26,
                color: '#e8475a',
                text: '爆',
              },
            },
            {
              type: 'Label',
              props: {
                var: 'txSrvName',
                x: 100,
                width: 250,
                height: 66,
                align: 'center',
                valign: 'middle',
                fontSize: 30,
                color: '#6b4432',
              },
            },
            {
              type: 'Label',
              props: {
                var: 'txServer',
                x: 342,
                width: 110,
                height: 66,
                align: 'center',
                valign: 'middle',
                fontSize: 23,
                color: '#b94866',
                text: '点击换区',
              },
            },
          ],
        },
        invitation('txTips'),
        ...wishes,
      ],
    },

    {
      type: 'Label',
      props: {
        left: 16,
        bottom: 38,
        fontSize: 16,
        color: '#ffffff',
        stroke: 3,
        strokeColor: '#4c8a3a',
        text: 'Powered by PixiJS',
      },
    },
    {
      type: 'Label',
      props: {
        var: 'txVersion',
        left: 16,
        bottom: 14,
        fontSize: 16,
        color: '#ffffff',
        stroke: 3,
        strokeColor: '#4c8a3a',
      },
    },
    {
      type: 'VelaButton',
      props: {
        var: 'btnNotice',
        skin: 'login2/btnNotice.png',
        right: 22,
        bottom: 40,
        width: 84,
        height: 84,
        isScale: true,
        sound: 'normal',
      },
    },
  ],
} as const satisfies ViewDescription;
