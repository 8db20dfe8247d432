/*
 * Describes a gallery page of controls that take input: text fields, a combo box and a slider. The
 * text inputs spread FIELD first and then add their own props, so they share one look and can
 * still differ. Empty labels stand beside the controls, to be filled by code that finds them by
 * var.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { card } from './card';

/**
 * Spread this before other props, because the later value of a repeated key wins. The TextArea
 * relies on that: its padding of 12 on all sides replaces the 0,12,0,12 given here.
 */
const FIELD = { bgColor: '#fbe9c8', borderColor: '#e9b872', padding: '0,12,0,12', fontSize: 20 } as const;

/**
 * The limit of six characters stands both in maxChars and in the prompt of inputName, so change
 * the two together. The single-line fields are 46 high and step by 58, which leaves 12 between
 * them. In the last card the input sits at the corner of boxMoving and has its size of 300 by 60,
 * so moving the box carries the field along. The box is anchored by its middle at x 318, half of
 * the card's 637.
 */
export const InputUI = {
  type: 'View',
  props: { width: 1334, height: 682 },
  child: [
    card('一行文字', 20, 20, 420, 310, [
      {
        type: 'TextInput',
        props: {
          ...FIELD,
          var: 'inputName',
          x: 24,
          y: 56,
          width: 372,
          height: 46,
          prompt: '名字，最多 6 个字',
          maxChars: 6,
        },
      },
      {
        type: 'TextInput',
        props: {
          ...FIELD,
          var: 'inputCount',
          x: 24,
          y: 114,
          width: 372,
          height: 46,
          prompt: '只收数字',
          type: 'number',
        },
      },
      {
        type: 'TextInput',
        props: { ...FIELD, x: 24, y: 172, width: 372, height: 46, prompt: '密码', type: 'password' },
      },
      {
        type: 'TextInput',
        props: { ...FIELD, x: 24, y: 230, width: 372, height: 46, text: '只能看', editable: false },
      },
    ]),
    card('几行文字', 457, 20, 420, 310, [
      {
        type: 'TextArea',
        props: {
          ...FIELD,
          var: 'inputStory',
          x: 24,
          y: 56,
          width: 372,
          height: 160,
          padding: '12,12,12,12',
          prompt: '写一写你的花园……',
        },
      },
      { type: 'Label', props: { var: 'txtEvents', x: 24, y: 232, width: 372, fontSize: 17, wordWrap: true } },
    ]),
    card('下拉选择和滑块', 894, 20, 420, 310, [
      {
        type: 'ComboBox',
        props: {
          var: 'choice',
          x: 24,
          y: 56,
          width: 240,
          height: 44,
          labels: '玫瑰,郁金香,向日葵,桃花,百合,雏菊,兰花,牡丹',
          selectedIndex: 2,
          labelSize: 20,
        },
      },
      {
        type: 'HSlider',
        props: {
          var: 'slider',
          skin: 'parts/slider.png',
          x: 34,
          y: 150,
          width: 340,
          height: 14,
          sizeGrid: '0,7,0,7',
          value: 40,
        },
      },
      { type: 'Label', props: { var: 'txtSlider', x: 24, y: 190, fontSize: 20 } },
    ]),
    card('输入框跟着自己的地方走', 20, 350, 637, 310, [
      {
        type: 'Box',
        props: { var: 'boxMoving', x: 318, y: 170, anchorX: 0.5, anchorY: 0.5, width: 300, height: 60 },
        child: [
          {
            type: 'TextInput',
            props: {
              ...FIELD,
              var: 'inputMoving',
              width: 300,
              height: 60,
              text: '点我，我也在动',
              align: 'center',
            },
          },
        ],
      },
    ]),
  ],
} as const satisfies ViewDescription;
