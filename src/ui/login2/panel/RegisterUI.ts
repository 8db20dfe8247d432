/*
 * Describes a form with a password, its repetition, a verification code with its picture, and two
 * fields for identity. Those two lie in boxId, so they can be shown or hidden together. Their y
 * counts from that Box: 0 and 60 become 250 and 310 on the form.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../../commonUI/textButton';
import { board, closeButton } from '../../commonUI/windowParts';
import { field } from '../field';

/**
 * Inputs start at 60 + 190 + 10 = 260. The code field narrows its width to 190 and so ends at 450,
 * which leaves room for the picture at 464.
 */
const PLACE = { x: 60, labelWidth: 190, width: 360 } as const;
/**
 * Includes bottom, so both buttons stay on one line and differ only in centerX.
 */
const button = { width: 170, height: 66, fontX: 26, fontY: 12, sound: 'sure', bottom: 26 } as const;

/** The form for a new account. */
export const RegisterUI = {
  type: 'View',
  props: { width: 714, height: 510 },
  child: [
    ...board('login2/titleRegister.png', 300),
    ...field('inputPw', '你的登录密码：', { ...PLACE, y: 48 }, { type: 'password' }),
    ...field('inputPwSec', '确认你的密码：', { ...PLACE, y: 108 }, { type: 'password' }),
    ...field('inputVc', '输入验证码：', { ...PLACE, y: 168, width: 190 }, {}),
    { type: 'Image', props: { var: 'spVeri', x: 464, y: 166, width: 150, height: 54 } },
    {
      type: 'Label',
      props: {
        var: 'txRefresh',
        x: 464,
        y: 222,
        width: 150,
        align: 'center',
        fontSize: 20,
        color: '#33789f',
        underline: true,
        mouseEnabled: true,
        text: '看不清楚换一张',
      },
    },
    {
      type: 'Box',
      props: { var: 'boxId', y: 250, width: 714, height: 112 },
      child: [
        ...field('inputSealName', '姓名：', { ...PLACE, y: 0 }, {}),
        ...field('inputIdent', '身份证：', { ...PLACE, y: 60 }, {}),
      ],
    },
    textButton('btnBack', 'commonBtn/btn_l_p.png', 'login2/back.png', { ...button, centerX: -110 }),
    textButton('btnApply', 'commonBtn/btn_l_green.png', 'login2/apply.png', { ...button, centerX: 110 }),
    closeButton,
  ],
} as const satisfies ViewDescription;
