import { CENTRED, INK, label, outlined, words } from '../commonUI/text';

/** The size of a banner. It fits between the button that leads home and the currency bar. */
export const BANNER = { width: 432, height: 140 } as const;

/** The plate of an activity's banner, below its title (`txtTitle`). The pictures come from the given atlas. */
export const bannerPlate = (atlas: string) =>
  [
    { type: 'Image', props: { skin: `${atlas}/plate.png`, y: 26, width: BANNER.width, height: 114 } },
    { type: 'Image', props: { skin: `${atlas}/title.png`, x: 16, width: 400, height: 60 } },
    label('txtTitle', { ...outlined('pink', 23), ...CENTRED, y: 3, width: BANNER.width, height: 42 }),
  ] as const;

const SIZE = 20;

/** A fixed caption, followed by the value that fills the field of that name. */
export const figure = <const Name extends string>(caption: string, name: Name, x: number, y: number) =>
  [
    words(caption, { x, y, fontSize: SIZE }),
    label(name, { x: x + caption.length * SIZE - 6, y, fontSize: SIZE, color: INK.bad }),
  ] as const;
