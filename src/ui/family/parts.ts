import { MIDDLE, picture } from '../commonUI/nodes';
import type { Place } from '../commonUI/Place';
import { CENTRED, INK, words } from '../commonUI/text';
import { ground } from '../commonUI/windowParts';

export const ROWS = { repeatX: 1, vScrollBarSkin: '' } as const;

/** A text field on a sheet of paper. */
export const field = <const Type extends 'TextInput' | 'TextArea', const Name extends string>(
  type: Type,
  name: Name,
  place: Place,
  look: Place,
) =>
  [
    ground('paper', place),
    { type, props: { color: INK.plain, fontSize: 20, ...place, ...look, var: name } },
  ] as const;

/** A family's emblem (`imgBadge`) over its board, placed by its middle. */
export function badge<const Board extends string>(board: Board, x: number, y: number, size: number) {
  const place = { ...MIDDLE, x, y, width: size, height: size };
  return [picture(board, place), picture('imgBadge', place)] as const;
}

/** The strip over a table, 44 high, with a heading over each column. */
export const headings = (place: Place, columns: Record<string, Place>) =>
  ({
    ...ground('rose', { height: 44, ...place }),
    child: Object.entries(columns).map(([text, column]) =>
      words(text, { ...column, ...CENTRED, height: 44 }),
    ),
  }) as const;

/** The line under a table's row, and the light (`imgSel`) on the selected one. */
export const rowLook = (width: number, height: number) =>
  [
    { type: 'Image', props: { skin: 'family/line.png', x: 12, y: height - 2, width: width - 24, height: 2 } },
    picture('imgSel', { skin: 'commonUI/ground_mint.png', sizeGrid: '24,24,24,24', width, height }),
  ] as const;
