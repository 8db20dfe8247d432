import type { Place } from './Place';
import { INK } from './text';

const PET = 170;

interface Shelf {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** The text for an empty list, below a picture of the flower pet. It is hidden at first. */
export function emptyNote<const Name extends string>(
  name: Name,
  text: string,
  shelf: Shelf,
  place: Place = {},
) {
  const { x, y, width, height } = shelf;
  const look = { align: 'center', fontSize: 26, color: INK.soft, visible: false };
  const pet = { skin: 'unpack/commonUI/lonely.png', x: (width - PET) / 2, y: -184, width: PET, height: PET };
  return {
    type: 'Label',
    props: { ...look, x, y: y + height / 2 + 70, width, ...place, var: name, text },
    child: [{ type: 'Image', props: pet }],
  } as const;
}
