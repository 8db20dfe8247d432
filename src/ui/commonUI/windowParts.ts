import type { Place } from './Place';
import { CENTRED, outlined } from './text';

/** The paper background of a window, as large as the window. */
export const paper = {
  type: 'Image',
  props: { skin: 'alert/bg.png', left: 0, right: 0, top: 0, bottom: 0, sizeGrid: '40,40,40,40' },
} as const;

/** The same paper, with a title at its upper edge. */
export const board = (title: string, titleWidth: number) =>
  [
    paper,
    { type: 'Image', props: { skin: title, centerX: 0, y: -26, width: titleWidth, height: 64 } },
  ] as const;

export const closeButtonAt = (place: Place) =>
  ({
    type: 'VelaButton',
    props: { var: 'btnClose', skin: 'commonBtn/btn_close.png', isScale: true, sound: 'normal', ...place },
  }) as const;

/** Placed on a window's upper right corner. */
export const closeButton = closeButtonAt({ right: -16, top: -16 });

const ribbon = (text: string, place: Place) =>
  ({
    type: 'Image',
    props: { var: 'imgHeading', skin: 'commonUI/ribbon.png', width: 340, height: 72, ...place },
    child: [
      {
        type: 'Label',
        props: { ...outlined('pink', 28), ...CENTRED, var: 'txtHeading', text, width: 340, y: 5, height: 48 },
      },
    ],
  }) as const;

/** The window of a pop-up that has no close button. */
export const titledPaper = (title: string) => [paper, ribbon(title, { centerX: 0, y: -30 })] as const;

/**
 * The window of a pop-up, as large as its view, with a title of up to eight characters (`txtHeading`) and `btnClose`.
 * It comes first among the view's children. Leave 56 free at the top and 36 at the other edges.
 */
export const popupWindow = (title: string) => [...titledPaper(title), closeButton] as const;

/**
 * The top left corner of a full screen: the back button and the title (`txtHeading`). It comes last among the view's
 * children. Leave 90 free at the top, where the currency bar is too.
 */
export const screenHead = <const Name extends 'btnClose' | 'btnBack'>(title: string, back: Name) =>
  [
    ribbon(title, { x: 104, y: 6 }),
    {
      type: 'VelaButton',
      props: { var: back, skin: 'commonUI/back.png', x: 60, y: 40, isScale: true, sound: 'normal' },
    },
  ] as const;

type Ground = 'window' | 'inset' | 'paper' | 'cream' | 'mint' | 'rose' | 'sky' | 'lilac' | 'dark' | 'glade';

const BORDERS: Partial<Record<Ground, string>> = { window: '40,40,40,40', glade: '60,70,128,70' };

/** Backgrounds in any size: a wooden window, the sunk area under a list, a coloured card, or a glade for a figure. */
export const ground = (kind: Ground, place: Place) =>
  ({
    type: 'Image',
    props: { skin: `commonUI/ground_${kind}.png`, sizeGrid: BORDERS[kind] ?? '24,24,24,24', ...place },
  }) as const;
