/*
 * Lays out the panel for a finished decoration, with its picture in front of rays that the
 * animation `aniRays` moves.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { turning } from '../alert/animations';
import { CENTRED, label, outlined, words } from '../commonUI/text';

/**
 * Links the rays image to its animation: `compId` and the animation's node must use the same
 * number.
 */
const RAYS = 1;
/**
 * With both anchors at 0.5, x and y give the centre, so pictures of 560 and 300 stay concentric.
 * 667 is half the screen's width.
 */
const middle = { x: 667, y: 370, anchorX: 0.5, anchorY: 0.5 } as const;
const across = { ...CENTRED, width: 1334, height: 50 } as const;

/** Shows the new decoration. It takes no taps, so they reach the background below, which closes the panel. */
export const WorkCompletePanelUI = {
  type: 'Dialog',
  props: { width: 1334, height: 750, mouseEnabled: false },
  child: [
    { type: 'Image', props: { ...middle, skin: 'alert/rays.png', width: 560, height: 560 }, compId: RAYS },
    { type: 'Image', props: { ...middle, var: 'imgIcon', width: 300, height: 300 } },
    { type: 'Image', props: { skin: 'workShop/done.png', x: 477, y: 84, width: 380, height: 80 } },
    words('NEW!', { ...outlined('pink', 36), x: 780, y: 236, rotation: 12 }),
    label('txtName', { ...across, ...outlined('yellow', 36), y: 550 }),
    words('点击屏幕继续', { ...across, y: 650, fontSize: 24, color: '#ffffff' }),
  ],
  animations: [{ name: 'aniRays', frameRate: 24, action: 2, nodes: [turning(RAYS)] }],
} as const satisfies ViewDescription;
