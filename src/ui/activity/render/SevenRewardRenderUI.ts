import type { ViewDescription } from '#engine/view/ViewDescription';
import { RewardItemUI } from '../../commonUI/RewardItemUI';
import { mark } from '../parts';

const [frame, icon, count, name] = RewardItemUI.child;

/** The shared item cell for small sizes: its count is larger, and a cover marks claimed rewards. */
export const SevenRewardRenderUI = {
  ...RewardItemUI,
  child: [
    frame,
    icon,
    { ...count, props: { ...count.props, x: -28, y: 88, scaleX: 1.35, scaleY: 1.35 } },
    name,
    mark('imgGet', 'taken', { x: 8, y: 4, width: 136, height: 136 }),
  ],
} as const satisfies ViewDescription;
