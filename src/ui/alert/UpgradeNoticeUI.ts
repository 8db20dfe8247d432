/*
 * Shows an old and a new value with an arrow between them, and below them the name and value of an
 * attribute, over turning light. The texts are empty until code fills in the named labels. The
 * view takes no mouse input, and `boxDeco` with its stars stays hidden until code shows it.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { turning } from './animations';

/**
 * Shared by `txtFrom` and `txtTo` so that both numbers look alike. Each is centred in a width of
 * 180, so they stay balanced around the arrow whatever their length: the first area ends at 130 +
 * 180 = 310, 36 before the arrow at 346, and the arrow ends at 346 + 68 = 414, 36 before the
 * second at 450.
 */
const number = {
  fontSize: 46,
  bold: true,
  color: '#ffffff',
  stroke: 7,
  strokeColor: '#b56c14',
  align: 'center',
} as const;

/** Shows an increase, such as a new level. */
export const UpgradeNoticeUI = {
  type: 'View',
  props: { width: 760, height: 420, mouseEnabled: false },
  child: [
    {
      type: 'Image',
      props: { skin: 'alert/rays.png', x: 380, y: 190, width: 560, height: 560, anchorX: 0.5, anchorY: 0.5 },
      compId: 1,
    },
    {
      type: 'Image',
      props: { skin: 'alert/bg.png', x: 80, y: 112, width: 600, height: 196, sizeGrid: '40,40,40,40' },
    },
    { type: 'SkeletonPlayer', props: { var: 'skStrength', x: 380, y: 200 } },
    {
      type: 'Box',
      props: { var: 'boxDeco', x: 380, y: 118, visible: false },
      child: [
        { type: 'Image', props: { var: 'imgStars', skin: 'alert/stars1.png', anchorX: 0.5, anchorY: 0.5 } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxLevel', y: 182, width: 760, height: 60 },
      child: [
        { type: 'Label', props: { var: 'txtFrom', x: 130, width: 180, ...number } },
        { type: 'Image', props: { skin: 'alert/arrow.png', x: 346, y: 0, width: 68, height: 56 } },
        { type: 'Label', props: { var: 'txtTo', x: 450, width: 180, ...number } },
      ],
    },
    {
      type: 'Box',
      props: { var: 'boxAttr', y: 234, width: 760, height: 40 },
      child: [
        {
          type: 'Label',
          props: { var: 'txtAttr', width: 366, align: 'right', fontSize: 28, color: '#6b4432' },
        },
        {
          type: 'Label',
          props: { var: 'txtValue', x: 394, width: 366, fontSize: 28, bold: true, color: '#44802c' },
        },
      ],
    },
  ],
  animations: [{ name: 'aniRays', frameRate: 60, action: 2, nodes: [turning(1)] }],
} as const satisfies ViewDescription;
