import type { NodeDescription } from '#engine/view/ViewDescription';

/** A paper card with a title, for one component of the gallery. Its parts are placed from its corner. */
export function card<const Parts extends readonly NodeDescription[]>(
  title: string,
  x: number,
  y: number,
  width: number,
  height: number,
  parts: Parts,
) {
  return {
    type: 'Box',
    props: { x, y, width, height },
    child: [
      {
        type: 'Image',
        props: { skin: 'parts/card.png', width, height, sizeGrid: '30,30,30,30' },
      },
      { type: 'Label', props: { text: title, x: 20, y: 14, fontSize: 18, bold: true, color: '#b94866' } },
      ...parts,
    ],
  } as const;
}
