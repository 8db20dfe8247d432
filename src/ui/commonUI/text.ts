import type { Place } from './Place';

/** The colours of texts on paper. */
export const INK = { plain: '#6b4432', soft: '#8a5f3c', good: '#44802c', bad: '#d9405f' } as const;

/** The dark shade of each colour, which outlines white letters on it. */
export const OUTLINE = {
  green: '#44802c',
  yellow: '#b56c14',
  pink: '#b94866',
  blue: '#33789f',
  grey: '#80766a',
} as const;
export type Tone = keyof typeof OUTLINE;

/** White letters with an outline, for buttons, ribbons and texts on pictures. */
export const outlined = (tone: Tone, fontSize = 26) =>
  ({ fontSize, color: '#ffffff', stroke: 5, strokeColor: OUTLINE[tone] }) as const;

/** Makes text in bright colours, such as cyan and lime, readable on paper. */
export const BRIGHT_ON_PAPER = { tint: '#d98c99' } as const;

export const CENTRED = { align: 'center', valign: 'middle' } as const;

const ON_PAPER = { fontSize: 22, color: INK.plain } as const;

/** A text that never changes. */
export const words = (text: string, place: Place) =>
  ({ type: 'Label', props: { ...ON_PAPER, text, ...place } }) as const;

/** A text that fills the field of that name. */
export const label = <const Name extends string>(name: Name, place: Place) =>
  ({ type: 'Label', props: { ...ON_PAPER, ...place, var: name } }) as const;
