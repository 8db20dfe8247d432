import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';
import { albumPage, arrow, ornament, PAGE, progressBar } from './albumParts';

/** A sample of a page for pictures. Nothing on it is filled in. */
export const CgPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    ...albumPage('角色'),
    ground('paper', { x: 189, y: 120, width: 986, height: 436 }),
    ornament('unpack/collection/sample.png', { x: 201, y: 131, width: 962, height: 412 }),
    arrow('btnPre', 'left', { x: 140, y: 338 }),
    arrow('btnNext', 'right', { x: 1224, y: 338 }),
    ground('rose', { x: 189, y: 570, width: 986, height: 132 }),
    words('偶像天团', { x: 220, y: 584, fontSize: 30 }),
    words('花园里最会唱歌的三位精灵，第一次站上同一个舞台。\n那天的掌声太响，把云朵都吵醒了。', {
      x: 220,
      y: 628,
      leading: 6,
      color: INK.soft,
    }),
    words('收集进度：', { x: 830, y: 622 }),
    ...progressBar('imgBar', 'imgMask', { x: 946, y: 624, width: 200 }),
    label('txtProgress', {
      ...CENTRED,
      text: '9999/9999',
      x: 946,
      y: 624,
      width: 200,
      height: 22,
      fontSize: 18,
    }),
  ],
} as const satisfies ViewDescription;
