import { vignette } from '../compositions';
import type { PathRule } from '../draw';
import { hasEmoji } from '../emoji';
import { captcha } from '../interface/captcha';

export default [
  [/^captcha\/(\w{1,8})(?:-(\w+))?\.png$/, captcha],
  // The path of a notice's picture contains the subject.
  [/^res\/noticeImg\/(.+)\.png$/, (name) => vignette(name, hasEmoji(name) ? name : 'party-popper')],
] satisfies PathRule[];
