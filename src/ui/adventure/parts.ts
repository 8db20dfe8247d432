import type { Place } from '../commonUI/Place';
import { CENTRED, INK, label, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

/** A picture that never changes. */
export const decor = (skin: string, place: Place) => ({ type: 'Image', props: { skin, ...place } }) as const;

export const lock = (place: Place) => decor('adventure/lock.png', { width: 64, height: 64, ...place });

/** Turns a page. Like every button it is placed by its middle. */
export const arrow = <const Name extends string>(name: Name, way: 'left' | 'right', place: Place) =>
  ({
    type: 'VelaButton',
    props: { skin: `adventure/${way}.png`, width: 68, height: 68, isScale: true, ...place, var: name },
  }) as const;

/** The number of challenges left today, and the button that buys more. It is 56 high. */
export const countBox = (caption: string, place: Place & { width: number }) =>
  ({
    type: 'Box',
    props: { ...place, var: 'boxTime', height: 56, mouseThrough: true },
    child: [
      ground('cream', { left: 0, right: 0, top: 0, bottom: 0 }),
      words(caption, { x: 22, height: 54, valign: 'middle' }),
      label('txtUseTimes', {
        ...CENTRED,
        right: 104,
        width: 44,
        height: 54,
        align: 'right',
        fontSize: 28,
        bold: true,
        color: INK.good,
      }),
      label('txtTimes', { right: 56, width: 46, height: 54, valign: 'middle', fontSize: 24 }),
      {
        type: 'VelaButton',
        props: {
          var: 'btnAdd',
          skin: 'commonBtn/btn_add.png',
          x: place.width - 30,
          y: 28,
          width: 50,
          height: 50,
          isScale: true,
        },
      },
    ],
  }) as const;
