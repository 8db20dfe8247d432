import type { Place } from './Place';
import { CENTRED, INK, outlined, type Tone } from './text';

const SKINS = { green: 'g', yellow: 'y', pink: 'p', blue: 'b', grey: 'gray' } as const;
const OVER_ALL = { ...CENTRED, name: 'caption', left: 0, right: 0, top: 0 } as const;

/** Below this height, the corners of the large skins would look squashed. */
const LOW = 50;

/** A candy button with its caption. Like every button it is placed by its middle. */
export function button<const Name extends string>(name: Name, text: string, tone: Tone, place: Place) {
  const height = Number(place.height ?? 70);
  const skin = `commonBtn/btn_${height < LOW ? 's' : 'l'}_${SKINS[tone]}.png`;
  const look = { skin, sizeGrid: '0,30,0,30', isScale: true };
  const fontSize = Math.min(28, Math.round(height * 0.42));
  return {
    type: 'VelaButton',
    props: { ...look, width: 180, height: 70, sound: 'normal', ...place, var: name },
    child: [{ type: 'Label', props: { ...OVER_ALL, ...outlined(tone, fontSize), bottom: 6, text } }],
  } as const;
}

/** The round button that raises or lowers a number by one. */
export const stepButton = <const Name extends string>(name: Name, step: 'add' | 'reduce', place: Place) =>
  ({
    type: 'VelaButton',
    props: {
      skin: `commonBtn/btn_${step}.png`,
      width: 50,
      height: 50,
      isScale: true,
      sound: 'normal',
      ...place,
      var: name,
    },
  }) as const;

/** A tab of 160 × 58 for `bindTabs`. Place it on the upper edge of a window or an inset. */
export function tab<const Name extends string>(name: Name, text: string, place: Place) {
  const look = { skin: 'commonUI/tab.png', clipY: 2, sizeGrid: '0,28,0,28', width: 160, height: 58 };
  const letters = { fontSize: 24, color: INK.plain };
  return {
    type: 'Clip',
    props: { ...look, ...place, var: name },
    child: [{ type: 'Label', props: { ...OVER_ALL, ...letters, top: 8, bottom: 0, text } }],
  } as const;
}
