import { Events } from '#engine/Events';
import type { Panel } from '#engine/Panel';
import type { Sprite } from '#engine/Sprite';

/** Moves a thumb along its track as a list or panel scrolls. The thumb has to be a child of the track. */
export function followScroll({ scrollBar }: Panel, track: Sprite, thumb: Sprite): void {
  scrollBar?.on(Events.CHANGE, thumb, () => {
    const share = scrollBar.max > 0 ? Math.min(Math.max(scrollBar.value / scrollBar.max, 0), 1) : 0;
    thumb.y = share * (track.height - thumb.height);
  });
}

/** Whether a list or panel has more content than fits into its view. */
export const canScroll = ({ scrollBar }: Panel): boolean => (scrollBar?.max ?? 0) > 0;
