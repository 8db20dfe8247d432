import { view } from '../compositions';
import type { PathRule } from '../draw';
import { emoji } from '../emoji';
import { captcha } from '../interface/captcha';

export default [
  [/^captcha\/(\w{1,8})\.png$/, captcha],
  [
    /^res\/noticeImg\/(.+)\.png$/,
    (name) => view('garden', name, 700, 380, emoji('party-popper', 275, 130, 150)),
  ],
] satisfies PathRule[];
