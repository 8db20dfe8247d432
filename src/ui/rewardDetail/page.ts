import { scrollTrack } from '../commonUI/scrollTrack';

export const PAGE = { width: 836, height: 572 } as const;

/** The area in which a page scrolls. */
export const VIEW = { x: 14, y: 11, width: 790, height: 550, vScrollBarSkin: '' } as const;

export const indicator = scrollTrack('imgProgress', 'imgBar', { x: 811, y: 20, height: 532 });
