import type { Clip } from '#engine/Clip';

/** The look of the album's tabs. The first frame is for the selected one. */
export const TAB_LOOK = { look: (tab: Clip, chosen: boolean) => (tab.index = chosen ? 0 : 1) };

/** The frame of a reward box. */
export const boxFrame = (isClaimed: boolean): number => (isClaimed ? 1 : 0);
