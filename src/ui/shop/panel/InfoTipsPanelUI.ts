/*
 * Lays out a small cream bubble with a picture between two captions and their values; it ignores
 * the mouse, so it cannot take a touch from what lies below.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { CENTRED, INK, label, words } from '../../commonUI/text';
import { ground } from '../../commonUI/windowParts';

const SIZE = { width: 220, height: 240 } as const;
/**
 * Takes the full width, so text centres on the bubble. The picture matches: 68 + 84 + 68 = 220.
 */
const LINE = { ...CENTRED, width: SIZE.width, height: 30 } as const;
const CAPTION = { ...LINE, fontSize: 20, color: INK.soft } as const;

/** The product of a seed or a workshop, and how long it takes. */
export const InfoTipsPanelUI = {
  type: 'Box',
  props: { ...SIZE, anchorX: 0.5, anchorY: 0.5, mouseEnabled: false },
  child: [
    ground('cream', SIZE),
    words('生产物品', { ...CAPTION, y: 12 }),
    { type: 'Image', props: { var: 'mcItemImg', x: 68, y: 42, width: 84, height: 84 } },
    label('txtItemName', { ...LINE, y: 126, fontSize: 24 }),
    words('生产时间(初级)', { ...CAPTION, y: 164 }),
    label('txtTime', { ...LINE, y: 192, bold: true, color: INK.good }),
  ],
} as const satisfies ViewDescription;
