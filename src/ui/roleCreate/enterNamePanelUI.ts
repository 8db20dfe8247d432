import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../commonUI/textButton';
import { board } from '../commonUI/windowParts';

/** Asks a new player for a name. */
export const enterNamePanelUI = {
  type: 'View',
  props: { width: 1334, height: 750 },
  child: [
    {
      type: 'Rect',
      props: {
        centerX: 0,
        y: -500,
        width: 2000,
        height: 1750,
        fillColor: '#000000',
        alpha: 0.5,
        mouseEnabled: true,
      },
    },
    {
      type: 'Box',
      props: { centerX: 0, centerY: 0, width: 640, height: 350 },
      child: [
        ...board('roleCreate/titleName.png', 300),
        {
          type: 'Image',
          props: {
            skin: 'roleCreate/field.png',
            x: 100,
            y: 96,
            width: 440,
            height: 76,
            sizeGrid: '0,36,0,36',
          },
        },
        {
          type: 'TextInput',
          props: {
            var: 'txtNameInput',
            x: 136,
            y: 100,
            width: 320,
            height: 64,
            align: 'center',
            fontSize: 32,
            maxChars: 5,
            prompt: '请输入名字',
            promptColor: '#c2a583',
            color: '#6b4432',
          },
        },
        {
          type: 'Image',
          props: { var: 'btnRandomName', skin: 'roleCreate/dice.png', x: 466, y: 92, width: 84, height: 84 },
        },
        {
          type: 'Label',
          props: {
            centerX: 0,
            y: 186,
            fontSize: 22,
            color: '#a37a52',
            text: '最多可输入5个汉字',
          },
        },
        textButton('btnSure', 'commonBtn/btn_l_green.png', 'roleCreate/sure.png', {
          centerX: 0,
          bottom: 34,
          sound: 'sure',
        }),
      ],
    },
  ],
} as const satisfies ViewDescription;
