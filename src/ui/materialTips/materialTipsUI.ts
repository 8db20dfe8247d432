/*
 * Describes a small tip with two centred lines at the top and a time with its icon in an inset
 * below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/**
 * As wide as the tip, so a centred line needs only its y. The time label does without it, because
 * it starts beside the icon.
 */
const LINE = { ...CENTRED, width: 185, fontSize: 20 } as const;

export const materialTipsUI = {
  type: 'View',
  props: { width: 185, height: 174 },
  child: [
    ground('paper', { width: 185, height: 174 }),
    label('txtName', { ...LINE, y: 18, color: INK.soft }),
    label('housename', { ...LINE, y: 46 }),
    ground('inset', { x: 14, y: 80, width: 157, height: 78 }),
    words('生产时间', { ...LINE, y: 90, color: INK.soft }),
    { type: 'Image', props: { skin: 'commonUI/icon_jiasu.png', x: 34, y: 116, scaleX: 0.7, scaleY: 0.7 } },
    label('time', { x: 74, y: 122, fontSize: 20 }),
  ],
} as const satisfies ViewDescription;
