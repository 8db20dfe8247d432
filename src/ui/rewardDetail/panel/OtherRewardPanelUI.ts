/*
 * Describes a page with a probability text above a scrolling grid of rewards, framed by two lines.
 * Five cells of 152 with four gaps of 5 take 780 of the 790 in width.
 */
import type { ViewDescription } from '#engine/view/ViewDescription';
import { INK, label } from '../../commonUI/text';
import { indicator, PAGE, VIEW } from '../page';
import { OneRewardUI } from '../render/OneRewardUI';

/**
 * The y is left to each use: imgTop ends at 50, just above the list, and imgBot starts at 558,
 * where the list ends.
 */
const LINE = { skin: 'rewardDetail/line.png', x: 24, width: 770, height: 6 } as const;

/**
 * The list's own x, y and height must follow the spread of VIEW, or VIEW would win. The height of
 * 504 holds exactly four cells of 126.
 */
export const OtherRewardPanelUI = {
  type: 'View',
  props: PAGE,
  child: [
    label('txtProb', { x: 30, y: 16, text: '所有道具概率:30%', fontSize: 20, color: INK.soft }),
    { type: 'Image', props: { ...LINE, var: 'imgTop', y: 44 } },
    {
      type: 'List',
      props: { ...VIEW, var: 'listReward', x: 20, y: 54, height: 504, repeatX: 5, spaceX: 5 },
      child: [{ type: 'Box', props: { renderType: 'render', runtime: OneRewardUI } }],
    },
    { type: 'Image', props: { ...LINE, var: 'imgBot', y: 558 } },
    indicator,
  ],
} as const satisfies ViewDescription;
