/*
 * Shows an account name and its password in two rows, with a button below that leads on to the
 * login. The values are plain labels without text, to be filled in when the window opens.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { textButton } from '../../commonUI/textButton';
import { board } from '../../commonUI/windowParts';

/**
 * Ends at 42 + 210 = 252, which leaves 10 before the values.
 */
const label = { width: 210, align: 'right', fontSize: 27 } as const;
/**
 * Larger than the captions, so each value sits 2 higher.
 */
const value = { x: 262, width: 260, fontSize: 30, bold: true, color: '#b94866' } as const;

/** The account that the player has just created. */
export const AccountUI = {
  type: 'View',
  props: { width: 565, height: 348 },
  child: [
    ...board('login2/titleAccount.png', 300),
    { type: 'Label', props: { ...label, x: 42, y: 78, text: 'Velmora帐号：' } },
    { type: 'Label', props: { ...value, var: 'txAccount', y: 76 } },
    { type: 'Label', props: { ...label, x: 42, y: 138, text: '帐号密码：' } },
    { type: 'Label', props: { ...value, var: 'txPasswd', y: 136 } },
    textButton('btnLogin', 'commonBtn/btn_l_green.png', 'login2/toLogin.png', {
      centerX: 0,
      bottom: 36,
      width: 320,
      fontX: 60,
    }),
  ],
} as const satisfies ViewDescription;
