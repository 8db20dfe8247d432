import type { Clip } from '#engine/Clip';

/** A chosen tab of the album shows its first frame. */
export const TAB_LOOK = { look: (tab: Clip, chosen: boolean) => (tab.index = chosen ? 0 : 1) };

/** The frame of a reward box. */
export const boxFrame = (isClaimed: boolean): number => (isClaimed ? 1 : 0);
