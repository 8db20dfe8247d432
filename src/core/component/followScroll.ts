import { Events } from '#engine/Events';
import type { Panel } from '#engine/Panel';
import type { Sprite } from '#engine/Sprite';

/** Lets a thumb run down the track that it lies in, as far as the list or panel is scrolled. */
export function followScroll({ scrollBar }: Panel, track: Sprite, thumb: Sprite): void {
  scrollBar?.on(Events.CHANGE, thumb, () => {
    const share = scrollBar.max > 0 ? Math.min(Math.max(scrollBar.value / scrollBar.max, 0), 1) : 0;
    thumb.y = share * (track.height - thumb.height);
  });
}

/** Whether a list or panel holds more than it shows. */
export const canScroll = ({ scrollBar }: Panel): boolean => (scrollBar?.max ?? 0) > 0;
